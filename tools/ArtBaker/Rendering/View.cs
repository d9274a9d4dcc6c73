namespace Wrenfield.Dunmarrow.ArtBaker.Rendering;

/// <summary>
/// The game's camera: orthographic, looking along +x and +y, tilted so that it agrees with the board matrix
/// (isometric angle 38.31 degrees, cells laid diagonally).
/// </summary>
public static class View
{
    public const float PixelsPerCell = 72;

    /// <summary>The pixels of an interface picture for each unit of the 1280 x 720 base.</summary>
    public const float InterfaceScale = 2;

    /// <summary>The size of a cell in units of the base, at the camera's usual distance.</summary>
    public const float UnitsPerCell = 48;

    const float Angle = 38.31f * MathF.PI / 180;

    static readonly float diagonal = MathF.Sqrt(0.5f);

    public static readonly Vector3 Right = new(diagonal, -diagonal, 0);
    public static readonly Vector3 Up = new(diagonal * MathF.Cos(Angle), diagonal * MathF.Cos(Angle), MathF.Sin(Angle));
    public static readonly Vector3 Forward = new(
        diagonal * MathF.Sin(Angle),
        diagonal * MathF.Sin(Angle),
        -MathF.Cos(Angle)
    );

    /// <summary>Baked pixels for each unit of the base.</summary>
    public static float Density(bool onBoard) => onBoard ? PixelsPerCell / UnitsPerCell : InterfaceScale;

    /// <summary>Where a point appears, in pixels from the pivot; y points down.</summary>
    public static Vector2 Project(Vector3 point) =>
        new Vector2(Vector3.Dot(point, Right), -Vector3.Dot(point, Up)) * PixelsPerCell;

    /// <summary>A point on the plane through the origin that faces the camera.</summary>
    public static Vector3 Unproject(Vector2 pixel) => (Right * pixel.X - Up * pixel.Y) / PixelsPerCell;
}
