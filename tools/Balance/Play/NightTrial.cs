using System.Text;

namespace Balance;

/// <summary>Some nights only, to try a change without waiting for the whole report.</summary>
public static class NightTrial
{
    /// <summary>
    /// Who begins with a little more wood builds in another order, and so elsewhere. Where a fence has its gap can decide a
    /// night, so a strength that suits only the reference player's own village is too high.
    /// </summary>
    static readonly int[] moreWood = [10, 20, 30, 50];

    public static string Table(BalanceTree tree, Range nights, int seeds)
    {
        var evenings = Evenings(tree);
        var elsewhere = moreWood.AsParallel().AsOrdered().Select(wood => Evenings(tree.Copy(), wood)).ToList();
        var lines = new string[Tuning.Nights + 1];
        Parallel.For(nights.Start.Value, nights.End.Value + 1, Cores.All, number => lines[number] = Line(number));
        return string.Join(
            '\n',
            lines
                .Where(line => line is not null)
                .Prepend("night  strength   all gear  Auto alone  all gear, built elsewhere")
        );

        string Line(int number)
        {
            var (day, line) = (number - 1, new StringBuilder($"{number, 5}  {NightStrengths.In(number), 8:0.00}"));
            var night = new SimulatedNight(tree, day);
            line.Append(
                $"  {night.Play(evenings[day], Effort.Full, seeds)}  {night.Play(evenings[day], Effort.AutoDefence, seeds)}"
            );
            foreach (var evening in elsewhere.Select(days => days[day]))
                line.Append($"  {night.Play(evening, Effort.Full, seeds)}");
            foreach (var (name, difficulty, daysAhead) in OtherPlayers.Harder)
            {
                if (day + daysAhead < evenings.Count)
                    line.Append(
                        $"  {name} {new SimulatedNight(tree, day, difficulty).Play(evenings[day + daysAhead], Effort.Full, seeds)}"
                    );
            }
            return line.AppendJoin("", night.Stalls.Select(stall => $"  {stall}")).ToString();
        }
    }

    static List<Account> Evenings(BalanceTree tree, int moreWood = 0)
    {
        var account = NewAccount.Make(tree, withTutorialNight: false);
        account.Village.resource.wood += moreWood;
        return new ReferencePlayer(tree, account).PlayAllDays().ConvertAll(day => day.Evening);
    }
}
