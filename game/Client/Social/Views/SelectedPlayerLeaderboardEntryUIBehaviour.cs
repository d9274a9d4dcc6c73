using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The player's own row of the chosen leaderboard, or that of his clan.</summary>
public sealed class SelectedPlayerLeaderboardEntryUIBehaviour
    : DioramaBehaviour,
        ISelectedLeaderboardContextStateListener,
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

    MetaEntityId selectedLeaderboardEntityId;
    IListenerHandle? listener;

    /// <summary>Whether the board shows the results of a search. The player's place stays what it was before.</summary>
    bool IsSearching => Meta.TryGetEntityWithId(selectedLeaderboardEntityId) is { HasFilteredLeaderboard: true };

    public void SelectedLeaderboardChanged(MetaEntityId newLeaderboardEntityId)
    {
        selectedLeaderboardEntityId = newLeaderboardEntityId;
        FindRow();
    }

    public void SelectedLeaderboardRemoved() => SelectedLeaderboardChanged(MetaEntityId.Empty);

    public void PlayerLeaderboardEntryAddedOrRemoved(ICollection<MetaEntityId> entityIds) => FindRow();

    public void PlayerClanLeaderboardEntryAddedOrRemoved(ICollection<MetaEntityId> entityIds) => FindRow();

    public void PlayerLeaderboardEntryChanged(float newRankPercentage) =>
        (RankPercentageViews.Value, PlayerEntryExistsViews.Value) = (newRankPercentage, true);

    public void PlayerLeaderboardEntryRemoved()
    {
        if (!IsSearching)
            Views.Clear(RankPercentageViews, NextScoreRankViews, PlayerEntryExistsViews);
    }

    public void IsPlayerClanLeaderboardEntryChanged(bool newValue) => clanEntryExists.Value = newValue || IsSearching;

    public void LeaderboardEntryChanged(
        MetaEntityId newLeaderboardEntityId,
        MetaEntityId newContentEntityId,
        int newRank
    )
    {
        if (IsSearching)
            return;

        rank.Value = newRank;
        listener?.ReplacePublicPlayerInfoStateListener(newContentEntityId, this);
        listener?.ReplaceVipPlayerStateListener(newContentEntityId, this);
        listener?.ReplacePublicClanInfoStateListener(newContentEntityId, this);
    }

    public void LeaderboardEntryRemoved()
    {
        if (!IsSearching)
            Views.Clear(rank, score);
        listener?.TryRemovePublicPlayerInfoStateListener();
        listener?.TryRemoveVipPlayerStateListener();
        listener?.TryRemovePublicClanInfoStateListener();
    }

    public void LeaderboardEntryTrophiesChanged(float newTrophies)
    {
        if (!IsSearching)
            score.Value = (int)newTrophies;
    }

    public void LeaderboardEntryTrophiesRemoved()
    {
        if (!IsSearching)
            score.Clear();
    }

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

    public void PublicClanInfoRemoved() => (displayName.Value, level.Value) = ("", 0);

    public void IsVipPlayerChanged(bool newValue) => IsVipViews.Value = newValue;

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
        selectedLeaderboardEntityId = MetaEntityId.Empty;
    }

    void FindRow()
    {
        if (IsSearching)
            return;

        var (player, clan) = (
            RowWith(MetaMatcher.PlayerLeaderboardEntry),
            RowWith(MetaMatcher.PlayerClanLeaderboardEntry)
        );
        if (player is not null)
        {
            listener?.ReplacePlayerLeaderboardEntryStateListener(player.id, this);
            listener?.ReplaceLeaderboardEntryNightNumberStateListener(player.id, this);
            listener?.ReplaceLeaderboardEntryTrophiesStateListener(player.id, this);
        }
        else
        {
            listener?.TryRemovePlayerLeaderboardEntryStateListener();
            listener?.TryRemoveLeaderboardEntryNightNumberStateListener();
            listener?.TryRemoveLeaderboardEntryTrophiesStateListener();
            PlayerEntryExistsViews.Value = false;
        }

        if (clan is not null)
        {
            listener?.ReplacePlayerClanLeaderboardEntryStateListener(clan.id, this);
        }
        else
        {
            listener?.TryRemovePlayerClanLeaderboardEntryStateListener();
            clanEntryExists.Value = false;
        }

        // A board ranks players or clans, so only one of the two is there.
        if ((player ?? clan) is { } row)
            listener?.ReplaceLeaderboardEntryStateListener(row.id, this);
        else
            listener?.TryRemoveLeaderboardEntryStateListener();
    }

    MetaEntity? RowWith(IMatcher<MetaEntity> mark) =>
        Meta.GetEntities(MetaMatcher.AllOf(mark, MetaMatcher.LeaderboardEntry))
            .FirstOrDefault(row =>
                !row.IsDestroy && row.LeaderboardEntry.LeaderboardEntityId == selectedLeaderboardEntityId
            );
}
