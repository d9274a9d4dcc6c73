using Microsoft.Data.Sqlite;

namespace Wrenfield.Dunmarrow.GameServer;

/// <param name="Claim">The digest of a user id that is yet to be proved. Until then the session has no rights.</param>
sealed record Session(long Id, PlayerId Player, string? Claim)
{
    public bool IsVerified => Claim is null;
}

sealed class SessionStore(Database database, ServerClock clock)
{
    /// <summary>So many sessions of a player can be open until one of them takes the place of all others.</summary>
    const int MaxSessions = 10;

    const int TokenSeconds = 2 * 3600;
    const int RefreshTokenSeconds = 30 * 24 * 3600;

    public SessionTokens Open(PlayerId player, string? claim)
    {
        database.Execute(
            "DELETE FROM token WHERE expires <= $2 AND session IN (SELECT id FROM session WHERE player = $1)",
            player.value,
            clock.UtcSeconds
        );
        // The player's oldest sessions are deleted. Otherwise somebody who logs in again and again would fill the file.
        database.Execute(
            """
            DELETE FROM session WHERE player = $1 AND claim IS $2
            AND id <= (SELECT id FROM session WHERE player = $1 AND claim IS $2 ORDER BY id DESC LIMIT 1 OFFSET $3)
            """,
            player.value,
            claim,
            MaxSessions - 1
        );
        var id = database.Number("INSERT INTO session VALUES (NULL, $1, $2) RETURNING id", player.value, claim);
        return Issue(new(id, player, claim));
    }

    /// <summary>The old tokens run out by themselves: a request that carries one may be on its way.</summary>
    public SessionTokens Refresh(string refreshToken) => Issue(Find(refreshToken, refreshes: true));

    public Session Find(string token, bool refreshes = false) =>
        database.First(
            """
            SELECT id, player, claim FROM token JOIN session ON id = session
            WHERE digest = $1 AND refreshes = $2 AND expires > $3
            """,
            Read,
            Tokens.DigestOf(token),
            refreshes,
            clock.UtcSeconds
        ) ?? throw CallError.SessionOver();

    public Session FindById(long id) =>
        database.First("SELECT id, player, claim FROM session WHERE id = $1", Read, id)
        ?? throw CallError.SessionOver();

    public Session MarkVerified(Session session)
    {
        database.Execute("UPDATE session SET claim = NULL WHERE id = $1", session.Id);
        return session with { Claim = null };
    }

    public void End(long id) => database.Execute("DELETE FROM session WHERE id = $1", id);

    /// <summary>
    /// Ends the player's other sessions and returns them, except for his newest: a client that logs in again keeps its
    /// socket, and so speaks with its old session there and with the new one everywhere else.
    /// </summary>
    public List<Session> EndOthers(Session session) =>
        database.All(
            """
            DELETE FROM session WHERE player = $1 AND id != $2
            AND id < (SELECT max(id) FROM session WHERE player = $1 AND claim IS NULL) RETURNING id, player, claim
            """,
            Read,
            session.Player.value,
            session.Id
        );

    SessionTokens Issue(Session session)
    {
        return new(Add(refreshes: false, TokenSeconds), Add(refreshes: true, RefreshTokenSeconds), Created: false);

        string Add(bool refreshes, int seconds)
        {
            var expires = clock.UtcSeconds + seconds;
            var token = Tokens.Create(session.Player, expires);
            var digest = Tokens.DigestOf(token);
            database.Execute("INSERT INTO token VALUES ($1, $2, $3, $4)", digest, session.Id, refreshes, expires);
            return token;
        }
    }

    static Session Read(SqliteDataReader row) =>
        new(row.GetInt64(0), new(row.GetString(1)), row.IsDBNull(2) ? null : row.GetString(2));
}
