using System.Text;

namespace Balance;

/// <summary>Some nights only, to try a change without waiting for the whole report.</summary>
public static class NightTrial
{
    public static string Table(BalanceTree tree, Range nights, int seeds)
    {
        var evenings = new ReferencePlayer(tree).PlayAllDays().ConvertAll(day => day.Evening);
        var lines = new string[Tuning.Nights + 1];
        Parallel.For(nights.Start.Value, nights.End.Value + 1, Cores.All, number => lines[number] = Line(number));
        return string.Join(
            '\n',
            lines.Where(line => line is not null).Prepend("night  strength   all gear  Auto alone")
        );

        string Line(int number)
        {
            var (day, line) = (number - 1, new StringBuilder($"{number, 5}  {NightStrengths.In(number), 8:0.00}"));
            var night = new SimulatedNight(tree, day);
            line.Append(
                $"  {night.Play(evenings[day], Effort.Full, seeds)}  {night.Play(evenings[day], Effort.AutoDefence, seeds)}"
            );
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
}
