/*
 * Turns the fitted lines of a label into textured quads and draws them. Paint has FitTo settle the
 * size and the lines first, builds the quads anew only if the kept ones no longer serve, then
 * draws the rims below the letters. Quads are laid out in pixels from the rectangle's lower left,
 * with y upwards, at the scale in quadScale; a matrix takes them to the screen. FitTo sets
 * quadScale to 0 whenever it lays out the text again, which makes the next Paint rebuild.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace DioramaEngine;

// From lines to quads, which are kept until the text, its rectangle or its size in pixels changes.
public abstract partial class Label
{
    const float Slant = 0.2f;
    /// <summary>
    /// Larger glyphs are drawn at this size and stretched: at size 100 and scale 4 the quads are
    /// built for 2.56, and the matrix enlarges them by 4 / 2.56.
    /// </summary>
    const float LargestGlyphPixels = 256;

    // Below this size a whole pixel is too coarse a step between letters.
    const float FinePlacingPixels = 28;

    readonly List<LetterQuad> quads = [];
    float quadScale;
    /// <summary>
    /// The scale of the last Paint that passed the visibility test. OnEnable sets it to 0, so that
    /// the first Paint counts as resting.
    /// </summary>
    float drawnScale;
    int atlasVersion;

    protected internal override void Paint(in Painter painter)
    {
        if (length == 0 || Color.A <= 0)
            return;

        var (rect, toPixels) = (painter.Rect, painter.ToPixels);
        var scale = MathF.Sqrt(Math.Abs(toPixels.GetDeterminant()));
        var size = FitTo(rect.Size);
        var reach = new Vector2(LinesWidth(), LinesHeight()) * size;
        // Depending on its alignment the text may overhang on either side, so the overhang is
        // added on both: a reach of 160 in a width of 100 tests 2 * 160 - 100 = 220.
        if (
            size * scale < 1
            || !painter.CanSee(Rect.Around(rect.Center, 2 * Vector2.Max(rect.Size, reach) - rect.Size).Grow(size))
        )
            return;

        // While it grows or shrinks its glyphs are stretched; they are drawn anew when it has come to rest.
        var wanted = Math.Min(scale, LargestGlyphPixels / size);
        var isResting = drawnScale == 0 || Math.Abs(scale - drawnScale) < 1e-4f;
        var atlas = Host.Service<GlyphAtlas>();
        drawnScale = scale;
        // A resting label is rebuilt for its exact scale, a moving one only once its glyphs would
        // be stretched to more than twice their size.
        if (
            quadScale == 0
            || atlasVersion != atlas.Version
            || (isResting ? Math.Abs(wanted - quadScale) > 1e-3f : wanted > 2 * quadScale)
        )
            BuildQuads(atlas, rect.Size, size, wanted);

        var matrix = Matrix3x2.CreateScale(1 / quadScale) * Matrix3x2.CreateTranslation(rect.Min) * toPixels;
        // Snapping while the scale changes would make the text jump by whole pixels.
        if (painter.IsUpright && isResting)
            matrix.Translation = Painter.RoundToPixel(matrix.Translation);
        if (Outline > 0)
            PaintRims(painter, matrix);
        PaintLetters(painter, matrix);
    }

    void BuildQuads(GlyphAtlas atlas, Vector2 room, float size, float scale)
    {
        (quadScale, atlasVersion) = (scale, atlas.Version);
        quads.Clear();
        var (em, align, capHeight) = (size * scale, Align.Share(), UsedFont.Main.CapHeight);
        // In quarters of a pixel, and shrunk along with the text: an Outline of 2 at half the
        // FontSize and scale 2 gives 2 * 0.5 * 2 * 4 = 8.
        var rim = (short)MathF.Round(Outline * size / FontSize * scale * 4);
        // Text 40 high in a room of 100 has its top at 40, 70 or 100 for a share of 0, 0.5 or 1.
        var top = float.Lerp(LinesHeight() * em, room.Y * scale, align.Y);
        foreach (var line in lines)
        {
            // Capitals stand in the middle of their line, so a word looks centred on its button.
            var baseline = MathF.Round(top - (LineHeight + capHeight) / 2 * line.Size * em);
            var x = (room.X * scale - line.Width * em) * align.X;
            for (var i = line.Start; i < line.End; i++)
            {
                var letter = letters[i];
                // Left out at the start of a line, as in LineBreaker.Measure, so that x agrees
                // with line.Width.
                x += i > line.Start ? letter.Kerning * em : 0;
                if (letter.Sprite is { } sprite)
                {
                    var box = new Vector2(letter.Advance, DioramaEngine.RichText.SpriteHeight * letter.Look.Size) * em;
                    var place = new Rect(new(x, baseline + (capHeight * line.Size * em - box.Y) / 2), box);
                    quads.Add(new(i, default, new(place, sprite.Uv), default));
                }
                else if (letter.Face is { } face && !letter.IsSpace)
                {
                    var pixels = em * letter.Look.Size;
                    // In thirds of a pixel: for a small letter x = 10.4 gives 31, hence pixel 10
                    // and remainder 1; for a large one it gives 30, remainder 0.
                    var thirds = (int)(
                        pixels <= FinePlacingPixels && letter.Character < 0x2E80
                            ? MathF.Round(x * 3)
                            : MathF.Round(x) * 3
                    );
                    // Floor keeps the remainder between 0 and 2 even left of the rectangle: -1
                    // third becomes pixel -1 and remainder 2.
                    var whole = (int)MathF.Floor(thirds / 3f);
                    var weight = (short)(letter.NeedsWeight ? MathF.Round(pixels * 0.08f) : 0);
                    var key = new GlyphKey(
                        face,
                        letter.Glyph,
                        (short)MathF.Round(pixels * 2),
                        weight,
                        (byte)(thirds - 3 * whole)
                    );
                    // The weight is part of the swelling, so a rim keeps its width around a
                    // thickened letter too.
                    var around = rim > 0 ? atlas.Get(key with { Swell = (short)(weight + rim) }) : default;
                    quads.Add(new(i, new(whole, baseline), atlas.Get(key), around));
                }
                x += letter.Advance * em;
            }
            top -= LineHeight * line.Size * em;
        }
    }

    // All rims come first, so that none covers the letter before it.
    void PaintRims(in Painter painter, in Matrix3x2 matrix)
    {
        var list = painter.Begin(Host.Service<InterfaceTexture>(), Material);
        var color = painter.Pack(OutlineColor.WithAlpha(OutlineColor.A * Color.A));
        foreach (var quad in quads)
        {
            if (quad.Index < MaxVisible)
                Add(list, matrix, quad, quad.Rim, color, color);
        }
    }

    void PaintLetters(in Painter painter, in Matrix3x2 matrix)
    {
        var glyphs = Host.Service<InterfaceTexture>();
        var list = painter.Begin(glyphs, Material);
        var (topTint, bottomTint) = (Gradient?.Evaluate(0) ?? Color.White, Gradient?.Evaluate(1) ?? Color.White);
        var (plainTop, plainBottom) = (painter.Pack(Color * topTint), painter.Pack(Color * bottomTint));
        foreach (var quad in quads)
        {
            // Quads follow the order of the letters, so the ones after this are hidden as well.
            if (quad.Index >= MaxVisible)
                break;

            ref readonly var letter = ref CollectionsMarshal.AsSpan(letters)[quad.Index];
            if (letter.Sprite is { } sprite)
            {
                var white = painter.Pack(Color.White.WithAlpha(Color.A));
                painter.Begin(sprite.Texture, Material).AddQuad(matrix, quad.Fill.Place, sprite.Uv, white);
                painter.Begin(glyphs, Material);
            }
            else if (letter.Look.Color is { } own && painter.Pack(own.WithAlpha(own.A * Color.A)) is var packed)
                Add(list, matrix, quad, quad.Fill, packed, packed);
            else
                Add(list, matrix, quad, quad.Fill, plainTop, plainBottom);
        }
    }

    void Add(DrawList list, in Matrix3x2 matrix, in LetterQuad quad, in GlyphPicture picture, uint top, uint bottom)
    {
        var (place, uv) = picture;
        if (place.IsEmpty)
            return;

        var look = CollectionsMarshal.AsSpan(letters)[quad.Index].Look;
        var slant = look.Is(FontStyle.Italic) ? Slant : 0;
        // Italics lean about the baseline: a lower edge at -5 shifts by -1, an upper edge at 15 by
        // 3.
        var origin = Vector2.Transform(quad.Pen + new Vector2(place.X + slant * place.Y, place.Y), matrix);
        var across = Vector2.TransformNormal(new(place.Width, 0), matrix);
        var up = Vector2.TransformNormal(new(slant * place.Height, place.Height), matrix);
        var corners = list.AddQuads(1);
        // The texture's rows run downwards while y runs upwards, so the lower corners take YMax.
        corners[0] = new(origin, new(uv.XMin, uv.YMax), bottom);
        corners[1] = new(origin + across, uv.Max, bottom);
        corners[2] = new(origin + across + up, new(uv.XMax, uv.YMin), top);
        corners[3] = new(origin + up, uv.Min, top);
    }

    /// <param name="Pen">In pixels from the rectangle's lower left.</param>
    readonly record struct LetterQuad(int Index, Vector2 Pen, GlyphPicture Fill, GlyphPicture Rim);
}
