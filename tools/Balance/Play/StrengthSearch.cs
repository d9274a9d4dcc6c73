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

    /// <summary>The nights before are set by hand, because they must also suit players who do less.</summary>
    public const int FirstNight = Playthrough.FirstDays + 1;

    /// <summary>The whole table, with these nights searched anew.</summary>
    public string Table(IReadOnlyCollection<int> numbers)
    {
        var evenings = new ReferencePlayer(tree).PlayAllDays().ConvertAll(day => day.Evening);
        var strengths = Curve.Table(evenings.Count, day => NightStrengths.In(day + 1));
        Parallel.ForEach(numbers, Cores.All, number =>
            strengths[number - 1] = Search(strength => IsBearable(number, strength, evenings))
        );
        return string.Join(
            '\n',
            strengths
                .Chunk(10)
                .Select(row =>
                    string.Join(' ', row.Select(value => value.ToString("0.00'f,'", CultureInfo.InvariantCulture)))
                )
        );
    }

    /// <summary>How much more Nightmare may ask of a village that has everything, on each night with bosses.</summary>
    public string Bosses()
    {
        var evenings = new ReferencePlayer(tree).PlayAllDays().ConvertAll(day => day.Evening.WithAllGear(tree));
        var found = new float[Tuning.Nights / Nights.BossEvery];
        Parallel.For(0, found.Length, Cores.All, i =>
        {
            var day = (i + 1) * Nights.BossEvery - 1;
            var today = NightStrengths.MoreOnNightmare(day + 1);
            found[i] = Search(more =>
            {
                var copy = With(day + 1, night => Strengthen(night, more / today));
                return IsFair(new SimulatedNight(copy, day, Nights.Nightmare).Play(evenings[day], Effort.Full, seeds));
            });
        });
        return string.Join(' ', found.Select(value => value.ToString("0.00'f,'", CultureInfo.InvariantCulture)));
    }

    /// <summary>The greatest strength that is bearable, to a few per cent, and as the table can name it.</summary>
    static float Search(Predicate<float> isBearable)
    {
        var (low, high) = (Weakest, Strongest);
        for (var i = 0; i < Steps; i++)
        {
            var middle = MathF.Round(MathF.Sqrt(low * high), 2);
            if (isBearable(middle))
                low = middle;
            else
                high = middle;
        }
        return low;
    }

    bool IsBearable(int number, float strength, List<Account> evenings)
    {
        var copy = With(number, night => Nights.Weaken(night.unitModifierBase, strength));
        var day = number - 1;
        return IsFair(new SimulatedNight(copy, day).Play(evenings[day], Effort.Full, seeds))
            && (
                number > OtherPlayers.HarderNights
                || OtherPlayers.Harder.All(other =>
                    new SimulatedNight(copy, day, other.Difficulty)
                        .Play(evenings[day + other.DaysAhead], Effort.Full, seeds)
                        .AlwaysWon
                )
            );
    }

    static bool IsFair(NightSummary night) => night.AlwaysWon && night.MainHealthLeft >= HealthToKeep;

    static void Strengthen(NightBalanceData night, float more)
    {
        var modifier = night.difficulties[Nights.Nightmare].unitModifierMultiplier;
        modifier.healthMultiplier *= more;
        modifier.damageMultiplier *= more;
    }

    /// <summary>The data with another document of this night, so that other searches don't notice.</summary>
    BalanceTree With(int number, Action<NightBalanceData> change)
    {
        var (copy, id) = (tree.Copy(), Id.Night(number));
        var document = Json.DeserializeFast<NightBalanceData>(Json.SerializeFast(copy.Get<NightBalanceData>(id)));
        change(document);
        copy.Remove(id);
        copy.Add(id, document);
        return copy;
    }
}
