/*
 * Runs a building's upgrade as a countdown that needs an assigned survivor. General job systems,
 * given Job.Upgrade, start the countdown, handle the worker and count down; only pausing and
 * finishing have their own rules here. Finishing is listed after counting down, so it can see the
 * time just written.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(SetInitialRemainingUpgradeTimeSystem),
    typeof(PauseUpgradeSystem),
    typeof(RemoveSurvivorSystem),
    typeof(FlagSurvivorSystem),
    typeof(UpdateRemainingUpgradeTimeSystem),
    typeof(FinishUpgradeSystem)
)]
public sealed partial class UpgradeFeature : Feature;

sealed class SetInitialRemainingUpgradeTimeSystem(CoreContext core, IBuildTimeService times)
    : StartJobCountdownSystem(core, times, Job.Upgrade);

/// <summary>
/// The flag is worked out afresh on each change: losing the survivor sets it, while a new survivor
/// or the end of the upgrade clears it.
/// </summary>
sealed class PauseUpgradeSystem(CoreContext core) : ChangedSystem(core, Job.Upgrade.Unmanned)
{
    protected override void ExecuteOnEach(CoreEntity building) =>
        building.IsUpgradePaused = building.HasUpgrade && !building.HasAssignedSurvivor;
}

sealed class RemoveSurvivorSystem(CoreContext core) : PauseJobOfLeavingWorkerSystem(core, Job.Upgrade);

sealed class FlagSurvivorSystem(CoreContext core) : EmployAssignedSurvivorSystem(core, Job.Upgrade);

sealed class UpdateRemainingUpgradeTimeSystem(CoreContext core, IBuildTimeService times)
    : CountJobDownSystem(core, times, Job.Upgrade);

/// <summary>
/// Exactly zero counts as finished, and so does a time below it. A building without a countdown is
/// never flagged.
/// </summary>
sealed class FinishUpgradeSystem(CoreContext core) : ChangedSystem(core, CoreMatcher.RemainingUpgradeTime)
{
    protected override void ExecuteOnEach(CoreEntity building) =>
        building.IsUpgradeFinished =
            building.HasRemainingUpgradeTime && building.RemainingUpgradeTime.Value <= GameTime.Zero;
}
