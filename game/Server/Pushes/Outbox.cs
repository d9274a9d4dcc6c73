namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// A push is written with the change it tells of and leaves after the commit. For a player without a line it waits
/// in the file until he has one or loads his account afresh, though no longer than a day.
/// </summary>
sealed class Outbox(Database database, ServerClock clock, Action<string> log)
{
    const string SessionTerminated = "SessionTerminatedMessage";

    /// <summary>
    /// So many lines of one player can be open. When he changes his device, there are two for a moment.
    /// </summary>
    const int MaxLinesOfPlayer = 2;

    const int SecondsOfUnknownBreak = 10 * 60;

    readonly Dictionary<PlayerId, List<Connection>> connections = [];
    int sizeAtCleaning = 100;
    MaintenanceConfig? maintenance;

    public void Connect(Connection connection)
    {
        ForgetClosed();
        var player = connection.Session.Player;
        var lines = connections[player] = [.. LinesOf(player), connection];
        // Sessions whose user is proved are counted apart from the others. So somebody who only claims to be the player
        // can't cut off his lines.
        foreach (var alike in lines.GroupBy(each => each.Session.IsVerified))
        foreach (var surplus in alike.SkipLast(MaxLinesOfPlayer))
            surplus.Dispose();
        if (connection.Session.IsVerified)
            SendWaiting(player);
        // A client that heard of a break which has begun would reload, and hear of it again.
        if (FindRunningMaintenance() is null)
            TellOfMaintenance(connection);
    }

    /// <summary>Tells all who are connected, and whoever comes, when the server will close. Null calls it off.</summary>
    public void Warn(MaintenanceConfig? announced)
    {
        maintenance = announced;
        foreach (var connection in connections.Values.SelectMany(lines => lines).Where(IsOpen))
            TellOfMaintenance(connection);
    }

    /// <summary>The break that has begun and hasn't been called off, with an end that lies ahead.</summary>
    public MaintenanceConfig? FindRunningMaintenance()
    {
        if (maintenance is null || maintenance.startInUtcSeconds > clock.UtcSeconds)
            return null;

        var running = Json.Copy(maintenance);
        running.active = true;
        running.endInUtcSeconds = (int)Math.Max(running.endInUtcSeconds, clock.UtcSeconds + SecondsOfUnknownBreak);
        return running;
    }

    public bool IsOnline(PlayerId player) => connections.TryGetValue(player, out var lines) && lines.Exists(IsOpen);

    public void Add(PlayerId player, IServerResponse record, long utcSeconds)
    {
        database.Execute(
            "INSERT INTO push VALUES ($1, $2, $3, $4, $5)",
            NewId(),
            player.value,
            record.GetType().Name,
            Json.SerializeCompact(record),
            utcSeconds
        );
        SendWaiting(player);
    }

    public void DropWaiting(PlayerId player) => database.Execute("DELETE FROM push WHERE player = $1", player.value);

    /// <summary>Tells a session that another has taken its place.</summary>
    public void Terminate(Session session, long utcSeconds)
    {
        foreach (var connection in LinesOf(session.Player).Where(each => each.Session.Id == session.Id))
            database.AfterCommit(() => Send(connection, new(NewId(), SessionTerminated, "{}", utcSeconds)));
        Disconnect(session);
    }

    public void Disconnect(Session session)
    {
        foreach (var connection in LinesOf(session.Player).Where(each => each.Session.Id == session.Id))
            database.AfterCommit(connection.Dispose);
    }

    /// <summary>
    /// Closes all lines. The sessions go on: the clients come back by themselves when the server does.
    /// </summary>
    public void CloseAll()
    {
        foreach (var connection in connections.Values.SelectMany(lines => lines))
            connection.Dispose();
    }

    List<Connection> LinesOf(PlayerId player) =>
        connections.TryGetValue(player, out var lines) ? lines.FindAll(IsOpen) : [];

    /// <summary>
    /// Forgets players who have no open line. This looks through all players, so it only happens when their number has
    /// doubled since the last time.
    /// </summary>
    void ForgetClosed()
    {
        if (connections.Count < sizeAtCleaning)
            return;
        foreach (var player in connections.Keys.Where(player => !IsOnline(player)).ToList())
            connections.Remove(player);
        sizeAtCleaning = Math.Max(2 * connections.Count, 100);
    }

    void SendWaiting(PlayerId player)
    {
        var lines = LinesOf(player).FindAll(IsVerified);
        if (lines.Count == 0)
            return;

        var waiting = database.All(
            "SELECT id, type, content, time FROM push WHERE player = $1 ORDER BY rowid",
            row => new Push(row.GetString(0), row.GetString(1), row.GetString(2), row.GetInt64(3)),
            player.value
        );
        DropWaiting(player);
        database.AfterCommit(() => waiting.ForEach(push => lines.ForEach(line => Send(line, push))));
    }

    /// <summary>
    /// A client keeps the countdown that it shows until that is called off. Whoever was without a line may still show one
    /// that has been moved meanwhile.
    /// </summary>
    void TellOfMaintenance(Connection connection)
    {
        SendNow(connection, new CancelMaintenanceWarningMessage());
        if (maintenance is not null)
            SendNow(connection, new MaintenanceWarningMessage { maintenanceConfig = maintenance });
    }

    void SendNow(Connection connection, IServerResponse record) =>
        database.AfterCommit(() =>
            Send(connection, new(NewId(), record.GetType().Name, Json.SerializeCompact(record), UtcSeconds: 0))
        );

    bool IsVerified(Connection connection) =>
        database.Number("SELECT count(*) FROM session WHERE id = $1 AND claim IS NULL", connection.Session.Id) > 0;

    void Send(Connection connection, Push push)
    {
        try
        {
            if (IsOpen(connection))
                connection.Send(push);
        }
        catch (Exception failure)
        {
            // The call that caused the push has been written, and must be answered as a success.
            log($"{push.Type} didn't reach {connection.Session.Player}: {failure.Message}");
        }
    }

    static bool IsOpen(Connection connection) => !connection.Closed.IsCompleted;

    static string NewId() => Guid.NewGuid().ToString();
}
