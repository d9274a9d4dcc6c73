using System.Buffers.Binary;
using System.Text;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Repeatable numbers from a text, the same on client and server. The daily offers are drawn with it.</summary>
public static class MurmurHash2
{
    const uint DefaultSeed = 0xC58F1A7A;
    const uint Multiplier = 0x5BD1E995;
    const int Shift = 24;

    public static uint Hash(string text) => Hash(Encoding.UTF8.GetBytes(text));

    /// <summary>No bytes give 0, whatever the seed.</summary>
    public static uint Hash(ReadOnlySpan<byte> bytes, uint seed = DefaultSeed)
    {
        if (bytes.IsEmpty)
            return 0;

        var hash = seed ^ (uint)bytes.Length;
        for (; bytes.Length >= 4; bytes = bytes[4..])
        {
            var word = BinaryPrimitives.ReadUInt32LittleEndian(bytes) * Multiplier;
            hash = (hash * Multiplier) ^ ((word ^ (word >> Shift)) * Multiplier);
        }

        for (var i = 0; i < bytes.Length; i++)
            hash ^= (uint)bytes[i] << (8 * i);
        if (!bytes.IsEmpty)
            hash *= Multiplier;

        hash = (hash ^ (hash >> 13)) * Multiplier;
        return hash ^ (hash >> 15);
    }
}
