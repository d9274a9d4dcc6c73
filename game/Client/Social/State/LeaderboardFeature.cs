namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children("UpdateSelectedLeaderboardOnLeagueLeaderboardAddedSystem")]
public sealed partial class LeaderboardFeature : Feature;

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
        if (!ui.HasSelectedLeaderboard || leaderboards.GetFirstActiveLeaderboardItemEntityOrNull(Meta) is not { } first)
            return;

        leaderboards.UpdateLeaderboardIfNotUpToDate(first, time, offset: 0, first.LeaderboardEntryCount.Value);
        ui.ReplaceSelectedLeaderboard(first.id);
    }
}
