/*
 * Answers overlap, distance and direction questions between two shapes, and between a line segment
 * and a shape. The queries for two shapes pick a formula by the pair of types. Overlaps and the
 * distances list each pair in one order and call themselves with the shapes swapped for the other;
 * the directions also negate the result. Rectangle tests against round shapes rest on Gap, and
 * cone tests end in ReachesIntoOpening. Apart from the segment queries that take a position,
 * offsets are used as they stand, so both shapes must be in the same space.
 */
using System.Runtime.CompilerServices;

namespace Wrenfield.Dunmarrow.DMShared;

// Tests between two world shapes. A pair that a query doesn't list is a mistake in the balance data and throws.
public partial record struct Shape2D
{
    /// <summary>Touching isn't overlapping, except for a point on a rectangle's edge.</summary>
    public static bool Overlaps(in Shape2D a, in Shape2D b) =>
        (a.Type, b.Type) switch
        {
            (ShapeType.Point, ShapeType.AaRect) => RectContains(b, a.Offset),
            (ShapeType.Point, ShapeType.Cone) => CircleOverlapsCone(a.Offset, 0, b),
            (ShapeType.Circle, ShapeType.Circle) => CentresSquared(a, b) < Square(a.Radius + b.Radius),
            (ShapeType.Circle, ShapeType.AaRect) => RectToCircle(b, a) < 0,
            (ShapeType.Circle, ShapeType.Cone) => CircleOverlapsCone(a.Offset, a.Radius, b),
            (ShapeType.AaRect, ShapeType.AaRect) => SignedGaps(a, b) is { X: < 0, Y: < 0 },
            (ShapeType.AaRect, ShapeType.Cone) => RectOverlapsCone(a, b),
            _ when a.Type > b.Type => Overlaps(b, a),
            _ => throw Unsupported(a, b),
        };

    /// <summary>
    /// The distance between the outlines; negative as far as a circle reaches into the other shape.
    /// </summary>
    public static float GetDistance(in Shape2D a, in Shape2D b) =>
        (a.Type, b.Type) switch
        {
            (ShapeType.Point or ShapeType.Circle, ShapeType.Point or ShapeType.Circle) => Vector2.Distance(
                a.Offset,
                b.Offset
            )
                - a.Radius
                - b.Radius,
            (ShapeType.Point or ShapeType.Circle, ShapeType.AaRect) => RectToCircle(b, a),
            (ShapeType.AaRect, ShapeType.AaRect) => Gaps(a, b).Length(),
            _ when a.Type > b.Type => GetDistance(b, a),
            _ => throw Unsupported(a, b),
        };

    /// <summary>A measure for comparing, not the square of <see cref="GetDistance"/>. A cone counts as its circle.</summary>
    public static float GetSquareDistance(in Shape2D a, in Shape2D b) =>
        (a.Type, b.Type) switch
        {
            (ShapeType.Point or ShapeType.Circle, ShapeType.Point or ShapeType.Circle) => CentresSquared(a, b)
                - Square(a.Radius)
                - Square(b.Radius),
            (ShapeType.Point, ShapeType.AaRect) => Gap(b, a.Offset).LengthSquared(),
            (ShapeType.Circle, ShapeType.AaRect) => SquareWithSign(RectToCircle(b, a)),
            (ShapeType.Circle, ShapeType.Cone) => CentresSquared(a, b) - Square(a.Radius + b.Radius),
            (ShapeType.AaRect, ShapeType.AaRect) => Gaps(a, b).LengthSquared(),
            (ShapeType.AaRect, ShapeType.Cone) => Gap(a, b.Offset).LengthSquared() - Square(b.Radius),
            _ when a.Type > b.Type => GetSquareDistance(b, a),
            _ => throw Unsupported(a, b),
        };

    /// <summary>The way from a's outline to b's.</summary>
    public static Vector2 GetDirection(in Shape2D a, in Shape2D b)
    {
        switch (a.Type, b.Type)
        {
            case (ShapeType.Circle, ShapeType.Circle):
                var (between, radii) = (b.Offset - a.Offset, a.Radius + b.Radius);
                // Both radii are taken off the way between the centres: centres 10 apart with
                // radii 3 and 2 leave a vector of length 5. Overlapping circles have no way to go
                // and give zero.
                return between.Length() < radii ? Vector2.Zero : between - between.NormalizeOrZero() * radii;
            case (ShapeType.AaRect, ShapeType.Circle):
                var gap = Gap(a, b.Offset);
                // The gap ends at the circle's centre, so the radius is taken off: a gap of (3, 0)
                // and a radius of 1 give (2, 0).
                return gap - gap.NormalizeOrZero() * b.Radius;
            case (ShapeType.Circle, ShapeType.AaRect):
                // Swapping the shapes turns the way round, so the sign has to be turned back.
                return -GetDirection(b, a);
            default:
                throw Unsupported(a, b);
        }
    }

