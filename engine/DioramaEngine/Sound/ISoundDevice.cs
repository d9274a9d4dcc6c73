namespace DioramaEngine;

/// <summary>How a voice sounds: volume from 0 to 1, pitch as a factor of speed, pan from -1 (left) to 1.</summary>
public readonly record struct VoiceMix(float Volume, float Pitch, float Pan);

/// <summary>Makes voices heard. The engine keeps their time itself, so a silent device changes nothing in the game.</summary>
public interface ISoundDevice
{
    void Start(int voice, SoundClip clip, bool loops, float fromSeconds, VoiceMix mix);
    void Adjust(int voice, VoiceMix mix);
    void Stop(int voice);
}

/// <summary>Plays nothing and remembers what it was asked for.</summary>
public sealed class RecordingSoundDevice : ISoundDevice
{
    readonly Dictionary<int, (SoundClip Clip, VoiceMix Mix)> voices = [];

    /// <summary>The names of all clips that were started, in order.</summary>
    public List<string> Played { get; } = [];
    public IReadOnlyCollection<(SoundClip Clip, VoiceMix Mix)> Sounding => voices.Values;

    public void Start(int voice, SoundClip clip, bool loops, float fromSeconds, VoiceMix mix)
    {
        Played.Add(clip.Name);
        voices[voice] = (clip, mix);
    }

    public void Adjust(int voice, VoiceMix mix) => voices[voice] = (voices[voice].Clip, mix);

    public void Stop(int voice) => voices.Remove(voice);
}
