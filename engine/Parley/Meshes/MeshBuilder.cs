namespace Parley;

/// <summary>Collects upright rectangles into one mesh.</summary>
sealed class MeshBuilder
{
    readonly List<Vector3> vertices = [];
    readonly List<Vector3> normals = [];
    readonly List<Vector4> uvs = [];
    readonly List<int> triangles = [];

    public Mesh ToMesh()
    {
        var mesh = new Mesh
        {
            Vertices = [.. vertices],
            Normals = [.. normals],
            SubMeshes = { triangles.ToArray() },
        };
        mesh.SetUVs(0, [.. uvs]);
        return mesh;
    }

    /// <param name="corners">Clockwise from the lower left.</param>
    /// <param name="scale">Of the corners.</param>
    /// <param name="normal">Towards the viewer.</param>
    /// <param name="uvMin">For the first corner.</param>
    /// <param name="uvMax">For the third.</param>
    public void PushFace(ReadOnlySpan<Vector3> corners, float scale, Vector3 normal, Vector2 uvMin, Vector2 uvMax)
    {
        var first = vertices.Count;
        foreach (var corner in corners)
        {
            vertices.Add(corner * scale);
            normals.Add(normal);
        }
        uvs.AddRange([new(uvMin, 0, 0), new(uvMin.X, uvMax.Y, 0, 0), new(uvMax, 0, 0), new(uvMax.X, uvMin.Y, 0, 0)]);
        triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }

    /// <param name="a">The lower left corner.</param>
    /// <param name="b">The upper right one.</param>
    /// <param name="uvA">For the lower left corner.</param>
    /// <param name="uvB">For the upper right one.</param>
    public void PushQuad(Vector3 a, Vector3 b, Vector2 uvA, Vector2 uvB)
    {
        var normal = MathUtils.Normalize(new(b.Z - a.Z, 0, a.X - b.X));
        PushFace([a, a with { Y = b.Y }, b, b with { Y = a.Y }], 1, normal, uvA, uvB);
    }

    /// <summary>A part of an upright cylinder, from the angle <paramref name="start"/> on. Angles are radians.</summary>
    public void PushBend(
        float offset,
        float extentY,
        float sweep,
        float start,
        float radius,
        int segments,
        Vector2 uvMin,
        Vector2 uvMax
    )
    {
        for (var i = 0; i < segments; i++)
        {
            var (from, to) = ((float)i / segments, (float)(i + 1) / segments);
            PushQuad(
                Point(from, -extentY),
                Point(to, extentY),
                uvMin with
                {
                    X = float.Lerp(uvMin.X, uvMax.X, from),
                },
                uvMax with
                {
                    X = float.Lerp(uvMin.X, uvMax.X, to),
                }
            );
        }

        Vector3 Point(float share, float y)
        {
            var (sin, cos) = MathF.SinCos(share * sweep + start);
            return new(cos * radius + offset, y, (sin + 1) * radius);
        }
    }
}
