/*
 * Shows an active promotion by handing its entity id to a view.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Bundle_PopUp : UIMenu<Bundle_PopUpArgs>
{
    public CoreEntityIdViews PromotionView = new();

    public override void Init(Bundle_PopUpArgs args) => PromotionView.Value = args.activePromotionEntityId;
}
