/*
 * Draws the shapes of fog units into one byte per cell on the CPU. Each draw method hands Fill a
 * reach and a function that turns a way from the centre into a fog value. Fill then undraws the
 * unit's last patch, tests sight, stores the new patch and merges it into the shared cells.
 * OnInitialise has to run before drawing, since cells and patches are laid out by Map. Clear, Fade
 * and SetValues write the cells alone and leave the patches as they are.
 */
using Vector2 = System.Numerics.Vector2;

namespace Murk;

/// <summary>
/// A cell has the least value that any unit gives it. What each unit gives is remembered, so that taking one away needs
/// no other to be drawn again.
/// </summary>
public sealed class FogOfWarDrawerSoftware : FogOfWarDrawer
{
    const byte FullFog = byte.MaxValue;

    // In degrees of the whole opening, around the edge of a cone.
    const float ConeFade = 45;

    readonly Dictionary<FogOfWarUnit, Patch> patches = [];
    readonly Stack<Patch> sparePatches = [];
    byte[] cells = [];

    bool IsFiltered => Map.filterMode != TextureFilter.Point;

    public override void Clear(byte value) => Array.Fill(cells, value);

    /// <summary>
    /// With an amount of 20 and a limit of 110, a cell at 100 goes to 110 and one at 200 stays, as
    /// the outer maximum keeps a value from falling.
    /// </summary>
    public override void Fade(int to, int amount)
    {
        foreach (ref var value in cells.AsSpan())
            value = (byte)Math.Max(value, Math.Min(value + amount, to));
    }

    public override void GetValues(Span<byte> outvalues) => cells.CopyTo(outvalues);

    public override void SetValues(ReadOnlySpan<byte> values) => values.CopyTo(cells);

    public override void UnDrawShape(FogOfWarUnit unit)
    {
        if (!patches.Remove(unit, out var gone))
            return;

        // The patch has left the dictionary, so it takes no part below. Where it gave 0 and
        // another unit gives 100, the cell goes to 255 here and then to 100.
        for (var y = gone.Min.y; y <= gone.Max.y; y++)
        for (var x = gone.Min.x; x <= gone.Max.x; x++)
            cells[x + y * Map.resolution.x] = FullFog;
        foreach (var other in patches.Values)
            Apply(other, within: gone);
        sparePatches.Push(gone);
    }

    protected override void OnInitialise()
    {
        // An array of the same length keeps its old values and a new one is all 0, so the caller
        // has to fill it afterwards, as Reinitialize does with Clear.
        if (cells.Length != Map.pixelCount)
            cells = new byte[Map.pixelCount];
        // The corners of old patches are cells of the former map and may lie outside the new one.
        patches.Clear();
    }

    protected override void DrawCircle(FogOfWarShapeCircle shape, FogOfWarUnit unit)
    {
        var radius = shape.radius * Map.pixelSize;
        var rim = MathF.Round(radius);
        // Only the rim is rounded: a radius of 4.6 cells has its rim at 5, so a cell 4.8 away
        // still goes through the falloff. With visible cells the rim is not tested.
        Fill(shape, unit, rim, way =>
            shape.visibleCells is null && way.Length() >= rim ? FullFog : Falloff(shape, way, way.Length() / radius)
        );
    }

    protected override void DrawIsometricCircle(
        FogOfWarShapeIsometricCircle shape,
        Vector2 perspectiveScale,
        FogOfWarUnit unit
    )
    {
        var rim = MathF.Round(shape.radius * Map.pixelSize);
        // A scale of 1 gives the whole rim, and 0.5 gives sin 45°, about 0.71 of it. The way is
        // divided by these axes, so neither may be 0.
        var axes = Vector2.Sin(perspectiveScale * MathF.PI / 2) * rim;
        if (axes.X * axes.Y == 0)
            return;

        // This distance is squared: halfway to the rim it is 0.25, where DrawCircle has 0.5.
        Fill(shape, unit, rim, way =>
            (way / axes).LengthSquared() is var distance && shape.visibleCells is null && distance > 1
                ? FullFog
                : Falloff(shape, way, distance)
        );
    }

    protected override void DrawBox(FogOfWarShapeBox shape, FogOfWarUnit unit) =>
        Fill(shape, unit, shape.radius * Map.pixelSize, static _ => 0);

    protected override void DrawTexture(FogOfWarShapeTexture shape, FogOfWarUnit unit)
    {
        if (shape.texture is not { } texture)
            return;

        var radius = shape.radius * Map.pixelSize;
        if (!shape.rotateToForward)
        {
            Fill(shape, unit, radius, Sample);
            return;
        }

        var (right, forward) = AxesOf(shape);
        // The corners of a turned square lie √2 times its half side away, so the reach grows by
        // that, and what falls outside the turned edges gets full fog.
        Fill(shape, unit, radius * MathF.Sqrt(2), way =>
        {
            var turned = new Vector2(Vector2.Dot(way, right), Vector2.Dot(way, forward));
            return Math.Max(Math.Abs(turned.X), Math.Abs(turned.Y)) > radius ? FullFog : Sample(turned);
        });

        byte Sample(Vector2 way) =>
            (byte)(FullFog * (1 - texture.Sample(way / (2 * radius) + new Vector2(0.5f), IsFiltered)));
    }

