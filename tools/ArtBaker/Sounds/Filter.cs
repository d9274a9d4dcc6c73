/*
 * Splits a signal into low, band and high parts, one sample at a time and in order, with state
 * carried between calls, so each channel needs its own filter.
 */
namespace Wrenfield.Dunmarrow.ArtBaker.Sounds;

/// <summary>A two-pole state-variable filter. It stays calm when it is tuned while it runs.</summary>
sealed class Filter
{
    readonly float damping;
    float gain,
        first,
        second;

    public Filter(float hertz, float resonance = 0.707f)
    {
        damping = 1 / resonance;
        Tune(hertz);
    }

    /// <summary>
    /// The tangent runs off to infinity at half the sample rate, so the cap holds the gain to about
    /// 6.3.
    /// </summary>
    public void Tune(float hertz) => gain = MathF.Tan(MathF.PI * MathF.Min(hertz, 0.45f * Wave.Rate) / Wave.Rate);

    public (float Low, float Band, float High) Next(float sample)
    {
        // Solves high = sample - damping * band - low in one step, although band and low
        // themselves depend on high.
        float high = (sample - (damping + gain) * first - second) / (1 + gain * (damping + gain));
        float band = gain * high + first,
            low = gain * band + second;
        (first, second) = (gain * high + band, gain * band + low);
        // Scaling by the damping gives the band a gain of 1 at the tuned frequency, whatever the
        // resonance.
        return (low, band * damping, high);
    }
}
