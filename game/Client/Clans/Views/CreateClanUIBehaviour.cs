/*
 * Drives the form for a new clan from a draft entity. When the creation context names a draft,
 * listeners on its public info and profile copy the name, banner, description and filters into
 * fields here. Each such change refreshes the create button, which thus holds the latest draft
 * when CreateClanClicked is called. A separate context listener only tracks whether the form for
 * an existing clan is open.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Founds the clan that the form describes.</summary>
public sealed class CreateClanUIBehaviour
    : UIListenerBaseBehaviour,
        IClanCreationInfoUIContextStateListener,
        IClanUpdateInfoUIContextStateListener,
        IPublicClanInfoStateListener,
        IPublicClanProfileStateListener
{
    public CreateClanButton createClanButton = new();
    public CostsViews clanCreationCostsViews = new();
    public BoolViews canAffordCreateClan = new();
    public BoolViews editClan = new();

    /// <summary>Whether the form for a new clan is open.</summary>
    public BoolViews createClan = new();

    string clanName = "";
    string description = "";
    /// <summary>
    /// Null until the draft's profile has been reported, and again once it is removed. The button
    /// can therefore be refreshed with null here.
    /// </summary>
    ClanFilterConfig? filterConfig;
    ClanBanner clanBannerConfig = new();

    public void CreateClanClicked() => createClanButton.CreateClan();

    /// <summary>
    /// Marks the form's entity for destruction and leaves the flag alone; createClan turns false in
    /// ClanCreationInfoUIRemoved. Without an open form nothing happens.
    /// </summary>
    public void CloseCreateForm() => UI.ClanCreationInfoUIEntity?.IsDestroy = true;

    public void ClanCreationInfoUIChanged(MetaEntityId newClanInfoEntityId)
    {
        createClan.Value = true;
        // Replacing, not adding, moves the listener when the context names another draft.
        listener?.ReplacePublicClanInfoStateListener(newClanInfoEntityId, this);
        listener?.ReplacePublicClanProfileStateListener(newClanInfoEntityId, this);
    }

    public void ClanCreationInfoUIRemoved() => createClan.Value = false;

    public void ClanUpdateInfoUIChanged(MetaEntityId newClanInfoEntityId) => editClan.Value = true;

    public void ClanUpdateInfoUIRemoved() => editClan.Value = false;

    public void PublicClanInfoChanged(
        string newName,
        int newMemberCount,
        float newTrophies,
        int newMaxMemberCount,
        bool newActive,
        ClanBanner newBanner,
        int newFinishedProjectCount,
        int newMaxClanProjectCount
    )
    {
        (clanName, clanBannerConfig) = (newName, newBanner);
        RefreshCreateClanButton();
    }

    public void PublicClanInfoRemoved()
    {
        (clanName, clanBannerConfig) = ("", new());
        RefreshCreateClanButton();
    }

    public void PublicClanProfileChanged(string newDescription, ClanFilterConfig newFilters)
    {
        (description, filterConfig) = (newDescription, newFilters);
        RefreshCreateClanButton();
    }

    public void PublicClanProfileRemoved()
    {
        (description, filterConfig) = ("", null);
        RefreshCreateClanButton();
    }

    public override void CleanUp() => Views.ClearAllOf(this);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.ReplaceClanCreationInfoUIContextStateListener(this);
        listener.ReplaceClanUpdateInfoUIContextStateListener(this);
        // The costs come from the balance values and not from the draft, so they are set once
        // here.
        clanCreationCostsViews.Value = Singletons.BalanceValuesProvider.GetClansDefaultBalanceValues().creationCosts;
    }

    void RefreshCreateClanButton()
    {
        // Affordability is asked anew at each change of the draft. Only the yes or no is kept; the
        // out value is dropped.
        canAffordCreateClan.Value = ActionFilterImplementations.CanAffordCreateClan(out _);
        createClanButton.Refresh(clanName, description, filterConfig!, clanBannerConfig);
    }
}
