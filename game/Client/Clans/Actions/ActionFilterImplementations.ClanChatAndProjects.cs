/*
 * Decides whether the loaded player may chat in the clan, pay into or vote for a clan project, or
 * search for clans. Chat is limited by a count kept in the UI context: ClanChatSpamFilterSystem
 * raises it for each text message let through, and FilterSendRate compares it with the limit.
 * FilterSendRate also resets that count, so the rules for sending can change state and aren't pure
 * queries. The project rules look up the project first and then test its state.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// A clan's chat and projects, and the search for clans.
public static partial class ActionFilterImplementations
{
    static ClanChatConfig Chat => Balance.GetClansDefaultBalanceValues().chat;

    public static bool CanGetClanChatMessage(out FilterActionError error) => FilterPlayerIsInClan(Loaded, out error);

    public static bool CanGetClanChatMessages(int skip, int limit, out FilterActionError error) =>
        CanGetClanChatMessage(out error);

    /// <summary>
    /// Content is checked for null first because its Length is read later. The rate check comes
    /// before the length check, so a flood is reported ahead of an overlong text. A text of exactly
    /// maxCharsPerMessage characters passes.
    /// </summary>
    public static bool CanSendClanChatMessage(string content, out FilterActionError error) =>
        Require(!string.IsNullOrEmpty(content), MessageContentMissing, out error)
        && FilterSendRate(out error)
        && Require(content.Length <= Chat.maxCharsPerMessage, ChatMessageContentTooBig, out error)
        && FilterPlayerIsInClan(Loaded, out error);

    public static bool CanSendClanChatEmojiMessage(string emojiTemplateId, out FilterActionError error) =>
        Require(!string.IsNullOrEmpty(emojiTemplateId), InvalidEmojiTemplateId, out error)
        && FilterSendRate(out error)
        && FilterPlayerIsInClan(Loaded, out error);

    /// <summary>
    /// Paying needs a project that is available but neither started nor finished, while
    /// CanVoteForClanProject wants one not yet available. The wallet is asked about the costs of
    /// this one deposit, built from type and value.
    /// </summary>
    public static bool CanDepositClanProjectCosts(
        TemplateId clanProjectTemplateId,
        ClanProjectCostTypes costType,
        int value,
        out FilterActionError error
    )
    {
        var project = Meta.TryGetEntityWithClanProjectTemplateId(clanProjectTemplateId);
        return Exists(project, "ClanProjectNotFound", out error)
            && Require(project.ClanProject.IsAvailable, "ClanProjectNotAvailable", out error)
            && FilterClanProjectNotBegun(project, out error)
            && Require(
                Wallet.CanAfford(Wallet.GetCostsFromClanProjectCostType(costType, value)),
                "CanNotAffordClanProjectCostsDebit",
                out error
            );
    }

    public static bool CanVoteForClanProject(TemplateId clanProjectTemplateId, out FilterActionError error)
    {
        var project = Meta.TryGetEntityWithClanProjectTemplateId(clanProjectTemplateId);
        // Returns early rather than chaining on, because the slot lookup needs the project's
        // assigned slot, which may be read just after both checks pass.
        if (
            !Exists(project, "ClanProjectNotFound", out error)
            || !Require(project.HasAssignedClanProjectSlot, "ClanProjectNotAvailableForVoting", out error)
        )
            return false;

        var slot = Meta.TryGetEntityWithClanProjectSlotTemplateId(project.AssignedClanProjectSlot.Value);
        return Exists(slot, "ClanProjectSlotNotFound", out error)
            && Require(slot.IsUnlocked, "ClanProjectSlotNotUnlocked", out error)
            && Require(!project.ClanProject.IsAvailable, "CanNotVoteForClanProject", out error)
            && FilterClanProjectNotBegun(project, out error);
    }

    /// <summary>
    /// Votes of other members for the same project don't count; one of them has to be the player's
    /// own.
    /// </summary>
    public static bool CanRevokeVoteForClanProject(TemplateId clanProjectTemplateId, out FilterActionError error) =>
        Require(
            Meta.GetEntitiesWithVotedForClanProject(clanProjectTemplateId)
                .Any(vote => Meta.IsSelf(vote.VotedForClanProject.VotedPlayerId)),
            "CanNotRevokeVoteForClanProject",
            out error
        );

    /// <summary>
    /// An invalid query goes to RefuseQuery together with the limit on name length, which is null
    /// if there is no balance provider.
    /// </summary>
    public static bool CanSearchClan(string searchQuery, int skip, int limit, out FilterActionError error) =>
        Singletons.TextService.IsValidClanNameQuery(searchQuery)
            ? Pass(out error)
            : RefuseQuery(
                searchQuery,
                Singletons.BalanceValuesProvider?.GetClansDefaultBalanceValues().maxCharsClanName,
                out error
            );

    public static bool FilterGetClanChatMessagesMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanGetClanChatMessage(out error);

    public static bool FilterSendClanChatMessageMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanSendClanChatMessage(entity.SendClanChatMessageMessageAction.content, out error);

    public static bool FilterSendClanChatEmojiMessageMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanSendClanChatEmojiMessage(entity.SendClanChatEmojiMessageMessageAction.emojiTemplateId, out error);

    public static bool FilterDepositClanProjectCostsMessageAction(ActionEntity entity, out FilterActionError error)
    {
        var deposit = entity.DepositClanProjectCostsMessageAction;
        return CanDepositClanProjectCosts(deposit.clanProjectTemplateId, deposit.costType, deposit.value, out error);
    }

    public static bool FilterVoteForClanProjectMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanVoteForClanProject(entity.VoteForClanProjectMessageAction.clanProjectTemplateId, out error);

    public static bool FilterRevokeVoteForClanProjectMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanRevokeVoteForClanProject(entity.RevokeVoteForClanProjectMessageAction.clanProjectTemplateId, out error);

    /// <summary>
    /// Has no Can method behind it; an empty id is refused with null in place of a named error.
    /// </summary>
    public static bool FilterGetClanProjectSlotMessageAction(ActionEntity entity, out FilterActionError error) =>
        Require(!entity.GetClanProjectSlotMessageAction.clanProjectSlotTemplateId.IsEmpty(), null, out error);

    public static bool FilterSearchClanAction(ActionEntity entity, out FilterActionError error)
    {
        var search = entity.SearchClanMessageAction;
        return CanSearchClan(search.searchQuery, search.skip, search.limit, out error);
    }

    /// <summary>
    /// Whether the player may send another chat message already. His count starts anew once he has been silent for long
    /// enough.
    /// </summary>
    static bool FilterSendRate(out FilterActionError error)
    {
        if (!UI.HasChatMessageSpamFilter)
            return Pass(out error);

        var sent = UI.ChatMessageSpamFilter;
        // The window runs from the last counted message, not the first. With maxSend 5 and a span
        // of 10 seconds, a player with 5 messages counted, the last at 100, is refused up to 109
        // and may send again at 110.
        if (Now < sent.LastSendTimeSeconds + Chat.maxSendTimeSpanSeconds)
            return Require(sent.TotalSendSinceLastReset < Chat.maxSend, ChatMessageSpamTime, out error);

        // Starting from 0 leaves the counting to ClanChatSpamFilterSystem, which adds 1 after it
        // has run this filter itself. A repeated check therefore doesn't use up a message.
        UI.ReplaceChatMessageSpamFilter(0, Now);
        return Pass(out error);
    }

    static bool FilterClanProjectNotBegun(MetaEntity project, out FilterActionError error) =>
        Require(!project.ClanProject.HasStarted, "ClanProjectAlreadyStarted", out error)
        && Require(!project.ClanProject.IsFinished, "ClanProjectAlreadyFinished", out error);
}
