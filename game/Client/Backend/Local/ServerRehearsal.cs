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
        await using var first = Open(settings, contentFolder);
        await LogIn(first);
        await using var second = Open(settings, contentFolder);
        await LogIn(second);
        StartTimes.Note("  server rehearsed");
    }

    /// <summary>Does the largest part of the rehearsal, so that another thread can share the work.</summary>
    public static Task ReadRecords(string contentFolder)
    {
        var village = new BalanceFolder(Path.Combine(contentFolder, "balance")).ReadNewVillage();
        Json.SerializeCompact(village);
        return Task.CompletedTask;
    }

    static GameServer.GameServer Open(GameServerSettings settings, string contentFolder) =>
        GameServer.GameServer.Open(settings, new(Path.Combine(contentFolder, "balance")), TimeProvider.System);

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
}
