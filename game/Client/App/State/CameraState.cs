/*
 * Gathers what the camera systems share: which camera reports they react to, how limits are
 * written to the camera entity, and when the map can be reached.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

static class CameraState
{
    /// <summary>The camera counts as having left the board when it is this far beyond it.</summary>
    public const float FieldMargin = 10;

    public static IMatcher<UIEntity> Reported { get; } =
        UIMatcher.AllOf(UIMatcher.CameraOrthographicSize, UIMatcher.CameraPosition);

    public static CameraSettings CameraSettings(this MetaContext meta) => meta.Balance.GetMisc().cameraSettings;

    /// <summary>
    /// The minimum zoom comes from the caller, since the setting supplies only the four bounds and
    /// the maximum.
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

    public static bool IsGalaxyInReach(this UIContext ui) =>
        ui is { IsCanOpenGalaxyUI: true, HUD_DayEntity: { IsUIMenuActive: true, IsDestroy: false } };
}