    /// <summary>
    /// The direction from a to b; zero for circles with one centre and for a circle that reaches into a rectangle.
    /// </summary>
    public static Vector2 GetNormalizedDirection(in Shape2D a, in Shape2D b)
    {
        switch (a.Type, b.Type)
        {
            case (ShapeType.Circle, ShapeType.Circle):
                return (b.Offset - a.Offset).NormalizeOrZero();
            case (ShapeType.AaRect, ShapeType.Circle):
                var gap = Gap(a, b.Offset);
                // A circle that just touches still has a direction.
                return b.Radius <= gap.Length() ? gap.NormalizeOrZero() : Vector2.Zero;
            case (ShapeType.Circle, ShapeType.AaRect):
                return -GetNormalizedDirection(b, a);
            default:
                throw Unsupported(a, b);
        }
    }

    /// <summary><see cref="GetDistance"/> and <see cref="GetNormalizedDirection"/> at once, quick for two circles.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static (float Distance, Vector2 Direction) GetSeparation(in Shape2D a, in Shape2D b)
    {
        // The other pairs need both queries to know them. Two rectangles have a distance but no
        // direction, so they throw here.
        if (a.Type != ShapeType.Circle || b.Type != ShapeType.Circle)
            return (GetDistance(a, b), GetNormalizedDirection(a, b));

        // One square root serves both results. The check for length 0 keeps circles with the same
        // centre from giving NaN.
        var between = b.Offset - a.Offset;
        var length = between.Length();
        return (length - a.Radius - b.Radius, length > 0 ? between / length : Vector2.Zero);
    }

    /// <summary>
    /// The line ends at from and to. The point is projected onto it as a share of its length, held
    /// between 0 and 1 so that the nearest point stays on the segment. From (0, 0) to (4, 0) with
    /// the point (6, 3), the share 24 / 16 becomes 1, the nearest point is (4, 0) and the result is
    /// 4 + 9 = 13.
    /// </summary>
    public static float GetLinePointSquareDistance(Vector2 from, Vector2 to, Vector2 point)
    {
        var line = to - from;
        var lengthSquared = line.LengthSquared();
        // A segment of length 0 would divide 0 by 0; with share 0 it counts as the point from.
        var share = lengthSquared == 0 ? 0 : Maths.Clamp01(Vector2.Dot(point - from, line) / lengthSquared);
        return Vector2.DistanceSquared(point, from + line * share);
    }

    public static float GetLinePointDistance(Vector2 from, Vector2 to, Vector2 point) =>
        MathF.Sqrt(GetLinePointSquareDistance(from, to, point));

    /// <summary>
    /// Negative when the segment enters the circle, down to -radius when it passes through the
    /// centre.
    /// </summary>
    public static float GetLineCircleDistance(Vector2 from, Vector2 to, in Shape2D circle) =>
        GetLinePointDistance(from, to, circle.Offset) - circle.Radius;

    /// <summary>
    /// A segment that only touches the circle doesn't overlap it.
    /// </summary>
    public static bool OverlapLineCircle(in Shape2D circle, Vector2 from, Vector2 to) =>
        GetLineCircleDistance(from, to, circle) < 0;

    /// <summary>The rectangle counts as the circle around it.</summary>
    public static float GetLineRectDistance(Vector2 from, Vector2 to, in Shape2D rect) =>
        GetLinePointDistance(from, to, rect.Offset) - rect.Size.Length() * 0.5f;

    /// <summary>
    /// The position is added to the circle's offset, so a shape relative to its entity can be
    /// passed without Transform. The result has the sign of the real distance but isn't its square:
    /// 5 from the centre with radius 3 gives 25 - 9 = 16, not 4.
    /// </summary>
    public static float GetLineCircleSquareDistance(Vector2 from, Vector2 to, in Shape2D circle, Vector2 position) =>
        GetLinePointSquareDistance(from, to, position + circle.Offset) - Square(circle.Radius);

    public static float GetLineRectSquareDistance(Vector2 from, Vector2 to, in Shape2D rect, Vector2 position) =>
        GetLinePointSquareDistance(from, to, position + rect.Offset) - rect.Size.LengthSquared() * 0.5f;

    /// <summary>The point of the target's outline that faces the source.</summary>
    public static Vector2 GetCircleCircleClosestPoint(in Shape2D source, in Shape2D target) =>
        target.Offset + (source.Offset - target.Offset).NormalizeOrZero() * target.Radius;

