/*
 * Sets up the steps from syntax trees to written sources and reported problems. Declarations in
 * the compilation's own trees and those read from notes become one Catalog, from which the
 * families write their outputs. Those outputs bring systems of their own, so the SystemCatalog is
 * built after them, and the factories and the check for unlisted systems come after that. Sources
 * are added per output, while the problems of all steps are gathered and reported together.
 */
using Microsoft.CodeAnalysis;

namespace Tessel.Generator;

/// <summary>
/// Writes all that follows from the declarations. It reads syntax only, and each step hands on a model that compares
/// by value, so an edit stops at the first step whose result it leaves alone.
/// </summary>
[Generator]
public sealed class DeclarationGenerator : IIncrementalGenerator
{
    /// <summary>Families that need one context only. They run again when that context changes.</summary>
    static readonly Func<ContextModel, Output?>[] ContextFamilies =
    [
        EntityFamily.Write,
        ContextFamily.Write,
        LookupFamily.Write,
        LifecycleFamily.Write,
        StatFamily.Write,
        MenuFamily.Write,
        ListenerFamily.Write,
        ActionFamily.Write,
    ];

    /// <summary>Families that look across contexts or at records. They run again when any declaration changes.</summary>
    static readonly Func<Catalog, Output?>[] ProjectFamilies =
    [
        TypedIdFamily.Write,
        IndexNameFamily.Write,
        ListenerOrderFamily.Write,
        RequestFamily.Write,
        EventMessageFamily.Write,
        CommunityDataFamily.Write,
        ComponentViewFamily.Write,
        DeclarationNote.Write,
    ];

    /// <summary>
    /// Runs once to describe the steps. The lambdas run later and again after edits, so they should
    /// depend on nothing but their input.
    /// </summary>
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        // The compilation changes with each edit, but the trees of untouched files stay the same
        // objects, so only the edited file is read again.
        var own = context
            .CompilationProvider.SelectMany((compilation, _) => compilation.SyntaxTrees)
            .Select((tree, cancellation) => SourceReader.Read(tree, cancellation))
            .Collect();
        var imported = context
            .CompilationProvider.SelectMany((compilation, _) => DeclarationNote.Find(compilation))
            .Select((note, cancellation) => DeclarationNote.Read(note, cancellation))
            .Collect();
        var catalog = own.Combine(imported)
            .Select(
                (files, _) => new Catalog(files.Left.SelectMany(file => file), files.Right.SelectMany(file => file))
            );

        // Each context goes through on its own, so a change to one leaves the outputs of the
        // others alone. A family with nothing to write returns null, which OfType drops.
        var fromContexts = catalog
            .SelectMany((all, _) => all.Contexts)
            .SelectMany((model, _) => ContextFamilies.Select(write => write(model)).OfType<Output>())
            .WithTrackingName("ContextFamilies");
        var fromProject = catalog
            .SelectMany((all, _) => ProjectFamilies.Select(write => write(all)).OfType<Output>())
            .WithTrackingName("ProjectFamilies");
        // Joins both groups into one array, because the steps below need all outputs at once.
        var families = fromContexts
            .Collect()
            .Combine(fromProject.Collect())
            .Select((all, _) => all.Left.AddRange(all.Right));
        // Lists may name generated systems, so the families' systems have to be in before any name
        // is resolved.
        var systems = catalog
            .Combine(families)
            .Select((input, _) => new SystemCatalog(input.Left, input.Right.SelectMany(output => output.Systems)));
        var factories = systems.SelectMany((all, _) => Composer.WriteFactories(all)).WithTrackingName("Factories");

        // The output's name becomes the hint name of the source, which must be unique across all
        // three groups, or the generator fails.
        foreach (var outputs in new[] { fromContexts, fromProject, factories })
            context.RegisterSourceOutput(outputs, (target, output) =>
                target.AddSource($"{output.Name}.g.cs", output.Text)
            );

        // Only the exact text true turns this on. The compiler sees the property only if the build
        // declares it as visible to the compiler.
        var strict = context.AnalyzerConfigOptionsProvider.Select(
            (options, _) =>
                options.GlobalOptions.TryGetValue("build_property.TesselStrict", out var value) && value == "true"
        );
        var unlisted = systems
            .Combine(strict)
            .Select((input, _) => input.Right ? UnlistedSystems.Find(input.Left) : default);
        // Each Combine nests the input one pair deeper: Left.Left.Left is the catalog,
        // Left.Left.Right the families, Left.Right the factories and Right the unlisted systems.
        var problems = catalog
            .Combine(families)
            .Combine(factories.Collect())
            .Combine(unlisted)
            .Select(
                (input, _) =>
                    input
                        .Left.Left.Left.Problems.Concat(
                            input.Left.Left.Right.Concat(input.Left.Right).SelectMany(o => o.Problems)
                        )
                        .Concat(input.Right)
                        .ToItems()
            );
        // The compilation joins only here, at the end. Joined earlier, it would make the steps
        // after it run again on each edit.
        context.RegisterSourceOutput(problems.Combine(context.CompilationProvider), (target, input) =>
            Problem.Report(target, input.Left, input.Right)
        );
    }
}
