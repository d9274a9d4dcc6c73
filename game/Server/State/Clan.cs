namespace Wrenfield.Dunmarrow.GameServer;

/// <param name="Since">When he joined, in UTC seconds.</param>
sealed record ClanMember(
    PlayerId PlayerId,
    ClanId ClanId,
    ClanRole Role,
    long Since,
    ClanProjectContributionDetails Contribution
)
{
    public PublicClanMemberInfo PublicInfo =>
        new()
        {
            clanId = ClanId,
            role = Role,
            startDate = Since,
            clanProjectContributionDetails = Contribution,
        };
}

/// <summary>A clan within a call: its document, its members and who is told of what. The document may be changed in place.</summary>
sealed class Clan(ServerParts server, ClanId id, ServerClan record, long utcSeconds)
{
    const string Columns = "SELECT player, clan, role, since, contribution FROM clan_member";

    List<ClanMember>? members;

    public ClanId Id => id;
    public ServerClan Record => record;
    public ServerParts Server => server;
    public IBalanceValuesProvider Balance => server.Data.Balance;
    public ClansBalanceValues Values => Balance.GetClansDefaultBalanceValues();

    /// <summary>The time of the call. It stands still until the call ends.</summary>
    public long UtcSeconds => utcSeconds;

    /// <summary>The members, with the leader first.</summary>
    public IReadOnlyList<ClanMember> Members =>
        members ??= server.Database.All(
            $"{Columns} WHERE clan = $1 ORDER BY role, since, player",
            ReadMember,
            id.value
        );

    public bool IsFull => Members.Count >= this.MaxMemberCount;

    public static ClanMember? FindMember(ServerParts server, PlayerId player) =>
        server.Database.First($"{Columns} WHERE player = $1", ReadMember, player.value);

    public ClanMember? Find(PlayerId player) => Members.FirstOrDefault(member => member.PlayerId == player);

    public void Tell(IServerResponse news)
    {
        foreach (var member in Members)
            server.Outbox.Add(member.PlayerId, news, utcSeconds);
    }

    /// <summary>Writes a message into the clan's chat, where only the latest are kept.</summary>
    public ClanChatMessageId Write(SystemOrPlayerId sender, ClanChatMessageContent content)
    {
        server.Database.Execute(
            "INSERT INTO clan_message VALUES (NULL, $1, $2, $3, $4)",
            id.value,
            sender.value,
            Json.SerializeCompact(content),
            utcSeconds
        );
        var messageId = new ClanChatMessageId($"{server.Database.Number("SELECT last_insert_rowid()")}");
        server.Database.Execute(
            """
            DELETE FROM clan_message WHERE clan = $1 AND id <=
                (SELECT id FROM clan_message WHERE clan = $1 ORDER BY id DESC LIMIT 1 OFFSET $2)
            """,
            id.value,
            Values.chat.maxMessagesOnClient
        );
        Tell(
            new ClanChatMessageMessage
            {
                clanChatMessageId = messageId,
                timestamp = utcSeconds,
                playerId = sender.IsSystem ? content.notification.playerId : sender.GetPlayerId(),
                clanId = id,
                content = content,
            }
        );
        return messageId;
    }

    /// <summary>Writes into the chat what has happened in the clan.</summary>
    public void Note(ClanChatNotification notification) =>
        Write(
            SystemOrPlayerId.System,
            new() { type = ClanChatMessageType.ClanNotificationChatMessage, notification = notification }
        );

    /// <summary>Takes the player in. What he or the clan had asked for is settled with that.</summary>
    public void Add(PlayerScope player, ClanRole role)
    {
        // The message is written before the player is a member, so it isn't sent to him.
        Note(new() { action = role == ClanRole.Leader ? "Founded" : "Joined", playerId = player.PlayerId });
        server.Database.Execute(
            "INSERT INTO clan_member VALUES ($1, $2, $3, $4, $5)",
            player.PlayerId.value,
            id.value,
            (int)role,
            utcSeconds,
            Json.SerializeCompact(new ClanProjectContributionDetails())
        );
        members = null;
        player.Player.clanId = id;
        record.trophies += player.Player.trophiesRating.trophies;
        player.ForgetClanRequests();
    }

    /// <summary>Takes a player out of the clan, which ends with its last member.</summary>
    public void Remove(PlayerScope player)
    {
        server.Database.Execute("DELETE FROM clan_member WHERE player = $1", player.PlayerId.value);
        members = null;
        player.Player.clanId = ClanId.Empty;
        record.trophies -= player.Player.trophiesRating.trophies;
        server.RemoveMails(player.PlayerId, mail => mail.type == MailBodyTypes.ClanApplicationMail);
        player.Push(
            new BonusRemovedMessage { bonusTargetType = BonusDocumentTargetType.Clan, bonusTargetId = id.value }
        );
        if (Members.Count == 0)
            End();
        else
        {
            this.ForgetVotes(player.PlayerId);
            Note(new() { action = "Left", playerId = player.PlayerId });
        }
    }

    /// <summary>
    /// Removes the mails that tell of a player's application, since it has been settled. Somebody who was an officer
    /// when it came may be a plain member by now.
    /// </summary>
    public void RemoveApplicationMails(PlayerId applicant)
    {
        foreach (var member in Members)
            server.RemoveMails(member.PlayerId, mail =>
                mail.type == MailBodyTypes.ClanApplicationMail && mail.applicantPlayerId == applicant
            );
    }

    public void SetRole(PlayerId player, ClanRole role)
    {
        server.Database.Execute("UPDATE clan_member SET role = $2 WHERE player = $1", player.value, (int)role);
        members = null;
        Note(
            new()
            {
                type = ClanChatNotificationType.ClanChatNotificationMemberRoleUpdate,
                action = role.ToString(),
                playerId = player,
                newRole = role,
            }
        );
        Tell(
            new ChangeClanMemberStatusMessage
            {
                playerId = player,
                clanId = id,
                newRole = role,
            }
        );
    }

    public void SetContribution(PlayerId player, ClanProjectContributionDetails contribution)
    {
        server.Database.Execute(
            "UPDATE clan_member SET contribution = $2 WHERE player = $1",
            player.value,
            Json.SerializeCompact(contribution)
        );
        members = null;
    }

    void End()
    {
        var guests = server.Database.All(
            "SELECT player FROM clan_invitation WHERE clan = $1",
            row => new PlayerId(row.GetString(0)),
            id.value
        );
        foreach (var guest in guests)
            server.RemoveMails(guest, mail => mail.type == MailBodyTypes.ClanInvitationMail && mail.clanId == id);
        server.Clans.Remove(id.value);
    }

    static ClanMember ReadMember(Microsoft.Data.Sqlite.SqliteDataReader row) =>
        new(
            new(row.GetString(0)),
            new(row.GetString(1)),
            (ClanRole)row.GetInt32(2),
            row.GetInt64(3),
            Json.Deserialize<ClanProjectContributionDetails>(row.GetString(4))
        );
}
