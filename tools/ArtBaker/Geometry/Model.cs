using System.Runtime.InteropServices;

namespace Wrenfield.Dunmarrow.ArtBaker.Geometry;

public readonly record struct Lamp(Vector3 Position, Vector3 Colour, float Reach);

/// <summary>
/// A low-poly model and the vocabulary of shapes it is built from. One unit is one board cell, z points up,
/// and the origin is the pivot. Shapes stand on the ground, centred on the origin, until they are moved.
/// </summary>
public sealed class Model
{
    readonly List<Triangle> triangles = [];
    readonly List<Lamp> lamps = [];
    readonly List<Anchor> anchors = [];

    public ReadOnlySpan<Triangle> Triangles => CollectionsMarshal.AsSpan(triangles);

    public ReadOnlySpan<Lamp> Lamps => CollectionsMarshal.AsSpan(lamps);

    /// <summary>The marked places, and one for each lamp.</summary>
    public IEnumerable<Anchor> Anchors => anchors.Concat(lamps.Select(lamp => new Anchor(Anchor.Lamp, lamp.Position)));

    /// <summary>Marks a place for the views. It moves with the group that holds it.</summary>
    public void Mark(string kind, Vector3 position) => anchors.Add(new(kind, position));

    /// <summary>A point light that the light layer shows at night. It moves with the group that holds it.</summary>
    public void Light(Vector3 position, Paint colour, float reach = 2.6f, float strength = 1.2f) =>
        lamps.Add(new(position, colour.Colour.AsVector3() * strength, reach));

    /// <summary>Everything that <paramref name="build"/> adds, as one part.</summary>
    public Part Group(Action build)
    {
        (int start, int firstLamp, int firstAnchor) = (triangles.Count, lamps.Count, anchors.Count);
        build();
        return new(triangles, start, lamps, firstLamp, anchors, firstAnchor);
    }

    /// <summary>A box with cut edges that catch the light.</summary>
    public Part Box(float width, float depth, float height, float bevel = 0.035f)
    {
        int start = triangles.Count;
        Vector3 half = new(width / 2, depth / 2, height / 2);
        float cut = MathF.Min(bevel, 0.4f * MathF.Min(half.X, MathF.Min(half.Y, half.Z)) * 2);
        Vector3 inner = half - new Vector3(cut);

        // The corner of the box in the octant of the signs, drawn in from the edges of the face on the given axis.
        Vector3 Point(Vector3 signs, int axis)
        {
            Vector3 point = inner;
            point[axis] = half[axis];
            return point * signs + new Vector3(0, 0, half.Z);
        }

        for (int axis = 0; axis < 3; axis++)
        {
            int u = (axis + 1) % 3,
                v = (axis + 2) % 3;
            foreach (int side in Sides)
            {
                Vector3 Signs(int a, int b)
                {
                    Vector3 signs = default;
                    (signs[axis], signs[u], signs[v]) = (side, a, b);
                    return signs;
                }

                Outward(
                    Point(Signs(-1, -1), axis),
                    Point(Signs(1, -1), axis),
                    Point(Signs(1, 1), axis),
                    Point(Signs(-1, 1), axis),
                    half.Z
                );
                foreach (int a in Sides)
                    Outward(
                        Point(Signs(a, -1), axis),
                        Point(Signs(a, 1), axis),
                        Point(Signs(a, 1), u),
                        Point(Signs(a, -1), u),
                        half.Z
                    );
            }
        }
        foreach (int x in Sides)
        foreach (int y in Sides)
        foreach (int z in Sides)
        {
            Vector3 signs = new(x, y, z);
            Outward(Point(signs, 0), Point(signs, 1), Point(signs, 2), half.Z);
        }
        return Since(start);
    }

    /// <summary>A round column; <paramref name="top"/> is the upper radius as a share of the lower one.</summary>
    public Part Cylinder(float radius, float height, int sides = 12, float top = 1, bool smooth = false)
    {
        int start = triangles.Count;
        for (int i = 0; i < sides; i++)
        {
            (Vector3 a, Vector3 b) = (Round(i), Round(i + 1));
            (Vector3 low, Vector3 next) = (a * radius, b * radius);
            Vector3 high = low * top + Vector3.UnitZ * height,
                nextHigh = next * top + Vector3.UnitZ * height;
            float slope = radius * (1 - top) / height;
            Vector3 normalA = Vector3.Normalize(a + Vector3.UnitZ * slope),
                normalB = Vector3.Normalize(b + Vector3.UnitZ * slope);
            Side(low, next, nextHigh, normalA, normalB, normalB);
            if (top > 0)
            {
                Side(low, nextHigh, high, normalA, normalB, normalA);
                Add(Triangle.Flat(high, nextHigh, Vector3.UnitZ * height));
            }
            Add(Triangle.Flat(next, low, Vector3.Zero));
        }
        return Since(start);

        Vector3 Round(int i) => new(MathF.Cos(i * MathF.Tau / sides), MathF.Sin(i * MathF.Tau / sides), 0);

        void Side(Vector3 a, Vector3 b, Vector3 c, Vector3 na, Vector3 nb, Vector3 nc) =>
            Add(smooth ? new(new(a, na, default), new(b, nb, default), new(c, nc, default)) : Triangle.Flat(a, b, c));
    }

    public Part Cone(float radius, float height, int sides = 12) => Cylinder(radius, height, sides, 0);

    /// <summary>A smooth ball around the origin.</summary>
    public Part Ball(float radius, int detail = 2) => Sphere(radius, detail, smooth: true, 0, 0);

    /// <summary>A faceted, uneven lump around the origin: stones, leaves, smoke.</summary>
    public Part Lump(float radius, float rough, int seed, int detail = 1) =>
        Sphere(radius, detail, smooth: false, rough, seed);

