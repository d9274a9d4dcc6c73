/*
 * Holds one place in the list, sorted by rank, and creates the visible row inside it. The rank is
 * that of the entry or, as long as there is none, the requested one; both come together in Sort.
 * The listeners for the kind of entry lead to ShowRow, which creates the clan's or the player's
 * row and sets it up with the id of this view.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps its place by rank, and makes the row for a clan or a player inside it.</summary>
public sealed class SortedGenericLeaderboardEntryUI
    : MetaSortedEntityStateView<SortedGenericLeaderboardEntryUI>,
        ILeaderboardEntryStateListener,
        IRequestedLeaderboardEntryStateListener,
        IClanLeaderboardEntryStateListener,
        IScoreLeaderboardEntryStateListener,
        ILeagueLeaderboardEntryStateListener
{
    /// <summary>The path of the row that this view makes inside itself.</summary>
    public StringViews leaderboardEntry = new();
    public string clanLeaderboardAssetPath = "";
    public string playerLeaderboardAssetPath = "";

    readonly SceneObjectCreator row = new();
    /// <summary>
    /// Null says that there is no entry yet, and then requestedRank counts.
    /// </summary>
    int? entryRank;
    int requestedRank;

    [SceneIgnore]
    public int Rank
    {
        get;
        set
        {
            field = value;
            UpdateSorting();
        }
    }

    public override int CompareTo(SortedGenericLeaderboardEntryUI other) => Rank.CompareTo(other.Rank);

    public void LeaderboardEntryChanged(
        MetaEntityId newLeaderboardEntityId,
        MetaEntityId newContentEntityId,
        int newRank
    ) => Sort(newRank, requestedRank);

    /// <summary>
    /// Falls back to the requested rank, so a row that loses its entry while still asked for keeps
    /// a place.
    /// </summary>
    public void LeaderboardEntryRemoved() => Sort(null, requestedRank);

    public void RequestedLeaderboardEntryChanged(MetaEntityId newLeaderboardEntityId, int newRank) =>
        Sort(entryRank, newRank);

    public void RequestedLeaderboardEntryRemoved() => Sort(entryRank, 0);

    public void IsClanLeaderboardEntryChanged(bool newValue) => ShowRow(newValue, clanLeaderboardAssetPath);

    /// <summary>
    /// Score and league entries share the player's row. If an entity is both, the second call finds
    /// the path already shown and returns.
    /// </summary>
    public void IsScoreLeaderboardEntryChanged(bool newValue) => ShowRow(newValue, playerLeaderboardAssetPath);

    public void IsLeagueLeaderboardEntryChanged(bool newValue) => ShowRow(newValue, playerLeaderboardAssetPath);

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddLeaderboardEntryStateListener(identifier, this);
        listener.AddRequestedLeaderboardEntryStateListener(identifier, this);
        listener.AddClanLeaderboardEntryStateListener(identifier, this);
        listener.AddScoreLeaderboardEntryStateListener(identifier, this);
        listener.AddLeagueLeaderboardEntryStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        (entryRank, requestedRank) = (null, 0);
        // Has to be emptied along with the row. ShowRow takes an equal path to mean that the row
        // is there, and would create none after the view is set up again.
        leaderboardEntry.Clear();
        row.Clear();
    }

    void Sort(int? ofEntry, int requested)
    {
        (entryRank, requestedRank) = (ofEntry, requested);
        // Setting Rank sorts again even if the value is the same, so that is avoided here. A
        // placeholder for rank 12 whose entry arrives with rank 12 stays put; an entry with rank
        // 11 wins over the request and moves it.
        if (Rank != (ofEntry ?? requested))
            Rank = ofEntry ?? requested;
    }

    void ShowRow(bool isOfThatKind, string path)
    {
        // A kind that doesn't apply leaves the row alone, because another kind may have created
        // it.
        if (!isOfThatKind || leaderboardEntry.Value == path)
            return;
        row.Clear();
        leaderboardEntry.Value = path;
        // The callback reads RawValue when it runs, not when it is handed over.
        row.Setup<LeaderboardEntryUIBase>(view => view.Setup(RawValue), path, Transform);
    }
}
