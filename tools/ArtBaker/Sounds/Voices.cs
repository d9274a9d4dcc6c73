namespace Wrenfield.Dunmarrow.ArtBaker.Sounds;

/// <summary>The instruments. Each gives one note that peaks near 1 and has died away at its end.</summary>
static class Voices
{
    static readonly (float Ratio, float Level)[] wood = [(1, 1), (2.32f, 0.5f), (4.1f, 0.28f), (6.7f, 0.12f)];
    static readonly (float Ratio, float Level)[] bar = [(1, 1), (3.99f, 0.22f), (9.8f, 0.05f)];
    static readonly (float Ratio, float Level)[] bell =
    [
        (1, 1),
        (2, 0.4f),
        (2.76f, 0.25f),
        (4.07f, 0.16f),
        (5.4f, 0.08f),
    ];
    static readonly (float Ratio, float Level)[] metal =
    [
        (1, 1),
        (1.47f, 0.8f),
        (2.09f, 0.6f),
        (2.56f, 0.5f),
        (3.9f, 0.3f),
    ];

    /// <summary>The frequency of a key; 69 is the A of 440 Hz.</summary>
    public static float Key(float number) => 440 * MathF.Pow(2, (number - 69) / 12);

    /// <summary>A sine that glides from one pitch to another: a thump when low, a chirp when high.</summary>
    public static float[] Glide(float from, float to, float seconds, float attack = 0.002f)
    {
        double phase = 0;
        return Shape(seconds, attack, (_, share) =>
            (float)Math.Sin(phase += Math.Tau * Between(from, to, MathF.Sqrt(share)) / Wave.Rate)
        );
    }

    /// <summary>A band of noise that sweeps from one pitch to another.</summary>
    public static float[] Hiss(
        Dice dice,
        float from,
        float to,
        float seconds,
        float attack = 0.001f,
        float narrow = 0.7f
    )
    {
        Filter filter = new(from, narrow);
        return Level(Shape(seconds, attack, (_, share) =>
            {
                filter.Tune(Between(from, to, MathF.Sqrt(share)));
                return filter.Next(dice.Between(-1, 1)).Band;
            }));
    }

    public static float[] Knock(float hertz, float seconds = 0.14f) => Struck(wood, hertz, seconds);

    public static float[] Marimba(float hertz, float seconds = 0.5f) => Struck(bar, hertz, seconds);

    public static float[] Bell(float hertz, float seconds = 1.2f) => Struck(bell, hertz, seconds);

    public static float[] Clank(float hertz, float seconds = 0.25f) => Struck(metal, hertz, seconds);

    /// <summary>A soft string, plucked at a fifth of its length.</summary>
    public static float[] Pluck(float hertz, float seconds = 2) =>
        Struck(
            [
                .. Enumerable
                    .Range(1, 9)
                    .Select(n => (n * (1 + 0.0002f * n * n), MathF.Sin(n * 0.66f) / MathF.Pow(n, 1.5f))),
            ],
            hertz,
            seconds
        );

    /// <summary>Three bowed strings, a little out of tune with each other, that swell and fade.</summary>
    public static float[] Strings(float hertz, float seconds, float brightness = 3, float attack = 0.35f)
    {
        Filter filter = new(hertz * brightness);
        Vector3 phases = new(0, 0.31f, 0.67f),
            steps = new Vector3(0.9965f, 1, 1.004f) * hertz / Wave.Rate;
        return Fill(seconds, (_, share) =>
        {
            phases += steps;
            phases -= Vector3.Truncate(phases);
            float saws = Saw(phases.X, steps.X) + Saw(phases.Y, steps.Y) + Saw(phases.Z, steps.Z);
            return filter.Next(saws / 2).Low * Noise.Step(0, attack, share) * Noise.Step(1, 0.55f, share);
        });
    }

