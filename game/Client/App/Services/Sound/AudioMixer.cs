/*
 * Turns on/off switches into decibel values: a switch picks mute or unmute, which sets a named
 * parameter on whichever mixer DioramaAudioMixer gives at that moment.
 */
using EngineMixer = DioramaEngine.AudioMixer;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The player's switches for music and sound.</summary>
public interface IAudioMixer
{
    void SetVolume(string channel, float db);
    void Mute(string channel);
    void Unmute(string channel);
    void MuteMusic();
    void UnmuteMusic();
    void MuteSFX();
    void UnmuteSFX();

    /// <summary>
    /// A default interface method, so it can be called only through IAudioMixer, not through a
    /// variable of type AudioMixer.
    /// </summary>
    void SwitchMusic(bool isOn)
    {
        if (isOn)
            UnmuteMusic();
        else
            MuteMusic();
    }

    void SwitchSFX(bool isOn)
    {
        if (isOn)
            UnmuteSFX();
        else
            MuteSFX();
    }
}

public sealed class AudioMixer : IAudioMixer
{
    const string Music = "musicMasterVol";
    const string Sound = "soundMasterVol";

    public void SetVolume(string channel, float db) => DioramaAudioMixer.Instance.SetFloat(channel, db);

    public void Mute(string channel) => SetVolume(channel, EngineMixer.Silence);

    /// <summary>
    /// Zero decibels, not the earlier volume: SetVolume(channel, -6), Mute and Unmute end at 0.
    /// </summary>
    public void Unmute(string channel) => SetVolume(channel, 0);

    public void MuteMusic() => Mute(Music);

    public void UnmuteMusic() => Unmute(Music);

    public void MuteSFX() => Mute(Sound);

    public void UnmuteSFX() => Unmute(Sound);
}
