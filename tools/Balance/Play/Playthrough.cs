using System.Text;

namespace Balance;

/// <summary>The reference player's days, with his nights played by the simulation, and what must hold for them.</summary>
public sealed class Playthrough
{
    /// <summary>The nights that are written by hand, and that the build server checks.</summary>
    public const int FirstDays = 10;

    const float LeastHealthLeft = 0.3f;
    const int LongestWaitSeconds = 4 * 60;
    const int NightsForTheLatePlayer = 2;

    /// <summary>So many nights are won by a newcomer who builds nothing and only watches.</summary>
    const int NightsForTheOnlooker = 1;

    /// <summary>From this night on a village that stays as it began must fall.</summary>
    const int FirstNightToLose = 5;

    /// <summary>Minutes of play within which the main building reaches levels 1, 2 and 3.</summary>
    static readonly int[] Pace = [7, 30, 75];

    /// <param name="Late">The same night with yesterday's buildings and only the automatic defence.</param>
    /// <param name="Idle">The same night with the village of a new account, whose player only watches.</param>
    /// <param name="Unguarded">The same night with today's village and nobody in it.</param>
    public sealed record Row(
        PlayedDay Day,
        int Rating,
        NightSummary OnTime,
        NightSummary Late,
        NightSummary Idle,
        NightSummary Unguarded,
        IReadOnlyList<string> Troubles
    );

    public Playthrough(BalanceTree tree, int days, int seeds)
    {
        var player = new ReferencePlayer(tree);
        var start = NewAccount.Make(tree, withTutorialNight: false);
        var played = Curve.Table(days, _ => player.PlayDay());
        var ratings = Array.ConvertAll(played, day => day.Evening.PowerRating(tree));
        var economy = Array.ConvertAll(played, day => EconomyRules.Broken(tree, day).ToList());
        var rows = new Row[days];
        Parallel.For(0, days, Cores.All, i =>
        {
            var (evening, late, deserted) = (played[i].Evening, played[i].Evening.Copy(), played[i].Evening.Copy());
            late.Village.building = (i == 0 ? start : played[i - 1].Evening).Village.building;
            deserted.Village.survivor.survivors.Clear();
            var night = new SimulatedNight(tree, played[i].Number);
            rows[i] = new(
                played[i],
                ratings[i],
                night.Play(evening, Effort.Full, seeds),
                night.Play(late, Effort.AutoDefence, i < NightsForTheLatePlayer ? seeds : 1),
                night.Play(start, Effort.None, i < NightsForTheOnlooker ? 3 * seeds : 1),
                night.Play(deserted, Effort.None, seeds: 1),
                [.. night.Stalls, .. economy[i]]
            );
        });
        Rows = rows;
    }

    public IReadOnlyList<Row> Rows { get; }

    /// <summary>The day and the seconds of play at whose end the main building had this level.</summary>
    public (int Day, int Seconds)? Reaches(int mainLevel) =>
        Rows.FirstOrDefault(row => row.Day.MainLevel >= mainLevel)?.Day is { } day
            ? (day.Number, day.RealSeconds + Rows.Take(day.Number).Sum(row => row.Day.RealSeconds + row.OnTime.Seconds))
            : null;

    public IEnumerable<Finding> Findings()
    {
        foreach (var (day, _, onTime, late, idle, unguarded, troubles) in Rows)
        {
            var file = Inspection.FileOf(day.Night.value);
            if (!onTime.AlwaysWon || onTime.MainHealthLeft < LeastHealthLeft)
                yield return new(file, "waves", $"the reference player wins {onTime}");
            if (day.Number < NightsForTheLatePlayer && !late.AlwaysWon)
                yield return new(file, "waves", $"a player who is a day late wins {late}");
            if (day.Number < NightsForTheOnlooker && !idle.AlwaysWon)
                yield return new(file, "waves", $"a newcomer who only watches wins {idle}");
            if (onTime.Crowd < LeastCrowd(day.Number + 1))
                yield return new(file, "waves", $"has {onTime.Crowd} enemies at its peak");
            foreach (var trouble in troubles)
                yield return new(file, "waves", trouble);
            if (unguarded.Wins > 0)
                yield return new(file, "waves", "is won without a single guard");
            if (day.Number + 1 >= FirstNightToLose && idle.Wins > 0)
                yield return new(file, "waves", "is won without building anything");
            if (day.LongestWait > LongestWaitSeconds)
                yield return new(file, "day", $"the reference player waits {Clock(day.LongestWait)} for his next step");
            foreach (var trouble in day.Troubles)
                yield return new(file, "day", $"the reference player: {trouble}");
        }

        var playedSeconds = Rows.Sum(row => row.Day.RealSeconds + row.OnTime.Seconds);
        foreach (var (i, minutes) in Pace.Index())
        {
            if ((Reaches(i + 1)?.Seconds ?? playedSeconds) > minutes * 60)
                yield return new(
                    Inspection.FileOf(Id.Building("MainBuilding", i + 1).value),
                    "balanceValues.meta.cost",
                    $"isn't reached within {minutes} minutes of play"
                );
        }
    }

    public string Table()
    {
        var table = new StringBuilder(
            "day   play   wait  main  rating  crowd  length    on time  a day late    watching  bought\n"
        );
        foreach (var (day, rating, onTime, late, idle, _, _) in Rows)
        {
            var bought = day
                .Bought.CountBy(name => name)
                .Select(item => item.Value > 1 ? $"{item.Key}×{item.Value}" : item.Key);
            var line =
                $"{day.Number, 3}  {Clock(day.RealSeconds), 5}  {Clock(day.LongestWait), 5}  {day.MainLevel, 4}  {rating, 6}  {onTime.Crowd, 5}  {Clock(onTime.Seconds), 6} {onTime, 10}  {late, 10}  {idle, 10}";
            table.AppendLine($"{line}  {string.Join(", ", bought)}".TrimEnd());
        }
        for (var level = 1; Reaches(level) is var (day, seconds); level++)
            table.AppendLine(
                FormattableString.Invariant($"main building {level} after {seconds / 60} minutes (day {day})")
            );
        return table.ToString();
    }

    /// <summary>Returns how many enemies must live at the same time in the night with this number.</summary>
    static int LeastCrowd(int night) =>
        night switch
        {
            >= 15 => 80,
            >= 5 => 30,
            _ => 0,
        };

    static string Clock(int seconds) => $"{seconds / 60}:{seconds % 60:00}";
}
