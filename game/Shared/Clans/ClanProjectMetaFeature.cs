/*
 * Keeps the derived values of clan projects up to date. Sub types are created once the clan's
 * private info arrives, two countdowns are refreshed on each execution, and vote totals are
 * counted again when a vote or the clan's public info changes. The countdowns are kept as whole
 * seconds beside the end times that they come from.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    typeof(InitializeClanProjectSubTypesSystem),
    typeof(UpdateRemainingClanProjectVoteSecondsSystem),
    typeof(UpdateRemainingClanProjectDecaySecondsSystem),
    typeof(UpdateClanProjectTotalVotesSystem),
    typeof(UpdateClanProjectTotalVotesOnPlayerJoinedOrLeftSystem)
)]
public sealed partial class ClanProjectMetaFeature : Feature;

/// <summary>
/// The private info can arrive more than once. That does no harm, because the factory creates only
/// the sub types that are missing.
/// </summary>
sealed class InitializeClanProjectSubTypesSystem(MetaContext meta, IClanProjectsFactory factory)
    : MetaAddedSystem(meta, MetaMatcher.PrivateClanInfo)
{
    protected override void ExecuteOnEach(MetaEntity clan) => factory.CreateClanProjectSubTypes(Meta);
}

sealed class UpdateRemainingClanProjectVoteSecondsSystem(MetaContext meta, IUtcTimeService time) : IExecuteSystem
{
    readonly IGroup<MetaEntity> slots = meta.GetGroup(MetaMatcher.ClanProjectSlotVoting);

    public void Execute()
    {
        foreach (var slot in slots)
        {
            // Never below 0: with an end at 1000, a time of 940 gives 60 and a time of 1005 gives
            // 0.
            var left = (int)Math.Max(slot.ClanProjectSlotVoting.VotingEndUtcSeconds - time.NowInSeconds, 0);
            // Replaced only when the second has changed, so that whatever watches the component
            // isn't woken on each execution.
            if (!slot.HasRemainingClanProjectSlotVoteSeconds || slot.RemainingClanProjectSlotVoteSeconds.Value != left)
                slot.ReplaceRemainingClanProjectSlotVoteSeconds(left);
        }
    }
}

sealed class UpdateRemainingClanProjectDecaySecondsSystem(MetaContext meta, IUtcTimeService time) : IExecuteSystem
{
    readonly IGroup<MetaEntity> projects = meta.GetGroup(MetaMatcher.ClanProjectDecay);

    public void Execute()
    {
        foreach (var project in projects)
        {
            // Stays at 0 once the end has passed. This system doesn't take the project away.
            var left = (int)Math.Max(project.ClanProjectDecay.DecayEndUtcSeconds - time.NowInSeconds, 0);
            if (!project.HasRemainingClanProjectDecaySeconds || project.RemainingClanProjectDecaySeconds.Value != left)
                project.ReplaceRemainingClanProjectDecaySeconds(left);
        }
    }
}

/// <summary>
/// Votes can change in bulk, but one count after all of them is enough. Without an own clan there
/// is nothing to count.
/// </summary>
sealed class UpdateClanProjectTotalVotesSystem(MetaContext meta, IClanProjectsService projects)
    : ChangeSystem(meta.CreateCollector(MetaMatcher.VotedForClanProject.AddedOrRemoved()))
{
    protected override void ExecuteOnce()
    {
        if (meta.OwnClan is { } clan)
            projects.UpdateClanProjectSlotTotalVotes(meta, clan);
    }
}

/// <summary>
/// The share of the votes depends on the member count in the public info, so it can change although
/// no vote did.
/// </summary>
sealed class UpdateClanProjectTotalVotesOnPlayerJoinedOrLeftSystem(MetaContext meta, IClanProjectsService projects)
    : MetaAddedSystem(meta, MetaMatcher.PublicClanInfo)
{
    protected override void ExecuteOnEach(MetaEntity clan)
    {
        // Only the player's own clan is counted, and only when its private info is there.
        if (clan.HasPrivateClanInfo && clan == Meta.OwnClan)
            projects.UpdateClanProjectSlotTotalVotes(Meta, clan);
    }
}
