namespace Wrenfield.Dunmarrow.ArtBaker.Rendering;

/// <summary>Tells whether something stands in the way of a ray, through a tree of bounding boxes.</summary>
sealed class Tracer
{
    const int LeafSize = 4;
    const int MaximumDepth = 96;

    struct Node
    {
        public Vector4 Low,
            High; // the fourth parts keep hits in front of the ray: 0 and infinity
        public int First; // first facet of a leaf, or the left child; the right child follows it
        public int Count; // 0 for inner nodes
        public int Axis; // along which the left child lies before the right one
    }

    readonly record struct Facet(Vector3 A, Vector3 Ab, Vector3 Ac);

    readonly Node[] nodes;
    readonly Facet[] facets;
    int used = 1;

    public Tracer(ReadOnlySpan<Triangle> triangles)
    {
        facets = new Facet[triangles.Length];
        for (int i = 0; i < facets.Length; i++)
        {
            Vector3 a = triangles[i].A.Position;
            facets[i] = new(a, triangles[i].B.Position - a, triangles[i].C.Position - a);
        }
        nodes = new Node[Math.Max(1, 2 * facets.Length)];
        Split(0, 0, facets.Length);
    }

    /// <summary>The distance to a shape in the way, not always the nearest one, or infinity when the way is free.</summary>
    public float Meet(Vector3 origin, Vector3 direction, float reach)
    {
        Span<int> open = stackalloc int[MaximumDepth];
        int count = 0;
        open[count++] = 0;
        Vector4 start = new(origin, 0),
            inverse = new(Vector3.One / direction, 1);
        while (count > 0)
        {
            ref readonly Node node = ref nodes[open[--count]];
            if (!Meets(node, start, inverse, reach))
                continue;
            if (node.Count == 0)
            {
                int near = direction[node.Axis] > 0 ? 0 : 1;
                open[count++] = node.First + 1 - near;
                open[count++] = node.First + near;
                continue;
            }
            foreach (ref readonly Facet facet in facets.AsSpan(node.First, node.Count))
            {
                float distance = Distance(facet, origin, direction);
                if (distance < reach)
                    return distance;
            }
        }
        return float.PositiveInfinity;
    }

    static bool Meets(in Node node, Vector4 origin, Vector4 inverse, float reach)
    {
        Vector4 a = (node.Low - origin) * inverse,
            b = (node.High - origin) * inverse;
        Vector4 near = Vector4.MinNative(a, b),
            far = Vector4.MaxNative(a, b);
        float enter = float.MaxNative(float.MaxNative(near.X, near.Y), float.MaxNative(near.Z, near.W));
        float leave = float.MinNative(float.MinNative(far.X, far.Y), float.MinNative(far.Z, far.W));
        return leave >= enter && enter < reach;
    }

    static float Distance(in Facet facet, Vector3 origin, Vector3 direction)
    {
        Vector3 p = Vector3.Cross(direction, facet.Ac);
        float determinant = Vector3.Dot(facet.Ab, p);
        if (MathF.Abs(determinant) < 1e-9f)
            return float.PositiveInfinity;
        Vector3 t = (origin - facet.A) / determinant;
        float u = Vector3.Dot(t, p);
        if (u < 0 || u > 1)
            return float.PositiveInfinity;
        Vector3 q = Vector3.Cross(t, facet.Ab);
        float v = Vector3.Dot(direction, q),
            distance = Vector3.Dot(facet.Ac, q);
        return v < 0 || u + v > 1 || distance <= 0 ? float.PositiveInfinity : distance;
    }

    void Split(int index, int first, int count)
    {
        Vector3 low = new(float.MaxValue),
            high = new(float.MinValue),
            middleLow = low,
            middleHigh = high;
        foreach (ref readonly Facet facet in facets.AsSpan(first, count))
        {
            Grow(facet, ref low, ref high);
            middleLow = Vector3.Min(middleLow, Middle(facet));
            middleHigh = Vector3.Max(middleHigh, Middle(facet));
        }
        nodes[index] = new()
        {
            Low = new(low, 0),
            High = new(high, float.PositiveInfinity),
            First = first,
            Count = count,
        };
        if (count <= LeafSize)
            return;

        Vector3 size = middleHigh - middleLow;
        int axis =
            size.X > size.Y && size.X > size.Z ? 0
            : size.Y > size.Z ? 1
            : 2;
        facets.AsSpan(first, count).Sort((one, other) => Middle(one)[axis].CompareTo(Middle(other)[axis]));
        int child = used;
        used += 2;
        (nodes[index].First, nodes[index].Count, nodes[index].Axis) = (child, 0, axis);
        int left = Divide(facets.AsSpan(first, count));
        Split(child, first, left);
        Split(child + 1, first + left, count - left);
    }

    /// <summary>Finds the cut through sorted facets that keeps both boxes small for what they hold.</summary>
    static int Divide(ReadOnlySpan<Facet> sorted)
    {
        var right = new float[sorted.Length];
        Vector3 low = new(float.MaxValue),
            high = new(float.MinValue);
        for (int i = sorted.Length - 1; i > 0; i--)
            right[i] = Grow(sorted[i], ref low, ref high) * (sorted.Length - i);

        (low, high) = (new(float.MaxValue), new(float.MinValue));
        (int best, float least) = (sorted.Length / 2, float.MaxValue);
        for (int i = 1; i < sorted.Length; i++)
        {
            float cost = Grow(sorted[i - 1], ref low, ref high) * i + right[i];
            if (cost < least)
                (best, least) = (i, cost);
        }
        return best;
    }

    /// <summary>Widens a box by a facet and returns its surface.</summary>
    static float Grow(in Facet facet, ref Vector3 low, ref Vector3 high)
    {
        Vector3 b = facet.A + facet.Ab,
            c = facet.A + facet.Ac;
        low = Vector3.Min(low, Vector3.Min(facet.A, Vector3.Min(b, c)));
        high = Vector3.Max(high, Vector3.Max(facet.A, Vector3.Max(b, c)));
        Vector3 size = high - low;
        return size.X * size.Y + size.Y * size.Z + size.Z * size.X;
    }

    static Vector3 Middle(in Facet facet) => facet.A + (facet.Ab + facet.Ac) / 3;
}
