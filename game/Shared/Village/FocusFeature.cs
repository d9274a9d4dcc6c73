/*
 * Keeps track of which unit has the focus and takes selection away on command. A focus command
 * passes through two systems that listen for the same command: one clears the focus of the units
 * that hold it, the next gives it to the unit named. A dead unit loses its focus without a
 * command. The deselecting systems do the same job on two contexts, core and meta, each finding
 * its entity by the id in the command.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(UnfocusDeadUnitsSystem), typeof(UnfocusUnitsWhenNewUnitIsFocusedSystem), typeof(FocusUnitSystem))]
public sealed partial class FocusFeature : Feature;

[Children(typeof(DeselectSystem), typeof(DeselectMetaSystem))]
public sealed partial class DeselectFeature : Feature;

/// <summary>
/// The matcher asks for all three flags, so a focused unit that dies and a dead unit that is given
/// focus both end here.
/// </summary>
sealed class UnfocusDeadUnitsSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Focus, CoreMatcher.Dead))
{
    protected override void ExecuteOnEach(CoreEntity unit) => unit.IsFocus = false;
}

/// <summary>
/// Has to be listed before FocusUnitSystem, since run after it this would clear the focus just
/// given. It doesn't look at the raid or the unit id, so a focus command that is turned down later
/// still leaves no unit focused.
/// </summary>
sealed class UnfocusUnitsWhenNewUnitIsFocusedSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.FocusUnitCommand)
{
    readonly IGroup<CoreEntity> focused = core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Focus));

    protected override void ExecuteOnEach(CommandEntity command)
    {
        foreach (var unit in focused)
            unit.IsFocus = false;
    }
}

/// <summary>Of several commands in one tick the last counts.</summary>
sealed class FocusUnitSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.FocusUnitCommand)
{
    /// <summary>
    /// With commands for units 3 and 7 in one batch only 7 is tried. If 7 can't be found, there is
    /// no falling back to 3.
    /// </summary>
    protected override void Execute(List<CommandEntity> batch) => ExecuteOnEach(batch[^1]);

    protected override void ExecuteOnEach(CommandEntity command)
    {
        // The raid is checked first, so during a raid the id isn't even looked up.
        if (!core.HasRaid && log.Require(command, core.TryGetEntityWithId(command.FocusUnitCommand.UnitId)) is { } unit)
            unit.IsFocus = true;
    }
}

sealed class DeselectSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.DeselectCommand)
{
    /// <summary>
    /// An id without an entity ends at the null check, and no flag is written.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        log.Require(command, core.TryGetEntityWithId(command.DeselectCommand.EntityId))?.IsSelected = false;
}

sealed class DeselectMetaSystem(CommandContext commands, MetaContext meta, ILog log)
    : CommandSystem(commands, CommandMatcher.DeselectMetaCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        log.Require(command, meta.TryGetEntityWithId(command.DeselectMetaCommand.EntityId))?.IsSelected = false;
}
