/*
 * Times the source generator on the files of the simulation folder, from a cold start and after
 * small edits. The constructor parses the files once and runs one driver over them, and that warm
 * driver is the starting point of both edit benchmarks. FirstRun instead makes a new driver and
 * new trees each time.
 */
using System.Runtime.CompilerServices;
using BenchmarkDotNet.Attributes;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Tessel.Generator;

namespace Wrenfield.Dunmarrow.Benchmarks.Entities;

/// <summary>What the generator costs on the simulation's real sources: in a build, and after one keystroke.</summary>
[Config(typeof(ShortRun))]
public class GeneratorBenchmarks
{
    /// <summary>
    /// Serves both to find the file and as the text to edit, so it must match the source to the
    /// letter.
    /// </summary>
    const string Component = "class HealthComponent : IComponent { public float Value";

    readonly CSharpCompilation sources;
    readonly SyntaxTree healthFile;
    readonly SyntaxTree systemFile;
    readonly GeneratorDriver warm;

    public GeneratorBenchmarks()
    {
        var files = Directory.EnumerateFiles(SimulationFolder(), "*.cs", SearchOption.AllDirectories);
        sources = CSharpCompilation.Create(
            "Simulation",
            files.Select(path => CSharpSyntaxTree.ParseText(File.ReadAllText(path), path: path))
        );
        // RunGenerators returns a new driver that holds the results and leaves the old one
        // unchanged. Each edit therefore starts from the same state.
        warm = CSharpGeneratorDriver.Create(new DeclarationGenerator()).RunGenerators(sources);
        // Single throws if no file or more than one matches.
        healthFile = sources.SyntaxTrees.Single(tree => tree.ToString().Contains(Component));
        systemFile = sources.SyntaxTrees.Single(tree =>
            tree.FilePath.EndsWith("StatFrameworkFeature.cs", StringComparison.Ordinal)
        );
    }

    // Copies of the trees, because the generator remembers what it has read from each.
    [Benchmark(Baseline = true)]
    public object FirstRun() =>
        CSharpGeneratorDriver
            .Create(new DeclarationGenerator())
            .RunGenerators(
                CSharpCompilation.Create(
                    "Simulation",
                    sources.SyntaxTrees.Select(tree => tree.WithFilePath($"{tree.FilePath}~"))
                )
            );

    /// <summary>
    /// Changes an expression inside a system but no component's declaration.
    /// </summary>
    [Benchmark]
    public object EditInASystem() => Edit(systemFile, "nextPriority++", "++nextPriority");

    /// <summary>
    /// Renames the field from Value to Value2, so the component's declaration itself changes.
    /// </summary>
    [Benchmark]
    public object EditInAComponent() => Edit(healthFile, Component, $"{Component}2");

    /// <summary>
    /// Parsing the edited file is part of the measured time. The result is returned, not stored, so
    /// edits don't add up.
    /// </summary>
    GeneratorDriver Edit(SyntaxTree file, string before, string after) =>
        warm.RunGenerators(
            sources.ReplaceSyntaxTree(
                file,
                CSharpSyntaxTree.ParseText(file.ToString().Replace(before, after), path: file.FilePath)
            )
        );

    /// <summary>
    /// The compiler fills in this source file's path. The first step up drops the file name, and
    /// the other three lead from Entities to the folder that holds both tools and game.
    /// </summary>
    static string SimulationFolder([CallerFilePath] string here = "") =>
        Path.GetFullPath(Path.Combine(here, "../../../../game/Shared"));
}
