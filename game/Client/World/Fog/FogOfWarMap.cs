using Vector2 = System.Numerics.Vector2;

namespace Murk;

/// <summary>What blocks the sight of units.</summary>
public enum FogOfWarPhysics
{
    None,
    Physics2D,

    /// <summary>
    /// Colliders are flat, so the rays are those of <see cref="Physics2D"/>. This kind has no sight by cells.
    /// </summary>
    Physics3D,
}

/// <summary>A square of the world, <paramref name="size"/> wide around <paramref name="offset"/>, in cells of fog.</summary>
public readonly record struct FogOfWarMap(
    Vector2i resolution,
    float size,
    Vector2 offset,
    FogOfWarPlane plane,
    FogOfWarPhysics physics,
    TextureFilter filterMode,
    bool multithreaded = false
)
{
    /// <summary>How many cells there are to one unit of the world.</summary>
    public float pixelSize => resolution.x / size;
    public int pixelCount => resolution.x * resolution.y;

    internal Vector2 WorldToFog(Vector2 world) => FogOfWarConversion.WorldToFog(world, offset, resolution, size);
}

/// <summary>The cells of one piece of a larger fog.</summary>
public sealed record FogOfWarChunk(Vector3i coordinate, byte[] fogData);
