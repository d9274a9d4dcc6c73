using System.Numerics;

namespace DioramaEngine;

/// <summary>Adds its voices up to one stream of stereo samples, which a sound card's thread may fetch.</summary>
public sealed class MixingSoundDevice(int sampleRate) : ISoundDevice
{
    readonly Lock gate = new();
    readonly List<Channel> channels = [];

    public void Start(int voice, SoundClip clip, bool loops, float fromSeconds, VoiceMix mix)
    {
        lock (gate)
            channels.Add(
                new(voice, clip, loops)
                {
                    Position = fromSeconds * clip.SampleRate,
                    Mix = mix,
                    Gain = GainOf(mix),
                }
            );
    }

    public void Adjust(int voice, VoiceMix mix)
    {
        lock (gate)
            Find(voice)?.Mix = mix;
    }

    public void Stop(int voice)
    {
        lock (gate)
            Find(voice)?.IsOver = true;
    }

    /// <summary>The next stretch of the sound; X is left and Y is right.</summary>
    public void Fill(Span<Vector2> frames)
    {
        Mix(frames);
        foreach (ref var frame in frames)
            frame = Limit(frame);
    }

    /// <summary>The next stretch before the limiter, so that loud moments pass full level.</summary>
    public void Mix(Span<Vector2> frames)
    {
        frames.Clear();
        lock (gate)
        {
            foreach (var channel in channels)
                Add(channel, frames);
            channels.RemoveAll(static channel => channel.IsOver);
        }
    }

    public static Vector2 Limit(Vector2 frame) => new(Limit(frame.X), Limit(frame.Y));

    static Vector2 GainOf(VoiceMix mix) => new Vector2(Math.Min(1, 1 - mix.Pan), Math.Min(1, 1 + mix.Pan)) * mix.Volume;

    // Many shots at once bend towards full level and don't crack against it.
    static float Limit(float sample)
    {
        const float knee = 0.8f;
        var over = MathF.Abs(sample) - knee;
        return over <= 0 ? sample : MathF.CopySign(knee + (1 - knee) * MathF.Tanh(over / (1 - knee)), sample);
    }

    Channel? Find(int voice)
    {
        foreach (var channel in channels)
        {
            if (channel.Voice == voice)
                return channel;
        }
        return null;
    }

    // The gain glides over the stretch, also down to nothing at a stop; a jump would click.
    void Add(Channel channel, Span<Vector2> frames)
    {
        var samples = channel.Clip.Samples;
        var (width, length) = (channel.Clip.Channels, samples.Length / channel.Clip.Channels);
        var step = (double)channel.Clip.SampleRate / sampleRate * Math.Max(0, channel.Mix.Pitch);
        var target = channel.IsOver ? Vector2.Zero : GainOf(channel.Mix);
        for (var i = 0; i < frames.Length; i++, channel.Position += step)
        {
            if (channel.Position >= length)
            {
                if (!channel.Loops || length == 0)
                {
                    channel.IsOver = true;
                    return;
                }
                channel.Position %= length;
            }

            var at = (int)channel.Position;
            var next =
                at + 1 < length ? at + 1
                : channel.Loops ? 0
                : at;
            var sample = Vector2.Lerp(
                new(samples[at * width], samples[(at + 1) * width - 1]),
                new(samples[next * width], samples[(next + 1) * width - 1]),
                (float)(channel.Position - at)
            );
            frames[i] += sample / 32768 * Vector2.Lerp(channel.Gain, target, (i + 1f) / frames.Length);
        }
        channel.Gain = target;
    }

    sealed class Channel(int voice, SoundClip clip, bool loops)
    {
        public int Voice => voice;
        public SoundClip Clip => clip;
        public bool Loops => loops;
        public double Position { get; set; }
        public VoiceMix Mix { get; set; }
        public Vector2 Gain { get; set; }
        public bool IsOver { get; set; }
    }
}
