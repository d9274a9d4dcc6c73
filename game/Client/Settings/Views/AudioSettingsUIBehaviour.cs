/*
 * Connects the switches for music, sound, local notifications and high-FPS menus with the game
 * state. A button only creates an action entity; its view changes later, when the flag in the UI
 * context changes and the listener is called. Initialize shows the present flags and then
 * subscribes, and CleanUp clears the views. The flags say "muted" or "disabled" while the views
 * say "enabled", so every value is inverted on the way. Music and sound also go to the mixer.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The switches for music and sound, which belong to this installation and not to the account.</summary>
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
    /// Creates a new entity on every read, so each button press sends its own action. Read it once
    /// per request: two reads would spread one request over two entities.
    /// </summary>
    static ActionEntity NewAction => DioramaContexts.SharedInstance.Action.CreateEntity();

    public void MuteMusic() => NewAction.IsMuteMusicAction = true;

    public void UnmuteMusic() => NewAction.IsUnmuteMusicAction = true;

    public void MuteSound() => NewAction.IsMuteSoundAction = true;

    public void UnmuteSound() => NewAction.IsUnmuteSoundAction = true;

    /// <summary>
    /// On and off share one action here and carry the choice as its value, unlike mute and unmute,
    /// which are separate flags.
    /// </summary>
    public void EnableLocalNotifications() => NewAction.AddLocalNotificationRegisterAction(true);

    public void DisableLocalNotifications() => NewAction.AddLocalNotificationRegisterAction(false);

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
    /// A muted value of true becomes ShowMusic(false), which turns off both the view and the music.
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
        // Sets the views from the flags as they are now, so the panel is right even if no flag
        // changes while it is open.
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
    /// The assignment yields the assigned bool, so the view and the mixer get the same value in one
    /// step.
    /// </summary>
    void ShowMusic(bool isEnabled) => Singletons.AudioMixer.SwitchMusic(isMusicEnabledViews.Value = isEnabled);

    void ShowSound(bool isEnabled) => Singletons.AudioMixer.SwitchSFX(isSoundEnabledViews.Value = isEnabled);
}
