using System.Diagnostics.CodeAnalysis;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Tessel.Generator;

namespace Tessel.Tests;

public sealed class UnlistedSystemTests
{
    const string Complete = """
        namespace Game;
        [Unlisted("Menus are never destroyed."), ComponentOrder("Dependency Destroy Inn Market")]
        public class TownAttribute() : ContextAttribute("Town");
        [Town, SimpleMenu] public class InnComponent : IComponent;
        [Town, SimpleMenu] public class MarketComponent : IComponent;
        public record Services(UIContext UI, IMenuService Menus);
        [Compose(typeof(Root), typeof(Services))] public static partial class Factory;
        [Children(typeof(MenuFeature), typeof(Blessing), typeof(HealingFeature))] public class Root : Feature;
        [Children(typeof(InnSystems), typeof(MarketSystems))] public class MenuFeature : Feature;
        [Children(typeof(HealSystem), typeof(Surgery))] public class HealingFeature : Feature;
        public class HealSystem : IExecuteSystem;
        public class Surgery : HealSystem;
        public class Blessing() : Feature(new PrayerSystem());
        public class PrayerSystem : IExecuteSystem;
        """;

    [Theory]
    [InlineData("MarketSystems", "MenuFeature", "MenuFeature")] // generated, so the list is shown
    [InlineData("Surgery", "HealingFeature", "Surgery")]
    [InlineData("HealingFeature", "Root", "HealingFeature")]
    public void AStrictBuildSaysWhichListLacksAName(string unlisted, string list, string place)
    {
        var source = Complete.Replace($", typeof({unlisted}))", ")");

        var fault = Assert.Single(Build(source, isStrict: true));

        Assert.Equal(("TSL007", DiagnosticSeverity.Error), (fault.Id, fault.Severity));
        Assert.StartsWith(
            $"{unlisted} is in no list, so it never runs. Add it to the [Children] of {list}",
            fault.GetMessage()
        );
        Assert.Equal(place, source[fault.Location.SourceSpan.Start..fault.Location.SourceSpan.End]);
        Assert.Empty(Build(source, isStrict: false));
    }

    [Fact]
    public void WhatIsListedMadeOrLeftOutOnPurposeIsNoFault() => Assert.Empty(Build(Complete, isStrict: true));

    static IEnumerable<Diagnostic> Build(string source, bool isStrict) =>
        CSharpGeneratorDriver
            .Create([new DeclarationGenerator().AsSourceGenerator()], optionsProvider: new Project(isStrict))
            .RunGenerators(CSharpCompilation.Create("Game", [CSharpSyntaxTree.ParseText(source, path: "Game.cs")]))
            .GetRunResult()
            .Diagnostics;

    sealed class Project(bool isStrict) : AnalyzerConfigOptionsProvider
    {
        public override AnalyzerConfigOptions GlobalOptions { get; } = new Options(isStrict);

        public override AnalyzerConfigOptions GetOptions(SyntaxTree tree) => GlobalOptions;

        public override AnalyzerConfigOptions GetOptions(AdditionalText textFile) => GlobalOptions;
    }

    sealed class Options(bool isStrict) : AnalyzerConfigOptions
    {
        public override bool TryGetValue(string key, [NotNullWhen(true)] out string? value)
        {
            value = isStrict && key == "build_property.TesselStrict" ? "true" : null;
            return value is not null;
        }
    }
}
