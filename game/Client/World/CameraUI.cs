/*
 * Links the main camera and the UI context in both directions. Bounds and zoom limits arrive
 * through listener callbacks and go to the camera's TouchCamera, while DoUpdate writes the
 * camera's position and size back to the main camera entity.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells the UI context where the main camera is, and keeps the camera within the bounds held there.</summary>
public sealed class CameraUI
    : UIListenerBaseBehaviour,
        IUpdatable,
        ICameraBoundsUniqueStateListener,
        ICameraZoomBoundsUniqueStateListener
{
    /// <summary>
    /// Compared with a squared distance, so it stands for a move of 0.00001 units.
    /// </summary>
    const float MovedSquared = 1e-10f;
    const float Zoomed = 0.001f;

    public Camera? MainCamera
    {
        // A camera that is no longer alive is replaced by the current main camera on the next
        // read.
        get => field = Alive(field) ?? Camera.Main;
        set;
    }

    TouchCamera? Controller => MainCamera?.Get<TouchCamera>();

    public void CameraBoundsChanged(
        UIEntityId entityId,
        float newTop,
        float newRight,
        float newBottom,
        float newLeft
    ) => Controller?.Bounds = Rect.FromMinMax(newLeft, newBottom, newRight, newTop);

    /// <summary>
    /// The camera keeps its last bounds when they are removed.
    /// </summary>
    public void CameraBoundsRemoved() { }

    public void CameraZoomBoundsChanged(UIEntityId entityId, float newCamZoomMin, float newCamZoomMax)
    {
        if (Controller is { } controller)
            (controller.MinZoom, controller.MaxZoom) = (newCamZoomMin, newCamZoomMax);
    }

    public void CameraZoomBoundsRemoved() { }

    public void DoUpdate()
    {
        var ui = DioramaContexts.SharedInstance.UI;
        if (ui.MainCameraEntity is not { } entity || MainCamera is not { } camera)
            return;

        var (place, size) = (camera.Transform.Position, camera.OrthographicSize);
        // A missing component is written at once; after that, only a real move replaces it, which
        // spares its listeners a change in every frame.
        if (
            !entity.HasCameraPosition
            || Vector3.DistanceSquared(entity.CameraPosition.Position.Convert(), place) >= MovedSquared
        )
            ui.ReplaceCameraPosition(entity, place.Convert());
        if (!entity.HasCameraOrthographicSize || Math.Abs(entity.CameraOrthographicSize.Size - size) > Zoomed)
            ui.ReplaceCameraOrthographicSize(entity, size);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.ReplaceCameraBoundsUniqueStateListener(this);
        listener.ReplaceCameraZoomBoundsUniqueStateListener(this);
    }
}
