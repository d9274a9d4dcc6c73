/*
 * Shows a single leaderboard entry without taking part in any sorting: the entry listener fills
 * the views, and removal of the entry clears them through CleanUp.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the place of a village that stands alone, outside a list, and how it has moved.</summary>
public sealed class MapLeaderboardEntryView : UIEntityStateView, IMapLeaderboardEntryStateListener
{
    public IntViews RankViews = new();
    public IntViews RankDiffViews = new();
    public VillageStateViews MapVillageView = new();
    public StringViews RankDiffTypeViews = new();
    public StringViews PlayerPortaitViews = new();

    /// <summary>
    /// The rank difference is new minus last, so a move from place 8 to place 5 shows -3 and an
    /// unchanged place shows 0. The direction is also given as text, the name of the DiffType
    /// value, which comes with the entry and is not worked out here.
    /// </summary>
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

    public void MapLeaderboardEntryRemoved() => CleanUp();

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener) =>
        listener.AddMapLeaderboardEntryStateListener(identifier, this);

    protected override void CleanUp() =>
        Views.Clear(RankViews, RankDiffViews, MapVillageView, RankDiffTypeViews, PlayerPortaitViews);
}
