namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The one source of chance. Each call takes the next number, so the order of calls is part of the rules.</summary>
public interface IRandomNumberService
{
    /// <summary>Draws a number from min up to, but not including, max.</summary>
    int GetRandomInteger(int min, int max);

    int GetRandomInteger();
    float GetRandomBetweenZeroAndOne();
    double GetRandomDouble(float min, float max);
    double GetRandomDouble();
}

/// <summary>Knuth's subtractive generator. It is written out here because replays depend on every number it gives.</summary>
public sealed class RandomNumberService : IRandomNumberService
{
    const int Modulus = int.MaxValue;
    const int SeedConstant = 161_803_398;
    const int Length = 55;

    // The places are counted from 1, as in the book.
    readonly int[] table = new int[Length + 1];
    int leading;
    int trailing;

    public RandomNumberService(int seed) => Reseed(seed);

    public void Reseed(int seed)
    {
        (leading, trailing) = (0, 21);
        var previous = SeedConstant - (seed == int.MinValue ? int.MaxValue : Math.Abs(seed));
        var current = 1;
        table[Length] = previous;
        for (var i = 1; i < Length; i++)
        {
            table[21 * i % Length] = current;
            (previous, current) = (current, Subtract(previous, current));
        }

        for (var pass = 0; pass < 4; pass++)
        for (var i = 1; i <= Length; i++)
            table[i] = Subtract(table[i], table[1 + (i + 30) % Length]);
    }

    public int GetRandomInteger()
    {
        (leading, trailing) = (leading % Length + 1, trailing % Length + 1);
        var difference = Subtract(table[leading], table[trailing]);
        return table[leading] = Math.Min(difference, Modulus - 1);
    }

    public int GetRandomInteger(int min, int max)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(min, max);
        var range = (long)max - min;
        var share = range <= int.MaxValue ? GetRandomDouble() : GetShareOfLargeRange();
        return (int)((long)(share * range) + min);
    }

    public float GetRandomBetweenZeroAndOne() => GetRandomInteger() * (1f / 2_147_483_648f);

    public double GetRandomDouble() => GetRandomInteger() * (1.0 / Modulus);

    public double GetRandomDouble(float min, float max) => GetRandomDouble() * (max - min) + min;

    /// <summary>One number has 31 bits; a second gives the sign.</summary>
    double GetShareOfLargeRange()
    {
        double number = GetRandomInteger();
        if (GetRandomInteger() % 2 == 0)
            number = -number;
        return (number + (Modulus - 1)) / (2.0 * Modulus - 1);
    }

    static int Subtract(int a, int b) => a - b < 0 ? a - b + Modulus : a - b;
}
