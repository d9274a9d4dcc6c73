/*
 * Turns touches and the survivor movement mode into commands that select or deselect entities; the
 * selection itself isn't changed here. A tap or a tap timeout on an entity selects it, and a tap
 * that met neither an entity nor the UI deselects what is selected. SelectSystem holds the rule
 * for selecting, and its two subclasses only name the gesture that sets it off.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(typeof(SelectEntitiesThatAreTappedSystem), typeof(SelectEntitiesOnTapTimeoutSystem))]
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
        // An entity that is selected already is passed over, so tapping it again neither repeats
        // the command nor deselects it here.
        if (target is { IsSelectable: true, IsSelected: false })
            commands.CreateEntity().AddSelectCommand(target.id);
    }
}

sealed class SelectEntitiesThatAreTappedSystem(InputContext input, CoreContext core, CommandContext commands)
    : SelectSystem(input, core, commands, InputMatcher.Tap);

sealed class SelectEntitiesOnTapTimeoutSystem(InputContext input, CoreContext core, CommandContext commands)
    : SelectSystem(input, core, commands, InputMatcher.TapTimeout);

[Children(typeof(DeselectEntitiesWhenNothingHasBeenTappedSystem))]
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
    /// IsTap is read again because a tap can be taken back:
    /// PlaceConsumableWhenConsumableIsSelectedOnTapSystem clears it on a touch that has thrown
    /// something.
    /// </summary>
    protected override bool Filter(InputEntity touch) =>
        touch is { IsTap: true, HasTargetCoreEntity: false, HasTargetUI: false };

    /// <summary>
    /// Goes by the selected entities and not by the touches, so two taps handled together don't
    /// double the commands.
    /// </summary>
    protected override void ExecuteOnce()
    {
        foreach (var entity in selected)
        {
            // In a raid a tap on the ground deploys the chosen unit, which must stay chosen.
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
    /// Asks for both components, so that SelectedLayer can be read below without a check.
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
            // Entities selected on another layer stay selected.
            if (entity.SelectedLayer.Value == SelectedLayerType.BuildingAndConstruction)
                commands.CreateEntity().AddDeselectCommand(entity.id);
        }
    }
}
