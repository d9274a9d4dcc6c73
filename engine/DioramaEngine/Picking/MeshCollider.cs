/*
 * Makes a mesh hittable in two ways. Clicks test its triangles as the camera flattens them, and
 * sphere casts test them in space through SphereFlight, while flat rays and Contains use only the
 * rectangle around the mesh. Triangles supplies the first two with corners in world space, and
 * nothing if there is no mesh.
 */
using System.Numerics;

namespace DioramaEngine;

/// <summary>The shape of a mesh: flat for clicks and rays, as its camera shows it, and solid for a thrown sphere.</summary>
public sealed class MeshCollider : Collider
{
    public Mesh? Mesh { get; set; }

    private protected override Rect LocalBounds =>
        Mesh is { Bounds: var box } ? Rect.FromMinMax(box.Min.AsVector2(), box.Max.AsVector2()) : default;

    internal override bool IsUnder(Camera camera, Vector2 pixel)
    {
        var point = camera.ToWorld(pixel).AsVector2();
        foreach (var (a, b, c) in Triangles())
        {
            if (IsWithin(point, camera.Flatten(a), camera.Flatten(b), camera.Flatten(c)))
                return true;
        }
        return false;
    }

    /// <summary>How far the sphere flies before it touches the mesh. Null if it never does, or does so at its start.</summary>
    internal SphereHit? Cast(Vector3 origin, float radius, Vector3 direction, float length)
    {
        SphereHit? nearest = null;
        foreach (var (a, b, c) in Triangles())
        {
            var flight = new SphereFlight(origin, radius, direction);
            // One touched triangle rules out the whole mesh, even if an earlier one already gave a
            // hit.
            if (flight.StartsAt(a, b, c))
                return null;
            // The given length limits hits until one is found; from then on the nearest distance
            // does. SphereFlight leaves the collider null, so it is filled in here.
            if (flight.To(a, b, c) is { } hit && hit.Distance <= (nearest?.Distance ?? length))
                nearest = hit with { Collider = this };
        }
        return nearest;
    }

    private protected override bool ContainsLocal(Vector2 point) => LocalBounds.Contains(point);

    private protected override float CastLocal(Vector2 from, Vector2 step) =>
        LocalBounds is var box
            ? CastOutline([box.Min, new(box.XMax, box.YMin), box.Max, new(box.XMin, box.YMax)], from, step)
            : default;

    static bool IsWithin(Vector2 point, Vector2 a, Vector2 b, Vector2 c)
    {
        var (first, second, third) = (
            Vector2.Cross(b - a, point - a),
            Vector2.Cross(c - b, point - b),
            Vector2.Cross(a - c, point - c)
        );
        // Equal signs mean that the point is on the same side of all three edges. Both signs count
        // because the corners may run either way round on the screen.
        return (first, second, third) is (>= 0, >= 0, >= 0) or (<= 0, <= 0, <= 0);
    }

    IEnumerable<(Vector3, Vector3, Vector3)> Triangles()
    {
        if (Mesh is not { } mesh)
            yield break;

        // Each vertex is transformed once per enumeration, however many triangles share it.
        var corners = mesh.Vertices.Select(Transform.ToWorld).ToArray();
        foreach (var part in mesh.SubMeshes)
        {
            for (var i = 0; i + 2 < part.Length; i += 3)
                yield return (corners[part[i]], corners[part[i + 1]], corners[part[i + 2]]);
        }
    }
}
