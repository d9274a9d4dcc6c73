using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A surface of quads. Each vertex has a colour and a normal; each four indices make a quad.</summary>
public sealed record Mesh(Vector3[] Vertices, Color[] Colors, Vector3[] Normals, int[] QuadIndices);

public static class MeshHelper
{
    /// <summary>The normal is not brought to length 1.</summary>
    public static Mesh CreatePlane(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color color)
    {
        var normal = Vector3.Cross(a - b, c - b);
        return new([a, b, c, d], [color, color, color, color], [normal, normal, normal, normal], [0, 1, 2, 3]);
    }
}
