namespace Balance;

/// <summary>What one of the rules for all sixty days found.</summary>
/// <param name="Notes">What a designer wants to see even where the rule holds.</param>
public sealed record Verdict(string Rule, IReadOnlyList<string> Notes, IReadOnlyList<string> Broken)
{
    public IEnumerable<Finding> Findings => Broken.Select(problem => new Finding(Rule, "must", problem));

    public override string ToString() =>
        string.Join(
            '\n',
            [$"\n{Rule}: {(Broken.Count == 0 ? "holds" : "not yet")}", .. Notes, .. Broken.Select(line => $"! {line}")]
        );
}

/// <summary>
/// The rules that keep the game giving until its last day. They are read off a player who leaves nothing out, and off
/// five who spend the modest reference player's income in different orders.
/// </summary>
public static class LongGame
{
    public static readonly string[] Rules = ["News", "Goals", "Uses", "Choices", "Raids"];

    /// <param name="rules">Some of <see cref="Rules"/>.</param>
    /// <param name="nights">Those on which choices are compared, counted from 1.</param>
    public static IEnumerable<Verdict> Judge(
        BalanceTree tree,
        IReadOnlyCollection<string> rules,
        Range nights,
        int seeds
    )
    {
        // The tree's provider was made before the last documents were added. A copy gets one that has them all.
        tree = tree.Copy();
        var busy = new ReferencePlayer(tree) { DoesAll = true, Plan = Wishes.Everything() }.PlayAllDays();
        if (rules.Contains("News"))
            yield return News.Judge(tree, busy);
        if (rules.Contains("Goals"))
            yield return Goals.Judge(tree, busy);
        if (rules.Contains("Uses"))
            yield return Uses.Judge(tree, busy);
        if (rules.Contains("Choices"))
            yield return new Choices(tree, nights, seeds).Judge();
        if (rules.Contains("Raids"))
            yield return Raids.Judge(tree);
    }
}
