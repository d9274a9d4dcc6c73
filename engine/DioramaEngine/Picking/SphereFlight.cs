/*
 * Works out where a flying sphere first touches a triangle. MeshCollider asks StartsAt first and
 * calls To only if the sphere does not touch yet. To tries the face, then falls back on the edges
 * and corners, where the sphere's middle is treated as a point that flies against shapes as thick
 * as the radius. Direction must have length 1, since the results are read as distances.
 */
using System.Numerics;

namespace DioramaEngine;

/// <param name="Collider">What was hit.</param>
/// <param name="Point">Where the sphere touches it.</param>
/// <param name="Normal">Of length 1, towards the sphere.</param>
/// <param name="Distance">How far the sphere flew.</param>
public readonly record struct SphereHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);

/// <summary>A sphere on its way along a direction of length 1.</summary>
readonly record struct SphereFlight(Vector3 Origin, float Radius, Vector3 Direction)
{
    // A sphere that was put against a surface counts as touching it.
    const float Slack = 1e-4f;

    public bool StartsAt(Vector3 a, Vector3 b, Vector3 c) =>
        Vector3.Distance(Origin, Nearest(a, b, c)) <= Radius + Slack;

    /// <summary>Where it first touches the triangle: its face, or else one of its edges and corners.</summary>
    public SphereHit? To(Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        if (normal.LengthSquared() > 0)
        {
            normal = Vector3.Normalize(normal);
            var height = Vector3.Dot(normal, Origin - a);
            // The normal is turned to the sphere's side, so a triangle can be hit from both sides.
            if (height < 0)
                (normal, height) = (-normal, -height);
            var approach = -Vector3.Dot(normal, Direction);
            // The height shrinks by approach for each unit flown. From height 5 with radius 1, a
            // straight flight touches after 4 units, and one with approach 0.5 after 8.
            if (approach > 0 && (height - Radius) / approach is >= 0 and var distance)
            {
                var touched = Origin + Direction * distance - normal * Radius;
                // The sphere meets the plane here, but the triangle only if the nearest point of
                // it is the same one, give or take rounding.
                if (Vector3.Distance(touched, Nearest(touched, a, b, c)) <= Slack)
                    return new(null!, touched, normal, distance);
            }
        }

        var steps = float.PositiveInfinity;
        // Each corner starts just one of the three edges, so testing the starts covers them all.
        foreach (var (from, to) in (ReadOnlySpan<(Vector3, Vector3)>)[(a, b), (b, c), (c, a)])
            steps = MathF.Min(steps, MathF.Min(ToEdge(from, to), ToCorner(from)));
        if (!float.IsFinite(steps))
            return null;

        var center = Origin + Direction * steps;
        var point = Nearest(center, a, b, c);
        return new(null!, point, Vector3.Normalize(center - point), steps);
    }

    /// <summary>
    /// The smaller root of a * t * t + 2 * b * t + c = 0, which is where the middle enters the
    /// shape. For a corner 5 ahead and radius 1, b is -5 and c is 24, so t is 5 - 1 = 4. An entry
    /// that lies behind the start counts as a miss.
    /// </summary>
    static float First(float a, float b, float c)
    {
        var root = b * b - a * c;
        return a > 0 && root >= 0 && (-b - MathF.Sqrt(root)) / a is >= 0 and var steps ? steps : float.PositiveInfinity;
    }

    static Vector3 OnEdge(Vector3 point, Vector3 from, Vector3 to)
    {
        var edge = to - from;
        var share = edge == Vector3.Zero ? 0 : Vector3.Dot(point - from, edge) / edge.LengthSquared();
        return from + edge * Math.Clamp(share, 0, 1);
    }

    static Vector3 Nearest(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        // Inside all three edges, the nearest point is the foot of the perpendicular. A triangle
        // without area would pass the three tests with zeros, so its normal is checked before the
        // division.
        if (
            Vector3.Dot(Vector3.Cross(b - a, point - a), normal) >= 0
            && Vector3.Dot(Vector3.Cross(c - b, point - b), normal) >= 0
            && Vector3.Dot(Vector3.Cross(a - c, point - c), normal) >= 0
            && normal != Vector3.Zero
        )
            return point - normal * (Vector3.Dot(point - a, normal) / normal.LengthSquared());

        var nearest = OnEdge(point, a, b);
        foreach (var other in (ReadOnlySpan<Vector3>)[OnEdge(point, b, c), OnEdge(point, c, a)])
        {
            if (Vector3.DistanceSquared(point, other) < Vector3.DistanceSquared(point, nearest))
                nearest = other;
        }
        return nearest;
    }

    Vector3 Nearest(Vector3 a, Vector3 b, Vector3 c) => Nearest(Origin, a, b, c);

    float ToCorner(Vector3 corner)
    {
        var away = Origin - corner;
        return First(1, Vector3.Dot(away, Direction), away.LengthSquared() - Radius * Radius);
    }

    // The edge is a cylinder for the sphere's middle. Its round ends are the corners.
    float ToEdge(Vector3 from, Vector3 to)
    {
        var axis = to - from;
        if (axis == Vector3.Zero)
            return float.PositiveInfinity;

        var (length, unit) = (axis.Length(), Vector3.Normalize(axis));
        var (away, course) = (Origin - from, Direction);
        // Taking out the parts along the edge leaves a flat problem: a point flying towards a
        // circle. A flight parallel to the edge leaves sideways at zero, which First reports as a
        // miss.
        var (across, sideways) = (away - unit * Vector3.Dot(away, unit), course - unit * Vector3.Dot(course, unit));
        var steps = First(
            sideways.LengthSquared(),
            Vector3.Dot(across, sideways),
            across.LengthSquared() - Radius * Radius
        );
        // The cylinder has no end of its own, so a touch beyond either end of the edge is dropped
        // and left to ToCorner.
        return
            float.IsFinite(steps) && Vector3.Dot(away + course * steps, unit) is >= 0 and var along && along <= length
            ? steps
            : float.PositiveInfinity;
    }
}
