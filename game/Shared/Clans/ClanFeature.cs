/*
 * Applies the server's news about clans to the meta context: chat, members who join, leave or
 * change role, invitations and the leaderboard. Most systems take one pushed record at a time and
 * change the entity that it names, or pass over it when that entity is unknown. One record can
 * serve several systems: a member's leaving both asks for fresh clan info and strips the
 * membership from the player.
 */
namespace Wrenfield.Dunmarrow.DMShared.Update;

[Children(
    typeof(RequestClanInfoSystem),
    typeof(NewClanChatMessageSystem),
    typeof(ClanPlayerLeftSystem),
    typeof(ClanPlayerRemovedSystem),
    typeof(ClanLeaderboardUpdateSystem),
    typeof(UpdateClanMemberStatusSystem),
    typeof(JoinClanUpdateSystem)
)]
public sealed partial class ClanFeature : Feature;

sealed class RequestClanInfoSystem(UpdateContext updates, MetaContext meta)
    : PushedRecordSystem(
        updates,
        UpdateMatcher.AnyOf(
            UpdateMatcher.ClanInfoUpdateMessageUpdate,
            UpdateMatcher.ClanInfoUpdatedMessageUpdate,
            UpdateMatcher.ClanPlayerJoinedMessageUpdate,
            UpdateMatcher.ClanPlayerRemovedMessageUpdate,
            UpdateMatcher.ClanPlayerLeftMessageUpdate
        )
    )
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        // Any of these records makes the clan info stale, so a new request is flagged on the
        // loaded player. The exception is the player's own leaving, after which there is no clan
        // of his to ask about.
        if (!update.HasClanPlayerLeftMessageUpdate || !meta.IsSelf(update.ClanPlayerLeftMessageUpdate.leftPlayerId))
            meta.LoadedPlayerEntity?.IsRequestClanInfo = true;
    }
}

sealed class NewClanChatMessageSystem(UpdateContext updates, MetaContext meta)
    : ChangeSystem(updates.CreateCollector(UpdateMatcher.ClanChatMessageMessageUpdate)),
        IInitializeSystem
{
    /// <summary>Applies the messages that arrived before the simulation was built.</summary>
    public void Initialize()
    {
        // One run counts one message, so it is repeated for each record that is already there.
        foreach (var _ in updates.GetGroup(UpdateMatcher.ClanChatMessageMessageUpdate))
            ExecuteOnce();
    }

    protected override void ExecuteOnce()
    {
        // Only the count goes up, and both times are carried over. The first message creates the
        // counter with 1 and zero times.
        if (meta.NewClanChatMessagesEntity?.NewClanChatMessages is { } chat)
            meta.ReplaceNewClanChatMessages(
                chat.NewMessageCount + 1,
                chat.PreviousNewestUtcSeconds,
                chat.CurrentNewestUtcSeconds
            );
        else
            meta.SetNewClanChatMessages(1, 0, 0);
    }
}

sealed class ClanPlayerLeftSystem(UpdateContext updates, MetaContext meta)
    : PushedRecordSystem(updates, UpdateMatcher.ClanPlayerLeftMessageUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        var record = update.ClanPlayerLeftMessageUpdate;
        // Whoever left loses his membership, if he is known and has one.
        if (meta.TryGetEntityWithPlayerId(record.leftPlayerId) is { HasPublicClanMemberInfo: true } player)
            player.RemovePublicClanMemberInfo();
        // When the player himself left, the clan's private info goes too, as it was his only as a
        // member. The clan's entity stays.
        if (
            meta.IsSelf(record.leftPlayerId)
            && meta.TryGetEntityWithClanId(record.clanId) is { HasPrivateClanInfo: true } clan
        )
            clan.RemovePrivateClanInfo();
    }
}

sealed class ClanPlayerRemovedSystem(UpdateContext updates, MetaContext meta)
    : PushedRecordSystem(updates, UpdateMatcher.ClanPlayerRemovedMessageUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        var playerId = update.ClanPlayerRemovedMessageUpdate.removedPlayerId;
        // Players without an entity or without a membership need no change.
        if (meta.TryGetEntityWithPlayerId(playerId) is { HasPublicClanMemberInfo: true } player)
            player.RemovePublicClanMemberInfo();
    }
}

sealed class ClanLeaderboardUpdateSystem(
    UpdateContext updates,
    MetaContext meta,
    ILeaderboardEntryFactory rows,
    ILeaderboardService leaderboards,
    IUtcTimeService time
) : PushedRecordSystem(updates, UpdateMatcher.GetClanLeaderboardUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        // Without a board there is nothing to attach rows to, and the reply is dropped.
        if (meta.ClanLeaderboardEntity is not { } board)
            return;

        var reply = update.GetClanLeaderboardUpdate;
        // The request is closed and the date and total are set before the rows, so they hold even
        // if no clan in the reply is known.
        leaderboards.RemoveLeaderboardUpdateRequest(board);
        board.ReplaceLeaderboardUpdateDate(time.Now);
        board.ReplaceLeaderboardTotalEntryCount(reply.totalCount);
        foreach (var entry in reply.clans)
        {
            // A row refers to the clan's entity by id, so a clan without one gets no row. The
            // board can thus have fewer rows than the reply.
            if (meta.TryGetEntityWithClanId(entry.clanId) is not { } clan)
                continue;

            var row = rows.CreateClanLeaderboardEntry(meta, board.id, clan.id, entry);
            // False for each row when the player has no clan.
            row.IsPlayerClanLeaderboardEntry = clan == meta.OwnClan;
        }
    }
}

sealed class UpdateClanMemberStatusSystem(UpdateContext updates, MetaContext meta, IAssert assert)
    : PushedRecordSystem(updates, UpdateMatcher.ChangeClanMemberStatusMessageUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        var record = update.ChangeClanMemberStatusMessageUpdate;
        if (meta.TryGetEntityWithPlayerId(record.playerId) is not { HasPublicClanMemberInfo: true } player)
        {
            // The condition is constantly false, so reaching this point reports the message. The
            // return then keeps the code below from reading a missing membership.
            assert.True(false, $"Player {record.playerId} does not have PublicClanMemberInfoComponent");
            return;
        }

        var member = player.PublicClanMemberInfo;
        // The component is replaced as a whole, so the clan, start date and contributions must be
        // copied over. Only the role is new.
        player.ReplacePublicClanMemberInfo(
            member.clanId,
            record.newRole,
            member.startDate,
            member.clanProjectContributionDetails
        );
    }
}

sealed class JoinClanUpdateSystem(UpdateContext updates, MetaContext meta)
    : PushedRecordSystem(
        updates,
        UpdateMatcher.AnyOf(UpdateMatcher.JoinClanUpdate, UpdateMatcher.ClanPlayerJoinedMessageUpdate)
    )
{
    readonly IGroup<MetaEntity> invitations = meta.GetGroup(MetaMatcher.ClanInvitation);

    protected override void ExecuteOnEach(UpdateEntity update)
    {
        // The matcher lets through two kinds of record, each with its own clan id. What isn't the
        // first kind must be the second.
        var clanId = update.HasJoinClanUpdate
            ? update.JoinClanUpdate.clanId
            : update.ClanPlayerJoinedMessageUpdate.clanId;
        // An invitation is settled once its clan has been joined. Those from other clans stay.
        foreach (var invitation in invitations)
        {
            if (invitation.ClanInvitation.clanId == clanId)
                invitation.IsDestroy = true;
        }
    }
}
