namespace Wrenfield.Dunmarrow.ArtBaker.Geometry;

/// <summary>Repeatable randomness: the same seed gives the same picture on every machine.</summary>
public static class Noise
{
    /// <summary>A value in 0..1 for three whole numbers.</summary>
    public static float Hash(int x, int y, int seed)
    {
        uint value = (uint)x * 0x9E3779B1u ^ (uint)y * 0x85EBCA77u ^ (uint)seed * 0xC2B2AE3Du;
        value = (value ^ value >> 15) * 0x2C1B3C6Du;
        value = (value ^ value >> 12) * 0x297A2D39u;
        return (value ^ value >> 15) / (float)uint.MaxValue;
    }

    /// <summary>Smooth noise in 0..1 that repeats after <paramref name="period"/> steps on both axes.</summary>
    public static float Smooth(float x, float y, int period, int seed)
    {
        int left = (int)MathF.Floor(x),
            low = (int)MathF.Floor(y);
        float u = Ease(x - left),
            v = Ease(y - low);
        float At(int dx, int dy) => Hash(Wrap(left + dx, period), Wrap(low + dy, period), seed);
        return float.Lerp(float.Lerp(At(0, 0), At(1, 0), u), float.Lerp(At(0, 1), At(1, 1), u), v);
    }

    /// <summary>Four octaves of <see cref="Smooth"/>.</summary>
    public static float Cloud(float x, float y, int period, int seed)
    {
        float sum = 0,
            weight = 0.5f;
        for (int octave = 0; octave < 4; octave++, weight /= 2)
        {
            int scale = 1 << octave;
            sum += weight * Smooth(x * scale, y * scale, period * scale, seed + octave);
        }
        return sum / 0.9375f;
    }

    public static float Step(float from, float to, float value) => Ease(Math.Clamp((value - from) / (to - from), 0, 1));

    static float Ease(float t) => t * t * (3 - 2 * t);

    static int Wrap(int value, int period) => (value % period + period) % period;
}