    /// <summary>A beam with a rectangular section between two points.</summary>
    public Part Beam(Vector3 from, Vector3 to, float width, float thickness) =>
        Box(width, thickness, Vector3.Distance(from, to), 0.02f).Apply(Upright(from, to));

    /// <summary>A tapering limb between two points with a round end; its start is open, for joints.</summary>
    public Part Limb(Vector3 from, Vector3 to, float radius, float endRadius) =>
        Group(() =>
        {
            Cylinder(radius, Vector3.Distance(from, to), 8, endRadius / radius, smooth: true).Apply(Upright(from, to));
            Ball(endRadius, 1).At(to);
        });

    /// <summary>A solid gable: the ridge runs along x.</summary>
    public Part Gable(float width, float depth, float height)
    {
        int start = triangles.Count;
        float x = width / 2,
            y = depth / 2;
        Vector3 a = new(-x, -y, 0),
            b = new(x, -y, 0),
            c = new(x, y, 0),
            d = new(-x, y, 0),
            e = new(-x, 0, height),
            f = new(x, 0, height);
        Quad(a, b, f, e);
        Quad(c, d, e, f);
        Add(Triangle.Flat(d, a, e));
        Add(Triangle.Flat(b, c, f));
        Quad(d, c, b, a);
        return Since(start);
    }

    public Part Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        int start = triangles.Count;
        Add(Triangle.Flat(a, b, c));
        Add(Triangle.Flat(a, c, d));
        return Since(start);
    }

    /// <summary>A grid of painted points, for ground. Squares without any cover are left out.</summary>
    public Part Field(Vector2 from, Vector2 to, int steps, Func<Vector2, (float Height, Paint Paint)> point)
    {
        int start = triangles.Count;
        var corners = new Corner[steps + 1, steps + 1];
        for (int i = 0; i <= steps; i++)
        for (int j = 0; j <= steps; j++)
        {
            Vector2 at = from + (to - from) * new Vector2(i, j) / steps;
            (float height, Paint paint) = point(at);
            corners[i, j] = new(new(at, height), Vector3.UnitZ, paint);
        }
        for (int i = 0; i < steps; i++)
        for (int j = 0; j < steps; j++)
        {
            Corner a = corners[i, j],
                b = corners[i + 1, j],
                c = corners[i + 1, j + 1],
                d = corners[i, j + 1];
            if (a.Paint.Colour.W + b.Paint.Colour.W + c.Paint.Colour.W + d.Paint.Colour.W == 0)
                continue;
            Vector3 normal = Vector3.Normalize(Vector3.Cross(c.Position - a.Position, d.Position - b.Position));
            Add(new(a with { Normal = normal }, b with { Normal = normal }, c with { Normal = normal }));
            Add(new(a with { Normal = normal }, c with { Normal = normal }, d with { Normal = normal }));
        }
        return Since(start);
    }

    /// <summary>One blade of grass: a thin triangle that bends towards its tip and is lit like the ground.</summary>
    public Part Blade(Vector3 foot, Vector3 tip, float width)
    {
        int start = triangles.Count;
        Vector3 side = Vector3.Normalize(new Vector3(1, -1, 0)) * width / 2;
        Vector3 middle = Vector3.Lerp(foot, tip, 0.55f) + Vector3.UnitZ * 0.12f * (tip.Z - foot.Z);
        Quad(foot - side, foot + side, middle + side * 0.8f, middle - side * 0.8f);
        Add(Triangle.Flat(middle - side * 0.8f, middle + side * 0.8f, tip));
        return Since(start).Change(corner => corner with { Normal = Vector3.UnitZ });
    }

    void Add(Triangle triangle) => triangles.Add(triangle);

    Part Since(int start) => new(triangles, start, lamps, lamps.Count, anchors, anchors.Count);

    void Outward(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float middle)
    {
        Outward(a, b, c, middle);
        Outward(a, c, d, middle);
    }

    void Outward(Vector3 a, Vector3 b, Vector3 c, float middle)
    {
        Vector3 away = (a + b + c) / 3 - new Vector3(0, 0, middle);
        Add(Vector3.Dot(Vector3.Cross(b - a, c - a), away) >= 0 ? Triangle.Flat(a, b, c) : Triangle.Flat(a, c, b));
    }

    Part Sphere(float radius, int detail, bool smooth, float rough, int seed)
    {
        int start = triangles.Count;
        foreach ((Vector3 a, Vector3 b, Vector3 c) in Icosphere.Faces(detail))
            Add(smooth ? new(Round(a), Round(b), Round(c)) : Triangle.Flat(Bump(a), Bump(b), Bump(c)));
        return Since(start);

        Corner Round(Vector3 point) => new(point * radius, point, default);

        Vector3 Bump(Vector3 point) =>
            point
            * radius
            * (
                1
                + rough
                    * (
                        2
                            * Noise.Hash(
                                (int)MathF.Round(point.X * 512),
                                (int)MathF.Round(point.Y * 512 + point.Z * 4096),
                                seed
                            )
                        - 1
                    )
            );
    }

    static Matrix4x4 Upright(Vector3 from, Vector3 to)
    {
        Vector3 up = Vector3.Normalize(to - from);
        Vector3 side = Vector3.Cross(MathF.Abs(up.Z) > 0.99f ? Vector3.UnitX : Vector3.UnitZ, up);
        side = Vector3.Normalize(side);
        Vector3 ahead = Vector3.Cross(up, side);
        return Matrix4x4.Create(new Vector4(side, 0), new(ahead, 0), new(up, 0), new(from, 1));
    }
}
