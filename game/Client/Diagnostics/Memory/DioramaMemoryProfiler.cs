/*
 * Takes memory snapshots at a fixed distance in game time and compares the newest with an earlier
 * one. Update, raised each frame, adds to a bounded list in order of age, which the comparisons
 * index by dividing seconds by that distance. The variant without a profiler answers with default
 * values.
 */
namespace Wrenfield.Dunmarrow.Diorama;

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
    /// <summary>
    /// Limits how far back a comparison can reach: at 2 seconds between snapshots, about 200
    /// seconds.
    /// </summary>
    const int MaxSnapshotCount = 100;

    readonly List<MemorySnapshot> memorySnapshots = [];
    readonly ITimeManager timeManager;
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

    public MemorySnapshot CurrentSnapshot => memorySnapshots.LastOrDefault();
    public MemorySnapshotCompareResult FiveMinuteDelta => CompareMemorySnapshots(300);

    public MemorySnapshotCompareResult CompareMemorySnapshots(float seconds)
    {
        // Turns seconds into a number of snapshots. At a distance of 10, 300 seconds give 30; with
        // 50 snapshots, start is 50 - 30 - 1 = 19, which lies 30 steps before the newest at 49.
        var count = (int)Math.Min(memorySnapshots.Count, seconds / snapshotDelta);
        if (count < 1)
            return default;

        var start = Math.Max(0, memorySnapshots.Count - count - 1);
        var compared = memorySnapshots.GetRange(start, count);
        return new(
            CurrentSnapshot - memorySnapshots[start],
            compared.Aggregate(MemorySnapshot.MaxValue, MemorySnapshot.Min),
            compared.Aggregate(default(MemorySnapshot), MemorySnapshot.Max)
        );
    }

    static MemorySnapshot Take()
    {
        var (allocated, reserved) = (MemoryInfo.Allocated, MemoryInfo.Reserved);
        return new(MemoryInfo.ManagedHeap, MemoryInfo.ManagedUsed, allocated, reserved, reserved - allocated);
    }

    void Update()
    {
        // A long frame can add several snapshots: 25 seconds at a distance of 10 give two and
        // leave 5 for later. The distance must be above zero, or the loop wouldn't end.
        for (totalDelta += timeManager.DeltaTime; totalDelta > snapshotDelta; totalDelta -= snapshotDelta)
        {
            if (memorySnapshots.Count > MaxSnapshotCount)
                memorySnapshots.RemoveAt(0);
            memorySnapshots.Add(Take());
        }
    }
}
