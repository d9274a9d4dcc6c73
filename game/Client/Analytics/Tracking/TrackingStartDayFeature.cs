/*
 * Reports the start of each day to tracking and the first arrival at day five to analytics. The
 * first follows the command to proceed, the second a change of the date itself.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordPlayerReachedDayFiveOnDateChangedSystem))]
public sealed partial class TrackingDateFeature : Feature;

/// <summary>
/// Reports that the player has reached day five. One who had got further in an earlier run has passed this milestone
/// already.
/// </summary>
sealed class RecordPlayerReachedDayFiveOnDateChangedSystem(CoreContext core, IAnalytics analytics)
    : TrackAtOnceSystem<CoreEntity, CoreContext>(core, CoreMatcher.Date)
{
    protected override void Track(CoreEntity entity)
    {
        // Day counts from 0, so 4 is day five. A longest streak of 3 still reports and one of 4
        // doesn't, so this must run before the streak is raised. A player without a streak isn't
        // reported.
        if (
            entity.Date.Day == 4
            && !context.IsStrangerVillage
            && context.PlayerIdEntity is { HasPlayerLongestStreak: true, PlayerLongestStreak.Day: <= 3 }
        )
            analytics.RecordReachDayFiveForTheFirstTime();
    }
}

[Children(typeof(RecordStartDaySystem))]
public sealed partial class TrackingStartDayFeature : Feature;

sealed class RecordStartDaySystem(
    CoreContext core,
    CommandContext commands,
    ITracking tracking,
    IPlayerEconomyService economy
) : TrackCommandSystem(commands, CommandMatcher.ProceedWithDayCommand)
{
    protected override void Track(CommandEntity command)
    {
        // Without a date there is no day to report. Missing storage income counts as 0 food.
        if (core.HasDate)
            tracking.RecordStartDay(
                core.Date.Day,
                core.HasCurrentVillageStorageIncome ? core.CurrentVillageStorageIncome.Value.resource.food : 0,
                foodConsumption: 0,
                economy.CreateSnapshot(core)
            );
    }
}
