using System.Numerics;
using System.Runtime.InteropServices;
using FftSharp;
using Wrenfield.Dunmarrow.ArtBaker.Sounds;
using Complex = System.Numerics.Complex;

namespace Wrenfield.Dunmarrow.PlayCheck;

/// <summary>The sound of a stretch of a game, before the limiter, and what there is to say about it.</summary>
sealed class Recording(string name)
{
    const float WarningSeconds = 0.5f;

    public string Name => name;
    public List<Vector2> Samples { get; } = [];
    public List<PlayedSound> Sounds { get; } = [];

    /// <summary>Writes a file of sound as the player hears it, and its figures to the console.</summary>
    public void Write(string file)
    {
        Wave wave = new((float)Samples.Count / Wave.Rate, channels: 2, loops: true);
        for (var i = 0; i < wave.Length; i++)
        {
            var heard = MixingSoundDevice.Limit(Samples[i]);
            (wave.Channels[0][i], wave.Channels[1][i]) = (heard.X, heard.Y);
        }
        File.WriteAllBytes(file, wave.ToWav());

        var length = TimeSpan.FromSeconds((double)Samples.Count / Wave.Rate);
        var overFullScale = Samples.Average(sample => Math.Max(Math.Abs(sample.X), Math.Abs(sample.Y)) > 1 ? 100 : 0);
        Console.WriteLine(
            $"{file}: {length:m\\:ss}, {Loudness.Of(wave):0.0} LUFS, {overFullScale:0.000} % over full scale\n"
                + "  starts  in a second  cut off  heard at least  sound"
        );
        foreach (var group in Sounds.GroupBy(sound => sound.Name).OrderByDescending(group => group.Count()))
        {
            var cutOff = group.Where(sound => sound.WasCutOff).ToList();
            var leastHeard = cutOff.Select(sound => sound.HeardShare).DefaultIfEmpty(1).Min();
            Console.WriteLine(
                $"  {group.Count(), 6}  {MostInASecond([.. group]), 11}  {cutOff.Count, 7}  {leastHeard, 14:0 %}  {group.Key}"
            );
        }
        foreach (var warning in Sounds.Where(sound => sound.Alone is not null))
        {
            var (decibels, hertz) = Prominence(warning);
            Console.WriteLine(
                $"  {warning.Name} at {TimeSpan.FromSeconds(warning.StartSample / Wave.Rate):m\\:ss}: {decibels:+0.0;-0.0} dB beside all the rest, at {hertz:0} Hz"
            );
        }
    }

    static int MostInASecond(List<PlayedSound> sounds) =>
        sounds
            .Select(
                (sound, i) =>
                    sounds.Skip(i).TakeWhile(later => later.StartSample < sound.StartSample + Wave.Rate).Count()
            )
            .Max();

    /// <summary>
    /// How far a warning stands out in its first half second: its level above that of everything else, in the third of an
    /// octave where that is most.
    /// </summary>
    (double Decibels, double Hertz) Prominence(PlayedSound warning)
    {
        const double lowest = 50,
            highest = 12_000;
        var own = CollectionsMarshal.AsSpan(warning.AloneSamples);
        var all = CollectionsMarshal.AsSpan(Samples)[warning.StartSample..];
        var count = Math.Min(Wave.Samples(WarningSeconds), all.Length);
        var (ownSamples, otherSamples) = (new Complex[count], new Complex[count]);
        for (var i = 0; i < count; i++)
        {
            var sample = i < own.Length ? own[i] : default;
            ownSamples[i] = new(sample.X, sample.Y);
            otherSamples[i] = new(all[i].X - sample.X, all[i].Y - sample.Y);
        }
        var (ownPower, otherPower) = (PowerOf(ownSamples), PowerOf(otherSamples));
        var best = (Decibels: double.NegativeInfinity, Hertz: 0d);
        for (var hertz = lowest; hertz < highest; hertz *= Math.Pow(2, 1 / 3d))
        {
            var (from, to) = (BinOf(hertz * Math.Pow(2, -1 / 6d)), BinOf(hertz * Math.Pow(2, 1 / 6d)));
            var decibels = 10 * Math.Log10(ownPower[from..to].Sum() / otherPower[from..to].Sum());
            if (decibels > best.Decibels)
                best = (decibels, hertz);
        }
        return best;

        int BinOf(double hertz) => (int)Math.Round(hertz / Wave.Rate * 2 * ownPower.Length);
    }

    // Left and right are the two parts of a complex number, and so their power adds up by itself.
    static double[] PowerOf(Complex[] samples)
    {
        var spectrum = Pad.ZeroPad(samples);
        FFT.Forward(spectrum);
        return
        [
            .. spectrum[..(spectrum.Length / 2)]
                .Select((value, i) => Square(value) + Square(spectrum[(spectrum.Length - i) % spectrum.Length])),
        ];

        static double Square(Complex value) => value.Real * value.Real + value.Imaginary * value.Imaginary;
    }
}
