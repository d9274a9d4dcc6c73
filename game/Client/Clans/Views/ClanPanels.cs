using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class PlayerClanInfoView : MetaEntityStateView
{
    public PublicClanInfoComponentViewClass publicClanInfo = new();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        publicClanInfo.SetupListener(identifier, listener);

    protected override void CleanUp() => publicClanInfo.Clear();
}

public sealed class ClanApplicationView : MetaEntityStateView
{
    public ClanApplicationComponentViewClass clanApplication = new();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        clanApplication.SetupListener(identifier, listener);

    protected override void CleanUp() => clanApplication.Clear();
}

public sealed class ClanInvitationView : MetaEntityStateView
{
    public ClanInvitationComponentViewClass clanInvitation = new();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        clanInvitation.SetupListener(identifier, listener);

    protected override void CleanUp() => clanInvitation.Clear();
}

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

/// <summary>A player's place in his clan.</summary>
public sealed class PlayerClanMemberInfoView : PlayerStateView, IPublicClanMemberInfoStateListener
{
    public PublicClanMemberInfoComponentViewClass publicClanMemberInfo = new();
    public BoolViews canEditClan = new();

    public void FindClan() => ClanLinks.ShowLeaderboard();

    /// <summary>Has the server tell the latest about the player's own clan.</summary>
    public void GetClanInfo()
    {
        if (publicClanMemberInfo.Exists.Value)
            NewAction().IsGetClanInfoMessageAction = true;
    }

    public void PublicClanMemberInfoChanged(
        ClanId newClanId,
        ClanRole newRole,
        long newStartDate,
        ClanProjectContributionDetails newClanProjectContributionDetails
    )
    {
        canEditClan.Value = newRole != ClanRole.Member;
        publicClanMemberInfo.PublicClanMemberInfoChanged(
            newClanId,
            newRole,
            newStartDate,
            newClanProjectContributionDetails
        );
    }

    public void PublicClanMemberInfoRemoved() => CleanUp();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.ReplacePublicClanMemberInfoStateListener(identifier, this);

    protected override void CleanUp()
    {
        canEditClan.Clear();
        publicClanMemberInfo.Clear();
    }
}
