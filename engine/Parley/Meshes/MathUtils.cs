namespace Parley;

public static class MathUtils
{
    public const int BoundsCornerCount = 8;

    const float Radians2Degrees = 57.29578f;
    const float ShortestVector = 1e-5f;
    const float SmallestSquaredLengths = 1e-15f;

    /// <summary>Writes the eight corners in the order that <see cref="MeshUtils.CubeFaces"/> counts them in.</summary>
    public static void GetBoundsCorners(BoundingBox bounds, Vector3[] corners, int offset = 0)
    {
        ArgumentNullException.ThrowIfNull(corners);
        if (corners.Length < offset + BoundsCornerCount)
            throw new ArgumentException(
                $"corners must have at least a length of offset ({offset}) + 8.",
                nameof(corners)
            );

        var (min, max) = (bounds.Min, bounds.Max);
        corners[offset] = min;
        corners[offset + 1] = new(min.X, max.Y, min.Z);
        corners[offset + 2] = new(max.X, max.Y, min.Z);
        corners[offset + 3] = new(max.X, min.Y, min.Z);
        corners[offset + 4] = new(max.X, min.Y, max.Z);
        corners[offset + 5] = max;
        corners[offset + 6] = new(min.X, max.Y, max.Z);
        corners[offset + 7] = new(min.X, min.Y, max.Z);
    }

    /// <summary>Returns the angle between two vectors of length 1, in degrees.</summary>
    public static float GetAngleBetweenUnitVectors(Vector3 a, Vector3 b) =>
        MathF.Acos(Math.Clamp(Vector3.Dot(a, b), -1, 1)) * Radians2Degrees;

    /// <summary>
    /// Returns the angle between two vectors of any length, in degrees; 0 if one is too short to have a direction.
    /// </summary>
    public static float GetAngle(Vector3 a, Vector3 b)
    {
        var lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < SmallestSquaredLengths
            ? 0
            : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) * Radians2Degrees;
    }

    /// <summary>Returns the vector with the length 1; zero if it is too short to have a direction.</summary>
    public static Vector3 Normalize(Vector3 vector) =>
        vector.Length() is > ShortestVector and var length ? vector / length : Vector3.Zero;

    public static bool IsApproximatelyZero(float number) => MathF.Abs(number) < 8 * float.Epsilon;
}
