/*
 * Carries a menu's settings over to touch input, the camera, the UI context, the frame rate and
 * the panels of the main interface. ActivateMenu calls Apply, which goes through the settings in
 * turn. An optional setting of Ignore leaves the present state as it is. Panels are looked up by
 * name through the state graph helper, then shown or hidden by their canvas group without
 * disabling the object.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// What an active menu does to the screen around it. Nothing is undone: the next active menu applies its own settings.
public abstract partial class UIMenu
{
    const string SurvivorPanel = "GUI_SurvivorPanel";

    public static SceneObject? GetFsmSceneObject(string? name) => StateGraphHelper.GetFsmSceneObject(name);

    public static void SetFsmString(string name, string value) => StateGraphHelper.SetFsmString(name, value);

    public static void SendEventToFSMOnSceneObject(string? eventName, SceneObject? sceneObject, string fsmName) =>
        StateGraphHelper.SendEventToFSMOnSceneObject(eventName, sceneObject, fsmName);

    public static void SendEventToFSMVarSceneObject(string? eventName, string fsmVar, string fsmName) =>
        StateGraphHelper.SendEventToFSMVarSceneObject(eventName, fsmVar, fsmName);

    public static void ActivateGui(CanvasGroup canvasGroup) => ShowGui(canvasGroup, true);

    public static void DeactivateGui(CanvasGroup canvasGroup) => ShowGui(canvasGroup, false);

    public static void ActivateFsmVarGui(string name) => ShowGui(name, OptionalBool.True);

    public static void DeactivateFsmVarGui(string name) => ShowGui(name, OptionalBool.False);

    static void Apply(MenuConfig config, UIContext ui)
    {
        Touches.MultiTouch = config.multitouchEnabled.Or(Touches.MultiTouch);
        SendEventToFSMOnSceneObject(config.cameraEvent, Camera.Main?.SceneObject, "CameraMovementControl");
        // Without a name nothing is written, and the string set by an earlier menu stays.
        if (!string.IsNullOrEmpty(config.gui))
            SetFsmString("CurrentGUI_String", config.gui);
        ui.IsWindowOpen = config.windowOpen.Or(ui.IsWindowOpen);

        var device = Singletons.InitializationContext?.device;
        // The else branch matters too: it ends the 60 that an earlier menu may have set, also when
        // high frame rates are disabled.
        if (config.enable60Fps && !ui.IsHighFpsMenusDisabled)
            device?.TargetFrameRate = 60;
        else
            device?.ResetTargetFrameRate();
        Singletons.Camera?.SetCameraActive(!config.deactivateMainCamera);

        ShowGui(SurvivorPanel, config.survivorPanelActive);
        ui.IsSurvivorPanelActive = config.survivorPanelActive.Or(ui.IsSurvivorPanelActive);
        if (config.checkPanel)
            GetFsmSceneObject(SurvivorPanel)
                ?.GetInChildren<StateGraphFSM>([])
                .ForEach(graph => graph.Send("CheckFSMState"));

        ShowGui("GUI_HUDDay", config.hudDayActive);
        ShowGui("GUI_HUDDay_Resources", config.hudDayResourcesActive);
        var powerRatingEvent = config.powerRatingState switch
        {
            PowerRatingState.Hidden => "Hide",
            PowerRatingState.Visible => "Show_And_Shrink",
            PowerRatingState.Expanded => "Expand",
            _ => null,
        };
        SendEventToFSMVarSceneObject(powerRatingEvent, "GUI_HUDDay_PowerRating", "Power_Rating");
    }

    /// <summary>
    /// Does nothing for Ignore or when no object is found under the name. A panel that lacks a
    /// canvas group gets one.
    /// </summary>
    static void ShowGui(string variable, OptionalBool shown)
    {
        if (shown != OptionalBool.Ignore && GetFsmSceneObject(variable) is { } gui)
            ShowGui(gui.GetOrAdd<CanvasGroup>(), shown == OptionalBool.True);
    }

    /// <summary>
    /// Alpha alone would leave a hidden panel catching input, so interaction and ray blocking
    /// switch along with it.
    /// </summary>
    static void ShowGui(CanvasGroup group, bool shown) =>
        (group.Alpha, group.Interactable, group.BlocksRays) = (shown ? 1 : 0, shown, shown);
}

static class OptionalBoolExtensions
{
    /// <summary>
    /// Resolves a setting against the present value: with present true, Ignore gives true and False
    /// gives false.
    /// </summary>
    public static bool Or(this OptionalBool setting, bool present) =>
        setting == OptionalBool.Ignore ? present : setting == OptionalBool.True;
}
