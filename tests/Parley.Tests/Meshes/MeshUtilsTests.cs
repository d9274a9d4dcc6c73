/*
 * Checks two mesh helpers: one that tells which sides of its bounding box a mesh covers, and one
 * that takes a model apart into separate objects.
 */
using System.Numerics;

namespace Parley.Tests;

public class MeshUtilsTests
{
    /// <summary>A flat mesh is seen from one side: the front of its box, which is also the inside of the back.</summary>
    [Theory]
    [InlineData("quad 4,2.25", 4, 1 + 128)]
    [InlineData("cube 2", 24, 63)]
    [InlineData("bent 4,2,0,90", 4, 1 + 128)] // no radius, no bend
    [InlineData("bent 4,2,0.25,90", 4 + 8 * 32, 1 + 4 + 8)]
    [InlineData("bent 4,2,0.5,90", 8 * 32, 1 + 4 + 8)] // only the bends
    public void AMeshTellsWhichSidesOfItsBoxItCovers(string text, int vertices, int sides)
    {
        var mesh = MeshParser.Parse(text);

        Assert.Equal(vertices, mesh.Vertices.Length);
        // The six outer sides are the lowest six bits, so a cube gives 63. A flat quad gives 1 for
        // the front and 128 for the inside of the back.
        Assert.Equal(sides, MeshUtils.ApproximateCubeSideFlags(mesh, 50));
    }

    [Fact]
    public void AModelIsTakenApartByMaterialsAndByTrianglesThatShareAPoint()
    {
        using var run = new ParleyRun();
        var model = new SceneObject("Model");
        var renderer = model.Add(new MeshRenderer());
        // Materials and sub-meshes are matched by index, so the list must start empty for "wall"
        // to be 0 and "sign" 1.
        renderer.Materials.Clear();
        renderer.Materials.AddRange([new() { Name = "wall" }, new() { Name = "sign" }]);
        model.Add(
            new MeshFilter
            {
                Mesh = new()
                {
                    Vertices = [.. Enumerable.Range(0, 9).Select(i => new Vector3(i, i % 2, 0))],
                    SubMeshes = { new[] { 0, 1, 2 }, new[] { 3, 4, 5, 6, 7, 8, 5, 4, 3 } },
                },
            }
        );
        var parts = new List<ParleySubMeshExtractor.ExtractSubMeshResult>();

        // The value 2 has only bit 1 set, which selects "sign" for splitting, while "wall" stays
        // whole and gets no number. Of the sign's triangles, 3-4-5 and 5-4-3 share points and form
        // one part with three vertices and two triangles, and 6-7-8 forms the other.
        model.Add(new ParleySubMeshExtractor { MaterialFlags = 2 }).ExtractSubMeshes(parts);

        Assert.Equal(
            [("Model_wall_SubMesh", 3, 1), ("Model_sign_SubMesh_0", 3, 2), ("Model_sign_SubMesh_1", 3, 1)],
            parts.Select(part => (part.SceneObject.Name, part.Mesh.Vertices.Length, part.Mesh.Triangles.Length / 3))
        );
        Assert.False(renderer.Enabled);
    }
}
