/*
 * Builds the entities for clan projects, their slots, candidates and contributions from the
 * server's records. A full load first clears what the last list said, then loads the slots and
 * after them the projects, since a project looks up its slot and whether it was chosen. The
 * opening of a vote changes only the slots and projects that it names. Existing entities are
 * reused wherever a lookup by template, sub type or cost type finds one, so loading again doesn't
 * pile up duplicates.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IClanProjectsFactory
{
    /// <summary>
    /// Loads the complete list and replaces the previous one. The clan's entity must exist.
    /// </summary>
    void CreateClanProjectsAndSlots(
        MetaEntityId clanEntityID,
        MetaContext metaContext,
        ClanProjectsConfig clanProjectsConfig,
        IClanProjectsService clanProjectsService
    );

    /// <summary>
    /// Puts the named slots back into voting and fills them with the given candidates.
    /// </summary>
    void AddClanProjectsForVoting(
        MetaEntityId clanEntityId,
        MetaContext metaContext,
        ClanProjectVotingConfig clanProjectVotingConfig
    );

    /// <summary>
    /// Writes one entity for each kind of cost of a project, with what is paid and what is needed.
    /// </summary>
    void CreateOrReplaceClanProjectContributionCostsEntities(
        MetaContext metaContext,
        MetaEntityId clanProjectEntityId,
        Costs payedCosts,
        Dictionary<ClanProjectCostTypes, AdditionalCost> payedAdditionalCosts,
        ClanProjectBalanceValues clanProjectBalanceValues
    );

    /// <summary>
    /// Can be called repeatedly: it only fills in what is missing.
    /// </summary>
    void CreateClanProjectSubTypes(MetaContext metaContext);
}

/// <summary>Each sub type has one entity, which also stands for its current project.</summary>
public sealed class ClanProjectsFactory : IClanProjectsFactory
{
    public void CreateClanProjectSubTypes(MetaContext metaContext)
    {
        foreach (var subType in Enum.GetValues<ClanProjectSubTypes>())
        {
            if (subType != ClanProjectSubTypes.None && metaContext.TryGetEntityWithClanProjectSubType(subType) is null)
                metaContext.CreateEntity().AddClanProjectSubType(subType);
        }

        // A setup project is only a stand-by for a sub type that has no project yet. If two of
        // them share a sub type, the first in the list gets it, and a project already loaded is
        // never replaced.
        foreach (var templateId in metaContext.Balance.GetClanProjectsBalanceValues().setupTemplateIds)
        {
            if (
                SubTypeOf(metaContext, templateId) is { HasClanProjectTemplateId: false } entity
                && metaContext.TryGetEntityWithClanProjectTemplateId(templateId) is null
            )
                entity.AddClanProjectTemplateId(templateId);
        }
    }

    public void CreateClanProjectsAndSlots(
        MetaEntityId clanEntityID,
        MetaContext metaContext,
        ClanProjectsConfig clanProjectsConfig,
        IClanProjectsService clanProjectsService
    )
    {
        var clan = metaContext.GetEntityWithId(clanEntityID);
        // Must come first, because loading a slot adds components that may not be there already.
        ForgetLastList(metaContext);
        // The place of a slot in the record becomes its index, counted from 0.
        foreach (var (index, (slotId, config)) in clanProjectsConfig.slots.Index())
            LoadSlot(metaContext, clan, slotId, config, index);
        foreach (var (templateId, config) in clanProjectsConfig.projects)
            LoadProject(metaContext, clan, templateId, config, clanProjectsService);
    }

    public void AddClanProjectsForVoting(
        MetaEntityId clanEntityId,
        MetaContext metaContext,
        ClanProjectVotingConfig clanProjectVotingConfig
    )
    {
        foreach (var (slotId, config) in clanProjectVotingConfig.clanProjectSlots)
        {
            // A vote can't create slots. Those that no list has loaded are skipped.
            if (metaContext.TryGetEntityWithClanProjectSlotTemplateId(slotId) is not { } slot)
                continue;

            // A slot has either a chosen project or a vote, so the old choice goes before the vote
            // is set.
            if (slot.HasSelectedClanProjectInSlot)
                slot.RemoveSelectedClanProjectInSlot();
            slot.ReplaceClanProjectSlotVoting(config.voteStartTimeUtcSeconds, config.voteEndTimeUtcSeconds);
            slot.IsClanProjectSlotEmpty = false;
            // The old candidates leave before the new ones are assigned, so that their places are
            // free again from 0.
            metaContext.EmptyProjectSlot(slotId);
            // The votes must be in place before the second loop, which counts them for each
            // candidate.
            metaContext.ReplaceVotes(slotId, config);
        }

        var clan = metaContext.GetEntityWithId(clanEntityId);
        foreach (var (templateId, config) in clanProjectVotingConfig.clanProjectsForVoting)
        {
            var project = GetProject(metaContext, templateId);
            // Gifts to the last project of the sub type would count for this one.
            foreach (var line in metaContext.GetEntitiesWithClanProjectContributionCosts(project.id))
                Forget(line);
            project.ReplaceClanProject(config);
            AssignSlot(metaContext, clan, project, config.assignedSlotTemplateId);
            project.ReplaceDependency(clanEntityId);
        }
    }

    public void CreateOrReplaceClanProjectContributionCostsEntities(
        MetaContext metaContext,
        MetaEntityId clanProjectEntityId,
        Costs payedCosts,
        Dictionary<ClanProjectCostTypes, AdditionalCost> payedAdditionalCosts,
        ClanProjectBalanceValues clanProjectBalanceValues
    )
    {
        var lines = ClanRules.GetCostLines(clanProjectBalanceValues, payedCosts, payedAdditionalCosts);
        foreach (var (index, line) in lines.Index())
        {
            // The project and the kind of cost together identify a line, so a further payment
            // updates it and doesn't add a second one.
            var entity = metaContext.TryGetEntityWithCustomClanProjectContributionCosts(clanProjectEntityId, line.Type)
                ?? metaContext.CreateEntity();
            entity.ReplaceClanProjectContributionCosts(clanProjectEntityId, line.Type, line.Paid, line.Needed, index);
            entity.ReplaceDependency(clanProjectEntityId);
        }
    }

    /// <summary>
    /// Looks for the project itself, then for its sub type's entity, and creates one only if both
    /// fail. If the sub type's entity still stands for project A and project B is asked for, it
    /// becomes B and keeps its entity id.
    /// </summary>
    static MetaEntity GetProject(MetaContext meta, TemplateId projectId)
    {
        var project = meta.TryGetEntityWithClanProjectTemplateId(projectId)
            ?? SubTypeOf(meta, projectId)
            ?? meta.CreateEntity();
        project.ReplaceClanProjectTemplateId(projectId);
        return project;
    }

    /// <summary>
    /// Null when the sub type has no entity, as with None, for which none is created.
    /// </summary>
    static MetaEntity? SubTypeOf(MetaContext meta, TemplateId projectId) =>
        meta.TryGetEntityWithClanProjectSubType(meta.Balance.GetClanProjectBalanceValues(projectId).subType);

    /// <summary>
    /// Forgets what the last list of projects said. The entities stay, as views may hold them.
    /// </summary>
    static void ForgetLastList(MetaContext meta)
    {
        // The slot keeps its template id, by which the next load finds it again.
        foreach (var slot in meta.GetGroup(MetaMatcher.ClanProjectSlotTemplateId))
        {
            meta.EmptyProjectSlot(slot.ClanProjectSlotTemplateId.Value);
            if (slot.HasClanProjectSlot)
                slot.RemoveClanProjectSlot();
            if (slot.HasSelectedClanProjectInSlot)
                slot.RemoveSelectedClanProjectInSlot();
            if (slot.HasClanProjectSlotVoting)
                slot.RemoveClanProjectSlotVoting();
        }

        foreach (var project in meta.GetGroup(MetaMatcher.ClanProject))
        {
            // Decay and building times are set only in certain phases, so leftovers would survive
            // if the project has moved on to another phase.
            project.StopDecay();
            if (project.HasStartEndRealTime)
                project.RemoveStartEndRealTime();
        }

        foreach (var line in meta.GetGroup(MetaMatcher.ClanProjectContributionCosts))
            Forget(line);
    }

    static void Forget(MetaEntity contributionCosts)
    {
        // Removed at once and not just marked, so that a lookup by project and kind of cost can't
        // return an entity that is about to be destroyed.
        contributionCosts.RemoveClanProjectContributionCosts();
        contributionCosts.IsDestroy = true;
    }

    static void LoadSlot(MetaContext meta, MetaEntity clan, TemplateId slotId, ClanProjectSlotConfig config, int index)
    {
        var slot = meta.TryGetEntityWithClanProjectSlotTemplateId(slotId) ?? meta.CreateEntity();
        slot.ReplaceDependency(clan.id);
        slot.ReplaceClanProjectSlotTemplateId(slotId);
        slot.IsUnlocked = config.unlocked;
        slot.ReplaceClanProjectSlot(config.requirement, index);
        // These two are added, not replaced, and rely on the clearing that went before.
        if (!config.selectedProjectTemplateId.IsEmpty())
            slot.AddSelectedClanProjectInSlot(config.selectedProjectTemplateId);
        // Without at least one candidate there is no vote, whatever times the record gives.
        if (config.projectsAvailableForVoting is { Count: > 0 })
            slot.AddClanProjectSlotVoting(config.voteStartTimeUtcSeconds, config.voteEndTimeUtcSeconds);
        meta.ReplaceVotes(slotId, config);
        // Depends on the two components set above, so it has to follow them.
        slot.IsClanProjectSlotEmpty = !slot.HasClanProjectSlotVoting && !slot.HasSelectedClanProjectInSlot;
    }

    void LoadProject(
        MetaContext meta,
        MetaEntity clan,
        TemplateId templateId,
        ClanProjectConfig config,
        IClanProjectsService service
    )
    {
        var project = GetProject(meta, templateId);
        project.ReplaceClanProject(config);
        AssignSlot(meta, clan, project, config.assignedSlotTemplateId);

        // From here on the project's phase decides what it gets. A finished one has no times,
        // costs or decay, and it is recorded as the finished project only if it is also marked as
        // started and available.
        if (config.isFinished)
        {
            if (config.hasStarted && config.isAvailable)
                project.ReplaceClanProjectFinishedProjectTemplateId(templateId);
            return;
        }

        // A project under construction needs only its start and end. Contributions are over by
        // then.
        if (config.hasStarted)
        {
            project.ReplaceStartEndRealTime(config.startUtcSeconds, config.endUtcSeconds);
            return;
        }

        // Only a chosen project collects contributions. Mere candidates get no cost lines.
        if (meta.TryGetEntityWithSelectedClanProjectInSlot(templateId) is not null)
            CreateOrReplaceClanProjectContributionCostsEntities(
                meta,
                project.id,
                config.payedCosts,
                config.payedAdditionalCosts,
                meta.Balance.GetClanProjectBalanceValues(templateId)
            );
        if (config.isAvailable)
        {
            project.ReplaceClanProjectDecay(config.decayStartUtcSeconds, config.decayEndUtcSeconds);
            // The service is given only the project's id, so the cost lines are written before it
            // is asked for the progress.
            project.ReplaceClanProjectContributionProgress(service.GetContributionProgress(meta, project.id));
        }
    }

    static void AssignSlot(MetaContext meta, MetaEntity clan, MetaEntity project, TemplateId slotId)
    {
        // A project whose slot is unknown, or that names none, stays unassigned.
        if (meta.TryGetEntityWithClanProjectSlotTemplateId(slotId) is not { } slot)
            return;

        // Takes the lowest place that no other project holds. With others on 0 and 1 it gets 2,
        // but if it holds 1 itself, the search stops there and it stays.
        var index = 0;
        while (meta.TryGetEntityWithClanProjectIndexForSlot(slotId, index) is { } other && other != project)
            index++;
        project.ReplaceAssignedClanProjectSlot(slotId, index);
        // Once a project has been chosen the vote is over, and the totals are left alone.
        if (!slot.HasSelectedClanProjectInSlot)
            meta.CountVotes(project, clan);
    }
}
