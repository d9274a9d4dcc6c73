/*
 * Rebuilds parts of this object's mesh as child objects and hides the whole. ExtractSubMeshes
 * checks the components, then Extract sorts the material slots by MaterialFlags: unselected slots
 * are merged into one object, selected ones get an object each or one per connected group of
 * triangles. Both ways copy just the points they need through ExtractSubMeshTriangles into a new
 * VertexData, which Place turns into a mesh and an object. Results are appended to the caller's
 * list.
 */
namespace Parley;

/// <summary>
/// Splits a mesh with several materials into objects of their own, so that an advertisement can sit on a part of a model.
/// </summary>
public class ParleySubMeshExtractor : DioramaBehaviour
{
    const int FlagBits = 32;

    public ExtractSubMeshFlags Flags = ExtractSubMeshFlags.RequireConnectedTriangleGroups;

    /// <summary>
    /// The materials whose triangles become objects of their own: bit i stands for the i-th. The others stay together.
    /// </summary>
    public int MaterialFlags;

    MeshRenderer? _meshRenderer;
    MeshFilter? _meshFilter;

    [Flags]
    public enum ExtractSubMeshFlags
    {
        None = 0,

        /// <summary>Triangles that share no point become objects of their own.</summary>
        RequireConnectedTriangleGroups = 1,
        Everything = RequireConnectedTriangleGroups,
    }

    public MeshRenderer? GetMeshRenderer() => _meshRenderer = Alive(_meshRenderer) ?? Get<MeshRenderer>();

    public MeshFilter? GetMeshFilter() => _meshFilter = Alive(_meshFilter) ?? Get<MeshFilter>();

    /// <summary>Makes an object of each part. They hang below this one, whose own renderer is switched off.</summary>
    public void ExtractSubMeshes(List<ExtractSubMeshResult> outResults)
    {
        // Each failed check logs and leaves the list and the renderer as they were. An unreadable
        // mesh passes here but makes ReadFromMesh throw before any object exists.
        if (GetMeshRenderer() is not { } renderer)
            Log.Error("Missing MeshRenderer.");
        else if (renderer.Materials.Count == 0)
            Log.Error("Missing Materials.");
        else if (GetMeshFilter() is not { } filter)
            Log.Error("Missing MeshFilter.");
        else if (Alive(filter.Mesh) is not { } mesh)
            Log.Error("Missing Mesh.");
        else
            Extract(renderer, mesh, outResults);
    }

    /// <summary>Groups of triangles that hang together by the points they share.</summary>
    internal static List<List<int>> GetConnectedTriangleGroups(IReadOnlyList<int> triangles)
    {
        // Maps each point number to the triangles that use it. Sharing goes by number, not by
        // position, so faces that touch but have points of their own count as separate. Numbers
        // left over after the last full triple are ignored.
        var byPoint = Enumerable
            .Range(0, triangles.Count / 3)
            .SelectMany(triangle => Corners(triangle).Select(point => (point, triangle)))
            .ToLookup(corner => corner.point, corner => corner.triangle);
        var groups = new List<List<int>>();
        // Triangles already placed, by their corners in order, so an exact repeat of a triangle is
        // dropped from the result.
        var known = new HashSet<(int, int, int)>();
        var pointsInGroups = new HashSet<int>();
        for (var seed = 0; seed < triangles.Count / 3; seed++)
        {
            // A seed with a point in a group was already reached when that group was filled. For
            // 0,1,2, 2,3,4, 5,6,7 seed 0 also takes in triangle 1, seed 1 is passed over and seed
            // 2 starts the second group.
            if (!Corners(seed).Any(pointsInGroups.Contains))
                groups.Add(Fill(seed));
        }
        // No triangles still give one empty group, so a selected empty sub-mesh yields one object
        // without points.
        return groups.Count == 0
            ?
            [
                [],
            ]
            : groups;

        int[] Corners(int triangle) =>
            [triangles[3 * triangle], triangles[3 * triangle + 1], triangles[3 * triangle + 2]];

        // Goes from each triangle on to its first neighbour that is still free and, when there is none, back to the one
        // before.
        List<int> Fill(int seed)
        {
            var group = new List<int>();
            // Neighbours includes the triangle itself, so the seed enters the group through the
            // loop like the others. The stack holds half-read enumerators, so a long chain of
            // triangles does not use up the call stack.
            var path = new Stack<IEnumerator<int>>([Neighbours(seed)]);
            while (path.TryPeek(out var neighbours))
            {
                if (!neighbours.MoveNext())
                {
                    path.Pop();
                    continue;
                }
                var corners = Corners(neighbours.Current);
                if (!known.Add((corners[0], corners[1], corners[2])))
                    continue;
                group.AddRange(corners);
                pointsInGroups.UnionWith(corners);
                path.Push(Neighbours(neighbours.Current));
            }
            return group;
        }

        IEnumerator<int> Neighbours(int triangle) =>
            Corners(triangle).SelectMany(point => byPoint[point]).Distinct().Order().GetEnumerator();
    }

