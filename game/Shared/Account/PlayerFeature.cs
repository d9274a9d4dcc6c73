using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        AddPendingPlayerLevelRewardOnLevelUpSystem
        LevelUpPlayerOnEnoughExperienceGainedSystem
        """
)]
public sealed partial class PlayerLevelFeature : Feature;

/// <summary>Acts when the player has the experience that completes a level. A large gain climbs one level a tick.</summary>
abstract class CompletedPlayerLevelSystem(MetaContext meta)
    : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.Level, MetaMatcher.Experience))
{
    protected sealed override void ExecuteOnEach(MetaEntity entity)
    {
        if (
            entity.IsLoadedPlayer
            && context.Balance.TryGetPlayerLevel(entity.Level.Value) is { } level
            && ExperienceRules.CanLevelUp(level, entity.Experience.Value)
        )
            Complete(entity, level);
    }

    protected abstract void Complete(MetaEntity player, PlayerLevel level);
}

sealed class AddPendingPlayerLevelRewardOnLevelUpSystem(CoreContext core, MetaContext meta)
    : CompletedPlayerLevelSystem(meta)
{
    protected override void Complete(MetaEntity player, PlayerLevel level)
    {
        var reward = core.CreateEntity();
        reward.AddPendingPlayerLevelReward(core.PlayerId.Value, player.Level.Value);
        reward.AddDependency(core.PlayerIdEntity!.id);
    }
}

sealed class LevelUpPlayerOnEnoughExperienceGainedSystem(
    MetaContext meta,
    CommandContext commands,
    IExperienceService experience
) : CompletedPlayerLevelSystem(meta)
{
    protected override void Complete(MetaEntity player, PlayerLevel level)
    {
        experience.ReplaceExperience(player, player.Experience.Value - level.expNeededForLevelUp);
        commands.CreateEntity().AddPlayerLevelUpCommand(player.Level.Value + 1);
    }
}

[Children(
    """
        UpdatePlayerLongestStreakOnDateChangedSystem
        UpdatePlayerInfosOnPlayerNameChangedSystem
        UpdatePlayerInfosOnPortraitChangedSystem
        """
)]
public sealed partial class PlayerFeature : Feature;

sealed class UpdatePlayerLongestStreakOnDateChangedSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Date)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (
            !context.IsStrangerVillage
            && context.PlayerIdEntity is { HasPlayerLongestStreak: true } player
            && entity.Date.Day > player.PlayerLongestStreak.Day
        )
            player.ReplacePlayerLongestStreak(entity.Date.Day);
    }
}

sealed class UpdatePlayerInfosOnPlayerNameChangedSystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.PlayerName)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (
            !entity.HasPlayerId
            || meta.TryGetEntityWithPlayerId(entity.PlayerId.Value) is not { HasPublicPlayerInfo: true } profile
        )
            return;

        profile.PublicPlayerInfo.displayName = entity.PlayerName.DisplayName;
        profile.ReplacePublicPlayerInfo(profile.PublicPlayerInfo);
    }
}

sealed class UpdatePlayerInfosOnPortraitChangedSystem(MetaContext meta)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.Portrait;

    protected override bool Filter(MetaEntity entity) => entity.HasPortrait && entity.HasPublicPlayerInfo;

    protected override void ExecuteOnEach(MetaEntity entity)
    {
        entity.PublicPlayerInfo.portraitTemplateId = entity.Portrait.Value.selected;
        entity.ReplacePublicPlayerInfo(entity.PublicPlayerInfo);
    }
}

[Children(
    """
        CheckDailyLoginCollectableTimeSystem
        """
)]
public sealed partial class DailyLoginFeature : Feature;

sealed class CheckDailyLoginCollectableTimeSystem(MetaContext meta, CoreContext core, IUtcTimeService time)
    : RealtimeSecondsSystem(meta)
{
    protected override void ExecuteEverySecond(long currentUTCSeconds)
    {
        if (
            core.PlayerIdEntity is { HasDailyLoginClaimedUtcSeconds: true } player
            && !time.IsToday(player.DailyLoginClaimedUtcSeconds.Value)
        )
            player.IsOutstandingDailyLoginReward = true;
    }
}

[Children(
    """
        RemovePromotionWhenEndedSystem
        FlagActivePromotionWithDestroyOnActivePromotionPurchasedSystem
        InitializeActivePromotionSystem
        RearrangePromotionIndicesSystem
        """
)]
public sealed partial class PromotionCoreFeature : Feature;

sealed class RemovePromotionWhenEndedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.ActivePromotion, CoreMatcher.Ended))
{
    protected override void ExecuteOnEach(CoreEntity entity) => entity.IsDestroy = true;
}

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
        entity.IsInAppPurchasePromotion = config.rewardType == PromotionRewardType.VirtualGood;
    }
}

sealed class RearrangePromotionIndicesSystem(CoreContext core) : ContextReactiveSystem<CoreEntity, CoreContext>(core)
{
    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.ActivePromotion;
    protected override GroupEvent GroupEvent => GroupEvent.Removed;

    protected override void ExecuteOnce() => PromotionService.CloseGaps(context);
}
