/*
 * Turns a line of scene text into a mesh: the word before the first space picks the shape, and the
 * comma-separated numbers after it must match that shape's count. MeshUtils then builds the mesh
 * from half sizes where the text gives whole ones.
 */
using System.Globalization;

namespace Parley;

/// <summary>Simple meshes by a word and their sizes: "quad 4,2.25", "cube 1", "bent 4,2.25,0.3,90".</summary>
public static class MeshParser
{
    const int BendSmoothness = 32;

    [SceneParser]
    public static Mesh Parse(string text)
    {
        var words = text.Split(' ', 2);
        // The invariant culture keeps the point as decimal sign on every machine, since the comma
        // separates the sizes.
        float[] sizes =
        [
            .. (words.Length == 2 ? words[1].Split(',') : []).Select(number =>
                float.Parse(number, CultureInfo.InvariantCulture)
            ),
        ];
        // Word and count must both fit, so "cube" alone or "quad 4" ends in the FormatException.
        // "bent 4,2.25,0.3,90" gives extents of 2 and 1.125 and a flat middle from -0.8 to 0.8.
        return (words[0], sizes) switch
        {
            ("quad", [var width, var height]) => MeshUtils.CreateQuadMesh(
                new Vector2(width, height) / 2,
                Vector2.Zero,
                Vector2.One
            ),
            ("cube", [var size]) => MeshUtils.CreateCubeSidesMesh(
                CubeSideFlags.Everything,
                size / 2,
                Vector2.Zero,
                Vector2.One
            ),
            ("bent", [var width, var height, var radius, var angle]) => MeshUtils.CreateBentMesh(
                new Vector2(width, height) / 2,
                new(0, 0, 1, 1),
                radius,
                angle,
                BendSmoothness,
                bendDirection: 1
            ),
            _ => throw new FormatException(
                $"'{text}' is not 'quad width,height', 'cube size' or 'bent width,height,radius,angle'"
            ),
        };
    }
}
