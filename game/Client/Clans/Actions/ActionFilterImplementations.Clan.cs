/*
 * Decides whether the loaded player may carry out a clan action and, if not, with which error it
 * is refused. The Can methods hold the rules; the filters for message actions unpack an action
 * entity's fields and pass them on to these. Each rule is a chain of checks joined by &&, so the
 * first that fails sets the error and stops the rest. Order therefore matters twice: it picks the
 * error reported, and early checks prove that the entities and components read by later ones
 * exist. The checks read shared game state and change none.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Dunmarrow.Diorama;

// Joining, leaving and running a clan. A player is in a clan exactly when he has member info.
public static partial class ActionFilterImplementations
{
    static MetaEntity? Loaded => Meta.LoadedPlayerEntity;

    /// <summary>
    /// Applications fit just clans that are neither open nor closed: an open one is joined directly
    /// through CanJoinClan. The first check also proves that Loaded is not null, which the last
    /// line relies on when it reads PlayerId. An invitation already sent to the player blocks an
    /// application as well.
    /// </summary>
    public static bool CanApplyToClan(ClanId clanId, out FilterActionError error) =>
        FilterPlayerIsNotInClan(Loaded, out error)
        && FindClan(clanId, out var clan, out error)
        && Require(RuleOf(clan) != ClanRule.Open, ClanIsOpen, out error)
        && Require(RuleOf(clan) != ClanRule.Closed, ClanIsClosed, out error)
        && FilterNonFullClan(clan, out error)
        && FilterMinTrophies(clan, out error)
        && Require(!HasAppliedToClan(clanId), AlreadyAppliedToClan, out error)
        && FilterPlayerAlreadyInvited(Loaded.PlayerId.Value, clanId, out error);

    /// <summary>
    /// Whether the player has applied to the clan. An officer also knows the applications of others, which don't count
    /// for him.
    /// </summary>
    public static bool HasAppliedToClan(ClanId clanId) =>
        Meta.GetEntities(MetaMatcher.ClanApplication)
            .Any(other =>
                other.ClanApplication is var sent
                && sent.clanId == clanId
                && sent.playerId == Loaded?.PlayerId.Value
                && Now < sent.expirationTime
            );

    /// <summary>
    /// Any role but Member will do, as long as the application belongs to the officer's own clan.
    /// The lookup may find nothing; the pattern check catches null before the clan ids are
    /// compared.
    /// </summary>
    public static bool CanAcceptClanApplication(ClanApplicationId clanApplicationId, out FilterActionError error)
    {
        var application = Meta.TryGetEntityWithClanApplicationId(clanApplicationId);
        return FindMembership(Loaded, out var own, out error)
            && Require(own.role != ClanRole.Member, InsufficientPermission, out error)
            && Require(application is { HasClanApplication: true }, ClanApplicationNotFound, out error)
            && Require(application!.ClanApplication.clanId == own.clanId, ClanApplicationIsNotValid, out error);
    }

    public static bool CanCancelClanApplication(ClanApplicationId clanApplicationId, out FilterActionError error) =>
        CanAcceptClanApplication(clanApplicationId, out error);

    /// <summary>
    /// An invitation can be cancelled strictly before its expiration time: with an expiry of 1000,
    /// 999 passes and 1000 is refused as expired.
    /// </summary>
    public static bool CanCancelClanInvitation(ClanInvitationId clanInvitationId, out FilterActionError error)
    {
        var invitation = Meta.TryGetEntityWithClanInvitationId(clanInvitationId);
        return FilterLoadedPlayerExists(Loaded, out error)
            && Require(invitation is { HasClanInvitation: true }, ClanInvitationNotFound, out error)
            && Require(Now < invitation!.ClanInvitation.expirationTime, ClanInvitationExpired, out error);
    }

    /// <summary>
    /// A leader's role can't be changed here; CanTransferLeadership has the rule for handing it on.
    /// Setting the role a member already has is refused too, for example CoLeader to CoLeader. A
    /// target without a clan is refused with null in place of a named error.
    /// </summary>
    public static bool CanChangeClanMemberStatus(
        PlayerId promotePlayerId,
        ClanRole newRole,
        out FilterActionError error
    ) =>
        FindOtherPlayer(promotePlayerId, out var member, out error)
        && FindMembership(Loaded, out var own, out error)
        && Require(own.role != ClanRole.Member, InsufficientPermission, out error)
        && Require(member.HasPublicClanMemberInfo, null, out error)
        && Require(
            member.PublicClanMemberInfo.role is var role and not ClanRole.Leader && role != newRole,
            ClanRoleIsNotAllowed,
            out error
        )
        && FilterAreInSameClan(own, member, out error);

    public static bool CanCreateClan(
        string name,
        string description,
        ClanFilterConfig filters,
        ClanBanner banner,
        out FilterActionError error
    ) =>
        FilterPlayerIsNotInClan(Loaded, out error)
        && CanAffordCreateClan(out error)
        && FilterIsValidClanDetails(name, description, filters, out error);

    public static bool CanAffordCreateClan(out FilterActionError error) =>
        Require(
            Wallet.CanAfford(Balance.GetClansDefaultBalanceValues().creationCosts),
            PlayerCannotAffordClanCreation,
            out error
        );

    /// <summary>
    /// Name, description and filters are all needed, even those that stay the same: a null
    /// updateInfo or a null name is refused as ClanNameMissing, since the details are checked as
    /// for a new clan.
    /// </summary>
    public static bool CanUpdateClanInfo(ClanInfoUpdateConfig? updateInfo, out FilterActionError error) =>
        FindMembership(Loaded, out var own, out error)
        && FindClan(own.clanId, out _, out error)
        && Require(own.role != ClanRole.Member, InsufficientPermission, out error)
        && FilterIsValidClanDetails(updateInfo?.name, updateInfo?.description, updateInfo?.filters, out error);

    /// <summary>
    /// Membership in a different clan is no obstacle; membership in the same one is. An ordinary
    /// member may invite just while the clan is open, other roles under any rule. The clan must
    /// have room at this moment, and a second invitation to the same player is refused.
    /// </summary>
    public static bool CanInviteToClan(PlayerId playerToInvite, out FilterActionError error) =>
        FindOtherPlayer(playerToInvite, out var invitee, out error)
        && FindMembership(Loaded, out var own, out error)
        && Require(
            !invitee.HasPublicClanMemberInfo || invitee.PublicClanMemberInfo.clanId != own.clanId,
            PlayersAreInSameClan,
            out error
        )
        && FindClan(own.clanId, out var clan, out error)
        && FilterNonFullClan(clan, out error)
        && Require(own.role != ClanRole.Member || RuleOf(clan) == ClanRule.Open, InsufficientPermission, out error)
        && FilterPlayerAlreadyInvited(playerToInvite, own.clanId, out error);

    /// <summary>An invitation opens a closed clan and lifts its demand for trophies.</summary>
    public static bool CanJoinClan(ClanId clanId, out FilterActionError error)
    {
        // Read once, since it decides two checks. An invitation doesn't lift the limit on members:
        // a full clan refuses an invited player as well.
        var isInvited = GotInviteForClan(clanId, Meta);
        return FilterPlayerIsNotInClan(Loaded, out error)
            && FindClan(clanId, out var clan, out error)
            && Require(isInvited || RuleOf(clan) == ClanRule.Open, ClanIsNotOpen, out error)
            && FilterNonFullClan(clan, out error)
            && (isInvited || FilterMinTrophies(clan, out error));
    }

    /// <summary>Whether the player can leave his clan. Its leader has to be the last to go.</summary>
    public static bool CanLeaveClan(out FilterActionError error) =>
        FindMembership(Loaded, out var own, out error)
        && FindClan(own.clanId, out var clan, out error)
        && Require(
            (own.role, clan.PublicClanInfo.memberCount) is (ClanRole.Leader, 1) or (not ClanRole.Leader, > 1),
            InvalidMemberCount,
            out error
        );

    /// <summary>
    /// Only the leader may remove someone. FindOtherPlayer refuses the player's own id, so this
    /// can't stand in for leaving.
    /// </summary>
    public static bool CanRemoveFromClan(PlayerId playerToRemove, out FilterActionError error) =>
        FindMembership(Loaded, out var own, out error)
        && FindOtherPlayer(playerToRemove, out var member, out error)
        && Exists(Meta.TryGetEntityWithClanId(own.clanId), ClanDoesNotExists, out error)
        && Require(own.role == ClanRole.Leader, InsufficientPermission, out error)
        && FilterAreInSameClan(own, member, out error);

    /// <summary>
    /// Needs a co-leader as heir, so an ordinary member has to be promoted first. The heir's
    /// membership is looked up like the player's own, which makes an heir without a clan fail with
    /// PlayerIsNotInClan before the roles are compared.
    /// </summary>
    public static bool CanTransferLeadership(PlayerId newLeaderPlayerId, out FilterActionError error) =>
        FindOtherPlayer(newLeaderPlayerId, out var heir, out error)
        && FindMembership(Loaded, out var own, out error)
        && FindMembership(heir, out var theirs, out error)
        && FindClan(own.clanId, out _, out error)
        && FindClan(theirs.clanId, out _, out error)
        && FilterAreInSameClan(own, heir, out error)
        && Require(own.role == ClanRole.Leader, InsufficientPermission, out error)
        && Require(theirs.role == ClanRole.CoLeader, WrongRoleForLeaderTransfer, out error);

    public static bool FilterApplyToClanMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanApplyToClan(entity.ApplyToClanMessageAction.clanId, out error);

    public static bool FilterAcceptClanApplicationMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanAcceptClanApplication(entity.AcceptClanApplicationMessageAction.clanApplicationId, out error);

    public static bool FilterCancelClanApplicationMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanCancelClanApplication(entity.CancelClanApplicationMessageAction.clanApplicationId, out error);

    public static bool FilterCancelClanInvitationMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanCancelClanInvitation(entity.CancelClanInvitationMessageAction.clanInvitationId, out error);

    public static bool FilterChangeClanMemberStatusMessageAction(ActionEntity entity, out FilterActionError error)
    {
        var change = entity.ChangeClanMemberStatusMessageAction;
        return CanChangeClanMemberStatus(change.memberPlayerId, change.clanRole, out error);
    }

    public static bool FilterCreateClanMessageAction(ActionEntity entity, out FilterActionError error)
    {
        var clan = entity.CreateClanMessageAction;
        return CanCreateClan(clan.name, clan.description, clan.filters, clan.banner, out error);
    }

    public static bool FilterUpdateClanInfoMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanUpdateClanInfo(entity.UpdateClanInfoMessageAction.updateInfo, out error);

    public static bool FilterInviteToClanMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanInviteToClan(entity.InviteToClanMessageAction.playerToInvite, out error);

    public static bool FilterJoinClanMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanJoinClan(entity.JoinClanMessageAction.clanId, out error);

    public static bool FilterLeaveClanMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanLeaveClan(out error);

    public static bool FilterRemoveFromClanMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanRemoveFromClan(entity.RemoveFromClanMessageAction.playerToRemove, out error);

    public static bool FilterTransferLeadershipMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanTransferLeadership(entity.TransferLeadershipMessageAction.newLeaderPlayerId, out error);

    public static bool FilterLoadedPlayerExists([NotNullWhen(true)] MetaEntity? player, out FilterActionError error) =>
        Exists(player, LoadedPlayerDoesNotExists, out error);

    public static bool FilterPlayerIsInClan([NotNullWhen(true)] MetaEntity? player, out FilterActionError error) =>
        FilterLoadedPlayerExists(player, out error)
        && Require(player.HasPublicClanMemberInfo, PlayerIsNotInClan, out error);

    /// <summary>
    /// Isn't the negation of FilterPlayerIsInClan: without a loaded player both refuse, with
    /// LoadedPlayerDoesNotExists.
    /// </summary>
    public static bool FilterPlayerIsNotInClan([NotNullWhen(true)] MetaEntity? player, out FilterActionError error) =>
        FilterLoadedPlayerExists(player, out error)
        && Require(!player.HasPublicClanMemberInfo, PlayerAlreadyIsInClan, out error);

    /// <summary>
    /// Looks for an invitation mail, whereas FilterPlayerAlreadyInvited looks at ClanInvitation
    /// entities. Mails without a body or of other types don't match.
    /// </summary>
    public static bool GotInviteForClan(ClanId clanId, MetaContext metaContext) =>
        metaContext
            .GetEntities(MetaMatcher.MailInfo)
            .Any(mail =>
                mail.MailInfo.mailBody is { type: MailBodyTypes.ClanInvitationMail } body && body.clanId == clanId
            );

    /// <summary>
    /// Reads the profile unchecked, so the clan has to come from FindClan, which has made sure of
    /// it.
    /// </summary>
    static ClanRule RuleOf(MetaEntity clan) => clan.PublicClanProfile.filters.rule;

    /// <summary>
    /// Gives the member info and true, or null and false with the error of the failed check: no
    /// player or no clan. Callers may use the membership just behind the &amp;&amp; of a true
    /// result.
    /// </summary>
    static bool FindMembership(
        MetaEntity? player,
        [NotNullWhen(true)] out PublicClanMemberInfo? membership,
        out FilterActionError error
    )
    {
        membership = FilterPlayerIsInClan(player, out error) ? player.PublicClanMemberInfo : null;
        return membership is not null;
    }

    /// <summary>
    /// Fetches the other player by id, yet checks the loaded one first, so a missing local player
    /// is reported ahead of an unknown id. An unknown id gives the same LoadedPlayerDoesNotExists
    /// error. Naming oneself fails with IsSamePlayer.
    /// </summary>
    static bool FindOtherPlayer(
        PlayerId playerId,
        [NotNullWhen(true)] out MetaEntity? other,
        out FilterActionError error
    )
    {
        other = Meta.TryGetEntityWithPlayerId(playerId);
        return FilterLoadedPlayerExists(Loaded, out error)
            && FilterLoadedPlayerExists(other, out error)
            && Require(other != Loaded, IsSamePlayer, out error);
    }

    /// <summary>
    /// Requires both the public profile and the public info, because later checks read the rule and
    /// trophies from the one and the member counts from the other.
    /// </summary>
    static bool FindClan(ClanId clanId, [NotNullWhen(true)] out MetaEntity? clan, out FilterActionError error)
    {
        clan = Meta.TryGetEntityWithClanId(clanId);
        return Exists(clan, ClanDoesNotExists, out error)
            && Require(clan.HasPublicClanProfile && clan.HasPublicClanInfo, ClanHasNoPublicClanInfo, out error)
            // A clan ends with its last member. Whoever has just left it may still look at it.
            && Require(clan.PublicClanInfo.memberCount > 0, ClanDoesNotExists, out error);
    }

    static bool FilterAreInSameClan(PublicClanMemberInfo own, MetaEntity other, out FilterActionError error) =>
        Require(
            !other.HasPublicClanMemberInfo || other.PublicClanMemberInfo.clanId == own.clanId,
            PlayersAreNotInSameClan,
            out error
        );

    /// <summary>
    /// One free place is enough: 49 of 50 passes, 50 of 50 is full.
    /// </summary>
    static bool FilterNonFullClan(MetaEntity clan, out FilterActionError error) =>
        Require(clan.PublicClanInfo.memberCount < clan.PublicClanInfo.maxMemberCount, ClanIsFull, out error);

    /// <summary>
    /// The trophies come from the player's entity in Core, not from Loaded. A player without a
    /// rating counts as having 0, which still satisfies a clan that asks for 0. A null player gets
    /// 0 as well but is then refused by Exists.
    /// </summary>
    static bool FilterMinTrophies(MetaEntity clan, out FilterActionError error)
    {
        var player = Core.PlayerIdEntity;
        var trophies = player is { HasPlayerTrophiesRating: true } ? player.PlayerTrophiesRating.Trophies : 0;
        return Exists(player, LoadedPlayerDoesNotExists, out error)
            && Require(
                trophies >= clan.PublicClanProfile.filters.minTrophies,
                PlayerCannotJoinBecauseOfTrophies,
                out error
            );
    }

    static bool FilterPlayerAlreadyInvited(PlayerId playerId, ClanId clanId, out FilterActionError error) =>
        Require(
            !Meta.GetEntities(MetaMatcher.ClanInvitation)
                .Any(sent => sent.ClanInvitation.clanId == clanId && sent.ClanInvitation.recipient == playerId),
            PlayerAlreadyInvited,
            out error
        );

    /// <summary>
    /// The checks for missing details run before the text rules, so that TextService gets no null
    /// or empty text from here; the ! marks tell the compiler what Require has established. If
    /// several details are bad, the first failure in this order is the one reported.
    /// </summary>
    static bool FilterIsValidClanDetails(
        string? name,
        string? description,
        ClanFilterConfig? filters,
        out FilterActionError error
    ) =>
        Require(!string.IsNullOrEmpty(name), ClanNameMissing, out error)
        && Require(!string.IsNullOrEmpty(description), ClanDescriptionMissing, out error)
        && Exists(filters, ClanFiltersMissing, out error)
        && Require(Singletons.TextService.IsValidClanDisplayName(name!), InvalidClanName, out error)
        && Require(Singletons.TextService.IsValidClanDescription(description!), InvalidClanDescription, out error);
}
