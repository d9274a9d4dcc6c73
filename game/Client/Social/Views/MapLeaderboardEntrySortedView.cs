/*
 * Shows one leaderboard entry as a row that keeps itself in order. MapLeaderboardEntryChanged
 * fills the views and then sets Rank, whose setter calls UpdateSorting, and CompareTo supplies the
 * order by comparing ranks. Removal clears the views and sets the rank to 0.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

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
        // RankDiffViews gets the new rank minus the last one: from place 5 to place 3 gives -2, a
        // rise, and from 2 to 6 gives 4, a fall.
        MapVillageView.Value = newVillageEntityId;
        (RankViews.Value, RankDiffViews.Value) = (newRank, newRank - newLastRank);
        (RankDiffTypeViews.Value, PlayerPortaitViews.Value) = (newDiffType.ToString(), newSelectedPlayerPortrait.value);
        // Set last, so the views are already filled when the setter starts the sorting.
        Rank = newRank;
    }

    public void MapLeaderboardEntryRemoved()
    {
        CleanUp();
        Rank = 0;
    }

    public override int CompareTo(MapLeaderboardEntrySortedView other) => Rank.CompareTo(other.Rank);

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener) =>
        listener.AddMapLeaderboardEntryStateListener(identifier, this);

    protected override void CleanUp() =>
        Views.Clear(RankViews, RankDiffViews, MapVillageView, RankDiffTypeViews, PlayerPortaitViews);
}
