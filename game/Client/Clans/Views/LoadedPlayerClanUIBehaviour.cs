/*
 * Follows the loaded player's own membership and has the attached member view refresh its buttons
 * whenever that changes. The path runs from the loaded player context to that player's entity, and
 * from its member info to RefreshButtons.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Refreshes the buttons on a clan member when the player's own role changes, since that decides what he may do.
/// </summary>
public sealed class LoadedPlayerClanUIBehaviour
    : UIListenerBaseBehaviour,
        ILoadedPlayerContextStateListener,
        IPublicClanMemberInfoStateListener
{
    IClanMemberView? clanMemberView;

    public void Setup(IClanMemberView clanMemberView)
    {
        this.clanMemberView = clanMemberView;
        listener?.ReplaceLoadedPlayerContextStateListener(this);
    }

    public void IsLoadedPlayerChanged(bool newValue)
    {
        if (newValue)
            listener?.ReplacePublicClanMemberInfoStateListener(Meta.LoadedPlayerEntity!.id, this);
    }

    public void PublicClanMemberInfoChanged(
        ClanId newClanId,
        ClanRole newRole,
        long newStartDate,
        ClanProjectContributionDetails newClanProjectContributionDetails
    ) => clanMemberView?.RefreshButtons();

    public void PublicClanMemberInfoRemoved() { }

    protected override void Initialize(IListenerHandle listener)
    {
        // Setup and Initialize may come in either order: Setup registers if there is a listener by
        // then, otherwise Initialize does so once it finds a view.
        if (clanMemberView is not null)
            listener.ReplaceLoadedPlayerContextStateListener(this);
    }
}
