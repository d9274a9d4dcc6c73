/*
 * Tests rules about how other players must fare, by fighting simulated nights or reading the
 * reference player's own. Each rule becomes one row with what must happen, whether it holds and
 * what happens now. The villages come from the reference evenings, or from a new ReferencePlayer
 * with a poorer plan. Findings reports the rows that don't hold, Table prints them all, and both
 * share rows that are worked out once. Ranges and texts count nights from 1 but lists of evenings
 * from 0, and Fight converts between them.
 */
using System.Text;

namespace Balance;

/// <summary>
/// Players who choose otherwise than the reference player, with what must become of them so that choices matter.
/// </summary>
/// <param name="reference">All days of the reference player, with his nights.</param>
public sealed class OtherPlayers(BalanceTree tree, IReadOnlyList<Playthrough.Row> reference, int seeds)
{
    /// <summary>The higher difficulties, each with the days by which a village must be ahead to win the first nights there.</summary>
    public static readonly (string Name, int Difficulty, int DaysAhead)[] Harder =
    [
        ("Grim", 1, 5),
        ("Nightmare", Nights.Nightmare, 15),
    ];

    /// <summary>How many nights are to be won on the higher difficulties.</summary>
    public const int HarderNights = 30;

    /// <summary>The first night whose defeat isn't softened for a newcomer.</summary>
    const int FirstHardNight = 3;

    /// <summary>
    /// Warned sends the evenings of 2 and of 4 days earlier into the same night, so a night can
    /// count twice.
    /// </summary>
    static readonly int[] DaysBehind = [2, 4];

    /// <summary>Nights are counted from 1, as on the screen.</summary>
    static readonly Range MiddleNights = 6..30;

    /// <summary>
    /// Must and Today are read after "he" in a finding, so both begin with a verb: "he wins 3 of 8
    /// runs".
    /// </summary>
    sealed record Row(string Player, string Must, bool Holds, string Today);

    /// <summary>
    /// Entry i is the village that faces night i + 1.
    /// </summary>
    readonly Account[] referenceEvenings = [.. reference.Select(row => row.Day.Evening)];

    /// <summary>
    /// The first use runs all the simulations, later ones reuse the result. Later needs 45
    /// reference days, for 30 nights with a village 15 days ahead; with fewer it fails on an index.
    /// </summary>
    Row[] Rows => field ??= [BuildsNothing(), BuysHalf(), AutoAlone(), Warned(), AllGear(), .. Harder.Select(Later)];

    public IEnumerable<Finding> Findings() =>
        from row in Rows
        where !row.Holds
        select new Finding(row.Player, "must", $"{row.Must}, and today he {row.Today}");

    public string Table()
    {
        var table = new StringBuilder($"\n{"player", -48}  {"must", -48}  holds  today\n");
        foreach (var (player, must, holds, today) in Rows)
            table.AppendLine($"{player, -48}  {must, -48}  {(holds ? "yes" : "no"), -5}  {today}");
        return table.ToString();
    }

    /// <summary>
    /// Three days are played without a wish, but only night 3 is fought, so Fight returns a single
    /// summary. One won run is enough to break the rule.
    /// </summary>
    Row BuildsNothing()
    {
        var evenings = Evenings(new ReferencePlayer(tree) { Plan = [] }, FirstHardNight);
        var night = Fight(evenings, FirstHardNight..FirstHardNight, Effort.AutoDefence)[0];
        return new(
            "builds nothing, Auto alone",
            $"loses night {FirstHardNight}",
            night.Wins == 0,
            $"wins {night.Wins} of {night.Runs} runs"
        );
    }

    Row BuysHalf()
    {
        const int lastNight = 7;
        // Places count from 0, so the first, third and fifth wishes stay. One night of the seven
        // without a won run fulfils the rule, whatever the others bring.
        var everySecond = Wishes.All().Where((_, place) => place % 2 == 0);
        var evenings = Evenings(new ReferencePlayer(tree) { Plan = everySecond }, lastNight);
        var nights = Fight(evenings, 1..lastNight, Effort.AutoDefence);
        return new(
            "buys every second wish, Auto alone",
            $"loses by night {lastNight}",
            nights.Any(night => night.Wins == 0),
            Wins(nights)
        );
    }

