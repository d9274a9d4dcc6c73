/*
 * Shows one leaderboard as a selectable tab, with the season or league it belongs to. Listeners on
 * its own entity bring the template id, order, active flag and leaderboard data, while two context
 * listeners report the selected leaderboard and the player's league. Selecting only sends an
 * action; the highlight follows when the context reports the new selection. LeaderboardSeasons
 * turns a leaderboard into a season id, and that id into a number.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class LeaderboardItemUI
    : MetaSortedEntityStateView<LeaderboardItemUI>,
        ISelectedLeaderboardContextStateListener,
        ILeaderboardItemStateListener,
        ILeaderboardItemActiveStateListener,
        ILeaderboardStateListener,
        ILeagueInfoContextStateListener
{
    public StringViews TemplateIdViews = new();
    public BoolViews IsActiveViews = new();
    public BoolViews IsSelectedViews = new();

    /// <summary>Whether the leaderboard has a season or a league to name.</summary>
    public BoolViews IsSeasonLeaderboardViews = new();
    public IntViews CompetitiveSeasonNumber = new();
    public StringViews SeasonIdViews = new();
    public StringViews LeagueIdViews = new();

    /// <summary>
    /// The own and the selected template id are both stored, because they arrive through separate
    /// callbacks and in no fixed order. Either callback then compares them again.
    /// </summary>
    TemplateId leaderboardTemplateId;
    TemplateId selectedLeaderboardTemplateId;

    [SceneIgnore]
    public int Priority
    {
        get;
        // Sorting happens on assignment, so a new order from LeaderboardItemChanged moves the tab
        // at once.
        set
        {
            field = value;
            UpdateSorting();
        }
    }

    public override int CompareTo(LeaderboardItemUI other) => Priority.CompareTo(other.Priority);

    public void Select() => NewAction().AddSelectLeaderboardAction(leaderboardTemplateId);

    public void LeaderboardItemChanged(TemplateId newTemplateId, int newOrder)
    {
        (Priority, TemplateIdViews.Value, leaderboardTemplateId) = (newOrder, newTemplateId.value, newTemplateId);
        UpdateSelectedView();
    }

    public void LeaderboardItemRemoved() { }

    public void IsLeaderboardItemActiveChanged(bool newValue) => IsActiveViews.Value = newValue;

    public void SelectedLeaderboardChanged(MetaEntityId newLeaderboardEntityId)
    {
        // The selection comes as an entity id but is compared by template id. An entity that is
        // missing or has no leaderboard item counts as no selection.
        selectedLeaderboardTemplateId = Meta.TryGetEntityWithId(newLeaderboardEntityId)
            is { HasLeaderboardItem: true } board
            ? board.LeaderboardItem.TemplateId
            : TemplateId.Empty;
        UpdateSelectedView();
    }

    public void SelectedLeaderboardRemoved() { }

    public void LeaderboardChanged(
        string newShortCode,
        bool newAroundMe,
        bool newIsSocial,
        int newMinRating,
        int newUpdateAfterSeconds
    )
    {
        // Only a leaderboard that is found and is not of the league kind goes on to the season
        // part below.
        if (Meta.GetEntityWithId(RawValue) is not { IsLeagueLeaderboard: false } board)
        {
            UpdateLeague();
            return;
        }

        SeasonIdViews.Value = LeaderboardSeasons.IdOf(board);
        // Reads the id just stored in the view, so it must come after that line.
        CompetitiveSeasonNumber.ShowSeason(SeasonIdViews.Value);
        IsSeasonLeaderboardViews.Value = SeasonIdViews.Value != "";
    }

    public void LeaderboardRemoved() { }

    public void LeagueInfoChanged(LeagueId newLeagueId, TemplateId newLeagueTemplateId)
    {
        // The league is context state and reaches season tabs as well. Without this check they
        // would lose their season number in UpdateLeague.
        if (Meta.GetEntityWithId(RawValue).IsLeagueLeaderboard)
            UpdateLeague();
    }

    public void LeagueInfoRemoved() { }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddSelectedLeaderboardContextStateListener(this);
        listener.AddLeaderboardItemStateListener(identifier, this);
        listener.AddLeaderboardItemActiveStateListener(identifier, this);
        listener.AddLeaderboardStateListener(identifier, this);
        listener.AddLeagueInfoContextStateListener(this);
    }

    protected override void CleanUp()
    {
        Views.Clear(
            TemplateIdViews,
            IsActiveViews,
            IsSelectedViews,
            IsSeasonLeaderboardViews,
            CompetitiveSeasonNumber,
            SeasonIdViews,
            LeagueIdViews
        );
        (leaderboardTemplateId, selectedLeaderboardTemplateId) = (TemplateId.Empty, TemplateId.Empty);
    }

    void UpdateSelectedView() => IsSelectedViews.Value = selectedLeaderboardTemplateId == leaderboardTemplateId;

    void UpdateLeague()
    {
        // A league tab is named by its league, so a season number shown before must not remain.
        CompetitiveSeasonNumber.Clear();
        LeagueIdViews.Value = Singletons.Client!.LeaderboardService.GetLeagueIdFromShortCode(
            Meta,
            Meta.GetEntityWithId(RawValue)
        );
        // An empty id means there is no league to name, which turns the whole label off.
        IsSeasonLeaderboardViews.Value = LeagueIdViews.Value != "";
    }
}

/// <summary>The season whose scores a leaderboard shows.</summary>
static class LeaderboardSeasons
{
    public static string IdOf(MetaEntity leaderboard) =>
        Singletons.Client!.LeaderboardService.GetSeasonIdFromShortCode(Meta, leaderboard);

    public static void ShowSeason(this IntViews numbers, string? seasonId)
    {
        // Without a season id the number is cleared, so that no earlier season stays on show.
        // Otherwise the number is looked up in the balance data.
        if (string.IsNullOrEmpty(seasonId))
            numbers.Clear();
        else if (Meta.Balance.TryGetCompetitiveSeason(new(seasonId)) is { } season)
            numbers.Value = season.competitiveSeasonNumber;
    }
}
