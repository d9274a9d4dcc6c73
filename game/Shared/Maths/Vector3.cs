namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A point in the drawn world. The rules themselves are flat; only the board's matrix needs a third axis.</summary>
public record struct Vector3
{
    public float X;
    public float Y;
    public float Z;

    public Vector3(float x, float y, float z) => (X, Y, Z) = (x, y, z);

    public static Vector3 Zero => default;
    public static Vector3 One => new(1, 1, 1);

    public readonly Vector2 ToVector2() => new(X, Y);

    public static Vector3 operator +(Vector3 a, Vector3 b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);

    public static Vector3 operator -(Vector3 a, Vector3 b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);

    public static Vector3 operator *(Vector3 v, float factor) => new(v.X * factor, v.Y * factor, v.Z * factor);

    public override readonly string ToString() => FormattableString.Invariant($"({X}, {Y}, {Z})");
}

/// <summary>A row of a <see cref="Matrix4x4"/>.</summary>
public record struct Vector4
{
    public float X;
    public float Y;
    public float Z;
    public float W;

    public Vector4(float x, float y, float z, float w) => (X, Y, Z, W) = (x, y, z, w);
}
