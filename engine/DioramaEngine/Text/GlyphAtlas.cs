using System.Numerics;
using SkiaSharp;

namespace DioramaEngine;

/// <param name="Size">In half pixels.</param>
/// <param name="Swell">By how many quarter pixels the shape grows all round, for a rim or a thin font made heavy.</param>
/// <param name="Shift">By how many thirds of a pixel it lies to the right.</param>
readonly record struct GlyphKey(FontFace Face, ushort Glyph, short Size, short Swell, byte Shift);

/// <param name="Place">In pixels from the pen, y up.</param>
readonly record struct GlyphPicture(Rect Place, Rect Uv);

/// <summary>Draws each glyph in white at its real size when it is first needed, into the interface's texture.</summary>
public sealed class GlyphAtlas
{
    /// <summary>Of the texture. A glyph's room begins and ends on a whole pixel of the smallest.</summary>
    public const int SmallerCopies = 2;

    const int Grain = 1 << SmallerCopies;

    readonly EngineHost host = EngineHost.Current;
    readonly Dictionary<GlyphKey, GlyphPicture> glyphs = [];

    // For each height the shelf that is being filled.
    readonly Dictionary<int, (int X, int Y)> shelves = [];
    byte[] pixels = [];
    int usedHeight;
    bool isFull;

    public GlyphAtlas() => host.Hook(FrameStep.Layout, ClearIfFull);

    public static GlyphAtlas Current => EngineHost.Current.Service<GlyphAtlas>();

    public int Count => glyphs.Count;

    /// <summary>Rises when the glyphs are dropped; labels then fetch theirs again.</summary>
    public int Version { get; private set; }

    static Rect Area => InterfaceTexture.GlyphArea;

    /// <summary>Drops all glyphs before the next picture; those still in use are drawn anew.</summary>
    public void Clear() => isFull = true;

    internal GlyphPicture Get(GlyphKey key)
    {
        if (!glyphs.TryGetValue(key, out var picture))
            picture = glyphs[key] = Add(key);
        return picture;
    }

    void ClearIfFull()
    {
        if (!isFull)
            return;
        glyphs.Clear();
        shelves.Clear();
        (usedHeight, isFull) = (0, false);
        Version++;
    }

    GlyphPicture Add(GlyphKey key)
    {
        using var path = key.Face.Outline(key.Glyph, key.Size / 2f);
        if (path.IsEmpty)
            return default;

        // One clear pixel all round keeps neighbours out when a label is scaled or turned.
        var (swell, shift) = (key.Swell / 4f, key.Shift / 3f);
        var bounds = path.TightBounds;
        bounds.Offset(shift, 0);
        bounds.Inflate(swell + 1, swell + 1);
        var box = SKRectI.Ceiling(bounds, outwards: true);
        var (width, height) = (WholeGrains(box.Width), WholeGrains(box.Height));
        if (Reserve(width, height) is not var (x, y))
            return default;

        var texture = host.Service<InterfaceTexture>();
        if (host.Options.DrawDevice is not null)
            texture.SetPixels(x, y, width, height, Draw(path, box.Location, new(width, height), swell, shift));
        var textureSize = new Vector2(texture.Width, texture.Height);
        return new(
            new(box.Left, -box.Bottom, box.Width, box.Height),
            new(new Vector2(x, y) / textureSize, new Vector2(box.Width, box.Height) / textureSize)
        );
    }

    static int WholeGrains(int length) => (length + Grain - 1) / Grain * Grain;

    // The last eighth is kept for the frame that finds the atlas full, so that no letter is ever missing.
    (int X, int Y)? Reserve(int width, int height)
    {
        if (!shelves.TryGetValue(height, out var shelf) || shelf.X + width > Area.Width)
        {
            if (width > Area.Width || height > Area.Height)
                return null;
            isFull |= usedHeight + height > Area.Height * 7 / 8;
            if (usedHeight + height > Area.Height)
                return null;
            shelf = (0, usedHeight);
            usedHeight += height;
        }
        shelves[height] = (shelf.X + width, shelf.Y);
        return ((int)Area.X + shelf.X, (int)Area.Y + shelf.Y);
    }

    unsafe ReadOnlySpan<byte> Draw(SKPath path, SKPointI corner, SKSizeI size, float swell, float shift)
    {
        var info = new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        if (pixels.Length < info.BytesSize)
            pixels = new byte[info.BytesSize * 2];
        fixed (byte* start = pixels)
        {
            using var surface = SKSurface.Create(info, (nint)start, info.RowBytes);
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
            surface.Canvas.Clear();
            surface.Canvas.Translate(shift - corner.X, -corner.Y);
            surface.Canvas.DrawPath(path, paint);
            (paint.IsStroke, paint.StrokeWidth, paint.StrokeJoin) = (true, 2 * swell, SKStrokeJoin.Round);
            if (swell > 0)
                surface.Canvas.DrawPath(path, paint);
        }
        return pixels.AsSpan(0, info.BytesSize);
    }
}
