/*
 * Carries changes of date, name and portrait over to the data kept about the player. The streak
 * system works on the core context alone. The name system goes from a core entity to the meta
 * entity with the same player id, while the portrait system stays on one meta entity. Both of
 * these touch only players that already have public info and never create it.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(UpdatePlayerLongestStreakOnDateChangedSystem),
    typeof(UpdatePlayerInfosOnPlayerNameChangedSystem),
    typeof(UpdatePlayerInfosOnPortraitChangedSystem)
)]
public sealed partial class PlayerFeature : Feature;

sealed class UpdatePlayerLongestStreakOnDateChangedSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Date)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        // The comparison is strict, so the streak only grows: with a longest streak of 10, day 10
        // changes nothing and day 11 stores 11. Days in a stranger's village do not count.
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

        // The record is edited in place and then put back through Replace, because a bare field
        // write would not notify systems that react to the component.
        profile.PublicPlayerInfo.displayName = entity.PlayerName.DisplayName;
        profile.ReplacePublicPlayerInfo(profile.PublicPlayerInfo);
    }
}

sealed class UpdatePlayerInfosOnPortraitChangedSystem(MetaContext meta)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.Portrait;

    /// <summary>
    /// HasPortrait is tested again since the component may be gone by the time the collected entity
    /// is handled.
    /// </summary>
    protected override bool Filter(MetaEntity entity) => entity.HasPortrait && entity.HasPublicPlayerInfo;

    protected override void ExecuteOnEach(MetaEntity entity)
    {
        // Only the selected template is public; the unlocked ones stay in the portrait.
        entity.PublicPlayerInfo.portraitTemplateId = entity.Portrait.Value.selected;
        entity.ReplacePublicPlayerInfo(entity.PublicPlayerInfo);
    }
}
