using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        CreateResetBuildingHealthCommandOnDayAddedSystem
        CreateResetBuildingHealthCommandOnNightRemovedSystem
        RecoverMainBuildingHealthOnNightRemovedSystem
        """
)]
public sealed partial class ResetBuildingHealthFeature : Feature;

[Children(
    """
        AutoRepairVillageFeature
        """
)]
public sealed partial class RepairFeature : Feature;

[Children(
    """
        RebuildDestroyedBuildingsSystem
        """
)]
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
    protected override void ExecuteOnce() => commands.CreateEntity().IsResetBuildingHealthCommand = true;
}

sealed class RecoverMainBuildingHealthOnNightRemovedSystem(CoreContext core)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Combat.Removed()))
{
    protected override void ExecuteOnce()
    {
        if (!core.IsCombat && core.MainTargetEntity is { HasMaxHealth: true } main)
            main.ReplaceHealth(main.MaxHealth.Value);
    }
}

sealed class RebuildDestroyedBuildingsSystem(CoreContext core, IRuinService ruins) : AddedSystem(core, CoreMatcher.Day)
{
    protected override void ExecuteOnEach(CoreEntity day)
    {
        if (!Core.IsPerishedVillage)
            ruins.RebuildAll();
    }
}
