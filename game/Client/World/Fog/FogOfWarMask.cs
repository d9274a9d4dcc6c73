using Vector2 = System.Numerics.Vector2;

namespace Murk;

public enum FogOfWarShapeType
{
    Circle,
    Box,
    Texture,
    IsometricCircle,
}

/// <summary>A square picture whose white clears the fog and whose black keeps it.</summary>
[SceneData]
public sealed class FogOfWarMask
{
    /// <summary>The brightness of the picture row by row from the lower left, from 0 to 1.</summary>
    public List<float> values = [];

    public float Sample(Vector2 share, bool filtered)
    {
        var side = (int)MathF.Sqrt(values.Count);
        var place = share * side;
        if (!filtered)
            return At(place.X, place.Y);

        place -= new Vector2(0.5f);
        var (x, y) = (MathF.Floor(place.X), MathF.Floor(place.Y));
        return float.Lerp(
            float.Lerp(At(x, y), At(x + 1, y), place.X - x),
            float.Lerp(At(x, y + 1), At(x + 1, y + 1), place.X - x),
            place.Y - y
        );

        float At(float x, float y) => values[Math.Clamp((int)x, 0, side - 1) + side * Math.Clamp((int)y, 0, side - 1)];
    }
}
