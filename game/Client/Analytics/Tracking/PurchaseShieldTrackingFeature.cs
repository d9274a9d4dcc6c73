/*
 * Reports purchases of village workers and village shields. A worker purchase waits as a UI entity
 * that already holds item and costs, and is marked for destruction as it is reported. Shields have
 * no such entity and are picked out of the loot in reward replies.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordPurchaseVillageWorkerSystem))]
public sealed partial class TrackingPurchaseVillageWorkerFeature : Feature;

sealed class RecordPurchaseVillageWorkerSystem(
    UIContext ui,
    CoreContext core,
    IPlayerEconomyService economy,
    ITracking tracking
) : TrackEachFrameSystem<UIEntity, UIContext>(ui, UIMatcher.TrackingPurchaseVillageWorker)
{
    protected override void Track(UIEntity entity)
    {
        // Marks the entity as handled so the purchase is not reported again. Its component is
        // still read below.
        entity.IsDestroy = true;
        var bought = entity.TrackingPurchaseVillageWorker;
        tracking.RecordPurchaseVillageWorker(bought.VillageWorkerShopItem, bought.Costs, economy.CreateSnapshot(core));
    }
}

[Children(typeof(RecordPurchaseShieldSystem))]
public sealed partial class PurchaseShieldTrackingFeature : Feature;

sealed class RecordPurchaseShieldSystem(CommandContext commands, MetaContext meta, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.RewardResponseCommand)
{
    protected override void Track(CommandEntity command)
    {
        foreach (var loot in command.RewardResponseCommand.value.LootsDeprecated)
        {
            // A reply can mix several kinds of loot. Other groups are skipped, and two shields
            // give two events.
            if (loot.bag.itemId is not { group: RewardBagItemGroup.VillageShield, templateId: var id })
                continue;

            // The reply carries no price, so it is looked up through the shield's reward bag in
            // the balance.
            var shield = meta.Balance.GetShield(new(id));
            tracking.RecordPurchaseVillageShield(new(id), meta.Balance.GetRewardBag(shield.rewardBagTemplateId).costs);
        }
    }
}
