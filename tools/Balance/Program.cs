/*
 * Runs one task chosen by the command line and returns its exit code: 0 when it went through, 1
 * when findings or a refused wish stop it, 2 when the arguments fit no command. Build and Play
 * validate a fresh tree before anything else and go no further on an error. Tune, TuneBosses, Try
 * and Judge skip that validation and only print what they find, so their 0 says nothing about the
 * balance.
 */
using Balance;

// Handed to each search and playthrough started here, so more seeds give steadier means but cost
// more simulated nights.
const int Seeds = 3;
const string Usage = """
    Balance build [folder]   validates the data and writes them, by default to content/balance
    Balance check            validates them and plays the first ten days
    Balance report [days]    plays all days, or the first ones, and prints a table
    Balance nights 12 18     plays only these, for those who live in the reference player's village
    Balance rules news 12 18 only these of the rules news, goals, uses, choices and raids, on these nights
    Balance tune [nights]    searches how strong the enemies of each night may be, for NightStrengths.cs
    Balance tune bosses      does so for the boss nights on Nightmare
    Balance save <folder> "day 4" "gold 100" ...
                             writes an account for the new players of a game server (--prepared)
    """;

// The arms are tried from the top. So --help wins wherever it stands, and "tune bosses" must come
// before the general "tune", which would parse "bosses" as a number. A day count of 0 or above
// Tuning.Nights fits no arm and ends in Fail.
return args switch
{
    _ when args.Contains("--help") => Help(),
    ["build"] => Build(ContentFolder.Balance),
    ["build", var folder] when !folder.StartsWith('-') => Build(folder),
    ["check"] => Play(Playthrough.FirstDays, printsTable: false),
    ["report"] => Play(Tuning.Nights, printsTable: true),
    ["report", var days] when int.TryParse(days, out var count) && count is > 0 and <= Tuning.Nights => Play(
        count,
        printsTable: true
    ),
    ["nights", var first, var last] when int.TryParse(first, out var from) && int.TryParse(last, out var to) => Try(
        from..to
    ),
    ["rules", .. var rules] => Judge(rules),
    ["tune", "bosses"] => TuneBosses(),
    ["tune", .. var nights] => Tune(nights),
    ["save", var folder, .. var wishes] => Save(folder, wishes),
    _ => Fail(),
};

// Only the static rules count here, so that a change in the fight can't stop a build.
static int Build(string folder)
{
    var tree = GameContent.Make();
    if (!Passes(Validator.Check(tree)))
        return 1;

    // The files are written while this message is put together, so the line can't be dropped as
    // mere output.
    Console.WriteLine($"Balance: {tree.Documents.Count()} documents, {TreeWriter.Write(tree, folder)} files changed.");
    return 0;
}

static int Tune(string[] nights)
{
    // Both ends are included, hence the + 1: from night 11 to night 50 there are 40.
    int[] numbers =
        nights.Length > 0
            ? Array.ConvertAll(nights, int.Parse)
            : [.. Enumerable.Range(StrengthSearch.FirstNight, Tuning.Nights - StrengthSearch.FirstNight + 1)];
    Console.WriteLine(new StrengthSearch(GameContent.Make(), Seeds).Table(numbers));
    return 0;
}

static int TuneBosses()
{
    Console.WriteLine(new StrengthSearch(GameContent.Make(), Seeds).Bosses());
    return 0;
}

static int Try(Range nights)
{
    Console.WriteLine(NightTrial.Table(GameContent.Make(), nights, Seeds));
    return 0;
}

/// <summary>
/// Checks the long game by the rules that are named, or by all. Numbers limit the nights on which choices are compared.
/// </summary>
static int Judge(string[] words)
{
    // "12 18" gives 12..18, "12" alone runs from 12 to the last night, and no number at all means
    // from night 1. Numbers between the first and the last are ignored.
    var numbers = words.Where(word => int.TryParse(word, out _)).Select(int.Parse).DefaultIfEmpty(1).ToList();
    // Keeps the order of LongGame.Rules and drops unknown words. If none is left, all rules are
    // judged.
    var rules = LongGame.Rules.Intersect(words, StringComparer.OrdinalIgnoreCase).ToList();
    var nights = numbers[0]..(numbers.Count > 1 ? numbers[^1] : Tuning.Nights);
    foreach (var verdict in LongGame.Judge(GameContent.Make(), rules.Count > 0 ? rules : LongGame.Rules, nights, Seeds))
        Console.WriteLine(verdict);
    return 0;
}

static int Save(string folder, string[] wishes)
{
    try
    {
        PreparedAccount.Write(wishes, folder);
        return 0;
    }
    catch (FormatException exception)
    {
        Console.Error.WriteLine(exception.Message);
        return 1;
    }
}

static int Play(int days, bool printsTable)
{
    var tree = GameContent.Make();
    if (!Passes(Validator.Check(tree)))
        return 1;

    var playthrough = new Playthrough(tree, days, Seeds);
    // The other players and the long-game rules need every night, so a shorter run leaves them
    // null and empty.
    var others = days == Tuning.Nights ? new OtherPlayers(tree, playthrough.Rows, Seeds) : null;
    List<Verdict> rules = days == Tuning.Nights ? [.. LongGame.Judge(tree, LongGame.Rules, 1..days, Seeds)] : [];
    if (printsTable)
    {
        Console.Write(playthrough.Table());
        Console.Write(others?.Table());
        Console.Write(UnusedRules.List(tree));
        rules.ForEach(Console.WriteLine);
    }
    // All findings go into one list, so that one run shows them all before it fails.
    if (
        !Passes([
            .. playthrough.Findings(),
            .. others?.Findings() ?? [],
            .. rules.SelectMany(rule => rule.Findings),
            .. RaidChecks.Findings(RaidChecks.Play(tree)),
            .. PictureChecks.Run(tree, Path.Combine(ContentFolder.Root, "art", "atlas.json")),
        ])
    )
        return 1;

    Console.WriteLine($"Balance: no errors in {tree.Documents.Count()} documents and {days} played days.");
    return 0;
}

// Prints warnings too, but only other findings make it false. An empty list passes.
static bool Passes(List<Finding> findings)
{
    findings.ForEach(Console.WriteLine);
    return findings.TrueForAll(finding => finding.IsWarning);
}

static int Fail()
{
    Console.Error.WriteLine(Usage);
    return 2;
}

static int Help()
{
    Console.WriteLine(Usage);
    return 0;
}
