/*
 * Handles two commands given during play: one copies the wanted auto-defend state into the core
 * context, the other passes a loot drop to the loot service or logs a refusal.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(ToggleAutoDefendCommandSystem))]
public sealed partial class AutoDefendFeature : Feature;

[Children(typeof(CollectLootDropSystem))]
public sealed partial class LootDropFeature : Feature;

sealed class ToggleAutoDefendCommandSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.AutoDefendCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        core.ReplaceAutoDefend(command.AutoDefendCommand.SetActive);
}

sealed class CollectLootDropSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ILootDropService loot,
    ILog log
) : CommandSystem(commands, CommandMatcher.CollectLootDropCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // An id that finds no entity and an entity that is not collectable both fail this pattern,
        // so either one ends in the refusal below.
        if (core.TryGetEntityWithId(command.CollectLootDropCommand.EntityId) is { IsCollectable: true } drop)
            loot.Collect(core, drop, meta.Balance);
        else
            log.Refused(command, "there is no such loot to pick up");
    }
}
