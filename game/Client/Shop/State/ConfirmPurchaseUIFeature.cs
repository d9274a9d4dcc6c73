namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        CreateConfirmIAPGoodModePopupOnConfirmIAPGoodUIInfoSystem
        CreateConfirmPurchaseUIOnConfirmPurchaseUIInfoSystem
        """
)]
public sealed partial class ConfirmPurchaseUIFeature : Feature;

public sealed class CreateConfirmPurchaseUIOnConfirmPurchaseUIInfoSystem(UIContext ui, IMenuService menus)
    : UIAddedSystem(ui, UIMatcher.ConfirmPurchaseUIInfo)
{
    protected override void ExecuteOnEach(UIEntity confirmation)
    {
        if (menus.IsConfirmItemPurchase_PopUpOpen)
            return;

        menus.OpenConfirmItemPurchase_PopUp(asGlobalPopup: true);
        UI.ConfirmItemPurchase_PopUpEntity?.ReplaceDependency(confirmation.id);
    }
}
