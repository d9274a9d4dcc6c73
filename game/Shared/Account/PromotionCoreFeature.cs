/*
 * Flags an outstanding daily login reward and carries active promotions from start to end. A new
 * promotion first gets its start and end time from its config. Once it has ended or been purchased
 * it is flagged for destruction, and when the ActivePromotion component goes, the remaining
 * indices are closed up. The systems don't call each other: each reacts to components that others
 * set.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(CheckDailyLoginCollectableTimeSystem))]
public sealed partial class DailyLoginFeature : Feature;

sealed class CheckDailyLoginCollectableTimeSystem(MetaContext meta, CoreContext core, IUtcTimeService time)
    : RealtimeSecondsSystem(meta)
{
    protected override void ExecuteEverySecond(long currentUTCSeconds)
    {
        // Without a player entity, or without an earlier claim, the pattern fails and the flag
        // stays as it is. A claim made yesterday sets the flag on the first tick of the new day;
        // this system never clears it.
        if (
            core.PlayerIdEntity is { HasDailyLoginClaimedUtcSeconds: true } player
            && !time.IsToday(player.DailyLoginClaimedUtcSeconds.Value)
        )
            player.IsOutstandingDailyLoginReward = true;
    }
}

[Children(
    typeof(RemovePromotionWhenEndedSystem),
    typeof(FlagActivePromotionWithDestroyOnActivePromotionPurchasedSystem),
    typeof(InitializeActivePromotionSystem),
    typeof(RearrangePromotionIndicesSystem)
)]
public sealed partial class PromotionCoreFeature : Feature;

sealed class RemovePromotionWhenEndedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.ActivePromotion, CoreMatcher.Ended))
{
    protected override void ExecuteOnEach(CoreEntity entity) => entity.IsDestroy = true;
}

/// <summary>
/// Both components must sit on the same entity; a purchase mark without an active promotion
/// triggers nothing.
/// </summary>
sealed class FlagActivePromotionWithDestroyOnActivePromotionPurchasedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.ActivePromotion, CoreMatcher.PromotionPurchased))
{
    protected override void ExecuteOnEach(CoreEntity entity) => entity.IsDestroy = true;
}

sealed class InitializeActivePromotionSystem(CoreContext core) : AddedSystem(core, CoreMatcher.ActivePromotion)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        var config = entity.ActivePromotion.Config;
        entity.AddStartEndRealTime(config.startUtcSeconds, config.endUtcSeconds);
        // Assigned in both directions: any reward type other than VirtualGood gives false.
        entity.IsInAppPurchasePromotion = config.rewardType == PromotionRewardType.VirtualGood;
    }
}

sealed class RearrangePromotionIndicesSystem(CoreContext core) : ContextReactiveSystem<CoreEntity, CoreContext>(core)
{
    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.ActivePromotion;
    /// <summary>
    /// Listens for removal because it is a promotion's departure that can leave a hole in the
    /// indices.
    /// </summary>
    protected override GroupEvent GroupEvent => GroupEvent.Removed;

    protected override void ExecuteOnce() => PromotionService.CloseGaps(context);
}
