/*
 * Writes the answers for score boards and leagues into the meta context. On success a system finds
 * the board, clears its old page, creates the new entries and notes the total count and the time;
 * an answer for an unknown board is dropped. Success and failure both remove the board's update
 * request. ClearPage must run before the entries are created, because it marks old ones with
 * IsDestroy and the systems take that mark back from those on the new page.
 */
namespace Wrenfield.Dunmarrow.Diorama.Messages;

[Children(
    typeof(ApplyScorePageSystem),
    typeof(UpdateLeaderboardUpdateRequestOnScoreLeaderboardUpdateFailedEventMessageSystem)
)]
public sealed partial class ScoreLeaderboardUpdateFeature : Feature;

public sealed class ApplyScorePageSystem(
    EventMessageContext events,
    MetaContext meta,
    ILeaderboardEntryFactory entries,
    IPublicPlayerService players,
    ILeaderboardService leaderboards,
    IUtcTimeService time
) : EventMessageSystem(events, EventMessageMatcher.ScoreLeaderboardUpdateSuccessEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        var page = entity.ScoreLeaderboardUpdateSuccessEventMessage;
        if (meta.TryGetEntityWithLeaderboardItem(page.LeaderboardTemplateId) is not { } board)
            return;

        meta.ClearPage(board);
        // Taking the mark back keeps an entry that the new page has taken over from going with the
        // rest of the old page.
        foreach (var row in page.LeaderboardEntries)
            entries.CreateScoreLeaderboardEntry(meta, board.id, row, players).IsDestroy = false;
        // The player's own row comes apart from the page and may be missing. ClearPage has already
        // removed his old PlayerLeaderboardEntry, so in that case no stale one is left on the
        // board.
        if (page.LeaderboardPlayerEntry is { } own)
        {
            var entry = entries.CreateScoreLeaderboardEntry(meta, board.id, own, players);
            entry.IsDestroy = false;
            entry.ReplacePlayerLeaderboardEntry(own.rankPercentage);
        }

        leaderboards.RemoveLeaderboardUpdateRequest(board);
        board.ReplaceLeaderboardUpdateDate(time.Now);
        board.ReplaceLeaderboardTotalEntryCount(page.TotalEntryCount);
        board.IsLeaderboardNotSocial = page.ResponseType == LeaderboardDataResponseType.NotSocial;
        // Reads the flag set just above, so the order matters. An empty page counts as an invalid
        // short code unless the answer was NotSocial: no entries with NotSocial gives false, no
        // entries with another type gives true.
        board.IsLeaderboardInvalidShortCode =
            page.ResponseType == LeaderboardDataResponseType.InvalidShortCode
            || !board.IsLeaderboardNotSocial && page.LeaderboardEntries.Count == 0;
    }
}

/// <summary>Keeps the last good page when a request has failed, and lets the views ask again.</summary>
public sealed class UpdateLeaderboardUpdateRequestOnScoreLeaderboardUpdateFailedEventMessageSystem(
    EventMessageContext events,
    MetaContext meta,
    ILeaderboardService leaderboards
) : EventMessageSystem(events, EventMessageMatcher.ScoreLeaderboardUpdateFailedEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        if (
            meta.TryGetEntityWithLeaderboardItem(
                entity.ScoreLeaderboardUpdateFailedEventMessage.LeaderboardTemplateId
            ) is
            { } board
        )
            leaderboards.RemoveLeaderboardUpdateRequest(board);
    }
}

[Children(typeof(ApplyLeaguePageSystem), typeof(RemoveFailedLeagueUpdateRequestSystem))]
public sealed partial class LeagueLeaderboardUpdateFeature : Feature;

public sealed class ApplyLeaguePageSystem(
    EventMessageContext events,
    MetaContext meta,
    ILeaderboardEntryFactory entries,
    IPublicPlayerService players,
    ILeaderboardService leaderboards,
    IUtcTimeService time
) : EventMessageSystem(events, EventMessageMatcher.LeagueInfoUpdateSuccessEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        var page = entity.LeagueInfoUpdateSuccessEventMessage;
        if (meta.TryGetEntityWithLeaderboardItem(page.LeagueId) is not { } board)
            return;

        meta.ClearPage(board);
        // The players come without a rank, so it is counted from the offset. With offset 20 the
        // first player gets rank 21.
        var rank = page.Offset;
        // A missing collection is treated as an empty page. The ranks follow the order by
        // trophies, and the sort is stable, so players with equal trophies keep the order in which
        // they came and still get different ranks.
        foreach (var player in (page.PublicPlayerInfos ?? []).Values.OrderByDescending(player => player.trophies))
        {
            var entry = entries.CreateLeagueLeaderboardEntry(meta, board.id, player, players, ++rank);
            entry.IsDestroy = false;
            // The cast prevents an integer division, which would give 0 for every rank below the
            // total. Rank 5 of 50 gives 0.1.
            if (meta.IsSelf(player.playerId))
                entry.ReplacePlayerLeaderboardEntry((float)rank / page.TotalEntryCount);
        }

        board.ReplaceLeaderboardTotalEntryCount(page.TotalEntryCount);
        leaderboards.RemoveLeaderboardUpdateRequest(board);
        board.ReplaceLeaderboardUpdateDate(time.Now);
    }
}

/// <summary>
/// Ends only the request. The entries, the total count and the update date stay as the last
/// successful page left them.
/// </summary>
public sealed class RemoveFailedLeagueUpdateRequestSystem(
    EventMessageContext events,
    MetaContext meta,
    ILeaderboardService leaderboards
) : EventMessageSystem(events, EventMessageMatcher.LeagueInfoUpdateFailedEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        if (meta.TryGetEntityWithLeaderboardItem(entity.LeagueInfoUpdateFailedEventMessage.LeagueId) is { } board)
            leaderboards.RemoveLeaderboardUpdateRequest(board);
    }
}

file static class Pages
{
    /// <summary>Ranks that a view shows are emptied. The others go, unless the new page takes them over.</summary>
    public static void ClearPage(this MetaContext meta, MetaEntity board)
    {
        foreach (var entry in meta.GetEntitiesWithLeaderboardEntry(board.id))
        {
            // Removed from kept and dropped entries alike, since the player may have another rank
            // on the new page or none at all.
            if (entry.HasPlayerLeaderboardEntry)
                entry.RemovePlayerLeaderboardEntry();
            if (entry.HasRequestedLeaderboardEntry)
                entry.RemoveLeaderboardEntry();
            else
                entry.IsDestroy = true;
        }
    }
}
