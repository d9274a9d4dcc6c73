/*
 * Turns update records about clans, clan projects and bonuses into changes in MetaContext, with
 * refunds going to the wallet. Three features list the systems, and nearly all of these derive
 * from PushedRecordSystem, which hands them one matching record at a time. The chat and bonus
 * creation systems use collectors instead, since their work may have to start before or after the
 * record arrives. One record can serve several systems: a player leaving refreshes the clan info,
 * strips the member data and clears project votes. Entities are marked with IsDestroy rather than
 * removed on the spot.
 */
namespace Wrenfield.Dunmarrow.DMShared.Update;

[Children(
    """
        RequestClanInfoSystem
        NewClanChatMessageSystem
        ClanPlayerLeftSystem
        ClanPlayerRemovedSystem
        ClanLeaderboardUpdateSystem
        UpdateClanMemberStatusSystem
        JoinClanUpdateSystem
        """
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
        // The local player's own leave record is the one case that asks for nothing, as there is
        // no clan left to refresh. When another member leaves, the request is made. Without a
        // loaded player entity the assignment is skipped.
        if (!update.HasClanPlayerLeftMessageUpdate || !meta.IsSelf(update.ClanPlayerLeftMessageUpdate.leftPlayerId))
            meta.LoadedPlayerEntity?.IsRequestClanInfo = true;
    }
}

sealed class NewClanChatMessageSystem(UpdateContext updates, MetaContext meta)
    : ChangeSystem(updates.CreateCollector(UpdateMatcher.ClanChatMessageMessageUpdate)),
        IInitializeSystem
{
    /// <summary>Messages can arrive before the simulation is built.</summary>
    public void Initialize()
    {
        // Adds one per waiting message. With three waiting and no counter yet, the first call sets
        // the count to 1 and the next two raise it to 2 and 3.
        foreach (var _ in updates.GetGroup(UpdateMatcher.ClanChatMessageMessageUpdate))
            ExecuteOnce();
    }

    protected override void ExecuteOnce()
    {
        // Replacing the component needs all its values, so both timestamps are carried over and
        // only the count changes. The first message creates the counter with zero timestamps.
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
        // The pattern tests for a known player and for the component in one step, so a player
        // without member info is passed over.
        if (meta.TryGetEntityWithPlayerId(record.leftPlayerId) is { HasPublicClanMemberInfo: true } player)
            player.RemovePublicClanMemberInfo();
        // Private clan info belongs to the local player's view of the clan, so it stays when
        // somebody else leaves.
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
        // A removed player loses the member info only if the entity is known and still has it, so
        // a repeated record changes nothing.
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
        // Without a leaderboard entity there is nothing to attach rows to, and the reply has no
        // effect.
        if (meta.ClanLeaderboardEntity is not { } board)
            return;

        var reply = update.GetClanLeaderboardUpdate;
        // The pending request is cleared and the date stamped before the rows are built, so a
        // reply with no clans still counts as an answer.
        leaderboards.RemoveLeaderboardUpdateRequest(board);
        board.ReplaceLeaderboardUpdateDate(time.Now);
        // The total comes from the server and is independent of the rows made below. If a reply
        // lists 10 clans and 2 are unknown here, 8 rows are made and the total stays as sent.
        board.ReplaceLeaderboardTotalEntryCount(reply.totalCount);
        foreach (var entry in reply.clans)
        {
            if (meta.TryGetEntityWithClanId(entry.clanId) is not { } clan)
                continue;

            var row = rows.CreateClanLeaderboardEntry(meta, board.id, clan.id, entry);
            // Assigned for every row, so a row for another clan gets an explicit false.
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
            // Reports the broken expectation that a member whose status changes has member info.
            // The return keeps the code below from using a missing player if the assert lets
            // execution continue.
            assert.True(false, $"Player {record.playerId} does not have PublicClanMemberInfoComponent");
            return;
        }

        var member = player.PublicClanMemberInfo;
        // Only the role changes. The clan, start date and contribution details are copied from the
        // current component because the replacement sets them all.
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
    /// <summary>
    /// Kept as a field so that each join reads the current invitations from the same group.
    /// </summary>
    readonly IGroup<MetaEntity> invitations = meta.GetGroup(MetaMatcher.ClanInvitation);

    protected override void ExecuteOnEach(UpdateEntity update)
    {
        // The matcher accepts two kinds of record, so one without JoinClanUpdate must carry
        // ClanPlayerJoinedMessageUpdate.
        var clanId = update.HasJoinClanUpdate
            ? update.JoinClanUpdate.clanId
            : update.ClanPlayerJoinedMessageUpdate.clanId;
        foreach (var invitation in invitations)
        {
            // Invitations from other clans stay. With invitations from clans A and B, a join to A
            // marks only the first.
            if (invitation.ClanInvitation.clanId == clanId)
                invitation.IsDestroy = true;
        }
    }
}

[Children(
    """
        AddClanProjectsSystem
        UpdateClanProjectSystem
        RefundClanProjectCostsSystem
        RemoveClanProjectsSystem
        RemoveClanProjectVotesSystem
        """
)]
public sealed partial class ClanProjectsUpdateFeature : Feature;

sealed class AddClanProjectsSystem(UpdateContext updates, MetaContext meta, IClanProjectsFactory factory)
    : PushedRecordSystem(updates, UpdateMatcher.AnyOf(UpdateMatcher.JoinClanUpdate, UpdateMatcher.CreateClanUpdate))
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        // The subtypes are created locally before the request flag goes up, so they exist by the
        // time an answer can be handled.
        factory.CreateClanProjectSubTypes(meta);
        meta.IsRequestClanProjects = true;
    }
}

