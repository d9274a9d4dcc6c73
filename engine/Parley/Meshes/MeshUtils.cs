namespace Parley;

/// <summary>Reads and builds the meshes of advertisements.</summary>
public static class MeshUtils
{
    public const int CubeSideCount = 6;

    /// <summary>The shift from a side's bit to that of its inside.</summary>
    public const int InsideShift = CubeSideCount;

    /// <summary>The direction in which each side looks, outwards.</summary>
    public static readonly Vector3[] CubeNormals =
    [
        -Vector3.UnitZ,
        Vector3.UnitZ,
        -Vector3.UnitX,
        Vector3.UnitX,
        Vector3.UnitY,
        -Vector3.UnitY,
    ];

    /// <summary>The axis of each side's normal: 0 for x, 1 for y, 2 for z.</summary>
    public static readonly int[] CubeNormalCoordinateIndices = [2, 2, 0, 0, 1, 1];

    /// <summary>The numbers of each side's four corners, clockwise as seen from outside.</summary>
    public static readonly int[] CubeFaces =
    [
        .. (int[])[0, 1, 2, 3],
        .. (int[])[4, 5, 6, 7],
        .. (int[])[7, 6, 1, 0],
        .. (int[])[3, 2, 5, 4],
        .. (int[])[1, 6, 5, 2],
        .. (int[])[7, 0, 3, 4],
    ];

    /// <summary>The corners of <see cref="CubeFaces"/>, as points of a box from -1 to 1.</summary>
    public static readonly Vector3[] CubeVertices = CreateCubeVertices();

    /// <summary>
    /// Which sides of its box the mesh covers, inside or outside, with triangles that are turned away from the side by
    /// no more than that many degrees.
    /// </summary>
    public static int ApproximateCubeSideFlags(Mesh mesh, float maxAngleDifference)
    {
        RequireReadable(mesh);
        var (vertices, triangles) = (mesh.Vertices, mesh.Triangles);
        if (vertices is null)
            throw new ArgumentException("mesh's vertices is null.", nameof(mesh));
        if (triangles.Length % 3 != 0)
            throw new ArgumentException("mesh's triangles are malformed.", nameof(mesh));

        var corners = new Vector3[MathUtils.BoundsCornerCount];
        MathUtils.GetBoundsCorners(mesh.Bounds, corners);
        var flags = 0;
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            if (Math.Max(a, Math.Max(b, c)) >= vertices.Length)
                Log.Warning($"Triangle ({a},{b},{c}) is out of vertex range ({vertices.Length} vertices).");
            else
                flags |= SidesOf(vertices[a], vertices[b], vertices[c]);
        }
        return flags;

