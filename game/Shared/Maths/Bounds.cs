/*
 * Stores a box as its centre and half its size, and derives edges, corners and full size from
 * these on demand. Points, boxes and shapes are added through Encapsulate, whose overloads all end
 * in the one that takes two corners, which rebuilds the box with SetBottomLeftTopRight. It is a
 * mutable struct, so growing a copy leaves the source unchanged.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A box along the board's axes, from which every spatial search starts. Edges belong to it.</summary>
public record struct Bounds
{
    public Vector2 center;

    /// <summary>Half the width and half the height.</summary>
    public Vector2 extends;

    public Bounds(Vector2 center, Vector2 extends) => (this.center, this.extends) = (center, extends);

    public Bounds(Vector2 center, float extend)
        : this(center, new Vector2(extend, extend)) { }

    public Bounds(Vector2 position)
        : this(position, Vector2.Zero) { }

    /// <summary>Covers both the position and the shape.</summary>
    public Bounds(Vector2 position, Shape2D shape)
        : this(position) => Encapsulate(shape);

    public Bounds(Shape2D shape)
        : this(shape.Offset, shape) { }

    /// <summary>
    /// This is a point at the origin: encapsulating the corners (4, 4) and (6, 6) gives a box from
    /// (0, 0) to (6, 6).
    /// </summary>
    public static Bounds Empty => default;

    public readonly Vector2 Min => center - extends;
    public readonly Vector2 Max => center + extends;
    public readonly Vector2 Size => extends * 2;
    public readonly float Width => extends.X * 2;
    public readonly float Height => extends.Y * 2;
    public readonly float Left => center.X - extends.X;
    public readonly float Right => center.X + extends.X;
    public readonly float Bottom => center.Y - extends.Y;
    public readonly float Top => center.Y + extends.Y;
    /// <summary>
    /// A point or a line counts as empty, yet it can still intersect a box or lie in one.
    /// </summary>
    public readonly bool IsEmpty => extends.X <= 0 || extends.Y <= 0;

    /// <summary>
    /// On both axes the centres may be no further apart than the two half sizes together: 1 and 2
    /// still touch at a distance of 3.
    /// </summary>
    public readonly bool IntersectsWith(Bounds other) =>
        Math.Abs(center.X - other.center.X) <= extends.X + other.extends.X
        && Math.Abs(center.Y - other.center.Y) <= extends.Y + other.extends.Y;

    public readonly bool Contains(Bounds other) =>
        other.Left >= Left && other.Right <= Right && other.Top <= Top && other.Bottom >= Bottom;

    public void Encapsulate(Vector2 min, Vector2 max) =>
        SetBottomLeftTopRight(Vector2.Min(Min, min), Vector2.Max(Max, max));

    public void Encapsulate(Vector2 point) => Encapsulate(point, point);

    public void Encapsulate(Bounds other) => Encapsulate(other.Min, other.Max);

    /// <summary>A cone counts as its full circle.</summary>
    public void Encapsulate(Shape2D shape) =>
        Encapsulate(
            shape.Type switch
            {
                Shape2D.ShapeType.Point => new Bounds(shape.Offset),
                Shape2D.ShapeType.Circle or Shape2D.ShapeType.Cone => new Bounds(shape.Offset, shape.Radius),
                Shape2D.ShapeType.AaRect => new Bounds(shape.Offset, shape.Size * 0.5f),
                _ => throw new NotSupportedException($"{shape.Type} is not implemented yet"),
            }
        );

    /// <summary>
    /// The half size comes first because the centre is worked out from it: (2, 2) and (6, 4) give
    /// (2, 1), then (4, 3). Swapped corners would make it negative.
    /// </summary>
    public void SetBottomLeftTopRight(Vector2 bottomLeft, Vector2 topRight)
    {
        extends = (topRight - bottomLeft) * 0.5f;
        center = bottomLeft + extends;
    }

    public override readonly string ToString() =>
        FormattableString.Invariant($"Bounds X:{center.X}, Y:{center.Y}, Width:{Width}, Height:{Height}");
}
