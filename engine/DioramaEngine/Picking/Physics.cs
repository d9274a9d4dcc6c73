using System.Numerics;

namespace DioramaEngine;

public readonly record struct ColliderHit(Collider Collider, Vector2 Point, float Distance);

/// <summary>
/// A behaviour that is told when its object no longer touches a collider. The collider is null if it is gone.
/// </summary>
public interface IContactExit
{
    void OnTriggerExit(Collider? other);
    void OnCollisionExit(Collider? other);
}

/// <summary>Questions to the enabled colliders. A mask has one bit for each object layer.</summary>
public static class Physics
{
    static List<Collider> Colliders => EngineHost.Current.Service<ColliderList>().All;

    /// <summary>The first collider in the ray's way.</summary>
    public static ColliderHit? RayCast(Vector2 from, Vector2 direction, float length = float.MaxValue, int mask = ~0)
    {
        if (direction == Vector2.Zero)
            return null;

        direction = Vector2.Normalize(direction);
        ColliderHit? nearest = null;
        foreach (var collider in Colliders)
        {
            if (
                !collider.IsTrigger
                && IsIn(mask, collider)
                && collider.Cast(from, direction) is var distance
                && distance <= length
                && float.IsFinite(distance)
            )
                (nearest, length) = (new(collider, from + direction * distance, distance), distance);
        }
        return nearest;
    }

    /// <summary>The first mesh collider in a sphere's way, but none that it touches at its start.</summary>
    public static SphereHit? SphereCast(
        Vector3 origin,
        float radius,
        Vector3 direction,
        float length = float.MaxValue,
        int mask = ~0
    )
    {
        if (direction == Vector3.Zero)
            return null;

        SphereHit? nearest = null;
        foreach (var collider in Colliders.OfType<MeshCollider>())
        {
            if (
                IsIn(mask, collider)
                && collider.Cast(origin, radius, Vector3.Normalize(direction), length) is { } hit
                && hit.Distance <= (nearest?.Distance ?? length)
            )
                nearest = hit;
        }
        return nearest;
    }

    /// <summary>Of the colliders at that point, the one in front: whose object stands lowest in the picture.</summary>
    public static Collider? OverlapPoint(Vector2 point, int mask = ~0) =>
        Front(mask, static (collider, point) => collider.Contains(point), point);

    internal static Collider? UnderPixel(Camera camera, Vector2 pixel) =>
        Front(
            camera.CullingMask,
            static (collider, at) => collider.IsUnder(at.Camera, at.Pixel),
            (Camera: camera, Pixel: pixel)
        );

    static Collider? Front<T>(int mask, Func<Collider, T, bool> isHit, T at)
    {
        Collider? front = null;
        foreach (var collider in Colliders)
        {
            if (
                IsIn(mask, collider)
                && isHit(collider, at)
                && !(front?.Transform.Position.Y < collider.Transform.Position.Y)
            )
                front = collider;
        }
        return front;
    }

    static bool IsIn(int mask, Collider collider) => (mask & 1 << collider.Layer) != 0;
}

/// <summary>A host's colliders. Where no control covers one, its object gets the pointer events.</summary>
sealed class ColliderList : IRayCaster
{
    public ColliderList() => EventSystem.Current.PointerSources.Add(this);

    public List<Collider> All { get; } = [];

    public void RayCast(Vector2 point, List<RayHit> results)
    {
        if (Camera.Main is { } camera && Physics.UnderPixel(camera, point) is { } hit)
            results.Add(new(hit.SceneObject, IsInterface: false));
    }
}
