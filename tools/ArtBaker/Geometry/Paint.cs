namespace Wrenfield.Dunmarrow.ArtBaker.Geometry;

/// <summary>The surface of a shape: linear colour with coverage, the light it gives off at night, and gloss.</summary>
public readonly record struct Paint(Vector4 Colour, Vector3 Glow = default, float Gloss = 0)
{
    /// <summary>A matt paint from an sRGB value such as 0x8A5A34.</summary>
    public static Paint Of(uint rgb) =>
        new(new Vector4(Linear(rgb >> 16 & 255), Linear(rgb >> 8 & 255), Linear(rgb & 255), 1));

    public Paint Lit(Paint light, float strength = 1) => this with { Glow = light.Colour.AsVector3() * strength };

    public Paint Shiny(float gloss) => this with { Gloss = gloss };

    public Paint Cover(float alpha) => this with { Colour = Colour with { W = alpha } };

    public Paint Times(float factor) =>
        this with
        {
            Colour = new Vector4(Colour.X * factor, Colour.Y * factor, Colour.Z * factor, Colour.W),
        };

    public Paint Mix(Paint other, float share) =>
        new(
            Vector4.Lerp(Colour, other.Colour, share),
            Vector3.Lerp(Glow, other.Glow, share),
            float.Lerp(Gloss, other.Gloss, share)
        );

    static float Linear(uint channel)
    {
        float value = channel / 255f;
        return value <= 0.04045f ? value / 12.92f : MathF.Pow((value + 0.055f) / 1.055f, 2.4f);
    }
}
