/*
 * Creates the main camera, sets its limits and leads between village and map.
 * CanOpenGalaxyUISystem sets the flag that the others go by. When the player pans off the board,
 * ZoomToGalaxyUISystem starts a zoom out, and SwitchGalaxyUISystem opens the map once the size
 * passes OpenGalaxyZoomLevel. The limits on the camera entity have two keepers:
 * SetTutorialCameraSettingsSystem looks after bounds and maximum zoom, ToggleMinZoomSystem after
 * the minimum.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(InitializeMainCameraSystem),
    typeof(CanOpenGalaxyUISystem),
    typeof(ZoomToGalaxyUISystem),
    typeof(SwitchGalaxyUISystem),
    typeof(SetTutorialCameraSettingsSystem),
    typeof(ToggleMinZoomSystem)
)]
public sealed partial class CameraUIFeature : Feature;

public sealed class InitializeMainCameraSystem(MetaContext meta, UIContext ui)
    : MetaAddedSystem(meta, MetaMatcher.BalanceValuesProvider)
{
    protected override void ExecuteOnEach(MetaEntity balance)
    {
        // Balance values may be added again while a camera exists; its current limits then stay.
        if (ui.MainCameraEntity is not null)
            return;
        var settings = Meta.CameraSettings();
        ui.Confine(ui.CreateMainCamera(), settings.RestrictedGameFieldSetting, settings.GameFieldMinZoom);
    }
}

/// <summary>
/// Decides whether zooming out leads from the village to the map. That is so only in the game's other edition.
/// </summary>
public sealed class CanOpenGalaxyUISystem(UIContext ui, CoreContext core, MetaContext meta, TutorialContext tutorial)
    : ChangeSystem(
        tutorial.CreateCollector(TutorialMatcher.Tutorial.AddedOrRemoved()),
        meta.CreateCollector(MetaMatcher.ActiveTutorialQuest.AddedOrRemoved()),
        core.CreateCollector(CoreMatcher.StrangerVillage.AddedOrRemoved(), CoreMatcher.SubVillage.AddedOrRemoved()),
        ui.CreateCollector(UIMatcher.HUD_Day.AddedOrRemoved(), UIMatcher.BaseEditorMenu.AddedOrRemoved())
    )
{
    public const string GalaxyEdition = "com.wrenfield.dunmarrow.galaxy";

    /// <summary>
    /// The whole condition is worked out anew on each trigger, so the flag also falls when one part
    /// stops being true. The host is checked before the identifier is read.
    /// </summary>
    protected override void ExecuteOnce() =>
        ui.IsCanOpenGalaxyUI =
            ui is { IsHUD_Day: true, IsBaseEditorMenu: false }
            && core is { IsStrangerVillage: false, IsSubVillage: false }
            && !tutorial.IsTutorial
            && meta.ActiveTutorialQuestEntity is null
            && EngineHost.CurrentOrNull is not null
            && EngineApplication.Identifier == GalaxyEdition;
}

/// <summary>Pulls the camera out to the map when the player pans away from the board.</summary>
public sealed class ZoomToGalaxyUISystem(UIContext ui, MetaContext meta, ICameraService cameraService, ICamera camera)
    : UIAddedSystem(ui, CameraState.Reported)
{
    const float MapSize = 50;

    protected override void ExecuteOnEach(UIEntity view)
    {
        // Works only while the camera is still closer than the map level and not already moving;
        // otherwise each report would start the zoom again. At exactly the level neither this
        // system nor the opening of the map acts, as both comparisons are strict.
        if (
            UI.IsGalaxyInReach()
            && !camera.IsCurrentlyLerping()
            && view.CameraOrthographicSize.Size < meta.CameraSettings().OpenGalaxyZoomLevel
            && !cameraService.IsCameraInGameFieldPosition(UI, CameraState.FieldMargin)
        )
            camera.LerpToOrthographicSize(MapSize);
    }
}

public sealed class SwitchGalaxyUISystem(
    UIContext ui,
    InputContext input,
    MetaContext meta,
    ICameraService cameraService,
    IMenuService menus
) : UIAddedSystem(ui, CameraState.Reported)
{
    protected override void ExecuteOnEach(UIEntity view)
    {
        if (UI.IsGalaxy_UI)
        {
            // Closing takes both a zoom back to the level or below and a camera over the board. No
            // margin is passed here, unlike the one of 10 for leaving, so a camera hovering near
            // the edge doesn't flip between the two views.
            if (UI.IsHideGameBoard && !IsZoomedOut(view) && cameraService.IsCameraInGameFieldPosition(UI))
                menus.CloseGalaxy_UI();
        }
        else if (UI.IsGalaxyInReach() && IsZoomedOut(view))
        {
            // The menu has to be open first, because its id is what both flags are tied to. Each
            // flag must also be set before its entity is used.
            menus.OpenGalaxy_UIAsChildOf(menus.HUD_Day);
            var galaxy = UI.Galaxy_UIEntity!.id;
            UI.IsHideGameBoard = true;
            UI.HideGameBoardEntity!.ReplaceDependency(galaxy);
            input.IsIgnoreGameBoardTouch = true;
            input.IgnoreGameBoardTouchEntity!.ReplaceUIDependency(galaxy);
        }
    }

    bool IsZoomedOut(UIEntity view) => view.CameraOrthographicSize.Size > meta.CameraSettings().OpenGalaxyZoomLevel;
}

public sealed class SetTutorialCameraSettingsSystem(UIContext ui, MetaContext meta)
    : ChangeSystem(
        ui.CreateCollector(
            UIMatcher.CameraBounds.Added(),
            UIMatcher.CameraZoomBounds.Added(),
            UIMatcher.CanOpenGalaxyUI.AddedOrRemoved()
        )
    )
{
    protected override void ExecuteOnce()
    {
        if (ui.CameraBoundsEntity is not { HasCameraZoomBounds: true, CameraBounds: var bounds } camera)
            return;

        // Only a reachable map gets the wider choice of GalaxySetting; losing the flag brings the
        // restricted bounds back.
        var wanted = ui.IsCanOpenGalaxyUI
            ? meta.CameraSettings().GalaxySetting
            : meta.CameraSettings().RestrictedGameFieldSetting;
        // Confine replaces the very components that trigger this system. Without the comparison
        // each run would cause the next one. The minimum zoom is left out of it and handed on
        // unchanged, since ToggleMinZoomSystem decides it.
        if (
            (bounds.Top, bounds.Right, bounds.Bottom, bounds.Left, camera.CameraZoomBounds.CamZoomMax)
            != (
                wanted.cameraBoundsTop,
                wanted.cameraBoundsRight,
                wanted.cameraBoundsBottom,
                wanted.cameraBoundsLeft,
                wanted.MaxZoom
            )
        )
            ui.Confine(camera, wanted, camera.CameraZoomBounds.CamZoomMin);
    }
}

public sealed class ToggleMinZoomSystem(UIContext ui, MetaContext meta, ICameraService cameraService)
    : ChangeSystem(
        ui.CreateCollector(
            UIMatcher.CameraPosition.Added(),
            UIMatcher.CameraZoomBounds.Added(),
            UIMatcher.Galaxy_UI.AddedOrRemoved()
        )
    )
{
    protected override void ExecuteOnce()
    {
        if (ui.CameraZoomBoundsEntity is not { } camera || !ui.HasCameraPosition)
            return;

        // The map's own minimum counts only while the map is open and the camera is more than the
        // margin off the board. Over the board the village minimum returns, so the player can zoom
        // in far enough to close the map.
        var wanted =
            ui.IsGalaxy_UI && !cameraService.IsCameraInGameFieldPosition(ui, CameraState.FieldMargin)
                ? meta.CameraSettings().GalaxyMinZoom
                : meta.CameraSettings().GameFieldMinZoom;
        // Writing only a changed value keeps this system from triggering itself through
        // CameraZoomBounds.
        if (wanted != camera.CameraZoomBounds.CamZoomMin)
            ui.ReplaceCameraZoomBounds(camera, wanted, camera.CameraZoomBounds.CamZoomMax);
    }
}

static class CameraState
{
    /// <summary>The camera counts as having left the board when it is this far beyond it.</summary>
    public const float FieldMargin = 10;

    public static IMatcher<UIEntity> Reported { get; } =
        UIMatcher.AllOf(UIMatcher.CameraOrthographicSize, UIMatcher.CameraPosition);

    public static CameraSettings CameraSettings(this MetaContext meta) => meta.Balance.GetMisc().cameraSettings;

    /// <summary>
    /// Replaces bounds and both zoom limits together, so a caller that wants to keep the current
    /// minimum must pass it in.
    /// </summary>
    public static void Confine(this UIContext ui, UIEntity camera, CameraBoundsSetting setting, float minZoom)
    {
        ui.ReplaceCameraBounds(
            camera,
            setting.cameraBoundsTop,
            setting.cameraBoundsRight,
            setting.cameraBoundsBottom,
            setting.cameraBoundsLeft
        );
        ui.ReplaceCameraZoomBounds(camera, minZoom, setting.MaxZoom);
    }

    /// <summary>
    /// The flag only needs a day HUD to exist; here it must also be active and not about to be
    /// destroyed.
    /// </summary>
    public static bool IsGalaxyInReach(this UIContext ui) =>
        ui is { IsCanOpenGalaxyUI: true, HUD_DayEntity: { IsUIMenuActive: true, IsDestroy: false } };
}
