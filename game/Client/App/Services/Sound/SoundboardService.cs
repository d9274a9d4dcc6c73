/*
 * Declares the audio interface and carries it out by forwarding to the static Audio class.
 * SoundboardService has no fields: mute states, volumes and running sounds live behind Audio, so a
 * second instance would act on the same ones. The shorter overloads are default interface methods
 * that fill in a null channel or a zero fade and end in the full methods.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Music and sounds by the names of Styles/Sounds.xml. Where no channel is named, the music's is meant.</summary>
public interface IAudioService : IDisposable
{
    void Mute(string? channel = null);
    void MuteAll();
    void FadeToVolume(float volume, float time) => FadeToVolume(null, volume, time);
    void FadeToVolume(string? channel, float volume, float time);
    void FadeAllToVolume(float volume, float time);
    void MuteBus(string name);
    void MuteAllBuses();
    void UnmuteBus(string name);
    void UnmuteAllBuses();
    void Clip(string clipName) => Clip(null, clipName);
    void Clip(string? channel, string clipName);
    void StartPlaylist(string playlistName) => StartPlaylistOnChannel(null, playlistName);
    void StartPlaylistOnChannel(string? channel, string playlistName);

    bool PlaySoundAndForget(
        string sType,
        float volumePercentage = 1,
        float? pitch = null,
        float delaySoundTime = 0,
        string? variationName = null
    );
    bool PlaySound3DAtVector3AndForget(
        string sType,
        Vector3 sourcePosition,
        float volumePercentage = 1,
        float? pitch = null,
        float delaySoundTime = 0,
        string? variationName = null
    );
    Voice? PlaySound3DFollowTransform(
        string sType,
        Transform sourceTrans,
        float volumePercentage = 1,
        float? pitch = null,
        float delaySoundTime = 0,
        string? variationName = null
    );
    void FadeOutSoundGroupOfTransform(Transform trans, string soundGroup, float fadeTime);
    /// <summary>
    /// Stopping is a fade of length zero, so an implementation has only the fade to supply.
    /// </summary>
    void StopSoundGroupOfTransform(Transform trans, string soundGroup) =>
        FadeOutSoundGroupOfTransform(trans, soundGroup, 0);
}

public sealed class SoundboardService : IAudioService
{
    /// <summary>
    /// Sets a flag and leaves the volume alone, unlike AudioMixer, which mutes by overwriting the
    /// level.
    /// </summary>
    public void Mute(string? channel = null) => ChannelOf(channel).IsMuted = true;

    public void MuteAll()
    {
        foreach (var channel in Audio.Channels)
            channel.IsMuted = true;
    }

    public void FadeToVolume(string? channel, float volume, float time) => ChannelOf(channel).FadeTo(volume, time);

    public void FadeAllToVolume(float volume, float time)
    {
        foreach (var channel in Audio.Channels)
            channel.FadeTo(volume, time);
    }

    /// <summary>
    /// An unknown name gives null, and the conditional assignment then does nothing, so a mistyped
    /// bus name passes without an error.
    /// </summary>
    public void MuteBus(string name) => Audio.Buses.GetValueOrDefault(name)?.IsMuted = true;

    public void UnmuteBus(string name) => Audio.Buses.GetValueOrDefault(name)?.IsMuted = false;

    public void MuteAllBuses()
    {
        // MuteBus changes a property of the bus and not the set of keys, so the loop over the keys
        // stays valid.
        foreach (var name in Audio.Buses.Keys)
            MuteBus(name);
    }

    public void UnmuteAllBuses()
    {
        foreach (var name in Audio.Buses.Keys)
            UnmuteBus(name);
    }

    public void Clip(string? channel, string clipName) => ChannelOf(channel).Clip(clipName);

    public void StartPlaylistOnChannel(string? channel, string playlistName) => ChannelOf(channel).Start(playlistName);

    /// <summary>
    /// Only whether Audio.Play gave a voice is reported. The voice itself is dropped, so a caller
    /// who wants to hold on to it needs PlaySound3DFollowTransform.
    /// </summary>
    public bool PlaySoundAndForget(
        string sType,
        float volumePercentage,
        float? pitch,
        float delaySoundTime,
        string? variationName
    ) => Audio.Play(sType, volumePercentage, pitch, delaySoundTime, variationName) is not null;

    public bool PlaySound3DAtVector3AndForget(
        string sType,
        Vector3 sourcePosition,
        float volumePercentage,
        float? pitch,
        float delaySoundTime,
        string? variationName
    ) => Audio.PlayAt(sType, sourcePosition, volumePercentage, pitch, delaySoundTime, variationName) is not null;

    /// <summary>
    /// Hands the voice on as it comes, null included.
    /// </summary>
    public Voice? PlaySound3DFollowTransform(
        string sType,
        Transform sourceTrans,
        float volumePercentage,
        float? pitch,
        float delaySoundTime,
        string? variationName
    ) => Audio.Follow(sType, sourceTrans, volumePercentage, pitch, delaySoundTime, variationName);

    public void FadeOutSoundGroupOfTransform(Transform trans, string soundGroup, float fadeTime) =>
        Audio.FadeOut(soundGroup, fadeTime, trans);

    /// <summary>
    /// Names no channel or owner, so it is not limited to sounds that were started through this
    /// instance.
    /// </summary>
    public void Dispose() => Audio.StopAll();

    /// <summary>
    /// Only null stands for the music channel. An empty string is looked up as a name like any
    /// other.
    /// </summary>
    static MusicChannel ChannelOf(string? name) => name is null ? Audio.Music : Audio.Channel(name);
}