sealed class UpdateClanProjectSystem(
    UpdateContext updates,
    MetaContext meta,
    IClanProjectsFactory factory,
    IClanProjectsService projects
) : PushedRecordSystem(updates, UpdateMatcher.ClanProjectsUpdatedMessageUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        // The client reports a finished project, and destroys its record afterwards.
        var record = update.ClanProjectsUpdatedMessageUpdate;
        // Every reason except a finished project is used up here. The finished record must outlive
        // this system because the client still needs it.
        if (record.reason != ClanProjectUpdateReason.ClanProjectFinished)
            update.IsDestroy = true;
        projects.UpdateClanProjectWithReason(
            meta,
            factory,
            record.clanId,
            record.reason,
            record.clanProjectTemplateId,
            record.clanProjectSlotTemplateId,
            record.clanProjectConfig,
            record.clanProjectsVoting,
            record.votedPlayerId
        );
    }
}

sealed class RefundClanProjectCostsSystem(UpdateContext updates, ICurrenciesAndResourcesService wallet)
    : PushedRecordSystem(updates, UpdateMatcher.RefundClanProjectCostsUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        var refund = update.RefundClanProjectCostsUpdate;
        // The conversion and the addition both go through the wallet service, so this system needs
        // no knowledge of cost types.
        wallet.Add(wallet.GetCostsFromClanProjectCostType(refund.costType, refund.value));
    }
}

/// <summary>Works on each player who left a clan or was removed from it.</summary>
abstract class MemberGoneSystem(UpdateContext updates)
    : PushedRecordSystem(
        updates,
        UpdateMatcher.AnyOf(UpdateMatcher.ClanPlayerLeftMessageUpdate, UpdateMatcher.ClanPlayerRemovedMessageUpdate)
    )
{
    /// <summary>
    /// Receives the id of the player who is gone, whichever of the two records reported it.
    /// </summary>
    protected abstract void Forget(PlayerId playerId);

    /// <summary>
    /// A leave record is tested first; otherwise the matcher guarantees a removal record.
    /// </summary>
    protected sealed override void ExecuteOnEach(UpdateEntity update) =>
        Forget(
            update.HasClanPlayerLeftMessageUpdate
                ? update.ClanPlayerLeftMessageUpdate.leftPlayerId
                : update.ClanPlayerRemovedMessageUpdate.removedPlayerId
        );
}

sealed class RemoveClanProjectsSystem(UpdateContext updates, MetaContext meta) : MemberGoneSystem(updates)
{
    readonly IGroup<MetaEntity> parts = meta.GetGroup(
        MetaMatcher.AnyOf(
            MetaMatcher.ClanProjectSubType,
            MetaMatcher.ClanProjectTemplateId,
            MetaMatcher.ClanProjectSlotTemplateId,
            MetaMatcher.VotedForClanProject,
            MetaMatcher.ClanProjectTotalVotes
        )
    );

