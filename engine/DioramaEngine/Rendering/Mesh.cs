using System.Numerics;

namespace DioramaEngine;

/// <summary>A box along the axes, by its middle and half its sizes.</summary>
public readonly record struct BoundingBox(Vector3 Center, Vector3 Extents)
{
    public Vector3 Min => Center - Extents;
    public Vector3 Max => Center + Extents;

    public static BoundingBox Enclosing(ReadOnlySpan<Vector3> points)
    {
        if (points.IsEmpty)
            return default;
        var (min, max) = (points[0], points[0]);
        foreach (var point in points)
            (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
        return new((min + max) / 2, (max - min) / 2);
    }
}

/// <summary>How much each of up to four bones moves a point.</summary>
public readonly record struct BoneWeight(Vector4 Bones, Vector4 Weights);

/// <summary>
/// Triangles in space. Their front is where their corners run clockwise. Each list by points is empty or as long as
/// <see cref="Vertices"/>; places in a texture count from the bottom left.
/// </summary>
public sealed class Mesh : EngineObject
{
    public const int UvChannels = 8;

    readonly Vector4[][] uvs = [.. Enumerable.Repeat(Array.Empty<Vector4>(), UvChannels)];

    public Vector3[] Vertices
    {
        get;
        set
        {
            field = value;
            Bounds = BoundingBox.Enclosing(value);
        }
    } = [];

    public Vector3[] Normals { get; set; } = [];
    public Vector4[] Tangents { get; set; } = [];

    /// <summary>One colour for each point. They may carry numbers for a shader, so they are not limited to 1.</summary>
    public Vector4[] Colors { get; set; } = [];
    public BoneWeight[] BoneWeights { get; set; } = [];

    /// <summary>Three indices a triangle. Each list is drawn with the material of its number.</summary>
    public List<int[]> SubMeshes { get; } = [];

    /// <summary>The indices of all parts together.</summary>
    public int[] Triangles => [.. SubMeshes.SelectMany(static part => part)];

    /// <summary>Whether the kit's tools may take it apart.</summary>
    public bool IsReadable { get; init; } = true;
    public BoundingBox Bounds { get; private set; }

    public Vector4[] GetUVs(int channel) => uvs[channel];

    public void SetUVs(int channel, Vector4[] values) => uvs[channel] = values;

    /// <summary>Each point gets the mean direction of the triangles around it, the larger ones counting for more.</summary>
    public void RecalculateNormals()
    {
        var sums = new Vector3[Vertices.Length];
        foreach (var part in SubMeshes)
        {
            for (var i = 0; i + 2 < part.Length; i += 3)
            {
                var (a, b, c) = (part[i], part[i + 1], part[i + 2]);
                var normal = Vector3.Cross(Vertices[b] - Vertices[a], Vertices[c] - Vertices[a]);
                (sums[a], sums[b], sums[c]) = (sums[a] + normal, sums[b] + normal, sums[c] + normal);
            }
        }
        Normals = [.. sums.Select(static sum => sum == default ? default : Vector3.Normalize(sum))];
    }
}

/// <summary>Holds the mesh that its object's <see cref="MeshRenderer"/> and <see cref="MeshCollider"/> use.</summary>
public sealed class MeshFilter : DioramaBehaviour
{
    public Mesh? Mesh { get; set; }
}
