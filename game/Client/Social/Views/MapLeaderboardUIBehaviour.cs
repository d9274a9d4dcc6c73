/*
 * Lists the leaderboard entries that belong to one board. GetMatcher selects entities with an
 * entry, and Filter narrows them to the board set through LeaderboardFilter.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The villages of one map, in the order of their places.</summary>
public sealed class MapLeaderboardUIBehaviour
    : UIEntityGroupStateView<MapLeaderboardEntrySortedView>,
        IMapLeaderboardEntryEventListener
{
    UIEntityId leaderboardEntityId;

    [SceneIgnore]
    public UIEntityId LeaderboardFilter
    {
        set
        {
            // Stored before the entries are gone through again, since Filter compares with this
            // field.
            leaderboardEntityId = value;
            ComponentAddedOrRemoved(GetEntityIds());
        }
    }

    public void MapLeaderboardEntryAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.MapLeaderboardEntry;

    /// <summary>
    /// The pattern test comes first, so an entity that is missing or has lost its entry is rejected
    /// before the component is read.
    /// </summary>
    protected override bool Filter(UIEntityId entity) =>
        GetEntity(entity) is { HasMapLeaderboardEntry: true } row
        && row.MapLeaderboardEntry.LeaderboardEntityId == leaderboardEntityId;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceMapLeaderboardEntryEventListener(this);
}
