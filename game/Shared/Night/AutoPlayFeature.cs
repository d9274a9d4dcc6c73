namespace Wrenfield.Dunmarrow.DMShared.Statistics;

/// <summary>Counts how often the player leaves the night's defence to the survivors, and for how long.</summary>
[Unlisted("The game does without it, so its night results say 0.")]
public sealed class AutoPlayFeature(CoreContext coreContext, StatisticsContext statisticsContext)
    : Feature(
        new CreateAutoPlayActiveTicksOnTickSystem(coreContext, statisticsContext),
        new IncreaseAutoPlayActiveTicksOnTickSystem(coreContext, statisticsContext),
        new ResetEnabledAutoPlayCountOnNightSystem(coreContext, statisticsContext),
        new IncreaseEnabledAutoPlayCountOnAutoDefendSystem(coreContext, statisticsContext)
    );

sealed class CreateAutoPlayActiveTicksOnTickSystem(CoreContext core, StatisticsContext statistics)
    : AddedSystem(core, CoreMatcher.AutoDefend)
{
    protected override void ExecuteOnEach(CoreEntity defence)
    {
        if (Core.HasTick && !statistics.HasAutoPlayActiveTicks)
            statistics.SetAutoPlayActiveTicks(0).IsDestroyOnStartNight = true;
    }
}

sealed class IncreaseAutoPlayActiveTicksOnTickSystem(CoreContext core, StatisticsContext statistics)
    : TickContextSystem(core)
{
    protected override void Execute(CoreEntity tickEntity)
    {
        // The count is deleted when a night starts, and made again when the automatic defence is next switched on or
        // off.
        if (coreContext.IsAutoDefending() && statistics.HasAutoPlayActiveTicks)
            statistics.ReplaceAutoPlayActiveTicks(statistics.AutoPlayActiveTicks.Value + 1);
    }
}

sealed class ResetEnabledAutoPlayCountOnNightSystem(CoreContext core, StatisticsContext statistics)
    : AddedSystem(core, CoreMatcher.Combat)
{
    protected override void ExecuteOnEach(CoreEntity combat) => statistics.ReplaceEnabledAutoPlayCount(0);
}

sealed class IncreaseEnabledAutoPlayCountOnAutoDefendSystem(CoreContext core, StatisticsContext statistics)
    : AddedSystem(core, CoreMatcher.AutoDefend)
{
    protected override void ExecuteOnEach(CoreEntity defence)
    {
        // There is no count before the first fight.
        if (defence.AutoDefend.Enabled && statistics.HasEnabledAutoPlayCount)
            statistics.ReplaceEnabledAutoPlayCount(statistics.EnabledAutoPlayCount.Value + 1);
    }
}
