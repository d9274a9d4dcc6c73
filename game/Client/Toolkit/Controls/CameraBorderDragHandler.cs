using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Marks interface at the screen's edge over which a drag doesn't move the camera.</summary>
public interface IBlocksBorderDrag;

/// <summary>
/// Keeps the object on which it sits under the finger while the player drags it, and pans the camera near the screen's
/// edges.
/// </summary>
public sealed class CameraBorderDragHandler : DioramaBehaviour
{
    public float cameraSpeed = 4.5f;

    /// <summary>The share of the screen, around its middle, in which the camera stands still.</summary>
    public float edgeDistance = 0.9f;

    [ThreadStatic]
    static List<RayHit>? hits;

    TouchCamera? touchCamera;
    int? touchId;

    Vector2 Pointer
    {
        get
        {
            foreach (var touch in Touches.All)
            {
                if (touch.FingerId == touchId)
                    return touch.Position;
            }
            return Touches.Pointer;
        }
    }

    public static bool ShouldUpdate(Vector2 pointer)
    {
        (hits ??= []).Clear();
        return Singletons.MenuService?.DoesCurrentActiveMenuHasSurvivorBorderDragEnabled() == true
            && !EventSystem
                .Current.RayCast(pointer, hits)
                .Exists(static hit => hit.Target.GetInParents<IBlocksBorderDrag>() is not null);
    }

    public static void UpdateCameraDrag(Camera camera, Vector2 pointer, float edgeDistance, float cameraSpeed)
    {
        var direction = new Vector3(Side(pointer.X / Screen.Width), Side(pointer.Y / Screen.Height), 0);
        if (direction == Vector3.Zero)
            return;

        var position = camera.Transform.Position + Vector3.Normalize(direction) * Time.UnscaledDelta * cameraSpeed;
        camera.Transform.Position = camera.Get<TouchCamera>()?.Clamp(position) ?? position;

        float Side(float share) => Math.Abs(share - 0.5f) > edgeDistance / 2 ? Math.Sign(share - 0.5f) : 0;
    }

    public void SetUp(int touchId) => this.touchId = touchId;

    public void Drag() =>
        Transform.Position = (GetInParents<Canvas>()?.Transform as RectTransform)?.ScreenToWorld(Pointer)
            ?? Transform.Position;

    protected override void OnEnable()
    {
        touchCamera = Camera.Main?.Get<TouchCamera>();
        touchCamera?.InputEnabled = false;
    }

    protected override void OnUpdate()
    {
        if (Alive(touchCamera)?.Get<Camera>() is { } camera && ShouldUpdate(Pointer))
            UpdateCameraDrag(camera, Pointer, edgeDistance, cameraSpeed);
    }

    protected override void OnDisable()
    {
        Alive(touchCamera)?.InputEnabled = true;
        (touchCamera, touchId) = (null, null);
    }
}
