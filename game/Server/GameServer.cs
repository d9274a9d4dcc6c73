namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// The game's server, without any transport. It may be asked from any thread; the work is done on another, one call
/// after the other. What concerns the session fails with a <see cref="CallError"/>; what concerns the game is a reply.
/// </summary>
public sealed class GameServer : IAsyncDisposable
{
    readonly Database database;
    readonly Worker worker;
    readonly SessionStore sessions;
    readonly Outbox outbox;
    readonly Logins logins;
    readonly Sweeper sweeper;
    readonly CallRunner calls;
    readonly Entrance entrance;

    GameServer(GameServerSettings settings, GameData data, TimeProvider time)
    {
        Settings = settings;
        database = Database.Open(settings.DataFile);
        worker = new(database, settings.Log);
        var clock = new ServerClock(time);
        sessions = new(database, clock);
        outbox = new(database, clock, settings.Log);
        var parts = new ServerParts(
            settings,
            data,
            clock,
            database,
            Players: new(database),
            Clans: new(database, "clan", staysInMemory: true),
            // A raid lies in the file for a week after its end, and hardly anybody asks for it.
            Raids: new(database, "raid", staysInMemory: false),
            Replies: new(database),
            sessions,
            outbox,
            new(settings.Log, clock)
        );
        logins = new(parts);
        sweeper = new(parts, worker);
        calls = new(parts, worker, sweeper);
        entrance = new(worker, sessions);
    }

    internal GameServerSettings Settings { get; }

    /// <summary>Ends when all is deleted that had lost its use by the last call.</summary>
    internal Task Sweeping => sweeper.Round;

    /// <param name="balance">Stands in for the folder's documents. The server must have it to itself.</param>
    /// <exception cref="DataFileException">The file can't be used.</exception>
    public static GameServer Open(
        GameServerSettings settings,
        BalanceFolder folder,
        TimeProvider time,
        IBalanceValuesProvider? balance = null
    )
    {
        var overrides = new ConfigurableTemplateIdConverter();
        balance ??= new BalanceValuesProvider(new TemplateIdOverrideGenericBalanceValuesProvider(folder, overrides));
        return new(settings, new(folder, balance, new(balance, overrides)), time);
    }

    /// <summary>Fails with status 404 when the identity has no account and none is to be made.</summary>
    /// <param name="network">Where the player comes from. Only so many new ones may come from one place.</param>
    public async Task<SessionTokens> Login(Identity identity, bool create, string? network = null)
    {
        var userId = await logins.Identify(identity).ConfigureAwait(false);
        return await entrance
            .Admit($"{network} {identity.Kind} {userId}", () =>
                worker.Run(() => logins.Login(identity.Kind, userId, create, network))
            )
            .ConfigureAwait(false);
    }

    /// <summary>
    /// The village that was played last, if there is one and the device has none. For a server that belongs to one
    /// player: he may have lost the id that opens it.
    /// </summary>
    public Task<LostVillage?> FindLostVillage(string deviceId) => worker.Run(() => logins.FindLostVillage(deviceId));

    /// <exception cref="DataFileException">The file can no longer be written to.</exception>
    public Task CheckFile() =>
        worker.Run(() =>
        {
            database.Touch();
            return true;
        });

    /// <summary>From now on the device's id opens that village. Nobody can ask for this over the wire.</summary>
    public Task Adopt(LostVillage village, string deviceId) => worker.Run(() => logins.Adopt(village, deviceId));

    public Task<SessionTokens> Refresh(string refreshToken) => worker.Run(() => sessions.Refresh(refreshToken));

    public Task Logout(string token) =>
        worker.Run(() =>
        {
            var session = sessions.Find(token);
            sessions.End(session.Id);
            outbox.Disconnect(session);
            return session;
        });

    /// <summary>Returns the text of the reply, once all that the call changed is on the disk.</summary>
    public Task<string> Call(string token, string id, string payload) =>
        Call(token, id, () => Task.FromResult(payload));

    /// <summary>Opens the line over which pushes arrive. <paramref name="push"/> is called on a worker thread.</summary>
    public Task<Connection> Listen(string token, Action<Push> push) =>
        worker.Run(() =>
        {
            var connection = new Connection(this, sessions.Find(token), push);
            outbox.Connect(connection);
            return connection;
        });

    /// <summary>Has the clients count down to the time when this server closes; null calls that off.</summary>
    public Task Warn(MaintenanceConfig? maintenance) =>
        worker.Run(() =>
        {
            outbox.Warn(maintenance);
            return maintenance;
        });

    /// <summary>Finishes the calls that are waiting, then closes the file.</summary>
    public ValueTask DisposeAsync() =>
        new(
            worker.Stop(() =>
            {
                outbox.CloseAll();
                database.Dispose();
            })
        );

    internal async Task<string> Call(string token, string id, Func<Task<string>> readPayload)
    {
        var session = await entrance.FindSession(token).ConfigureAwait(false);
        return await entrance.Admit(session, ReadAndCall).ConfigureAwait(false);

        async Task<string> ReadAndCall() =>
            await Call(session, () => sessions.Find(token), id, await readPayload().ConfigureAwait(false))
                .ConfigureAwait(false);
    }

    internal Task<string> Call(Connection connection, string id, string payload) =>
        entrance.Admit(connection.Session, () =>
            Call(connection.Session, () => sessions.FindById(connection.Session.Id), id, payload)
        );

    /// <param name="caller">As it was when the call came.</param>
    /// <param name="findSession">Looks it up again when the call's turn has come.</param>
    Task<string> Call(Session caller, Func<Session> findSession, string id, string payload) =>
        id == nameof(AccountHandlers.Authenticate)
            ? Authenticate(findSession, id, payload)
            : calls.Run(caller.Player, findSession, id, payload);

    // A provider is asked over the network, so not in the queue that all players share.
    async Task<string> Authenticate(Func<Session> findSession, string id, string payload)
    {
        var session = await worker.Run(findSession).ConfigureAwait(false);
        if (!session.IsVerified && await logins.Proves(session, payload).ConfigureAwait(false))
            await worker.Run(() => sessions.MarkVerified(session)).ConfigureAwait(false);
        return await calls.Run(session.Player, findSession, id, payload).ConfigureAwait(false);
    }
}

/// <param name="Owner">Whose it is.</param>
/// <param name="Day">Counted from 0.</param>
public sealed record LostVillage(PlayerId Owner, int Day);

/// <summary>What the parts of the server share: its settings, data, stores and queue.</summary>
sealed record ServerParts(
    GameServerSettings Settings,
    GameData Data,
    ServerClock Clock,
    Database Database,
    PlayerStore Players,
    SharedDocuments<ServerClan> Clans,
    SharedDocuments<ServerRaid> Raids,
    ReplyStore Replies,
    SessionStore Sessions,
    Outbox Outbox,
    PlayerLog PlayerLog
);

sealed record GameData(BalanceFolder Folder, IBalanceValuesProvider Balance, LimitedEvents Events)
{
    public int BundleHash { get; } = Folder.ReadBundleHash();
}

/// <summary>Reads the date once and counts on from there, so that setting the machine's clock moves nothing.</summary>
sealed class ServerClock(TimeProvider time)
{
    readonly DateTimeOffset opened = time.GetUtcNow();
    readonly long openedTimestamp = time.GetTimestamp();

    public long UtcSeconds => (opened + time.GetElapsedTime(openedTimestamp)).ToUnixTimeSeconds();
}
