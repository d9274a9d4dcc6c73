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

    public byte[] ToPng()
    {
        using var image = SKImage.FromPixelCopy(Layout, Pixels);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    public void Save(string file) => SafeFile.Write(file, ToPng());

    public Texture ToTexture()
    {
        var texture = new Texture(Width, Height);
        texture.SetPixels(Pixels);
        return texture;
    }
}
