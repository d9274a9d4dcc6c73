namespace Wrenfield.Dunmarrow.GameServer;

/// <param name="Digest">Of the call and its parameters.</param>
sealed record StoredReply(string Digest, string Text);

/// <summary>Answered requests, so that one that is sent again counts once.</summary>
sealed class ReplyStore(Database database)
{
    const int KeepSeconds = 24 * 3600;

    public StoredReply? Find(PlayerId player, string requestId) =>
        database.First(
            "SELECT digest, text FROM reply WHERE player = $1 AND request = $2",
            row => new StoredReply(row.GetString(0), row.GetString(1)),
            player.value,
            requestId
        );

    public void Add(PlayerId player, string requestId, StoredReply reply, long utcSeconds) =>
        database.Execute(
            "INSERT INTO reply VALUES ($1, $2, $3, $4, $5)",
            player.value,
            requestId,
            reply.Digest,
            reply.Text,
            utcSeconds
        );

    public long LastTimeOf(PlayerId player) =>
        database.Number("SELECT coalesce(max(time), 0) FROM reply WHERE player = $1", player.value);

    /// <summary>The newest stays whatever its age: its answer may be the one that never arrived.</summary>
    public void ForgetOld(PlayerId player, long utcSeconds) =>
        database.Execute(
            """
            DELETE FROM reply WHERE player = $1 AND time < $2
            AND rowid < (SELECT max(rowid) FROM reply WHERE player = $1)
            """,
            player.value,
            utcSeconds - KeepSeconds
        );
}
