/*
 * Keeps the remaining time, the pause and the finished mark of jobs up to date, through the Job
 * that each system is given. One system starts the countdown, three pause or unpause as workers
 * leave or come, and two follow the clock over the running jobs. A paused job is outside
 * job.Running, so its stored remaining time stands still until Job.Resume reads it.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

// The steps that constructions, upgrades and gatherings share. Their features name them and give the order.

abstract class StartJobCountdownSystem(CoreContext core, IBuildTimeService times, Job job)
    : AddedSystem(core, job.Running)
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        // Without a clock there is nothing to count from, so the building gets no remaining time
        // here.
        if (!Core.HasGameTime)
            return;

        var remaining = times.GetRemainingGameTime(Core.GameTime.Value, job.GetTimes(building).End);
        job.SetRemaining(building, remaining);
        job.SetFinished(building, remaining == GameTime.Zero);
    }
}

abstract class PauseJobOfLeavingWorkerSystem(CoreContext core, Job job) : AddedSystem(core, job.LeavingWorker)
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        // If the building is gone or has no survivor assigned, there is nothing to release.
        if (Core.TryGetEntityWithId(job.GetWorkplace(survivor)) is { HasAssignedSurvivor: true } building)
        {
            building.RemoveAssignedSurvivor();
            job.SetPaused(building, true);
        }
    }
}

abstract class PauseUnmannedJobSystem(CoreContext core, Job job) : AddedSystem(core, job.Unmanned)
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        if (job.NeedsWorker(building))
            job.SetPaused(building, true);
    }
}

abstract class UnpauseMannedJobSystem(CoreContext core, Job job)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Survivor, job.Worker))
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        if (Core.TryGetEntityWithId(job.GetWorkplace(survivor)) is { HasAssignedSurvivor: true } building)
            job.SetPaused(building, false);
    }
}

abstract class CountJobDownSystem(CoreContext core, IBuildTimeService times, Job job)
    : AddedSystem(core, CoreMatcher.GameTime)
{
    readonly IGroup<CoreEntity> running = core.GetGroup(job.Running);

    protected override void ExecuteOnEach(CoreEntity clock)
    {
        // Writing the remaining time touches neither component that Running tests, so the group
        // doesn't change while it is walked.
        foreach (var building in running)
            job.SetRemaining(building, times.GetRemainingGameTime(clock.GameTime.Value, job.GetTimes(building).End));
    }
}

/// <summary>
/// Marks jobs as finished when their time has come. The mark also goes again, because the player can drag the time bar
/// back.
/// </summary>
abstract class FinishJobOnTimeSystem(CoreContext core, Job job) : AddedSystem(core, CoreMatcher.GameTime)
{
    readonly IGroup<CoreEntity> running = core.GetGroup(job.Running);

    protected override void ExecuteOnEach(CoreEntity clock)
    {
        // The end itself counts as reached: with end 100 the mark is set at 100 and cleared at 99.
        foreach (var building in running)
            job.SetFinished(building, job.GetTimes(building).End <= clock.GameTime.Value);
    }
}
