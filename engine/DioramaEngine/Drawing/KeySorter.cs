namespace DioramaEngine;

/// <summary>A radix sort that keeps equal keys in their order and skips the bytes in which no two keys differ.</summary>
sealed class KeySorter
{
    ulong[] keys = [];
    int[] order = [];
    int[] spare = [];
    int count;

    /// <summary>Room for the keys of the next sort.</summary>
    public Span<ulong> Prepare(int keyCount)
    {
        count = keyCount;
        if (count > keys.Length)
            (keys, order, spare) = (new ulong[count * 2], new int[count * 2], new int[count * 2]);
        return keys.AsSpan(0, count);
    }

    /// <summary>The indices of the keys, from the least key up.</summary>
    public ReadOnlySpan<int> Sort()
    {
        ulong differing = 0;
        for (var i = 0; i < count; i++)
        {
            order[i] = i;
            differing |= keys[i] ^ keys[0];
        }
        for (var shift = 0; shift < 64; shift += 8)
        {
            if ((byte)(differing >> shift) != 0)
                SortByByte(shift);
        }
        return order.AsSpan(0, count);
    }

    void SortByByte(int shift)
    {
        Span<int> starts = stackalloc int[257];
        foreach (var key in keys.AsSpan(0, count))
            starts[(byte)(key >> shift) + 1]++;
        for (var i = 1; i < starts.Length; i++)
            starts[i] += starts[i - 1];
        foreach (var index in order.AsSpan(0, count))
            spare[starts[(byte)(keys[index] >> shift)]++] = index;
        (order, spare) = (spare, order);
    }
}
