using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Time.Testing;

namespace Wrenfield.Dunmarrow.GameServer.Tests;

/// <summary>A server over a file of its own, with a clock that is moved by hand and one player logged in.</summary>
sealed class TestServer : IAsyncDisposable
{
    public const string DeviceId = "the-test-device";

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("dunmarrow-");
    readonly GameServerSettings settings;
    int requests;

    TestServer(FakeTimeProvider? clock, Func<GameServerSettings, GameServerSettings>? configure)
    {
        Clock = clock ?? new(DateTimeOffset.FromUnixTimeSeconds(TestWorld.StartUtcSeconds));
        settings = new()
        {
            DataFile = File,
            Seed = 1,
            Log = Log.Add,
        };
        settings = configure?.Invoke(settings) ?? settings;
        Server = Open();
    }

    public GameServer Server { get; private set; }
    public FakeTimeProvider Clock { get; }

    /// <summary>The server's own copy of the balance data, which a test may tune.</summary>
    public IBalanceValuesProvider Balance { get; } = TestWorld.ReadBalance();
    public List<string> Log { get; } = [];
    public List<Push> Pushes { get; } = [];
    public SessionTokens Tokens { get; private set; } = null!;
    public Connection Line { get; private set; } = null!;
    public string File => Path.Combine(folder.FullName, "games.db");

    /// <summary>All that the file holds of accounts and villages.</summary>
    public string Stored =>
        (string)
            Query(
                "SELECT group_concat(account || settings || private || document) FROM player JOIN village ON owner = player.id"
            )!;

    public static async Task<TestServer> Start(
        Action<PlayerConfig, VillageConfig>? change = null,
        FakeTimeProvider? clock = null,
        Func<GameServerSettings, GameServerSettings>? configure = null
    )
    {
        var server = new TestServer(clock, configure);
        await server.LogIn();
        if (change is not null)
            await server.Edit(change);
        return server;
    }

    public async Task<Answer> LogIn(string deviceId = DeviceId)
    {
        Tokens = await Server.Login(Identity.Device(deviceId), create: true);
        Line = await Server.Listen(Tokens.Token, Pushes.Add);
        return new(await Line.Call("Authenticate", new Call("Authenticate").Payload("login")));
    }

    /// <summary>Starts the server anew. The tokens stay good, but the line is gone.</summary>
    public async Task Restart()
    {
        await Server.DisposeAsync();
        Server = Open();
    }

    public async Task<Answer> Try(Call call, string? requestId = null, object? scriptData = null) =>
        new(await Server.Call(Tokens.Token, call.Id, call.Payload(requestId ?? $"d_{++requests}", scriptData)));

    /// <summary>Makes calls that must all succeed, and returns the last answer.</summary>
    public async Task<Answer> Send(params Call[] calls)
    {
        Answer? answer = null;
        foreach (var call in calls)
        {
            answer = await Try(call);
            Assert.True(answer.Error is null, $"{call.Id}: {answer.Text}\n{Log.LastOrDefault()}");
        }
        return answer!;
    }

    /// <summary>Loads the account, and takes the news that come with the next answer too.</summary>
    public async Task<(PlayerConfig Player, VillageConfig Village, PlayerViewSettings Settings)> Load()
    {
        var account = (await Send(new Call("RequestAccount"))).Account;
        await Send(new Call("GetLatestMailTimestamp"));
        return account;
    }

    /// <summary>Writes into the file behind the server's back, as a second copy of the game would.</summary>
    public async Task Edit(Action<PlayerConfig, VillageConfig> change)
    {
        var (player, village, _) = await Load();
        change(player, village);
        Query(
            "UPDATE player SET account = $1 WHERE id = $1 ->> '_id'; UPDATE village SET document = $2 WHERE id = $2 ->> '_id'",
            Json.SerializeCompact(player),
            Json.SerializeCompact(village)
        );
    }

    public object? Query(string sql, params object[] values)
    {
        using var connection = new SqliteConnection($"Data Source={File};Pooling=false");
        connection.Open();
        using var command = new SqliteCommand(sql, connection);
        foreach (var (index, value) in values.Index())
            command.Parameters.AddWithValue($"${index + 1}", value);
        return command.ExecuteScalar();
    }

    /// <summary>Until this is disposed of, no call gets through: another program is writing into the file.</summary>
    public IDisposable HoldUp()
    {
        var connection = new SqliteConnection($"Data Source={File};Pooling=false");
        connection.Open();
        connection.BeginTransaction();
        return connection;
    }

    public void Wait(int seconds) => Clock.Advance(TimeSpan.FromSeconds(seconds));

    public async ValueTask DisposeAsync()
    {
        await Server.DisposeAsync();
        folder.Delete(recursive: true);
    }

    GameServer Open() => GameServer.Open(settings, new(ContentFolder.Balance), Clock, Balance);
}
