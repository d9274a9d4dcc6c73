/*
 * Extends transforms and rectangles with setters for single components, and measures rectangles
 * and canvases in the world. A setter reads the whole vector, swaps the named part and writes the
 * vector back. Of the corner helpers, the centre uses a buffer on the stack, while the canvas box
 * goes through an array that callers on the same thread share.
 */
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Setters that change some parts of a vector and keep the others.</summary>
public static class TransformExtensions
{
    /// <summary>
    /// An initializer here would run for one thread only, so the array is made on first use in
    /// each.
    /// </summary>
    [ThreadStatic]
    static Vector3[]? cachedCorners;

    extension(Transform transform)
    {
        public void SetPositionX(float x) => transform.Position = transform.Position with { X = x };

        public void SetPositionXY(Vector2 point) => transform.Position = new(point, transform.Position.Z);

        public void SetLocalPositionX(float x) => transform.LocalPosition = transform.LocalPosition with { X = x };

        public void SetLocalPositionY(float y) => transform.LocalPosition = transform.LocalPosition with { Y = y };

        public void SetLocalPositionXY(Vector2 point) =>
            transform.LocalPosition = new(point, transform.LocalPosition.Z);

        public void SetLocalScaleXY(Vector2 scale) => transform.LocalScale = new(scale, transform.LocalScale.Z);

        public void SetLocalScaleXY(float x, float y) => transform.SetLocalScaleXY(new Vector2(x, y));
    }

    extension(RectTransform rect)
    {
        public void SetAnchoredPositionX(float x) => rect.AnchoredPosition = rect.AnchoredPosition with { X = x };

        public void SetAnchoredPositionY(float y) => rect.AnchoredPosition = rect.AnchoredPosition with { Y = y };

        public void SetSizeDeltaY(float y) => rect.SizeDelta = rect.SizeDelta with { Y = y };

        public void SetPivotY(float y) => rect.Pivot = rect.Pivot with { Y = y };

        // Puts both anchors at one height and keeps the X of each.
        public void SetAnchorY(float y) =>
            (rect.AnchorMax, rect.AnchorMin) = (rect.AnchorMax with { Y = y }, rect.AnchorMin with { Y = y });
    }

    public static Vector3 GetWorldCenter(this RectTransform rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        // Corners 0 and 2 are opposite, so their mean is the centre even of a rotated rectangle:
        // (0, 0, 0) and (4, 2, 0) give (2, 1, 0).
        return (corners[0] + corners[2]) / 2;
    }

    /// <summary>
    /// Returns the corners of the rectangle, clockwise from the lower left. The next call overwrites them.
    /// </summary>
    public static Vector3[] GetWorldCornersCached(this RectTransform rect)
    {
        rect.GetWorldCorners(cachedCorners ??= new Vector3[4]);
        return cachedCorners;
    }

    /// <summary>Returns the upright box around the canvas in the world.</summary>
    public static (Vector3 Min, Vector3 Max) GetCanvasMinMaxWorldPosition(this Canvas canvas)
    {
        var corners = canvas.RectTransform.GetWorldCornersCached();
        var (min, max) = (corners[0], corners[0]);
        // All four corners are compared, because in a rotated canvas the first need not be the
        // lowest. The result holds copies, so it outlives the next use of the shared array.
        foreach (var corner in corners)
            (min, max) = (Vector3.Min(min, corner), Vector3.Max(max, corner));
        return (min, max);
    }
}
