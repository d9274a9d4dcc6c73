namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>A player and his clan.</summary>
static class Membership
{
    extension(PlayerScope scope)
    {
        /// <summary>The player's clan, brought up to now; null for a player without one.</summary>
        public Clan? Clan => scope.State.Account.Peek.clanId is var id && id.IsEmpty() ? null : scope.FindClan(id);

        /// <summary>The bonuses that the player has from his clan.</summary>
        public IReadOnlyCollection<BonusModificator> Bonuses => scope.Clan?.BonusModificators.ToList() ?? [];

        public Clan? FindClan(ClanId id)
        {
            if (scope.Server.Clans.Open(id.value) is not { } record)
                return null;

            var clan = new Clan(scope.Server, id, record, scope.UtcSeconds);
            clan.EndWhatIsOver();
            return clan;
        }

        public bool IsInvitedTo(Clan clan) =>
            scope.Server.Database.Number(
                "SELECT count(*) FROM clan_invitation WHERE clan = $1 AND player = $2 AND expires > $3",
                clan.Id.value,
                scope.PlayerId.value,
                scope.UtcSeconds
            ) > 0;

        /// <summary>
        /// Drops the player's applications and invitations. He is in a clan now, so nobody waits for an answer.
        /// </summary>
        public void ForgetClanRequests()
        {
            var (database, id) = (scope.Server.Database, scope.PlayerId.value);
            var askedClans = database.All(
                "SELECT clan FROM clan_application WHERE player = $1",
                row => new ClanId(row.GetString(0)),
                id
            );
            foreach (var clan in askedClans)
                scope.FindClan(clan)!.RemoveApplicationMails(scope.PlayerId);
            database.Execute("DELETE FROM clan_application WHERE player = $1", id);
            database.Execute("DELETE FROM clan_invitation WHERE player = $1", id);
            scope.Server.RemoveMails(scope.PlayerId, mail => mail.type == MailBodyTypes.ClanInvitationMail);
        }
    }
}
