/*
 * Builds a curved, square grid mesh and keeps it centred over the main camera. OnUpdate compares
 * the settings with those of the last build and calls Build only when one differs, then assigns
 * the mesh and follows the camera. The component creates the mesh and destroys it with itself.
 */
using Vector3 = System.Numerics.Vector3;
using Vector4 = System.Numerics.Vector4;

namespace Nightvault;

/// <summary>
/// A piece of a sphere over the main camera, to be seen from below. It is as wide as an atmosphere looks from the ground
/// of its planet.
/// </summary>
public sealed class SkyDome : DioramaBehaviour
{
    const int MaxDivisions = 256;

    public int divisions = 10;
    public float planetRadius = 280;
    public float atmosphereRadius = 295;

    /// <summary>How often the material's picture fits into the dome, across and along.</summary>
    public float hTilefactor = 2;
    public float vTilefactor = 2;

    readonly Mesh mesh = new() { Name = "SkyDome" };
    (int, float, float, float, float) built;

    protected override void OnUpdate()
    {
        var wanted = (divisions, planetRadius, atmosphereRadius, hTilefactor, vTilefactor);
        if (built != wanted)
            Build();
        built = wanted;
        Get<MeshFilter>()?.Mesh = mesh;
        // Height is left alone, so the dome follows the camera only across the ground.
        if (Camera.Main is { Transform.Position: var eye })
            Transform.Position = Transform.Position with { X = eye.X, Z = eye.Z };
    }

    protected override void OnDestroy() => Destroy(mesh);

    void Build()
    {
        var cells = divisions < 2 ? 1 : Math.Min(divisions, MaxDivisions);
        // By Pythagoras, half the width is the distance to the atmosphere's edge along the
        // horizon. Radii of 280 and 295 give the root of 8625, about 92.9, and a width of about
        // 185.7. The atmosphere's radius must not be the smaller one.
        var width = 2 * MathF.Sqrt(atmosphereRadius * atmosphereRadius - planetRadius * planetRadius);
        var (points, places) = (new List<Vector3>(), new List<Vector4>());
        var triangles = new List<int>();
        for (var row = 0; row <= cells; row++)
        {
            for (var column = 0; column <= cells; column++)
            {
                var (across, along) = ((float)column / cells, (float)row / cells);
                var (x, z) = ((across - 0.5f) * width, (along - 0.5f) * width);
                var corner = points.Count;
                points.Add(new(x, -(x * x + z * z) / atmosphereRadius, z));
                places.Add(new(across * hTilefactor, (1 - along) * vTilefactor, 0, 0));
                // The last row and column only close the grid and start no cell. With 10 cells,
                // corner 0 has 11 above it, giving triangles 0, 1, 11 and 1, 12, 11, wound to face
                // down.
                if (row < cells && column < cells)
                {
                    var above = corner + cells + 1;
                    triangles.AddRange([corner, corner + 1, above, corner + 1, above + 1, above]);
                }
            }
        }
        mesh.Vertices = [.. points];
        mesh.SetUVs(0, [.. places]);
        mesh.SubMeshes.Clear();
        mesh.SubMeshes.Add([.. triangles]);
        mesh.RecalculateNormals();
    }
}
