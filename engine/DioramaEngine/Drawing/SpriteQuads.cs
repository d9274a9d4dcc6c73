using System.Numerics;

namespace DioramaEngine;

/// <summary>Ways to cover an area with a sprite. Places are in the units of the sprite's bounds.</summary>
public static class SpriteQuads
{
    /// <summary>Stretches the middle. The border keeps its size, unless the place is too small for it.</summary>
    public static void AddSliced(
        this DrawList list,
        in Matrix3x2 toPixels,
        Rect place,
        Sprite sprite,
        uint color,
        uint effects = 0,
        bool fillCenter = true
    )
    {
        var (low, high) = (
            new Vector2(sprite.Border.Left, sprite.Border.Bottom),
            new Vector2(sprite.Border.Right, sprite.Border.Top)
        );
        var unit = Vector2.Min(new(1 / sprite.PixelsPerUnit), place.Size / Vector2.Max(low + high, Vector2.One));
        var texel = sprite.Uv.Size / sprite.Size;
        var uv = sprite.Uv;
        ReadOnlySpan<Vector2> cuts = [place.Min, place.Min + low * unit, place.Max - high * unit, place.Max];
        ReadOnlySpan<float> us = [uv.XMin, uv.XMin + low.X * texel.X, uv.XMax - high.X * texel.X, uv.XMax];
        ReadOnlySpan<float> vs = [uv.YMax, uv.YMax - low.Y * texel.Y, uv.YMin + high.Y * texel.Y, uv.YMin];
        for (var row = 0; row < 3; row++)
        for (var column = 0; column < 3; column++)
        {
            var part = Rect.FromMinMax(cuts[column].X, cuts[row].Y, cuts[column + 1].X, cuts[row + 1].Y);
            if (!part.IsEmpty && (fillCenter || (row, column) != (1, 1)))
                list.AddQuad(
                    toPixels,
                    part,
                    Rect.FromMinMax(us[column], vs[row + 1], us[column + 1], vs[row]),
                    color,
                    effects
                );
        }
    }

    /// <summary>Repeats the sprite from the lower left; the last column and row are cut off.</summary>
    public static void AddTiled(
        this DrawList list,
        in Matrix3x2 toPixels,
        Rect place,
        Sprite sprite,
        uint color,
        uint effects = 0
    )
    {
        var tile = sprite.Bounds.Size;
        for (var y = place.YMin; y < place.YMax; y += tile.Y)
        for (var x = place.XMin; x < place.XMax; x += tile.X)
        {
            var part = new Rect(new(x, y), tile).Intersect(place);
            var shown = sprite.Uv.Size * part.Size / tile;
            list.AddQuad(toPixels, part, new(new(sprite.Uv.XMin, sprite.Uv.YMax - shown.Y), shown), color, effects);
        }
    }

    /// <summary>A line in plain colour through points given in pixels; the command's texture is the interface's.</summary>
    public static void AddLine(this DrawList list, ReadOnlySpan<Vector2> points, bool closed, float width, uint color)
    {
        var white = InterfaceTexture.Current.White.Uv.Center;
        for (var i = 0; i < points.Length - (closed ? 0 : 1); i++)
        {
            var next = (i + 1) % points.Length;
            var (fromSide, toSide) = (SideAt(points, i, closed), SideAt(points, next, closed));

            // A rim of one pixel that fades out on either side keeps slanted lines from showing steps.
            var (inner, outer) = (Math.Max(0, width - 1) / 2, (width + 1) / 2);
            ReadOnlySpan<float> offsets = [-outer, -inner, inner, outer];
            ReadOnlySpan<uint> colors = [0, color, color, 0];
            for (var band = 0; band < 3; band++)
            {
                var corners = list.AddQuads(1);
                corners[0] = new(points[i] + fromSide * offsets[band], white, colors[band]);
                corners[1] = new(points[next] + toSide * offsets[band], white, colors[band]);
                corners[2] = new(points[next] + toSide * offsets[band + 1], white, colors[band + 1]);
                corners[3] = new(points[i] + fromSide * offsets[band + 1], white, colors[band + 1]);
            }
        }
    }

    // The mitre at a point: as long as it takes for the line to keep its width, within reason at sharp corners.
    static Vector2 SideAt(ReadOnlySpan<Vector2> points, int index, bool closed)
    {
        var count = points.Length;
        var before = index > 0 || closed ? Normal(points[(index + count - 1) % count], points[index]) : default;
        var after = index < count - 1 || closed ? Normal(points[index], points[(index + 1) % count]) : default;
        if (before == default || after == default)
            return before + after;
        return (before + after) / Math.Max(0.25f, 1 + Vector2.Dot(before, after));

        static Vector2 Normal(Vector2 from, Vector2 to) =>
            from == to ? default : Vector2.Normalize(new(from.Y - to.Y, to.X - from.X));
    }
}
