/*
 * Lets a tap on a living unit create a focus command with the unit's id. The initialize system
 * sets the flag on the input context that the tap system reads, so while that flag is unset, or
 * during the tutorial, taps focus nothing.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(typeof(InitializeWithCanFocusUnitsSystem), typeof(FocusUnitsThatAreTappedSystem))]
public sealed partial class FocusUnitFeature : Feature;

sealed class InitializeWithCanFocusUnitsSystem(InputContext input) : IInitializeSystem
{
    public void Initialize() => input.IsCanFocusUnits = true;
}

sealed class FocusUnitsThatAreTappedSystem(
    InputContext input,
    TutorialContext tutorial,
    CoreContext core,
    CommandContext commands
) : TouchTargetSystem(input, core, InputMatcher.Tap)
{
    protected override void ExecuteOnEach(InputEntity touch, CoreEntity target)
    {
        if (inputContext.IsCanFocusUnits && !tutorial.IsTutorial && target is { IsUnit: true, IsDead: false })
            commands.CreateEntity().AddFocusUnitCommand(target.id);
    }
}
