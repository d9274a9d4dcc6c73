using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Eight = System.Runtime.Intrinsics.Vector256<float>;

namespace Wrenfield.Dunmarrow.ArtBaker.Rendering;

/// <summary>
/// Tells whether something stands in the way of a ray, through a tree of bounding boxes. A node has eight boxes and
/// a leaf eight triangles, which the processor tests at once.
/// </summary>
sealed class Tracer
{
    const int Lanes = 8;
    const int MostOpenNodes = 256;

    /// <summary>Eight points or directions.</summary>
    struct Bundle(Eight x, Eight y, Eight z)
    {
        public Eight X = x,
            Y = y,
            Z = z;

        public Bundle(Vector3 all)
            : this(Vector256.Create(all.X), Vector256.Create(all.Y), Vector256.Create(all.Z)) { }

        public void Set(int lane, Vector3 value) =>
            (X, Y, Z) = (X.WithElement(lane, value.X), Y.WithElement(lane, value.Y), Z.WithElement(lane, value.Z));

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public readonly Bundle Minus(in Bundle other) => new(X - other.X, Y - other.Y, Z - other.Z);

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public readonly Bundle Times(in Bundle other) => new(X * other.X, Y * other.Y, Z * other.Z);

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public readonly Eight Dot(in Bundle other) => X * other.X + Y * other.Y + Z * other.Z;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public readonly Bundle Cross(in Bundle other) =>
            new(Y * other.Z - Z * other.Y, Z * other.X - X * other.Z, X * other.Y - Y * other.X);
    }

    struct Node
    {
        public Bundle Low,
            High;
        public InlineArray8<int> Children; // a node, or the complement of a leaf
        public uint Used; // one bit for each child
    }

    struct Leaf
    {
        public Bundle A,
            Ab,
            Ac;
    }

    readonly record struct Box(Vector3 Low, Vector3 High)
    {
        public static readonly Box Empty = new(new(float.MaxValue), new(float.MinValue));

        public Vector3 Middle => (Low + High) / 2;

        public float Surface => Vector3.Dot(High - Low, Vector3.Shuffle(High - Low, 1, 2, 0));

        public Box With(Box other) => new(Vector3.MinNative(Low, other.Low), Vector3.MaxNative(High, other.High));
    }

    readonly record struct Facet(Box Box, int Triangle);

    readonly Node[] nodes;
    readonly Leaf[] leaves;

    public Tracer(ReadOnlySpan<Triangle> triangles)
    {
        var facets = new Facet[triangles.Length];
        for (int i = 0; i < facets.Length; i++)
        {
            (Vector3 a, Vector3 b, Vector3 c) = (
                triangles[i].A.Position,
                triangles[i].B.Position,
                triangles[i].C.Position
            );
            facets[i] = new(new Box(a, a).With(new(b, b)).With(new(c, c)), i);
        }
        List<Node> allNodes = [];
        List<Leaf> allLeaves = new(facets.Length / 4);
        AddNode(facets, triangles, allNodes, allLeaves);
        (nodes, leaves) = ([.. allNodes], [.. allLeaves]);
    }

