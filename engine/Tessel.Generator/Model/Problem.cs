using Microsoft.CodeAnalysis;

namespace Tessel.Generator;

/// <summary>The value is the number of the diagnostic: <c>TSL001</c> and so on.</summary>
enum Rule
{
    OrderMismatch = 1,
    SameAccessor = 2,
    WrongField = 3,
    MissingService = 4,
    MissingChild = 5,
    UnclearName = 6,
    Unlisted = 7,
}

/// <summary>A fault in the declarations. It names its type and not its line, so moving lines about changes no model.</summary>
sealed record Problem(Rule Rule, string Path, string TypeName, string Message)
{
    public Problem(Rule rule, TypeModel where, string message)
        : this(rule, where.Path, where.Name, message) { }

    public static void Report(SourceProductionContext target, Items<Problem> problems, Compilation compilation)
    {
        if (problems.Count == 0)
            return;

        var trees = compilation.SyntaxTrees.ToLookup(tree => tree.FilePath);
        foreach (var ofOneType in problems.Distinct().GroupBy(problem => (problem.Path, problem.TypeName)))
        {
            var location = trees[ofOneType.Key.Path]
                .SelectMany(tree => SourceReader.TopLevelTypes(tree.GetRoot(target.CancellationToken)))
                .FirstOrDefault(type => type.Identifier.Text == ofOneType.Key.TypeName)
                ?.Identifier.GetLocation();
            foreach (var problem in ofOneType)
                target.ReportDiagnostic(Diagnostic.Create(Describe(problem.Rule), location, problem.Message));
        }
    }

    static DiagnosticDescriptor Describe(Rule rule) =>
        new(
            $"TSL{(int)rule:000}",
            rule.ToString(),
            "{0}",
            "Tessel",
            DiagnosticSeverity.Error,
            isEnabledByDefault: true
        );
}