    /// <summary>
    /// Clears project data only when the local player is the one who is gone, whether by leaving or
    /// by removal.
    /// </summary>
    protected override void Forget(PlayerId playerId)
    {
        if (!meta.IsSelf(playerId))
            return;

        foreach (var part in parts)
            part.IsDestroy = true;
    }
}

sealed class RemoveClanProjectVotesSystem(UpdateContext updates, MetaContext meta) : MemberGoneSystem(updates)
{
    protected override void Forget(PlayerId playerId)
    {
        // The lookup is by voter, so votes of the remaining members are untouched.
        foreach (var vote in meta.GetEntitiesWithVotedForClanProject(playerId))
            vote.IsDestroy = true;
    }
}

[Children(
    """
        CreateBonusesSystem
        AddBonusesSystem
        UpdateBonusesSystem
        RemoveClanProjectBonusesSystem
        """
)]
public sealed partial class BonusesFeature : Feature;

/// <summary>The bonuses come with the login and their clan only later, so the record waits for it.</summary>
sealed class CreateBonusesSystem(UpdateContext updates, MetaContext meta, IBonusesFactory factory)
    : ChangeSystem(
        updates.CreateCollector(UpdateMatcher.CurrentActiveBonusesUpdate),
        meta.CreateCollector(MetaMatcher.ClanId)
    )
{
    /// <summary>
    /// Holds the records still waiting. A run started by a new clan entity has no new record to
    /// work on, so it must find the earlier ones here.
    /// </summary>
    readonly IGroup<UpdateEntity> records = updates.GetGroup(UpdateMatcher.CurrentActiveBonusesUpdate);

    protected override void ExecuteOnce()
    {
        foreach (var update in records)
        {
            var bonuses = update.CurrentActiveBonusesUpdate.bonuses;
            // A null dictionary and one without a clan entry both end here. Such a record has no
            // clan to wait for, so it is dropped.
            if (bonuses?.GetValueOrDefault(BonusDocumentTargetType.Clan) is not { } config)
            {
                update.IsDestroy = true;
            }
            else if (meta.TryGetEntityWithClanId(new(config.bonusTargetId)) is { } clan)
            {
                update.IsDestroy = true;
                // The whole dictionary is passed on, not just the clan entry that was used to find
                // the target.
                factory.CreateBonuses(meta, clan, bonuses);
            }
        }
    }
}

sealed class AddBonusesSystem(UpdateContext updates, MetaContext meta, IBonusesFactory factory)
    : PushedRecordSystem(updates, UpdateMatcher.BonusAddedMessageUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        var record = update.BonusAddedMessageUpdate;
        // The target id stays a string, so finding the target is left to the factory.
        factory.AddBonuses(meta, record.bonusTargetType, record.bonusTargetId, record.bonuses);
    }
}

sealed class UpdateBonusesSystem(UpdateContext updates, MetaContext meta, IBonusesFactory factory)
    : PushedRecordSystem(updates, UpdateMatcher.BonusUpdatedMessageUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        var record = update.BonusUpdatedMessageUpdate;
        // Either list may be missing from the record. An empty array takes its place, so the
        // factory never gets null from here.
        factory.UpdateBonuses(
            meta,
            record.bonusTargetType,
            record.bonusTargetId,
            record.addedBonuses ?? [],
            record.removedBonuses ?? []
        );
    }
}

sealed class RemoveClanProjectBonusesSystem(UpdateContext updates, MetaContext meta, IBonusesFactory factory)
    : PushedRecordSystem(updates, UpdateMatcher.BonusRemovedMessageUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        var record = update.BonusRemovedMessageUpdate;
        // Only clan bonuses are handled, and the type is tested before the id is read as a clan
        // id. A record for an unknown clan has no effect.
        if (
            record.bonusTargetType == BonusDocumentTargetType.Clan
            && meta.TryGetEntityWithClanId(new(record.bonusTargetId)) is { } clan
        )
            factory.RemoveClanProjectBonuses(meta, clan.id);
    }
}
