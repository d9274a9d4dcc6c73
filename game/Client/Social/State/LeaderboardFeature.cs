/*
 * Keeps the chosen leaderboard tab and the search filters in step with the boards that are active.
 * Two systems watch the meta context for tabs that go or appear and fall back on
 * SelectFirstLeaderboard, which refreshes the first active board and then replaces the selection.
 * Setting a selection in turn wakes RemoveLeaderboardFilterSystem, so a change of tab made here
 * drops the filters as well. They are also dropped when the UI's Leaderboard entity goes.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(UpdateSelectedLeaderboardOnLeaderboardRemovedSystem),
    typeof(UpdateSelectedLeaderboardOnLeagueLeaderboardAddedSystem),
    typeof(RemoveLeaderboardFilterSystem),
    typeof(ClearLeaderboardFilterSystem)
)]
public sealed partial class LeaderboardFeature : Feature;

/// <summary>When the chosen tab goes, the first of the others takes its place.</summary>
public sealed class UpdateSelectedLeaderboardOnLeaderboardRemovedSystem(
    MetaContext meta,
    UIContext ui,
    ILeaderboardService leaderboards,
    IUtcTimeService time
)
    : ChangeSystem(
        meta.CreateCollector(MetaMatcher.AllOf(MetaMatcher.Leaderboard, MetaMatcher.LeaderboardItemActive).Removed())
    )
{
    protected override void ExecuteOnce()
    {
        // The pattern holds both for a board whose entity is gone and for one that is merely
        // inactive. If another tab was removed, the chosen one is still active and stays.
        if (
            ui.HasSelectedLeaderboard
            && meta.TryGetEntityWithId(ui.SelectedLeaderboard.LeaderboardEntityId)
                is not { IsLeaderboardItemActive: true }
        )
            ui.SelectFirstLeaderboard(meta, leaderboards, time);
    }
}

/// <summary>When the league's tab appears, the leaderboard screen goes back to its first tab.</summary>
public sealed class UpdateSelectedLeaderboardOnLeagueLeaderboardAddedSystem(
    MetaContext meta,
    UIContext ui,
    ILeaderboardService leaderboards,
    IUtcTimeService time
) : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.LeagueLeaderboard, MetaMatcher.LeaderboardItemActive))
{
    protected override void ExecuteOnEach(MetaEntity league)
    {
        // Without a selection there is nothing to reset, and none is made here.
        if (ui.HasSelectedLeaderboard)
            ui.SelectFirstLeaderboard(Meta, leaderboards, time);
    }
}

/// <summary>A search lasts as long as its tab is shown.</summary>
public sealed class RemoveLeaderboardFilterSystem(UIContext ui, MetaContext meta)
    : UIAddedSystem(ui, UIMatcher.SelectedLeaderboard)
{
    protected override void ExecuteOnEach(UIEntity selection) => meta.RemoveLeaderboardFilters();
}

/// <summary>
/// Covers the other way a search can end: the Leaderboard component goes from the UI without a new
/// tab being chosen.
/// </summary>
public sealed class ClearLeaderboardFilterSystem(UIContext ui, MetaContext meta)
    : ChangeSystem(ui.CreateCollector(UIMatcher.Leaderboard.Removed()))
{
    protected override void ExecuteOnce() => meta.RemoveLeaderboardFilters();
}

file static class Selection
{
    public static void SelectFirstLeaderboard(
        this UIContext ui,
        MetaContext meta,
        ILeaderboardService leaderboards,
        IUtcTimeService time
    )
    {
        // With no active board the selection stays as it was.
        if (leaderboards.GetFirstActiveLeaderboardItemEntityOrNull(meta) is not { } first)
            return;

        // Asks for the board's entries from the top, as many as its own entry count says, before
        // the interface is pointed at it. The board must therefore carry LeaderboardEntryCount.
        leaderboards.UpdateLeaderboardIfNotUpToDate(first, time, offset: 0, first.LeaderboardEntryCount.Value);
        ui.ReplaceSelectedLeaderboard(first.id);
    }

    public static void RemoveLeaderboardFilters(this MetaContext meta)
    {
        foreach (var board in meta.GetEntities(MetaMatcher.FilteredLeaderboard))
            board.RemoveFilteredLeaderboard();
    }
}
