/*
 * Reports loot cases bought in the shop. The buy command leaves a TrackingBuyLootCase entity in
 * the UI context, and the server's response adds the loot to it. When both are there, the event
 * goes out and the entity is flagged for destruction.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(TrackingPurchaseLootCaseSystem),
    typeof(TrackingPurchaseLootCaseLootSystem),
    typeof(RecordPurchaseLootCaseSystem),
    typeof(DestroyFlagTrackingBuyLootCaseSystem)
)]
public sealed partial class TrackingPurchaseLootCaseFeature : Feature;

/// <summary>A case is reported with its loot, so what was paid waits for the server's answer.</summary>
sealed class TrackingPurchaseLootCaseSystem(CommandContext commands, UIContext ui)
    : TrackCommandSystem(commands, CommandMatcher.BuyShopLootCaseCommand)
{
    /// <summary>
    /// The whole reward tier is kept, since the report needs its template id and costs. A second
    /// purchase before the answer takes the place of the first.
    /// </summary>
    protected override void Track(CommandEntity command) =>
        ui.ReplaceTrackingBuyLootCase(command.BuyShopLootCaseCommand.RewardTier);
}

sealed class TrackingPurchaseLootCaseLootSystem(CommandContext commands, UIContext ui)
    : TrackCommandSystem(commands, CommandMatcher.BuyShopLootCaseResponseCommand)
{
    /// <summary>
    /// An answer with no purchase pending is dropped. A second answer before the report replaces
    /// the loot of the first.
    /// </summary>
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
        var bought = entity.TrackingBuyLootCase.Reward;
        tracking.RecordPurchaseLootCase(
            rewardLootService,
            bought.rewardTemplateId,
            entity.TrackingBuyLootCaseLoot.Loots,
            bought.costs
        );
    }
}

sealed class DestroyFlagTrackingBuyLootCaseSystem(UIContext ui)
    : TrackEachFrameSystem<UIEntity, UIContext>(
        ui,
        UIMatcher.AllOf(UIMatcher.TrackingBuyLootCase, UIMatcher.TrackingBuyLootCaseLoot)
    )
{
    /// <summary>
    /// Needs the same two parts as the report, so a purchase that still waits for its loot isn't
    /// thrown away.
    /// </summary>
    protected override void Track(UIEntity entity) => entity.IsDestroy = true;
}
