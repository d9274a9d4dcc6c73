namespace Wrenfield.Dunmarrow.Diorama;

// These behaviours are for buttons and animations that open or close a menu without a menu's behaviour around them.

public sealed class LoadNewMenues : DioramaBehaviour
{
    static IMenuService Menus => Singletons.MenuService;

    public void LoadBeaconNetwork() => Menus.OpenBeaconNetwork(true);

    public void LoadSubscription_Switch() => Menus.OpenSubscription_Switch(true);

    public void LoadNewSurvivorMenu() => Menus.OpenNewSurvivorMenu(true);

    public void LoadGalaxy_UI() => Menus.OpenGalaxy_UI(true);

    /// <summary>The menu is opened without an action, since none waits for the name here.</summary>
    public void LoadClaimPlayerDisplayName() =>
        Menus.OpenClaimPlayerDisplayName(ActionEntityId.Empty, true, asGlobalPopup: true);

    public void LoadLootCaseMenu() => Menus.OpenLoot_Case_Menu(true);
}
