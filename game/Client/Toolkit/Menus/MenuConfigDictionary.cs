namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The settings of the menus, from Menus/MenuConfigs.xml. The generator adds a member for each menu.</summary>
public sealed partial class MenuConfigDictionary : DataAsset
{
    public List<MenuConfig> Menus { get; } = [];

    Dictionary<string, MenuConfigAsset> ByName =>
        field ??= Menus.ToDictionary(config => config.name ?? "", CreateAsset);

    /// <summary>The settings of a menu, always in the same instance. A menu that isn't listed is a plain pop-up.</summary>
    public MenuConfigAsset this[string menu] =>
        ByName.TryGetValue(menu, out var asset) ? asset : ByName[menu] = CreateAsset(new PopUpMenu { name = menu });

    static MenuConfigAsset CreateAsset(MenuConfig config) => new() { MenuConfig = config.WithPlacesByName() };
}

public sealed class MenuConfigAsset : DataAsset
{
    public MenuConfig MenuConfig = new();
}

/// <summary>A panel over the dimmed game. Packaged menus load within a few frames, so none shows the waiting screen.</summary>
public class PopUpMenu : MenuConfig
{
    public PopUpMenu()
    {
        uiSpaceParent = "ScreenSpace_PopUps";
        cameraEvent = "DeactivateControl";
        multitouchEnabled = survivorPanelActive = OptionalBool.False;
        windowOpen = OptionalBool.True;
        playSoundOnClose = canBackButtonBeUsed = true;
    }
}

/// <summary>A menu that fills the screen, so nothing behind it is drawn.</summary>
public sealed class ScreenMenu : PopUpMenu
{
    public ScreenMenu()
    {
        uiSpaceParent = "ScreenSpace_Menus";
        hudDayActive = hudDayResourcesActive = OptionalBool.False;
        powerRatingState = PowerRatingState.Hidden;
        deactivateMainCamera = destroyCollectible = true;
    }
}

/// <summary>A menu around the edges of the screen, which leaves the world to the player.</summary>
public sealed class HudMenu : MenuConfig
{
    public HudMenu()
    {
        uiSpaceParent = "ScreenSpace_HUD";
        cameraEvent = "ActivateControl";
        multitouchEnabled = OptionalBool.True;
        windowOpen = hudDayActive = survivorPanelActive = OptionalBool.False;
    }
}
