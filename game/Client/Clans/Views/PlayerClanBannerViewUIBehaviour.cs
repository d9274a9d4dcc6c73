/*
 * Shows the clan of the player whose id is in the context. The player id leads to the owner's
 * entity, a listener there reports the clan id, and that leads to the clan's entity, whose id goes
 * to the clan view.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The clan of whoever owns the village on the screen.</summary>
public sealed class PlayerClanBannerViewUIBehaviour
    : UIListenerBaseBehaviour,
        IPlayerIdContextStateListener,
        IPublicClanMemberInfoStateListener
{
    public BoolViews isInClan = new();
    public MetaEntityStateView? clan;

    public void PlayerIdChanged(PlayerId newValue)
    {
        if (Meta.TryGetEntityWithPlayerId(newValue) is { } owner)
            listener?.ReplacePublicClanMemberInfoStateListener(owner.id, this);
    }

    public void PlayerIdRemoved() => listener?.TryRemovePublicClanMemberInfoStateListener();

    public void PublicClanMemberInfoChanged(
        ClanId newClanId,
        ClanRole newRole,
        long newStartDate,
        ClanProjectContributionDetails newClanProjectContributionDetails
    )
    {
        // Being in a clan here means that the clan's entity is known on the client. A member of a
        // clan with no entity in Meta gets false, and the clan view is left untouched.
        var known = Meta.TryGetEntityWithClanId(newClanId);
        isInClan.Value = known is not null;
        if (known is not null)
            clan?.RawValue = known.id;
    }

    public void PublicClanMemberInfoRemoved() => CleanUp();

    public override void CleanUp()
    {
        isInClan.Value = false;
        clan.TryClear();
    }

    protected override void Initialize(IListenerHandle listener) => listener.ReplacePlayerIdContextStateListener(this);
}
