using System.Runtime.InteropServices;
using SkiaSharp;

namespace DioramaEngine;

/// <summary>
/// The pixels of a page and its smaller copies on their way from the file to the device. They are many megabytes for a
/// moment, so they lie outside of the managed memory, which would keep their room for long.
/// </summary>
sealed unsafe class PagePixels : IDisposable
{
    readonly (int Width, int Height, nint Start)[] copies;

    PagePixels(int count) => copies = new (int, int, nint)[count];

    /// <summary>The number of pictures: the page itself and its smaller copies.</summary>
    public int Count => copies.Length;

    /// <exception cref="InvalidDataException">It is no whole picture.</exception>
    public static PagePixels Decode(string file, int smallerCopies)
    {
        using var codec = SKCodec.Create(file) ?? throw new InvalidDataException("It is not a picture.");
        var pixels = new PagePixels(1 + smallerCopies);
        try
        {
            var (width, height) = (codec.Info.Width, codec.Info.Height);
            pixels.Allocate(0, width, height);
            var form = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
            var result = codec.GetPixels(form, pixels.copies[0].Start);
            if (result != SKCodecResult.Success)
                throw new InvalidDataException($"The picture is damaged ({result}).");
            for (var copy = 1; copy <= smallerCopies; copy++)
            {
                pixels.Allocate(copy, width >> copy, height >> copy);
                Bitmap.Halve(pixels[copy - 1], width >> copy - 1, pixels[copy], width >> copy);
            }
            return pixels;
        }
        catch
        {
            pixels.Dispose();
            throw;
        }
    }

    public (int Width, int Height) SizeOf(int copy) => (copies[copy].Width, copies[copy].Height);

    /// <summary>Four bytes a pixel, rows from the top down.</summary>
    public Span<byte> this[int copy] =>
        copies[copy] is var (width, height, start) ? new((void*)start, 4 * width * height) : default;

    public void Dispose()
    {
        foreach (ref var copy in copies.AsSpan())
        {
            NativeMemory.Free((void*)copy.Start);
            copy = default;
        }
    }

    void Allocate(int copy, int width, int height) =>
        copies[copy] = (width, height, (nint)NativeMemory.Alloc((nuint)(4 * width * height)));
}
