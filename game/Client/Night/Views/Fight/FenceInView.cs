using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using Point = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Opens the night with a view of the whole fence. Its own rectangle is the part of the screen that the display leaves
/// free, and there the fence lies as far as the camera may go away. The day begins at home, with its own zoom.
/// </summary>
public sealed class FenceInView : UIListenerBaseBehaviour
{
    /// <summary>The cells around the fence in which its attackers stand.</summary>
    const int AttackersCells = 2;

    /// <summary>Wide enough to see the dead before they are in reach of a house without a fence.</summary>
    const float HomeSize = 8;

    bool isDue;
    float? dayZoom;

    // The display stays until the day begins, since the loot of a won night lies all around the fence.
    public override void CleanUp()
    {
        if (dayZoom is { } zoom && Singletons.Camera is { CameraExists: true } camera)
        {
            // The last enemies may have fallen far out in the woods.
            if (Core.MainTargetEntity is { HasTransform: true, Transform.Value.Position: var home })
                camera.LerpToTargetWithSize(
                    EntityServices.GetWorldPositionForGameBoardPosition(home, 0).ToVector2(),
                    zoom
                );
            else
                camera.LerpToOrthographicSize(zoom);
        }
        dayZoom = null;
    }

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddNightContextStateListener(new NightWatch(isNight => isDue = isNight));

    // The view is chosen in the late update, because the layout isn't known before.
    protected override void OnLateUpdate()
    {
        if (!isDue)
            return;

        isDue = false;
        dayZoom = Singletons.Camera.OrthographicSize;
        if (!DioramaContexts.SharedInstance.Tutorial.IsTutorial && FindFence() is { } fence)
            Show(fence);
        else if (Core.MainTargetEntity is { } home)
            Singletons.Camera.LerpToEntity(home.id, HomeSize);
    }

    static Rect? FindFence()
    {
        var corners = Core.GetEntitiesWithBuildingTemplate(BuildingClass.Fence)
            .Where(post => post is { HasGridPosition: true, HasGridSize: true })
            .SelectMany(post =>
            {
                var (start, size) = (post.GridPosition.Value, post.GridSize.Value);
                var (left, right) = (start.x - AttackersCells, start.x + size.x + AttackersCells);
                var (near, far) = (start.y - AttackersCells, start.y + size.y + AttackersCells);
                return new Point[] { new(left, near), new(left, far), new(right, near), new(right, far) };
            })
            .Select(cell => BoardSpace.ToWorld(cell))
            .ToList();
        return corners.Count == 0
            ? null
            : Rect.FromMinMax(
                corners.Min(corner => corner.X),
                corners.Min(corner => corner.Y),
                corners.Max(corner => corner.X),
                corners.Max(corner => corner.Y)
            );
    }

    void Show(Rect fence)
    {
        if (Camera.Main?.Get<TouchCamera>() is not { } camera || Transform is not RectTransform free)
            return;

        var clear = free.ScreenRect();
        var wanted = Math.Max(fence.Height / clear.Height, fence.Width / clear.Width) * Screen.Height / 2;
        var zoom = Math.Clamp(wanted, camera.MinZoom, camera.MaxZoom);
        var middle = fence.Center - (clear.Center - Screen.Size / 2) * (zoom * 2 / Screen.Height);
        Singletons.Camera.LerpToTargetWithSize(new(middle.X, middle.Y), zoom);
    }
}
