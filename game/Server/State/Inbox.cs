namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>A player's mails. They last for a while, and nobody sees them afterwards.</summary>
static class Inbox
{
    extension(PlayerScope scope)
    {
        /// <summary>
        /// Puts a mail into a player's inbox. The push that follows only tells a running client to look.
        /// </summary>
        public void SendMail(MailBody body, int lastsSeconds)
        {
            scope.Server.Database.Execute(
                "INSERT INTO mail VALUES (NULL, $1, $2, $3, $4)",
                scope.PlayerId.value,
                Json.SerializeCompact(body),
                scope.UtcSeconds,
                scope.UtcSeconds + lastsSeconds
            );
            scope.Push(new UpdateInboxMessage { title = body.title, subtitle = body.subtitle });
        }

        /// <summary>A page of the player's mails, the newest first.</summary>
        public List<(long Id, MailBody Body)> ReadMails(int skip, int limit) =>
            scope.Server.Database.All(
                "SELECT id, body FROM mail WHERE player = $1 AND expires > $2 ORDER BY id DESC LIMIT $3 OFFSET $4",
                row => (row.GetInt64(0), Json.Deserialize<MailBody>(row.GetString(1))),
                scope.PlayerId.value,
                scope.UtcSeconds,
                limit,
                skip
            );

        public int MailCount =>
            (int)
                scope.Server.Database.Number(
                    "SELECT count(*) FROM mail WHERE player = $1 AND expires > $2",
                    scope.PlayerId.value,
                    scope.UtcSeconds
                );

        /// <summary>When the newest mail was written; 0 for an empty inbox.</summary>
        public long LatestMailTime =>
            scope.Server.Database.Number(
                "SELECT coalesce(max(time), 0) FROM mail WHERE player = $1 AND expires > $2",
                scope.PlayerId.value,
                scope.UtcSeconds
            );
    }

    extension(ServerParts server)
    {
        /// <summary>Removes mails that have been answered, or that a newer one replaces.</summary>
        public void RemoveMails(PlayerId player, Func<MailBody, bool> isMeant)
        {
            var mails = server.Database.All(
                "SELECT id, body FROM mail WHERE player = $1",
                row => (Id: row.GetInt64(0), Body: Json.Deserialize<MailBody>(row.GetString(1))),
                player.value
            );
            foreach (var mail in mails.Where(mail => isMeant(mail.Body)))
                server.Database.Execute("DELETE FROM mail WHERE id = $1", mail.Id);
        }
    }
}
