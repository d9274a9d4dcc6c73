/*
 * Runs the headless command line in-process and checks its exit codes and the "key: value" lines
 * it prints. The Run helpers turn those lines into an ordered dictionary, which the tests compare
 * between runs, seeds and cultures. The recording tests share one temporary file: "record" writes
 * it, a test may edit it, and "replay" plays it and reports whether the result is the same.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Wrenfield.Dunmarrow.Headless;

namespace Headless.Tests;

public sealed class CommandLineTests : IDisposable
{
    /// <summary>
    /// GetTempFileName also creates the file, empty. xUnit makes a new instance for each test case,
    /// so no two cases share it.
    /// </summary>
    readonly string file = Path.GetTempFileName();

    public void Dispose() => File.Delete(file);

    [Fact]
    public void TheFixedVillageHasItsEightSurvivorsOnSpotsAndThirtyBuildings()
    {
        var core = new FixedVillage(seed: 0).World.Core;

        Assert.Equal(8, core.GetGroup(CoreMatcher.Survivor).Count(survivor => survivor.HasStationedInSurvivorSpot));
        Assert.Equal(30, core.GetGroup(CoreMatcher.Building).count);
    }

    [Fact]
    public void ASeedGivesTheSameNightInEveryCultureAndAllocatesNothing()
    {
        var first = Run("night --seed 7");
        // The second run uses a decimal comma, so a number formatted or parsed by the current
        // culture could change the outcome or the hash.
        var again = WithDecimalComma(() => Run("night --seed 7"));

        // The dictionary keeps the order of the printed lines, so this also fixes the order of the
        // output.
        Assert.Equal(["result", "ticks", "speed", "bytesPerTick", "hash"], first.Keys.Take(5));
        Assert.Equal(("won", first["ticks"], first["hash"]), (again["result"], again["ticks"], again["hash"]));
        // One run with 0 is enough, since a tick that allocates would do so in both runs.
        Assert.Contains("0", new[] { first["bytesPerTick"], again["bytesPerTick"] });
        Assert.NotEqual(first["hash"], Run("night --seed 8")["hash"]);
    }

    [Fact]
    public void ACrowdOverrunsTheVillage() => Assert.Equal("lost", Run("night --night 1 --units 300")["result"]);

    [Fact]
    public void ADayIsTheSameEveryTimeAndAllocatesNothing()
    {
        var (day, again) = (Run("village --ticks 600"), Run("village --ticks 600"));

        Assert.Equal(("600", day["hash"]), (again["ticks"], again["hash"]));
        // The runtime now and then allocates for itself. What a tick allocates would show in both runs.
        Assert.Contains("0", new[] { day["bytesPerTick"], again["bytesPerTick"] });
    }

    [Fact]
    public void ARecordingPlaysTheSameInEveryCulture()
    {
        var recorded = Run("record", file, "--seed", "3");
        var played = WithDecimalComma(() => Run("replay", file));

        Assert.Equal(("same", recorded["hash"]), (played["result"], played["hash"]));
    }

    [Fact]
    public void AReplayThatDiffersNamesTickEntityAndComponent()
    {
        Run("record", file);
        var lines = File.ReadAllLines(file);

        // Somebody hurts the main building just before tick 100.
        var main = lines
            .Select(line => Regex.Match(line, @"""Core (\d+) MainTarget"""))
            .First(found => found.Success)
            .Groups[1]
            .Value;
        // The comma after 100 keeps ticks such as 1000 from matching.
        var at = Array.FindIndex(lines, line => line.StartsWith("""{"tick":100,""", StringComparison.Ordinal));
        // With three dollar signs only triple braces insert a value, so the single braces of the
        // JSON stand as they are.
        var blow =
            $$$"""{"tick":100,"do":"set","context":"Core","entity":{{{main}}},"component":"Health","value":{"Value":5}}""";
        File.WriteAllLines(file, [.. lines[..at], blow, .. lines[at..]]);

        // The replay must stop at the first difference with exit code 1 and name the changed
        // component.
        var played = Run(exitCode: 1, "replay", file);
        Assert.Equal(
            ("different", "100", $"Core {main}", "Health"),
            (played["result"], played["tick"], played["entity"], played["component"])
        );

        // A recording cut off before tick 100 fails too, but prints no result at all.
        File.WriteAllLines(file, lines[..at]);
        Assert.Empty(Run(exitCode: 1, "replay", file));
    }

    [Theory]
    [InlineData("", 2)]
    [InlineData("night --seed", 2)]
    [InlineData("night --night 0", 2)]
    [InlineData("village --units 5", 2)]
    [InlineData("replay nowhere.jsonl", 1)]
    public void WrongArgumentsGiveNoResult(string line, int exitCode) => Assert.Empty(Run(exitCode, line.Split(' ')));

    /// <summary>
    /// A single string binds to this overload and is split at spaces. File paths go through the
    /// params overloads instead, so a space in a path does no harm.
    /// </summary>
    static OrderedDictionary<string, string> Run(string line) => Run(exitCode: 0, line.Split(' '));

    static OrderedDictionary<string, string> Run(params string[] args) => Run(exitCode: 0, args);

    static OrderedDictionary<string, string> Run(int exitCode, params string[] args)
    {
        // A fixed line end lets the split below work alike on each platform.
        var output = new StringWriter { NewLine = "\n" };
        Assert.Equal(exitCode, CommandLine.Run(args, output, TextWriter.Null));
        // Each printed line needs a ": ", or parts[1] throws and the test fails.
        return new(
            from line in $"{output}".Split('\n', StringSplitOptions.RemoveEmptyEntries)
            let parts = line.Split(": ")
            select KeyValuePair.Create(parts[0], parts[1])
        );
    }

    static T WithDecimalComma<T>(Func<T> action)
    {
        // The invariant culture is read-only, so its clone is changed. The two separators swap
        // roles: 1,234.5 becomes 1.234,5.
        var (before, comma) = (CultureInfo.CurrentCulture, (CultureInfo)CultureInfo.InvariantCulture.Clone());
        (comma.NumberFormat.NumberDecimalSeparator, comma.NumberFormat.NumberGroupSeparator) = (",", ".");
        CultureInfo.CurrentCulture = comma;
        try
        {
            return action();
        }
        finally
        {
            // Restored even when the action throws, so that later code on this thread doesn't
            // inherit the comma.
            CultureInfo.CurrentCulture = before;
        }
    }
}
