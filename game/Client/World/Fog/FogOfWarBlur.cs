namespace Murk;

public enum FogOfWarBlurType
{
    Gaussian3,
    Gaussian5,

    /// <summary>The blur only takes the steps out of edges.</summary>
    Antialias,
}

/// <summary>Softens a map of fog, along its columns and then along its rows.</summary>
public sealed class FogOfWarBlur
{
    // The weights of each kernel add up to 1 << WeightBits.
    const int WeightBits = 4;

    byte[] target = [];
    byte[] turned = [];
    int[] sums = [];

    /// <summary>
    /// Returns the softened map, which is good until the next call. Without an amount or iterations it is the map
    /// itself.
    /// </summary>
    /// <param name="fog">Row by row.</param>
    /// <param name="resolution">Its cells across and up.</param>
    /// <param name="amount">The cells from one sample to the next.</param>
    /// <param name="iterations">How often it is done.</param>
    /// <param name="type">Chooses the weights of the samples.</param>
    public ReadOnlySpan<byte> Apply(
        ReadOnlySpan<byte> fog,
        Vector2i resolution,
        int amount,
        int iterations,
        FogOfWarBlurType type
    )
    {
        if (amount < 1 || iterations < 1)
            return fog;

        Array.Resize(ref target, fog.Length);
        Array.Resize(ref turned, fog.Length);
        Array.Resize(ref sums, Math.Max(resolution.x, resolution.y));
        for (var i = 0; i < iterations; i++)
        {
            BlurColumnsAndTurn(i == 0 ? fog : target, turned, resolution, amount, KernelOf(type));
            BlurColumnsAndTurn(turned, target, resolution.perp, amount, KernelOf(type));
        }
        return target;
    }

    static ReadOnlySpan<byte> KernelOf(FogOfWarBlurType type) =>
        type switch
        {
            FogOfWarBlurType.Gaussian3 => [4, 8, 4],
            FogOfWarBlurType.Gaussian5 => [1, 4, 6, 4, 1],
            _ => [2, 12, 2],
        };

    // Blurs along the columns and makes them rows, so that a second call blurs the other way and turns the map back.
    void BlurColumnsAndTurn(ReadOnlySpan<byte> from, Span<byte> to, Vector2i size, int step, ReadOnlySpan<byte> kernel)
    {
        var row = sums.AsSpan(0, size.x);
        for (var y = 0; y < size.y; y++)
        {
            row.Fill(1 << WeightBits - 1);
            for (var tap = 0; tap < kernel.Length; tap++)
            {
                var sampled = from.Slice(
                    Math.Clamp(y + (tap - kernel.Length / 2) * step, 0, size.y - 1) * size.x,
                    size.x
                );
                for (var x = 0; x < row.Length; x++)
                    row[x] += kernel[tap] * sampled[x];
            }
            for (var x = 0; x < row.Length; x++)
                to[x * size.y + y] = (byte)(row[x] >> WeightBits);
        }
    }
}
