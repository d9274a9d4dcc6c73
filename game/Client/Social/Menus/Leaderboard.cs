using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Leaderboard : EmptyMenu<LeaderboardArgs>
{
    public void OnCloseClick() => NewAction().IsCloseLeaderboardAction = true;
}
