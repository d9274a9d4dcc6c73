using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace DioramaEngine;

/// <summary>A sound, as 16-bit samples in the bytes of its file; with two channels they alternate.</summary>
public sealed class SoundClip(ReadOnlyMemory<byte> samples, int channels, int sampleRate) : EngineObject
{
    public ReadOnlySpan<short> Samples => MemoryMarshal.Cast<byte, short>(samples.Span);
    public int Channels { get; } = channels;
    public int SampleRate { get; } = sampleRate;

    /// <summary>In seconds.</summary>
    public float Length => (float)Samples.Length / Channels / SampleRate;

    /// <summary>Reads a wave file of 16-bit samples, on any thread. The clip keeps its bytes and copies none.</summary>
    /// <exception cref="InvalidDataException">It is something else.</exception>
    public static SoundClip Decode(ReadOnlyMemory<byte> file)
    {
        if (file.Length < 12 || !file.Span.StartsWith("RIFF"u8) || !file.Span[8..].StartsWith("WAVE"u8))
            throw new InvalidDataException("It is not a wave file.");

        var format = MemoryMarshal.Cast<byte, ushort>(Chunk(file, "fmt "u8).Span);
        if (format is not [1, 1 or 2, > 0, _, _, _, _, 16, ..])
            throw new InvalidDataException("Only plain samples of 16 bits in one or two channels can be played.");
        return new(Chunk(file, "data"u8), format[1], format[2] | format[3] << 16);
    }

    static ReadOnlyMemory<byte> Chunk(ReadOnlyMemory<byte> file, ReadOnlySpan<byte> name)
    {
        for (var rest = file[12..]; rest.Length >= 8; )
        {
            var size = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(rest.Span[4..]), rest.Length - 8);
            if (rest.Span.StartsWith(name))
                return rest.Slice(8, size);
            rest = rest[Math.Min(rest.Length, 8 + size + size % 2)..];
        }
        throw new InvalidDataException("The wave file is cut short.");
    }
}
