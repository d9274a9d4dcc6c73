/*
 * Lets players found, join, leave, find and run clans. A handler typically finds its clan first,
 * through NamedClan for the one in the request or OwnClan for the caller's, then checks rank and
 * rules, and then changes the clan and tells its members. Joining and accepted applications meet
 * in Admit, while founding and updating meet in Write, which checks the texts. Applications and
 * invitations are database rows with an expiry in UTC seconds, and an application past it no
 * longer counts for the clan. The Describe methods fill the Community part of the reply.
 */
using Microsoft.Data.Sqlite;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Founding, finding and running a clan. The client asks by the same rules, and the server decides.</summary>
static class ClanHandlers
{
    public static readonly CallFamily Calls = new()
    {
        CreateClan,
        JoinClan,
        LeaveClan,
        ApplyToClan,
        AcceptClanApplication,
        CancelClanApplication,
        InviteToClan,
        CancelClanInvitation,
        ChangeClanMemberStatus,
        TransferLeadership,
        RemoveFromClan,
        UpdateClanInfo,
        { GetClanInfo, CallTraits.ReadOnly },
        { GetPublicClanInfo, CallTraits.ReadOnly },
        { GetPublicClanProfile, CallTraits.ReadOnly },
        { GetClanLeaderboard, CallTraits.ReadOnly },
        { SearchClan, CallTraits.ReadOnly },
    };

    /// <summary>
    /// Upper bound for one page of the leaderboard or of a search, applied by Page.
    /// </summary>
    const int MaxPageSize = 100;

    /// <summary>The client pays when it hears of its new clan, so the reply names no costs.</summary>
    public static void CreateClan(CallContext call)
    {
        // Membership is checked before the payment, so a player who already has a clan isn't
        // charged.
        RequireNoClan(call);
        var texts = new ClanInfoUpdateConfig
        {
            name = call.Request.Get<string>("name"),
            description = call.Request.Get<string>("description"),
            motd = "",
            filters = call.Request.Get<ClanFilterConfig>("filters"),
            banner = call.Request.Get<ClanBanner>("banner"),
        };
        // The payment comes before the clan is added, so a player who can't afford it leaves no
        // clan behind.
        call.Pay(call.Balance.GetClansDefaultBalanceValues().creationCosts, Refusal.PlayerCannotAffordClanCreation);

        var id = new ClanId(Guid.NewGuid().ToString("N"));
        // The record starts with nothing but its date. It is then looked up as a Clan, because
        // Write and Add work on that and not on the bare record.
        call.Server.Clans.Add(id.value, new() { creationDate = call.UtcSeconds });
        var clan = call.FindClan(id)!;
        Write(clan, texts);
        clan.Add(call, ClanRole.Leader);

        call.Reply.Add(new CreateClanResponse { clanId = id });
        DescribeOwn(call, clan);
    }

    /// <summary>An invitation opens any clan and lifts its demand for trophies.</summary>
    public static void JoinClan(CallContext call)
    {
        var clan = NamedClan(call);
        // A member who asks again gets the same answer as on joining and no error, so a repeated
        // request does no harm. A member of another clan isn't found here and is stopped by
        // RequireNoClan.
        if (clan.Find(call.PlayerId) is null)
        {
            RequireNoClan(call);
            // The invitation is looked up before the new member is added. It lifts the rule and
            // the trophies, but not the limit on members, which Admit checks for everybody.
            if (!call.IsInvitedTo(clan))
            {
                Refuse.Unless(clan.Record.filters.rule == ClanRule.Open, Refusal.ClanIsNotOpen, $"{clan.Id}");
                RequireTrophies(call, clan);
            }
            Admit(call, clan);
        }
        call.Reply.Add(new JoinClanResponse { clanId = clan.Id });
        DescribeOwn(call, clan);
    }

