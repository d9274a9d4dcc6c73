using System.Numerics;
using Vector2 = System.Numerics.Vector2;

namespace Murk;

/// <summary>A square of the world, <paramref name="size"/> wide around <paramref name="offset"/>, in cells of fog.</summary>
public readonly record struct FogOfWarMap(Vector2i resolution, float size, Vector2 offset, TextureFilter filterMode)
{
    /// <summary>Cells to one unit of the world.</summary>
    public float pixelSize => resolution.x / size;
    public int pixelCount => resolution.x * resolution.y;

    // Just below one half, so that the middle of the map is not on the edge between two cells.
    public Vector2 WorldToFog(Vector2 world) => (world - offset) * resolution.vector2 / size + resolution * 0.4999f;

    public Vector2 FogToWorld(Vector2 cell) => offset + (cell - resolution * 0.5f) * size / resolution.vector2;

    public Vector2 SnapToNearestFogPixel(Vector2 world) =>
        WorldToFog(world) is var cell
            ? FogToWorld(new Vector2(MathF.Floor(cell.X), MathF.Floor(cell.Y)) + new Vector2(0.4999f))
            : default;
}

/// <summary>
/// Keeps the cells of the fog, from 0 for clear to 255. A cell has the least value that any unit gives it. What each
/// unit gives is remembered, so that taking one away needs no other to be drawn again.
/// </summary>
public sealed class FogOfWarDrawerSoftware
{
    const byte FullFog = byte.MaxValue;

    // In degrees of the whole opening, around the edge of a cone.
    const float ConeFade = 45;

    readonly Dictionary<FogOfWarUnit, Patch> patches = [];
    readonly Stack<Patch> sparePatches = [];
    FogOfWarMap map;
    byte[] values = [];

    /// <summary>Row by row from the lower left.</summary>
    public Span<byte> Values => values;

    public void Initialise(FogOfWarMap newMap)
    {
        (map, values) = (newMap, new byte[newMap.pixelCount]);
        patches.Clear();
        Clear(FullFog);
    }

    public void Clear(byte value) => Values.Fill(value);

    /// <summary>Raises all cells below a value towards it.</summary>
    public void Fade(int to, int amount)
    {
        foreach (ref var value in Values)
            value = (byte)Math.Max(value, Math.Min(value + amount, to));
    }

    public void Draw(FogOfWarUnit unit, Vector2 perspectiveScale)
    {
        UnDrawShape(unit);
        if (unit.Radius <= 0 || unit is { shapeType: FogOfWarShapeType.Texture, texture: null })
            return;

        var eye = unit.Transform.Position.AsVector2();
        eye = unit.antiFlicker ? map.SnapToNearestFogPixel(eye) : eye;
        var right = Vector2.Normalize(unit.Transform.Right.AsVector2());
        var up = new Vector2(-right.Y, right.X);
        var centre = map.WorldToFog(eye + unit.offset.X * right + unit.offset.Y * up);
        var eyeCell = new Vector2i(map.WorldToFog(eye));
        var radius = unit.Radius * map.pixelSize;
        var squash = Vector2.Sin(perspectiveScale * MathF.PI / 2);
        var filtered = map.filterMode != TextureFilter.Point;
        unit.CastRays(eye);

        var isTurned = unit is { shapeType: FogOfWarShapeType.Texture, rotateToForward: true };
        var reach = new Vector2(isTurned ? radius * MathF.Sqrt(2) : radius);
        var patch = patches[unit] = sparePatches.TryPop(out var spare) ? spare : new();
        patch.Cover(
            new(Vector2.Max(centre - reach, Vector2.Zero)),
            new(Vector2.Min(centre + reach, (map.resolution + -1).vector2))
        );
        for (var y = patch.Min.y; y <= patch.Max.y; y++)
        for (var x = patch.Min.x; x <= patch.Max.x; x++)
        {
            var cell = new Vector2i(x, y);
            var isSeen = unit.Sees(eye, (cell - eyeCell) * (1 / map.pixelSize), filtered);
            patch[x, y] = isSeen ? ValueAt(cell.vector2 - centre) : FullFog;
        }
        Apply(patch, within: patch);

        byte ValueAt(Vector2 way) =>
            unit.shapeType switch
            {
                FogOfWarShapeType.Circle => Falloff(unit, way, way.Length() / radius),
                FogOfWarShapeType.IsometricCircle => Falloff(unit, way, (way / (squash * radius)).LengthSquared()),
                FogOfWarShapeType.Texture => Masked(
                    isTurned ? new(Vector2.Dot(way, right), Vector2.Dot(way, up)) : way
                ),
                _ => 0,
            };

        byte Masked(Vector2 way) =>
            isTurned && Math.Max(Math.Abs(way.X), Math.Abs(way.Y)) > radius
                ? FullFog
                : (byte)(FullFog * (1 - unit.texture!.Sample(way / (2 * radius) + new Vector2(0.5f), filtered)));
    }

    public void UnDrawShape(FogOfWarUnit unit)
    {
        if (!patches.Remove(unit, out var gone))
            return;

        for (var y = gone.Min.y; y <= gone.Max.y; y++)
        for (var x = gone.Min.x; x <= gone.Max.x; x++)
            values[x + y * map.resolution.x] = FullFog;
        foreach (var other in patches.Values)
            Apply(other, within: gone);
        sparePatches.Push(gone);
    }

    /// <summary>At a distance that is 1 on the rim.</summary>
    static byte Falloff(FogOfWarUnit unit, Vector2 way, float distance)
    {
        if (distance >= 1)
            return FullFog;

        var fog = unit.innerRadius >= 1 ? 0 : (distance - unit.innerRadius) / (1 - unit.innerRadius);
        if (unit.Angle < 360 && way.LengthSquared() > 1e-10f)
        {
            var cosine = Vector2.Dot(Vector2.Normalize(way), Directions.FromDegrees(90 - unit.Direction));
            var opening = 2 * float.RadiansToDegrees(MathF.Acos(Math.Clamp(cosine, -1, 1)));
            fog = Math.Max(fog, (opening - unit.Angle) / ConeFade + 0.5f);
        }
        return (byte)(FullFog * float.Lerp(1, Math.Clamp(fog, 0, 1), Math.Clamp(unit.Brightness, 0, 1)));
    }

    void Apply(Patch patch, Patch within)
    {
        for (var y = Math.Max(patch.Min.y, within.Min.y); y <= Math.Min(patch.Max.y, within.Max.y); y++)
        for (var x = Math.Max(patch.Min.x, within.Min.x); x <= Math.Min(patch.Max.x, within.Max.x); x++)
        {
            ref var value = ref values[x + y * map.resolution.x];
            value = Math.Min(value, patch[x, y]);
        }
    }

    /// <summary>What one unit gives the cells between two corners, both of which count.</summary>
    sealed class Patch
    {
        byte[] cells = [];
        int width;

        public Vector2i Min { get; private set; }
        public Vector2i Max { get; private set; }

        public ref byte this[int x, int y] => ref cells[x - Min.x + (y - Min.y) * width];

        public void Cover(Vector2i min, Vector2i max)
        {
            (Min, Max, width) = (min, max, Math.Max(0, max.x - min.x + 1));
            if (width * (max.y - min.y + 1) is var count && count > cells.Length)
                cells = new byte[count];
        }
    }
}
