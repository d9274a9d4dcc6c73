/*
 * Lets the simulation see and steer the scene's main camera, translating between its number types
 * and the engine's. Members that read the view or glide go through MainCamera and throw while
 * there is no camera, whereas the drag members go through Found and then do nothing. Glides are
 * carried out by a CameraInterpolation on the camera's own object, reached through Glide, which
 * can turn a request away.
 */
using System.Drawing;
using Numerics = System.Numerics;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class DioramaMainCamera : ICamera
{
    // A menu that hides the board fades in above it. Without the board, bare ground would show for that time.
    const float SecondsUntilHidden = 0.4f;

    int cullingMask;
    Tween? hiding;

    public Matrix4x4 CameraTransform => MainCamera.WorldMatrix.Convert();
    public RectangleF PixelRect => MainCamera.PixelRect.Convert();
    public float OrthographicSize => MainCamera.OrthographicSize;
    public bool CameraExists => Found is not null;

    public bool EnableDrag
    {
        get => Found?.Get<TouchCamera>()?.InputEnabled == true;
        set => Found?.Get<TouchCamera>()?.InputEnabled = value;
    }

    /// <summary>
    /// Keeps the last camera until it is destroyed or disabled and only then looks again, so a
    /// replaced camera is picked up at the next read.
    /// </summary>
    Camera? Found => field = field is { IsDestroyed: false, IsActiveAndEnabled: true } ? field : Camera.Main;
    Camera MainCamera => Found ?? throw new InvalidOperationException("No enabled camera has the tag MainCamera.");

    /// <summary>
    /// Added disabled, because Enabled is what IsCurrentlyLerping reports and what would start
    /// moving the camera before a goal is set.
    /// </summary>
    CameraInterpolation Interpolation =>
        MainCamera.Get<CameraInterpolation>()
        ?? MainCamera.SceneObject.Add(new CameraInterpolation { Enabled = false });

    /// <summary>
    /// Begins a glide. While a building is being placed there is none, unless a press asks for it: the buttons of its
    /// ghost would slide away from under the pointer.
    /// </summary>
    CameraInterpolation? Glide =>
        DioramaContexts.SharedInstance.UI.PurchaseBuildingInfoEntity is { IsDestroy: false }
        && !EventSystem.Current.IsDelivering
            ? null
            : Interpolation;

    public void QuickInitDrag(Vector2 dragStartPosition, float dragTime) =>
        Found?.Get<TouchCamera>()?.QuickInitDrag(dragStartPosition.Convert(), dragTime);

    /// <summary>
    /// When Glide is null the whole call is skipped, so complete isn't invoked either.
    /// </summary>
    public void LerpToTargetWithSize(
        Vector2 targetPosition,
        float orthographicTarget,
        Action? complete,
        bool cancelOnCounterMovement,
        float positionSmoothDamp,
        float sizeSmoothDamp
    ) =>
        Glide?.LerpWithOrthographicSize(
            Above(targetPosition),
            orthographicTarget,
            complete,
            cancelOnCounterMovement,
            positionSmoothDamp,
            sizeSmoothDamp
        );

    public void LerpToTarget(
        Vector2 targetPosition,
        Action? complete,
        bool cancelOnCounterMovement,
        float smoothDamp
    ) => Glide?.LerpTo(Above(targetPosition), complete, cancelOnCounterMovement, smoothDamp);

    public void LerpToOrthographicSize(
        float orthographicTarget,
        Action? complete,
        bool cancelOnCounterMovement,
        float sizeSmoothDamp
    ) => Glide?.LerpToOrthographicSize(orthographicTarget, complete, cancelOnCounterMovement, sizeSmoothDamp);

    public void LerpToEntity(CoreEntityId entityId, float orthographicTarget, Action? complete) =>
        Glide?.LerpToEntity(entityId, orthographicTarget, complete, true, 0.3f, 0.5f);

    public bool IsCurrentlyLerping() => Interpolation.IsCurrentlyLerping();

    /// <summary>
    /// Depth counts in the distance: with the camera at Z -10 and a target at Z 0, no tolerance
    /// below 10 can succeed.
    /// </summary>
    public bool IsCameraNearPosition(Vector3 targetPosition, float tolerance)
    {
        var target = targetPosition.Convert();
        if (DioramaContexts.SharedInstance.UI.IsQuestMenu && QuestMenuOffset.questMenuOffset is { } marker)
            target += marker.WorldShift(MainCamera);
        return Numerics.Vector3.Distance(MainCamera.Transform.Position, target) <= tolerance;
    }

    public Vector3 CameraPosition() => MainCamera.Transform.Position.Convert();

    public void SetCameraActive(bool active)
    {
        // Zero means that no mask is remembered yet. Later calls don't read it again, since the
        // camera may be hidden by then and would yield 0.
        if (cullingMask == 0)
            cullingMask = MainCamera.CullingMask;
        // Without this, a menu closed after 0.1 seconds would still blank the board 0.3 seconds
        // later.
        hiding?.Kill();
        if (active)
            MainCamera.CullingMask = cullingMask;
        else
            hiding = Tween.Delay(SecondsUntilHidden, () => Found?.CullingMask = 0).SetUnscaled();
    }

    /// <summary>
    /// Keeps the camera's own depth, so that a glide to a flat place moves it only sideways.
    /// </summary>
    Numerics.Vector3 Above(Vector2 place) => new(place.X, place.Y, MainCamera.Transform.Position.Z);
}