    /// <summary>A leader can only leave when nobody else is left, and the clan ends with him.</summary>
    public static void LeaveClan(CallContext call)
    {
        // Without a clan there is nothing to leave, so a repeated request ends quietly.
        if (call.Clan is not { } clan)
            return;
        Refuse.Unless(
            clan.Find(call.PlayerId)!.Role != ClanRole.Leader || clan.Members.Count == 1,
            Refusal.InvalidMemberCount,
            "A leader can't leave the others behind."
        );
        // The message goes out while the player is still on the clan's list of members, so it has
        // to come before the removal.
        clan.Tell(new ClanPlayerLeftMessage { leftPlayerId = call.PlayerId, clanId = clan.Id });
        clan.Remove(call);
        // Hands over the Clan it already holds and not its id, because a clan that ended with its
        // leader could no longer be looked up.
        DescribeAll(call, [clan]);
    }

    public static void ApplyToClan(CallContext call)
    {
        var clan = NamedClan(call);
        RequireNoClan(call);
        // Only a clan between open and closed takes applications. An open one is joined directly,
        // and a closed one is entered by invitation.
        Refuse.Unless(clan.Record.filters.rule != ClanRule.Open, Refusal.ClanIsOpen, "Anybody can join.");
        Refuse.Unless(clan.Record.filters.rule != ClanRule.Closed, Refusal.ClanIsClosed, "Nobody can apply.");
        Refuse.Unless(!clan.IsFull, Refusal.ClanIsFull, $"{clan.Id}");
        RequireTrophies(call, clan);
        Refuse.Unless(!call.IsInvitedTo(clan), Refusal.PlayerAlreadyInvited, "He can simply join.");
        // Only applications that still run are compared, so one that was refused or has run out
        // doesn't block a new one.
        Refuse.Unless(
            ApplicationsTo(clan).All(application => application.Value.playerId != call.PlayerId),
            Refusal.AlreadyAppliedToClan,
            $"{clan.Id}"
        );

        var id = new ClanApplicationId(Guid.NewGuid().ToString("N"));
        // The values follow the table's column order: id, clan, player, expiry. A refused
        // application stays as an expired row, and OR REPLACE lets the new one take the place of a
        // row it clashes with on a unique key.
        call.Server.Database.Execute(
            "INSERT OR REPLACE INTO clan_application VALUES ($1, $2, $3, $4)",
            id.value,
            clan.Id.value,
            call.PlayerId.value,
            call.UtcSeconds + clan.Values.invitationExpireSeconds
        );
        // Everybody above the rank of member gets the mail, since those are the ones who may
        // answer. It lasts as long as the application, so the two run out together.
        foreach (var officer in clan.Members.Where(member => member.Role != ClanRole.Member))
        {
            var reader = call.Open(officer.PlayerId);
            reader.SendMail(
                new()
                {
                    type = MailBodyTypes.ClanApplicationMail,
                    clanId = clan.Id,
                    clanApplicationId = id,
                    applicantPlayerId = call.PlayerId,
                    actorPlayerId = call.PlayerId,
                },
                clan.Values.invitationExpireSeconds
            );
            reader.Push(new ClanInfoUpdatedMessage { clanId = clan.Id, reason = nameof(ApplyToClan) });
        }
        // Reads the same clanId from the request again and answers with the clan's profile, which
        // now includes the new application.
        GetPublicClanProfile(call);
    }

    /// <summary>
    /// The applicant takes the place of the caller here: his scope is opened, he is admitted, and
    /// he hears of it by a push. His trophies were checked when he applied and aren't asked for
    /// again, but a clan that has filled up since then still refuses him.
    /// </summary>
    public static void AcceptClanApplication(CallContext call)
    {
        var (clan, application) = NamedApplication(call);
        var applicant = call.Open(application.playerId);
        Admit(applicant, clan);
        applicant.Push(new JoinClanResponse { clanId = clan.Id });
    }

    public static void CancelClanApplication(CallContext call)
    {
        var (clan, application) = NamedApplication(call);
        // The row is ended and not deleted. Its expiry becomes now, and ApplicationsTo wants a
        // later one, so it is gone for the clan at once, while GetPublicClanProfile can still show
        // the applicant that it has expired.
        call.Server.Database.Execute(
            "UPDATE clan_application SET expires = $3 WHERE clan = $1 AND player = $2",
            clan.Id.value,
            application.playerId.value,
            call.UtcSeconds
        );
        // The officers' mails about this application would otherwise point to something that can't
        // be answered any more.
        clan.RemoveApplicationMails(application.playerId);
        clan.Tell(new ClanInfoUpdatedMessage { clanId = clan.Id, reason = nameof(CancelClanApplication) });
    }

