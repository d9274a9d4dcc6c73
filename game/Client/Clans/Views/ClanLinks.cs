/*
 * Opens the leaderboard with the clan board selected, and does nothing while that board's entity
 * or its leaderboard item is missing.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The ways to other clans.</summary>
static class ClanLinks
{
    public static void ShowLeaderboard()
    {
        if (Meta.ClanLeaderboardEntity is not { HasLeaderboardItem: true } board)
            return;

        NewAction().IsOpenLeaderboardAction = true;
        NewAction().AddSelectLeaderboardAction(board.LeaderboardItem.TemplateId);
    }
}
