/*
 * Holds five memory sizes as one value and does arithmetic on them field by field. The difference,
 * minimum and maximum all go through Combine, so a new size has to be added there, in MaxValue and
 * in ToString. The result of a comparison is three such values, printed one below the other.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How much memory the game takes at one moment, in bytes.</summary>
public readonly record struct MemorySnapshot(
    long ManagedHeap,
    long ManagedUsed,
    long Allocated,
    long Reserved,
    long Unused
)
{
    static readonly string[] units = ["KB", "MB", "GB", "TB", "PB", "EB"];

    public static MemorySnapshot MaxValue =>
        new(long.MaxValue, long.MaxValue, long.MaxValue, long.MaxValue, long.MaxValue);

    /// <summary>
    /// A size that shrank from b to a comes out negative, and BytesToString keeps the sign.
    /// </summary>
    public static MemorySnapshot operator -(MemorySnapshot a, MemorySnapshot b) => Combine(a, b, (x, y) => x - y);

    public static MemorySnapshot Max(MemorySnapshot a, MemorySnapshot b) => Combine(a, b, Math.Max);

    public static MemorySnapshot Min(MemorySnapshot a, MemorySnapshot b) => Combine(a, b, Math.Min);

    public static string BytesToString(long i)
    {
        var unit = -1;
        // Works on a double because Math.Abs throws for the smallest long. The largest long takes
        // six divisions, which ends at EB, the last unit.
        for (var rest = Math.Abs((double)i); rest >= 1024; rest /= 1024)
            unit++;
        return unit < 0
            ? i.ToString("0 B", CultureInfo.CurrentCulture)
            : ((i >> (10 * unit)) / 1024.0).ToString("0.### ", CultureInfo.CurrentCulture) + units[unit];
    }

    public override string ToString() =>
        $"ManagedHeap: {BytesToString(ManagedHeap)}, ManagedUsed: {BytesToString(ManagedUsed)}, "
        + $"Allocated: {BytesToString(Allocated)}, Reserved: {BytesToString(Reserved)}, Unused: {BytesToString(Unused)}";

    /// <summary>
    /// Calls the function once per size, always with a's value first, which matters for the
    /// subtraction.
    /// </summary>
    static MemorySnapshot Combine(MemorySnapshot a, MemorySnapshot b, Func<long, long, long> combine) =>
        new(
            combine(a.ManagedHeap, b.ManagedHeap),
            combine(a.ManagedUsed, b.ManagedUsed),
            combine(a.Allocated, b.Allocated),
            combine(a.Reserved, b.Reserved),
            combine(a.Unused, b.Unused)
        );
}

/// <summary>How memory has changed, and how little and how much was used meanwhile.</summary>
public readonly record struct MemorySnapshotCompareResult(MemorySnapshot Delta, MemorySnapshot Min, MemorySnapshot Max)
{
    public override string ToString() => $"Delta:\n{Delta}\nMin:\n{Min}\nMax:\n{Max}";
}
