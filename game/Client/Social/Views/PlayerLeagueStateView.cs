/*
 * Mirrors a player's league membership into a flag and a league id. PartOfLeagueChanged sets both
 * together, and CleanUp clears both.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Hands on the league in which a player stands.</summary>
public sealed class PlayerLeagueStateView : PlayerStateView, IPartOfLeagueStateListener
{
    public BoolViews isPartOfLeagueViews = new();
    public LeagueStateViews leagueViews = new();

    public void PartOfLeagueChanged(MetaEntityId newLeagueMetaEntityId) =>
        (isPartOfLeagueViews.Value, leagueViews.Value) = (true, newLeagueMetaEntityId);

    /// <summary>
    /// The league id stays in leagueViews until CleanUp or another league, so the flag alone tells
    /// whether it still holds.
    /// </summary>
    public void PartOfLeagueRemoved() => isPartOfLeagueViews.Value = false;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.AddPartOfLeagueStateListener(identifier, this);

    protected override void CleanUp() => Views.Clear(isPartOfLeagueViews, leagueViews);
}