    public static void InviteToClan(CallContext call)
    {
        var (clan, own) = OwnClan(call);
        // OtherPlayer refuses the caller's own id, so nobody invites himself.
        var guest = OtherPlayer(call, "playerToInvite");
        Refuse.Unless(clan.Find(guest.PlayerId) is null, Refusal.PlayersAreInSameClan, $"{guest.PlayerId}");
        Refuse.Unless(!clan.IsFull, Refusal.ClanIsFull, $"{clan.Id}");
        // In an open clan a plain member may invite, since anybody with enough trophies could join
        // anyway. Otherwise it takes an officer, because an invitation gets round the clan's rule.
        Refuse.Unless(
            own.Role != ClanRole.Member || clan.Record.filters.rule == ClanRule.Open,
            Refusal.InsufficientPermission,
            "Members invite only to an open clan."
        );
        Refuse.Unless(!guest.IsInvitedTo(clan), Refusal.PlayerAlreadyInvited, $"{guest.PlayerId}");

        // One duration serves both the row and the mail, so neither outlives the other.
        var (id, lasts) = (new ClanInvitationId(Guid.NewGuid().ToString("N")), clan.Values.invitationExpireSeconds);
        // Here the guest comes before the sender and the expiry is last, as in the table. The
        // query in Invitations selects the columns in a different order, so the two mustn't be
        // mixed up.
        call.Server.Database.Execute(
            "INSERT OR REPLACE INTO clan_invitation VALUES ($1, $2, $3, $4, $5)",
            id.value,
            clan.Id.value,
            guest.PlayerId.value,
            call.PlayerId.value,
            call.UtcSeconds + lasts
        );
        guest.SendMail(
            new()
            {
                type = MailBodyTypes.ClanInvitationMail,
                clanId = clan.Id,
                invitationDocumentId = id,
                actorPlayerId = call.PlayerId,
            },
            lasts
        );
        clan.Tell(new ClanInfoUpdatedMessage { clanId = clan.Id, reason = nameof(InviteToClan) });
    }

    /// <summary>Takes an invitation back. Both the guest and the clan can do that.</summary>
    public static void CancelClanInvitation(CallContext call)
    {
        var id = call.Request.Get<ClanInvitationId>("clanInvitationId");
        // The pattern wants exactly one row. The expiry isn't asked for, so an invitation that has
        // run out can still be cleared away.
        if (
            call.Server.Database.All($"{Invitations} WHERE id = $1", ReadInvitation, id.value)
            is not [var (_, invitation)]
        )
            throw Refusal.ClanInvitationNotFound.Because("It has been answered.");
        var isGuest = invitation.recipient == call.PlayerId;
        // Three parties may do this: the guest, the one who sent it, even as a plain member, and
        // any officer of the inviting clan. The last test compares clans, so an officer of another
        // clan gets nowhere.
        Refuse.Unless(
            isGuest
                || invitation.sender == call.PlayerId
                || Clan.FindMember(call.Server, call.PlayerId) is { Role: not ClanRole.Member } officer
                    && officer.ClanId == invitation.clanId,
            Refusal.InsufficientPermission,
            "It isn't his."
        );

        // Unlike a refused application, the row is deleted, so the guest can be invited again at
        // once.
        call.Server.Database.Execute("DELETE FROM clan_invitation WHERE id = $1", id.value);
        call.Server.RemoveMails(invitation.recipient, mail => mail.invitationDocumentId == id);
        // A guest who declines knows it already. He is told only when somebody from the clan takes
        // the invitation back.
        if (!isGuest)
            call.Open(invitation.recipient)
                .Push(new ClanInvitationCancelMessage { timestamp = call.UtcSeconds, clanId = invitation.clanId });
        call.FindClan(invitation.clanId)!
            .Tell(new ClanInfoUpdatedMessage { clanId = invitation.clanId, reason = nameof(CancelClanInvitation) });
    }

