/*
 * Backs the hamburger menu: the button that opens it, the pop-up itself, and a small reporter of
 * open windows. MenuPopUpUI clears its views in BeforeInitialize, then Initialize subscribes to
 * the login and player states and works out two flags. The login buttons only create action
 * entities. Their views change when the listener callbacks report a new state, not on the click.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class HamburgerMenuUIBehaviour : DioramaBehaviour
{
    public void OnHamburgerMenuClick() => Singletons.MenuService.OpenMenu_PopUp();
}

/// <summary>What the hamburger button's pop-up holds: the player, the logins, and ways to other menus.</summary>
public sealed class MenuPopUpUI
    : UIListenerBaseBehaviour,
        IFacebookConnectedContextStateListener,
        ILoadedPlayerContextStateListener,
        IAppleSignInConnectedContextStateListener
{
    public BoolViews facebookConnectedView = new();
    public PlayerStateView? playerInfoView;
    public BoolViews appleSignInConnected = new();
    public BoolViews showAppleSignIn = new();
    public BoolViews gearMenuUnlocked = new();

    static DioramaContexts Contexts => DioramaContexts.SharedInstance;

    public void FacebookConnect() => Contexts.Action.CreateEntity().IsManageFacebookConnectAction = true;

    public void AppleSignInConnect() => Contexts.Action.CreateEntity().IsConnectAppleSignInAction = true;

    /// <summary>
    /// Leads to the gear. Without a research lab there is none, so this leads to the lab in the shop instead.
    /// </summary>
    public void OnGearMenuClick()
    {
        var menus = Singletons.MenuService;
        if (gearMenuUnlocked.Value)
        {
            // The pop-up is named as the parent, and the flag asks for it to be closed as the gear
            // opens.
            menus.OpenGear_PopUpAsChildOf(menus.Menu_PopUp, OpenMenuWithChildFlags.CloseParentMenu);
            return;
        }

        // Closes the pop-up only if the lab could be shown, so that otherwise the player stays
        // where they were.
        if (GearEntry.TryShowLabInShop())
            menus.CloseMenu_PopUp();
    }

    /// <summary>
    /// The empty id means that no particular survivor is asked for.
    /// </summary>
    public void OnSurvivorMenuClick() =>
        Contexts.Action.CreateEntity().AddOpenSurvivorDetailsAction(CoreEntityId.Empty);

    /// <summary>
    /// Does nothing where ClientCheats is null.
    /// </summary>
    public void OnDeletePlayerClicked() => Singletons.ClientCheats?.DeletePlayerAndRestartApp();

    void IFacebookConnectedContextStateListener.IsFacebookConnectedChanged(bool value) =>
        facebookConnectedView.Value = value;

    void IAppleSignInConnectedContextStateListener.IsAppleSignInConnectedChanged(bool value) =>
        appleSignInConnected.Value = value;

    /// <summary>
    /// The entity is checked as well as the flag, because its id is needed. When the flag turns
    /// false the view keeps the last player, until BeforeInitialize clears it.
    /// </summary>
    void ILoadedPlayerContextStateListener.IsLoadedPlayerChanged(bool value)
    {
        if (value && Contexts.Contexts.meta.LoadedPlayerEntity is { } player)
            playerInfoView?.RawValue = player.id;
    }

    protected override void BeforeInitialize()
    {
        facebookConnectedView.Clear();
        playerInfoView.TryClear();
        appleSignInConnected.Clear();
        showAppleSignIn.Clear();
        gearMenuUnlocked.Clear();
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddFacebookConnectedContextStateListener(this);
        listener.AddLoadedPlayerContextStateListener(this);
        listener.AddAppleSignInConnectedContextStateListener(this);
        // True only for the exact text "IOS". Without an initialization context the comparison is
        // with null, which gives false.
        showAppleSignIn.Value = Singletons.InitializationContext?.device.OSType == "IOS";
        // Counted once per Initialize, so a lab finished while the pop-up is open doesn't change
        // what OnGearMenuClick does until the next one.
        gearMenuUnlocked.Value =
            Contexts.Contexts.core.GetEntitiesWithBuildingAndBuildingClass(BuildingClass.ResearchLab).Count > 0;
    }
}

/// <summary>Reports that a window is open which is no menu.</summary>
public sealed class WindowUI : DioramaBehaviour
{
    /// <summary>
    /// One shared flag, not a count: after two opens, a single close sets it to false.
    /// </summary>
    public void OpenWindow() => DioramaContexts.SharedInstance.UI.IsWindowOpen = true;

    public void CloseWindow() => DioramaContexts.SharedInstance.UI.IsWindowOpen = false;
}
