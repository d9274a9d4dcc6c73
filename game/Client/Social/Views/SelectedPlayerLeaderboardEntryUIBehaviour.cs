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

    // No entry carries a place, nor the score of the next rank.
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

    public void SelectedLeaderboardChanged(MetaEntityId newLeaderboardEntityId)
    {
        selectedLeaderboardEntityId = newLeaderboardEntityId;
        FindPlayer();
    }

    public void SelectedLeaderboardRemoved() => SelectedLeaderboardChanged(MetaEntityId.Empty);

    public void PlayerLeaderboardEntryAddedOrRemoved(ICollection<MetaEntityId> entityIds) => FindPlayer();

    public void PlayerClanLeaderboardEntryAddedOrRemoved(ICollection<MetaEntityId> entityIds) => FindClan();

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
        listener?.ReplacePublicPlayerInfoStateListener(newContentEntityId, this);
        listener?.ReplaceVipPlayerStateListener(newContentEntityId, this);
        listener?.ReplacePublicClanInfoStateListener(newContentEntityId, this);
    }

    public void LeaderboardEntryRemoved()
    {
        Views.Clear(rank, score);
        listener?.TryRemovePublicPlayerInfoStateListener();
        listener?.TryRemoveVipPlayerStateListener();
        listener?.TryRemovePublicClanInfoStateListener();
    }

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

    void FindPlayer()
    {
        if (FindRow(MetaMatcher.PlayerLeaderboardEntry) is { } row)
        {
            listener?.ReplacePlayerLeaderboardEntryStateListener(row.id, this);
            listener?.ReplaceLeaderboardEntryStateListener(row.id, this);
            listener?.ReplaceLeaderboardEntryNightNumberStateListener(row.id, this);
            listener?.ReplaceLeaderboardEntryTrophiesStateListener(row.id, this);
            return;
        }

        listener?.TryRemovePlayerLeaderboardEntryStateListener();
        listener?.TryRemoveLeaderboardEntryStateListener();
        listener?.TryRemoveLeaderboardEntryNightNumberStateListener();
        listener?.TryRemoveLeaderboardEntryTrophiesStateListener();
        PlayerEntryExistsViews.Value = false;
    }

    void FindClan()
    {
        if (FindRow(MetaMatcher.PlayerClanLeaderboardEntry) is { } row)
        {
            listener?.ReplacePlayerClanLeaderboardEntryStateListener(row.id, this);
            listener?.ReplaceLeaderboardEntryStateListener(row.id, this);
            return;
        }

        // The row that is followed may be the player's own, on another board.
        if (clanEntryExists.Value)
            listener?.TryRemoveLeaderboardEntryStateListener();
        listener?.TryRemovePlayerClanLeaderboardEntryStateListener();
        clanEntryExists.Value = false;
    }

    MetaEntity? FindRow(IMatcher<MetaEntity> mark) =>
        Meta.GetEntities(MetaMatcher.AllOf(mark, MetaMatcher.LeaderboardEntry))
            .FirstOrDefault(row =>
                !row.IsDestroy && row.LeaderboardEntry.LeaderboardEntityId == selectedLeaderboardEntityId
            );
}