    /// <summary>
    /// Changes a member's rank between member and co-leader. A leader is made only by <see cref="TransferLeadership"/>.
    /// </summary>
    public static void ChangeClanMemberStatus(CallContext call)
    {
        var (clan, own) = OwnClan(call);
        var (member, role) = (OtherMember(call, clan, "memberPlayerId"), call.Request.Get<ClanRole>("clanRole"));
        RequireOfficer(own);
        // The "or" joins the two roles only, so this reads as: the new role is co-leader or
        // member, and the other isn't the leader. Leader as the new role is refused, and so is any
        // change to the leader himself.
        Refuse.Unless(
            role is ClanRole.CoLeader or ClanRole.Member && member.Role != ClanRole.Leader,
            Refusal.ClanRoleIsNotAllowed,
            $"{member.Role} to {role}"
        );
        // A role the member already has is accepted without a write.
        if (member.Role != role)
            clan.SetRole(member.PlayerId, role);
    }

    /// <summary>
    /// Only a co-leader can inherit, so a plain member must first be raised by
    /// ChangeClanMemberStatus.
    /// </summary>
    public static void TransferLeadership(CallContext call)
    {
        var (clan, own) = OwnClan(call);
        var heir = OtherMember(call, clan, "newLeaderPlayerId");
        RequireLeader(own);
        Refuse.Unless(heir.Role == ClanRole.CoLeader, Refusal.WrongRoleForLeaderTransfer, $"{heir.Role}");
        // The old leader steps down before the heir rises, so the clan doesn't have two leaders in
        // between. He stays as a co-leader.
        clan.SetRole(call.PlayerId, ClanRole.CoLeader);
        clan.SetRole(heir.PlayerId, ClanRole.Leader);
    }

    /// <summary>
    /// Only the leader can remove somebody; a co-leader can't. Since OtherMember refuses the
    /// caller's own id, the leader can't remove himself this way and has to use LeaveClan.
    /// </summary>
    public static void RemoveFromClan(CallContext call)
    {
        var (clan, own) = OwnClan(call);
        var member = OtherMember(call, clan, "playerToRemove");
        RequireLeader(own);
        // As in LeaveClan, the clan is told while the member is still on its list.
        clan.Tell(
            new ClanPlayerRemovedMessage
            {
                adminPlayerId = call.PlayerId,
                removedPlayerId = member.PlayerId,
                clanId = clan.Id,
            }
        );
        var removed = call.Open(member.PlayerId);
        clan.Remove(removed);
        // The mail goes through the removed player's own scope and borrows its lifetime from the
        // invitations.
        removed.SendMail(
            new()
            {
                type = MailBodyTypes.ClanRemovedMail,
                clanId = clan.Id,
                removedPlayerId = member.PlayerId,
                actorPlayerId = call.PlayerId,
            },
            clan.Values.invitationExpireSeconds
        );
    }

    public static void UpdateClanInfo(CallContext call)
    {
        var (clan, own) = OwnClan(call);
        RequireOfficer(own);
        // Replaces all the texts, the filters and the banner at once, so the client must also send
        // what it didn't change. A missing name or description is refused, and a missing motd
        // becomes empty.
        Write(clan, call.Request.Get<ClanInfoUpdateConfig>("updateInfo"));
        clan.Tell(new ClanInfoUpdateMessage { adminPlayerId = call.PlayerId, clanId = clan.Id });
    }

    /// <summary>
    /// Answers with the caller's own clan. The client also asks when it hears that it has left, and is then told of
    /// none.
    /// </summary>
    public static void GetClanInfo(CallContext call)
    {
        // No clan is no error here: the reply simply carries nothing about one.
        if (call.Clan is { } clan)
            DescribeOwn(call, clan);
    }

    public static void GetPublicClanInfo(CallContext call)
    {
        var clan = NamedClan(call);
        call.Reply.Community.publicClanInfos = new() { [clan.Id] = PublicInfoOf(clan) };
    }

