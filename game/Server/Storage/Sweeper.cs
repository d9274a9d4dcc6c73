namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// Deletes what has lost its use, also that of players who never come back. Once an hour it goes through the tables, a
/// few rows at a time, and the players' calls run in between.
/// </summary>
sealed class Sweeper(ServerParts server, Worker worker)
{
    const int SecondsBetweenRounds = 3600;
    const int RowsAtOnce = 50;
    const int MsBetweenSteps = 10;

    const string IsOld = "time <= $2 - 24 * 3600";

    // A row that is dated further ahead was written while the machine's clock was wrong, and old ones may follow it.
    const string IsNew = "abs(time - $2) < 24 * 3600";

    // Nobody sees a letter or a raid that has run out. But the machine's clock may be ahead now, and right again later.
    const string RanOutLongAgo = "<= $2 - 30 * 24 * 3600";

    // Letters go before the raids that they tell of, since an inbox can't be shown without those.
    static readonly Table[] tables =
    [
        // A computer that has slept for days sends its last request again, and that must still count once.
        new(
            "reply",
            $"""
            {IsOld} AND (request NOT GLOB 'd_*' OR EXISTS (
                SELECT 1 FROM reply later
                WHERE later.player = reply.player AND later.request GLOB 'd_*' AND later.rowid > reply.rowid
            ))
            """,
            IsNew
        ),
        // A client whose line was cut goes on without loading its account, and needs the news that it has missed.
        new("push", IsOld, IsNew),
        new("mail", $"expires {RanOutLongAgo}"),
        // An open raid is settled when one of its players returns.
        new("raid", $"NOT open AND document ->> 'endUtcSeconds' {RanOutLongAgo}"),
        // A session ends with its last token. The others are deleted with it.
        new("session", "NOT EXISTS (SELECT 1 FROM token WHERE session = session.id AND expires > $2)"),
    ];

    long nextUtcSeconds;

    /// <summary>Ends with the round that began last. It never fails.</summary>
    public Task Round { get; private set; } = Task.CompletedTask;

    /// <summary>Is called by the worker with each call, since nothing runs while a server is idle.</summary>
    public void BeginIfDue()
    {
        var now = server.Clock.UtcSeconds;
        if (now < nextUtcSeconds || !Round.IsCompleted)
            return;
        nextUtcSeconds = now + SecondsBetweenRounds;
        Round = Sweep(now);
    }

    async Task Sweep(long utcSeconds)
    {
        try
        {
            foreach (var table in tables)
            {
                long? row = 0;
                while (row is { } last)
                {
                    row = await worker.Run(() => SweepAfter(last, table, utcSeconds)).ConfigureAwait(false);
                    await Task.Delay(MsBetweenSteps).ConfigureAwait(false);
                }
            }
        }
        catch (Exception failure)
        {
            // A server that stops, or whose file can't be written to, goes on with the next round.
            if (failure is not (CallError or DataFileException))
                CallRunner.Report(server.Settings.Log, "sweeping", failure);
        }
    }

    /// <summary>Returns the last row that it has looked at; null when there is nothing more to look at.</summary>
    long? SweepAfter(long row, Table table, long utcSeconds)
    {
        var rows = server.Database.All(
            table.Query,
            found => (Id: found.GetInt64(0), IsOver: found.GetBoolean(1), IsLast: found.GetBoolean(2)),
            row,
            utcSeconds
        );
        foreach (var (id, isOver, isLast) in rows)
        {
            if (isLast)
                return null;
            if (isOver)
                server.Database.Execute(table.Deletion, id);
        }
        return rows.Count == RowsAtOnce ? rows[^1].Id : null;
    }

    /// <param name="IsOver">Whether a row goes, at the time $2.</param>
    /// <param name="IsLast">Whether all rows from this one on stay. They come in the order in which they were written.</param>
    sealed record Table(string Name, string IsOver, string IsLast = "FALSE")
    {
        public string Query { get; } =
            $"SELECT rowid, {IsOver}, {IsLast} FROM {Name} WHERE rowid > $1 ORDER BY rowid LIMIT {RowsAtOnce}";

        public string Deletion { get; } = $"DELETE FROM {Name} WHERE rowid = $1";
    }
}
