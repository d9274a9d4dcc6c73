/*
 * Checks how memory sizes are written as text and when the profiler takes snapshots. The profiler
 * gets hand-made frames and time, so a test sets DeltaTime first and then raises one update.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class MemoryProfilerTests
{
    [Theory]
    [InlineData(512, "512 B")]
    [InlineData(1536, "1.5 KB")]
    [InlineData(-2048, "-2 KB")]
    [InlineData(3L << 30, "3 GB")]
    public void BytesAreShownInTheLargestUnitThatFits(long bytes, string text) =>
        Assert.Equal(text, MemorySnapshot.BytesToString(bytes));

    [Fact]
    public void ItTakesASnapshotForEachIntervalThatHasPassed()
    {
        var (frames, time) = (new Frames(), new Seconds());
        var profiler = new DioramaMemoryProfiler(frames, time, 10);
        Assert.Equal(default, profiler.CompareMemorySnapshots(60));

        // One frame of 25 seconds spans two whole intervals of 10. Before it the comparison has
        // nothing to work with and gives the default.
        time.DeltaTime = 25;
        frames.Raise();

        Assert.True(profiler.CurrentSnapshot.ManagedUsed > 0);
        Assert.True(profiler.CompareMemorySnapshots(60).Max.ManagedUsed > 0);
        Assert.Equal(default, profiler.CompareMemorySnapshots(9)); // shorter than the interval
    }

    /// <summary>
    /// Gives the test the update event, so that profiler time passes only when Raise is called.
    /// </summary>
    sealed class Frames : IOnUpdate
    {
        public event Action? OnUpdate;

        public void Raise() => OnUpdate?.Invoke();
    }

    sealed class Seconds : ITimeManager
    {
        public float SecondsSinceStartup => 0;
        public float DeltaTime { get; set; }
        public float TimeScale => 1;
    }
}
