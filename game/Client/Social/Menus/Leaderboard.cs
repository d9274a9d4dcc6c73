using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Leaderboard : EmptyMenu<LeaderboardArgs>
{
    /// <summary>Whether the server runs inside the game, so that nobody else can be on the board.</summary>
    public BoolViews playsAloneViews = new();

    public override void Init(LeaderboardArgs args) => playsAloneViews.Value = NakamaInstance.Instance.IsLocal;

    public void OnCloseClick() => NewAction().IsCloseLeaderboardAction = true;

    public override void GoBack() => OnCloseClick();

    public void OpenTrophies() => Menus.OpenTrophyOverviewAsChildOf(Menus.Leaderboard, OpenMenuWithChildFlags.None);
}
