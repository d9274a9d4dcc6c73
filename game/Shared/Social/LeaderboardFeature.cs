/*
 * Turns the rows that views ask for into page requests for their leaderboard, and cleans up rows
 * that are no longer needed. A row that gets RequestedLeaderboardEntry without data starts a
 * request for its page. The three requesting systems share IsLeaderboardUpdateRequested as a lock:
 * while it is set on a board, none of them sends another request. When it is cleared, the queue
 * system looks for a row that still lacks data and asks again. A separate feature notes the league
 * on the loaded player.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(typeof(FlagPlayerPartOfLeagueOnLeagueChangedSystem))]
public sealed partial class LeagueFeature : Feature;

sealed class FlagPlayerPartOfLeagueOnLeagueChangedSystem(MetaContext meta) : MetaAddedSystem(meta, MetaMatcher.League)
{
    /// <summary>
    /// Without a loaded player the id is not stored, and nothing is kept here to store it later.
    /// </summary>
    protected override void ExecuteOnEach(MetaEntity league) => Meta.LoadedPlayerEntity?.ReplacePartOfLeague(league.id);
}

[Children(
    typeof(DestroyOldEntriesSystem),
    typeof(RunQueuedUpdateSystem),
    typeof(RunRequestedUpdateSystem),
    typeof(UpdateFilteredLeaderboardSystem)
)]
public sealed partial class LeaderboardFeature : Feature;

/// <summary>Destroys the rows that no view asks for any more, unless they have data.</summary>
sealed class DestroyOldEntriesSystem(MetaContext meta) : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.RequestedLeaderboardEntry;
    protected override GroupEvent GroupEvent => GroupEvent.Removed;

    /// <summary>
    /// Looks at the row as it is now: if it has been requested again or got data since the removal,
    /// it must live on.
    /// </summary>
    protected override bool Filter(MetaEntity row) =>
        row is { isEnabled: true, HasRequestedLeaderboardEntry: false, HasLeaderboardEntry: false };

    protected override void ExecuteOnEach(MetaEntity row) => row.IsDestroy = true;
}

/// <summary>After an answer, asks for the next page that a view is waiting for.</summary>
sealed class RunQueuedUpdateSystem(MetaContext meta, ILeaderboardService leaderboards, IUtcTimeService time)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.LeaderboardUpdateRequested;
    protected override GroupEvent GroupEvent => GroupEvent.Removed;

    protected override bool Filter(MetaEntity board) =>
        board is { HasLeaderboard: true, IsLeaderboardUpdateRequested: false };

    protected override void ExecuteOnEach(MetaEntity board)
    {
        // A row behind the end is about to leave the list. No page would ever bring it, so it would be asked for
        // without end.
        var count = board.HasLeaderboardTotalEntryCount ? board.LeaderboardTotalEntryCount.Value : int.MaxValue;
        foreach (var row in context.GetEntitiesWithRequestedLeaderboardEntry(board.id))
        {
            // Ranks start at 1 and offsets at 0. Rank 21 gives offset 20, which is skipped if the
            // total is 20 but asked for if it is 21.
            var offset = row.RequestedLeaderboardEntry.Rank - 1;
            if (row.HasLeaderboardEntry || offset >= count)
                continue;

            // One request per board is enough, so the loop ends at the first waiting row. The
            // others get their turn when the flag is next cleared.
            leaderboards.UpdateLeaderboardIfNotUpToDate(board, time, offset, board.LeaderboardEntryCount.Value);
            return;
        }
    }
}

sealed class RunRequestedUpdateSystem(MetaContext meta, ILeaderboardService leaderboards)
    : MetaAddedSystem(
        meta,
        MetaMatcher.AllOf(MetaMatcher.RequestedLeaderboardEntry).NoneOf(MetaMatcher.LeaderboardEntry)
    )
{
    protected override void ExecuteOnEach(MetaEntity row)
    {
        var wanted = row.RequestedLeaderboardEntry;
        // A row whose board is already waiting for an answer sends nothing, so the running request
        // isn't overwritten. RunQueuedUpdateSystem picks the row up later.
        if (Meta.TryGetEntityWithId(wanted.LeaderboardEntityId) is { IsLeaderboardUpdateRequested: false } board)
            leaderboards.SetLeaderboardUpdateRequest(board, wanted.Rank - 1, board.LeaderboardEntryCount.Value);
    }
}

sealed class UpdateFilteredLeaderboardSystem(MetaContext meta, ILeaderboardService leaderboards)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.FilteredLeaderboard;
    protected override GroupEvent GroupEvent => GroupEvent.AddedOrRemoved;

    protected override bool Filter(MetaEntity board) =>
        board is { HasLeaderboard: true, IsLeaderboardUpdateRequested: false };

    protected override void ExecuteOnEach(MetaEntity board)
    {
        // When the filter is taken away, the board goes back to its first page, from offset 0.
        var (offset, count) = board.HasFilteredLeaderboard
            ? (board.FilteredLeaderboard.Skip, board.FilteredLeaderboard.Limit)
            : (0, board.HasLeaderboardEntryCount ? board.LeaderboardEntryCount.Value : 0);
        leaderboards.SetLeaderboardUpdateRequest(board, offset, count);
    }
}
