using System.Globalization;
using Balance;
using DioramaEngine.Desktop;
using Microsoft.Data.Sqlite;
using Wrenfield.Dunmarrow.Diorama;
using Wrenfield.Dunmarrow.DMShared;
using Wrenfield.Dunmarrow.Newcomer;

namespace Wrenfield.Dunmarrow.PlayCheck;

/// <summary>
/// An account from the first night to the end of the story, without a window. Its player does only what the game says, and
/// each seed has habits of its own. Every morning is saved, so that one can go on from there.
/// </summary>
sealed class Journey
{
    /// <summary>Of one night. Nobody should need more tries.</summary>
    const int MostDefeats = 4;

    /// <summary>Fewer frames than a window shows. A fight stays the same, since its ticks are counted by time.</summary>
    const float FrameSeconds = 1f / 15;

    /// <summary>In each saved morning: what the clock on the wall showed.</summary>
    const string ClockFile = "clock.txt";

    readonly int seed;
    readonly string folder;
    readonly PlayingHabits habits;
    readonly int daysAnEvening;
    readonly Game game = new();
    DateTimeOffset now;
    int day;

    Journey(int seed)
    {
        this.seed = seed;
        folder = Path.Combine("artifacts", "journeys", $"{seed}");
        daysAnEvening = 3 + seed % 6;
        now = Launcher.FirstDayOfScripts.AddHours(seed * 7);
        habits = new(
            PauseSeconds: 0.4f + seed % 5 * 0.15f,
            HeedsHints: seed % 4 != 3,
            IsHasty: seed % 2 == 0,
            AsksFromBelow: seed % 3 == 0
        );
    }

    string DataFolder => Path.Combine(folder, "now");

    /// <param name="name">The seed, which gives the player his habits, or a saved morning: "7/21".</param>
    public static ExitCode Play(string name)
    {
        var (seed, from) = name.Split('/') is [var first, var morning] ? (first, int.Parse(morning)) : (name, 0);
        var journey = new Journey(int.Parse(seed));
        try
        {
            journey.Begin(from);
            while (journey.day <= Tuning.Nights)
                journey.PlayEvening();
            journey.Say("He has seen the end.");
            return ExitCode.Success;
        }
        catch (ScriptException exception)
        {
            journey.Say($"He has stopped. {exception.Message}");
            journey.Say(
                $"On such a day a good player has {VillageSummary.Of(PreparedAccount.Make([$"day {journey.day}"]))}"
            );
            return ExitCode.Failed;
        }
    }

    void Begin(int from)
    {
        if (from == 0)
        {
            if (Directory.Exists(folder))
                Directory.Delete(folder, recursive: true);
            game.PrepareSave(["tutorial"], DataFolder);
            return;
        }
        if (Directory.Exists(DataFolder))
            Directory.Delete(DataFolder, recursive: true);
        Copy(MorningOf(from), DataFolder);
        day = from;
        now = DateTimeOffset.Parse(File.ReadAllText(Path.Combine(DataFolder, ClockFile)), CultureInfo.InvariantCulture);
    }

    /// <summary>From one start of the program to the next, which comes a day later.</summary>
    void PlayEvening()
    {
        var options = HostOptions.Headless(FrameSeconds) with { DataFolder = DataFolder, StartTime = now };
        using var host = new EngineHost(options);
        // Nobody looks, so the board needn't be laid out for drawing.
        host.Hook(FrameStep.LateUpdate, () => Stage.Current.IsWorldCovered = true);
        game.Start(host);
        var script = new PlayScript(host);
        game.Extend(script);
        script.Run("loaded");
        ClientScript.Guide(isOn: true);
        for (var i = 0; i < daysAnEvening && day <= Tuning.Nights; i++)
            PlayDay(script);
        now = host.WallClock.GetUtcNow().AddHours(20);
    }

    void PlayDay(PlayScript script)
    {
        var start = Time.UnscaledNow;
        var player = new GuidedPlayer(script, Singletons.ECS.DioramaContexts, habits)
        {
            MostDefeats = MostDefeats,
            Heard = ExpectNoErrorAtNight,
            Did = step => Note($"{Time.UnscaledNow:0.0} {step}"),
            DeadEnd = problem => Say($"dead end: {problem}"),
        };
        if (day == 0)
            player.FollowNight(withPictures: false);
        player.UntilMorning();
        day++;
        script.Run("expect no errors");

        // What the game still writes shall be in the copy.
        script.Wait(1);
        Say($"{(Time.UnscaledNow - start) / 60, 4:0.0} min, {player.Defeats} lost; {VillageSummary.Of(ReadAccount())}");
        Copy(DataFolder, MorningOf(day));
        File.WriteAllText(Path.Combine(MorningOf(day), ClockFile), $"{script.Host.WallClock.GetUtcNow():O}");
    }

    /// <summary>By day she may say why a way isn't open. In a fight nobody has asked for one.</summary>
    static void ExpectNoErrorAtNight(string line)
    {
        if (ViewContexts.Core.HasNight && line.StartsWith("Error_", StringComparison.Ordinal))
            throw new ScriptException($"The guide says in a night: {Localization.Find(line)}");
    }

    Account ReadAccount()
    {
        using var file = new SqliteConnection(
            $"Data Source={Path.Combine(DataFolder, LocalTransport.FileName)};Pooling=false"
        );
        file.Open();
        return new(Read<PlayerConfig>("account", "player"), Read<VillageConfig>("document", "village"));

        T Read<T>(string column, string table)
        {
            using var read = new SqliteCommand($"SELECT CAST({column} AS TEXT) FROM {table}", file);
            return Json.Deserialize<T>((string)read.ExecuteScalar()!);
        }
    }

    void Say(string text)
    {
        System.Console.WriteLine($"seed {seed}, day {day}: {text}");
        Note(text);
    }

    void Note(string text) => File.AppendAllText(Path.Combine(folder, "steps.txt"), $"day {day}: {text}\n");

    string MorningOf(int day) => Path.Combine(folder, $"{day}");

    static void Copy(string from, string to)
    {
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var target = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target, overwrite: true);
        }
    }
}
