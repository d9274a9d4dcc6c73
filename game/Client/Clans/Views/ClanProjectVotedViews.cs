/*
 * Keeps a tally view for each entity with total votes that belongs to the one project in
 * ClanProjectEntityId.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The tally of a project that is up for a vote.</summary>
public sealed class ClanProjectVotedViews
    : MetaEntityGroupStateView<ClanProjectVotedView>,
        IClanProjectTotalVotesEventListener
{
    /// <summary>Where the tally goes, if not under this view.</summary>
    public Transform? ClanProjectVotedItemParent;

    /// <summary>
    /// Filter compares against this id, so it has to be set before the group is filled.
    /// </summary>
    [SceneIgnore]
    public MetaEntityId ClanProjectEntityId { get; set; }

    protected override Transform UseAsParent => ClanProjectVotedItemParent ?? base.UseAsParent;

    public void ClanProjectTotalVotesAddedOrRemoved(ICollection<MetaEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.ClanProjectTotalVotes;

    /// <summary>
    /// The matcher lets in the tallies of all projects. The component is checked before it is read,
    /// since ids of removed tallies come this way too.
    /// </summary>
    protected override bool Filter(MetaEntityId entity) =>
        GetEntity(entity) is { HasClanProjectTotalVotes: true } tally
        && tally.ClanProjectTotalVotes.ClanProjectEntityId == ClanProjectEntityId;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddClanProjectTotalVotesEventListener(this);
}
