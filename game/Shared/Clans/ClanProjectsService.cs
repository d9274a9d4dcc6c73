/*
 * Applies server messages about clan projects to the entities in MetaContext.
 * UpdateClanProjectWithReason handles a single change by switching on its reason, while FullUpdate
 * brings one slot in line with a slot config. Both look up the clan first and return without
 * changes when it, or the project or slot entity they depend on, is missing. Choose, Credit and
 * Finish hold the steps for selecting, paying and completing a project. The class holds no project
 * state itself, so results live entirely in the entities it is handed.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Applies what the server says about the clan's projects.</summary>
public interface IClanProjectsService
{
    /// <summary>
    /// The reason decides which arguments matter: votedPlayerId is read only for a vote, and
    /// clanProjectVotingConfig only when a project finishes.
    /// </summary>
    void UpdateClanProjectWithReason(
        MetaContext metaContext,
        IClanProjectsFactory clanProjectsFactory,
        ClanId clanId,
        ClanProjectUpdateReason clanProjectUpdateReason,
        TemplateId clanProjectTemplateId,
        TemplateId clanProjectSlotTemplateId,
        ClanProjectConfig clanProjectConfig,
        ClanProjectVotingConfig clanProjectVotingConfig,
        PlayerId votedPlayerId
    );

    void FullUpdate(
        MetaContext metaContext,
        IClanProjectsFactory clanProjectsFactory,
        ClanId clanId,
        TemplateId clanProjectSlotTemplateId,
        ClanProjectSlotConfig clanProjectSlotConfig,
        ClanProjectConfig assignedClanProject
    );

    /// <summary>
    /// The result reflects the contribution cost entities as they stand now, so write those before
    /// calling this.
    /// </summary>
    float GetContributionProgress(MetaContext metaContext, MetaEntityId clanProjectEntityId);
    void UpdateClanProjectSlotTotalVotes(MetaContext metaContext, MetaEntity clanEntity);
}

public sealed class ClanProjectsService(ILog log) : IClanProjectsService
{
    public void UpdateClanProjectWithReason(
        MetaContext metaContext,
        IClanProjectsFactory clanProjectsFactory,
        ClanId clanId,
        ClanProjectUpdateReason clanProjectUpdateReason,
        TemplateId clanProjectTemplateId,
        TemplateId clanProjectSlotTemplateId,
        ClanProjectConfig clanProjectConfig,
        ClanProjectVotingConfig clanProjectVotingConfig,
        PlayerId votedPlayerId
    )
    {
        // The clan is checked first, and a missing one is logged by FindClan. A missing project
        // ends the call silently, and this also applies to a reason the switch doesn't know.
        if (
            FindClan(metaContext, clanId) is not { } clan
            || metaContext.TryGetEntityWithClanProjectTemplateId(clanProjectTemplateId) is not { } project
        )
            return;

        var config = clanProjectConfig;
        // The slot may be null here. Only the branches that touch it deal with that, so a start or
        // a vote still goes through without a slot entity.
        var slot = metaContext.TryGetEntityWithClanProjectSlotTemplateId(clanProjectSlotTemplateId);
        switch (clanProjectUpdateReason)
        {
            case ClanProjectUpdateReason.None:
                break;
            case ClanProjectUpdateReason.ClanProjectStarted:
                project.ReplaceClanProject(config);
                // The started project gets its running period, and StopDecay comes with it because
                // a project either runs or decays. ClanProjectTimesUpdated below relies on that
                // split when it picks which period to move.
                project.ReplaceStartEndRealTime(config.startUtcSeconds, config.endUtcSeconds);
                project.StopDecay();
                break;
            case ClanProjectUpdateReason.ClanProjectPlayerVoted:
                metaContext.CastVote(votedPlayerId, clanProjectTemplateId, clanProjectSlotTemplateId);
                break;
            case ClanProjectUpdateReason.ClanProjectCostsCredited:
                Credit(metaContext, clanProjectsFactory, project, config);
                break;
            case ClanProjectUpdateReason.ClanProjectFinished:
                // Finish releases the project from its slot before the slot is refilled with
                // candidates or marked empty.
                Finish(project);
                // The pattern covers a null config, a null collection and an empty one alike. With
                // two candidates a new vote is set up; with none the slot, if it exists, is marked
                // empty.
                if (clanProjectVotingConfig?.clanProjectsForVoting is { Count: > 0 })
                    clanProjectsFactory.AddClanProjectsForVoting(clan.id, metaContext, clanProjectVotingConfig);
                else
                    slot?.IsClanProjectSlotEmpty = true;
                break;
            case ClanProjectUpdateReason.ClanProjectAvailable:
                // Choosing a project writes to the slot, so nothing can be done without one.
                if (slot is null)
                    break;
                // Choose resets the project's state and assignment, then Credit fills in what has
                // been paid so far.
                Choose(metaContext, project, slot, config);
                Credit(metaContext, clanProjectsFactory, project, config);
                break;
            case ClanProjectUpdateReason.ClanProjectDecayed:
                Credit(metaContext, clanProjectsFactory, project, config);
                project.ReplaceClanProjectDecay(config.decayStartUtcSeconds, config.decayEndUtcSeconds);
                break;
            case ClanProjectUpdateReason.ClanProjectTimesUpdated:
                // The server's new times go to whichever period the project already has. The start
                // and end period is tested first, and a project with neither is left alone.
                if (project.HasStartEndRealTime)
                    project.ReplaceStartEndRealTime(config.startUtcSeconds, config.endUtcSeconds);
                else if (project.HasClanProjectDecay)
                    project.ReplaceClanProjectDecay(config.decayStartUtcSeconds, config.decayEndUtcSeconds);
                break;
            default:
                // A reason added to the enum needs its own case here, or the update throws once
                // clan and project are found.
                throw new ArgumentOutOfRangeException(nameof(clanProjectUpdateReason), clanProjectUpdateReason, null);
        }
    }

    public void FullUpdate(
        MetaContext metaContext,
        IClanProjectsFactory clanProjectsFactory,
        ClanId clanId,
        TemplateId clanProjectSlotTemplateId,
        ClanProjectSlotConfig clanProjectSlotConfig,
        ClanProjectConfig assignedClanProject
    )
    {
        // The slot is only tested for existence, since the steps below work with its template id.
        if (
            FindClan(metaContext, clanId) is not { } clan
            || metaContext.TryGetEntityWithClanProjectSlotTemplateId(clanProjectSlotTemplateId) is null
        )
            return;

        var selected = clanProjectSlotConfig.selectedProjectTemplateId;
        // An empty selection means that no project has won the slot yet, so only the votes are
        // brought up to date.
        if (selected.IsEmpty())
        {
            if (clanProjectSlotConfig.projectsAvailableForVoting is not { Count: > 0 })
                return;

            // The votes are replaced first because the totals are then recounted for the clan.
            metaContext.ReplaceVotes(clanProjectSlotTemplateId, clanProjectSlotConfig);
            UpdateClanProjectSlotTotalVotes(metaContext, clan);
        }
        else if (
            metaContext.TryGetEntityWithClanProjectTemplateId(selected) is { } project
            && assignedClanProject is { isAvailable: true, isFinished: false }
        )
        {
            // A project that is null, unavailable or finished never gets here. A started one only
            // needs its period, while one still collecting needs its paid costs and progress.
            if (assignedClanProject.hasStarted)
                project.ReplaceStartEndRealTime(assignedClanProject.startUtcSeconds, assignedClanProject.endUtcSeconds);
            else
                Credit(metaContext, clanProjectsFactory, project, assignedClanProject);
        }
    }

    /// <summary>
    /// Each value is widened to long before adding, so two lines of 2,000,000,000 give
    /// 4,000,000,000 instead of exceeding the int range. A project without cost lines passes a sum
    /// of 0 to the rules.
    /// </summary>
    public float GetContributionProgress(MetaContext metaContext, MetaEntityId clanProjectEntityId) =>
        ClanRules.GetProgress(
            ValuesOf(metaContext, metaContext.GetEntityWithId(clanProjectEntityId)),
            metaContext
                .GetEntitiesWithClanProjectContributionCosts(clanProjectEntityId)
                .Sum(line => (long)line.ClanProjectContributionCosts.Value)
        );

    /// <summary>
    /// Recounts the tallies of all projects in the context, not those of a single slot.
    /// </summary>
    public void UpdateClanProjectSlotTotalVotes(MetaContext metaContext, MetaEntity clanEntity)
    {
        foreach (var tally in metaContext.GetGroup(MetaMatcher.ClanProjectTotalVotes))
        {
            // Tallies already marked for destruction are skipped, so they aren't counted again
            // before they go.
            if (!tally.IsDestroy)
                metaContext.CountVotes(
                    metaContext.GetEntityWithId(tally.ClanProjectTotalVotes.ClanProjectEntityId),
                    clanEntity
                );
        }
    }

    static ClanProjectBalanceValues ValuesOf(MetaContext meta, MetaEntity project) =>
        meta.Balance.GetClanProjectBalanceValues(project.ClanProjectTemplateId.Value);

    /// <summary>
    /// Returns null for an unknown clan after logging an exception object. It isn't thrown here, so
    /// callers must test the result.
    /// </summary>
    MetaEntity? FindClan(MetaContext meta, ClanId clanId)
    {
        var clan = meta.TryGetEntityWithClanId(clanId);
        if (clan is null)
            log.Exception(new DebugException($"Clan with clanId {clanId} not found"));
        return clan;
    }

    /// <summary>The vote is over: the winner has the slot to itself and takes contributions.</summary>
    static void Choose(MetaContext meta, MetaEntity project, MetaEntity slot, ClanProjectConfig config)
    {
        var slotId = slot.ClanProjectSlotTemplateId.Value;
        // The slot is emptied before the winner is assigned and selected, so the clearing can't
        // follow the new assignment.
        meta.EmptyProjectSlot(slotId);
        project.ReplaceClanProject(false, true, false);
        project.ReplaceAssignedClanProjectSlot(slotId, 0);
        project.ReplaceDependency(slot.id);
        project.ReplaceClanProjectDecay(config.decayStartUtcSeconds, config.decayEndUtcSeconds);
        slot.ReplaceSelectedClanProjectInSlot(project.ClanProjectTemplateId.Value);
        // The vote countdown has no use after the choice, and it is removed only if the slot has
        // one.
        if (slot.HasRemainingClanProjectSlotVoteSeconds)
            slot.RemoveRemainingClanProjectSlotVoteSeconds();
    }

    void Credit(MetaContext meta, IClanProjectsFactory factory, MetaEntity project, ClanProjectConfig config)
    {
        factory.CreateOrReplaceClanProjectContributionCostsEntities(
            meta,
            project.id,
            config.payedCosts,
            config.payedAdditionalCosts,
            ValuesOf(meta, project)
        );
        // Progress is computed from the cost entities, so the factory call above must come first
        // or the stored value would reflect the previous payments.
        project.ReplaceClanProjectContributionProgress(GetContributionProgress(meta, project.id));
    }

    static void Finish(MetaEntity project)
    {
        // Each component is tested before removal, so a project that never started or holds no
        // slot can still be finished.
        if (project.HasStartEndRealTime)
            project.RemoveStartEndRealTime();
        if (project.HasAssignedClanProjectSlot)
            project.RemoveAssignedClanProjectSlot();
        project.ReplaceClanProject(true, true, true);
        project.ReplaceClanProjectFinishedProjectTemplateId(project.ClanProjectTemplateId.Value);
    }
}
