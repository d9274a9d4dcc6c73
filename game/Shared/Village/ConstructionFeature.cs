/*
 * Runs construction jobs over time: the countdown, the pauses when a worker is missing, the hiring
 * of an assigned survivor and the check for the end. All systems but the last merely bind a base
 * class, written for any job, to Job.Construction, so a change in such a base reaches other jobs
 * bound to it as well. The last one clears up when the construction component goes.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(SetInitialRemainingConstructionTimeSystem),
    typeof(PauseConstructionOnSurvivorRemovedSystem),
    typeof(PauseConstructionOnConstructionAddedWithoutAssignedSurvivorSystem),
    typeof(FlagSurvivorAsConstructingOnBuildingConstructionSystem),
    typeof(UnpauseConstructionOnSurvivorIsConstructingSystem),
    typeof(UpdateRemainingConstructionTimeSystem),
    typeof(CheckConstructionsForTimeFinishedSystem),
    typeof(RemoveConstructionFinishOnRemoveConstructionSystem)
)]
public sealed partial class ConstructionFeature : Feature;

sealed class SetInitialRemainingConstructionTimeSystem(CoreContext core, IBuildTimeService times)
    : StartJobCountdownSystem(core, times, Job.Construction);

sealed class PauseConstructionOnSurvivorRemovedSystem(CoreContext core)
    : PauseJobOfLeavingWorkerSystem(core, Job.Construction);

sealed class PauseConstructionOnConstructionAddedWithoutAssignedSurvivorSystem(CoreContext core)
    : PauseUnmannedJobSystem(core, Job.Construction);

/// <summary>
/// Takes on the survivor when the assignment is added to a site. If that survivor can't be found,
/// the assignment is dropped and the construction paused.
/// </summary>
sealed class FlagSurvivorAsConstructingOnBuildingConstructionSystem(CoreContext core)
    : EmployAssignedSurvivorSystem(core, Job.Construction);

sealed class UnpauseConstructionOnSurvivorIsConstructingSystem(CoreContext core)
    : UnpauseMannedJobSystem(core, Job.Construction);

sealed class UpdateRemainingConstructionTimeSystem(CoreContext core, IBuildTimeService times)
    : CountJobDownSystem(core, times, Job.Construction);

sealed class CheckConstructionsForTimeFinishedSystem(CoreContext core) : FinishJobOnTimeSystem(core, Job.Construction);

/// <summary>
/// The finished mark means nothing without a construction. Left in place, it would make a later
/// construction on the same entity look finished from the start.
/// </summary>
sealed class RemoveConstructionFinishOnRemoveConstructionSystem(CoreContext core)
    : RemovedSystem(core, CoreMatcher.Construction)
{
    protected override void ExecuteOnEach(CoreEntity site) => site.IsConstructionFinished = false;
}
