namespace Wrenfield.Dunmarrow.ArtBaker.Sounds;

/// <summary>Eight delays that feed each other and lose their highs on the way. Each ear gets other lengths.</summary>
sealed class Reverb
{
    static readonly int[] lengths = [887, 1153, 1451, 1789, 2111, 2503, 2917, 3373];

    readonly float[][] lines;
    readonly float[] losses;
    readonly float[] dull = new float[lengths.Length];
    readonly int[] places = new int[lengths.Length];

    public Reverb(float decaySeconds, int side)
    {
        lines = [.. lengths.Select(length => new float[length + 46 * side])];
        losses = [.. lines.Select(line => MathF.Pow(0.001f, line.Length / (decaySeconds * Wave.Rate)))];
    }

    public float Next(float sample)
    {
        // Keeps silence from sinking into denormal numbers, which are very slow.
        const float floor = 1e-18f;
        float sum = 0,
            heard = 0;
        for (int i = 0; i < lines.Length; i++)
        {
            dull[i] += 0.45f * (lines[i][places[i]] * losses[i] - dull[i]);
            sum += dull[i];
            heard += i % 2 == 0 ? dull[i] : -dull[i];
        }
        for (int i = 0; i < lines.Length; i++)
        {
            lines[i][places[i]] = (i % 3 == 0 ? -sample : sample) + dull[i] - 2 * sum / lines.Length + floor;
            places[i] = places[i] + 1 == lines[i].Length ? 0 : places[i] + 1;
        }
        return heard * 0.35f;
    }
}
