using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What only the members of the player's clan may read.</summary>
public sealed class PrivateClanInfoUIBehaviour
    : UIListenerBaseBehaviour,
        ILoadedPlayerContextStateListener,
        IPublicClanMemberInfoStateListener
{
    public PrivateClanInfoComponentViewClass privateClanInfoView = new();
    public PublicClanProfileComponentViewClass publicClanProfileView = new();

    /// <summary>The player's clan, for whatever else shows it.</summary>
    public MetaEntityIdViews clan = new();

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
    )
    {
        if (listener is null || Meta.TryGetEntityWithClanId(newClanId) is not { } own || own.id == clan.Value)
            return;

        clan.Value = own.id;
        privateClanInfoView.ClearListener(listener);
        privateClanInfoView.SetupListener(own.id, listener);
        publicClanProfileView.ClearListener(listener);
        publicClanProfileView.SetupListener(own.id, listener);
    }

    public void PublicClanMemberInfoRemoved()
    {
        clan.Clear();
        // The screen around this panel may have closed because the player has left the clan, and has then taken the
        // listener away.
        if (listener is null)
            return;
        privateClanInfoView.ClearListener(listener);
        publicClanProfileView.ClearListener(listener);
    }

    protected override void BeforeInitialize()
    {
        clan.Clear();
        privateClanInfoView.Clear();
        publicClanProfileView.Clear();
    }

    protected override void Initialize(IListenerHandle listener) => listener.AddLoadedPlayerContextStateListener(this);
}
