using Nakama;
using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Logs a player in to a game server in memory and loads his village, of which nothing is kept. The runtime compiles the
/// thousands of methods that do so when they first run, for seconds; rehearsed while the window opens, the real login
/// finds them compiled.
/// </summary>
public static class ServerRehearsal
{
    public static async Task Run(string contentFolder)
    {
        // One memory serves both as their file, so the second server reads what the first has saved.
        var settings = new GameServerSettings { DataFile = "file:rehearsal?mode=memory&cache=shared" };
        await using var first = Open(settings, contentFolder, TimeProvider.System);
        await LogIn(first);

        // Who comes back finds that time has passed, which takes code of its own.
        await using var second = Open(settings, contentFolder, new NextDay());
        await LogIn(second);
        StartTimes.Note("  server rehearsed");
    }

    /// <summary>Reads the balance documents that exist once, on another thread. Client and server ask for most of them.</summary>
    public static Task ReadBalance(string contentFolder)
    {
        using var balance = new BalanceValuesProvider(new BalanceFolder(Path.Combine(contentFolder, "balance")));
        balance.GetMisc();
        foreach (var method in typeof(IBalanceValuesProvider).GetMethods())
        {
            if (method.GetParameters().Length == 0 && method.ReturnType != typeof(void))
                method.Invoke(balance, null);
        }
        return Task.CompletedTask;
    }

    static GameServer.GameServer Open(GameServerSettings settings, string contentFolder, TimeProvider time) =>
        GameServer.GameServer.Open(settings, new(Path.Combine(contentFolder, "balance")), time);

    static async Task LogIn(GameServer.GameServer server)
    {
        var wire = new GameServerWire(server);
        var client = new Client(
            "http",
            "localhost",
            1,
            GameServerSettings.DefaultServerKey,
            new LocalHttpAdapter(() => wire)
        );
        var session = await client.AuthenticateDeviceAsync("rehearsal of the start");
        var socket = Socket.From(client, new LocalSocketAdapter(() => wire));
        await socket.ConnectAsync(session);
        await socket.RpcAsync("Authenticate", """{"requestId":"1"}""");
        await client.RpcAsync(session, "RequestAccount", """{"requestId":"2"}""");
        await socket.CloseAsync();
    }

    sealed class NextDay : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => base.GetUtcNow().AddDays(1);
    }
}
