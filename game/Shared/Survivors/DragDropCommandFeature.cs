/*
 * Ends drags of consumables and survivors by marking the core entity of the drag for destruction.
 * Reset commands find that entity by the touch that drags it, End commands by its entity id. Both
 * kinds of drag follow the same pattern, with the reset system listed before the end system.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(DragDropConsumableCommandFeature), typeof(DragDropSurvivorCommandFeature))]
public sealed partial class DragDropCommandFeature : Feature;

[Children(typeof(ResetConsumableDragSystem), typeof(EndConsumableDragSystem))]
public sealed partial class DragDropConsumableCommandFeature : Feature;

[Children(typeof(ResetSurvivorDragSystem), typeof(EndSurvivorDragSystem))]
public sealed partial class DragDropSurvivorCommandFeature : Feature;

sealed class ResetConsumableDragSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.ResetConsumableDragCommand)
{
    /// <summary>
    /// A touch that drags nothing gives null, and the conditional assignment then does nothing, so
    /// a reset without a drag passes silently.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        core.TryGetEntityWithDraggedConsumable(command.ResetConsumableDragCommand.TouchId)?.IsDestroy = true;
}

sealed class EndConsumableDragSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.EndConsumableDragCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        log.Require(command, core.TryGetEntityWithId(command.EndConsumableDragCommand.CoreEntityId))?.IsDestroy = true;
}

sealed class ResetSurvivorDragSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.ResetSurvivorDragCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        core.TryGetEntityWithDraggedSurvivor(command.ResetSurvivorDragCommand.TouchId)?.IsDestroy = true;
}

sealed class EndSurvivorDragSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.EndSurvivorDragCommand)
{
    /// <summary>
    /// The lookup goes through log.Require together with the command, unlike in the reset. The
    /// assignment still allows for null.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        log.Require(command, core.TryGetEntityWithId(command.EndSurvivorDragCommand.CoreEntityId))?.IsDestroy = true;
}
