/*
 * Turns the player's pause, speed and auto-defend actions into game state. A pause runs in two
 * stages: PauseFeature sets core.IsPause if the moment allows it, and the time scale systems then
 * stop the clock only if they find that flag set, so for one action PauseFeature has to run first.
 * The chosen speed lives in the UI context, apart from the modifier that acts on the clock, which
 * is how an unpause can bring it back. An auto-defend action becomes both a command and a saved
 * setting.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(SetPauseOnPauseActionSystem), typeof(RemovePauseOnUnpauseActionSystem))]
public sealed partial class PauseFeature : Feature;

sealed class SetPauseOnPauseActionSystem(ActionContext actions, CoreContext core, TutorialContext tutorial)
    : ActionSystem(actions, ActionMatcher.PauseAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Outside a fight or in a tutorial the flag stays as it was. As the clock is stopped only
        // under this flag, a pause refused here doesn't stop it either.
        if (core.IsFightOn() && !tutorial.IsTutorial)
            core.IsPause = true;
    }
}

sealed class RemovePauseOnUnpauseActionSystem(ActionContext actions, CoreContext core)
    : ActionSystem(actions, ActionMatcher.UnpauseAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => core.IsPause = false;
}

[Children(
    typeof(ChangeSimulationTimeScaleActionSystem),
    typeof(ChangeSimulationTimeScalePauseActionSystem),
    typeof(ChangeSimulationTimeScaleUnPauseActionSystem)
)]
public sealed partial class SimulationTimeModifierActionFeature : Feature;

static class CombatSpeed
{
    /// <summary>The modifier through which the chosen speed acts on the clock. Only a night has one.</summary>
    public static InputEntity? CombatSpeedModifier(this InputContext input, UIContext ui) =>
        ui.CombatSimulationSpeedModifierEntity is { HasCombatSimulationSpeedModifierEntityId: true } speed
            ? input.TryGetEntityWithId(speed.CombatSimulationSpeedModifierEntityId.Value)
            : null;
}

sealed class ChangeSimulationTimeScaleActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ChangeCombatSimulationSpeedModifierAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var speed = action.ChangeCombatSimulationSpeedModifierAction;
        // Records the choice without touching the clock's modifier. With a speed of 2 chosen
        // during a pause, the UI holds 2 while this system leaves the modifier at 0, and the
        // unpause writes the 2.
        ui.ReplaceCombatSimulationSpeedModifier(speed.TimeScaleModifier, speed.ModifierType);
    }
}

/// <summary>
/// Stops the clock, but only together with the pause flag. If there were neither ticks nor that flag, no action could
/// ever run again.
/// </summary>
sealed class ChangeSimulationTimeScalePauseActionSystem(
    ActionContext actions,
    UIContext ui,
    InputContext input,
    CoreContext core
) : ActionSystem(actions, ActionMatcher.PauseAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Multiplying by 0 stops the time. The chosen speed in the UI is left alone, because the
        // unpause reads it from there. Without a modifier nothing happens.
        if (core.IsPause)
            input.CombatSpeedModifier(ui)?.ReplaceSimulationTimeModifier(ModifierType.Multiply, 0);
    }
}

sealed class ChangeSimulationTimeScaleUnPauseActionSystem(ActionContext actions, UIContext ui, InputContext input)
    : ActionSystem(actions, ActionMatcher.UnpauseAction)
{
    /// <summary>
    /// The speed is read only if the modifier is found, since the ?. skips the arguments as well.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) =>
        input
            .CombatSpeedModifier(ui)
            ?.ReplaceSimulationTimeModifier(
                ui.CombatSimulationSpeedModifier.ModifierType,
                ui.CombatSimulationSpeedModifier.SimulationSpeedValue
            );
}

[Children(typeof(CreateAutoDefendCommandSystem), typeof(ChangeAutoDefendPlayerSettingsSystem))]
public sealed partial class AutoDefendFeature : Feature;

sealed class CreateAutoDefendCommandSystem(ActionContext actions, CoreContext core, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.AutoDefendAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The settings system below tests the same condition on the same action, so the command
        // and the saved setting go together. Outside combat neither is made.
        if (core.IsCombat)
            commands.CreateEntity().AddAutoDefendCommand(action.AutoDefendAction.SetActive);
    }
}

sealed class ChangeAutoDefendPlayerSettingsSystem(
    ActionContext actions,
    CoreContext core,
    IPlayerSettingsService settings
) : ActionSystem(actions, ActionMatcher.AutoDefendAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (core.IsCombat)
            settings.Change("AutoDefend", action.AutoDefendAction.SetActive);
    }
}
