/*
 * Implements IAudioService without touching the Audio class; ServiceFactory.CreateAudio picks it
 * for any audio setting other than Soundboard.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps silent. It reports success, so that no caller takes the silence for a fault.</summary>
public sealed class NoAudioService : IAudioService
{
    public void Mute(string? channel = null) { }

    public void MuteAll() { }

    public void FadeToVolume(string? channel, float volume, float time) { }

    public void FadeAllToVolume(float volume, float time) { }

    public void MuteBus(string name) { }

    public void MuteAllBuses() { }

    public void UnmuteBus(string name) { }

    public void UnmuteAllBuses() { }

    public void Clip(string? channel, string clipName) { }

    public void StartPlaylistOnChannel(string? channel, string playlistName) { }

    /// <summary>
    /// The optional values are declared on IAudioService alone. Through a variable of this class's
    /// type, all five arguments have to be given.
    /// </summary>
    public bool PlaySoundAndForget(
        string sType,
        float volumePercentage,
        float? pitch,
        float delaySoundTime,
        string? variationName
    ) => true;

    public bool PlaySound3DAtVector3AndForget(
        string sType,
        Vector3 sourcePosition,
        float volumePercentage,
        float? pitch,
        float delaySoundTime,
        string? variationName
    ) => true;

    /// <summary>
    /// There is no voice to hand out, so null is the answer here even though the two methods above
    /// report success. Callers must test the result before they use it.
    /// </summary>
    public Voice? PlaySound3DFollowTransform(
        string sType,
        Transform sourceTrans,
        float volumePercentage,
        float? pitch,
        float delaySoundTime,
        string? variationName
    ) => null;

    public void FadeOutSoundGroupOfTransform(Transform trans, string soundGroup, float fadeTime) { }

    public void Dispose() { }
}
