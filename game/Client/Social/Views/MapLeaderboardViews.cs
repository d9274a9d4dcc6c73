/*
 * Shows a map's leaderboard as a sorted list, and one village's place by itself.
 * LeaderboardMapView learns its map id, searches the existing boards, listens for later ones, and
 * hands the matching board's id to MapLeaderboardUIBehaviour. That list accepts the entries of
 * this board, and a MapLeaderboardEntrySortedView shows an entry's figures and sorts itself by
 * rank. VillageToMapLeaderboardEntryView starts from a village instead and points a
 * MapLeaderboardEntryView at the entry that targets it.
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
        // Stored before the board search, which compares with it, and kept even if there is no
        // listener yet.
        mapIdFilter = newValue;
        if (listener is null)
            return;

        // The subscription reports boards made from now on; the call after it handles those that
        // already exist, which may have been made before the map id was known.
        listener.ReplaceMapLeaderboardEventListener(this);
        MapLeaderboardAddedOrRemoved([.. UI.GetGroup(UIMatcher.MapLeaderboard).Select(board => board.id)]);
    }

    public void MapIdRemoved()
    {
        listener?.TryRemoveMapLeaderboardEventListener();
        mapIdFilter = MapId.Empty;
    }

    /// <summary>
    /// Takes the first board whose MapId equals mapIdFilter. With boards for maps A, B and C and
    /// the filter on B, the list gets the id of B's board. Without a match FirstOrDefault yields
    /// the default id, and that becomes the list's filter. Ids whose entity is gone or has no board
    /// are passed over.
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

/// <summary>The villages of one map, the first first.</summary>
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
            // Must be in place before the ids are checked again, or the rows would be chosen by
            // the former board.
            leaderboardEntityId = value;
            ComponentAddedOrRemoved(GetEntityIds());
        }
    }

    public void MapLeaderboardEntryAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.MapLeaderboardEntry;

    /// <summary>
    /// Accepts an id if its entity exists, still has an entry and that entry names the current
    /// board; the order of the tests keeps a missing component from being read.
    /// </summary>
    protected override bool Filter(UIEntityId entity) =>
        GetEntity(entity) is { HasMapLeaderboardEntry: true } row
        && row.MapLeaderboardEntry.LeaderboardEntityId == leaderboardEntityId;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceMapLeaderboardEntryEventListener(this);
}

/// <summary>A village's place, and how it has moved since the player last looked.</summary>
public sealed class MapLeaderboardEntrySortedView
    : UISortedEntityStateView<MapLeaderboardEntrySortedView>,
        IMapLeaderboardEntryStateListener
{
    public IntViews RankViews = new();
    public IntViews RankDiffViews = new();
    public VillageStateViews MapVillageView = new();
    public StringViews RankDiffTypeViews = new();
    public StringViews PlayerPortaitViews = new();

    [SceneIgnore]
    public int Rank
    {
        get;
        private set
        {
            // Sorting is set off by each assignment, even when the rank stays the same.
            field = value;
            UpdateSorting();
        }
    }

    public void MapLeaderboardEntryChanged(
        UIEntityId newLeaderboardEntityId,
        int newRank,
        int newLastRank,
        DiffType newDiffType,
        MetaEntityId newVillageEntityId,
        TemplateId newSelectedPlayerPortrait
    )
    {
        // A negative difference in RankDiffViews means a rise: place 4 after place 7 gives -3, and
        // place 7 after place 4 gives 3.
        MapVillageView.Value = newVillageEntityId;
        (RankViews.Value, RankDiffViews.Value) = (newRank, newRank - newLastRank);
        (RankDiffTypeViews.Value, PlayerPortaitViews.Value) = (newDiffType.ToString(), newSelectedPlayerPortrait.value);
        // Assigned after the views, because it starts the sorting.
        Rank = newRank;
    }

    public void MapLeaderboardEntryRemoved()
    {
        CleanUp();
        // CleanUp clears the views but not the rank, so it is reset here; 0 compares lower than
        // place 1.
        Rank = 0;
    }

    /// <summary>
    /// Ascending by rank, so place 1 comes before place 2; equal ranks compare as equal.
    /// </summary>
    public override int CompareTo(MapLeaderboardEntrySortedView other) => Rank.CompareTo(other.Rank);

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener) =>
        listener.AddMapLeaderboardEntryStateListener(identifier, this);

    protected override void CleanUp() =>
        Views.Clear(RankViews, RankDiffViews, MapVillageView, RankDiffTypeViews, PlayerPortaitViews);
}

/// <summary>Shows the place of a village that stands alone, outside a list, and how it has moved.</summary>
public sealed class MapLeaderboardEntryView : UIEntityStateView, IMapLeaderboardEntryStateListener
{
    public IntViews RankViews = new();
    public IntViews RankDiffViews = new();
    public VillageStateViews MapVillageView = new();
    public StringViews RankDiffTypeViews = new();
    public StringViews PlayerPortaitViews = new();

    public void MapLeaderboardEntryChanged(
        UIEntityId newLeaderboardEntityId,
        int newRank,
        int newLastRank,
        DiffType newDiffType,
        MetaEntityId newVillageEntityId,
        TemplateId newSelectedPlayerPortrait
    )
    {
        MapVillageView.Value = newVillageEntityId;
        (RankViews.Value, RankDiffViews.Value) = (newRank, newRank - newLastRank);
        (RankDiffTypeViews.Value, PlayerPortaitViews.Value) = (newDiffType.ToString(), newSelectedPlayerPortrait.value);
    }

    /// <summary>
    /// Empties the views but leaves the view itself bound, so a later change of the same entry can
    /// fill them again.
    /// </summary>
    public void MapLeaderboardEntryRemoved() => CleanUp();

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener) =>
        listener.AddMapLeaderboardEntryStateListener(identifier, this);

    protected override void CleanUp() =>
        Views.Clear(RankViews, RankDiffViews, MapVillageView, RankDiffTypeViews, PlayerPortaitViews);
}

/// <summary>Shows a village's place beside it. Each new ranking makes new entries, and the view follows them.</summary>
public sealed class VillageToMapLeaderboardEntryView : VillageStateView, IMapLeaderboardEntryTargetListener
{
    /// <summary>
    /// Optional: without it the handlers below do nothing.
    /// </summary>
    public MapLeaderboardEntryView? MapStateViews;

    /// <summary>
    /// Passes on the entry's id alone; the entry view subscribes to that id and reads the figures
    /// itself.
    /// </summary>
    public void MapLeaderboardEntryAdded(UIEntityId entityId, MapLeaderboardEntryComponent component) =>
        MapStateViews?.RawValue = entityId;

    public void MapLeaderboardEntryRemoved(UIEntityId entityId, MapLeaderboardEntryComponent component) =>
        MapStateViews?.RawValue = UIEntityId.Empty;

    /// <summary>
    /// Subscribes by the village's entity and not by an entry's id, so a newly made entry for this
    /// village is reported without subscribing again.
    /// </summary>
    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.Add<IMapLeaderboardEntryTargetListener>(identifier, this);

    protected override void CleanUp() => MapStateViews.TryClear();
}
