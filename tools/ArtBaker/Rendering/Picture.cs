using System.IO.Hashing;
using SkiaSharp;

namespace Wrenfield.Dunmarrow.ArtBaker.Rendering;

/// <summary>Eight-bit sRGB pixels with multiplied-in alpha, and the pivot in pixels from the top left corner.</summary>
public sealed record Picture(int Width, int Height, Vector2 Pivot, byte[] Pixels)
{
    /// <summary>The width of the edge that keeps its size when the client stretches the picture.</summary>
    public int Border { get; init; }

    /// <summary>How many times larger than its neighbours the picture is drawn: soft things need fewer pixels.</summary>
    public float Scale { get; init; } = 1;

    public IReadOnlyList<Anchor> Anchors { get; init; } = [];

    public static SKImageInfo Format(int width, int height) =>
        new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);

    public ReadOnlySpan<byte> Row(int y) => Pixels.AsSpan(4 * y * Width, 4 * Width);

    public UInt128 Hash() => XxHash128.HashToUInt128(Pixels, seed: Width);

    public SKImage ToImage() => SKImage.FromPixelCopy(Format(Width, Height), Pixels);

    public byte[] ToPng()
    {
        using SKImage image = ToImage();
        using SKPixmap pixmap = image.PeekPixels();
        using SKData data = pixmap.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 3))
            ?? throw new InvalidOperationException($"A picture of {Width} x {Height} pixels cannot be encoded.");
        return data.ToArray();
    }

    /// <summary>The square around the pivot.</summary>
    public Picture Square(int size)
    {
        (int left, int top) = ((int)Pivot.X - size / 2, (int)Pivot.Y - size / 2);
        (int from, int to) = (Math.Max(0, left), Math.Min(Width, left + size));
        var pixels = new byte[4 * size * size];
        for (int y = Math.Max(0, top); y < Math.Min(Height, top + size); y++)
            Row(y)[(4 * from)..(4 * to)].CopyTo(pixels.AsSpan(4 * ((y - top) * size + from - left)));
        return new(size, size, new(size / 2), pixels);
    }

    /// <summary>Cuts off the empty border. Returns nothing when no pixel is visible.</summary>
    public Picture? Trim()
    {
        int left = Width,
            top = Height,
            right = -1,
            bottom = -1;
        for (int y = 0; y < Height; y++)
        for (int x = 0; x < Width; x++)
            if (Pixels.AsSpan(4 * (y * Width + x), 4).ContainsAnyExcept((byte)0))
            {
                (left, right) = (Math.Min(left, x), Math.Max(right, x));
                (top, bottom) = (Math.Min(top, y), y);
            }
        if (right < 0)
            return null;

        int width = right - left + 1,
            height = bottom - top + 1;
        var pixels = new byte[4 * width * height];
        for (int y = 0; y < height; y++)
            Pixels.AsSpan(4 * ((top + y) * Width + left), 4 * width).CopyTo(pixels.AsSpan(4 * y * width));
        return new(width, height, Pivot - new Vector2(left, top), pixels);
    }
}

/// <summary>The pictures of one thing: the body by day, its shadow on the ground, and what shines at night.</summary>
public sealed record Layers(Picture Body, Picture? Shadow = null, Picture? Light = null)
{
    public IEnumerable<(string Name, Picture Picture)> Named(string name)
    {
        yield return (name, Body);
        if (Shadow is not null)
            yield return (name + "~shadow", Shadow);
        if (Light is not null)
            yield return (name + "~light", Light);
    }
}
