using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace DioramaEngine;

/// <summary>
/// The pixels of a page and its smaller copies on their way from the file to the device. They are many megabytes for a
/// moment, so they lie outside of the managed memory, which would keep their room for long.
/// </summary>
sealed unsafe class PagePixels : IDisposable
{
    // Holds every page of the atlas. The C library keeps the room of smaller blocks when they are freed, and what isn't
    // written to takes no memory.
    const int BlockBytes = 33 << 20;

    static readonly ConcurrentBag<nint> freeBlocks = [];

    readonly (int Width, int Height)[] sizes;
    nint block;

    /// <exception cref="InvalidDataException">It is too large.</exception>
    PagePixels(int width, int height, int smallerCopies)
    {
        sizes = [.. Enumerable.Range(0, 1 + smallerCopies).Select(copy => (width >> copy, height >> copy))];
        if (StartOf(sizes.Length) > BlockBytes)
            throw new InvalidDataException($"A picture of {width}x{height} is too large for the atlas.");
        block = freeBlocks.TryTake(out var free) ? free : (nint)NativeMemory.Alloc(BlockBytes);
    }

    /// <summary>The number of pictures: the page itself and its smaller copies.</summary>
    public int Count => sizes.Length;

    /// <exception cref="InvalidDataException">It is no whole picture.</exception>
    public static PagePixels Decode(string file, int smallerCopies)
    {
        using var codec = SKCodec.Create(file) ?? throw new InvalidDataException("It is not a picture.");
        var (width, height) = (codec.Info.Width, codec.Info.Height);
        var pixels = new PagePixels(width, height, smallerCopies);
        try
        {
            var form = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
            var result = codec.GetPixels(form, pixels.block);
            if (result != SKCodecResult.Success)
                throw new InvalidDataException($"The picture is damaged ({result}).");
            for (var copy = 1; copy <= smallerCopies; copy++)
                Bitmap.Halve(pixels[copy - 1], width >> copy - 1, pixels[copy], width >> copy);
            return pixels;
        }
        catch
        {
            pixels.Dispose();
            throw;
        }
    }

    /// <summary>Gives back the memory that was kept for further pages.</summary>
    public static void FreeMemory()
    {
        while (freeBlocks.TryTake(out var free))
            NativeMemory.Free((void*)free);
    }

    public (int Width, int Height) SizeOf(int copy) => sizes[copy];

    /// <summary>Four bytes a pixel, rows from the top down.</summary>
    public Span<byte> this[int copy] => new((void*)(block + StartOf(copy)), StartOf(copy + 1) - StartOf(copy));

    public void Dispose()
    {
        if (block != 0)
            freeBlocks.Add(block);
        block = 0;
    }

    int StartOf(int copy) => 4 * sizes.Take(copy).Sum(static size => size.Width * size.Height);
}
