/*
 * Lets rays and clicks find flat shapes that may be moved, turned and scaled. Contains and Cast
 * carry world input through the inverse of ToWorld and hand it to ContainsLocal and CastLocal,
 * which each kind of shape answers in its own space. Physics searches the host's ColliderList,
 * where a collider stands from OnEnable until OnDisable.
 */
using System.Numerics;

namespace DioramaEngine;

/// <summary>A flat shape that rays and clicks can hit. It pushes nothing.</summary>
public abstract class Collider : DioramaBehaviour
{
    private protected Collider() { }

    /// <summary>A trigger can be clicked, but rays go through it.</summary>
    public bool IsTrigger { get; set; }
    public Vector2 Offset { get; set; }
    public int Layer => SceneObject.Layer;
    public Rect Bounds => LocalBounds.Transformed(ToWorld);

    private protected abstract Rect LocalBounds { get; }
    Matrix3x2 ToWorld => Matrix3x2.CreateTranslation(Offset) * Transform.FlatMatrix;

    public bool Contains(Vector2 point) =>
        Matrix3x2.Invert(ToWorld, out var toLocal) && ContainsLocal(Vector2.Transform(point, toLocal));

    /// <summary>Whether the camera shows the collider at that pixel.</summary>
    internal virtual bool IsUnder(Camera camera, Vector2 pixel) => Contains(camera.ToWorld(pixel).AsVector2());

    /// <summary>How many steps the ray takes to the shape: 0 from inside, infinity if it misses.</summary>
    internal float Cast(Vector2 from, Vector2 step)
    {
        // Without an inverse, as at a scale of 0, there is no local space to test in, so the ray
        // misses.
        if (!Matrix3x2.Invert(ToWorld, out var toLocal))
            return float.PositiveInfinity;

        from = Vector2.Transform(from, toLocal);
        // The local step is not brought back to length 1, so the count of steps holds in both
        // spaces. At scale 2, a ray from x = -4 with step 1 starts locally at -2 with step 0.5 and
        // meets a unit box's side at -0.5 after 3 steps.
        return ContainsLocal(from) ? 0 : CastLocal(from, Vector2.TransformNormal(step, toLocal));
    }

    private protected static float CastOutline(ReadOnlySpan<Vector2> corners, Vector2 from, Vector2 step)
    {
        var nearest = float.PositiveInfinity;
        for (var i = 0; i < corners.Length; i++)
        {
            var (edge, toEdge) = (corners[(i + 1) % corners.Length] - corners[i], corners[i] - from);
            // Zero means that the ray runs parallel to the edge. Otherwise the first quotient is
            // the share of the edge where they cross, and the second the steps to it.
            var slant = Vector2.Cross(step, edge);
            if (
                slant != 0
                && Vector2.Cross(toEdge, step) / slant is >= 0 and <= 1
                && Vector2.Cross(toEdge, edge) / slant is >= 0 and var steps
            )
                nearest = Math.Min(nearest, steps);
        }
        return nearest;
    }

    private protected abstract bool ContainsLocal(Vector2 point);

    private protected abstract float CastLocal(Vector2 from, Vector2 step);

    protected override void OnEnable() => Host.Service<ColliderList>().All.Add(this);

    protected override void OnDisable() => Host.Service<ColliderList>().All.Remove(this);
}

public sealed class BoxCollider : Collider
{
    public Vector2 Size { get; set; } = Vector2.One;

    private protected override Rect LocalBounds => Rect.Around(default, Size);

    private protected override bool ContainsLocal(Vector2 point) => LocalBounds.Contains(point);

    private protected override float CastLocal(Vector2 from, Vector2 step)
    {
        var half = Size / 2;
        return CastOutline([-half, new(half.X, -half.Y), half, new(-half.X, half.Y)], from, step);
    }
}
