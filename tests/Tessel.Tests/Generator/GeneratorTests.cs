/*
 * Runs the generator in memory on a small source text and looks at its diagnostics and at the
 * files it writes. Both tests start from Sound and change it by one text replacement. The first
 * compares what is reported and where; the second runs the same driver twice and checks which
 * files were written again. Run returns a driver that carries the results and the cache.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;
using Tessel.Generator;

namespace Tessel.Tests;

public sealed class GeneratorTests
{
    /// <summary>
    /// Free of faults by itself, so a diagnostic stems from the replacement. The rows match its
    /// text letter by letter, case included: (WorldContext World) is the record, (WorldContext
    /// world) the system.
    /// </summary>
    const string Sound = """
        namespace Game;
        [ComponentOrder("Dependency Destroy Health")] public class WorldAttribute() : ContextAttribute("World");
        [ComponentOrder("Dependency Destroy Gold")] public class BankAttribute() : ContextAttribute("Bank");
        [World] public class HealthComponent : IComponent { public float Value; }
        [Bank] public class GoldComponent : IComponent { public int Value; }
        public record Services(WorldContext World);
        [Compose(typeof(Root), typeof(Services))] public static partial class Factory;
        [Children(typeof(HealSystem))] public class Root : Feature;
        public class HealSystem(WorldContext world) : IExecuteSystem { public void Execute() { } }
        """;

    /// <summary>
    /// Each row names the text to replace, its replacement and the expected report. The last row
    /// replaces a word by itself and so proves that the base reports nothing.
    /// </summary>
    [Theory]
    [InlineData("Destroy Health", "Destroy Health Mana", "TSL001 Error WorldAttribute")] // not declared
    [InlineData(
        "[Bank] public",
        "[Bank, World, ComponentName(\"Gold\")] class X; [Bank] public",
        "TSL002 Error GoldComponent"
    )]
    [InlineData("public float Value", "[EntityIndex] public float Value", "TSL003 Error HealthComponent")]
    [InlineData("public int Value", "[GenerateTargetListener] public int Value", "TSL003 Error GoldComponent")]
    [InlineData("(WorldContext world)", "(IClock clock)", "TSL004 Error HealSystem")]
    [InlineData("(WorldContext World)", "(WorldContext Old, WorldContext New)", "TSL004 Error HealSystem")]
    [InlineData("class HealSystem", "abstract class HealSystem", "TSL005 Error Root")]
    [InlineData(
        "[World]",
        "[ListenerOrder(ListenerKind.Event, ListenedContexts.Own, \"\")] partial class Told; [World, GenerateStateListener]",
        "TSL001 Error Told"
    )]
    [InlineData("namespace", "namespace", "")]
    public void AFaultIsReportedAtItsType(string sound, string faulty, string expected)
    {
        var source = Sound.Replace(sound, faulty);

        var found = Run(NewDriver(), source).GetRunResult().Diagnostics;

        // The reported span is cut out of the source, so the expectation names the very word that
        // the error marks. Sorting keeps the order of the reports out of the comparison.
        Assert.Equal(
            expected,
            string.Join(
                ", ",
                found
                    .Select(d =>
                        $"{d.Id} {d.Severity} {source[d.Location.SourceSpan.Start..d.Location.SourceSpan.End]}"
                    )
                    .Order()
            )
        );
    }

    /// <summary>
    /// An empty expectation means that no file is written again. A method body or a moved line has
    /// no effect on the output, a parameter name reaches the factory, and a field type reaches the
    /// entity and the declarations.
    /// </summary>
    [Theory]
    [InlineData("Execute() { }", "Execute() { world.Reset(); }", "")]
    [InlineData("namespace Game;", "namespace Game;\n\n// Only moves the lines.", "")]
    [InlineData("(WorldContext world)", "(WorldContext context)", "Game.Factory")]
    [InlineData("public int Value", "public long Value", "BankEntity Declarations")]
    public void AnEditRewritesOnlyWhatItTouches(string before, string after, string rewritten)
    {
        var driver = Run(NewDriver(), Sound);
        var first = Files(driver);

        // Drivers are immutable, so the second run has to start from the one that the first
        // returned; a new driver would have an empty cache and write everything again.
        var second = Files(Run(driver, Sound.Replace(before, after)));

        // A file that the driver took from its cache is the same object.
        var changed = second.Keys.Where(name => !ReferenceEquals(first[name], second[name]));
        Assert.Equal(rewritten, string.Join(' ', changed.Order()));

        static Dictionary<string, SourceText> Files(GeneratorDriver driver) =>
            driver
                .GetRunResult()
                .Results[0]
                .GeneratedSources.ToDictionary(file => file.HintName[..^".g.cs".Length], file => file.SourceText);
    }

    static CSharpGeneratorDriver NewDriver() => CSharpGeneratorDriver.Create(new DeclarationGenerator());

    /// <summary>
    /// The run result holds the generator's diagnostics and not the compiler's, so the sample may
    /// use types that this compilation cannot resolve.
    /// </summary>
    static GeneratorDriver Run(GeneratorDriver driver, string source) =>
        driver.RunGenerators(CSharpCompilation.Create("Game", [CSharpSyntaxTree.ParseText(source, path: "Game.cs")]));
}
