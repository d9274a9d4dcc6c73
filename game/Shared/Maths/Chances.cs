using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Dunmarrow.DMShared;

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
