/*
 * Binds one leaderboard row to a clan entity. InternalInitialize attaches the clan id listener and
 * both clan info views to the same entity, and InternalCleanup detaches and clears them. The row
 * keeps two ids: the ClanId comes through the listener and serves the profile request, while the
 * MetaEntityId is given at initialization and opens the menu.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ClanLeaderboardEntryUI : LeaderboardEntryUIBase, IClanIdStateListener
{
    public PublicClanInfoComponentViewClass clanInfo = new();
    public PrivateClanInfoComponentViewClass privateClanInfo = new();

    ClanId clanId;
    MetaEntityId clanMetaEntityId;

    public void ShowClanProfile()
    {
        if (!clanId.IsEmpty())
            NewAction().AddGetPublicClanProfileMessageAction(clanId);
    }

    public void OnOpenClanProfileClicked()
    {
        if (clanMetaEntityId.IsEmpty())
            return;
        // If the ClanId has not arrived yet, this sends no request, but the menu still opens.
        ShowClanProfile();
        Singletons.MenuService.OpenClanInfoMenu(clanMetaEntityId, true);
    }

    public void ClanIdChanged(ClanId newValue) => clanId = newValue;

    public void ClanIdRemoved() => clanId = ClanId.Empty;

    protected override void InternalInitialize(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.ReplaceClanIdStateListener(identifier, this);
        clanInfo.SetupListener(clanMetaEntityId = identifier, listener);
        privateClanInfo.SetupListener(identifier, listener);
    }

    protected override void InternalCleanup(IListenerHandle? listener)
    {
        // The listener may be null; the views and ids are cleared even then.
        listener?.TryRemoveClanIdStateListener();
        listener?.StopListening(clanInfo);
        listener?.StopListening(privateClanInfo);
        clanInfo.Clear();
        privateClanInfo.Clear();
        (clanId, clanMetaEntityId) = (ClanId.Empty, MetaEntityId.Empty);
    }
}
