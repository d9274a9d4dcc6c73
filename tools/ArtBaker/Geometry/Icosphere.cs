namespace Wrenfield.Dunmarrow.ArtBaker.Geometry;

/// <summary>Unit balls made of near-equal triangles, kept for each level of detail.</summary>
static class Icosphere
{
    static readonly (Vector3, Vector3, Vector3)[][] levels = Build(4);

    public static (Vector3 A, Vector3 B, Vector3 C)[] Faces(int detail) => levels[detail];

    static (Vector3, Vector3, Vector3)[][] Build(int count)
    {
        float g = (1 + MathF.Sqrt(5)) / 2;
        Vector3[] points =
        [
            new(-1, g, 0),
            new(1, g, 0),
            new(-1, -g, 0),
            new(1, -g, 0),
            new(0, -1, g),
            new(0, 1, g),
            new(0, -1, -g),
            new(0, 1, -g),
            new(g, 0, -1),
            new(g, 0, 1),
            new(-g, 0, -1),
            new(-g, 0, 1),
        ];
        // csharpier-ignore
        int[] faces =
        [
            0, 11, 5,  0, 5, 1,  0, 1, 7,  0, 7, 10,  0, 10, 11,
            1, 5, 9,  5, 11, 4,  11, 10, 2,  10, 7, 6,  7, 1, 8,
            3, 9, 4,  3, 4, 2,  3, 2, 6,  3, 6, 8,  3, 8, 9,
            4, 9, 5,  2, 4, 11,  6, 2, 10,  8, 6, 7,  9, 8, 1,
        ];
        Vector3 Point(int index) => Vector3.Normalize(points[faces[index]]);

        var result = new (Vector3, Vector3, Vector3)[count][];
        result[0] = [.. Enumerable.Range(0, 20).Select(i => (Point(3 * i), Point(3 * i + 1), Point(3 * i + 2)))];
        for (int level = 1; level < count; level++)
            result[level] = [.. result[level - 1].SelectMany(face => Split(face.Item1, face.Item2, face.Item3))];
        return result;
    }

    static IEnumerable<(Vector3, Vector3, Vector3)> Split(Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 ab = Vector3.Normalize(a + b),
            bc = Vector3.Normalize(b + c),
            ca = Vector3.Normalize(c + a);
        return [(a, ab, ca), (ab, b, bc), (ca, bc, c), (ab, bc, ca)];
    }
}
