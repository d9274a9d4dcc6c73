using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Dunmarrow.DMShared;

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

public static class Chances
{
    /// <summary>
    /// Whether something with this chance happens. It always takes one number, and a chance of 1 is certain although
    /// the number may be exactly 1.
    /// </summary>
    public static bool Roll(this IRandomNumberService random, float chance) =>
        random.GetRandomBetweenZeroAndOne() < chance || chance >= 1;

    /// <summary>
    /// Draws an entry by weight. When no entry has any weight it returns false and takes no number.
    /// </summary>
    public static bool TryDraw<T>(
        this IRandomNumberService random,
        IEnumerable<T> entries,
        Func<T, int> weightOf,
        [MaybeNullWhen(false)] out T drawn
    )
    {
        var candidates = entries.Where(entry => weightOf(entry) > 0).ToList();
        if (candidates.Count == 0)
        {
            drawn = default;
            return false;
        }
        var lot = random.GetRandomInteger(0, candidates.Sum(weightOf));
        drawn = candidates.First(entry => (lot -= weightOf(entry)) < 0);
        return true;
    }
}
