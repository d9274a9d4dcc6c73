/*
 * Extension methods that change the votes, slots and decay of clan projects in the meta context.
 * Votes are entities of their own, and the total for a project is kept on a further entity that
 * depends on the project. Votes must be replaced before they are counted, because the count reads
 * whatever vote entities exist at that moment.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The steps that a whole list of projects and a single piece of news have in common.</summary>
static class ClanProjects
{
    /// <summary>A member has one vote in each slot.</summary>
    public static void CastVote(this MetaContext meta, PlayerId voter, TemplateId projectId, TemplateId slotId)
    {
        // An earlier vote in the same slot is withdrawn, and votes in other slots stay. Whoever
        // changes from one candidate to another therefore still counts once.
        foreach (var vote in meta.GetEntitiesWithVotedForClanProject(voter))
        {
            if (vote.VotedForClanProject.ClanProjectSlotTemplateId == slotId)
                vote.IsDestroy = true;
        }

        meta.CreateEntity().AddVotedForClanProject(voter, projectId, slotId);
    }

    /// <summary>Makes the slot's votes those of its record.</summary>
    public static void ReplaceVotes(this MetaContext meta, TemplateId slotId, ClanProjectSlotConfig slot)
    {
        foreach (var vote in meta.GetGroup(MetaMatcher.VotedForClanProject))
        {
            if (vote.VotedForClanProject.ClanProjectSlotTemplateId == slotId)
                vote.IsDestroy = true;
        }

        // The old votes are gone by now, so a record without candidates leaves the slot with none.
        foreach (var (projectId, voters) in slot.projectsAvailableForVoting ?? [])
        {
            foreach (var voter in voters)
                meta.CastVote(voter, projectId, slotId);
        }
    }

    public static void CountVotes(this MetaContext meta, MetaEntity project, MetaEntity clan)
    {
        // Withdrawn votes are only marked and can still be found, so they are left out here.
        var votes = meta.GetEntitiesWithVotedForClanProject(project.ClanProjectTemplateId.Value)
            .Count(vote => !vote.IsDestroy);
        // Without public info the member count is taken as 0, and the share is worked out from
        // that.
        var members = clan.HasPublicClanInfo ? clan.PublicClanInfo.memberCount : 0;
        // Each project has one total, which is reused if it exists.
        var tally = meta.TryGetEntityWithClanProjectTotalVotes(project.id) ?? meta.CreateEntity();
        tally.ReplaceClanProjectTotalVotes(project.id, votes, ClanRules.GetVoteShare(votes, members));
        tally.ReplaceDependency(project.id);
    }

    /// <summary>Takes the candidates, or the chosen project, out of a slot.</summary>
    public static void EmptyProjectSlot(this MetaContext meta, TemplateId slotId)
    {
        foreach (var project in meta.GetEntitiesWithAssignedClanProjectSlot(slotId))
            project.RemoveAssignedClanProjectSlot();
    }

    public static void ReplaceClanProject(this MetaEntity project, ClanProjectConfig config) =>
        project.ReplaceClanProject(config.hasStarted, config.isAvailable, config.isFinished);

    /// <summary>
    /// The remaining seconds must go along with the decay. The system that refreshes them looks
    /// only at decaying projects and would leave the last number standing.
    /// </summary>
    public static void StopDecay(this MetaEntity project)
    {
        if (project.HasClanProjectDecay)
            project.RemoveClanProjectDecay();
        if (project.HasRemainingClanProjectDecaySeconds)
            project.RemoveRemainingClanProjectDecaySeconds();
    }
}
