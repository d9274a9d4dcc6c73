namespace Wrenfield.Dunmarrow.ArtBaker.Output;

/// <summary>
/// What seasons and weathers do to the colours of the village, as tables that the game's grading reads: 16 squares side
/// by side, with red running right, green down and blue from square to square.
/// </summary>
static class ColorTables
{
    const int Steps = 16;

    /// <param name="Gamma">Below 1 it lifts the shadows, which makes a night easier to read.</param>
    /// <param name="Snow">How white all that is green becomes: meadows, trees and some roofs.</param>
    sealed record Grade(string Name, uint Tint, float Saturation, float Contrast = 1, float Gamma = 1, float Snow = 0);

    static readonly Grade[] grades =
    [
        new("spring-day", 0xFCFFF6, 1.08f),
        new("spring-night", 0xF4FFFF, 1.12f, 1.06f, 0.86f),
        new("summer-day", 0xFFFBEC, 1.1f, 1.04f),
        new("summer-night", 0xFFFBFA, 1.16f, 1.06f, 0.84f),
        new("autumn-day", 0xFFF4E2, 0.98f, 1.03f),
        new("autumn-night", 0xFFF4EE, 1.04f, 1.06f, 0.86f),
        new("winter-day", 0xF4FAFF, 0.9f, 1.02f, Snow: 0.85f),
        new("winter-night", 0xECF6FF, 0.9f, 1.04f, 0.84f, Snow: 0.6f),
        new("rain-day", 0xEEF5FA, 0.76f, 0.96f),
        new("rain-night", 0xEEF6FF, 1.02f, 1.1f, 0.92f),
    ];

    /// <summary>Returns all tables, each with the name of its file.</summary>
    public static IEnumerable<(string File, byte[] Content)> All() =>
        grades.Select(grade => ($"grade/{grade.Name}.png", Draw(grade).ToPng()));

    static Picture Draw(Grade grade)
    {
        var pixels = new byte[4 * Steps * Steps * Steps];
        for (int y = 0; y < Steps; y++)
        for (int x = 0; x < Steps * Steps; x++)
        {
            Vector3 source = new Vector3(x % Steps, y, x / Steps) / (Steps - 1);
            Vector3 color = Apply(grade, Snowed(source, grade.Snow));
            Span<byte> pixel = pixels.AsSpan(4 * (y * Steps * Steps + x), 4);
            for (int i = 0; i < 3; i++)
                pixel[i] = (byte)MathF.Round(255 * Math.Clamp(color[i], 0, 1));
            pixel[3] = 255;
        }
        return new(Steps * Steps, Steps, default, pixels);
    }

    static Vector3 Snowed(Vector3 color, float snow)
    {
        // Grass is yellow in the sun, but never as red as wood or earth.
        float green = Math.Clamp(5 * (color.Y - color.Z), 0, 1) * Math.Clamp(1 - 9 * (color.X - color.Y), 0, 1);
        float light = Vector3.Dot(color, new(0.299f, 0.587f, 0.114f));
        return Vector3.Lerp(color, new Vector3(0.93f, 0.97f, 1) * MathF.Min(1, 0.3f + 1.15f * light), snow * green);
    }

    static Vector3 Apply(Grade grade, Vector3 color)
    {
        Vector3 tint = new Vector3(grade.Tint >> 16 & 255, grade.Tint >> 8 & 255, grade.Tint & 255) / 255;
        Vector3 lifted = new(
            MathF.Pow(color.X, grade.Gamma),
            MathF.Pow(color.Y, grade.Gamma),
            MathF.Pow(color.Z, grade.Gamma)
        );
        Vector3 grey = new(Vector3.Dot(lifted, new(0.299f, 0.587f, 0.114f)));
        return Vector3.Lerp(new(0.4f), Vector3.Lerp(grey, lifted, grade.Saturation), grade.Contrast) * tint;
    }
}
