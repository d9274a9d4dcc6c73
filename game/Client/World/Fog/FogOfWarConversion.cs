using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Murk;

/// <summary>The two axes of the world that the fog lies along. Only <see cref="XY"/> is ever drawn to the screen.</summary>
public enum FogOfWarPlane
{
    XY,
    YZ,
    XZ,
}

/// <summary>Converts between the world, the plane of the fog in world units, and its cells.</summary>
public static class FogOfWarConversion
{
    // Just below one half, so that the middle of the map is not on the edge between two cells.
    const float NearlyHalf = 0.4999f;

    public static Vector2 WorldToFogPlane(Vector3 position, FogOfWarPlane plane) =>
        WorldToFogPlane3(position, plane) is var flat ? new(flat.X, flat.Y) : default;

    /// <summary>Converts a place in the world. The third number is the height above the plane.</summary>
    public static Vector3 WorldToFogPlane3(Vector3 position, FogOfWarPlane plane) =>
        plane switch
        {
            FogOfWarPlane.XY => position,
            FogOfWarPlane.YZ => new(position.Y, position.Z, position.X),
            FogOfWarPlane.XZ => new(position.X, position.Z, position.Y),
            _ => InvalidPlane(),
        };

    public static Vector3 FogPlaneToWorld(float x, float y, float z, FogOfWarPlane plane) =>
        plane switch
        {
            FogOfWarPlane.XY => new(x, y, z),
            FogOfWarPlane.YZ => new(z, x, y),
            FogOfWarPlane.XZ => new(x, z, y),
            _ => InvalidPlane(),
        };

    public static Vector2 WorldToFog(Vector2 wpos, Vector2 offset, Vector2i resolution, float size) =>
        (wpos - offset) * resolution.vector2 / size + resolution * NearlyHalf;

    public static Vector2 WorldToFog(
        Vector3 wpos,
        FogOfWarPlane plane,
        Vector2 offset,
        Vector2i resolution,
        float size
    ) => WorldToFog(WorldToFogPlane(wpos, plane), offset, resolution, size);

    public static Vector2 FogToWorld(Vector2 fpos, Vector2 offset, Vector2i resolution, float size) =>
        offset + FogToWorldSize(fpos - resolution * 0.5f, resolution, size);

    public static Vector2 FogToWorldSize(Vector2 fsize, Vector2i resolution, float size) =>
        fsize * size / resolution.vector2;

    public static Vector2 SnapToNearestFogPixel(Vector2 fogpos) =>
        new(MathF.Floor(fogpos.X) + NearlyHalf, MathF.Floor(fogpos.Y) + NearlyHalf);

    public static Vector2 SnapWorldPositionToNearestFogPixel(
        Vector2 worldpos,
        Vector2 offset,
        Vector2i resolution,
        float size
    ) => FogToWorld(SnapToNearestFogPixel(WorldToFog(worldpos, offset, resolution, size)), offset, resolution, size);

    static Vector3 InvalidPlane()
    {
        Log.Error("FogOfWarPlane is an invalid value!");
        return Vector3.Zero;
    }
}

public static class FogOfWarUtils
{
    /// <summary>
    /// Returns the angle between two directions, in degrees from -180 to 180; 0 if either has no length.
    /// </summary>
    public static float ClockwiseAngle(Vector2 from, Vector2 to) =>
        from.Length() * to.Length() < 1e-15f
            ? 0
            : float.RadiansToDegrees(MathF.Atan2(from.Y * to.X - from.X * to.Y, Vector2.Dot(from, to)));

    /// <summary>A shader reads a keyword as a value of 1 or 0.</summary>
    public static void SetKeywordEnabled(this Material material, PropertyId keyword, bool enable) =>
        material.SetInt(keyword, enable ? 1 : 0);
}
