using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What the player may do about a member follows his own role.</summary>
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
        if (clanMemberView is not null)
            listener.ReplaceLoadedPlayerContextStateListener(this);
    }
}
