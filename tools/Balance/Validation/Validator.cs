namespace Balance;

public sealed record Finding(string File, string Field, string Problem, bool IsWarning = false)
{
    public override string ToString() => $"{(IsWarning ? "warning: " : "")}{File}  {Field}  {Problem}";
}

/// <summary>Reads the finished records, not the code that made them. All rules run; one error doesn't hide the next.</summary>
public static class Validator
{
    static readonly Action<Inspection>[] RuleGroups =
    [
        ReferenceChecks.Run,
        RangeChecks.Run,
        BuildingChecks.Run,
        FighterChecks.Run,
        NightChecks.Run,
        TableChecks.Run,
        AccountChecks.Run,
        TextChecks.Run,
    ];

    /// <summary>Runs all rules, and returns their findings sorted by file and field.</summary>
    public static List<Finding> Check(BalanceTree tree)
    {
        var inspection = new Inspection(tree);
        // Missing values are looked for first, because the other rules read into the records without asking, as the
        // game does.
        foreach (
            var missing in inspection.Fields.Where(field =>
                field.Value is null && field.File.StartsWith("json/", StringComparison.Ordinal)
            )
        )
            inspection.Refuse(missing, "is missing");
        if (inspection.Findings.Count == 0)
        {
            foreach (var run in RuleGroups)
                run(inspection);
        }
        return
        [
            .. inspection
                .Findings.Distinct()
                .OrderBy(found => found.File, StringComparer.Ordinal)
                .ThenBy(found => found.Field, StringComparer.Ordinal),
        ];
    }
}

/// <summary>What the rules work on, and where they report.</summary>
sealed class Inspection(BalanceTree tree)
{
    public BalanceTree Tree => tree;

    public List<Finding> Findings { get; } = [];

    /// <summary>Every value of every document and of the new account.</summary>
    public List<Field> Fields { get; } =
    [
        .. tree.Documents.SelectMany(document => Field.AllIn(FileOf(document.id), document)),
        .. Field.AllIn(TreeWriter.PlayerFile, tree.NewAccount.Player),
        .. Field.AllIn(TreeWriter.VillageFile, tree.NewAccount.Village),
    ];

    public static string FileOf(string id) => id + ".json";

    /// <summary>Finds a document. Returns null for a wrong id, which the rules on references report.</summary>
    public T? Find<T>(TemplateId id)
        where T : IdData => tree.Find(id) as T;

    public void Refuse(Field field, string problem) => Findings.Add(new(field.File, field.Path, problem));

    public void Require(bool holds, IdData document, string field, string problem) =>
        Require(holds, FileOf(document.id), field, problem);

    public void Require(bool holds, string file, string field, string problem)
    {
        if (!holds)
            Findings.Add(new(file, field, problem));
    }
}
