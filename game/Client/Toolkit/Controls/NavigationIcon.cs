using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// An icon on an overlay canvas. It sits on its target in the world, or points to it from the screen's edge.
/// </summary>
public sealed class NavigationIcon : DioramaBehaviour
{
    public Transform? Target;
    public Transform? RotateTowardsTargetTransform;

    /// <summary>
    /// A part of the icon that must not turn with it, such as a label that is to stay upright.
    /// </summary>
    public Transform? CounterRotateTowardsTargetTransform;
    public float PaddingLeft;
    public float PaddingBottom;
    public float PaddingRight;
    public float PaddingTop;
    public float smoothTime = 0.1f;
    public PositionMode TargetPositionMode;
    public DisplayMode OnScreenDisplayMode;
    public DisplayMode OffScreenDisplayMode;
    public float OnScreenPositionDistance;
    public Vector3 OnScreenPositionOffset;

    Vector3 velocity;

    public enum PositionMode
    {
        /// <summary>The icon is pulled towards the middle of the view.</summary>
        PositionByCameraAngle,
        PositionByOffset,
    }

    public enum DisplayMode
    {
        Show,
        Hide,
    }

    CanvasGroup CanvasGroup => field ??= SceneObject.GetOrAdd<CanvasGroup>();

    protected override void OnUpdate()
    {
        if (Alive(Target) is not { Position: var target } || Camera.Main is not { } camera)
            return;

        var point = camera.ToScreen(target + Offset(target, camera));
        var half = ((Transform as RectTransform)?.ScreenRect().Size ?? default) / 2;
        var inside = Vector2.Max(
            Vector2.Min(point, new Vector2(Screen.Width - PaddingRight, Screen.Height - PaddingTop) + half),
            new Vector2(PaddingLeft, PaddingBottom) + half
        );

        var isOnScreen = inside == point;
        if (isOnScreen)
            (Transform.Position, velocity) = (new(point, 0), default);
        else
            Transform.Position = Spring.Step(
                Transform.Position,
                new(inside, 0),
                ref velocity,
                smoothTime,
                Time.UnscaledDelta
            );
        CanvasGroup.Alpha = (isOnScreen ? OnScreenDisplayMode : OffScreenDisplayMode) == DisplayMode.Show ? 1 : 0;

        var way = target - camera.ToWorld(new(Transform.Position.X, Transform.Position.Y));
        var angle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        RotateTowardsTargetTransform?.LocalEulerAngles = new(0, 0, angle);
        CounterRotateTowardsTargetTransform?.LocalEulerAngles = new(0, 0, -angle);
    }

    Vector3 Offset(Vector3 target, Camera camera)
    {
        if (TargetPositionMode == PositionMode.PositionByOffset)
            return OnScreenPositionOffset;

        var inward = (camera.ViewportToWorld(new(0.5f)) - target) with { Z = 0 };
        return inward.Length() > 1e-5f ? Vector3.Normalize(inward) * OnScreenPositionDistance : default;
    }
}