        int SidesOf(Vector3 a, Vector3 b, Vector3 c)
        {
            var (sides, normal) = (0, MathUtils.Normalize(Vector3.Cross(b - a, c - a)));
            for (var side = 0; side < CubeSideCount; side++)
            {
                if (MathUtils.GetAngleBetweenUnitVectors(normal, CubeNormals[side]) > maxAngleDifference)
                    continue;

                var (axis, opposite) = (CubeNormalCoordinateIndices[side], GetOppositeCubeNormalIndex(side));
                var (middle, extent) = (((a + b + c) / 3)[axis], mesh.Bounds.Extents[axis]);
                if (MathF.Abs(middle - corners[CubeFaces[4 * side]][axis]) <= extent)
                    sides |= 1 << side;
                if (MathF.Abs(middle - corners[CubeFaces[4 * opposite]][axis]) <= extent)
                    sides |= 1 << InsideShift + opposite;
            }
            return sides;
        }
    }

    public static int GetOppositeCubeNormalIndex(int index) => index ^ 1;

    /// <summary>Creates an upright rectangle that is seen from where z is less.</summary>
    public static Mesh CreateQuadMesh(Vector2 extents, Vector2 uvMin, Vector2 uvMax)
    {
        var builder = new MeshBuilder();
        builder.PushQuad(new(-extents, 0), new(extents, 0), uvMin, uvMax);
        return builder.ToMesh();
    }

    public static Mesh CreateCubeSidesMesh(CubeSideFlags sideFlags, float extents, Vector2 uvMin, Vector2 uvMax)
    {
        var builder = new MeshBuilder();
        for (var side = 0; side < CubeSideCount; side++)
        {
            if (sideFlags > 0 && ((int)sideFlags & 1 << side) != 0)
                builder.PushFace(CubeVertices.AsSpan(4 * side, 4), extents, CubeNormals[side], uvMin, uvMax);
        }
        return builder.ToMesh();
    }

    /// <summary>An upright panel whose left and right ends curve away.</summary>
    /// <param name="extents">Half its width and height.</param>
    /// <param name="uvRegion">Its place in the texture: the least corner, then the size.</param>
    /// <param name="radius">Of the bends, as a share of the width up to a half.</param>
    /// <param name="angle">How far each end turns, up to 90 degrees.</param>
    /// <param name="smoothness">How many rectangles make a bend.</param>
    /// <param name="bendDirection">Below 0, the ends come towards the viewer.</param>
    public static Mesh CreateBentMesh(
        Vector2 extents,
        Vector4 uvRegion,
        float radius,
        float angle,
        int smoothness,
        float bendDirection
    )
    {
        angle = Math.Clamp(angle, 0, 90);
        smoothness = Math.Max(1, smoothness);
        var sign = bendDirection >= 0 ? 1 : -1;
        var bend = extents.X * Math.Clamp(radius, 0, 0.5f) * 2;
        var flat = extents.X - angle / 90 * bend;
        var signedRadius = bend * sign / (MathF.PI / 2);

        var (uvMin, uvMax) = (
            new Vector2(uvRegion.X, uvRegion.Y),
            new Vector2(uvRegion.X + uvRegion.Z, uvRegion.Y + uvRegion.W)
        );
        var uvMiddle = (uvMin.X + uvMax.X) * 0.5f;
        var uvFlat = uvRegion.Z * (flat / extents.X) * 0.5f;
        var builder = new MeshBuilder();
        if (!MathUtils.IsApproximatelyZero(flat))
            builder.PushQuad(
                new(-flat, -extents.Y, 0),
                new(flat, extents.Y, 0),
                uvMin with
                {
                    X = uvMiddle - uvFlat,
                },
                uvMax with
                {
                    X = uvMiddle + uvFlat,
                }
            );
        if (!MathUtils.IsApproximatelyZero(signedRadius) && !MathUtils.IsApproximatelyZero(angle))
        {
            var (sweep, start) = (float.DegreesToRadians(sign * angle), float.DegreesToRadians(270));
            var (left, right) = (uvMax with { X = uvMiddle - uvFlat }, uvMin with { X = uvMiddle + uvFlat });
            builder.PushBend(-flat, extents.Y, sweep, start - sweep, signedRadius, smoothness, uvMin, left);
            builder.PushBend(flat, extents.Y, sweep, start, signedRadius, smoothness, right, uvMax);
        }
        return builder.ToMesh();
    }

    /// <summary>Copies the mesh, with all its parts joined into one.</summary>
    public static Mesh CloneMesh(Mesh mesh)
    {
        RequireReadable(mesh);
        var copy = new Mesh
        {
            Name = mesh.Name,
            Vertices = [.. mesh.Vertices],
            Normals = [.. mesh.Normals],
            Tangents = [.. mesh.Tangents],
            SubMeshes = { mesh.Triangles },
        };
        for (var channel = 0; channel < Mesh.UvChannels; channel++)
            copy.SetUVs(channel, [.. mesh.GetUVs(channel)]);
        return copy;
    }

    /// <summary>
    /// Sets the mesh's texture coordinates, by channel. A channel whose list is missing or empty is cleared.
    /// </summary>
    public static void SetMeshUVs(Mesh mesh, IReadOnlyList<IReadOnlyList<Vector2>?> uvs)
    {
        ArgumentNullException.ThrowIfNull(mesh);
        ArgumentNullException.ThrowIfNull(uvs);
        for (var channel = 0; channel < uvs.Count; channel++)
            mesh.SetUVs(channel, [.. (uvs[channel] ?? []).Select(uv => new Vector4(uv, 0, 0))]);
    }

    internal static void RequireReadable(Mesh mesh)
    {
        ArgumentNullException.ThrowIfNull(mesh);
        if (!mesh.IsReadable)
            throw new ArgumentException("mesh must be readable.", nameof(mesh));
    }

    static Vector3[] CreateCubeVertices()
    {
        var corners = new Vector3[MathUtils.BoundsCornerCount];
        MathUtils.GetBoundsCorners(new(Vector3.Zero, Vector3.One), corners);
        return [.. CubeFaces.Select(corner => corners[corner])];
    }
}
