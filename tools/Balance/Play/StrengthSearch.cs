using System.Globalization;

namespace Balance;

/// <summary>
/// Finds how strong the enemies of each night may be, as <see cref="NightStrengths"/> lists it. What players do by day
/// doesn't depend on that strength, so each night is searched for itself.
/// </summary>
public sealed class StrengthSearch(BalanceTree tree, int seeds)
{
    const int Steps = 4;
    const float Weakest = 0.6f;
    const float Strongest = 3f;

    /// <summary>What the reference player should keep of his main building.</summary>
    const float HealthToKeep = 0.6f;

    /// <summary>The first nights are set by hand, because they must also suit players who do less.</summary>
    public const int FirstNight = 6;

    /// <summary>The whole table, with these nights searched anew.</summary>
    public string Table(IReadOnlyCollection<int> numbers)
    {
        var evenings = new ReferencePlayer(tree).PlayAllDays().ConvertAll(day => day.Evening);
        var strengths = Curve.Table(evenings.Count, day => NightStrengths.In(day + 1));
        Parallel.ForEach(numbers, number => strengths[number - 1] = Search(number, evenings));
        return string.Join(
            '\n',
            strengths
                .Chunk(10)
                .Select(row =>
                    string.Join(' ', row.Select(value => value.ToString("0.00'f,'", CultureInfo.InvariantCulture)))
                )
        );
    }

    /// <summary>The greatest strength that is bearable, to a few per cent, and as the table can name it.</summary>
    float Search(int number, List<Account> evenings)
    {
        var (low, high) = (Weakest, Strongest);
        for (var i = 0; i < Steps; i++)
        {
            var middle = MathF.Round(MathF.Sqrt(low * high), 2);
            if (IsBearable(number, middle, evenings))
                low = middle;
            else
                high = middle;
        }
        return low;
    }

    bool IsBearable(int number, float strength, List<Account> evenings)
    {
        var (copy, day) = (WithStrength(number, strength), number - 1);
        var summary = new SimulatedNight(copy, day).Play(evenings[day], Effort.Full, seeds);
        return summary.AlwaysWon
            && summary.MainHealthLeft >= HealthToKeep
            && (
                number > OtherPlayers.HarderNights
                || OtherPlayers.Harder.All(other =>
                    new SimulatedNight(copy, day, other.Difficulty)
                        .Play(evenings[day + other.DaysAhead], Effort.Full, seeds)
                        .AlwaysWon
                )
            );
    }

    /// <summary>The data with another document of this night, so that other searches don't notice.</summary>
    BalanceTree WithStrength(int number, float strength)
    {
        var (copy, id) = (tree.Copy(), Id.Night(number));
        var document = Json.DeserializeFast<NightBalanceData>(Json.SerializeFast(copy.Get<NightBalanceData>(id)));
        Nights.Weaken(document.unitModifierBase, strength);
        copy.Remove(id);
        copy.Add(id, document);
        return copy;
    }
}
