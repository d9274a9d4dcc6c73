/*
 * Follows the map id of the bound entity and points a leaderboard widget at the board made for
 * that map. MapIdChanged stores the id and then searches the boards that already exist; the event
 * listener it registers repeats the search with the stored id when boards come or go.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The leaderboard of one world map, also if the board is only made later.</summary>
public sealed class LeaderboardMapView : MapStateView, IMapIdStateListener, IMapLeaderboardEventListener
{
    public BoolViews RewardsClaimedViews = new();
    public BoolViews HasCountdownViews = new();
    public GameTimeViews RemainingCountdownTimeViews = new();
    public GameTimeViews TotalCountdownTimeViews = new();
    public MapLeaderboardUIBehaviour? mapLeaderboardView;

    MapId mapIdFilter;

    public void MapIdChanged(MapId newValue)
    {
        mapIdFilter = newValue;
        if (listener is null)
            return;

        listener.ReplaceMapLeaderboardEventListener(this);
        // Runs the same search once by hand over the whole group, so that a board made before this
        // call is found too.
        MapLeaderboardAddedOrRemoved([.. UI.GetGroup(UIMatcher.MapLeaderboard).Select(board => board.id)]);
    }

    public void MapIdRemoved()
    {
        listener?.TryRemoveMapLeaderboardEventListener();
        mapIdFilter = MapId.Empty;
    }

    /// <summary>
    /// Only the ids handed in are searched; if none matches, the filter becomes the default id.
    /// </summary>
    public void MapLeaderboardAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        mapLeaderboardView?.LeaderboardFilter = entityIds.FirstOrDefault(id =>
            UI.TryGetEntityWithId(id) is { HasMapLeaderboard: true } board && board.MapLeaderboard.MapId == mapIdFilter
        );

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.ReplaceMapIdStateListener(identifier, this);

    protected override void CleanUp() =>
        Views.Clear(RewardsClaimedViews, HasCountdownViews, RemainingCountdownTimeViews, TotalCountdownTimeViews);
}
