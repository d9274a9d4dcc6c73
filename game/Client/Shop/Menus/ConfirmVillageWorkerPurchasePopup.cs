/*
 * Shows the village worker on offer by passing its shop item's entity id to a view.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ConfirmVillageWorkerPurchasePopup : UIMenu<ConfirmVillageWorkerPurchasePopupArgs>
{
    public MetaEntityIdViews villageWorker = new();

    public override void Init(ConfirmVillageWorkerPurchasePopupArgs args) =>
        villageWorker.Value = args.villageWorkerShopItemEntityId;
}
