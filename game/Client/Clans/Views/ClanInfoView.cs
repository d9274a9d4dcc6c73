using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One clan with its members, and the ways into it and out of it.</summary>
public sealed class ClanInfoView
    : MetaEntityStateView,
        IPublicClanProfileStateListener,
        IStrangerClanStateListener,
        IClanIdStateListener,
        IPublicClanMemberInfoStateListener
{
    public ClanMembersView? clanMembersView;
    public PublicClanInfoComponentViewClass publicClanInfo = new();
    public PublicClanProfileComponentViewClass publicClanProfile = new();
    public PrivateClanInfoComponentViewClass privateClanInfo = new();
    public BoolViews isStrangerClan = new();
    public JoinClanButton joinClanButton = new();
    public LeaveClanButton leaveClanButton = new();
    public ApplyToClanButton applyToClanButton = new();

    /// <summary>The player has asked this clan to take him, and waits for its answer.</summary>
    public BoolViews hasApplied = new();

    /// <summary>Why the player can neither join nor apply.</summary>
    public StringViews refusal = new();
    public BoolViews isRefused = new();

    ClanId clanId;

    public void JoinClan() => joinClanButton.JoinClan();

    public void ApplyToClan() => applyToClanButton.ApplyToClan();

    public void LeaveClan() => leaveClanButton.LeaveClan();

    /// <summary>
    /// Opens the clan's profile, and asks the server for it: of a stranger's clan, little more than the name is known
    /// before.
    /// </summary>
    public void OnOpenClanProfileClicked()
    {
        if (!clanId.IsEmpty())
            NewAction().AddGetPublicClanProfileMessageAction(clanId);
        Singletons.MenuService.OpenClanInfoMenu(RawValue, asGlobalPopup: true);
    }

    public void OnEditClanClick()
    {
        if (UI.Player_Profile_PopUpEntity is { } profile)
            NewAction().AddEditClanInfoAction(profile.id, clanId);
    }

    public void RefreshButtons()
    {
        joinClanButton.Refresh(clanId);
        applyToClanButton.Refresh(clanId);
        leaveClanButton.Refresh();
        hasApplied.Value = isStrangerClan.Value && ActionFilterImplementations.HasAppliedToClan(clanId);
        ShowRefusal();
    }

    public void PublicClanProfileChanged(string newDescription, ClanFilterConfig newFilters)
    {
        publicClanProfile.PublicClanProfileChanged(newDescription, newFilters);
        RefreshButtons();
    }

    public void PublicClanProfileRemoved()
    {
        publicClanProfile.PublicClanProfileRemoved();
        RefreshButtons();
    }

    /// <summary>
    /// Refreshes the buttons, since a player who leaves a clan while he looks at it may want to come back.
    /// </summary>
    public void IsStrangerClanChanged(bool newValue)
    {
        isStrangerClan.Value = newValue;
        RefreshButtons();
    }

    public void ClanIdChanged(ClanId newValue)
    {
        clanId = newValue;
        RefreshButtons();
    }

    /// <summary>Whether the player can leave depends on his own rank, which changes when he hands over the clan.</summary>
    public void PublicClanMemberInfoChanged(
        ClanId newClanId,
        ClanRole newRole,
        long newStartDate,
        ClanProjectContributionDetails newClanProjectContributionDetails
    ) => RefreshButtons();

    public void PublicClanMemberInfoRemoved() => RefreshButtons();

    public void ClanIdRemoved()
    {
        clanId = ClanId.Empty;
        joinClanButton.Clear();
        applyToClanButton.Clear();
        leaveClanButton.Clear();
    }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        publicClanInfo.SetupListener(identifier, listener);
        privateClanInfo.SetupListener(identifier, listener);
        if (clanMembersView is not null && Meta.TryGetEntityWithId(identifier) is { HasClanId: true } clan)
            clanMembersView.ClanId = clan.ClanId.Value;
        listener.ReplacePublicClanProfileStateListener(identifier, this);
        listener.ReplaceStrangerClanStateListener(identifier, this);
        listener.ReplaceClanIdStateListener(identifier, this);
        listener.ReplacePublicClanMemberInfoStateListener(Meta.LoadedPlayerEntity!.id, this);
    }

    protected override void CleanUp()
    {
        publicClanInfo.Clear();
        publicClanProfile.Clear();
        privateClanInfo.Clear();
        Views.ClearAllOf(this);
    }

    void ShowRefusal()
    {
        if (
            !ActionFilterImplementations.CanJoinClan(clanId, out var error)
            && error.error == ActionFilterImplementations.ClanIsNotOpen
        )
            ActionFilterImplementations.CanApplyToClan(clanId, out error);
        (refusal.Value, isRefused.Value) = (
            error.error ?? "",
            isStrangerClan.Value && !hasApplied.Value && !error.IsEmpty
        );
    }
}
