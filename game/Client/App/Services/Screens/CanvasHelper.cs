/*
 * Converts a position in two steps: it becomes a share of the picture, and that share becomes a
 * point on the target canvas or in the world. AreaOf chooses the path, since it gives null where
 * the camera must do the conversion instead of a canvas rectangle.
 */
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Carries a position between canvases and the world, by its share of the picture. No canvas means the world.</summary>
public static class CanvasHelper
{
    public static Canvas? GetRootCanvas(Transform transform) => transform.GetInParents<Canvas>()?.Root;

    public static Vector3 TranslatePositionFromCanvasToCanvas(
        Vector3 worldPosition,
        Canvas? fromCanvas,
        Canvas? toCanvas,
        float z,
        Camera camera
    ) =>
        fromCanvas == toCanvas
            ? worldPosition
            : FromViewport(GetViewportPosition(worldPosition, fromCanvas, z, camera), toCanvas, camera);

    public static Vector3 GetViewportPosition(Vector3 worldPosition, Canvas? fromCanvas, float z, Camera camera)
    {
        // On this path the share isn't clamped, and the depth is that of the given point; the z
        // argument counts only for a canvas with an area.
        if (AreaOf(fromCanvas) is not var (min, max))
            return new(camera.ToViewport(worldPosition), worldPosition.Z);

        return new(Share(worldPosition.X, min.X, max.X), Share(worldPosition.Y, min.Y, max.Y), z);
    }

    public static Vector2 GetScreenPosition(Vector3 worldPosition, Canvas? fromCanvas, float z, Camera camera)
    {
        if (AreaOf(fromCanvas) is null)
            return camera.ToScreen(worldPosition);

        var share = GetViewportPosition(worldPosition, fromCanvas, z, camera);
        return new(share.X * Screen.Width, share.Y * Screen.Height);
    }

    public static Vector3 CanvasWorldPositionToCameraWorldPosition(
        Vector3 worldPosition,
        Canvas? fromCanvas,
        float z,
        Camera camera
    ) => camera.ToWorld(GetScreenPosition(worldPosition, fromCanvas, z, camera));

    public static Vector3 WorldPointToCanvasWorldPosition(Vector3 worldPosition, Canvas? toCanvas, Camera camera) =>
        AreaOf(toCanvas) is null
            ? worldPosition
            : FromViewport(GetViewportPosition(worldPosition, null, 0, camera), toCanvas, camera);

    static Vector3 FromViewport(Vector3 viewport, Canvas? canvas, Camera camera)
    {
        var share = new Vector2(viewport.X, viewport.Y);
        // A canvas takes the share clamped, so a point outside the picture lands on its edge: in
        // an area from 100 to 300, 0.25 gives 150 and 1.2 gives 300. In both cases the depth is
        // carried over unchanged.
        return AreaOf(canvas) is var (min, max)
            ? new(min + Vector2.Clamp(share, Vector2.Zero, Vector2.One) * (max - min), viewport.Z)
            : camera.ViewportToWorld(share) with
            {
                Z = viewport.Z,
            };
    }

    /// <summary>
    /// An area without extent gives 0 instead of a division by zero. From 100 to 300, 150 gives
    /// 0.25 and 350 gives 1.
    /// </summary>
    static float Share(float value, float min, float max) =>
        min == max ? 0 : Math.Clamp((value - min) / (max - min), 0, 1);

    static (Vector2 Min, Vector2 Max)? AreaOf(Canvas? canvas)
    {
        // The root decides the mode, but the area is measured on the canvas itself. A canvas in
        // world mode is treated like no canvas.
        if (canvas is not { Root.Mode: not CanvasMode.World, Transform: RectTransform rect })
            return null;

        var (min, max) = (rect.ToWorld(new(rect.Rect.Min, 0)), rect.ToWorld(new(rect.Rect.Max, 0)));
        return (new(min.X, min.Y), new(max.X, max.Y));
    }
}