    /// <summary>
    /// A point gets its new number, the count before it is appended, when it is first met: 7,5,9,
    /// 9,5,2 becomes 0,1,2, 2,1,3. Passing the same map and target to several calls lets their
    /// sub-meshes share points.
    /// </summary>
    static int[] ExtractSubMeshTriangles(
        VertexData all,
        IEnumerable<int> triangles,
        Dictionary<int, int> map,
        VertexData to
    ) =>
        [
            .. triangles.Select(source =>
            {
                if (!map.TryGetValue(source, out var index))
                {
                    map[source] = index = to.Vertices.Count;
                    to.Add(all, source);
                }
                return index;
            }),
        ];

    void Extract(MeshRenderer renderer, Mesh mesh, List<ExtractSubMeshResult> outResults)
    {
        // With four materials and MaterialFlags 5, slots 0 and 2 are selected while 1 and 3 are
        // merged. Slot 32 answers to bit 0 again. Both lists stay in ascending order.
        var slots = Enumerable
            .Range(0, renderer.Materials.Count)
            .ToLookup(slot => (MaterialFlags & 1 << slot % FlagBits) != 0);
        var (selected, combined) = (slots[true].ToList(), slots[false].ToList());
        ExtractCombinedSubMesh(mesh, renderer.Materials, combined, outResults);
        if (Flags.HasFlag(ExtractSubMeshFlags.RequireConnectedTriangleGroups))
            ExtractSeparatedSubMeshes(mesh, renderer.Materials, selected, outResults);
        else
            selected.ForEach(slot => ExtractCombinedSubMesh(mesh, renderer.Materials, [slot], outResults));
        // Comes last, so that an exception above leaves the whole mesh visible.
        renderer.Enabled = false;
    }

    void ExtractCombinedSubMesh(
        Mesh mesh,
        List<Material?> materials,
        List<int> slots,
        List<ExtractSubMeshResult> outResults
    )
    {
        if (slots.Count == 0)
            return;

        var (all, part, map) = (new VertexData(), new VertexData(), new Dictionary<int, int>());
        all.ReadFromMesh(mesh);
        var subMeshes = new List<int[]>();
        foreach (var slot in slots)
        {
            if (slot < 0 || slot >= mesh.SubMeshes.Count)
                Log.Warning($"Material index {slot} out of bounds.");
            else
                subMeshes.Add(ExtractSubMeshTriangles(all, mesh.SubMeshes[slot], map, part));
        }
        // Slots ascend, so those without a sub-mesh come last and the materials before them still
        // match their sub-meshes one to one. A null material stays in as null.
        List<Material?> used = [.. slots.Select(slot => slot < materials.Count ? materials[slot] : null)];
        var names = string.Join("_", used.Select(material => material?.Name));
        outResults.Add(Place($"{SceneObject.Name}_{names}_SubMesh", part, subMeshes, used));
    }

    void ExtractSeparatedSubMeshes(
        Mesh mesh,
        List<Material?> materials,
        List<int> slots,
        List<ExtractSubMeshResult> outResults
    )
    {
        if (slots.Count == 0)
            return;

        var all = new VertexData();
        all.ReadFromMesh(mesh);
        foreach (var slot in slots)
        {
            if (slot < 0 || slot >= mesh.SubMeshes.Count || slot >= materials.Count)
            {
                Log.Error($"Material index {slot} out of bounds.");
                continue;
            }
            // A null material rules the slot out here, whereas the combined path keeps it.
            if (materials[slot] is not { } material)
            {
                Log.Error($"Material at index {slot} is null.");
                continue;
            }

            foreach (var (number, group) in GetConnectedTriangleGroups(mesh.SubMeshes[slot]).Index())
            {
                // A fresh part and an empty map for each group make its point numbers start at 0
                // again.
                var part = new VertexData();
                var triangles = ExtractSubMeshTriangles(all, group, [], part);
                var name = $"{SceneObject.Name}_{material.Name}_SubMesh_{number}";
                outResults.Add(Place(name, part, [triangles], [material]));
            }
        }
    }

    ExtractSubMeshResult Place(string name, VertexData vertices, List<int[]> subMeshes, List<Material?> materials)
    {
        var mesh = new Mesh { Name = name };
        vertices.WriteToMesh(mesh);
        mesh.SubMeshes.AddRange(subMeshes);

        var part = new SceneObject(name);
        // The points are copied unchanged, so the part takes this object's position and rotation
        // to line up with the hidden whole.
        part.Transform.SetParent(Transform, keepWorldPose: false);
        (part.Transform.Position, part.Transform.Rotation) = (Transform.Position, Transform.Rotation);
        var renderer = part.Add(new MeshRenderer());
        renderer.Materials.Clear();
        renderer.Materials.AddRange(materials);
        part.Add(new MeshFilter { Mesh = mesh });
        return new(mesh, part);
    }

    public readonly record struct ExtractSubMeshResult(Mesh Mesh, SceneObject SceneObject);
}
