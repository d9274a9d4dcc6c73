/*
 * Runs gathering jobs over time by binding the general job systems to Job.Gathering, so the
 * behaviour itself sits in the base classes and is changed there. The list goes from setting up
 * the countdown, through pausing, staffing and unpausing, to counting down and checking for the
 * end.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(SetInitialRemainingGatherTimeSystem),
    typeof(PauseGatherResourceOnSurvivorRemovedSystem),
    typeof(PauseGatherResourceOnBeingGatheredWithoutAssignedSurvivorSystem),
    typeof(FlagSurvivorAsGathererOnBuildingBeingGatheredSystem),
    typeof(UnpauseGatherResourceOnSurvivorIsGatheringSystem),
    typeof(UpdateRemainingGatherResourceTimeSystem),
    typeof(CheckGatherResourceForTimeFinishedSystem)
)]
public sealed partial class GatherResourceFeature : Feature;

sealed class SetInitialRemainingGatherTimeSystem(CoreContext core, IBuildTimeService times)
    : StartJobCountdownSystem(core, times, Job.Gathering);

sealed class PauseGatherResourceOnSurvivorRemovedSystem(CoreContext core)
    : PauseJobOfLeavingWorkerSystem(core, Job.Gathering);

sealed class PauseGatherResourceOnBeingGatheredWithoutAssignedSurvivorSystem(CoreContext core)
    : PauseUnmannedJobSystem(core, Job.Gathering);

sealed class FlagSurvivorAsGathererOnBuildingBeingGatheredSystem(CoreContext core)
    : EmployAssignedSurvivorSystem(core, Job.Gathering);

sealed class UnpauseGatherResourceOnSurvivorIsGatheringSystem(CoreContext core)
    : UnpauseMannedJobSystem(core, Job.Gathering);

/// <summary>
/// Listed after the pausing and unpausing systems and before the finish check, so that the check
/// sees the time left as counted in the same pass.
/// </summary>
sealed class UpdateRemainingGatherResourceTimeSystem(CoreContext core, IBuildTimeService times)
    : CountJobDownSystem(core, times, Job.Gathering);

sealed class CheckGatherResourceForTimeFinishedSystem(CoreContext core) : FinishJobOnTimeSystem(core, Job.Gathering);