    /// <summary>The distance to a shape in the way, not always the nearest one, or infinity when the way is free.</summary>
    [SkipLocalsInit]
    public float Meet(Vector3 origin, Vector3 direction, float reach)
    {
        Span<int> open = stackalloc int[MostOpenNodes];
        int count = 0;
        open[count++] = 0;
        Bundle start = new(origin),
            way = new(direction),
            inverse = new(Vector3.One / direction);
        Eight limit = Vector256.Create(reach);
        while (count > 0)
        {
            int index = open[--count];
            if (index < 0)
            {
                float distance = Distance(leaves[~index], start, way, limit);
                if (distance < reach)
                    return distance;
                continue;
            }
            ref readonly Node node = ref nodes[index];
            for (uint met = Met(node, start, inverse, limit); met != 0; met &= met - 1)
                open[count++] = node.Children[BitOperations.TrailingZeroCount(met)];
        }
        return float.PositiveInfinity;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static uint Met(in Node node, in Bundle origin, in Bundle inverse, Eight reach)
    {
        Bundle a = node.Low.Minus(origin).Times(inverse),
            b = node.High.Minus(origin).Times(inverse);
        Eight enter = Vector256.MaxNative(
            Vector256.MaxNative(Vector256.MinNative(a.X, b.X), Vector256.MinNative(a.Y, b.Y)),
            Vector256.MaxNative(Vector256.MinNative(a.Z, b.Z), Eight.Zero)
        );
        Eight leave = Vector256.MinNative(
            Vector256.MinNative(Vector256.MaxNative(a.X, b.X), Vector256.MaxNative(a.Y, b.Y)),
            Vector256.MinNative(Vector256.MaxNative(a.Z, b.Z), reach)
        );
        return Vector256.LessThanOrEqual(enter, leave).ExtractMostSignificantBits() & node.Used;
    }

    // An empty lane divides zero by zero, and fails every comparison.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Distance(in Leaf leaf, in Bundle origin, in Bundle direction, Eight reach)
    {
        Bundle p = direction.Cross(leaf.Ac),
            t = origin.Minus(leaf.A),
            q = t.Cross(leaf.Ab);
        Eight scale = Eight.One / leaf.Ab.Dot(p);
        Eight u = t.Dot(p) * scale,
            v = direction.Dot(q) * scale,
            distances = leaf.Ac.Dot(q) * scale;
        Eight hits =
            Vector256.GreaterThanOrEqual(u, Eight.Zero)
            & Vector256.GreaterThanOrEqual(v, Eight.Zero)
            & Vector256.LessThanOrEqual(u + v, Eight.One)
            & Vector256.GreaterThan(distances, Eight.Zero)
            & Vector256.LessThan(distances, reach);
        float nearest = float.PositiveInfinity;
        for (uint met = hits.ExtractMostSignificantBits(); met != 0; met &= met - 1)
            nearest = MathF.Min(nearest, distances[BitOperations.TrailingZeroCount(met)]);
        return nearest;
    }

    static int AddNode(
        ArraySegment<Facet> facets,
        ReadOnlySpan<Triangle> triangles,
        List<Node> nodes,
        List<Leaf> leaves
    )
    {
        List<ArraySegment<Facet>> groups = [facets];
        while (groups.Count < Lanes && groups.MaxBy(group => group.Count) is { Count: > Lanes } largest)
        {
            int cut = Divide(largest);
            groups.Remove(largest);
            groups.AddRange(largest[..cut], largest[cut..]);
        }

        int index = nodes.Count;
        nodes.Add(default);
        Node node = new() { Used = (1u << groups.Count) - 1 };
        for (int lane = 0; lane < groups.Count; lane++)
        {
            Box box = Box.Empty;
            foreach (Facet facet in groups[lane].AsSpan())
                box = box.With(facet.Box);
            node.Low.Set(lane, box.Low);
            node.High.Set(lane, box.High);
            node.Children[lane] =
                groups[lane].Count > Lanes
                    ? AddNode(groups[lane], triangles, nodes, leaves)
                    : ~AddLeaf(groups[lane], triangles, leaves);
        }
        nodes[index] = node;
        return index;
    }

    static int AddLeaf(ReadOnlySpan<Facet> facets, ReadOnlySpan<Triangle> triangles, List<Leaf> leaves)
    {
        Leaf leaf = default;
        for (int lane = 0; lane < facets.Length; lane++)
        {
            ref readonly Triangle triangle = ref triangles[facets[lane].Triangle];
            leaf.A.Set(lane, triangle.A.Position);
            leaf.Ab.Set(lane, triangle.B.Position - triangle.A.Position);
            leaf.Ac.Set(lane, triangle.C.Position - triangle.A.Position);
        }
        leaves.Add(leaf);
        return leaves.Count - 1;
    }

    /// <summary>Parts the facets where both boxes stay small for what they hold, and tells how many come first.</summary>
    static int Divide(Span<Facet> facets)
    {
        const int slices = 8;
        Box middles = Box.Empty;
        foreach (ref readonly Facet facet in facets)
            middles = middles.With(new(facet.Box.Middle, facet.Box.Middle));
        Vector3 scale = new Vector3(slices - 0.01f) / (middles.High - middles.Low + new Vector3(1e-6f));

        Span<Box> boxes = stackalloc Box[slices];
        Span<int> counts = stackalloc int[slices];
        Span<float> behind = stackalloc float[slices];
        (int bestAxis, int bestSlice, float least) = (-1, 0, float.MaxValue);
        for (int axis = 0; axis < 3; axis++)
        {
            boxes.Fill(Box.Empty);
            counts.Clear();
            foreach (ref readonly Facet facet in facets)
            {
                int slice = SliceOf(facet, axis);
                boxes[slice] = boxes[slice].With(facet.Box);
                counts[slice]++;
            }
            (Box box, int count) = (Box.Empty, 0);
            for (int slice = slices - 1; slice > 0; slice--)
                behind[slice] = (box = box.With(boxes[slice])).Surface * (count += counts[slice]);
            (box, count) = (Box.Empty, 0);
            for (int slice = 1; slice < slices; slice++)
            {
                float cost = (box = box.With(boxes[slice - 1])).Surface * (count += counts[slice - 1]) + behind[slice];
                if (count > 0 && count < facets.Length && cost < least)
                    (bestAxis, bestSlice, least) = (axis, slice, cost);
            }
        }
        if (bestAxis < 0)
            return facets.Length / 2;

        int first = 0;
        for (int i = 0; i < facets.Length; i++)
            if (SliceOf(facets[i], bestAxis) < bestSlice)
            {
                (facets[first], facets[i]) = (facets[i], facets[first]);
                first++;
            }
        return first;

        int SliceOf(in Facet facet, int axis) => (int)((facet.Box.Middle - middles.Low) * scale)[axis];
    }
}
