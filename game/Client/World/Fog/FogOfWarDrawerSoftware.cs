/*
 * Holds the fog in two layers: the values that units give each cell, and one byte per cell that
 * GetValues copies out. Initialise must come first, as it sizes both to the map. Each draw method
 * hands Fill a reach and a function that values a cell; Fill tests sight, stores through Unfog and
 * remembers a rectangle, which UnDrawShape later walks to take the values back. Clear, Fade and
 * SetValues write only the bytes, so their result in a cell lasts until a unit's value there is
 * set or removed.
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

    // The edge of a cone fades over this many degrees of its whole opening.
    const float ConeFade = 45;

    readonly Dictionary<FogOfWarUnit, DrawInfo> drawInfos = [];
    byte[] cells = [];
    FogOfWarNode[] nodes = [];

    bool IsFiltered => Map.filterMode != TextureFilter.Point;

    public override void Clear(byte value) => Array.Fill(cells, value);

    public override void Fade(int to, int amount)
    {
        // The sum is an int, so it cannot wrap before the cap. With to = 120 and amount = 30, a
        // cell of 100 becomes 120 and one of 200 stays.
        foreach (ref var value in cells.AsSpan())
            value = (byte)Math.Max(value, Math.Min(value + amount, to));
    }

    public override void GetValues(Span<byte> outvalues) => cells.CopyTo(outvalues);

    public override void SetValues(ReadOnlySpan<byte> values) => values.CopyTo(cells);

    public override void UnDrawShape(FogOfWarUnit unit)
    {
        if (!drawInfos.Remove(unit, out var drawn))
            return;

        for (var y = drawn.Min.y; y <= drawn.Max.y; y++)
        for (var x = drawn.Min.x; x <= drawn.Max.x; x++)
            Refog(x, y, unit);
    }

    /// <summary>Sets the value that a unit gives a cell.</summary>
    public void Unfog(int x, int y, byte v, FogOfWarUnit unit)
    {
        // Both coordinates must lie on the map: an x past the end of a row would land in the next
        // row.
        var cell = x + y * Map.resolution.x;
        nodes[cell].Set(unit, v);
        cells[cell] = nodes[cell].GetMinFogValue();
    }

    /// <summary>Takes back the value that a unit has given a cell, if any.</summary>
    public void Refog(int x, int y, FogOfWarUnit unit)
    {
        var cell = x + y * Map.resolution.x;
        // A cell the unit gave nothing keeps its byte, even one written by Clear or SetValues.
        if (nodes[cell].Remove(unit))
            cells[cell] = nodes[cell].GetMinFogValue();
    }

    public byte SampleTexture(FogOfWarMask texture, float u, float v) =>
        (byte)(Map.multithreaded ? 0 : FullFog * (1 - texture.Sample(new(u, v), IsFiltered)));

    /// <summary>
    /// Returns less than 1 for a point inside the ellipse with these half axes, and more than 1 for one outside.
    /// </summary>
    public static float EllipseTest(Vector2 center, Vector2 scale, Vector2 point) =>
        ((point - center) / scale).LengthSquared();

    public static bool LineOfSightCanSeeCell(FogOfWarShape shape, Vector2i offset)
    {
        if (shape.visibleCells is not { } visible)
            return true;

        // The grid is square with the eye in its middle cell: for 25 entries, offset (-2, 0) reads
        // column 0 of row 2, entry 10. Cells beyond the grid count as visible.
        var side = (int)MathF.Sqrt(visible.Length);
        var (x, y) = offset + side / 2;
        return x < 0 || y < 0 || x >= side || y >= side || visible[x + side * y];
    }

    public bool LineOfSightCanSee(FogOfWarShape shape, Vector2i offset, float fogradius)
    {
        if (shape.lineOfSight is not { Length: var rays } reaches)
            return true;

        // Rays run clockwise from the top of the map. Adding a whole turn keeps the index from
        // going negative: with 8 rays, -90° gives (-0.25 + 1) × 8 = 6. The remainders below wrap
        // the last ray round to the first.
        var ray = (FogOfWarUtils.ClockwiseAngle(Vector2.UnitY, offset.vector2) / 360 + 1) * rays;
        var reach = IsFiltered
            ? float.Lerp(reaches[(int)ray % rays], reaches[((int)ray + 1) % rays], ray % 1)
            : reaches[(int)MathF.Round(ray) % rays];
        return offset.magnitude < reach * fogradius;
    }

    protected override void OnInitialise()
    {
        if (cells.Length != Map.pixelCount)
            cells = new byte[Map.pixelCount];
        // Entries and rectangles are dropped together, since either is useless without the other.
        // The bytes survive when the cell count is unchanged, so a caller wanting a fresh map must
        // also call Clear.
        nodes = new FogOfWarNode[Map.pixelCount];
        drawInfos.Clear();
    }

    protected override void DrawCircle(FogOfWarShapeCircle shape, FogOfWarUnit unit)
    {
        var radius = shape.radius * Map.pixelSize;
        var rim = MathF.Round(radius);
        // The cut at the rim matters when innerRadius is 1 or more, as Falloff then clears at any
        // distance. With visibleCells there is no cut.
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
        // A scale of (1, 0.5) and a rim of 10 give half axes of 10 and about 7.07. A zero axis
        // would make EllipseTest divide by zero.
        var axes = Vector2.Sin(perspectiveScale * MathF.PI / 2) * rim;
        if (axes.X * axes.Y == 0)
            return;

        // The distance is squared, so the fog thickens more slowly near the middle than in
        // DrawCircle: halfway out it is 0.25, not 0.5.
        Fill(shape, unit, rim, way =>
            EllipseTest(default, axes, way) is var distance && shape.visibleCells is null && distance > 1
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
        // A square turned by 45° reaches √2 times as far along the map's axes, so the larger reach
        // keeps its corners; cells outside the turned square are then rejected.
        Fill(shape, unit, radius * MathF.Sqrt(2), way =>
        {
            var turned = new Vector2(Vector2.Dot(way, right), Vector2.Dot(way, forward));
            return Math.Max(Math.Abs(turned.X), Math.Abs(turned.Y)) > radius ? FullFog : Sample(turned);
        });

        byte Sample(Vector2 way) => SampleTexture(texture, way.X / (2 * radius) + 0.5f, way.Y / (2 * radius) + 0.5f);
    }

    /// <summary>
    /// Returns the fog at a distance from the middle of the shape. The distance is 1 on the rim.
    /// </summary>
    static byte Falloff(FogOfWarShapeRound shape, Vector2 way, float distance)
    {
        // An innerRadius of 1 would divide by zero, hence the separate case.
        var fog = shape.innerRadius >= 1 ? 0 : (distance - shape.innerRadius) / (1 - shape.innerRadius);
        if (shape.angle < 360 && way.LengthSquared() > 1e-10f)
        {
            // The opening is twice the angle off the direction, to compare with the whole cone.
            // For a 90° cone, fog begins at 67.5, is half at 90 and full at 112.5. The middle has
            // no direction and is left out.
            var opening = 2 * Math.Abs(FogOfWarUtils.ClockwiseAngle(Directions.FromDegrees(90 - shape.direction), way));
            fog = Math.Max(fog, (opening - shape.angle) / ConeFade + 0.5f);
        }
        // Brightness limits how far fog is lifted: at 0.5 even the clearest cell keeps 127.
        return (byte)(FullFog * float.Lerp(1, Math.Clamp(fog, 0, 1), Math.Clamp(shape.brightness, 0, 1)));
    }

    (Vector2 Right, Vector2 Forward) AxesOf(FogOfWarShape shape)
    {
        var forward = FogOfWarConversion.WorldToFogPlane(shape.foward, Map.plane);
        // A forward that stands upright on the plane has no direction there, so up the map
        // replaces it.
        forward = forward.Length() < 1e-5f ? Vector2.UnitY : Vector2.Normalize(forward);
        return (new(forward.Y, -forward.X), forward);
    }

    /// <summary>Gives each cell in reach and in sight a value, by its way in cells from the middle of the shape.</summary>
    void Fill(FogOfWarShape shape, FogOfWarUnit unit, float reach, Func<Vector2, byte> valueAt)
    {
        // The old rectangle is about to be overwritten; without this, old cells outside the new
        // one would keep the unit's value.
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

        // Clamping keeps indices on the map. A shape wholly outside gets a Min beyond its Max, so
        // the loops here and in UnDrawShape do nothing.
        var drawn = drawInfos[unit] = new(
            new(Vector2.Max(centre - new Vector2(reach), Vector2.Zero)),
            new(Vector2.Min(centre + new Vector2(reach), (Map.resolution + -1).vector2))
        );
        for (var y = drawn.Min.y; y <= drawn.Max.y; y++)
        for (var x = drawn.Min.x; x <= drawn.Max.x; x++)
        {
            var cell = new Vector2i(x, y);
            // Full fog is not stored: it could not lower the least value.
            if (
                LineOfSightCanSee(shape, cell - eyeCell, reach)
                && LineOfSightCanSeeCell(shape, cell - eyeCell)
                && valueAt(cell.vector2 - centre) is < FullFog and var value
            )
                Unfog(x, y, value, unit);
        }
    }

    /// <summary>The cells that a unit was last drawn over; both corners count.</summary>
    readonly record struct DrawInfo(Vector2i Min, Vector2i Max);

    /// <summary>What the units give one cell. They are few, so a search beats a dictionary for each of the many cells.</summary>
    struct FogOfWarNode
    {
        const int FirstCapacity = 4;

        (FogOfWarUnit Unit, byte Value)[]? given;
        /// <summary>
        /// Only the first count entries are live. This is a mutable struct, so change it in place
        /// in the array; a copy would lose the new count.
        /// </summary>
        int count;

        public readonly byte GetMinFogValue()
        {
            var least = FullFog;
            foreach (var (_, value) in given.AsSpan(0, count))
                least = Math.Min(least, value);
            return least;
        }

        public void Set(FogOfWarUnit unit, byte value)
        {
            Remove(unit);
            if (given is null || count == given.Length)
                Array.Resize(ref given, Math.Max(FirstCapacity, 2 * count));
            given[count++] = (unit, value);
        }

        public bool Remove(FogOfWarUnit unit)
        {
            for (var i = 0; i < count; i++)
            {
                if (given![i].Unit != unit)
                    continue;
                // Order does not matter to the minimum, so the last entry fills the gap, and its
                // old slot is emptied to release the unit.
                given[i] = given[--count];
                given[count] = default;
                return true;
            }
            return false;
        }
    }
}
