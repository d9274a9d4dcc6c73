/*
 * Restores health and ruins as day and night change. A new Day and the end of Combat each create a
 * health reset command, which ResetBuildingHealthCommandSystem carries out by filling the health
 * of the buildings. The end of Combat also heals the main target directly, and a new Day rebuilds
 * the ruins.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(CreateResetBuildingHealthCommandOnDayAddedSystem),
    typeof(CreateResetBuildingHealthCommandOnNightRemovedSystem),
    typeof(RecoverMainBuildingHealthOnNightRemovedSystem)
)]
public sealed partial class ResetBuildingHealthFeature : Feature;

[Children(typeof(AutoRepairVillageFeature))]
public sealed partial class RepairFeature : Feature;

[Children(typeof(RebuildDestroyedBuildingsSystem))]
public sealed partial class AutoRepairVillageFeature : Feature;

sealed class CreateResetBuildingHealthCommandOnDayAddedSystem(CoreContext core, CommandContext commands)
    : AddedSystem(core, CoreMatcher.Day)
{
    protected override void ExecuteOnEach(CoreEntity day) =>
        commands.CreateEntity().IsResetBuildingHealthCommand = true;
}

sealed class CreateResetBuildingHealthCommandOnNightRemovedSystem(CoreContext core, CommandContext commands)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Combat.Removed()))
{
    /// <summary>
    /// Runs once for a batch of collected changes, so several removals still create one command.
    /// </summary>
    protected override void ExecuteOnce() => commands.CreateEntity().IsResetBuildingHealthCommand = true;
}

sealed class RecoverMainBuildingHealthOnNightRemovedSystem(CoreContext core)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Combat.Removed()))
{
    protected override void ExecuteOnce()
    {
        // The collector only tells that Combat was removed at some point. If it is back by now,
        // the main target keeps the health it has.
        if (!core.IsCombat && core.MainTargetEntity is { HasMaxHealth: true } main)
            main.ReplaceHealth(main.MaxHealth.Value);
    }
}

sealed class RebuildDestroyedBuildingsSystem(CoreContext core, IRuinService ruins) : AddedSystem(core, CoreMatcher.Day)
{
    protected override void ExecuteOnEach(CoreEntity day)
    {
        // A village that is loaded in ruins has its day at once, and still waits for the player to repair it.
        if (Core is { IsPerishedVillage: false, IsVillageNeedsRepair: false })
            ruins.RebuildAll();
    }
}
