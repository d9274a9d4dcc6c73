namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>How much a production building holds, and how much of it a harvest takes.</summary>
public static class HarvestRules
{
    public const int MaxSharingPasses = 1000;

    /// <summary>
    /// How often a producer has grown something: once for each whole interval since the start. A start in the future,
    /// as after a village reset, gives none.
    /// </summary>
    public static int GetGrownStacks(GameTime now, GameTime start, int intervalSeconds, int maxStacks) =>
        intervalSeconds == 0 ? 0 : Math.Max(Math.Min((now.seconds - start.seconds) / intervalSeconds, maxStacks), 0);

    /// <summary>What was carried over plus what has grown since. Production bonuses don't raise the cap.</summary>
    public static Income Accumulate(BuildingBalanceValues template, Income carried, Income grown) =>
        Income.Min(carried + grown, template.meta.harvestIncome * template.meta.maxHarvestStacks);

    /// <summary>The part of a wish that the building can meet.</summary>
    public static Income Limit(Income wanted, Income held) => Income.Max(Income.Min(wanted, held), Income.Empty);

    /// <summary>Whether the building holds something and none of it has room in the storage.</summary>
    public static bool IsBlockedByStorage(Income held, Income freeStorage) =>
        held != Income.Empty && Limit(held, freeStorage) == Income.Empty;

    /// <summary>The real seconds until a building can be harvested; it is ready at 0 or less.</summary>
    public static long GetRemainingRealTimeSeconds(
        long lastHarvestUtcSeconds,
        int durationSeconds,
        long nowUtcSeconds
    ) => lastHarvestUtcSeconds + durationSeconds - nowUtcSeconds;

    /// <summary>
    /// Fills the free storage from the fullest buildings, levelling each down to the next, so that they are left as
    /// even as can be. Adds to <paramref name="taken"/> and leaves the rest in <paramref name="held"/> and
    /// <paramref name="freeStorage"/>. False when it gave up after <see cref="MaxSharingPasses"/>.
    /// </summary>
    public static bool TryShareOut(
        List<(BuildingId Id, Income Income)> held,
        ref Income freeStorage,
        Dictionary<BuildingId, Income> taken
    )
    {
        freeStorage = Income.Max(freeStorage, Income.Empty);
        var fullest = new List<int>();

        for (var pass = 0; pass < MaxSharingPasses; pass++)
        {
            var lead = FindFullest(held, kindsWithRoom: Income.Min(Income.One, freeStorage), fullest);
            if (fullest.Count == 0)
                return true;

            var total = Limit(lead * fullest.Count, freeStorage);
            var share = total / fullest.Count;
            var rest = total % fullest.Count;
            freeStorage -= total;

            foreach (var index in fullest)
            {
                var extra = Income.Min(rest, Income.One);
                rest -= extra;

                var amount = share + extra;
                if (amount == Income.Empty)
                    continue;

                var (id, income) = held[index];
                held[index] = (id, income - amount);
                taken[id] = taken.GetValueOrDefault(id) + amount;
            }
        }

        return false;
    }

    /// <summary>Lists the buildings that tie for the most and returns their lead over the next fullest.</summary>
    static Income FindFullest(List<(BuildingId Id, Income Income)> held, Income kindsWithRoom, List<int> fullest)
    {
        fullest.Clear();
        Income top = Income.Empty;
        Income second = Income.Empty;

        for (var index = 0; index < held.Count; index++)
        {
            var income = held[index].Income * kindsWithRoom;
            if (income > top)
            {
                (top, second) = (income, top);
                fullest.Clear();
                fullest.Add(index);
            }
            else if (income == top && income != Income.Empty)
                fullest.Add(index);
            else if (income > second)
                second = income;
        }

        return top - second;
    }
}
