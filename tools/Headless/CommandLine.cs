using System.Globalization;

namespace Wrenfield.Dunmarrow.Headless;

public static class CommandLine
{
    const string Usage = """
        Headless night [--seed N] [--night N] [--units N]   plays a night (5) in a fixed village and measures it
        Headless village [--seed N] [--ticks N]             lets that village tick by day (1800)
        Headless record [FILE] [--seed N]                   records a new village's first day and night
        Headless replay FILE                                plays a recording again and names the first difference
        """;

    const string DefaultRecording = "artifacts/replay.jsonl";

    /// <summary>Returns the exit code: 1 for a replay that differs or can't be read, 2 for wrong arguments.</summary>
    public static int Run(string[] args, TextWriter output, TextWriter errors)
    {
        var report = new Report(output);
        try
        {
            switch (args)
            {
                case var _ when args.Contains("--help"):
                    output.WriteLine(Usage);
                    return 0;
                case ["night", .. var rest]:
                    Night(new(rest, "--seed", "--night", "--units"), report);
                    return 0;
                case ["village", .. var rest]:
                    Village(new(rest, "--seed", "--ticks"), report);
                    return 0;
                case ["record", var file, .. var rest] when !file.StartsWith('-'):
                    Record(file, new(rest, "--seed"), report);
                    return 0;
                case ["record", .. var rest]:
                    Record(DefaultRecording, new(rest, "--seed"), report);
                    return 0;
                case ["replay", var file]:
                    return Replay(file, report);
                default:
                    throw new UsageException("Which command?");
            }
        }
        catch (UsageException wrong)
        {
            errors.WriteLine($"{wrong.Message}\n{Usage}");
            return 2;
        }
        catch (Exception failure) when (failure is IOException or InvalidDataException)
        {
            errors.WriteLine(failure.Message);
            return 1;
        }
    }

    static void Night(Options options, Report report)
    {
        var village = new FixedVillage(options.Seed);
        var nights = village.World.Balance.GetDays().days.Count;
        MeasuredNight.Play(
            village,
            day: options.Get("--night", 5, least: 1, most: nights) - 1,
            units: options.Get("--units", 0, least: 0, most: 10_000),
            report
        );
    }

    static void Village(Options options, Report report)
    {
        var ticks = options.Get("--ticks", 1800, least: 1);
        var world = new FixedVillage(options.Seed).World;
        world.Tick(2 * DunmarrowSimulation.TicksPerSecond);

        var meter = Meter.Start();
        world.Tick(ticks);
        report.Add(meter.Stop(ticks), world);
    }

    static void Record(string file, Options options, Report report)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var writer = File.CreateText(file);
        var world = new Recorder(options.Seed, writer);
        FirstDay.Play(world);
        world.Finish();

        report.Add("file", file);
        report.Add("ticks", world.TicksRun);
        report.AddHash(world);
    }

    static int Replay(string file, Report report)
    {
        var replay = new Replayer(File.ReadLines(file));
        var difference = replay.Play();

        report.Add("result", difference is null ? "same" : "different");
        if (!replay.HasSameBalance)
            report.Add("balance", "changed since the recording");
        if (difference is null)
        {
            report.Add("ticks", replay.World.TicksRun);
            report.AddHash(replay.World);
            return 0;
        }

        report.Add("tick", difference.Tick);
        report.Add("entity", difference.Entity);
        report.Add("component", difference.Component);
        return 1;
    }

    sealed class UsageException(string message) : Exception(message);

    sealed class Options
    {
        readonly Dictionary<string, int> values = [];

        public Options(string[] args, params string[] known)
        {
            foreach (var pair in args.Chunk(2))
            {
                if (!known.Contains(pair[0]))
                    throw new UsageException($"There is no option {pair[0]}.");
                if (
                    pair is not [var name, var text]
                    || !int.TryParse(text, CultureInfo.InvariantCulture, out var value)
                )
                    throw new UsageException($"{pair[0]} needs a whole number.");
                values[name] = value;
            }
        }

        public int Seed => values.GetValueOrDefault("--seed");

        public int Get(string name, int fallback, int least, int most = int.MaxValue) =>
            values.GetValueOrDefault(name, fallback) is var value && value >= least && value <= most
                ? value
                : throw new UsageException($"{name} goes from {least} to {most}.");
    }
}
