/*
 * Decides when a leaderboard has to be loaded, and marks its entity with the request. A request
 * consists of the flag IsLeaderboardUpdateRequested and, on an active board, one component for its
 * kind that holds the offset and count. Whoever applies the answer must call
 * RemoveLeaderboardUpdateRequest, because UpdateLeaderboardIfNotUpToDate asks for nothing while
 * the flag is set. The remaining methods only read: they pick the first active board and turn
 * short codes into template ids.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface ILeaderboardService
{
    void RemoveLeaderboardUpdateRequest(MetaEntity leaderboardEntity);
    void SetLeaderboardUpdateRequest(MetaEntity leaderboardEntity, int offset, int count);

    void UpdateLeaderboardIfNotUpToDate(
        MetaEntity leaderboardEntity,
        IUtcTimeService utcTimeService,
        int offset,
        int count
    );

    MetaEntity? GetFirstActiveLeaderboardItemEntityOrNull(MetaContext metaContext);
    string GetSeasonIdFromShortCode(MetaContext metaContext, MetaEntity leaderboardEntity);
    string GetLeagueIdFromShortCode(MetaContext metaContext, MetaEntity leaderboardEntity);
}

public sealed class LeaderboardService : ILeaderboardService
{
    public const string TrophiesShortCode = "TrophiesRating";
    public const string PreviousTrophiesShortCode = "PreviousTrophiesRating";

    static readonly IMatcher<MetaEntity> activeBoards = MetaMatcher.AllOf(
        MetaMatcher.LeaderboardItem,
        MetaMatcher.LeaderboardItemActive
    );

    public void SetLeaderboardUpdateRequest(MetaEntity leaderboardEntity, int offset, int count)
    {
        // Set before the check for an active board, so an inactive one carries the flag without a
        // request component.
        leaderboardEntity.IsLeaderboardUpdateRequested = true;
        if (!leaderboardEntity.IsLeaderboardItemActive)
            return;

        // The first kind that fits wins, so a league board that also has Leaderboard gets only the
        // league request. Replace lets a newer page overwrite an older one.
        if (leaderboardEntity.IsLeagueLeaderboard)
            leaderboardEntity.ReplaceLeagueLeaderboardUpdateRequest(offset, count);
        else if (leaderboardEntity.IsClanLeaderboard)
            leaderboardEntity.ReplaceClanLeaderboardUpdateRequest(offset, count);
        else if (leaderboardEntity.HasLeaderboard)
            leaderboardEntity.ReplaceScoreLeaderboardUpdateRequest(offset, count);
    }

    public void RemoveLeaderboardUpdateRequest(MetaEntity leaderboardEntity)
    {
        // Clears the request of each kind, so the caller needn't know which one was set. Without a
        // request it does nothing more than reset the flag.
        leaderboardEntity.IsLeaderboardUpdateRequested = false;
        if (leaderboardEntity.HasLeagueLeaderboardUpdateRequest)
            leaderboardEntity.RemoveLeagueLeaderboardUpdateRequest();
        if (leaderboardEntity.HasClanLeaderboardUpdateRequest)
            leaderboardEntity.RemoveClanLeaderboardUpdateRequest();
        if (leaderboardEntity.HasScoreLeaderboardUpdateRequest)
            leaderboardEntity.RemoveScoreLeaderboardUpdateRequest();
    }

    public void UpdateLeaderboardIfNotUpToDate(
        MetaEntity leaderboardEntity,
        IUtcTimeService utcTimeService,
        int offset,
        int count
    )
    {
        // A board that was never updated isn't fresh. With UpdateAfterSeconds at 60, an age of
        // 59.9 seconds is fresh and one of 60 is not.
        var isFresh =
            leaderboardEntity.HasLeaderboardUpdateDate
            && (utcTimeService.Now - leaderboardEntity.LeaderboardUpdateDate.Date).TotalSeconds
                < leaderboardEntity.Leaderboard.UpdateAfterSeconds;
        if (!isFresh && !leaderboardEntity.IsLeaderboardUpdateRequested)
            SetLeaderboardUpdateRequest(leaderboardEntity, offset, count);
    }

    /// <summary>
    /// The lowest Order wins. MinBy gives null for an empty group.
    /// </summary>
    public MetaEntity? GetFirstActiveLeaderboardItemEntityOrNull(MetaContext metaContext) =>
        metaContext.GetGroup(activeBoards).MinBy(board => board.LeaderboardItem.Order);

    public string GetSeasonIdFromShortCode(MetaContext metaContext, MetaEntity leaderboardEntity)
    {
        // A short code whose conditions fail falls through to null, as does an unknown one, so the
        // result is an empty string and not an exception.
        var season = leaderboardEntity.Leaderboard.ShortCode switch
        {
            TrophiesShortCode when metaContext.HasLatestCompetitiveSeason => metaContext.TryGetEntityWithId(
                metaContext.LatestCompetitiveSeason.Value
            ),
            PreviousTrophiesShortCode
                when leaderboardEntity.IsPreviousCompetitiveSeasonLeaderboard
                    && metaContext.HasPreviousCompetitiveSeason => metaContext.TryGetEntityWithId(
                metaContext.PreviousCompetitiveSeason.Value
            ),
            _ => null,
        };
        return season?.CompetitiveSeason.CompetitiveSeasonTemplateId.value ?? "";
    }

    /// <summary>
    /// Both League and LeagueInfo must be there before the template id is read; otherwise the
    /// result is empty.
    /// </summary>
    public string GetLeagueIdFromShortCode(MetaContext metaContext, MetaEntity leaderboardEntity) =>
        leaderboardEntity is { IsLeagueLeaderboard: true, Leaderboard.ShortCode: TrophiesShortCode }
        && metaContext is { HasLeague: true, HasLeagueInfo: true }
            ? metaContext.LeagueInfo.LeagueTemplateId.value
            : "";
}