    /// <summary>Tells the player also of his application. One that was refused has expired, so he may try again.</summary>
    public static void GetPublicClanProfile(CallContext call)
    {
        var clan = NamedClan(call);
        Describe(call, clan);
        // This condition leaves the expiry open, unlike ApplicationsTo, so an application that has
        // ended comes along with its old expirationTime.
        call.Reply.Community.clanApplications = FindApplications(clan, "player = $2", call.PlayerId.value);
    }

    public static void GetClanLeaderboard(CallContext call)
    {
        var (skip, limit) = Page(call);
        // The rowid settles ties in trophies, so clans with equal trophies keep their order from
        // one page to the next.
        var clans = call.Server.Database.All(
            "SELECT id FROM clan ORDER BY trophies DESC, rowid LIMIT $1 OFFSET $2",
            row => new ClanId(row.GetString(0)),
            limit,
            skip
        );
        // Ranks go on across pages: with a skip of 20 the first clan here has rank 21. Clans with
        // equal trophies still get different ranks.
        call.Reply.Add(
            new GetClanLeaderboardResponse
            {
                totalCount = (int)call.Server.Database.Number("SELECT count(*) FROM clan"),
                clans =
                [
                    .. clans.Select((id, index) => new ClanLeaderboardConfig { clanId = id, rank = skip + index + 1 }),
                ],
            }
        );
        DescribeAll(call, clans);
    }

    /// <summary>
    /// Finds clans whose name has the text anywhere in it. No sign of the text has a special meaning.
    /// </summary>
    public static void SearchClan(CallContext call)
    {
        var ((skip, limit), query) = (Page(call), call.Request.Get<string>("searchQuery"));
        Refuse.Unless(
            TextRules.IsClanQuery(query, call.Balance.GetClansDefaultBalanceValues()),
            Refusal.BadRequest,
            "searchQuery"
        );
        // The page and the count share this text, so the total fits the list. The function instr
        // gives the position from 1 on, or 0 if the text isn't there, and has no wildcards as LIKE
        // has with % and _.
        const string Found = "FROM clan WHERE instr(fold(name), $1) > 0";
        // The query goes through the same folding as the name in the SQL. If only one side were
        // folded, equal names could fail to match.
        var text = Database.Fold(query.Trim());
        var clans = call.Server.Database.All(
            $"SELECT id {Found} ORDER BY trophies DESC, rowid LIMIT $2 OFFSET $3",
            row => new ClanId(row.GetString(0)),
            text,
            limit,
            skip
        );
        call.Reply.Add(
            new SearchClanResponse
            {
                totalCount = (int)call.Server.Database.Number($"SELECT count(*) {Found}", text),
                clanIds = [.. clans.Select(id => id.value)],
            }
        );
        DescribeAll(call, clans);
    }

    /// <summary>
    /// Rows are read by position, so the order of columns here must match FindApplications, and
    /// that of the next constant must match ReadInvitation.
    /// </summary>
    const string Applications = "SELECT id, clan, player, expires FROM clan_application";
    const string Invitations = "SELECT id, clan, sender, expires, player FROM clan_invitation";

    /// <summary>
    /// Adds what the mails of clans are about, such as an invitation. One that has been answered has nothing left to
    /// tell.
    /// </summary>
    public static void DescribeMails(CallContext call, IReadOnlyCollection<MailBody> mails)
    {
        var community = call.Reply.Community;
        var ids = mails.Select(mail => mail.clanId).Where(id => !id.IsEmpty()).Distinct();
        // A mail can outlive its clan. FindClan then gives null, and OfType drops it.
        var clans = ids.Select(call.FindClan).OfType<Clan>().ToList();
        community.publicClanInfos = clans.ToDictionary(clan => clan.Id, PublicInfoOf);
        community.publicClanProfiles = clans.ToDictionary(clan => clan.Id, PublicProfileOf);
        // Only invitations to this player that still run and that one of the mails names are
        // added. A mail whose invitation is gone therefore has no entry here.
        community.clanInvitations = call
            .Server.Database.All(
                $"{Invitations} WHERE player = $1 AND expires > $2",
                ReadInvitation,
                call.PlayerId.value,
                call.UtcSeconds
            )
            .Where(invitation => mails.Any(mail => mail.invitationDocumentId == invitation.Key))
            .ToDictionary();
        // Applications are shown only for the caller's present clan, so mails from a clan he has
        // left get none.
        if (call.Clan is { } own)
            community.clanApplications = ApplicationsTo(own)
                .Where(application => mails.Any(mail => mail.clanApplicationId == application.Key))
                .ToDictionary();
    }