    /// <summary>
    /// All runs of the 25 nights count together, not each night alone: of 100 runs, 75 wins still
    /// hold and 76 don't.
    /// </summary>
    Row AutoAlone()
    {
        var nights = Fight(referenceEvenings, MiddleNights, Effort.AutoDefence);
        return new(
            "reference village, Auto alone",
            $"loses a quarter of his runs of nights {MiddleNights.Start} to {MiddleNights.End}",
            nights.Sum(night => night.Wins) <= 0.75 * nights.Sum(night => night.Runs),
            Wins(nights)
        );
    }

    /// <summary>The game tells whoever is too weak for a night that automatic defence alone will lose it.</summary>
    Row Warned()
    {
        // Day counts from 0 here. With behind 2 and day 5, night 6 meets the evening of the fourth
        // day, and the pair stays only if the game would warn that player.
        var warned =
            from behind in DaysBehind
            from day in Enumerable.Range(behind, reference.Count - behind)
            let evening = referenceEvenings[day - behind]
            let wanted = PowerRatingRules.GetRequirement(
                tree.Get<NightBalanceData>(Id.Night(day + 1)),
                difficultyIndex: 0
            )
            where
                tree.Misc.nightPowerRatingModifiers.IsTooWeak(
                    PowerRatingRules.GetScale(wanted, evening.PowerRating(tree))
                )
            select (day, evening);
        var nights = warned
            .ToList()
            .AsParallel()
            .Select(night => new SimulatedNight(tree, night.day).Decide(night.evening, Effort.AutoDefence, seeds))
            .ToList();
        // A night is lost when fewer than half its runs are won: 2 of 5 is lost, 2 of 4 isn't. Of
        // 20 warned nights 18 must be lost; without any warned night the rule holds.
        var lost = nights.Count(night => 2 * night.Wins < night.Runs);
        return new(
            "some days behind and warned, Auto alone",
            "loses nine of ten such nights",
            10 * lost >= 9 * nights.Count,
            $"loses {lost} of {nights.Count}"
        );
    }

    Row AllGear()
    {
        var nights = reference.Select(row => row.OnTime).ToList();
        // Nothing is fought again, the nights come from the reference rows. More than a third must
        // be close: of 30 nights 11 are enough, 10 aren't.
        var close = nights.Count(night => night.MainHealthLeft is >= 0.3f and <= 0.9f);
        return new(
            "reference village, Auto, skills and all gear",
            $"wins all {nights.Count}, a third with 30 to 90 % left",
            nights.All(night => night.AlwaysWon) && 3 * close > nights.Count,
            $"{Wins(nights)}, {close} nights with 30 to 90 % left"
        );
    }

    Row Later((string Name, int Difficulty, int DaysAhead) other)
    {
        // Cutting off the first evenings moves the village ahead: with 5 days, night 1 meets the
        // evening of day 6 and night 30 that of day 35.
        var nights = Fight(referenceEvenings[other.DaysAhead..], 1..HarderNights, Effort.Full, other.Difficulty);
        return new(
            $"the same, with the village of {other.DaysAhead} days later",
            $"wins nights 1 to {HarderNights} on {other.Name}",
            nights.All(night => night.AlwaysWon),
            Wins(nights)
        );
    }

    /// <summary>
    /// Each call of PlayDay moves the same player on by a day, so every table needs a new player.
    /// </summary>
    static Account[] Evenings(ReferencePlayer player, int days) => Curve.Table(days, _ => player.PlayDay().Evening);

    /// <param name="evenings">One for each night, from the first on.</param>
    NightSummary[] Fight(IReadOnlyList<Account> evenings, Range nights, Effort effort, int difficulty = 0)
    {
        // Both ends of the range are fought, unlike in a slice: 6..30 becomes days 5 to 29, which
        // makes 25 summaries.
        var (first, last) = (nights.Start.Value - 1, nights.End.Value - 1);
        var played = new NightSummary[last - first + 1];
        // Each night writes only its own slot, so the threads need no lock and the results stay in
        // order.
        Parallel.For(first, last + 1, Cores.All, day =>
            played[day - first] = new SimulatedNight(tree, day, difficulty).Play(evenings[day], effort, seeds)
        );
        return played;
    }

    static string Wins(IReadOnlyList<NightSummary> nights) =>
        $"wins {nights.Sum(night => night.Wins)} of {nights.Sum(night => night.Runs)} runs";
}
