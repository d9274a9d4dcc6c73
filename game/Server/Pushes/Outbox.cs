namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// A push is written with the change it tells of and leaves after the commit. For a player without a line it waits
/// in the file, until he has one or loads his account afresh.
/// </summary>
sealed class Outbox(Database database, Action<string> log)
{
    const string SessionTerminated = "SessionTerminatedMessage";

    readonly List<Connection> connections = [];
    IServerResponse? warning;

    public void Connect(Connection connection)
    {
        connections.RemoveAll(each => each.Closed.IsCompleted);
        connections.Add(connection);
        if (connection.Session.IsVerified)
            SendWaiting(connection.Session.Player);
        if (warning is not null)
            SendNow(connection, warning);
    }

    /// <summary>Tells all who are connected, and whoever comes, when the server will close. Null calls it off.</summary>
    public void Warn(MaintenanceConfig? maintenance)
    {
        warning = maintenance is null ? null : new MaintenanceWarningMessage { maintenanceConfig = maintenance };
        foreach (var connection in connections.Where(IsOpen))
            SendNow(connection, warning ?? new CancelMaintenanceWarningMessage());
    }

    public bool IsOnline(PlayerId player) => connections.Exists(each => each.Session.Player == player && IsOpen(each));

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
    public void Terminate(long session, long utcSeconds)
    {
        foreach (var connection in connections.Where(each => each.Session.Id == session))
            database.AfterCommit(() => Send(connection, new(NewId(), SessionTerminated, "{}", utcSeconds)));
        Disconnect(session);
    }

    public void Disconnect(long session)
    {
        foreach (var connection in connections.Where(each => each.Session.Id == session))
            database.AfterCommit(connection.Dispose);
    }

    /// <summary>No session ends with this: the clients come back by themselves when the server does.</summary>
    public void CloseAll() => connections.ForEach(connection => connection.Dispose());

    void SendWaiting(PlayerId player)
    {
        var lines = connections.FindAll(each => each.Session.Player == player && IsOpen(each) && IsVerified(each));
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
