/*
 * Reacts to update records about clan projects and turns them into changes in MetaContext or the
 * wallet. Joining or creating a clan prepares the project subtypes and requests the projects,
 * after which UpdateClanProjectSystem passes each server change to IClanProjectsService. Refund
 * records go to the wallet. MemberGoneSystem reads the player id from a leave or removal record,
 * and its two subclasses decide which project entities to mark for destruction.
 */
namespace Wrenfield.Dunmarrow.DMShared.Update;

[Children(
    typeof(AddClanProjectsSystem),
    typeof(UpdateClanProjectSystem),
    typeof(RefundClanProjectCostsSystem),
    typeof(RemoveClanProjectsSystem),
    typeof(RemoveClanProjectVotesSystem)
)]
public sealed partial class ClanProjectsUpdateFeature : Feature;

sealed class AddClanProjectsSystem(UpdateContext updates, MetaContext meta, IClanProjectsFactory factory)
    : PushedRecordSystem(updates, UpdateMatcher.AnyOf(UpdateMatcher.JoinClanUpdate, UpdateMatcher.CreateClanUpdate))
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        factory.CreateClanProjectSubTypes(meta);
        // Raises a request flag only; the projects themselves are not loaded in this call.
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
        // The record is marked before the service runs, so an exception from an unknown reason
        // leaves it already marked.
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
        // The refund arrives as a cost type and a value, which the wallet service first converts
        // into the costs that Add takes.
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
    protected abstract void Forget(PlayerId playerId);

    /// <summary>
    /// The matcher admits just these two kinds of record, so one that isn't a leave must be a
    /// removal. Sealing the method leaves subclasses only the choice of what to forget.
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
    /// <summary>
    /// AnyOf takes entities with at least one of these components, so projects, slots, votes and
    /// tallies are cleared in one pass.
    /// </summary>
    readonly IGroup<MetaEntity> parts = meta.GetGroup(
        MetaMatcher.AnyOf(
            MetaMatcher.ClanProjectSubType,
            MetaMatcher.ClanProjectTemplateId,
            MetaMatcher.ClanProjectSlotTemplateId,
            MetaMatcher.VotedForClanProject,
            MetaMatcher.ClanProjectTotalVotes
        )
    );

    protected override void Forget(PlayerId playerId)
    {
        // Another member's departure must not wipe the projects that the local player still sees.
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
        // Runs for the local player and for others alike; a player without votes leaves nothing to
        // mark.
        foreach (var vote in meta.GetEntitiesWithVotedForClanProject(playerId))
            vote.IsDestroy = true;
    }
}
