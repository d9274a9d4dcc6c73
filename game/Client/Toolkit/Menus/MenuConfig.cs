namespace Wrenfield.Dunmarrow.Diorama;

public enum OptionalBool
{
    /// <summary>The menu leaves things as they are.</summary>
    Ignore,
    True,
    False,
}

public enum PowerRatingState
{
    NotChanging,
    Hidden,
    Visible,
    Expanded,
}

/// <summary>One menu's settings. The instance is also the menu's identity: entities are indexed by it.</summary>
[SceneData]
public class MenuConfig
{
    const string AssetFolder = "Moulds/DunmarrowEngineMoulds/Moulds/UI/Asset_Bundles/";

    /// <summary>The menu that has these settings; null in a record that a state graph has filled.</summary>
    public string? name;

    // The next settings apply while the menu loads.
    public bool activateWaitingScreen;
    public bool destroyCollectible;
    public string? assetPath;
    public string? menuParent;
    public string? uiSpaceParent;

    /// <summary>If this object is given, it takes the place of <see cref="uiSpaceParent"/>.</summary>
    [SceneIgnore]
    public SceneObject? uiSpaceParentObject;
    public string? goGlobalName;
    public bool fadeIn;
    public float fadeInTime;

    // The next settings apply each time the menu becomes active.
    public bool setAsNewStack;
    public bool notStackable;
    public bool checkPanel;
    public string? gui;
    public string? cameraEvent;
    public OptionalBool multitouchEnabled;
    public OptionalBool survivorPanelActive;
    public OptionalBool hudDayResourcesActive;
    public OptionalBool hudDayActive;
    public OptionalBool windowOpen;
    public PowerRatingState powerRatingState;
    public bool enable60Fps;
    public bool deactivateMainCamera;

    // The next settings apply when the menu closes.
    public bool playSoundOnClose;
    public bool destroyCollectableOnClose;
    public bool canBackButtonBeUsed;

    public bool survivorBorderDragEnabled;

    /// <summary>A pop-up over the display of the day, with the waiting screen while it loads.</summary>
    public static MenuConfig Create(string guiName) =>
        new MenuConfig
        {
            name = guiName,
            activateWaitingScreen = true,
            destroyCollectible = true,
            uiSpaceParent = "ScreenSpace_PopUps",
            goGlobalName = "",
            gui = "",
            cameraEvent = "DeactivateControl",
            multitouchEnabled = OptionalBool.False,
            survivorPanelActive = OptionalBool.False,
            hudDayResourcesActive = OptionalBool.False,
            hudDayActive = OptionalBool.True,
            windowOpen = OptionalBool.True,
            powerRatingState = PowerRatingState.Hidden,
            playSoundOnClose = true,
            destroyCollectableOnClose = true,
        }.WithPlacesByName();

    public static MenuConfig Create(MenuConfig menuConfig) => (MenuConfig)menuConfig.MemberwiseClone();

    public override string ToString() => name ?? assetPath ?? nameof(MenuConfig);

    internal MenuConfig WithPlacesByName()
    {
        assetPath ??= AssetFolder + name;
        menuParent ??= $"{name}_Inst";
        return this;
    }
}
