/*
 * Carries the stored client settings into the UI state, and changes of that state back to the
 * settings and on to the mixer. LoadSettingsSystem fills the flags at initialization. From then on
 * the music and sound flags are the source: one system for each saves it, and MuteMixerSystem
 * applies both. Two further systems refresh the language source when the app reloads and poll at
 * intervals whether a rewarded ad is ready.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(LoadSettingsSystem))]
public sealed partial class SettingsFeature : Feature;

public sealed class LoadSettingsSystem(UIContext ui, IClientSettings settings) : IInitializeSystem
{
    public void Initialize()
    {
        // The store says "enabled" while the flags say "muted" or "disabled", so each value is
        // inverted. The second argument is the fallback: without a stored choice music is on
        // (!true gives not muted), but notifications are off (!false gives disabled).
        ui.IsMusicMuted = !settings.GetBoolValue(settings.MusicEnabledKey, true);
        ui.IsSoundMuted = !settings.GetBoolValue(settings.SoundEnabledKey, true);
        ui.IsLocalNotificationsDisabled = !settings.GetBoolValue(settings.LocalNotificationsEnabled, false);
        ui.IsHighFpsMenusDisabled = !settings.GetBoolValue(settings.HighFpsMenusEnabled, true);
    }
}

[Children(
    typeof(SaveMusicEnabledPreferenceOnMusicMutedAddedOrRemovedSystem),
    typeof(SaveSoundEnabledPreferenceOnSoundMutedAddedOrRemovedSystem),
    typeof(MuteMixerSystem)
)]
public sealed partial class AudioFeature : Feature;

public sealed class SaveMusicEnabledPreferenceOnMusicMutedAddedOrRemovedSystem(UIContext ui, IClientSettings settings)
    : ChangeSystem(ui.CreateCollector(UIMatcher.MusicMuted.AddedOrRemoved()))
{
    protected override void ExecuteOnce() => settings.SetBoolValue(settings.MusicEnabledKey, !ui.IsMusicMuted);
}

public sealed class SaveSoundEnabledPreferenceOnSoundMutedAddedOrRemovedSystem(UIContext ui, IClientSettings settings)
    : ChangeSystem(ui.CreateCollector(UIMatcher.SoundMuted.AddedOrRemoved()))
{
    protected override void ExecuteOnce() => settings.SetBoolValue(settings.SoundEnabledKey, !ui.IsSoundMuted);
}

/// <summary>The stored choice holds from the start, without the settings panel being opened.</summary>
public sealed class MuteMixerSystem(UIContext ui, IAudioMixer mixer)
    : ChangeSystem(
        ui.CreateCollector(UIMatcher.MusicMuted.AddedOrRemoved()),
        ui.CreateCollector(UIMatcher.SoundMuted.AddedOrRemoved())
    )
{
    /// <summary>
    /// A change of either flag sends both current values, so the mixer gets the whole state
    /// whichever collector fired.
    /// </summary>
    protected override void ExecuteOnce()
    {
        mixer.SwitchMusic(!ui.IsMusicMuted);
        mixer.SwitchSFX(!ui.IsSoundMuted);
    }
}

public sealed class UpdateLanguageOnAppReloadSystem(UIContext ui, ILocalizationService localization)
    : UIAddedSystem(ui, UIMatcher.ReloadApp)
{
    protected override void ExecuteOnEach(UIEntity request) => localization.UpdateLanguageSource();
}

[Children(typeof(UpdateRewardAdIsReadyOnInputTimeChangeSystem))]
public sealed partial class RewardAdWatchFeature : Feature;

public sealed class UpdateRewardAdIsReadyOnInputTimeChangeSystem(
    InputContext input,
    UIContext ui,
    IAdvertisement advertisement
) : ChangeSystem(input.CreateCollector(InputMatcher.Time.Added())), IInitializeSystem
{
    const float SecondsBetweenChecks = 5;

    /// <summary>
    /// A next check at 0 lets the first tick with a time of 0 or more ask at once.
    /// </summary>
    public void Initialize() => ui.ReplaceNextTimeCheckForAdsReady(0);

    protected override void ExecuteOnce()
    {
        // Time changes constantly, so most ticks stop here. A check at time 12 stores 17: ticks
        // below 17 return, and the one at 17 or later asks again.
        if (!input.HasTime || (ui.HasNextTimeCheckForAdsReady && input.Time.Value < ui.NextTimeCheckForAdsReady.Value))
            return;
        ui.IsRewardAdReady = advertisement.IsRewardedAdReady;
        ui.ReplaceNextTimeCheckForAdsReady(input.Time.Value + SecondsBetweenChecks);
    }
}
