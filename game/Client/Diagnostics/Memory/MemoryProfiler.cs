/*
 * Takes a snapshot of memory whenever the frames have added up to the set interval, and tells from
 * the kept snapshots what changed over a span of seconds. The frame event drives Update, which
 * appends to the list and drops the oldest entry; CompareMemorySnapshots only reads that list, so
 * its answers are as old as the last snapshot. NoMemoryProfiler fulfils the same interface without
 * measuring, and answers with zeros.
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

    public static MemorySnapshot operator -(MemorySnapshot a, MemorySnapshot b) => Combine(a, b, (x, y) => x - y);

    public static MemorySnapshot Max(MemorySnapshot a, MemorySnapshot b) => Combine(a, b, Math.Max);

    public static MemorySnapshot Min(MemorySnapshot a, MemorySnapshot b) => Combine(a, b, Math.Min);

    public static string BytesToString(long i)
    {
        // Stays -1 below 1024 bytes, and is otherwise an index into units. 1,572,864 takes two
        // divisions and so gets index 1; the shift by 10 leaves 1536, and the last division by
        // 1024.0 keeps the fraction: 1.5 MB.
        var unit = -1;
        for (var rest = Math.Abs((double)i); rest >= 1024; rest /= 1024)
            unit++;
        return unit < 0
            ? i.ToString("0 B", CultureInfo.CurrentCulture)
            : ((i >> (10 * unit)) / 1024.0).ToString("0.### ", CultureInfo.CurrentCulture) + units[unit];
    }

    public override string ToString() =>
        $"ManagedHeap: {BytesToString(ManagedHeap)}, ManagedUsed: {BytesToString(ManagedUsed)}, "
        + $"Allocated: {BytesToString(Allocated)}, Reserved: {BytesToString(Reserved)}, Unused: {BytesToString(Unused)}";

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

/// <summary>Remembers how memory was used over the last minutes.</summary>
public interface IMemoryProfiler
{
    MemorySnapshot CurrentSnapshot { get; }
    MemorySnapshotCompareResult FiveMinuteDelta { get; }

    /// <summary>
    /// Compares the memory of now with that of so many seconds ago, or with the oldest that is known.
    /// </summary>
    MemorySnapshotCompareResult CompareMemorySnapshots(float seconds);
}

public sealed class NoMemoryProfiler : IMemoryProfiler
{
    public MemorySnapshot CurrentSnapshot => default;
    public MemorySnapshotCompareResult FiveMinuteDelta => default;

    public MemorySnapshotCompareResult CompareMemorySnapshots(float seconds) => default;
}

public sealed class DioramaMemoryProfiler : IMemoryProfiler
{
    const int MaxSnapshotCount = 100;

    /// <summary>
    /// Oldest first. The comparisons rely on this order, and on neighbours being one interval
    /// apart.
    /// </summary>
    readonly List<MemorySnapshot> memorySnapshots = [];
    readonly ITimeManager timeManager;
    /// <summary>
    /// Must be above zero, or the loop in Update would never end.
    /// </summary>
    readonly float snapshotDelta;
    float totalDelta;

    /// <param name="onUpdate">Tells of each frame.</param>
    /// <param name="timeManager">Tells how long it took.</param>
    /// <param name="snapshotDelta">The seconds between two snapshots.</param>
    public DioramaMemoryProfiler(IOnUpdate onUpdate, ITimeManager timeManager, float snapshotDelta)
    {
        (this.timeManager, this.snapshotDelta) = (timeManager, snapshotDelta);
        onUpdate.OnUpdate += Update;
    }

    /// <summary>
    /// All zeros until the first interval has passed.
    /// </summary>
    public MemorySnapshot CurrentSnapshot => memorySnapshots.LastOrDefault();
    public MemorySnapshotCompareResult FiveMinuteDelta => CompareMemorySnapshots(300);

    public MemorySnapshotCompareResult CompareMemorySnapshots(float seconds)
    {
        // The number of whole intervals to look back, limited by what has been kept.
        var count = (int)Math.Min(memorySnapshots.Count, seconds / snapshotDelta);
        if (count < 1)
            return default;

        // Of 10 snapshots and a count of 3, this is index 6, three intervals before the newest at
        // 9. With a count of 10 it would be -1, so it is held at the oldest.
        var start = Math.Max(0, memorySnapshots.Count - count - 1);
        var compared = memorySnapshots.GetRange(start, count);
        // Each fold starts from the value that any real size replaces: the largest long for the
        // minimum, zero for the maximum.
        return new(
            CurrentSnapshot - memorySnapshots[start],
            compared.Aggregate(MemorySnapshot.MaxValue, MemorySnapshot.Min),
            compared.Aggregate(default(MemorySnapshot), MemorySnapshot.Max)
        );
    }

    static MemorySnapshot Take()
    {
        // Both are read once, so that the unused part matches the two sizes stored beside it.
        var (allocated, reserved) = (MemoryInfo.Allocated, MemoryInfo.Reserved);
        return new(MemoryInfo.ManagedHeap, MemoryInfo.ManagedUsed, allocated, reserved, reserved - allocated);
    }

    void Update()
    {
        // The rest is carried over, so the interval doesn't drift with the frame rate. At an
        // interval of 3 seconds, a total of 7 takes two snapshots and leaves 1.
        for (totalDelta += timeManager.DeltaTime; totalDelta > snapshotDelta; totalDelta -= snapshotDelta)
        {
            // Lets the list grow to 101 entries, because 100 intervals need a snapshot at both
            // ends.
            if (memorySnapshots.Count > MaxSnapshotCount)
                memorySnapshots.RemoveAt(0);
            memorySnapshots.Add(Take());
        }
    }
}
