using Nakama;
using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The game server inside the game's own process. The client reaches it as it would a distant one: by text alone, and
/// with answers that come on other threads.
/// </summary>
public sealed class LocalTransport(Func<GameServer.GameServer> open) : ITransport, IDisposable
{
    public const string FileName = "server.db";

    readonly Lock gate = new();
    GameServer.GameServer? server;
    GameServerWire? wire;
    bool isDisposed;

    /// <summary>Opens the file on first use, and tries again next time if another program holds it.</summary>
    public GameServerWire Wire
    {
        get
        {
            lock (gate)
            {
                ObjectDisposedException.ThrowIf(isDisposed, this);
                server ??= open();
                return wire ??= new(server);
            }
        }
    }

    public static LocalTransport OpenInDataFolder(string serverKey)
    {
        var host = EngineHost.Current;
        var settings = new GameServerSettings
        {
            DataFile = Path.Combine(host.DataFolder, FileName),
            ServerKey = serverKey,
            HasAdvertisements = RewardedFilm.IsOffered,
            // Scripts and tests find the same loot in every run.
            Seed = host.Options.Clock.IsRealTime ? null : 1,
            Log = line => host.Log.Info($"[GameServer] {line}"),
        };
        var (balance, clock) = (PackagedBalance.Open(host.DataFolder), host.WallClock);
        return new(() => GameServer.GameServer.Open(settings, balance, clock));
    }

    public IHttpAdapter CreateHttpAdapter() => new LocalHttpAdapter(() => Wire);

    public ISocketAdapter CreateSocketAdapter() => new LocalSocketAdapter(() => Wire);

    public void Dispose()
    {
        lock (gate)
        {
            isDisposed = true;
            server?.DisposeAsync().AsTask().Wait();
            server = null;
        }
    }
}
