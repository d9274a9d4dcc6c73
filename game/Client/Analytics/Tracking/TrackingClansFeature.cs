/*
 * Reports what the player does in a clan and what the server announces about it. Leaving, voting,
 * removing a member and contributing are outgoing messages and share TrackClanRequestSystem, which
 * filters by message type, finds the player's clan and then calls the typed Track. Creating,
 * joining and finished projects arrive as updates, which carry the clan id themselves. In both
 * cases the clan's name and member count come from the meta context, and a clan not found there
 * means no such report.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(TrackingCreateClanSystem),
    typeof(TrackingJoinClanSystem),
    typeof(TrackingLeaveClanSystem),
    typeof(TrackVoteForClanProjectSystem),
    typeof(TrackFinishClanProjectSystem),
    typeof(TrackRemovePlayerFromClanSystem),
    typeof(TrackContributeToClanProjectSystem)
)]
public sealed partial class TrackingClansFeature : Feature;

/// <summary>
/// Reports a request to the player's clan when it is sent, so the clan is still as it was before. What has just
/// vanished from the client isn't reported.
/// </summary>
abstract class TrackClanRequestSystem<TMessage>(MessageContext messages, MetaContext meta)
    : TrackEachFrameSystem<MessageEntity, MessageContext>(messages, MessageMatcher.Message)
    where TMessage : class, IMessage
{
    /// <summary>
    /// Called only with a clan that was found, so overrides needn't check for null.
    /// </summary>
    protected abstract void Track(TMessage request, ClanId id, PublicClanInfo clan);

    protected sealed override void Track(MessageEntity message)
    {
        // All messages pass through here, so the type test picks out the ones meant for this
        // system. The player must also be a member of a clan, since the request itself isn't asked
        // for the clan id.
        if (
            message.Message.Value is not TMessage request
            || meta.LoadedPlayerEntity is not { HasPublicClanMemberInfo: true, PublicClanMemberInfo.clanId: var id }
        )
            return;

        // Runs before the clan is looked up, so that a clan missing from the client doesn't
        // suppress it.
        Notice();
        if (meta.FindClan(id) is { } clan)
            Track(request, id, clan);
    }

    /// <summary>
    /// Runs for each such request of a player who is in a clan, even if that clan isn't known to the client.
    /// </summary>
    protected virtual void Notice() { }

    /// <summary>
    /// Gives null if the project is unknown or has no slot assigned; callers then skip their
    /// report.
    /// </summary>
    protected TemplateId? FindSlot(TemplateId project) =>
        meta.TryGetEntityWithClanProjectTemplateId(project) is { HasAssignedClanProjectSlot: true } found
            ? found.AssignedClanProjectSlot.Value
            : null;
}

static class TrackedClans
{
    /// <summary>
    /// An entity with the id but without public info counts as not found.
    /// </summary>
    public static PublicClanInfo? FindClan(this MetaContext meta, ClanId id) =>
        meta.TryGetEntityWithClanId(id) is { HasPublicClanInfo: true } clan ? clan.PublicClanInfo : null;
}

sealed class TrackingCreateClanSystem(UpdateContext updates, MetaContext meta, ITracking tracking)
    : TrackEachFrameSystem<UpdateEntity, UpdateContext>(updates, UpdateMatcher.CreateClanUpdate)
{
    protected override void Track(UpdateEntity update)
    {
        var id = update.CreateClanUpdate.clanId;
        // The update doesn't supply the price, so the default creation costs are taken from the
        // balance.
        if (meta.FindClan(id) is { } clan)
            tracking.RecordCreateClan(meta.Balance.GetClansDefaultBalanceValues().creationCosts, clan.name, id);
    }
}

sealed class TrackingJoinClanSystem(UpdateContext updates, MetaContext meta, ITracking tracking)
    : TrackEachFrameSystem<UpdateEntity, UpdateContext>(updates, UpdateMatcher.JoinClanUpdate)
{
    protected override void Track(UpdateEntity update)
    {
        var id = update.JoinClanUpdate.clanId;
        if (meta.FindClan(id) is { } clan)
            tracking.RecordJoinClan(id, clan.name, clan.memberCount);
    }
}

sealed class TrackingLeaveClanSystem(MessageContext messages, MetaContext meta, ITracking tracking)
    : TrackClanRequestSystem<LeaveClanMessage>(messages, meta)
{
    /// <summary>
    /// The request is seen before the player is gone, so the count still includes them: 1 means the
    /// last member is leaving, 2 means one stays behind.
    /// </summary>
    protected override void Track(LeaveClanMessage request, ClanId id, PublicClanInfo clan) =>
        tracking.RecordLeaveClan(id, clan.name, wasLastMember: clan.memberCount < 2, clan.memberCount);
}

sealed class TrackVoteForClanProjectSystem(MessageContext messages, MetaContext meta, ITracking tracking)
    : TrackClanRequestSystem<VoteForClanProjectMessage>(messages, meta)
{
    protected override void Track(VoteForClanProjectMessage request, ClanId id, PublicClanInfo clan)
    {
        if (FindSlot(request.ClanProjectTemplateId) is { } slot)
            tracking.RecordVoteForClanProject(id, clan.name, request.ClanProjectTemplateId, slot, clan.memberCount);
    }
}

sealed class TrackFinishClanProjectSystem(UpdateContext updates, MetaContext meta, ITracking tracking)
    : TrackEachFrameSystem<UpdateEntity, UpdateContext>(updates, UpdateMatcher.ClanProjectsUpdatedMessageUpdate)
{
    protected override void Track(UpdateEntity update)
    {
        var news = update.ClanProjectsUpdatedMessageUpdate;
        // Updates for other reasons are left untouched, without the removal mark set below.
        if (news.reason != ClanProjectUpdateReason.ClanProjectFinished)
            return;

        // The details may be missing; the duration is then sent as 0 and both flags as false.
        if (meta.FindClan(news.clanId) is { } clan)
            tracking.RecordFinishClanProject(
                news.clanId,
                clan.name,
                news.clanProjectTemplateId,
                news.clanProjectSlotTemplateId,
                clan.memberCount,
                news.analyticsDetails?.totalDurationSeconds ?? 0,
                news.analyticsDetails?.voteSkipped ?? false,
                news.analyticsDetails?.rushed ?? false
            );
        // Marked for removal even if the clan wasn't found, so a finished project is handled once
        // and not tried again later.
        update.IsDestroy = true;
    }
}

sealed class TrackRemovePlayerFromClanSystem(MessageContext messages, MetaContext meta, ITracking tracking)
    : TrackClanRequestSystem<RemoveFromClanMessage>(messages, meta)
{
    /// <summary>
    /// The member count is the one from before the removal.
    /// </summary>
    protected override void Track(RemoveFromClanMessage request, ClanId id, PublicClanInfo clan) =>
        tracking.RecordRemovePlayerFromClan(id, clan.name, clan.memberCount, request.PlayerToRemove);
}

sealed class TrackContributeToClanProjectSystem(
    MessageContext messages,
    MetaContext meta,
    ITracking tracking,
    IPlayerSettingsService settings,
    IAnalytics analytics
) : TrackClanRequestSystem<DepositClanProjectCostsMessage>(messages, meta)
{
    const string ContributedKey = "FirstTimeClanProjectContribution";

    /// <summary>
    /// Reports the player's first contribution, then sets the flag that silences later ones.
    /// Because it hangs on Notice, it needs neither a known clan nor a project with a slot.
    /// </summary>
    protected override void Notice()
    {
        if (settings.Has(ContributedKey, PlayerSettingsValueType.Bool))
            return;

        analytics.RecordFirstTimeClanProjectContribution();
        settings.Change(ContributedKey, true);
    }

    protected override void Track(DepositClanProjectCostsMessage request, ClanId id, PublicClanInfo clan)
    {
        // Each contribution is reported with its own cost type and value, but only while the
        // project has a slot.
        if (FindSlot(request.ClanProjectTemplateId) is { } slot)
            tracking.RecordContributeToClanProject(
                id,
                clan.name,
                request.ClanProjectTemplateId,
                slot,
                request.CostType,
                request.Value,
                clan.memberCount
            );
    }
}