    /// <summary>Adds the clan of a player whose profile is shown, if he has one.</summary>
    public static void DescribeMembership(CallContext call, PlayerId player)
    {
        if (Clan.FindMember(call.Server, player) is not { } member)
            return;
        // Only this one player's membership is added, not the whole list of members as in
        // Describe.
        DescribeAll(call, [member.ClanId]);
        call.Reply.Community.publicClanMemberInfos = new() { [player] = member.PublicInfo };
    }

    /// <summary>
    /// Brings both numbers into range and refuses nothing: a skip of -5 becomes 0, and a limit of
    /// 500 becomes 100.
    /// </summary>
    static (int Skip, int Limit) Page(CallContext call) =>
        (Math.Max(call.Request.Get<int>("skip"), 0), Math.Clamp(call.Request.Get<int>("limit"), 0, MaxPageSize));

    static Clan NamedClan(CallContext call) =>
        call.FindClan(call.Request.Get<ClanId>("clanId")) ?? throw Refusal.ClanDoesNotExists.Because("clanId");

    /// <summary>
    /// Gives the clan together with the caller's own entry, whose role the handlers check next. The
    /// entry is taken as present because the clan was found through the caller.
    /// </summary>
    static (Clan Clan, ClanMember Own) OwnClan(CallContext call) =>
        call.Clan is { } clan
            ? (clan, clan.Find(call.PlayerId)!)
            : throw Refusal.PlayerIsNotInClan.Because($"{call.PlayerId}");

    /// <summary>
    /// Opens the other player's scope, so that the handler can send him mail or read his
    /// invitations. OtherMember is the counterpart for somebody who must be in the caller's clan.
    /// </summary>
    static PlayerScope OtherPlayer(CallContext call, string parameter)
    {
        var id = call.Request.Get<PlayerId>(parameter);
        Refuse.Unless(id != call.PlayerId, Refusal.IsSamePlayer, parameter);
        return call.Open(id);
    }

    static ClanMember OtherMember(CallContext call, Clan clan, string parameter)
    {
        var id = call.Request.Get<PlayerId>(parameter);
        Refuse.Unless(id != call.PlayerId, Refusal.IsSamePlayer, parameter);
        return clan.Find(id) ?? throw Refusal.PlayersAreNotInSameClan.Because(parameter);
    }

    /// <summary>
    /// Looks only among the running applications to the caller's own clan. The id of one to another
    /// clan is therefore not found, and a plain member is refused before the search.
    /// </summary>
    static (Clan Clan, ClanApplication Application) NamedApplication(CallContext call)
    {
        var (clan, own) = OwnClan(call);
        RequireOfficer(own);
        return ApplicationsTo(clan)
            .TryGetValue(call.Request.Get<ClanApplicationId>("clanApplicationId"), out var application)
            ? (clan, application)
            : throw Refusal.ClanApplicationNotFound.Because("It has been answered.");
    }

    static void RequireNoClan(CallContext call) =>
        Refuse.Unless(call.Clan is null, Refusal.PlayerAlreadyIsInClan, $"{call.PlayerId}");

    static void RequireOfficer(ClanMember own) =>
        Refuse.Unless(own.Role != ClanRole.Member, Refusal.InsufficientPermission, $"{own.Role}");

    static void RequireLeader(ClanMember own) =>
        Refuse.Unless(own.Role == ClanRole.Leader, Refusal.InsufficientPermission, $"{own.Role}");

