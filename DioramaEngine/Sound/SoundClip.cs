namespace DioramaEngine;

/// <summary>A sound as 16-bit samples; with two channels they alternate.</summary>
public sealed partial class SoundClip(short[] samples, int channels, int sampleRate) : EngineObject
{
    public ReadOnlyMemory<short> Samples { get; } = samples;
    public int Channels { get; } = channels;
    public int SampleRate { get; } = sampleRate;

    /// <summary>In seconds.</summary>
    public float Length => (float)Samples.Length / Channels / SampleRate;
}
