/*
 * Checks the strict mode of the generator, which reports systems and features that no list names
 * and that would therefore never run. The tests start from Complete, where everything is accounted
 * for, and either cut one name out or read the order of names in the generated files. Run hands
 * the mode to the generator through Project and Options, which play the part of the build's
 * settings.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Tessel.Generator;

namespace Tessel.Tests;

public sealed class UnlistedSystemTests
{
    /// <summary>
    /// Covers the ways of being accounted for: named in a list, made by hand as PrayerSystem is in
    /// Blessing, or left out with a stated reason as on TownAttribute. Surgery is a system through
    /// its base class alone. Inn and Chapel are missing from the orders on purpose, for the test of
    /// sorting.
    /// </summary>
    const string Complete = """
        namespace Game;
        [Unlisted("Menus are never destroyed."), ComponentOrder("Market Dependency Destroy")]
        public class TownAttribute() : ContextAttribute("Town");
        [Town, SimpleMenu, GenerateStateListener] public class InnComponent : IComponent;
        [Town, SimpleMenu, GenerateStateListener] public class MarketComponent : IComponent;
        [Town, SimpleMenu, GenerateStateListener] public class ChapelComponent : IComponent;
        [ListenerOrder(ListenerKind.State, ListenedContexts.Own, "Town.Market")] public partial class Ears : Feature;
        public record Services(UIContext UI, IMenuService Menus, TownContext Town, IListenerProvider Listeners);
        [Compose(typeof(Root), typeof(Services))] public static partial class Factory;
        [Children(typeof(Ears), typeof(SimpleMenuFeature), typeof(Blessing), typeof(HealingFeature))] public class Root : Feature;
        [Children(typeof(MarketSystems))] public class SimpleMenuFeature : Feature;
        [Children(typeof(HealSystem), typeof(Surgery))] public class HealingFeature : Feature;
        public class HealSystem : IExecuteSystem;
        public class Surgery : HealSystem;
        public class Blessing() : Feature(new PrayerSystem());
        public class PrayerSystem : IExecuteSystem;
        """;

    [Theory]
    [InlineData("Surgery", "HealingFeature", "Surgery")]
    [InlineData("HealingFeature", "Root", "HealingFeature")]
    public void AStrictBuildSaysWhichListLacksAName(string unlisted, string list, string place)
    {
        // The pattern includes the closing bracket of the list, so a row must name the last entry
        // of its list; otherwise nothing is cut.
        var source = Complete.Replace($", typeof({unlisted}))", ")");

        // One fault even when HealingFeature is cut: its systems are still named in its own list,
        // so just the top of the lost branch is reported.
        var fault = Assert.Single(Build(source, isStrict: true));

        Assert.Equal(("TSL007", DiagnosticSeverity.Error), (fault.Id, fault.Severity));
        Assert.StartsWith(
            $"{unlisted} is in no list, so it never runs. Add it to the [Children] of {list}",
            fault.GetMessage()
        );
        Assert.Equal(place, source[fault.Location.SourceSpan.Start..fault.Location.SourceSpan.End]);
        // The same source passes without the strict mode, so the report depends on the setting.
        Assert.Empty(Build(source, isStrict: false));
    }

    [Fact]
    public void WhatIsListedMadeOrLeftOutOnPurposeIsNoFault() => Assert.Empty(Build(Complete, isStrict: true));

    /// <summary>
    /// Listed names come first in their given order, then the rest by name. The source declares Inn
    /// before Chapel, so the expected Chapel Inn cannot come from the order of declaration.
    /// </summary>
    [Theory]
    [InlineData("TownComponentsLookup", "Market Dependency Destroy Chapel Inn TotalComponents", @"const int (\w+) =")]
    [InlineData("Game.Factory", "Market Chapel Inn", @"(\w+)Systems\(ui")]
    [InlineData("ListenerOrder", "Market Chapel Inn", @"Town\.(\w+?)State")]
    public void WhatTheGeneratorKnowsFollowsTheListSortedByName(string file, string expected, string pattern)
    {
        var text = Run(Complete, isStrict: true)
            .GeneratedTrees.Single(tree => Path.GetFileName(tree.FilePath) == $"{file}.g.cs");

        // Takes the first capture of each match, so the expectation holds bare names in the order
        // in which the file has them.
        Assert.Equal(expected, string.Join(' ', Regex.Matches($"{text}", pattern).Select(match => match.Groups[1])));
    }

    static IEnumerable<Diagnostic> Build(string source, bool isStrict) => Run(source, isStrict).Diagnostics;

    /// <summary>
    /// The overload that accepts an options provider takes the older generator interface, hence
    /// AsSourceGenerator.
    /// </summary>
    static GeneratorDriverRunResult Run(string source, bool isStrict) =>
        CSharpGeneratorDriver
            .Create([new DeclarationGenerator().AsSourceGenerator()], optionsProvider: new Project(isStrict))
            .RunGenerators(CSharpCompilation.Create("Game", [CSharpSyntaxTree.ParseText(source, path: "Game.cs")]))
            .GetRunResult();

    sealed class Project(bool isStrict) : AnalyzerConfigOptionsProvider
    {
        public override AnalyzerConfigOptions GlobalOptions { get; } = new Options(isStrict);

        /// <summary>
        /// Answers with the global options for each file, so the setting is the same wherever the
        /// generator asks.
        /// </summary>
        public override AnalyzerConfigOptions GetOptions(SyntaxTree tree) => GlobalOptions;

        public override AnalyzerConfigOptions GetOptions(AdditionalText textFile) => GlobalOptions;
    }

    sealed class Options(bool isStrict) : AnalyzerConfigOptions
    {
        /// <summary>
        /// Build properties reach a generator under the prefix build_property. When the mode is off
        /// the key is reported as absent, as in a project that never sets it.
        /// </summary>
        public override bool TryGetValue(string key, [NotNullWhen(true)] out string? value)
        {
            value = isStrict && key == "build_property.TesselStrict" ? "true" : null;
            return value is not null;
        }
    }
}
