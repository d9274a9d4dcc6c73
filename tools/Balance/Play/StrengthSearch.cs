using System.Globalization;

namespace Balance;

/// <summary>
/// Finds how strong the enemies of each night may be, as <see cref="NightStrengths"/> lists it. What players do by day
/// doesn't depend on that strength, so each night is searched for itself.
/// </summary>
public sealed class StrengthSearch(BalanceTree tree, int seeds)
{
    const int Steps = 5;
    const float Weakest = 0.5f;
    const float Strongest = 3.2f;

    /// <summary>What the reference player should keep of his main building.</summary>
    const float HealthToKeep = 0.6f;

    /// <summary>The first nights are set by hand, because they must also suit players who do less.</summary>
    public const int FirstNight = 6;

    /// <summary>The whole table, with these nights searched anew.</summary>
    public string Table(IReadOnlyCollection<int> numbers)
    {
        var evenings = new ReferencePlayer(tree).PlayAllDays().ConvertAll(day => day.Evening);
        var strengths = Curve.Table(evenings.Count, day => NightStrengths.In(day + 1));
        var nights = numbers.Select(OwnNight).ToList();
        Parallel.ForEach(nights, each => strengths[each.Day] = Search(strength =>
            {
                Nights.Weaken(each.Document.unitModifierBase, strength);
                var summary = each.Night.Play(evenings[each.Day], Effort.Full, seeds);
                return summary.AlwaysWon && summary.MainHealthLeft >= HealthToKeep;
            }));
        return string.Join(
            '\n',
            strengths
                .Chunk(10)
                .Select(row =>
                    string.Join(' ', row.Select(value => value.ToString("0.00'f,'", CultureInfo.InvariantCulture)))
                )
        );
    }

    /// <summary>The greatest strength that is bearable, to a few per cent.</summary>
    static float Search(Func<float, bool> isBearable)
    {
        var (low, high) = (Weakest, Strongest);
        for (var i = 0; i < Steps; i++)
        {
            var middle = MathF.Sqrt(low * high);
            if (isBearable(middle))
                low = middle;
            else
                high = middle;
        }
        return MathF.Floor(low * 100) / 100;
    }

    /// <summary>A night whose document can be changed without a trace in the others.</summary>
    (int Day, SimulatedNight Night, NightBalanceData Document) OwnNight(int number)
    {
        var (copy, id) = (tree.Copy(), Id.Night(number));
        var document = Json.DeserializeFast<NightBalanceData>(Json.SerializeFast(copy.Get<NightBalanceData>(id)));
        copy.Remove(id);
        copy.Add(id, document);
        return (number - 1, new SimulatedNight(copy, number - 1), document);
    }
}
