using static Wrenfield.Dunmarrow.ArtBaker.Sounds.Voices;

namespace Wrenfield.Dunmarrow.ArtBaker.Sounds;

/// <summary>Loops of air, weather and small animals.</summary>
static class Ambience
{
    public static IEnumerable<Sound> All() =>
        [
            new("amb_day", -37, Day),
            new("amb_night", -34, Night),
            new("amb_wind", -31, dice => Air(Air(Loop(14), dice, 420, 1.6f, 0.8f), dice, 950, 7, 1, 0.5f)),
            new("amb_rain", -29, Rain),
            new("amb_fire", -29, Fire),
        ];

    static Wave Loop(float seconds) => new(seconds, channels: 2, loops: true);

    static Wave Day(Dice dice)
    {
        const float seconds = 23;
        Wave wave = Air(Loop(seconds), dice, 600, 0.6f, 0.5f, 0.08f);
        for (int song = 0; song < 11; song++)
        {
            (float at, float pan) = (seconds * (song + 0.7f * dice.Next()) / 11, dice.Between(-0.9f, 0.9f));
            (float pitch, float bend) = (dice.Between(2300, 3900), dice.Pick(0.72f, 0.85f, 1.3f));
            (float length, float gain) = (dice.Between(0.06f, 0.17f), dice.Between(0.04f, 0.13f));
            for (int note = 0, notes = 2 + dice.Below(5); note < notes; note++)
            {
                float from = pitch * dice.Pick(1, 1, 1.12f, 0.89f);
                wave.Add(Glide(from, from * bend, length, 0.3f * length), gain, at + note * length * 1.25f, pan);
            }
        }
        return wave.Room(0.3f, 1.2f);
    }

    static Wave Night(Dice dice)
    {
        const float seconds = 19;
        Wave wave = Air(Loop(seconds), dice, 240, 1.2f, 0.7f, 0.4f);
        foreach (
            (float pitch, int chirps, float pan) in ((float, int, float)[])
                [(4150, 29, -0.7f), (4500, 23, 0.6f), (3800, 13, 0.1f)]
        )
        {
            float[] pulse = Glide(pitch, pitch * 0.98f, 0.03f, 0.008f);
            for (int chirp = 0; chirp < chirps; chirp++)
            {
                (float at, float gain) = (
                    seconds * (chirp + 0.15f * dice.Next()) / chirps,
                    dice.Between(0.015f, 0.05f)
                );
                for (int i = 0; i < 4; i++)
                    wave.Add(pulse, gain, at + 0.034f * i, pan);
            }
        }
        foreach ((float at, float length) in ((float, float)[])[(7, 0.35f), (7.6f, 0.2f), (7.85f, 0.7f)])
            wave.Add(Glide(410, 365, length, 0.07f), 0.09f, at, -0.4f);
        return wave.Room(0.35f, 1.8f);
    }

    static Wave Rain(Dice dice)
    {
        const float seconds = 9;
        Wave wave = Air(Air(Loop(seconds), dice, 3200, 0.5f, 0.12f, 0.35f), dice, 500, 0.5f, 0.2f, 0.4f);
        return Sprinkle(wave, dice, 900, () => Knock(dice.Between(900, 3600), 0.02f), 0.3f);
    }

    static Wave Fire(Dice dice) =>
        Sprinkle(
            Air(new(20, loops: true), dice, 170, 0.6f, 0.4f),
            dice,
            440,
            () => Hiss(dice, dice.Between(1200, 4500), 1500, 0.015f),
            0.5f
        );

    static Wave Sprinkle(Wave wave, Dice dice, int count, Func<float[]> drop, float gain)
    {
        for (int i = 0; i < count; i++)
            wave.Add(
                drop(),
                gain * MathF.Pow(dice.Next(), 3),
                dice.Next() * wave.Length / Wave.Rate,
                dice.Between(-1, 1)
            );
        return wave;
    }

    /// <summary>
    /// A band of noise that rises and falls in gusts. It runs a second past the end and fades over its own start.
    /// </summary>
    static Wave Air(Wave wave, Dice dice, float hertz, float narrow, float gusts, float gain = 1)
    {
        const int swells = 5;
        float seconds = wave.Length / (float)Wave.Rate;
        int seed = dice.Below(1000);
        for (int side = 0; side < wave.Channels.Length; side++)
        {
            Filter filter = new(hertz, narrow),
                dull = new(2.5f * hertz);
            float lag = 0.2f * side;
            float[] air = Fill(seconds + 1, (time, _) =>
            {
                float gust = 1 + gusts * (Noise.Smooth(time / seconds * swells + lag, 0, swells, seed) - 0.5f);
                filter.Tune(hertz * gust);
                float fade = MathF.Sqrt(Math.Clamp(MathF.Min(time, seconds + 1 - time), 0, 1));
                return dull.Next(filter.Next(dice.Between(-1, 1)).Band).Low * gust * fade;
            });
            wave.Add(air, gain, pan: 1.6f * side - 0.8f);
        }
        return wave;
    }
}
