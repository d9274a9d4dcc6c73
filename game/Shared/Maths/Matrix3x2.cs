namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A placement in the plane. In a × b, a is applied first; (M31, M32) is the translation.</summary>
public record struct Matrix3x2
{
    public float M11;
    public float M12;
    public float M21;
    public float M22;
    public float M31;
    public float M32;

    public Matrix3x2(float m11, float m12, float m21, float m22, float m31, float m32) =>
        (M11, M12, M21, M22, M31, M32) = (m11, m12, m21, m22, m31, m32);

    public static Matrix3x2 Identity => new(1, 0, 0, 1, 0, 0);

    /// <summary>Rotates, then scales along the parent's axes, then translates.</summary>
    public static Matrix3x2 CreateTRS(Vector2 position, float radians, Vector2 scale)
    {
        var (cos, sin) = CosAndSin(radians);
        return new(scale.X * cos, scale.Y * sin, -scale.X * sin, scale.Y * cos, position.X, position.Y);
    }

    public readonly Vector2 GetTranslation() => new(M31, M32);

    public readonly float GetRotation() => (float)Maths.Atan2(M12, M22);

    /// <summary>Where the x axis faces once mirroring and negative scales are counted in.</summary>
    public readonly float GetScaledRotation() => (float)Maths.Atan2(M12, M11 < 0 ? -Math.Abs(M22) : Math.Abs(M22));

    public readonly Vector2 GetScale() => GetStretch() * new Vector2(Math.Sign(M11), Math.Sign(M22));

    /// <summary>The scale without its signs.</summary>
    public readonly Vector2 GetStretch() => new(new Vector2(M11, M21).Length(), new Vector2(M12, M22).Length());

    public readonly Matrix3x2 SetScaleAndRotation(Vector2 scale, float radians) =>
        CreateTRS(GetTranslation(), radians, scale);

    public readonly Matrix3x2 SetRotation(float radians) => SetScaleAndRotation(GetScale(), radians);

    public readonly Matrix3x2 SetScale(Vector2 scale) => SetScaleAndRotation(scale, GetRotation());

    public readonly Vector2 MultiplyPoint(Vector2 p) => new(p.X * M11 + p.Y * M21 + M31, p.X * M12 + p.Y * M22 + M32);

    public static Matrix3x2 operator *(Matrix3x2 a, Matrix3x2 b) =>
        new(
            a.M11 * b.M11 + a.M12 * b.M21,
            a.M11 * b.M12 + a.M12 * b.M22,
            a.M21 * b.M11 + a.M22 * b.M21,
            a.M21 * b.M12 + a.M22 * b.M22,
            a.M31 * b.M11 + a.M32 * b.M21 + b.M31,
            a.M31 * b.M12 + a.M32 * b.M22 + b.M32
        );

    // Quarter turns are exact within a thousandth of a degree, so that turned rectangles keep straight edges.
    static (float Cos, float Sin) CosAndSin(float radians)
    {
        const float tolerance = 0.001f * Maths.DegreesToRadians;
        var angle = Math.Abs(radians) < MathF.Tau ? radians : radians % MathF.Tau;

        if (Maths.AreEqual(angle, 0, tolerance))
            return (1, 0);
        if (Maths.AreEqual(angle, MathF.PI / 2, tolerance))
            return (0, 1);
        if (Maths.AreEqual(angle, MathF.PI, tolerance))
            return (-1, 0);
        if (Maths.AreEqual(angle, MathF.PI * 3 / 2, tolerance))
            return (0, -1);
        return ((float)Maths.Cos(angle), (float)Maths.Sin(angle));
    }
}
