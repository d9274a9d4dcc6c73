/*
 * Combines, applies and undoes transforms of 3D space. TRS and InvertAffine each work out three
 * axis rows and an origin and hand them to FromAxes, which fills the last column with 0, 0, 0, 1.
 * The product sends each row of the left matrix through the right one with Multiply, which uses
 * all four columns, while MultiplyPoint3x4 and MultiplyVector read just the first three.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Points are rows multiplied on the left: in a × b, a is applied first. The fourth row is the translation.</summary>
public record struct Matrix4x4
{
    /// <summary>
    /// The first digit is the row, the second the column. A default value is all zeros, not
    /// Identity.
    /// </summary>
    public float M11,
        M12,
        M13,
        M14;
    public float M21,
        M22,
        M23,
        M24;
    public float M31,
        M32,
        M33,
        M34;
    public float M41,
        M42,
        M43,
        M44;

    public Matrix4x4(Vector4 first, Vector4 second, Vector4 third, Vector4 fourth)
    {
        (M11, M12, M13, M14) = (first.X, first.Y, first.Z, first.W);
        (M21, M22, M23, M24) = (second.X, second.Y, second.Z, second.W);
        (M31, M32, M33, M34) = (third.X, third.Y, third.Z, third.W);
        (M41, M42, M43, M44) = (fourth.X, fourth.Y, fourth.Z, fourth.W);
    }

    public static Matrix4x4 Identity => new(new(1, 0, 0, 0), new(0, 1, 0, 0), new(0, 0, 1, 0), new(0, 0, 0, 1));

    /// <summary>Scales, then rotates, then translates.</summary>
    public static Matrix4x4 TRS(Vector3 translation, Quaternion rotation, Vector3 scale)
    {
        var (x, y, z, w) = (rotation.X, rotation.Y, rotation.Z, rotation.W);
        // Each row is where the rotation takes one unit axis, stretched by that axis's scale. The
        // terms need a quaternion of length 1: a quarter turn about z, (0, 0, 0.707, 0.707), gives
        // (0, 1, 0) as the first row.
        return FromAxes(
            new Vector3(1 - 2 * (y * y + z * z), 2 * (x * y + z * w), 2 * (x * z - y * w)) * scale.X,
            new Vector3(2 * (x * y - z * w), 1 - 2 * (z * z + x * x), 2 * (y * z + x * w)) * scale.Y,
            new Vector3(2 * (x * z + y * w), 2 * (y * z - x * w), 1 - 2 * (y * y + x * x)) * scale.Z,
            translation
        );
    }

    /// <summary>Transforms a point without a perspective divide.</summary>
    public readonly Vector3 MultiplyPoint3x4(Vector3 point) => MultiplyVector(point) + new Vector3(M41, M42, M43);

    /// <summary>Transforms a direction: the translation is left out.</summary>
    public readonly Vector3 MultiplyVector(Vector3 v) =>
        new(v.X * M11 + v.Y * M21 + v.Z * M31, v.X * M12 + v.Y * M22 + v.Z * M32, v.X * M13 + v.Y * M23 + v.Z * M33);

    public readonly Vector4 GetRow(int row) =>
        row switch
        {
            0 => new(M11, M12, M13, M14),
            1 => new(M21, M22, M23, M24),
            2 => new(M31, M32, M33, M34),
            3 => new(M41, M42, M43, M44),
            _ => throw NoSuchRow(row),
        };

    /// <summary>A copy with one row, counted from 0, replaced.</summary>
    public readonly Matrix4x4 SetRow(int row, Vector4 value) =>
        row switch
        {
            0 => new(value, GetRow(1), GetRow(2), GetRow(3)),
            1 => new(GetRow(0), value, GetRow(2), GetRow(3)),
            2 => new(GetRow(0), GetRow(1), value, GetRow(3)),
            3 => new(GetRow(0), GetRow(1), GetRow(2), value),
            _ => throw NoSuchRow(row),
        };

    /// <summary>The way back, for a matrix without perspective that doesn't flatten space.</summary>
    public readonly Matrix4x4 InvertAffine()
    {
        // These are the cofactors of the upper 3×3 part, already transposed, so dividing them by
        // the determinant gives the rows of its inverse.
        var x = new Vector3(M22 * M33 - M23 * M32, M13 * M32 - M12 * M33, M12 * M23 - M13 * M22);
        var y = new Vector3(M23 * M31 - M21 * M33, M11 * M33 - M13 * M31, M13 * M21 - M11 * M23);
        var z = new Vector3(M21 * M32 - M22 * M31, M12 * M31 - M11 * M32, M11 * M22 - M12 * M21);
        // A determinant of 0 gives infinity here, not an exception.
        var byDeterminant = 1 / (M11 * x.X + M12 * y.X + M13 * z.X);
        (x, y, z) = (x * byDeterminant, y * byDeterminant, z * byDeterminant);
        // The old translation is negated and sent through the inverted axes, because undoing has
        // to move back before it turns back.
        return FromAxes(x, y, z, x * -M41 + y * -M42 + z * -M43);
    }

    public static Matrix4x4 operator *(Matrix4x4 a, Matrix4x4 b) =>
        new(b.Multiply(a.GetRow(0)), b.Multiply(a.GetRow(1)), b.Multiply(a.GetRow(2)), b.Multiply(a.GetRow(3)));

    /// <summary>
    /// W decides how much of the translation counts: 1 for a point, 0 for a direction.
    /// </summary>
    readonly Vector4 Multiply(Vector4 v) =>
        new(
            v.X * M11 + v.Y * M21 + v.Z * M31 + v.W * M41,
            v.X * M12 + v.Y * M22 + v.Z * M32 + v.W * M42,
            v.X * M13 + v.Y * M23 + v.Z * M33 + v.W * M43,
            v.X * M14 + v.Y * M24 + v.Z * M34 + v.W * M44
        );

    static Matrix4x4 FromAxes(Vector3 x, Vector3 y, Vector3 z, Vector3 origin) =>
        new(new(x.X, x.Y, x.Z, 0), new(y.X, y.Y, y.Z, 0), new(z.X, z.Y, z.Z, 0), new(origin.X, origin.Y, origin.Z, 1));

    static ArgumentOutOfRangeException NoSuchRow(int row) => new(nameof(row), $"Value: {row}");
}
