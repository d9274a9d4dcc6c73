namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A point or direction on the board. Plain scalar arithmetic, so every processor gets the same bits.</summary>
public record struct Vector2
{
    public float X;
    public float Y;

    public Vector2(float x, float y) => (X, Y) = (x, y);

    public static Vector2 Zero => default;
    public static Vector2 One => new(1, 1);
    public static Vector2 UnitX => new(1, 0);
    public static Vector2 UnitY => new(0, 1);

    public readonly float LengthSquared() => X * X + Y * Y;

    public readonly float Length() => MathF.Sqrt(LengthSquared());

    /// <summary>The zero vector has no direction and gives NaN; see <see cref="NormalizeOrZero"/>.</summary>
    public readonly Vector2 Normalize() => this / Length();

    public readonly Vector2 NormalizeOrZero() => LengthSquared() > 0 ? Normalize() : Zero;

    /// <summary>The angle from +x towards +y, from -π to π.</summary>
    public readonly float ToRadians() => (float)Maths.Atan2(Y, X);

    public readonly Vector3 ToVector3() => new(X, Y, 0);

    /// <summary>The direction of length 1 at that angle from +x towards +y.</summary>
    public static Vector2 FromRadians(float radians) => new((float)Maths.Cos(radians), (float)Maths.Sin(radians));

    public static float Dot(Vector2 a, Vector2 b) => a.X * b.X + a.Y * b.Y;

    public static float Distance(Vector2 a, Vector2 b) => (a - b).Length();

    public static float DistanceSquared(Vector2 a, Vector2 b) => (a - b).LengthSquared();

    /// <summary>In radians, from 0 to π. NaN when either vector is zero.</summary>
    public static float AngleBetween(Vector2 a, Vector2 b) =>
        (float)Maths.Acos(Math.Clamp(Dot(a.Normalize(), b.Normalize()), -1, 1));

    public static Vector2 Min(Vector2 a, Vector2 b) => new(a.X < b.X ? a.X : b.X, a.Y < b.Y ? a.Y : b.Y);

    public static Vector2 Max(Vector2 a, Vector2 b) => new(a.X > b.X ? a.X : b.X, a.Y > b.Y ? a.Y : b.Y);

    public static Vector2 Clamp(Vector2 value, Vector2 min, Vector2 max) => Min(Max(value, min), max);

    public static Vector2 Lerp(Vector2 from, Vector2 to, float share) => from + (to - from) * share;

    public static Vector2 operator +(Vector2 a, Vector2 b) => new(a.X + b.X, a.Y + b.Y);

    public static Vector2 operator -(Vector2 a, Vector2 b) => new(a.X - b.X, a.Y - b.Y);

    public static Vector2 operator -(Vector2 vector) => new(-vector.X, -vector.Y);

    public static Vector2 operator *(Vector2 a, Vector2 b) => new(a.X * b.X, a.Y * b.Y);

    public static Vector2 operator *(Vector2 vector, float factor) => new(vector.X * factor, vector.Y * factor);

    public static Vector2 operator *(float factor, Vector2 vector) => vector * factor;

    public static Vector2 operator /(Vector2 vector, float divisor) => new(vector.X / divisor, vector.Y / divisor);

    public override readonly string ToString() => FormattableString.Invariant($"({X}, {Y})");
}
