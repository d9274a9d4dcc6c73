using System.Runtime.InteropServices;
using SkiaSharp;

namespace DioramaEngine;

/// <summary>A picture in memory: four bytes a pixel with alpha multiplied in, rows from the top down.</summary>
public sealed class Bitmap(int width, int height, byte[]? pixels = null)
{
    public int Width { get; } = width;
    public int Height { get; } = height;
    public byte[] Pixels { get; } = pixels ?? new byte[width * height * 4];

    SKImageInfo Layout => new(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);

    /// <summary>Counted from the top left.</summary>
    public Color this[int x, int y] =>
        Pixels.AsSpan((y * Width + x) * 4) is var p ? Color.FromBytes(p[0], p[1], p[2], p[3]) : default;

    /// <summary>Reads PNG, JPEG or WebP, on any thread.</summary>
    /// <exception cref="InvalidDataException">The bytes are no whole picture.</exception>
    public static Bitmap Decode(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("It is not a picture.");
        var bitmap = new Bitmap(codec.Info.Width, codec.Info.Height);
        var result = codec.GetPixels(bitmap.Layout, bitmap.Pixels);
        return result == SKCodecResult.Success
            ? bitmap
            : throw new InvalidDataException($"The picture is damaged ({result}).");
    }

    /// <summary>Width and height of a picture file, without decoding it. Zeros if it is none.</summary>
    public static (int Width, int Height) SizeOf(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        return codec is null ? default : (codec.Info.Width, codec.Info.Height);
    }

    public void Fill(Color color) => MemoryMarshal.Cast<byte, uint>(Pixels.AsSpan()).Fill(color.ToPremultiplied());

    /// <summary>Puts another picture, scaled to that size, in place of what is there. Counted from the top left.</summary>
    public unsafe void Draw(Bitmap picture, int x, int y, int width, int height, TextureFilter filter)
    {
        var sampling = filter switch
        {
            TextureFilter.Point => new SKSamplingOptions(SKFilterMode.Nearest),
            TextureFilter.Mipmaps => new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear),
            _ => new SKSamplingOptions(SKFilterMode.Linear),
        };
        fixed (byte* pixels = Pixels)
        {
            using var surface = SKSurface.Create(Layout, (nint)pixels, 4 * Width);
            using var image = SKImage.FromPixelCopy(picture.Layout, picture.Pixels);
            using var paint = new SKPaint { BlendMode = SKBlendMode.Src };
            surface.Canvas.DrawImage(image, SKRect.Create(x, y, width, height), sampling, paint);
            surface.Flush();
        }
    }

    /// <summary>Half as wide and high. An odd last row or column is left out.</summary>
    public Bitmap Halve()
    {
        var half = new Bitmap(Width / 2, Height / 2);
        Halve(Pixels, Width, half.Pixels, half.Width);
        return half;
    }

    internal static void Halve(ReadOnlySpan<byte> picture, int width, Span<byte> half, int halfWidth)
    {
        var source = MemoryMarshal.Cast<byte, uint>(picture);
        var target = MemoryMarshal.Cast<byte, uint>(half);
        for (var y = 0; halfWidth > 0 && y < target.Length / halfWidth; y++)
        {
            var upper = source.Slice(2 * y * width, width);
            var lower = source.Slice((2 * y + 1) * width, width);
            var row = target.Slice(y * halfWidth, halfWidth);
            for (var x = 0; x < row.Length; x++)
                row[x] = Mean(upper[2 * x], upper[2 * x + 1], lower[2 * x], lower[2 * x + 1]);
        }

        // The mean of four pixels. It adds two of their four bytes at a time, with room between them for the sums.
        static uint Mean(uint a, uint b, uint c, uint d)
        {
            const uint every = 0x00FF00FF;
            const uint rounding = 0x00020002;
            var even = (a & every) + (b & every) + (c & every) + (d & every) + rounding;
            var odd = (a >> 8 & every) + (b >> 8 & every) + (c >> 8 & every) + (d >> 8 & every) + rounding;
            return even >> 2 & every | (odd >> 2 & every) << 8;
        }
    }

    public byte[] ToPng()
    {
        using var image = SKImage.FromPixelCopy(Layout, Pixels);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    /// <summary>Takes over one frame of a film.</summary>
    internal unsafe void Read(SKCodec codec, SKCodecOptions options)
    {
        fixed (byte* pixels = Pixels)
            codec.GetPixels(Layout, (nint)pixels, options);
    }

    public void Save(string file) => SafeFile.Write(file, ToPng());

    /// <param name="keepsPicture">Leaves this bitmap in <see cref="Texture.Picture"/>, for whoever composes others of it.</param>
    public Texture ToTexture(bool keepsPicture = false)
    {
        var texture = new Texture(Width, Height) { Picture = keepsPicture ? this : null };
        texture.SetPixels(Pixels);
        return texture;
    }
}
