namespace Wrenfield.Dunmarrow.ArtBaker.Sounds;

/// <summary>Measures how loud a sound seems, with the K-weighting of ITU-R BS.1770, and brings it to a level.</summary>
public static class Loudness
{
    /// <summary>No sample goes above -1.5 dB, which leaves room for peaks between the samples.</summary>
    public const float Ceiling = 0.84f;

    const float Knee = 0.55f;
    const float WindowSeconds = 0.2f;

    /// <summary>
    /// Returns the loudness in LUFS: that of a loop's whole length, or of any other sound's loudest fifth of a second.
    /// </summary>
    public static float Of(Wave wave)
    {
        var energy = new double[wave.Length + 1];
        foreach (float[] channel in wave.Channels)
        {
            Filter head = new(1682, 0.7072f),
                rumble = new(38.1f, 0.5003f);
            double sum = 0;
            for (int i = 0; i < channel.Length; i++)
            {
                (float low, float band, float high) = head.Next(channel[i]);
                float weighted = 1.005f * rumble.Next(low + 1.2587f * band + 1.5849f * high).High;
                energy[i + 1] += sum += weighted * weighted;
            }
        }

        int window = wave.Loops ? wave.Length : Wave.Samples(WindowSeconds);
        double most = 0;
        for (int end = 1; end <= wave.Length; end++)
            most = Math.Max(most, energy[end] - energy[Math.Max(0, end - window)]);
        return (float)(-0.691 + 10 * Math.Log10(most / window));
    }

    /// <summary>Takes out rumble, closes the ends without a click, and sets the level under the ceiling.</summary>
    public static Wave Master(Wave wave, float lufs)
    {
        wave.Through(_ =>
        {
            Filter rumble = new(24);
            return sample => rumble.Next(sample).High;
        });
        if (!wave.Loops)
            FadeEnds(wave);

        // Rounding the peaks costs some level, which the next pass gives back.
        for (int pass = 0; pass < 6; pass++)
        {
            float missing = lufs - Of(wave);
            if (pass > 0 && missing < 0.2f)
                break;
            float gain = MathF.Pow(10, missing / 20);
            foreach (float[] channel in wave.Channels)
                for (int i = 0; i < channel.Length; i++)
                    channel[i] = Limit(channel[i] * gain);
        }
        return wave;
    }

    static void FadeEnds(Wave wave)
    {
        const float rise = 16;
        float fall = wave.Length / 6f;
        foreach (float[] channel in wave.Channels)
            for (int i = 0; i < channel.Length; i++)
                channel[i] *= MathF.Min(1, i / rise) * Noise.Step(0, fall, channel.Length - 1 - i);
    }

    static float Limit(float sample) =>
        MathF.Abs(sample) <= Knee
            ? sample
            : MathF.CopySign(
                Knee + (Ceiling - Knee) * MathF.Tanh((MathF.Abs(sample) - Knee) / (Ceiling - Knee)),
                sample
            );
}
