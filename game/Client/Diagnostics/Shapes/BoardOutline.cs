/*
 * Turns a board shape or a bounds rectangle into outline points and draws them as a debug polygon.
 * Show refills the view's own point list through BoardOutline, and OnLateUpdate draws whatever the
 * list holds, so the geometry is worked out again only when Show runs.
 */
using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

public abstract class BoundsView : ValueTypeView<Bounds>
{
    public Bounds Value => RawValue;
}

public sealed class BoundsViews : ValueTypeViews<BoundsView, Bounds>;

/// <summary>Outlines a shape on the board for as long as it is active.</summary>
public sealed class Shape2DViewDrawGizmo : Shape2DView
{
    readonly List<Vector2> points = [];

    public Color color = Color.White;

    protected override void Show() => BoardOutline.Trace(Value, points);

    protected override void OnLateUpdate() => DebugDraw.Polygon(points.ToArray(), color);
}

/// <inheritdoc cref="Shape2DViewDrawGizmo"/>
public sealed class BoundsViewDrawGizmo : BoundsView
{
    readonly List<Vector2> points = [];

    public Color color = Color.White;

    /// <summary>
    /// TraceRect takes a full size, while the bounds store half of it on either side of the center,
    /// hence the doubling.
    /// </summary>
    protected override void Show() => BoardOutline.TraceRect(Value.center, Value.extends * 2, points);

    protected override void OnLateUpdate() => DebugDraw.Polygon(points.ToArray(), color);
}

static class BoardOutline
{
    const float PointSize = 0.1f;

    public static void Trace(Shape2D shape, List<Vector2> points)
    {
        // Clearing first means that a shape type without a branch below ends with an empty list,
        // not with the previous outline.
        points.Clear();
        if (shape.Type is Shape2D.ShapeType.Circle or Shape2D.ShapeType.Cone)
            ShapeOutline.Draw(shape, points);
        else if (shape.Type == Shape2D.ShapeType.AaRect)
            TraceRect(shape.Offset, shape.Size, points);
        else if (shape.Type == Shape2D.ShapeType.Point)
            TraceRect(shape.Offset, new(PointSize, PointSize), points);
    }

    public static void TraceRect(DMShared.Vector2 middle, DMShared.Vector2 size, List<Vector2> points)
    {
        points.Clear();
        // The signs walk around the rectangle, so that neighbours in the list share an edge and
        // the polygon does not cross itself. With middle (2, 3) and size (4, 2) the corners are
        // (0, 2), (4, 2), (4, 4) and (0, 4), before ToWorld.
        foreach (var (x, y) in ((int, int)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
        {
            var corner = BoardSpace.ToWorld(middle + new DMShared.Vector2(x * size.X / 2, y * size.Y / 2));
            points.Add(new(corner.X, corner.Y));
        }
    }
}
