/*
 * Makes one LeaderboardItemUI for each entity that has both the item and the active component. The
 * event reports the ids for which this may have changed, and the base class brings the tabs into
 * line.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The tabs of the leaderboards that can be looked at now.</summary>
public sealed class LeaderboardGroupUIGroupView
    : MetaEntityGroupStateView<LeaderboardItemUI>,
        IActiveLeaderboardItemAddedOrRemovedEventListener
{
    public void ActiveLeaderboardItemAddedOrRemoved(ICollection<MetaEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<MetaEntity> GetMatcher() =>
        MetaMatcher.AllOf(MetaMatcher.LeaderboardItem, MetaMatcher.LeaderboardItemActive);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.Add<IActiveLeaderboardItemAddedOrRemovedEventListener>(this);
}
