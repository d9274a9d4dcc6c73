namespace Wrenfield.Dunmarrow.DMShared;

// The platform's sine differs in its last bits between systems, and a replay must not. These series use only
// operations whose results IEEE 754 fixes, and are far more exact than the floats that the rules keep.
public static partial class Maths
{
    public const float DegreesToRadians = 0.017453292f;
    public const float RadiansToDegrees = 57.29578f;

    const double QuarterTurn = Math.PI / 2;

    public static double Sin(double radians) => SinAfterQuarterTurns(radians, 0);

    public static double Cos(double radians) => SinAfterQuarterTurns(radians, 1);

    /// <summary>The angle of the point (x, y), from -π to π; 0 for the origin.</summary>
    public static double Atan2(double y, double x)
    {
        var (rise, run) = (Math.Abs(y), Math.Abs(x));
        if (rise == 0 && run == 0)
            return 0;

        var angle = rise <= run ? AtanUpToOne(rise / run) : QuarterTurn - AtanUpToOne(run / rise);
        if (x < 0)
            angle = Math.PI - angle;
        return y < 0 ? -angle : angle;
    }

    public static double Acos(double cosine) => Atan2(Math.Sqrt((1 - cosine) * (1 + cosine)), cosine);

    static double SinAfterQuarterTurns(double radians, int extraTurns)
    {
        var turns = Math.Round(radians / QuarterTurn);
        var rest = radians - turns * QuarterTurn;
        var quarter = ((long)turns + extraTurns) & 3;
        var value = quarter is 0 or 2 ? rest * Series(SinTerms, rest) : Series(CosTerms, rest);
        return quarter < 2 ? value : -value;
    }

    static double AtanUpToOne(double tangent)
    {
        const double tan15Degrees = 0.2679491924311227;
        const double tan30Degrees = 0.5773502691896257;

        if (tangent <= tan15Degrees)
            return tangent * Series(AtanTerms, tangent);

        // The series is only quick near 0, so larger angles are measured from 30 degrees.
        var rest = (tangent - tan30Degrees) / (1 + tangent * tan30Degrees);
        return Math.PI / 6 + rest * Series(AtanTerms, rest);
    }

    /// <summary>terms[0] + terms[1] x² + terms[2] x⁴ + …</summary>
    static double Series(double[] terms, double x)
    {
        var (square, sum) = (x * x, 0.0);
        for (var i = terms.Length - 1; i >= 0; i--)
            sum = sum * square + terms[i];
        return sum;
    }

    static readonly double[] SinTerms = [1, -1.0 / 6, 1.0 / 120, -1.0 / 5040, 1.0 / 362880, -1.0 / 39916800];
    static readonly double[] CosTerms =
    [
        1,
        -1.0 / 2,
        1.0 / 24,
        -1.0 / 720,
        1.0 / 40320,
        -1.0 / 3628800,
        1.0 / 479001600,
    ];
    static readonly double[] AtanTerms = [1, -1.0 / 3, 1.0 / 5, -1.0 / 7, 1.0 / 9, -1.0 / 11, 1.0 / 13, -1.0 / 15];
}
