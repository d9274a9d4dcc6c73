/*
 * Reports daily offers and gold packages bought. A daily offer goes through a TrackingBuySale
 * entity in the UI context: the command stores day and slot, the response adds the loot, then the
 * event goes out and the entity is flagged for destruction. A gold package needs no answer and is
 * reported as soon as its message is added.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(TrackingPurchaseSaleSystem),
    typeof(TrackingPurchaseSaleResponseSystem),
    typeof(RecordPurchaseSaleSystem),
    typeof(DestroyFlagTrackingBuySaleSystem)
)]
public sealed partial class TrackingPurchaseSaleFeature : Feature;

sealed class TrackingPurchaseSaleSystem(CommandContext commands, UIContext ui)
    : TrackCommandSystem(commands, CommandMatcher.BuyDailyOfferCommand)
{
    /// <summary>
    /// The price isn't kept here. It is looked up from the offer when the report is made.
    /// </summary>
    protected override void Track(CommandEntity command) =>
        ui.ReplaceTrackingBuySale(command.BuyDailyOfferCommand.Day, command.BuyDailyOfferCommand.SlotIndex);
}

sealed class TrackingPurchaseSaleResponseSystem(CommandContext commands, UIContext ui)
    : TrackCommandSystem(commands, CommandMatcher.BuyDailyOfferResponseCommand)
{
    /// <summary>
    /// An answer that finds no purchase pending is dropped.
    /// </summary>
    protected override void Track(CommandEntity command) =>
        ui.TrackingBuySaleEntity?.ReplaceTrackingBuySaleResponse(command.BuyDailyOfferResponseCommand.value.loot);
}

sealed class RecordPurchaseSaleSystem(UIContext ui, ITracking tracking, IRewardLootService rewardLootService)
    : TrackEachFrameSystem<UIEntity, UIContext>(
        ui,
        UIMatcher.AllOf(UIMatcher.TrackingBuySale, UIMatcher.TrackingBuySaleResponse)
    )
{
    /// <summary>
    /// A purchase in slot 0 is looked up as place 1 but reported as slot 0. If the offer is no
    /// longer in that place there is no price to tell, and the purchase goes unreported. Each
    /// reward bag in the answer becomes one loot entry.
    /// </summary>
    protected override void Track(UIEntity entity)
    {
        var sale = entity.TrackingBuySale;
        // The shop's places count from 1, the server's from 0.
        if (context.TryGetEntityWithDailyOfferSlot(sale.Slot + 1) is { HasDailyOffer: true } offer)
            tracking.RecordPurchaseSale(
                rewardLootService,
                sale.Day,
                sale.Slot,
                Array.ConvertAll(entity.TrackingBuySaleResponse.RewardData.rewardBags, bag => new RewardLoot(
                    "saleLoot",
                    bag,
                    adReward: false
                )),
                offer.DailyOffer.Price
            );
    }
}

sealed class DestroyFlagTrackingBuySaleSystem(UIContext ui)
    : TrackEachFrameSystem<UIEntity, UIContext>(
        ui,
        UIMatcher.AllOf(UIMatcher.TrackingBuySale, UIMatcher.TrackingBuySaleResponse)
    )
{
    /// <summary>
    /// This doesn't depend on the offer being found, so an unreported purchase is cleared as well.
    /// </summary>
    protected override void Track(UIEntity entity) => entity.IsDestroy = true;
}

[Children(typeof(RecordPurchaseGoldSystem))]
public sealed partial class TrackingPurchaseGoldFeature : Feature;

sealed class RecordPurchaseGoldSystem(UIContext ui, MetaContext meta, ITracking tracking)
    : TrackAtOnceSystem<UIEntity, UIContext>(ui, UIMatcher.BuyGoldPackageMessage)
{
    protected override void Track(UIEntity entity)
    {
        var id = entity.BuyGoldPackageMessage.TemplateId;
        // Amount and costs are read from the balance by template id, not from the message.
        var package = meta.Balance.GetGoldPackage(id).meta;
        tracking.RecordPurchaseGold(id, package.amount, package.costs);
    }
}
