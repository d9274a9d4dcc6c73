namespace Wrenfield.Dunmarrow.DMShared;

public static partial class Maths
{
    /// <summary>Above this a float no longer holds every whole number.</summary>
    const float LargestExactFloat = 16_777_216;

    /// <summary>The rounding of all scaled costs, incomes and ratings: to the nearest, halves upwards.</summary>
    /// <exception cref="OverflowException">The product is no number or doesn't fit.</exception>
    public static int MultiplyInt(int value, float multiplier)
    {
        // Single precision makes 10 × 0.35f exactly 3.5, as the designer meant it; double would round it down.
        var product = (float)(value * multiplier);
        return RoundHalfUp(Math.Abs(product) < LargestExactFloat ? product : (double)value * multiplier);
    }

    /// <inheritdoc cref="MultiplyInt(int, float)"/>
    public static int MultiplyInt(int value, double multiplier) => RoundHalfUp(value * multiplier);

    /// <summary>To the nearest, halves upwards: 2.5 gives 3 and -2.5 gives -2.</summary>
    public static int ToInt(float value) => RoundHalfUp(value);

    /// <summary>To the nearest, halves to the even neighbour: 2.5 gives 2 and 3.5 gives 4.</summary>
    public static int RoundToEven(float value) => checked((int)MathF.Round(value));

    public static float Clamp01(float value) => Math.Clamp(value, 0, 1);

    public static double Clamp01(double value) => Math.Clamp(value, 0, 1);

    /// <summary>Never leaves the range between the two values.</summary>
    public static float Lerp(float from, float to, float share) => from + (to - from) * Clamp01(share);

    /// <summary>How far the value lies between the two others, from 0 to 1.</summary>
    public static float InverseLerp(float from, float to, float value) =>
        from == to ? 0 : (float)Clamp01(((double)value - from) / ((double)to - from));

    public static bool AreEqual(float a, float b, float epsilon) => b - epsilon < a && b + epsilon > a;

    /// <summary>The remainder that is never negative.</summary>
    public static float Mod(float value, float modulus)
    {
        var remainder = value % modulus;
        return remainder < 0 ? remainder + modulus : remainder;
    }

    /// <summary>The step to a neighbouring cell of the diagonal board that a direction on the screen means.</summary>
    public static Int2 RoundDirectionToIntIndex(Vector2 direction)
    {
        // Stretched so that the eight neighbours share the circle about evenly.
        var step = (direction * 1.2796f).RoundToInt2();
        return Int2.Clamp(new(step.x - step.y, step.x + step.y), Int2.OneInverse, Int2.One);
    }

    public static Vector2 ScreenToWorldPoint(
        Vector2 screenPoint,
        Matrix4x4 cameraToWorldMatrix,
        Vector2 screenResolution,
        float orthographicSize
    )
    {
        const float viewDepth = -10;
        var inView = (screenPoint * 2 - screenResolution) / screenResolution.Y * orthographicSize;
        return cameraToWorldMatrix.MultiplyPoint3x4(new(inView.X, inView.Y, viewDepth)).ToVector2();
    }

    static int RoundHalfUp(double value)
    {
        if (value is not (>= int.MinValue - 0.5 and < int.MaxValue + 0.5))
            throw new OverflowException("Value was either too large or too small for an Int32.");

        var floor = Math.Floor(value);
        return (int)(value - floor >= 0.5 ? floor + 1 : floor);
    }
}
