/*
 * Reports what the player buys in the shop, and the first visit to its treasure category. Loot
 * cases and daily offers take two steps: the buy command parks the purchase on a UI entity, the
 * server's response adds the loot, and a record system matches entities that have both. A destroy
 * system with the same match then clears them, and must come after the recording. Mercenaries,
 * gold, workers and shields are reported at once, from a single command, message or entity.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        TrackingPurchaseLootCaseSystem
        TrackingPurchaseLootCaseLootSystem
        RecordPurchaseLootCaseSystem
        DestroyFlagTrackingBuyLootCaseSystem
        """
)]
public sealed partial class TrackingPurchaseLootCaseFeature : Feature;

/// <summary>A case is reported with its loot, so what was paid waits for the server's answer.</summary>
sealed class TrackingPurchaseLootCaseSystem(CommandContext commands, UIContext ui)
    : TrackCommandSystem(commands, CommandMatcher.BuyShopLootCaseCommand)
{
    protected override void Track(CommandEntity command) =>
        ui.ReplaceTrackingBuyLootCase(command.BuyShopLootCaseCommand.RewardTier);
}

/// <summary>
/// A response without a parked purchase is dropped by the null check. Adding the loot is what makes
/// the entity match the record and destroy systems.
/// </summary>
sealed class TrackingPurchaseLootCaseLootSystem(CommandContext commands, UIContext ui)
    : TrackCommandSystem(commands, CommandMatcher.BuyShopLootCaseResponseCommand)
{
    protected override void Track(CommandEntity command) =>
        ui.TrackingBuyLootCaseEntity?.ReplaceTrackingBuyLootCaseLoot(
            command.BuyShopLootCaseResponseCommand.value.LootsDeprecated
        );
}

sealed class RecordPurchaseLootCaseSystem(UIContext ui, ITracking tracking, IRewardLootService rewardLootService)
    : TrackEachFrameSystem<UIEntity, UIContext>(
        ui,
        UIMatcher.AllOf(UIMatcher.TrackingBuyLootCase, UIMatcher.TrackingBuyLootCaseLoot)
    )
{
    protected override void Track(UIEntity entity)
    {
        // The paid costs come from the reward tier stored when the case was bought, and the loot
        // from the response.
        var bought = entity.TrackingBuyLootCase.Reward;
        tracking.RecordPurchaseLootCase(
            rewardLootService,
            bought.rewardTemplateId,
            entity.TrackingBuyLootCaseLoot.Loots,
            bought.costs
        );
    }
}

/// <summary>
/// Matches purchases that have their loot, so one still waiting for the server is left alone.
/// </summary>
sealed class DestroyFlagTrackingBuyLootCaseSystem(UIContext ui)
    : TrackEachFrameSystem<UIEntity, UIContext>(
        ui,
        UIMatcher.AllOf(UIMatcher.TrackingBuyLootCase, UIMatcher.TrackingBuyLootCaseLoot)
    )
{
    protected override void Track(UIEntity entity) => entity.IsDestroy = true;
}

[Children(
    """
        RecordPurchaseMercenarySystem
        """
)]
public sealed partial class TrackingPurchaseMercenaryFeature : Feature;

/// <summary>
/// Reported from the buy command itself, without waiting for a response.
/// </summary>
sealed class RecordPurchaseMercenarySystem(
    CommandContext commands,
    MetaContext meta,
    CoreContext core,
    ITracking tracking,
    IPlayerEconomyService economy
) : TrackCommandSystem(commands, CommandMatcher.BuyMercenaryCommand)
{
    protected override void Track(CommandEntity command)
    {
        var id = command.BuyMercenaryCommand.MercenaryTemplateId;
        // The price depends on the player's level, so a player without one cannot be priced. An
        // offer with an empty level list is turned away too, as there would be nothing to index.
        if (
            meta.LoadedPlayerEntity is not { HasLevel: true } player
            || meta.Balance.GetMercenaryForMercenaryTemplateId(id)
                is not { balanceValues.meta.mercenaryLevels: { Length: > 0 } levels } offer
        )
            return;

        // SurvivorRules maps the player's level to a position in the offer's level list, and that
        // entry's costs are reported.
        var costs = levels[SurvivorRules.GetMercenaryLevelIndex(offer, player.Level.Value)].costs;
        tracking.RecordPurchaseMercenary(id, new(costs), economy.CreateSnapshot(core));
    }
}

[Children(
    """
        TrackingPurchaseSaleSystem
        TrackingPurchaseSaleResponseSystem
        RecordPurchaseSaleSystem
        DestroyFlagTrackingBuySaleSystem
        """
)]
public sealed partial class TrackingPurchaseSaleFeature : Feature;

/// <summary>
/// Day and slot are parked because the response handler takes just the loot from the server's
/// answer.
/// </summary>
sealed class TrackingPurchaseSaleSystem(CommandContext commands, UIContext ui)
    : TrackCommandSystem(commands, CommandMatcher.BuyDailyOfferCommand)
{
    protected override void Track(CommandEntity command) =>
        ui.ReplaceTrackingBuySale(command.BuyDailyOfferCommand.Day, command.BuyDailyOfferCommand.SlotIndex);
}

/// <summary>
/// Loot that arrives with no sale waiting is ignored. A further response for a waiting sale
/// replaces the loot instead of adding to it.
/// </summary>
sealed class TrackingPurchaseSaleResponseSystem(CommandContext commands, UIContext ui)
    : TrackCommandSystem(commands, CommandMatcher.BuyDailyOfferResponseCommand)
{
    protected override void Track(CommandEntity command) =>
        ui.TrackingBuySaleEntity?.ReplaceTrackingBuySaleResponse(command.BuyDailyOfferResponseCommand.value.loot);
}

sealed class RecordPurchaseSaleSystem(UIContext ui, ITracking tracking, IRewardLootService rewardLootService)
    : TrackEachFrameSystem<UIEntity, UIContext>(
        ui,
        UIMatcher.AllOf(UIMatcher.TrackingBuySale, UIMatcher.TrackingBuySaleResponse)
    )
{
    protected override void Track(UIEntity entity)
    {
        // The event keeps the server's slot, while the lookup for the price adds one: slot 0 is
        // reported as 0 but finds the offer in place 1. If that place holds no daily offer, the
        // sale goes unreported, and the destroy system still clears it.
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

/// <summary>
/// Clears the sale by its components alone, whether or not the offer was found, so a sale that
/// could not be reported is not tried again.
/// </summary>
sealed class DestroyFlagTrackingBuySaleSystem(UIContext ui)
    : TrackEachFrameSystem<UIEntity, UIContext>(
        ui,
        UIMatcher.AllOf(UIMatcher.TrackingBuySale, UIMatcher.TrackingBuySaleResponse)
    )
{
    protected override void Track(UIEntity entity) => entity.IsDestroy = true;
}

[Children(
    """
        RecordPurchaseGoldSystem
        """
)]
public sealed partial class TrackingPurchaseGoldFeature : Feature;

/// <summary>
/// Amount and costs are looked up in the balance, since the message is read just for the package's
/// template id.
/// </summary>
sealed class RecordPurchaseGoldSystem(UIContext ui, MetaContext meta, ITracking tracking)
    : TrackAtOnceSystem<UIEntity, UIContext>(ui, UIMatcher.BuyGoldPackageMessage)
{
    protected override void Track(UIEntity entity)
    {
        var id = entity.BuyGoldPackageMessage.TemplateId;
        var package = meta.Balance.GetGoldPackage(id).meta;
        tracking.RecordPurchaseGold(id, package.amount, package.costs);
    }
}

[Children(
    """
        RecordVisitShopForFirstTimeOnOpenShopSystem
        """
)]
public sealed partial class ShopTrackingFeature : Feature;

/// <summary>
/// Sends the milestone when the selected category is the treasure one and the player settings do
/// not yet hold the flag.
/// </summary>
sealed class RecordVisitShopForFirstTimeOnOpenShopSystem(
    UIContext ui,
    IPlayerSettingsService settings,
    IAnalytics analytics
) : TrackEachFrameSystem<UIEntity, UIContext>(ui, UIMatcher.ShopMenuCategoryItemIsSelected)
{
    /// <summary>
    /// The key under which the flag is saved. Changing its spelling would hide flags already stored
    /// and send the milestone again for those players.
    /// </summary>
    const string LoggedKey = "VisitShopForFistTimeLogged";

    protected override void Track(UIEntity entity)
    {
        // The test is whether the key exists, not what value it has, so even a stored false would
        // count as logged.
        if (
            entity
                is not { HasShopMenuCategoryItem: true, ShopMenuCategoryItem.Type: ShopMenuCategoryItemType.Treasure }
            || settings.Has(LoggedKey, PlayerSettingsValueType.Bool)
        )
            return;

        analytics.RecordShopVisitForFistTime();
        // Set after the event is recorded, so if recording throws, the flag stays unset and a
        // later visit can try again.
        settings.Change(LoggedKey, true);
    }
}

[Children(
    """
        RecordPurchaseVillageWorkerSystem
        """
)]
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
        // Marking the entity first keeps the purchase from being reported twice. Item and costs
        // can still be read from it afterwards.
        entity.IsDestroy = true;
        var bought = entity.TrackingPurchaseVillageWorker;
        tracking.RecordPurchaseVillageWorker(bought.VillageWorkerShopItem, bought.Costs, economy.CreateSnapshot(core));
    }
}

[Children(
    """
        RecordPurchaseShieldSystem
        """
)]
public sealed partial class PurchaseShieldTrackingFeature : Feature;

/// <summary>
/// Listens to the general reward reply, which also brings loot that has nothing to do with shields,
/// such as that of a won night.
/// </summary>
sealed class RecordPurchaseShieldSystem(CommandContext commands, MetaContext meta, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.RewardResponseCommand)
{
    protected override void Track(CommandEntity command)
    {
        foreach (var loot in command.RewardResponseCommand.value.LootsDeprecated)
        {
            // The pattern both filters for shields and takes out the template id. Loot without an
            // item id fails it and is skipped.
            if (loot.bag.itemId is not { group: RewardBagItemGroup.VillageShield, templateId: var id })
                continue;

            // The id leads to the shield, the shield to its reward bag, and the bag to the costs.
            // The balance must know both, as neither result is checked here.
            var shield = meta.Balance.GetShield(new(id));
            tracking.RecordPurchaseVillageShield(new(id), meta.Balance.GetRewardBag(shield.rewardBagTemplateId).costs);
        }
    }
}
