using Microsoft.Data.Sqlite;
using Wrenfield.Dunmarrow.Newcomer;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>
/// The whole client without a window, against the embedded server in a folder of its own. A frame is one tick, and
/// the clocks of client and server move only with the frames. An error in the log fails the test.
/// </summary>
public sealed class TestClient : IDisposable
{
    // A restart may lose these components: caches, news that is shown once, and what only a load sets.
    static readonly string[] Passing =
    [
        "FlowField",
        "FlowFieldDirty",
        "IntegrationField",
        "IntegrationFieldDirty",
        "FoodConsumed",
        "NewMission",
        "PrognosticNightTrophiesRating",
        "MissionIndex",
        "PlayerRun",
        "PlayerSurvivor",
        "LastQuestProgress",
        "QuestsOverview",
        "SurvivorSkillUnlocked",
        // The day's start moves later by what is being read. DayClockTests hold both sides to it.
        "DayStartUtcSeconds",
        "DayStoppedUtcSeconds",
    ];

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("dunmarrow-");
    readonly ManualClock clock = new(1f / 30);
    readonly string identifier;
    readonly Dictionary<string, string> options;
    DateTimeOffset now;

    /// <summary>A client that has woken, but not run a frame.</summary>
    /// <param name="prepare">Runs on the new host before the client wakes: for preferences and settings.</param>
    /// <param name="identifier">The program's, which tells the game's editions apart.</param>
    /// <param name="start">What the clock on the wall shows.</param>
    /// <param name="options">Of the game's command line.</param>
    public TestClient(
        Action? prepare = null,
        string identifier = Edition.Dunmarrow,
        DateTimeOffset? start = null,
        params string[] options
    )
    {
        this.options = options.ToDictionary(option => option, _ => "");
        this.identifier = identifier;
        now = start ?? DateTimeOffset.FromUnixTimeSeconds(TestWorld.StartUtcSeconds);
        Launch(prepare);
    }

    public EngineHost Host { get; private set; } = null!;
    public Main Main { get; private set; } = null!;

    /// <summary>Unless this is set, the end of a run fails on an error in its log.</summary>
    public bool ExpectsErrors { get; set; }

    public ClientServices Services => Singletons.Client!;
    public DioramaContexts Contexts => Singletons.ECS.DioramaContexts;
    public CoreContext Core => Contexts.Contexts.core;
    public MetaContext Meta => Contexts.Contexts.meta;
    public CommandContext Commands => Contexts.Contexts.command;
    public UIContext UI => Contexts.UI;
    public IBalanceValuesProvider Balance => Singletons.BalanceValuesProvider;
    public IEnumerable<string> Log => Host.Log.Entries.Select(entry => entry.Message);

    /// <summary>A new player, logged in and in the village.</summary>
    public static TestClient Start(Action? prepare = null) => new TestClient(prepare).Loaded();

    /// <summary>Runs until the village is loaded and the loading screen has gone.</summary>
    public TestClient Loaded()
    {
        RunUntil(() => Main.IsPlaying);
        Wait(0.5f);
        return this;
    }

    /// <summary>A player's screen shows more frames than there are ticks.</summary>
    public void SetFrameRate(int framesPerSecond) => clock.Step = 1f / framesPerSecond;

    public bool Shows(string control) => ControlIds.Find(control) is not null;

    public void Run(int frames = 1) => Host.Run(frames);

    public void Wait(float seconds) => Run((int)MathF.Round(seconds / clock.Step));

    /// <summary>Lets time pass in a few long frames.</summary>
    public void Skip(TimeSpan time)
    {
        // The game takes a longer one for the computer's sleep.
        var longest = TimeSpan.FromSeconds(Balance.GetMisc().appTimeoutSeconds);
        for (; time > longest; time -= longest)
            Sleep(longest);
        Sleep(time);
    }

    /// <summary>Lets time pass in one frame, as for a computer that sleeps.</summary>
    public void Sleep(TimeSpan time)
    {
        var step = clock.Step;
        clock.Step = (float)time.TotalSeconds;
        Run();
        clock.Step = step;
    }

    public void RunUntil(Func<bool> condition, float withinSeconds = 30)
    {
        try
        {
            Host.RunUntil(condition, withinSeconds);
        }
        catch (TimeoutException timeout)
        {
            Assert.Fail(
                $"{timeout.Message}\n{string.Join('\n', Host.Log.Errors.Take(1).Concat(Host.Log.Entries.TakeLast(10)))}"
            );
        }
    }

    /// <summary>Gives a command as an action would, and runs until the server's answer has been applied.</summary>
    public void Send(Action<CommandEntity> command)
    {
        command(Commands.CreateEntity());
        Run(6);
    }

