/*
 * Counts the enemies killed in a fight and drops the game-over statistics when a day begins. The
 * count is set to 0 at the start of a fight and raised by one inside each death.
 */
namespace Wrenfield.Dunmarrow.DMShared.Statistics;

[Children(typeof(RemoveGameOverStatisticsOnMorningSystem))]
public sealed partial class GameOverStatisticsFeature : Feature;

[Children(typeof(ResetKilledUnitCountOnNightStartedSystem), typeof(IncreaseKilledUnitCountOnUnitKilledSystem))]
public sealed partial class KilledUnitCountFeature : Feature;

sealed class RemoveGameOverStatisticsOnMorningSystem(CoreContext core, StatisticsContext statistics)
    : AddedSystem(core, CoreMatcher.Day)
{
    protected override void ExecuteOnEach(CoreEntity day)
    {
        if (statistics.HasGameOverStatistics)
            statistics.RemoveGameOverStatistics();
    }
}

/// <summary>
/// Listens for the fight, not the night, so a raid starts again from 0 as well.
/// </summary>
sealed class ResetKilledUnitCountOnNightStartedSystem(CoreContext core, StatisticsContext statistics)
    : AddedSystem(core, CoreMatcher.Combat)
{
    protected override void ExecuteOnEach(CoreEntity combat) => statistics.ReplaceKilledUnitCount(0);
}

/// <summary>Counts inside the death itself: the last kill ends the fight before the statistics have their turn.</summary>
sealed class IncreaseKilledUnitCountOnUnitKilledSystem(CoreContext core, StatisticsContext statistics)
    : GroupEventSystem<CoreEntity, CoreContext>(core)
{
    /// <summary>
    /// A unit that is dead but has no KilledBy isn't counted.
    /// </summary>
    protected override IMatcher<CoreEntity> Matcher =>
        CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Dead, CoreMatcher.KilledBy);

    protected override void EntityAdded(CoreEntity entity)
    {
        // Deaths outside a fight are ignored, as are those before the first reset has created the
        // count.
        if (context.IsCombat && statistics.HasKilledUnitCount)
            statistics.ReplaceKilledUnitCount(statistics.KilledUnitCount.Value + 1);
    }
}
