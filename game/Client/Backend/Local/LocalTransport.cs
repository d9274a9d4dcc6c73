using Nakama;
using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The game server inside the game's own process. The client reaches it as it would a distant one: by text alone, and
/// with answers that come on other threads.
/// </summary>
/// <param name="open">Opens a server over the file.</param>
/// <param name="file">Where the game is saved.</param>
public sealed class LocalTransport(Func<GameServer.GameServer> open, string file) : ITransport, IDisposable
{
    public const string FileName = "server.db";

    readonly Lock gate = new();
    GameServer.GameServer? server;
    GameServerWire? wire;
    bool isDisposed;

    /// <summary>
    /// The game server. Its file is opened on first use; if that fails, the next use tries again.
    /// </summary>
    public GameServerWire Wire
    {
        get
        {
            lock (gate)
                return wire ??= new(Server);
        }
    }

    GameServer.GameServer Server
    {
        get
        {
            lock (gate)
            {
                ObjectDisposedException.ThrowIf(isDisposed, this);
                return server ??= open();
            }
        }
    }

    public static LocalTransport OpenInDataFolder(string serverKey)
    {
        var host = EngineHost.Current;
        var configuration = Singletons.Client?.ServiceFactory.Configuration;
        var settings = new GameServerSettings
        {
            DataFile = Path.Combine(host.DataFolder, FileName),
            ServerKey = serverKey,
            Debug = Singletons.IsForDevelopers,
            HasAdvertisements = RewardedFilm.IsOffered,
            HasTestStore = configuration?.iAP == ServiceConfiguration.IAP.Dummy,
            // Scripts and tests must find the same loot in every run.
            Seed = host.Options.Clock.IsRealTime ? null : 1,
            Log = line => host.Log.Info($"[GameServer] {line}"),
        };
        if (configuration?.testServices == true)
            settings = settings with { Verifiers = TestIdentityVerifier.ForFacebook };
        // Scripts and tests begin on the first morning, unless an account was prepared for them.
        var newPlayers = host.Options.Clock.IsRealTime ? PackagedBalance.FirstNightFolder : host.DataFolder;
        var (balance, clock) = (PackagedBalance.Open(newPlayers), host.WallClock);
        return new(() => GameServer.GameServer.Open(settings, balance, clock), settings.DataFile);
    }

    /// <summary>
    /// Looks whether the device's village can be loaded. Call this and the two methods below on a worker thread.
    /// </summary>
    public async Task<SavedGame> Inspect(string deviceId)
    {
        try
        {
            await Server.CheckFile();
            return new(file, Lost: await Server.FindLostVillage(deviceId));
        }
        catch (DataFileException unusable)
        {
            return new(file, unusable);
        }
    }

    /// <summary>Makes the lost village the device's own again.</summary>
    public Task Recover(LostVillage village, string deviceId) => Server.Adopt(village, deviceId);

    /// <summary>Renames a damaged file, and what SQLite keeps beside it, so that a new game finds its place free.</summary>
    public void SetAside()
    {
        // The file may have been damaged while it was open. The server would go on writing into it after its new name.
        lock (gate)
            Close();
        var name = $"{file}.damaged";
        for (var number = 2; File.Exists(name); number++)
            name = $"{file}.damaged{number}";
        foreach (var part in (string[])["-wal", "-shm", ""])
        {
            if (File.Exists(file + part))
                File.Move(file + part, name + part);
        }
    }

    public IHttpAdapter CreateHttpAdapter() => new LocalHttpAdapter(() => Wire);

    public ISocketAdapter CreateSocketAdapter() => new LocalSocketAdapter(() => Wire);

    public void Dispose()
    {
        lock (gate)
        {
            isDisposed = true;
            Close();
        }
    }

    void Close()
    {
        server?.DisposeAsync().AsTask().Wait();
        (server, wire) = (null, null);
    }
}