    /// <summary>
    /// Having exactly the demanded number is enough.
    /// </summary>
    static void RequireTrophies(CallContext call, Clan clan) =>
        Refuse.Unless(
            call.Player.trophiesRating.trophies >= clan.Record.filters.minTrophies,
            Refusal.PlayerCannotJoinBecauseOfTrophies,
            $"{clan.Record.filters.minTrophies} are needed."
        );

    /// <summary>
    /// The player here is the one who enters, which is the applicant and not the caller when an
    /// officer accepts. The message follows the adding, so the newcomer is already on the list of
    /// members when it goes out.
    /// </summary>
    static void Admit(PlayerScope player, Clan clan)
    {
        Refuse.Unless(!clan.IsFull, Refusal.ClanIsFull, $"{clan.Id}");
        clan.Add(player, ClanRole.Member);
        clan.Tell(new ClanPlayerJoinedMessage { playerId = player.PlayerId, clanId = clan.Id });
    }

    static void Write(Clan clan, ClanInfoUpdateConfig texts)
    {
        // All checks come before the first assignment, so refused texts leave the record as it
        // was.
        var (record, values, banner) = (clan.Record, clan.Values, clan.Values.banner);
        Refuse.Unless(TextRules.IsClanName(texts.name ?? "", values), Refusal.InvalidClanName, "name");
        Refuse.Unless(
            !string.IsNullOrEmpty(texts.description) && TextRules.IsClanDescription(texts.description, values),
            Refusal.InvalidClanDescription,
            "description"
        );
        // The motd may be missing or empty, unlike the description, but it shares the
        // description's limit and refusal.
        Refuse.Unless(
            (texts.motd ?? "").Length <= values.maxCharsClanDescription,
            Refusal.InvalidClanDescription,
            "motd"
        );
        // Missing filters fail the pattern. IsDefined is needed because an enum can hold a number
        // that has no name, and such a rule or country would otherwise be stored.
        Refuse.Unless(
            texts.filters is { minTrophies: >= 0 } filters
                && Enum.IsDefined(filters.rule)
                && Enum.IsDefined(filters.country),
            Refusal.BadRequest,
            "filters"
        );
        // Every part of the banner must be one that the balance offers, or other clients would be
        // sent a pattern, colour or icon their data doesn't list.
        Refuse.Unless(
            texts.banner is { } chosen
                && banner.pattern1.Contains(chosen.pattern1)
                && banner.pattern2.Contains(chosen.pattern2)
                && banner.backgroundColor.Contains(chosen.backgroundColor)
                && banner.pattern1Color.Contains(chosen.pattern1Color)
                && banner.pattern2Color.Contains(chosen.pattern2Color)
                && banner.iconColor.Contains(chosen.iconColor)
                && banner.icon.Contains(chosen.icon),
            Refusal.BadRequest,
            "banner"
        );
        (record.name, record.description, record.motd) = (texts.name!.Trim(), texts.description, texts.motd ?? "");
        (record.filters, record.banner, record.lastUpdate) = (texts.filters, texts.banner, clan.UtcSeconds);
    }

    /// <summary>
    /// Tells a member all about his clan. The bonuses come along, since the client needs the clan before them.
    /// </summary>
    static void DescribeOwn(CallContext call, Clan clan)
    {
        Describe(call, clan);
        var (community, record) = (call.Reply.Community, clan.Record);
        // Only invitations that still run are read, and the same list gives pendingInvitesCount
        // below, so the number fits what the client sees.
        var invitations = call.Server.Database.All(
            $"{Invitations} WHERE clan = $1 AND expires > $2",
            ReadInvitation,
            clan.Id.value,
            call.UtcSeconds
        );
        community.clanInvitations = invitations.ToDictionary();
        community.clanApplications = ApplicationsTo(clan);
        community.privateClanInfos = new()
        {
            [clan.Id] = new()
            {
                motd = record.motd,
                creationDate = record.creationDate,
                lastUpdate = record.lastUpdate,
                pendingInvitesCount = invitations.Count,
            },
        };
        // Without a bonus the response is left out, so the client gets no empty entry.
        if (clan.Bonuses.Count > 0)
            call.Reply.Add(
                new CurrentActiveBonusesResponse
                {
                    bonuses = new()
                    {
                        [BonusDocumentTargetType.Clan] = new()
                        {
                            bonusTargetId = clan.Id.value,
                            bonuses = new() { [BonusIdentificationType.ClanProject] = clan.Bonuses },
                        },
                    },
                }
            );
    }

