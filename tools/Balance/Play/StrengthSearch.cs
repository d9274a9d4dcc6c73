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

    /// <summary>Up to this night one can still be a day late and leave all to the automatic defence.</summary>
    const int LastGentleNight = 5;

    public string Table()
    {
        var player = new ReferencePlayer(tree);
        var newcomer = NewAccount.Make(tree, withTutorialNight: false);
        var evenings = player.PlayAllDays().ConvertAll(day => day.Evening);
        var strengths = new float[evenings.Count];
        var nights = Curve.Table(evenings.Count, OwnNight);
        Parallel.For(0, evenings.Count, day =>
        {
            var (night, document) = nights[day];
            var evening = evenings[day].Copy();
            if (day is > 0 and < LastGentleNight)
                evening.Village.building = evenings[day - 1].Copy().Village.building;
            var (account, effort, healthToKeep) = day switch
            {
                0 => (newcomer, Effort.None, 0.75f),
                < LastGentleNight => (evening, Effort.AutoDefence, 0.4f),
                _ => (evening, Effort.Full, 0.6f),
            };
            strengths[day] = Search(strength =>
            {
                Nights.Weaken(document.unitModifierBase, strength);
                var summary = night.Play(account, effort, seeds);
                return summary.AlwaysWon && summary.MainHealthLeft >= healthToKeep;
            });
        });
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
    (SimulatedNight Night, NightBalanceData Document) OwnNight(int day)
    {
        var (copy, id) = (tree.Copy(), Id.Night(day + 1));
        var document = Json.DeserializeFast<NightBalanceData>(Json.SerializeFast(copy.Get<NightBalanceData>(id)));
        copy.Remove(id);
        copy.Add(id, document);
        return (new SimulatedNight(copy, day), document);
    }
}
