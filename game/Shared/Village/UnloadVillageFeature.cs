/*
 * Unloads the current village, or gives it other ids, on command. Both work on the one village
 * entity in the core context; unloading without a village does nothing.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(UnloadVillageSystem))]
public sealed partial class UnloadVillageFeature : Feature;

sealed class UnloadVillageSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.UnloadVillageCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (core.VillageEntity is not { } village)
            return;

        // The entity is only marked here, so systems that still find it, such as the consumption
        // sums, check this flag.
        village.IsDestroy = true;
        core.CostField.Value.ClearCostFieldNodes();
    }
}

[Children(typeof(ReloadVillageSystem))]
public sealed partial class ReloadVillageIdFeature : Feature;

sealed class ReloadVillageSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.ReloadVillageIdCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var ids = command.ReloadVillageIdCommand;
        // Only the two ids change; the entity and its other components stay.
        log.Require(command, core.VillageEntity)?.ReplaceVillage(ids.VillageId, ids.OwnerPlayerId);
    }
}
