/*
 * Shows the place of the player, or of his clan, on the chosen leaderboard: rank, score, name,
 * level, portrait and whether he is a VIP. FindRow runs when a board is chosen and when a marked
 * entry comes or goes; it leaves the old row and listens to the new one. From there it goes on in
 * a chain, as LeaderboardEntryChanged learns which entity the row is about and listens to its
 * public info. The handle lives from OnEnable to OnDisable, and the listeners are placed through
 * it.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The player's own row of the chosen leaderboard, or that of his clan.</summary>
public sealed class SelectedPlayerLeaderboardEntryUIBehaviour
    : DioramaBehaviour,
        ISelectedLeaderboardContextStateListener,
        IFilteredLeaderboardStateListener,
        IPlayerLeaderboardEntryEventListener,
        IPlayerClanLeaderboardEntryEventListener,
        IPlayerLeaderboardEntryStateListener,
        IPlayerClanLeaderboardEntryStateListener,
        ILeaderboardEntryStateListener,
        ILeaderboardEntryTrophiesStateListener,
        ILeaderboardEntryNightNumberStateListener,
        IPublicPlayerInfoStateListener,
        IPublicClanInfoStateListener,
        IVipPlayerStateListener
{
    public BoolViews PlayerEntryExistsViews = new();
    public BoolViews clanEntryExists = new();
    public IntViews rank = new();
    public IntViews score = new();

    // Some of these stay empty: the server's entries name no country, no city and no score of the next rank.
    public StringViews CountryViews = new();
    public StringViews CityViews = new();
    public IntViews level = new();
    public StringViews displayName = new();
    public FloatViews RankPercentageViews = new();
    public IntViews NextScoreRankViews = new();
    public IntViews NightNumberViews = new();
    public StringViews PlayerPortraitViews = new();
    public BoolViews IsVipViews = new();

    /// <summary>
    /// RowWith compares the rows with this id. It is empty while no board is chosen and after
    /// disabling.
    /// </summary>
    MetaEntityId selectedLeaderboardEntityId;
    IListenerHandle? listener;

    public void SelectedLeaderboardChanged(MetaEntityId newLeaderboardEntityId)
    {
        // Has to be set before FindRow, which looks for rows of this board.
        selectedLeaderboardEntityId = newLeaderboardEntityId;
        listener?.ReplaceFilteredLeaderboardStateListener(newLeaderboardEntityId, this);
        FindRow();
    }

    /// <summary>
    /// Takes the same path with an empty id, so that FindRow also lets go of the row of the old
    /// board.
    /// </summary>
    public void SelectedLeaderboardRemoved() => SelectedLeaderboardChanged(MetaEntityId.Empty);

    /// <summary>A search fills the rows with its results. The player's place stays what it was before.</summary>
    public void FilteredLeaderboardChanged(string newFilter, int newSkip, int newLimit) => LeaveRow();

    // The rows still hold the results. The page that comes next tells the place.
    public void FilteredLeaderboardRemoved() { }

    /// <summary>
    /// The given ids aren't looked at, since they may belong to another board. FindRow searches
    /// again by mark and board.
    /// </summary>
    public void PlayerLeaderboardEntryAddedOrRemoved(ICollection<MetaEntityId> entityIds) => FindRow();

    public void PlayerClanLeaderboardEntryAddedOrRemoved(ICollection<MetaEntityId> entityIds) => FindRow();

    /// <summary>
    /// Hearing of this component is itself the proof that the player has a row, so the flag is
    /// raised together with the percentage.
    /// </summary>
    public void PlayerLeaderboardEntryChanged(float newRankPercentage) =>
        (RankPercentageViews.Value, PlayerEntryExistsViews.Value) = (newRankPercentage, true);

    public void PlayerLeaderboardEntryRemoved() =>
        Views.Clear(RankPercentageViews, NextScoreRankViews, PlayerEntryExistsViews);

    public void IsPlayerClanLeaderboardEntryChanged(bool newValue) => clanEntryExists.Value = newValue;

    public void LeaderboardEntryChanged(
        MetaEntityId newLeaderboardEntityId,
        MetaEntityId newContentEntityId,
        int newRank
    )
    {
        rank.Value = newRank;
        // A new listener hears of a subscriber only, not of somebody who has ceased to be one.
        IsVipViews.Clear();
        // The entry doesn't say whether its content is a player or a clan, so the infos of both
        // kinds are listened for and the one that the entity has fills the views.
        listener?.ReplacePublicPlayerInfoStateListener(newContentEntityId, this);
        listener?.ReplaceVipPlayerStateListener(newContentEntityId, this);
        listener?.ReplacePublicClanInfoStateListener(newContentEntityId, this);
    }

    public void LeaderboardEntryRemoved()
    {
        // The content belongs to this entry, so the three listeners that LeaderboardEntryChanged
        // placed on it go as well.
        Views.Clear(rank, score);
        listener?.TryRemovePublicPlayerInfoStateListener();
        listener?.TryRemoveVipPlayerStateListener();
        listener?.TryRemovePublicClanInfoStateListener();
    }

    /// <summary>
    /// The cast cuts the fraction off: 87.6 is shown as 87.
    /// </summary>
    public void LeaderboardEntryTrophiesChanged(float newTrophies) => score.Value = (int)newTrophies;

    public void LeaderboardEntryTrophiesRemoved() => score.Clear();

    public void LeaderboardEntryNightNumberChanged(int newNightNumber) => NightNumberViews.Value = newNightNumber;

    public void LeaderboardEntryNightNumberRemoved() => NightNumberViews.Clear();

    public void PublicPlayerInfoChanged(
        int newLevel,
        string newDisplayName,
        TemplateId newPortraitTemplateId,
        float newTrophies,
        int newLongestStreak,
        bool newIsOnline,
        int newLastActiveUtcSeconds,
        bool newIsVip,
        string newDisplayNameRichText,
        TrophiesDetailsConfig newTrophiesDetails,
        ClanProjectContributionDetails newClanProjectContributionDetails,
        int newTotalAmountOfVillageLikes,
        int newTotalAmountOfVillageReactions
    ) =>
        (displayName.Value, level.Value, PlayerPortraitViews.Value) = (
            newDisplayName,
            newLevel,
            newPortraitTemplateId.value
        );

    public void PublicPlayerInfoRemoved() => (displayName.Value, level.Value, PlayerPortraitViews.Value) = ("", 0, "");

    /// <summary>
    /// A clan's score comes from here, because FindRow listens to the entry's trophies for a
    /// player's row only. The level is set to 0, as a clan's info brings none.
    /// </summary>
    public void PublicClanInfoChanged(
        string newName,
        int newMemberCount,
        float newTrophies,
        int newMaxMemberCount,
        bool newActive,
        ClanBanner newBanner,
        int newFinishedProjectCount,
        int newMaxClanProjectCount
    ) => (displayName.Value, level.Value, score.Value) = (newName, 0, (int)newTrophies);

    /// <summary>
    /// The score isn't touched here; LeaderboardEntryRemoved clears it.
    /// </summary>
    public void PublicClanInfoRemoved() => (displayName.Value, level.Value) = ("", 0);

    public void IsVipPlayerChanged(bool newValue) => IsVipViews.Value = newValue;

    /// <summary>
    /// Places just the listeners that need no row. Those on a board or a row follow in
    /// SelectedLeaderboardChanged and FindRow, once it is known which one to listen to.
    /// </summary>
    protected override void OnEnable()
    {
        var handle = ListenerHandles.Take(ref listener);
        handle.AddSelectedLeaderboardContextStateListener(this);
        handle.AddPlayerLeaderboardEntryEventListener(this);
        handle.AddPlayerClanLeaderboardEntryEventListener(this);
    }

    protected override void OnDisable()
    {
        ListenerHandles.Return(ref listener);
        // Forgotten here, so that after the next enabling no row is sought for a board that may no
        // longer be the chosen one.
        selectedLeaderboardEntityId = MetaEntityId.Empty;
    }

    void FindRow()
    {
        // During a search the rows are results, and a rank among them isn't the player's place:
        // the first of 3 found may be 240th on the board. So no row is taken up while the filter
        // lasts.
        if (Meta.TryGetEntityWithId(selectedLeaderboardEntityId) is { HasFilteredLeaderboard: true })
            return;

        // FindRow runs many times and adds its listeners rather than replacing them, so the old
        // ones have to go first.
        LeaveRow();
        var (player, clan) = (
            RowWith(MetaMatcher.PlayerLeaderboardEntry),
            RowWith(MetaMatcher.PlayerClanLeaderboardEntry)
        );
        if (player is not null)
        {
            // The night number and the trophies are listened to on a player's row alone. A clan's
            // row gets neither.
            listener?.AddPlayerLeaderboardEntryStateListener(player.id, this);
            listener?.AddLeaderboardEntryNightNumberStateListener(player.id, this);
            listener?.AddLeaderboardEntryTrophiesStateListener(player.id, this);
        }
        else
            PlayerEntryExistsViews.Value = false;

        // With no row there is no listener to report it, so the flag is lowered by hand, as it is
        // for the player above.
        if (clan is not null)
            listener?.AddPlayerClanLeaderboardEntryStateListener(clan.id, this);
        else
            clanEntryExists.Value = false;

        // A board ranks players or clans, so only one of the two is there.
        if ((player ?? clan) is { } row)
            listener?.AddLeaderboardEntryStateListener(row.id, this);
    }

    /// <summary>
    /// Takes off the five listeners that FindRow adds, so one added there needs its counterpart
    /// here. Those on the content aren't among them: LeaderboardEntryChanged moves them and
    /// LeaderboardEntryRemoved takes them off.
    /// </summary>
    void LeaveRow()
    {
        listener?.TryRemovePlayerLeaderboardEntryStateListener();
        listener?.TryRemovePlayerClanLeaderboardEntryStateListener();
        listener?.TryRemoveLeaderboardEntryStateListener();
        listener?.TryRemoveLeaderboardEntryNightNumberStateListener();
        listener?.TryRemoveLeaderboardEntryTrophiesStateListener();
    }

    /// <summary>
    /// Gives null if the board has no such row. An entity marked for destruction can still carry
    /// its components, so it is skipped. The matcher asks for LeaderboardEntry too, which lets the
    /// filter read it without a check.
    /// </summary>
    MetaEntity? RowWith(IMatcher<MetaEntity> mark) =>
        Meta.GetEntities(MetaMatcher.AllOf(mark, MetaMatcher.LeaderboardEntry))
            .FirstOrDefault(row =>
                !row.IsDestroy && row.LeaderboardEntry.LeaderboardEntityId == selectedLeaderboardEntityId
            );
}
