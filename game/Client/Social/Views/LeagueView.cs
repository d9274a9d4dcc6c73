/*
 * Publishes the template id of the league held by the listener context and opens the league
 * overview as a child of the leaderboard menu. InitializeListener leaves its identifier unused, so
 * the binding doesn't pick the league. When the league info is removed, the last id stays until
 * CleanUp.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the league of the one who plays, to whichever league it is bound.</summary>
public sealed class LeagueView : LeagueStateView, ILeagueInfoContextStateListener
{
    public StringViews leagueTemplateIdViews = new();

    public void OpenLeagueOverview() =>
        Singletons.MenuService.OpenLeagueOverviewAsChildOf(
            Singletons.MenuService.Leaderboard,
            OpenMenuWithChildFlags.None
        );

    public void LeagueInfoChanged(LeagueId newLeagueId, TemplateId newLeagueTemplateId) =>
        leagueTemplateIdViews.Value = newLeagueTemplateId.value;

    public void LeagueInfoRemoved() { }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.AddLeagueInfoContextStateListener(this);

    protected override void CleanUp() => leagueTemplateIdViews.Clear();
}
