/*
 * Turns taps into select and deselect commands, and lets a focused entity restrict them. A tap or
 * a tap timeout on a selectable entity asks for its selection, and a tap on neither an entity nor
 * UI asks to deselect what is selected. The focus on the input context can veto these commands and
 * take targets away from touches. A building prototype sets that focus when it appears and clears
 * it when it goes, which ties the building part to the focus systems.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(
    """
        SelectEntitiesThatAreTappedSystem
        SelectEntitiesOnTapTimeoutSystem
        """
)]
public sealed partial class SelectFeature : Feature;

abstract class SelectSystem(
    InputContext input,
    CoreContext core,
    CommandContext commands,
    IMatcher<InputEntity> gesture
) : TouchTargetSystem(input, core, gesture)
{
    protected sealed override void ExecuteOnEach(InputEntity touch, CoreEntity target)
    {
        // A target that is already selected gets no second command, so tapping it again changes
        // nothing here.
        if (target is { IsSelectable: true, IsSelected: false })
            commands.CreateEntity().AddSelectCommand(target.id);
    }
}

sealed class SelectEntitiesThatAreTappedSystem(InputContext input, CoreContext core, CommandContext commands)
    : SelectSystem(input, core, commands, InputMatcher.Tap);

sealed class SelectEntitiesOnTapTimeoutSystem(InputContext input, CoreContext core, CommandContext commands)
    : SelectSystem(input, core, commands, InputMatcher.TapTimeout);

[Children(
    """
        DeselectEntitiesWhenNothingHasBeenTappedSystem
        """
)]
public sealed partial class DeselectFeature : Feature;

sealed class DeselectEntitiesWhenNothingHasBeenTappedSystem(
    InputContext input,
    CoreContext core,
    CommandContext commands
) : ContextReactiveSystem<InputEntity, InputContext>(input)
{
    readonly IGroup<CoreEntity> selected = core.GetGroup(CoreMatcher.Selected);

    protected override IMatcher<InputEntity> Matcher => InputMatcher.Tap;

    /// <summary>
    /// A touch on UI has no entity as its target either, so UI is ruled out separately. Otherwise
    /// pressing a button would clear the selection.
    /// </summary>
    protected override bool Filter(InputEntity touch) =>
        touch is { IsTap: true, HasTargetCoreEntity: false, HasTargetUI: false };

    protected override void ExecuteOnce()
    {
        // The return below ends the whole loop, so the entities that follow the spawnable unit
        // also keep their selection. The loop goes over a live group, and therefore only creates
        // commands and leaves the selection itself alone.
        foreach (var entity in selected)
        {
            // In a raid a tap on the ground deploys the chosen unit.
            if (core.HasRaid && entity.HasSpawnableUnit)
                return;

            commands.CreateEntity().AddDeselectCommand(entity.id);
        }
    }
}

sealed class DeselectAllBuildingsWhenInSurvivorMovementModeSystem(
    UIContext ui,
    CoreContext core,
    CommandContext commands
) : ContextReactiveSystem<UIEntity, UIContext>(ui)
{
    /// <summary>
    /// Both components are required because the loop reads the layer's value without checking that
    /// it is there.
    /// </summary>
    readonly IGroup<CoreEntity> selected = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.SelectedLayer, CoreMatcher.Selected)
    );

    protected override IMatcher<UIEntity> Matcher => UIMatcher.InSurvivorMovementMode;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnce()
    {
        foreach (var entity in selected)
        {
            // Selections on other layers stay as they are when the movement mode begins.
            if (entity.SelectedLayer.Value == SelectedLayerType.BuildingAndConstruction)
                commands.CreateEntity().AddDeselectCommand(entity.id);
        }
    }
}

[Children(
    """
        DontSelectFocusCoreEntitiesSystem
        DontDeselectFocusCoreEntitiesSystem
        RemoveTargetCoreEntityWhenNotFocusedSystem
        """
)]
public sealed partial class InputFocusCoreEntityFeature : Feature;

static class InputFocus
{
    /// <summary>
    /// Without a focus no rule holds. The check is for one bit among several: flags 2 and 4 make 6,
    /// so BlockOtherInput is found in it and DontAllowSelect is not.
    /// </summary>
    public static bool HasFocusRule(this InputContext input, FocusType rule) =>
        input.HasFocusCoreEntity && input.FocusCoreEntity.FocusType.HasFlag(rule);
}

/// <summary>
/// Takes a command back while it is being made, if the focus forbids it. So no system ever sees that command.
/// </summary>
abstract class FocusVetoSystem(
    CommandContext commands,
    InputContext input,
    IMatcher<CommandEntity> kind,
    FocusType rule
) : GroupEventSystem<CommandEntity, CommandContext>(commands)
{
    protected sealed override IMatcher<CommandEntity> Matcher => kind;

    protected sealed override void EntityAdded(CommandEntity command)
    {
        if (!input.HasFocusRule(rule))
            return;

        // Removes the first component of the matcher, so a subclass must pass a matcher for a
        // single command type. The entity that is left has no command and is marked to be
        // destroyed.
        command.RemoveComponent(kind.indices[0]);
        command.IsDestroy = true;
    }
}

sealed class DontSelectFocusCoreEntitiesSystem(CommandContext commands, InputContext input)
    : FocusVetoSystem(commands, input, CommandMatcher.SelectCommand, FocusType.DontAllowSelect);

sealed class DontDeselectFocusCoreEntitiesSystem(CommandContext commands, InputContext input)
    : FocusVetoSystem(commands, input, CommandMatcher.DeselectCommand, FocusType.DontAllowDeselect);

sealed class RemoveTargetCoreEntityWhenNotFocusedSystem(InputContext input)
    : TouchSystem(input, InputMatcher.TargetCoreEntity)
{
    protected override void ExecuteOnEach(InputEntity touch)
    {
        // The focused entity's own touches keep their target. Other touches stay alive and lose
        // only the target, so systems that need one pass them over.
        if (
            Input.HasFocusRule(FocusType.BlockOtherInput)
            && touch.TargetCoreEntity.CoreEntityId != Input.FocusCoreEntity.Value
        )
            touch.RemoveTargetCoreEntity();
    }
}

[Children(
    """
        InputUnfocusRemovedBuildingPrototypesSystem
        InputFocusBuildingPrototypesSystem
        """
)]
public sealed partial class BuildBuildingsFeature : Feature;

/// <summary>
/// Listed ahead of the focusing system, so when one prototype goes and another comes, the old focus
/// is cleared before the new one is set. The other way round, the new focus would be wiped.
/// </summary>
sealed class InputUnfocusRemovedBuildingPrototypesSystem(CoreContext core, InputContext input)
    : CoreReactiveSystem(core, CoreMatcher.BuildingPrototype, GroupEvent.Removed)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        // The component may be back by the time the removal is handled, and then the focus stays.
        if (!entity.HasBuildingPrototype && input.HasFocusCoreEntity)
            input.RemoveFocusCoreEntity();
    }
}

/// <summary>A building that is being placed owns the player's touches.</summary>
sealed class InputFocusBuildingPrototypesSystem(CoreContext core, InputContext input)
    : AddedSystem(core, CoreMatcher.BuildingPrototype)
{
    /// <summary>
    /// The flags are 2 | 4 = 6. Touches on other entities lose their target and deselect commands
    /// are vetoed, but select commands still pass, so the prototype itself can be selected.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity prototype) =>
        input.ReplaceFocusCoreEntity(prototype.id, FocusType.BlockOtherInput | FocusType.DontAllowDeselect);
}
