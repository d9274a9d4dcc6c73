/*
 * Turns league membership and league info into bindable values. PlayerLeagueStateView listens to
 * the player entity it is bound to and passes on the id of that player's league, while LeagueView
 * reads the league info from the listener context and publishes its template id.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Hands on the league in which a player stands.</summary>
public sealed class PlayerLeagueStateView : PlayerStateView, IPartOfLeagueStateListener
{
    public BoolViews isPartOfLeagueViews = new();
    public LeagueStateViews leagueViews = new();

    public void PartOfLeagueChanged(MetaEntityId newLeagueMetaEntityId) =>
        (isPartOfLeagueViews.Value, leagueViews.Value) = (true, newLeagueMetaEntityId);

    /// <summary>
    /// Only the flag drops; leagueViews keeps the last league until CleanUp, so the flag must be
    /// checked before that id is used.
    /// </summary>
    public void PartOfLeagueRemoved() => isPartOfLeagueViews.Value = false;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.AddPartOfLeagueStateListener(identifier, this);

    protected override void CleanUp() => Views.Clear(isPartOfLeagueViews, leagueViews);
}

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

    /// <summary>
    /// The identifier is left unused: the league comes from the context, whatever entity this view
    /// is bound to.
    /// </summary>
    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.AddLeagueInfoContextStateListener(this);

    protected override void CleanUp() => leagueTemplateIdViews.Clear();
}
