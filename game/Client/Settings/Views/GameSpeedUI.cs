using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Play, pause and fast forward at night. A game that goes to the background pauses, and waits for the player.</summary>
public sealed class GameSpeedUI
    : UIListenerBaseBehaviour,
        IPauseContextStateListener,
        ICombatSimulationSpeedModifierContextStateListener
{
    /// <summary>The graph of the pause button, which gets the events "Pause" and "UnPause".</summary>
    public StateGraphFSM? playPauseButtonFSM;
    public BoolViews isPaused = new();
    public BoolViews normalSpeed = new();

    static ActionEntity NewAction => DioramaContexts.SharedInstance.Action.CreateEntity();

    public void PlayGame() => NewAction.IsUnpauseAction = true;

    public void PauseGame() => NewAction.IsPauseAction = true;

    public void TogglePause()
    {
        if (isPaused.Value)
            PlayGame();
        else
            PauseGame();
    }

    // Another speed sets the fight going, so the pause has to end with it.
    public void ToggleSpeed()
    {
        SetSpeed(normalSpeed.Value ? NightRules.TopSpeed : 1);
        if (isPaused.Value)
            PlayGame();
    }

    public void SetSpeed(float playSpeed) =>
        NewAction.AddChangeCombatSimulationSpeedModifierAction(playSpeed, ModifierType.Multiply);

    public override void CleanUp()
    {
        Singletons.Engine?.RemoveOnGamePause(OnGamePause);
        isPaused.Clear();
        normalSpeed.Clear();
    }

    void IPauseContextStateListener.IsPauseChanged(bool value)
    {
        isPaused.Value = value;
        playPauseButtonFSM?.Send(value ? "Pause" : "UnPause");
    }

    void ICombatSimulationSpeedModifierContextStateListener.CombatSimulationSpeedModifierChanged(
        float speed,
        ModifierType type
    ) => normalSpeed.Value = speed <= 1;

    void ICombatSimulationSpeedModifierContextStateListener.CombatSimulationSpeedModifierRemoved() =>
        normalSpeed.Clear();

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddPauseContextStateListener(this);
        listener.AddCombatSimulationSpeedModifierContextStateListener(this);
        Singletons.Engine?.AddOnGamePause(OnGamePause);
    }

    void OnGamePause(bool paused)
    {
        if (paused)
            PauseGame();
    }
}
