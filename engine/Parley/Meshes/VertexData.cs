/*
 * Carries points between meshes: ReadFromMesh fills the lists from one mesh, Add copies single
 * points from such a source into another instance, and WriteToMesh stores the outcome. The lists
 * run in parallel, so index i means the same point in each list that is not empty.
 */
namespace Parley;

/// <summary>What a mesh knows of each point, as lists that can grow. A list that the mesh lacks stays empty.</summary>
public sealed class VertexData
{
    public readonly List<Vector3> Vertices = [];
    public readonly List<Vector2>[] UVs = [.. Enumerable.Range(0, Mesh.UvChannels).Select(_ => new List<Vector2>())];
    public readonly List<Vector3> Normals = [];
    public readonly List<Vector4> Tangents = [];
    public readonly List<Vector4> Colors = [];
    public readonly List<BoneWeight> BoneWeights = [];

    public void ReadFromMesh(Mesh mesh)
    {
        MeshUtils.RequireReadable(mesh);
        Replace(Vertices, mesh.Vertices);
        Replace(Normals, mesh.Normals);
        Replace(Tangents, mesh.Tangents);
        Replace(Colors, mesh.Colors);
        Replace(BoneWeights, mesh.BoneWeights);
        // Only x and y of a texture coordinate are kept; WriteToMesh puts 0 for the other two.
        for (var channel = 0; channel < UVs.Length; channel++)
            Replace(UVs[channel], mesh.GetUVs(channel).Select(uv => new Vector2(uv.X, uv.Y)));
    }

    public void WriteToMesh(Mesh mesh)
    {
        ArgumentNullException.ThrowIfNull(mesh);
        (mesh.Vertices, mesh.Normals, mesh.Tangents) = ([.. Vertices], [.. Normals], [.. Tangents]);
        (mesh.Colors, mesh.BoneWeights) = ([.. Colors], [.. BoneWeights]);
        MeshUtils.SetMeshUVs(mesh, UVs);
    }

    /// <summary>Appends one point of another mesh.</summary>
    public void Add(VertexData source, int sourceIndex)
    {
        AddIfExists(Vertices, source.Vertices, sourceIndex);
        AddIfExists(Normals, source.Normals, sourceIndex);
        AddIfExists(Tangents, source.Tangents, sourceIndex);
        AddIfExists(Colors, source.Colors, sourceIndex);
        AddIfExists(BoneWeights, source.BoneWeights, sourceIndex);
        for (var channel = 0; channel < UVs.Length; channel++)
            AddIfExists(UVs[channel], source.UVs[channel], sourceIndex);
    }

    static void Replace<T>(List<T> list, IEnumerable<T> with)
    {
        list.Clear();
        list.AddRange(with);
    }

    /// <summary>
    /// A list that the source lacks is passed over instead of padded. It stays empty here too,
    /// while the filled ones grow in step with Vertices as long as the source's lists are equally
    /// long.
    /// </summary>
    static void AddIfExists<T>(List<T> list, List<T> source, int index)
    {
        if (index < source.Count)
            list.Add(source[index]);
    }
}
