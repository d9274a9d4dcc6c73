/*
 * Turns each registered renderer about the z axis every frame, by an angle worked out from the
 * time and its own place, so that neighbours sway out of step.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Sways the trees in view. Gusts run over the board from left to right.</summary>
public sealed class Wind : DioramaBehaviour
{
    public float degrees = 1.3f;

    readonly List<Renderer> trees = [];

    public static bool Moves(string picture) =>
        picture.StartsWith("building/Tree", StringComparison.Ordinal)
        || picture.StartsWith("building/Bush", StringComparison.Ordinal);

    public void Add(Renderer tree) => trees.Add(tree);

    public float LeanAt(Vector3 place)
    {
        var now = (float)Time.Now;
        // The gust runs from 0.2 to 1, so the lean stays within degrees either way. Subtracting X
        // lets the crest travel towards greater X.
        var gust = 0.6f + 0.4f * MathF.Sin(now * 0.5f - place.X * 0.2f);
        return degrees * gust * MathF.Sin(now * 1.7f - place.X * 0.5f + place.Y * 1.9f);
    }

    protected override void OnUpdate()
    {
        foreach (var tree in trees)
        {
            if (tree.IsVisible)
                tree.Transform.LocalEulerAngles = new(0, 0, LeanAt(tree.Transform.Position));
        }
    }
}
