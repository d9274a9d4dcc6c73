/*
 * Runs the list of rows for the chosen leaderboard, with its search field and the flags around it.
 * When a board is chosen, the state listeners move to it and ShowKind reads what kind it is. The
 * total entry count sets the number of rows. For each row in view RequireEntityIdForIndex finds or
 * makes an entity and marks its rank as requested, and ReleaseEntityId takes the mark off again.
 * Searches and their cancelling are sent to the rest of the game, and the board then tells by its
 * filter whether it shows results.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The rows of the chosen leaderboard. It asks only for the ranks in view: a rank without an entry is a row of its own,
/// which the server's next page fills.
/// </summary>
public sealed class SelectedLeaderboardView
    : MetaEntityGenericScrollSnapGroupStateView<SortedGenericLeaderboardEntryUI>,
        ILeaderboardEntryEventListener,
        ISelectedLeaderboardContextStateListener,
        ILeaderboardUpdateRequestedStateListener,
        ILeaderboardInvalidShortCodeStateListener,
        ILeaderboardNotSocialStateListener,
        ILeaderboardTotalEntryCountStateListener,
        IStrangerVillageContextStateListener
{
    const int MostFound = 100;
    /// <summary>
    /// Bounds the query for a player; that for a clan is checked without it.
    /// </summary>
    const int LongestPlayerName = 16;

    public Transform? EntriesParent;
    public BoolViews IsLeaderboardUpdatingViews = new();
    public BoolViews NoEntriesExistViews = new();
    public BoolViews NoFriendsExistViews = new();
    public BoolViews SocialNotConnectedViews = new();
    public BoolViews IsStrangerVillageBoolViews = new();
    public BoolViews IsLeagueLeaderboardViews = new();
    public BoolViews IsFirstEntryVisibleViews = new();
    public BoolViews IsLastEntryVisibleViews = new();
    public BoolViews IsClanLeaderboard = new();
    public StringViews SeasonIdViews = new();
    public IntViews CompetitiveSeasonNumber = new();
    public InputField? SearchInputField;
    public BoolViews IsValidSearchQuery = new();
    public BoolViews NoResultsViews = new();

    /// <summary>Whether the rows are the results of a search.</summary>
    public BoolViews ShowsSearchViews = new();
    public SearchPlayerButton SearchPlayerButton = new();
    public SearchClanButton SearchClanButton = new();

    /// <summary>
    /// Rows, requests and the filter are all looked up by this id, which is empty while no board is
    /// chosen.
    /// </summary>
    MetaEntityId selectedLeaderboardEntityId;

    protected override Transform UseAsParent => EntriesParent ?? base.UseAsParent;

    /// <summary>
    /// Looked up at each use rather than kept, so a board that is gone gives null and not an old
    /// entity.
    /// </summary>
    MetaEntity? Selected => Meta.TryGetEntityWithId(selectedLeaderboardEntityId);

    public void SearchLeaderboard()
    {
        if (SearchInputField is not { Text: var text })
            return;

        if (IsClanLeaderboard.Value)
        {
            // The text has to go in through Refresh first, since the search call takes no
            // arguments.
            SearchClanButton.Refresh(text, 0, MostFound);
            SearchClanButton.SearchClan();
        }
        else
        {
            SearchPlayerButton.Refresh(text, 0, MostFound);
            SearchPlayerButton.SearchPlayer();
        }
    }

    public void CancelSearch()
    {
        // Set silently, because a change to "" would lead through OnSearchValueChanged back to
        // this method. The validity is therefore updated by hand.
        SearchInputField?.SetSilently("");
        UpdateIsValidSearchQuery("");
        if (IsClanLeaderboard.Value)
            NewAction().IsCancelClanSearchAction = true;
        else
            NewAction().IsCancelPlayerSearchAction = true;
    }

    public void FacebookConnect() => NewAction().IsManageFacebookConnectAction = true;

    public void MoveToPlayer() => MoveToRowOf(MetaMatcher.PlayerLeaderboardEntry);

    public void MoveToClan() => MoveToRowOf(MetaMatcher.PlayerClanLeaderboardEntry);

    public void TestToFirst() => MoveToFirst();

    public void TestToLast() => MoveToLast();

    public void TestToPlayer() => MoveToPlayer();

    public void OnSearchValueChanged(string text)
    {
        UpdateIsValidSearchQuery(text);
        // Deleting the last letter ends the search just as cancelling does. A text of spaces alone
        // isn't "" and doesn't.
        if (text == "")
            CancelSearch();
    }

    /// <summary>
    /// Turns a row index, which starts at 0, into a rank, which starts at 1: index 24 asks for rank
    /// 25. An entry already here is taken first, then a placeholder made earlier for that rank, and
    /// if there is neither, a new placeholder.
    /// </summary>
    public override MetaEntityId RequireEntityIdForIndex(int index)
    {
        ShowEnds(index, isVisible: true);
        var rank = index + 1;
        if (Meta.TryGetEntityWithLeaderboardEntry(selectedLeaderboardEntityId, rank) is { } row)
        {
            // A row may be asked for again while it still has its mark, so the mark is added only
            // when missing.
            if (!row.HasRequestedLeaderboardEntry)
                row.AddRequestedLeaderboardEntry(selectedLeaderboardEntityId, rank);
            return row.id;
        }

        // A placeholder about to be destroyed is passed over, or the row would be tied to an
        // entity that soon disappears.
        if (
            Meta.TryGetEntityWithRequestedLeaderboardEntry(selectedLeaderboardEntityId, rank) is
            { IsDestroy: false } asked
        )
            return asked.id;

        var placeholder = Meta.CreateEntity();
        placeholder.AddRequestedLeaderboardEntry(selectedLeaderboardEntityId, rank);
        return placeholder.id;
    }

    public override void ReleaseEntityId(MetaEntityId entityId, int index)
    {
        ShowEnds(index, isVisible: false);
        // Searches by rank and not by the given id, since the request for this rank may by now sit
        // on another entity than the one the row was given.
        if (Meta.TryGetEntityWithRequestedLeaderboardEntry(selectedLeaderboardEntityId, index + 1) is { } row)
            row.RemoveRequestedLeaderboardEntry();
    }

    public void LeaderboardEntryAddedOrRemoved(ICollection<MetaEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    public void SelectedLeaderboardChanged(MetaEntityId newLeaderboardEntityId)
    {
        // Done while the old id is still set, because ReleaseEntityId looks up the requests of the
        // board being left by that id.
        ResetScrollSnap();
        // Must come before ShowKind: IsClanLeaderboard still tells the kind of the old board here,
        // and by it CancelSearch picks the clan or the player action.
        CancelSearch();
        selectedLeaderboardEntityId = newLeaderboardEntityId;
        // These flags speak of the board being left. The listeners below set them for the new one.
        Views.Clear(NoFriendsExistViews, NoEntriesExistViews, SocialNotConnectedViews);
        listener?.ReplaceLeaderboardUpdateRequestedStateListener(newLeaderboardEntityId, this);
        listener?.ReplaceLeaderboardInvalidShortCodeStateListener(newLeaderboardEntityId, this);
        listener?.ReplaceLeaderboardNotSocialStateListener(newLeaderboardEntityId, this);
        listener?.ReplaceLeaderboardTotalEntryCountStateListener(newLeaderboardEntityId, this);
        listener?.ReplaceStrangerVillageContextStateListener(this);
        ShowKind();
    }

    public void SelectedLeaderboardRemoved()
    {
        // Emptied before ShowKind, which reads the board through this id.
        selectedLeaderboardEntityId = MetaEntityId.Empty;
        Views.Clear(NoFriendsExistViews, NoEntriesExistViews, SocialNotConnectedViews);
        listener?.TryRemoveLeaderboardUpdateRequestedStateListener();
        listener?.TryRemoveLeaderboardInvalidShortCodeStateListener();
        listener?.TryRemoveLeaderboardNotSocialStateListener();
        listener?.TryRemoveLeaderboardTotalEntryCountStateListener();
        ShowKind();
    }

    public void IsLeaderboardUpdateRequestedChanged(bool newValue) => IsLeaderboardUpdatingViews.Value = newValue;

    public void IsLeaderboardInvalidShortCodeChanged(bool newValue) => NoEntriesExistViews.Value = newValue;

    /// <summary>
    /// One flag has two meanings: with Facebook connected the player has no friends to list, and
    /// without it he first has to connect.
    /// </summary>
    public void IsLeaderboardNotSocialChanged(bool newValue)
    {
        if (UI.IsFacebookConnected)
            NoFriendsExistViews.Value = newValue;
        else
            SocialNotConnectedViews.Value = newValue;
    }

    public void IsStrangerVillageChanged(bool newValue) => IsStrangerVillageBoolViews.Value = newValue;

    public void LeaderboardTotalEntryCountChanged(int newValue) => UpdateCount(newValue);

    public void LeaderboardTotalEntryCountRemoved() => UpdateCount(0);

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.LeaderboardEntry;

    /// <summary>
    /// The matcher takes in the entries of all boards, so those of the others are dropped here.
    /// </summary>
    protected override bool Filter(MetaEntityId entity) =>
        GetEntity(entity) is { HasLeaderboardEntry: true } row
        && row.LeaderboardEntry.LeaderboardEntityId == selectedLeaderboardEntityId;

    // The number of rows is the server's to say: only some of them are here.
    protected override IAsyncSyncList<MetaEntityId> CreateSyncList() => new EmptyAsyncSyncList<MetaEntityId>();

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.ReplaceLeaderboardEntryEventListener(this);
        listener.ReplaceSelectedLeaderboardContextStateListener(this);
        // Without a search field the method ends here, so a listener that is needed in either case
        // has to be added above.
        if (SearchInputField is not { } field)
            return;
        // OnDisable removes this handler again. Without that pairing, enabling the view a second
        // time would call it twice for each change.
        field.Changed.Add(OnSearchValueChanged);
        UpdateIsValidSearchQuery(field.Text);
    }

    protected override void UpdateCount(int count)
    {
        base.UpdateCount(count);
        (NoResultsViews.Value, IsLastEntryVisibleViews.Value) = (count < 1, false);
        ShowsSearchViews.Value = Selected is { HasFilteredLeaderboard: true };
    }

    protected override void OnDisable()
    {
        ResetScrollSnap();
        SearchInputField?.Changed.Remove(OnSearchValueChanged);
        NoResultsViews.Clear();
        base.OnDisable();
    }

    void ShowKind()
    {
        var board = Selected;
        SeasonIdViews.Value = board is null ? "" : LeaderboardSeasons.IdOf(board);
        // Reads back the id set just above, so the two steps can't be swapped.
        CompetitiveSeasonNumber.ShowSeason(SeasonIdViews.Value);
        IsLeagueLeaderboardViews.Value = board is { IsLeagueLeaderboard: true };
        IsClanLeaderboard.Value = board is { IsClanLeaderboard: true };
        ComponentAddedOrRemoved(GetEntityIds());
    }

    void UpdateIsValidSearchQuery(string query) =>
        IsValidSearchQuery.Value = IsClanLeaderboard.Value
            ? Singletons.TextService.IsValidClanNameQuery(query)
            : Singletons.TextService.IsValidPlayerDisplayNameQuery(query, LongestPlayerName);

    /// <summary>
    /// The mark may sit on rows of several boards, hence the check of the board. Rank 57 is at
    /// index 56. If the marked row isn't loaded, nothing moves.
    /// </summary>
    void MoveToRowOf(IMatcher<MetaEntity> mark)
    {
        foreach (var row in Meta.GetEntities(MetaMatcher.AllOf(mark, MetaMatcher.LeaderboardEntry)))
            if (row.LeaderboardEntry.LeaderboardEntityId == selectedLeaderboardEntityId)
                MoveTo(row.LeaderboardEntry.Rank - 1);
    }

    void ShowEnds(int index, bool isVisible)
    {
        if (index == 0)
            IsFirstEntryVisibleViews.Value = isVisible;
        // No else here: in a list of one row, index 0 is both the first and the last.
        if (index == GetCount() - 1)
            IsLastEntryVisibleViews.Value = isVisible;
    }
}
