/*
 * Confirmation screen for the goldpass: its two buttons log the press and create the confirm or
 * cancel action, while the base classes follow the purchase.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ConfirmGoldpassUIBehaviour : ConfirmLastingGoodUIBehaviour
{
    public GoldpassView? goldpassView;

    protected override ProductPanel? Panel => goldpassView;

    public void OnConfirmPurchaseGoldpass()
    {
        Log.Info("OnConfirmPurchaseGoldpass");
        // Goes through Confirm, which drops a press made while the store is still being asked.
        Confirm(action => action.IsConfirmPurchaseIAPGoodAction = true);
    }

    public void OnCancelPurchaseGoldpass()
    {
        Log.Info("OnCancelPurchaseGoldpass");
        NewAction().IsCancelPurchaseIAPGoodAction = true;
    }
}
