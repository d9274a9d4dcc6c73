namespace Wrenfield.Dunmarrow.ArtBaker.Rendering;

/// <summary>What a sample sees: a triangle, the place on it, and how far it lies along the view.</summary>
readonly record struct Hit(int Triangle, float Depth, float U, float V)
{
    public static readonly Hit None = new(-1, float.PositiveInfinity, 0, 0);

    public bool Found => Triangle >= 0;
}

static class Raster
{
    /// <summary>Fills a grid of samples with the nearest triangles.</summary>
    public static Hit[] Fill(ReadOnlySpan<Triangle> triangles, Func<Vector3, Vector2> toSample, int columns, int rows)
    {
        var hits = new Hit[columns * rows];
        Array.Fill(hits, Hit.None);
        for (int index = 0; index < triangles.Length; index++)
        {
            (Vector3 one, Vector3 two, Vector3 three) = (
                triangles[index].A.Position,
                triangles[index].B.Position,
                triangles[index].C.Position
            );
            Vector2 a = toSample(one),
                ab = toSample(two) - a,
                ac = toSample(three) - a;
            float area = ab.X * ac.Y - ab.Y * ac.X;
            if (MathF.Abs(area) < 1e-6f)
                continue;

            float depth = Vector3.Dot(one, View.Forward);
            float depthU = Vector3.Dot(two, View.Forward) - depth,
                depthV = Vector3.Dot(three, View.Forward) - depth;
            Vector2 low = a + Vector2.Min(Vector2.Zero, Vector2.Min(ab, ac)),
                high = a + Vector2.Max(Vector2.Zero, Vector2.Max(ab, ac));
            for (int y = (int)MathF.Ceiling(low.Y - 0.5f); y + 0.5f <= high.Y; y++)
            for (int x = (int)MathF.Ceiling(low.X - 0.5f); x + 0.5f <= high.X; x++)
            {
                float dx = x + 0.5f - a.X,
                    dy = y + 0.5f - a.Y;
                float u = (dx * ac.Y - dy * ac.X) / area,
                    v = (ab.X * dy - ab.Y * dx) / area;
                float distance = depth + u * depthU + v * depthV;
                if (u >= 0 && v >= 0 && u + v <= 1 && distance < hits[y * columns + x].Depth)
                    hits[y * columns + x] = new(index, distance, u, v);
            }
        }
        return hits;
    }
}
