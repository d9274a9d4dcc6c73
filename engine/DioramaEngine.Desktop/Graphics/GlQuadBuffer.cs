/*
 * Holds the corners of up to Capacity quads in GL memory, beside a fixed index list that makes two
 * triangles of each four corners. Fill replaces corners from the start, and Draw picks a run of
 * quads.
 */
using Raylib_cs;

namespace DioramaEngine.Desktop;

/// <summary>As many quads as indices of 16 bits can reach.</summary>
sealed unsafe class GlQuadBuffer
{
    /// <summary>
    /// Four corners each make 65,536, so the last index is 65,535, the highest a ushort holds.
    /// </summary>
    public const int Capacity = 16_384;

    readonly uint array = Rlgl.LoadVertexArray();
    readonly uint corners;

    public GlQuadBuffer()
    {
        Rlgl.EnableVertexArray(array);
        corners = Rlgl.LoadVertexBuffer(null, Capacity * 4 * sizeof(Vertex), true);
        // Offsets and types must match the fields of Vertex in memory.
        Describe(0, 2, Rlgl.FLOAT, 0);
        Describe(1, 2, Rlgl.FLOAT, 8);
        Describe(2, 4, Rlgl.UNSIGNED_BYTE, 16);
        Describe(3, 4, Rlgl.UNSIGNED_BYTE, 20);

        ReadOnlySpan<int> triangles = [0, 1, 2, 0, 2, 3];
        var indices = new ushort[Capacity * 6];
        // Quad 1 gets the indices 4, 5, 6, 4, 6, 7.
        for (var i = 0; i < indices.Length; i++)
            indices[i] = (ushort)(i / 6 * 4 + triangles[i % 6]);
        fixed (ushort* data = indices)
            Rlgl.LoadVertexBufferElement(data, indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    public void Fill(ReadOnlySpan<Vertex> vertices)
    {
        fixed (Vertex* data = vertices)
            Rlgl.UpdateVertexBuffer(corners, data, vertices.Length * sizeof(Vertex), 0);
    }

    public void Draw(int firstQuad, int quads)
    {
        Rlgl.EnableVertexArray(array);
        // The offset counts indices, not bytes: quad 3 starts at 18.
        Rlgl.DrawVertexArrayElements(firstQuad * 6, quads * 6, null);
    }

    static void Describe(uint attribute, int parts, int type, int offset)
    {
        Rlgl.SetVertexAttribute(attribute, parts, type, type == Rlgl.UNSIGNED_BYTE, sizeof(Vertex), offset);
        Rlgl.EnableVertexAttribute(attribute);
    }
}
