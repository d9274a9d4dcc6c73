namespace Wrenfield.Dunmarrow.GameServer;

/// <param name="Digest">Of the call and its parameters.</param>
sealed record StoredReply(string Digest, string Text);

/// <summary>Answered requests, so that one that is sent again counts once.</summary>
sealed class ReplyStore(Database database)
{
    /// <summary>
    /// So many replies of each player are kept, for a day. A client waits for one answer at a time, but a copy of a
    /// request may come late: after its answer and those of the next requests.
    /// </summary>
    public const int Kept = 100;

    // Old replies are dropped a few at a time. Dropping one with each call would cost that call another write.
    const int DroppedAtOnce = 20;

    public StoredReply? Find(PlayerId player, string requestId) =>
        database.First(
            "SELECT digest, text FROM reply WHERE player = $1 AND request = $2",
            row => new StoredReply(row.GetString(0), row.GetString(1)),
            player.value,
            requestId
        );

    public void Add(PlayerId player, string requestId, StoredReply reply, long utcSeconds)
    {
        database.Execute(
            "INSERT INTO reply VALUES ($1, $2, $3, $4, $5)",
            player.value,
            requestId,
            reply.Digest,
            reply.Text,
            utcSeconds
        );
        if (database.Number("SELECT count(*) FROM reply WHERE player = $1", player.value) >= Kept + DroppedAtOnce)
            database.Execute(
                """
                DELETE FROM reply WHERE player = $1
                AND rowid <= (SELECT rowid FROM reply WHERE player = $1 ORDER BY rowid DESC LIMIT 1 OFFSET $2)
                """,
                player.value,
                Kept
            );
    }
}