    /// <summary>A rough throat. Its pitch glides while the mouth, given by its lower formant, opens and closes.</summary>
    public static float[] Throat(Dice dice, float from, float to, float mouth, float seconds, float rasp = 0.4f)
    {
        Filter low = new(mouth, 5),
            middle = new(mouth * 2, 6),
            high = new(mouth * 4.6f, 7);
        float phase = 0,
            wobble = 1,
            strength = 1;
        return Level(Fill(seconds, (time, share) =>
            {
                float step = Between(from, to, share) * wobble * (1 + 0.03f * MathF.Sin(38 * time)) / Wave.Rate;
                if ((phase += step) >= 1)
                    (phase, wobble, strength) = (
                        phase - 1,
                        1 + rasp * dice.Between(-0.3f, 0.3f),
                        1 - rasp * dice.Next()
                    );
                float open = 0.7f + 0.45f * MathF.Sin(MathF.PI * MathF.Sqrt(share));
                low.Tune(mouth * open);
                middle.Tune(mouth * (1 + open));
                float air = Saw(phase, step) * strength + rasp * dice.Between(-0.7f, 0.7f);
                float voice = low.Next(air).Band + 0.7f * middle.Next(air).Band + 0.3f * high.Next(air).Band;
                return voice * Noise.Step(0, 0.14f, share) * Noise.Step(1, 0.45f, share);
            }));
    }

    /// <summary>Many small strokes that thin out: gravel, splinters, coins, embers.</summary>
    public static float[] Scatter(Dice dice, int count, float seconds, Func<float[]> stroke)
    {
        Wave wave = new(seconds + 0.4f);
        for (int i = 0; i < count; i++)
        {
            float share = (i + 0.8f * dice.Next()) / count;
            wave.Add(
                stroke(),
                dice.Between(0.5f, 1) * (1 - 0.75f * share),
                i == 0 ? 0 : seconds * MathF.Pow(share, 1.4f)
            );
        }
        return Level(wave.Channels[0]);
    }

    /// <summary>Samples from their time in seconds and their share of the whole length.</summary>
    public static float[] Fill(float seconds, Func<float, float, float> sample)
    {
        var samples = new float[Wave.Samples(seconds)];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = sample(i / (float)Wave.Rate, i / (float)samples.Length);
        return samples;
    }

    /// <summary>A body that rings in several modes; the higher ones die sooner.</summary>
    static float[] Struck((float Ratio, float Level)[] modes, float hertz, float seconds)
    {
        var samples = new float[Wave.Samples(seconds)];
        foreach ((float ratio, float level) in modes.Where(mode => mode.Ratio * hertz < 0.4f * Wave.Rate))
        {
            Complex swing = level,
                step = Complex.FromPolarCoordinates(
                    Math.Exp(-5 * Math.Pow(ratio, 0.6) / samples.Length),
                    Math.Tau * hertz * ratio / Wave.Rate
                );
            for (int i = 0; i < samples.Length; i++)
                samples[i] += (float)(swing *= step).Imaginary;
        }
        for (int i = 0; i < samples.Length; i++)
            samples[i] *= MathF.Min(1, i / 40f) * MathF.Min(1, 5f * (samples.Length - i) / samples.Length);
        return Level(samples);
    }

    static float[] Shape(float seconds, float attack, Func<float, float, float> sample) =>
        Fill(seconds, (time, share) =>
        {
            float gone = (time - attack) / (seconds - attack);
            return sample(time, share)
                * (gone < 0 ? Noise.Step(0, attack, time) : MathF.Exp(-3.5f * gone) * (1 - gone));
        });

    static float[] Level(float[] samples)
    {
        float peak = samples.Max(MathF.Abs);
        for (int i = 0; i < samples.Length; i++)
            samples[i] /= peak;
        return samples;
    }

    /// <summary>A saw tooth whose edge is rounded over two samples, so that it does not alias.</summary>
    static float Saw(float phase, float step)
    {
        float after = MathF.Max(0, 1 - phase / step),
            before = MathF.Max(0, 1 - (1 - phase) / step);
        return 2 * phase - 1 + after * after - before * before;
    }

    static float Between(float from, float to, float share) => from * MathF.Pow(to / from, share);
}