    /// <summary>Buys a field and sets a survivor to build it.</summary>
    public void BuildField(Vector2 place, SurvivorId builder)
    {
        var field = new TemplateId("json/buildings/Building_Plant_00");
        Send(command => command.AddStartBuildingPurchaseCommand(field, place));
        var prototype = Core.GetGroup(CoreMatcher.BuildingPrototype).Single();
        var duration = Services.BuildTimeService.GetBuildTimeForBuildingAndSurvivor(
            Core,
            Meta,
            field,
            Core.GetEntityWithSurvivor(builder)
        );
        Send(command =>
            command.AddConfirmBuildingPurchaseCommand(prototype.id, builder, Core.GameTime.Value, duration)
        );
    }

    /// <summary>Plays lines of a script, with the client's own commands and targets, and with <c>follow</c>.</summary>
    public void Play(string lines)
    {
        var script = new PlayScript(Host);
        ClientScript.Extend(script, Main);
        FollowCommand.AddTo(script);
        script.Run(lines);
    }

    /// <summary>Quits, and starts the program anew on the same folder.</summary>
    public TestClient Restart(TimeSpan after = default) => Restart(null, after);

    /// <inheritdoc cref="Restart(TimeSpan)"/>
    public TestClient Restart(Action? prepare, TimeSpan after = default)
    {
        Quit();
        now += after;
        Launch(prepare);
        return Loaded();
    }

    /// <summary>Starts anew with a saved village that would take long to play for.</summary>
    public TestClient RestartWith(Action<VillageConfig> change) => RestartWith((_, village) => change(village));

    /// <inheritdoc cref="RestartWith(Action{VillageConfig})"/>
    public TestClient RestartWith(Action<PlayerConfig, VillageConfig> change)
    {
        Quit();
        using (var file = new SqliteConnection($"Data Source={folder.FullName}/server.db;Pooling=false"))
        {
            file.Open();
            var (player, village) = (
                Read<PlayerConfig>("account", "player"),
                Read<VillageConfig>("document", "village")
            );
            change(player, village);
            Write("account", "player", player);
            Write("document", "village", village);

            T Read<T>(string column, string table)
            {
                using var read = new SqliteCommand($"SELECT CAST({column} AS TEXT) FROM {table}", file);
                return Json.Deserialize<T>((string)read.ExecuteScalar()!);
            }

            void Write<T>(string column, string table, T document)
            {
                using var write = new SqliteCommand($"UPDATE {table} SET {column} = $document", file);
                write.Parameters.AddWithValue("$document", Json.SerializeCompact(document));
                write.ExecuteNonQuery();
            }
        }
        Launch(null);
        return Loaded();
    }

    /// <summary>
    /// The state hash of each entity of village and account, without what a restart can't keep: entity ids, their
    /// order, and what only follows the clock. It first waits a second, for the systems that work that often.
    /// </summary>
    public List<string> HashLastingState()
    {
        Wait(1.1f);
        Entity[] entities = [.. Core.GetEntities(), .. Meta.GetEntities()];
        return [.. entities.Select(Hash).OfType<string>().Order(StringComparer.Ordinal)];

        static string? Hash(Entity entity)
        {
            var lasting = Array.FindAll(entity.GetComponents(), Lasts);
            var hasher = new StateHasher();
            foreach (var component in lasting)
                hasher.Add(component.GetType().Name).Add<object>(component);
            return lasting is [var first, ..] ? $"{hasher.Value:x16} {first.GetType().Name}" : null;
        }

        static bool Lasts(IComponent component) =>
            component.GetType() is var type
            && !type.Name.Contains("Remaining")
            && type.Name is not ("TickComponent" or "GameTimeComponent" or "UTCSecondsComponent")
            && type.Name is not ("MetaStartEndRealTimeComponent" or "ViewPositionComponent")
            && type.Name is not ("SelectedComponent" or "MetaSelectedComponent")
            && !Passing.Contains(type.Name.Replace("Component", ""))
            && !type.GetFields().Any(field => field.FieldType.Name.EndsWith("EntityId", StringComparison.Ordinal));
    }

    public void Dispose()
    {
        try
        {
            Quit();
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    void Launch(Action? prepare)
    {
        Host = new(
            new()
            {
                Clock = clock,
                Identifier = identifier,
                DataFolder = folder.FullName,
                StartTime = now,
                GameOptions = options,
            }
        );
        prepare?.Invoke();
        Main = Main.Load();
    }

    void Quit()
    {
        now = Host.WallClock.GetUtcNow();
        Host.Dispose();
        if (!ExpectsErrors && Host.Log.Errors is [var first, ..] errors)
            Assert.Fail($"The log has {errors.Count} errors. The first: {first}");
    }
}