    static void Describe(CallContext call, Clan clan)
    {
        var community = call.Reply.Community;
        DescribeAll(call, [clan.Id]);
        community.publicClanMemberInfos = clan.Members.ToDictionary(
            member => member.PlayerId,
            member => member.PublicInfo
        );
        // The profiles cover the same players as the member infos above, so the client can put a
        // name to each member.
        community.publicPlayerInfos = clan.Members.ToDictionary(
            member => member.PlayerId,
            member => Profiles.Of(call, call.Server.Players.Look(member.PlayerId)!)
        );
    }

    /// <summary>Tells of clans as much as somebody must know who may want to join one.</summary>
    static void DescribeAll(CallContext call, List<ClanId> ids) =>
        DescribeAll(call, ids.ConvertAll(id => call.FindClan(id)!));

    /// <summary>
    /// Sets whole dictionaries and doesn't add to them, so a second call for the same reply
    /// replaces the clans of the first. It also throws on a clan that is listed twice.
    /// </summary>
    static void DescribeAll(CallContext call, List<Clan> clans)
    {
        call.Reply.Community.publicClanInfos = clans.ToDictionary(clan => clan.Id, PublicInfoOf);
        call.Reply.Community.publicClanProfiles = clans.ToDictionary(clan => clan.Id, PublicProfileOf);
    }

    /// <summary>
    /// The counts are taken from the clan at the time of the call, and the limit on projects is the
    /// number of setups in the balance.
    /// </summary>
    static PublicClanInfo PublicInfoOf(Clan clan) =>
        new()
        {
            name = clan.Record.name,
            memberCount = clan.Members.Count,
            trophies = clan.Record.trophies,
            maxMemberCount = clan.MaxMemberCount,
            active = true,
            banner = clan.Record.banner,
            finishedProjectCount = clan.FinishedProjectCount,
            maxClanProjectCount = clan.Balance.GetClanProjectsBalanceValues().setupTemplateIds.Length,
        };

    static PublicClanProfile PublicProfileOf(Clan clan) =>
        new() { description = clan.Record.description, filters = clan.Record.filters };

    /// <summary>
    /// Running means an expiry later than now, so an application whose expiry is this very second
    /// is already out.
    /// </summary>
    static Dictionary<ClanApplicationId, ClanApplication> ApplicationsTo(Clan clan) =>
        FindApplications(clan, "expires > $2", clan.UtcSeconds);

    /// <summary>
    /// The condition becomes part of the SQL, while its value is bound as $2. Both callers pass a
    /// fixed text for the condition, and it must refer to $2, since $1 is the clan.
    /// </summary>
    static Dictionary<ClanApplicationId, ClanApplication> FindApplications(Clan clan, string condition, object value) =>
        clan
            .Server.Database.All(
                $"{Applications} WHERE clan = $1 AND {condition}",
                row =>
                    KeyValuePair.Create(
                        new ClanApplicationId(row.GetString(0)),
                        new ClanApplication
                        {
                            clanId = new(row.GetString(1)),
                            playerId = new(row.GetString(2)),
                            expirationTime = row.GetInt32(3),
                        }
                    ),
                clan.Id.value,
                value
            )
            .ToDictionary();

    /// <summary>
    /// The positions follow the Invitations query: 3 is the expiry and 4 the guest, who comes last
    /// there.
    /// </summary>
    static KeyValuePair<ClanInvitationId, ClanInvitation> ReadInvitation(SqliteDataReader row) =>
        new(
            new(row.GetString(0)),
            new()
            {
                clanId = new(row.GetString(1)),
                sender = new(row.GetString(2)),
                expirationTime = row.GetInt32(3),
                recipient = new(row.GetString(4)),
            }
        );
}
