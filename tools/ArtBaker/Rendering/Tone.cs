namespace Wrenfield.Dunmarrow.ArtBaker.Rendering;

/// <summary>Turns linear light into sRGB bytes; bright light rolls off softly and keeps its hue.</summary>
static class Tone
{
    const float Shoulder = 0.62f;

    static readonly byte[] table = [.. Enumerable.Range(0, 4096).Select(i => Encode(i / 4095f))];

    /// <summary>Writes one pixel. Light without cover gets the alpha that lets it be added to a scene.</summary>
    public static void Write(Vector4 colour, Span<byte> pixel)
    {
        float alpha = Math.Clamp(colour.W, 0, 1),
            divisor = alpha > 0 ? alpha : 1;
        for (int i = 0; i < 3; i++)
            pixel[i] = (byte)MathF.Round(table[(int)(4095 * Soften(colour[i] / divisor))] * divisor);
        pixel[3] = alpha > 0 ? (byte)MathF.Round(255 * alpha) : Math.Max(pixel[0], Math.Max(pixel[1], pixel[2]));
    }

    static float Soften(float value) =>
        value <= Shoulder
            ? MathF.Max(0, value)
            : Shoulder + (1 - Shoulder) * (1 - MathF.Exp(-(value - Shoulder) / (1 - Shoulder)));

    static byte Encode(float value) =>
        (byte)MathF.Round(255 * (value <= 0.0031308f ? value * 12.92f : 1.055f * MathF.Pow(value, 1 / 2.4f) - 0.055f));
}
