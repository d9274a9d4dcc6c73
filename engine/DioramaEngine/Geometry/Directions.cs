using System.Numerics;

namespace DioramaEngine;

/// <summary>Directions in the picture: 0° is to the right, and angles go counter-clockwise.</summary>
public static class Directions
{
    public static Vector2 FromDegrees(float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new(cos, sin);
    }

    /// <summary>The nearest of the eight directions in which bodies are baked, from 0 to 7.</summary>
    public static int Eighth(Vector2 direction) =>
        ((int)MathF.Round(MathF.Atan2(direction.Y, direction.X) * 4 / MathF.PI) + 8) % 8;
}
