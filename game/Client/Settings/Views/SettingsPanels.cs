/*
 * Holds the behaviours behind the speed buttons, the switches of the installation and the music of
 * the loading screen. The first two work alike: a button creates an action entity, the state
 * changes elsewhere, and a listener then updates the views, which the toggles read as the current
 * state. Initialize subscribes and CleanUp clears the views. The loading screen music stands apart
 * from this: it reads the stored preference itself and ties the sound to its own transform and to
 * being enabled.
 */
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

    /// <summary>
    /// Every read creates a fresh entity, so each call below sends a separate action.
    /// </summary>
    static ActionEntity NewAction => DioramaContexts.SharedInstance.Action.CreateEntity();

    public void PlayGame() => NewAction.IsUnpauseAction = true;

    public void PauseGame() => NewAction.IsPauseAction = true;

    public void TogglePause()
    {
        // Decides by the last state that the listener reported, not by the last button pressed, so
        // a pause from elsewhere is toggled correctly too.
        if (isPaused.Value)
            PlayGame();
        else
            PauseGame();
    }

    // Another speed sets the fight going, so the pause has to end with it.
    public void ToggleSpeed()
    {
        // Switches between two speeds: from normal to NightRules.TopSpeed, and from anything
        // faster back to 1.
        SetSpeed(normalSpeed.Value ? NightRules.TopSpeed : 1);
        if (isPaused.Value)
            PlayGame();
    }

    /// <summary>
    /// The value is sent with ModifierType.Multiply, so 1 means unchanged speed.
    /// </summary>
    public void SetSpeed(float playSpeed) =>
        NewAction.AddChangeCombatSimulationSpeedModifierAction(playSpeed, ModifierType.Multiply);

    public override void CleanUp()
    {
        // Undoes the subscription made in Initialize. Without it the engine would go on calling a
        // panel that has been cleaned up.
        Singletons.Engine?.RemoveOnGamePause(OnGamePause);
        isPaused.Clear();
        normalSpeed.Clear();
    }

    void IPauseContextStateListener.IsPauseChanged(bool value)
    {
        isPaused.Value = value;
        // The button graph knows the state by these event names, so they have to match the graph's
        // own. The graph is optional.
        playPauseButtonFSM?.Send(value ? "Pause" : "UnPause");
    }

    /// <summary>
    /// Any speed up to 1 counts as normal, so 0.5 and 1 give true and 2 gives false. The modifier
    /// type plays no part.
    /// </summary>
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
        // The engine's pause signal comes from outside the UI state, so it needs its own
        // subscription beside the two listeners.
        Singletons.Engine?.AddOnGamePause(OnGamePause);
    }

    /// <summary>
    /// Reacts only to the start of an engine pause. Its end is ignored, which leaves the game
    /// paused until the player resumes.
    /// </summary>
    void OnGamePause(bool paused)
    {
        if (paused)
            PauseGame();
    }
}

/// <summary>The switches of this installation.</summary>
public sealed class AudioSettingsUIBehaviour
    : UIListenerBaseBehaviour,
        IMusicMutedContextStateListener,
        ISoundMutedContextStateListener,
        ILocalNotificationsDisabledContextStateListener,
        IHighFpsMenusDisabledContextStateListener
{
    public BoolViews isMusicEnabledViews = new();
    public BoolViews isSoundEnabledViews = new();
    public BoolViews localNotificationsEnabledViews = new();
    public BoolViews isHighFpsMenusEnabledViews = new();

    /// <summary>
    /// A new action entity for each read; storing it in a variable would make several requests
    /// share one entity.
    /// </summary>
    static ActionEntity NewAction => DioramaContexts.SharedInstance.Action.CreateEntity();

    public void MuteMusic() => NewAction.IsMuteMusicAction = true;

    public void UnmuteMusic() => NewAction.IsUnmuteMusicAction = true;

    public void MuteSound() => NewAction.IsMuteSoundAction = true;

    public void UnmuteSound() => NewAction.IsUnmuteSoundAction = true;

    public void EnableLocalNotifications() => NewAction.AddLocalNotificationRegisterAction(true);

    public void DisableLocalNotifications() => NewAction.AddLocalNotificationRegisterAction(false);

    /// <summary>
    /// Both high-FPS buttons use one action, with the wanted state as its value.
    /// </summary>
    public void EnableHighFpsMenus() => NewAction.AddToggleHighFpsMenusAction(true);

    public void DisableHighFpsMenus() => NewAction.AddToggleHighFpsMenusAction(false);

    public override void CleanUp()
    {
        isMusicEnabledViews.Clear();
        isSoundEnabledViews.Clear();
        localNotificationsEnabledViews.Clear();
        isHighFpsMenusEnabledViews.Clear();
    }

    /// <summary>
    /// The flag says muted and the method takes enabled, hence the inversion.
    /// </summary>
    void IMusicMutedContextStateListener.IsMusicMutedChanged(bool value) => ShowMusic(!value);

    void ISoundMutedContextStateListener.IsSoundMutedChanged(bool value) => ShowSound(!value);

    void ILocalNotificationsDisabledContextStateListener.IsLocalNotificationsDisabledChanged(bool value) =>
        localNotificationsEnabledViews.Value = !value;

    void IHighFpsMenusDisabledContextStateListener.IsHighFpsMenusDisabledChanged(bool value) =>
        isHighFpsMenusEnabledViews.Value = !value;

    protected override void Initialize(IListenerHandle listener)
    {
        var ui = DioramaContexts.SharedInstance.UI;
        // These two calls also switch the mixer, so opening the panel brings the sound in line
        // with the flags as well as the views.
        ShowMusic(!ui.IsMusicMuted);
        ShowSound(!ui.IsSoundMuted);
        localNotificationsEnabledViews.Value = !ui.IsLocalNotificationsDisabled;
        isHighFpsMenusEnabledViews.Value = !ui.IsHighFpsMenusDisabled;

        listener.AddMusicMutedContextStateListener(this);
        listener.AddSoundMutedContextStateListener(this);
        listener.AddLocalNotificationsDisabledContextStateListener(this);
        listener.AddHighFpsMenusDisabledContextStateListener(this);
    }

    /// <summary>
    /// Passes on the value of the assignment, so view and mixer cannot differ.
    /// </summary>
    void ShowMusic(bool isEnabled) => Singletons.AudioMixer.SwitchMusic(isMusicEnabledViews.Value = isEnabled);

    void ShowSound(bool isEnabled) => Singletons.AudioMixer.SwitchSFX(isSoundEnabledViews.Value = isEnabled);
}

/// <summary>The loading screen is there before the mixer knows the player's choice, so it reads the preference itself.</summary>
public sealed class LoadingScreenMusicBehaviour : DioramaBehaviour
{
    /// <summary>The group of sounds that it plays.</summary>
    public string audioSource = "";

    protected override void OnStart()
    {
        IClientSettings settings = new PlayerPrefsClientSettings();
        // Stops first, whatever the preference: with music off nothing is left playing, and with
        // music on the sound does not start a second time on this transform.
        Audio.Stop(audioSource, Transform);
        if (settings.GetBoolValue(settings.MusicEnabledKey, true))
            Audio.Follow(audioSource, Transform);
    }

    /// <summary>
    /// Ends the sound together with the object, as it was started on this transform.
    /// </summary>
    protected override void OnDisable() => Audio.Stop(audioSource, Transform);
}