    /// <summary>
    /// Only the source's centre counts, not its radius. A centre inside the rectangle is returned
    /// unchanged, so the result isn't always on the outline.
    /// </summary>
    public static Vector2 GetCircleRectClosestPoint(in Shape2D source, in Shape2D target) =>
        Vector2.Clamp(source.Offset, target.BotLeft, target.TopRight);

    /// <summary>
    /// All four edges belong to the rectangle.
    /// </summary>
    static bool RectContains(in Shape2D rect, Vector2 point) =>
        rect.Left <= point.X && point.X <= rect.Right && rect.Bottom <= point.Y && point.Y <= rect.Top;

    static bool CircleOverlapsCone(Vector2 centre, float radius, in Shape2D cone)
    {
        // The cheap check against the cone's full circle comes first, and ReachesIntoOpening
        // relies on it. A circle that covers the apex overlaps without an angle test, which would
        // be NaN with the centre on the apex. A point has radius 0 and can't cover the apex, so
        // one exactly there doesn't overlap.
        var distanceSquared = Vector2.DistanceSquared(centre, cone.Offset);
        return distanceSquared < Square(radius + cone.Radius)
            && (distanceSquared < Square(radius) || ReachesIntoOpening(centre, radius, cone));
    }

    /// <summary>
    /// The range is checked with the real rectangle, the opening with the circle around it: a 6 by
    /// 8 rectangle counts as radius 5 there. An apex inside the rectangle is accepted before any
    /// angle is measured.
    /// </summary>
    static bool RectOverlapsCone(in Shape2D rect, in Shape2D cone) =>
        Gap(rect, cone.Offset).Length() <= cone.Radius
        && (RectContains(rect, cone.Offset) || ReachesIntoOpening(rect.Offset, rect.Size.Length() * 0.5f, cone));

    /// <summary>
    /// Looks at the angle and the two straight sides, not at the arc, so callers must check the
    /// range first. Either the centre lies between the sides, or the circle crosses one of them.
    /// With radius 0 only the angle can succeed.
    /// </summary>
    static bool ReachesIntoOpening(Vector2 centre, float radius, in Shape2D cone)
    {
        var (apex, axis, halfAngle) = (cone.Offset, cone.RadRotation, cone.RadAngle * 0.5f);
        return Vector2.AngleBetween(centre - apex, cone.Direction) < halfAngle
            || GetLinePointDistance(apex, apex + Vector2.FromRadians(axis + halfAngle) * cone.Radius, centre) < radius
            || GetLinePointDistance(apex, apex + Vector2.FromRadians(axis - halfAngle) * cone.Radius, centre) < radius;
    }

    /// <summary>
    /// Once the centre is inside the rectangle the gap is zero, so the result stays at -radius
    /// however deep it lies.
    /// </summary>
    static float RectToCircle(in Shape2D rect, in Shape2D circle) => Gap(rect, circle.Offset).Length() - circle.Radius;

    /// <summary>The way from the nearest point of the rectangle to the point; zero inside.</summary>
    static Vector2 Gap(in Shape2D rect, Vector2 point)
    {
        // Measured from the rectangle's centre, clamping to half the size gives the nearest point.
        // For a 4 by 2 rectangle and a point 5 to the right of its centre, that is (2, 0) and the
        // gap is (3, 0).
        var (fromCentre, half) = (point - rect.Offset, rect.Size * 0.5f);
        return fromCentre - Vector2.Clamp(fromCentre, -half, half);
    }

    /// <summary>The gaps between two rectangles along each axis; negative where they overlap.</summary>
    static Vector2 SignedGaps(in Shape2D a, in Shape2D b) =>
        new Vector2(Math.Abs(a.Offset.X - b.Offset.X), Math.Abs(a.Offset.Y - b.Offset.Y)) - (a.Size + b.Size) * 0.5f;

    /// <summary>
    /// An axis on which the rectangles overlap must not add to the length: (3, -1) becomes (3, 0),
    /// which is 3 long.
    /// </summary>
    static Vector2 Gaps(in Shape2D a, in Shape2D b) => Vector2.Max(SignedGaps(a, b), Vector2.Zero);

    static float CentresSquared(in Shape2D a, in Shape2D b) => Vector2.DistanceSquared(a.Offset, b.Offset);

    static float Square(float value) => value * value;

    /// <summary>
    /// Keeps overlaps below zero, so they still sort before gaps: -2 gives -4, where Square would
    /// give 4.
    /// </summary>
    static float SquareWithSign(float value) => value * Math.Abs(value);

    /// <summary>
    /// Returns the exception instead of throwing it, so that a switch arm can throw it. After a
    /// swap the types are named in swapped order.
    /// </summary>
    static NotSupportedException Unsupported(in Shape2D a, in Shape2D b) =>
        new($"This query isn't defined between a {a.Type} and a {b.Type}.");
}
