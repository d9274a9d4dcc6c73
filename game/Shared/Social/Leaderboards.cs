/*
 * Requests leaderboard pages and builds the row entities that show their content. The service puts
 * the request on the board entity and takes it off again; the factory turns score, league and clan
 * data into rows. Its three public methods all end in Fill, which finds or creates the row for a
 * board and rank, and in SetKind, which marks its type. As rows are reused, each step has to
 * overwrite or clear what an earlier content left behind.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed class LeaderboardService : ILeaderboardService
{
    /// <summary>
    /// Compared exactly, including case, with Leaderboard.ShortCode to choose the season or league
    /// whose template id is wanted.
    /// </summary>
    public const string TrophiesShortCode = "TrophiesRating";
    public const string PreviousTrophiesShortCode = "PreviousTrophiesRating";

    static readonly IMatcher<MetaEntity> activeBoards = MetaMatcher.AllOf(
        MetaMatcher.LeaderboardItem,
        MetaMatcher.LeaderboardItemActive
    );

    public void SetLeaderboardUpdateRequest(MetaEntity leaderboardEntity, int offset, int count)
    {
        // The flag alone blocks further calls of UpdateLeaderboardIfNotUpToDate. An inactive board
        // gets no offset or count.
        leaderboardEntity.IsLeaderboardUpdateRequested = true;
        if (!leaderboardEntity.IsLeaderboardItemActive)
            return;

        // Order matters where a board has several marks: league goes before clan, and the score
        // request is left for boards that are neither.
        if (leaderboardEntity.IsLeagueLeaderboard)
            leaderboardEntity.ReplaceLeagueLeaderboardUpdateRequest(offset, count);
        else if (leaderboardEntity.IsClanLeaderboard)
            leaderboardEntity.ReplaceClanLeaderboardUpdateRequest(offset, count);
        else if (leaderboardEntity.HasLeaderboard)
            leaderboardEntity.ReplaceScoreLeaderboardUpdateRequest(offset, count);
    }

    public void RemoveLeaderboardUpdateRequest(MetaEntity leaderboardEntity)
    {
        // Each component is checked before its removal, so the method can be called on a board
        // with no request or with a request of any kind.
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
        // Age is measured from the last update date. Without a date the board counts as stale at
        // once; with a limit of 30 seconds it becomes stale when the age reaches 30.
        var isFresh =
            leaderboardEntity.HasLeaderboardUpdateDate
            && (utcTimeService.Now - leaderboardEntity.LeaderboardUpdateDate.Date).TotalSeconds
                < leaderboardEntity.Leaderboard.UpdateAfterSeconds;
        // A stale board with a request under way is left alone, which keeps the offset and count
        // of that request.
        if (!isFresh && !leaderboardEntity.IsLeaderboardUpdateRequested)
            SetLeaderboardUpdateRequest(leaderboardEntity, offset, count);
    }

    /// <summary>
    /// Among the active boards the one with the smallest Order is taken, such as 1 before 2; with
    /// no active board the result is null.
    /// </summary>
    public MetaEntity? GetFirstActiveLeaderboardItemEntityOrNull(MetaContext metaContext) =>
        metaContext.GetGroup(activeBoards).MinBy(board => board.LeaderboardItem.Order);

    public string GetSeasonIdFromShortCode(MetaContext metaContext, MetaEntity leaderboardEntity)
    {
        // The previous season needs more than its short code: the board must also be marked as the
        // previous season's leaderboard. A season id whose entity is gone gives null too.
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
    /// Reads the player's present league from the context, so the board contributes only its kind
    /// and short code.
    /// </summary>
    public string GetLeagueIdFromShortCode(MetaContext metaContext, MetaEntity leaderboardEntity) =>
        leaderboardEntity is { IsLeagueLeaderboard: true, Leaderboard.ShortCode: TrophiesShortCode }
        && metaContext is { HasLeague: true, HasLeagueInfo: true }
            ? metaContext.LeagueInfo.LeagueTemplateId.value
            : "";
}

public sealed class LeaderboardEntryFactory : ILeaderboardEntryFactory
{
    /// <summary>
    /// Brings the score entry into the form that league rows use, so both kinds share
    /// FillWithPlayer. The two detail values stay unset and are replaced by empty ones there.
    /// </summary>
    public MetaEntity CreateScoreLeaderboardEntry(
        MetaContext metaContext,
        MetaEntityId leaderboardEntityId,
        LeaderboardEntry leaderboardEntry,
        IPublicPlayerService publicPlayerService
    )
    {
        var user = new LeaderboardUserData
        {
            playerId = new(leaderboardEntry.userId),
            level = leaderboardEntry.playerLevel,
            longestStreak = leaderboardEntry.longestStreak,
            displayName = leaderboardEntry.userName,
            portraitTemplateId = leaderboardEntry.portraitTemplateId,
            trophies = leaderboardEntry.trophies,
            isVip = leaderboardEntry.isVip,
            isOnline = leaderboardEntry.isOnline,
            lastActiveUtcSeconds = leaderboardEntry.lastActiveUtcSeconds,
            displayNameRichText = leaderboardEntry.displayNameRichText,
            totalAmountOfVillageLikes = leaderboardEntry.totalAmountOfLikes,
            totalAmountOfVillageReactions = leaderboardEntry.totalAmountOfReactions,
        };
        var row = FillWithPlayer(metaContext, leaderboardEntityId, leaderboardEntry.rank, user, publicPlayerService);
        return SetKind(row, LeaderboardType.Score);
    }

    /// <summary>
    /// The user data carry no rank here, so the caller has to pass it.
    /// </summary>
    public MetaEntity CreateLeagueLeaderboardEntry(
        MetaContext metaContext,
        MetaEntityId leaderboardEntityId,
        LeaderboardUserData leaderboardUserData,
        IPublicPlayerService publicPlayerService,
        int rank
    )
    {
        var row = FillWithPlayer(metaContext, leaderboardEntityId, rank, leaderboardUserData, publicPlayerService);
        return SetKind(row, LeaderboardType.League);
    }

    public MetaEntity CreateClanLeaderboardEntry(
        MetaContext metaContext,
        MetaEntityId leaderboardEntityId,
        MetaEntityId clanEntityId,
        ClanLeaderboardConfig config
    )
    {
        var row = Fill(metaContext, leaderboardEntityId, config.rank, clanEntityId);
        // A reused row may still be marked as the player's own clan. It is reset here, so a caller
        // that wants the mark must set it after this call.
        row.IsPlayerClanLeaderboardEntry = false;
        return SetKind(row, LeaderboardType.Clan);
    }

    static MetaEntity FillWithPlayer(
        MetaContext meta,
        MetaEntityId board,
        int rank,
        LeaderboardUserData user,
        IPublicPlayerService players
    )
    {
        // The player entity comes first because the row refers to it by id.
        var player = players.GetOrCreatePublicPlayerEntity(
            meta,
            user.playerId,
            user.level,
            user.displayName,
            new(user.portraitTemplateId),
            user.trophies,
            user.isVip,
            user.isOnline,
            user.lastActiveUtcSeconds,
            user.longestStreak,
            user.displayNameRichText,
            user.trophiesDetails ?? new(),
            user.clanProjectContributionDetails ?? new(),
            user.totalAmountOfVillageLikes,
            user.totalAmountOfVillageReactions
        );
        var row = Fill(meta, board, rank, player.id);
        // The row may have shown the loaded player before. Callers put the mark back after the row
        // is made, if it still applies.
        if (row.HasPlayerLeaderboardEntry)
            row.RemovePlayerLeaderboardEntry();
        row.ReplaceLeaderboardEntryNightNumber(user.longestStreak);
        row.ReplaceLeaderboardEntryTrophies(user.trophies);
        return row;
    }

    /// <summary>Takes the row that a view is already waiting at, if there is one.</summary>
    static MetaEntity Fill(MetaContext meta, MetaEntityId board, int rank, MetaEntityId content)
    {
        // A row with data at this rank is preferred, then one that is only requested, then a new
        // one. So filling rank 4 twice changes one entity instead of leaving two rows at that
        // rank.
        var row = meta.TryGetEntityWithLeaderboardEntry(board, rank)
            ?? meta.TryGetEntityWithRequestedLeaderboardEntry(board, rank)
            ?? meta.CreateEntity();
        row.ReplaceLeaderboardEntry(board, content, rank);
        // Follows the content, so a reused row doesn't keep depending on the player or clan it
        // showed before.
        row.ReplaceDependency(content);
        return row;
    }

    static MetaEntity SetKind(MetaEntity row, LeaderboardType kind)
    {
        // All three flags are written, not just the true one, so a row has exactly one kind after
        // this.
        row.IsScoreLeaderboardEntry = kind == LeaderboardType.Score;
        row.IsLeagueLeaderboardEntry = kind == LeaderboardType.League;
        row.IsClanLeaderboardEntry = kind == LeaderboardType.Clan;
        return row;
    }
}