    /// <summary>At a distance that is 1 on the rim.</summary>
    static byte Falloff(FogOfWarShapeRound shape, Vector2 way, float distance)
    {
        // An inner radius of 0.5 and a distance of 0.75 give 0.5, which at full brightness ends as
        // 127. The test for 1 avoids a division by zero.
        var fog = shape.innerRadius >= 1 ? 0 : (distance - shape.innerRadius) / (1 - shape.innerRadius);
        if (shape.angle < 360 && way.LengthSquared() > 1e-10f)
        {
            var opening = 2 * Math.Abs(FogOfWarUtils.ClockwiseAngle(Directions.FromDegrees(90 - shape.direction), way));
            // A cone of 90 degrees is half fogged at its edge; the fade begins at an opening of
            // 67.5 and is full at 112.5.
            fog = Math.Max(fog, (opening - shape.angle) / ConeFade + 0.5f);
        }
        return (byte)(FullFog * float.Lerp(1, Math.Clamp(fog, 0, 1), Math.Clamp(shape.brightness, 0, 1)));
    }

    static bool LineOfSightCanSeeCell(FogOfWarShape shape, Vector2i offset)
    {
        if (shape.visibleCells is not { } visible)
            return true;

        // The grid is a square with the eye in its middle: with a side of 5, offset 0, 0 is index
        // 12. Cells beyond the grid count as seen.
        var side = (int)MathF.Sqrt(visible.Length);
        var (x, y) = offset + side / 2;
        return x < 0 || y < 0 || x >= side || y >= side || visible[x + side * y];
    }

    bool LineOfSightCanSee(FogOfWarShape shape, Vector2i offset, float fogradius)
    {
        if (shape.lineOfSight is not { Length: var rays } reaches)
            return true;

        // The added turn keeps the index from being negative: of 256 rays, -90 degrees gives 192.
        // The remainders below wrap the last ray round to the first.
        var ray = (FogOfWarUtils.ClockwiseAngle(Vector2.UnitY, offset.vector2) / 360 + 1) * rays;
        var reach = IsFiltered
            ? float.Lerp(reaches[(int)ray % rays], reaches[((int)ray + 1) % rays], ray % 1)
            : reaches[(int)MathF.Round(ray) % rays];
        return offset.magnitude < reach * fogradius;
    }

    (Vector2 Right, Vector2 Forward) AxesOf(FogOfWarShape shape)
    {
        var forward = FogOfWarConversion.WorldToFogPlane(shape.foward, Map.plane);
        // Normalising a vector of no length would give NaN, so a forward that vanishes on the fog
        // plane becomes straight up.
        forward = forward.Length() < 1e-5f ? Vector2.UnitY : Vector2.Normalize(forward);
        return (new(forward.Y, -forward.X), forward);
    }

    /// <summary>Gives each cell in reach and in sight a value, by its way in cells from the middle of the shape.</summary>
    void Fill(FogOfWarShape shape, FogOfWarUnit unit, float reach, Func<Vector2, byte> valueAt)
    {
        UnDrawShape(unit);
        var eye = FogOfWarConversion.WorldToFogPlane(shape.eyePosition, Map.plane);
        var (right, forward) = AxesOf(shape);
        var centre = Map.WorldToFog(eye + shape.offset.X * right + shape.offset.Y * forward);
        var eyeCell = new Vector2i(Map.WorldToFog(eye));
        if (shape.visibleCells is not null)
        {
            centre = FogOfWarConversion.SnapToNearestFogPixel(centre);
            eyeCell = new(FogOfWarConversion.SnapToNearestFogPixel(Map.WorldToFog(eye)));
        }

        var patch = patches[unit] = sparePatches.TryPop(out var spare) ? spare : new();
        // Clipping to the map keeps Apply's indices within the cells.
        patch.Cover(
            new(Vector2.Max(centre - new Vector2(reach), Vector2.Zero)),
            new(Vector2.Min(centre + new Vector2(reach), (Map.resolution + -1).vector2))
        );
        for (var y = patch.Min.y; y <= patch.Max.y; y++)
        for (var x = patch.Min.x; x <= patch.Max.x; x++)
        {
            var cell = new Vector2i(x, y);
            var isSeen =
                LineOfSightCanSee(shape, cell - eyeCell, reach) && LineOfSightCanSeeCell(shape, cell - eyeCell);
            patch[x, y] = isSeen ? valueAt(cell.vector2 - centre) : FullFog;
        }
        Apply(patch, within: patch);
    }

    void Apply(Patch patch, Patch within)
    {
        for (var y = Math.Max(patch.Min.y, within.Min.y); y <= Math.Min(patch.Max.y, within.Max.y); y++)
        for (var x = Math.Max(patch.Min.x, within.Min.x); x <= Math.Min(patch.Max.x, within.Max.x); x++)
        {
            ref var value = ref cells[x + y * Map.resolution.x];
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
            // The width is held at 0 or more, as two negative sides would multiply to a positive
            // count. A reused array may hold old values, which Fill overwrites before Apply reads
            // them.
            if (width * (max.y - min.y + 1) is var count && count > cells.Length)
                cells = new byte[count];
        }
    }
}
