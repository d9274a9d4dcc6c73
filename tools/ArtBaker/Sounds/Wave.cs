namespace Wrenfield.Dunmarrow.ArtBaker.Sounds;

/// <summary>
/// A sound while it is mixed. In a loop, whatever rings past the end goes on at the start, so it has no seam.
/// </summary>
public sealed class Wave(float seconds, int channels = 1, bool loops = false)
{
    public const int Rate = 44100;

    public float[][] Channels { get; } = [.. Enumerable.Range(0, channels).Select(_ => new float[Samples(seconds)])];

    public bool Loops => loops;

    public int Length => Channels[0].Length;

    public float Peak => Channels.Max(channel => channel.Max(MathF.Abs));

    public static int Samples(float seconds) => (int)Math.Round((double)seconds * Rate);

    /// <summary>Mixes a voice in; <paramref name="pan"/> goes from -1 (left) to 1.</summary>
    public Wave Add(float[] voice, float gain = 1, float at = 0, float pan = 0)
    {
        int start = Samples(at);
        int count = loops ? voice.Length : Math.Min(voice.Length, Length - start);
        for (int side = 0; side < channels; side++)
        {
            float share = channels == 1 ? gain : gain * MathF.Sqrt((1 + (2 * side - 1) * pan) / 2);
            float[] channel = Channels[side];
            for (int i = 0; i < count; i++)
                channel[(start + i) % channel.Length] += voice[i] * share;
        }
        return this;
    }

    /// <summary>Sends each channel through an effect. A loop goes round twice, so that its start hears its end.</summary>
    public Wave Through(Func<int, Func<float, float>> effectOfChannel)
    {
        for (int side = 0; side < channels; side++)
        {
            Func<float, float> effect = effectOfChannel(side);
            float[] channel = Channels[side];
            for (int i = 0; loops && i < channel.Length; i++)
                effect(channel[i]);
            for (int i = 0; i < channel.Length; i++)
                channel[i] = effect(channel[i]);
        }
        return this;
    }

    /// <summary>Adds the echo of a space that dies away in the given time.</summary>
    public Wave Room(float wet, float decaySeconds) =>
        Through(side =>
        {
            Reverb reverb = new(decaySeconds, side);
            return sample => sample + wet * reverb.Next(sample);
        });

    /// <summary>Rounds off the peaks, as an overdriven microphone does: a bang gets a body.</summary>
    public Wave Drive(float amount) => Through(_ => sample => MathF.Tanh(sample * amount));

    public byte[] ToWav()
    {
        const short pcm = 1,
            bytesPerSample = 2;
        int size = Length * channels * bytesPerSample;
        MemoryStream file = new();
        using BinaryWriter writer = new(file);
        writer.Write("RIFF"u8);
        writer.Write(36 + size);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write(pcm);
        writer.Write((short)channels);
        writer.Write(Rate);
        writer.Write(Rate * channels * bytesPerSample);
        writer.Write((short)(channels * bytesPerSample));
        writer.Write((short)(8 * bytesPerSample));
        writer.Write("data"u8);
        writer.Write(size);
        for (int i = 0; i < Length; i++)
            foreach (float[] channel in Channels)
                writer.Write(checked((short)MathF.Round(channel[i] * short.MaxValue)));
        return file.ToArray();
    }
}
