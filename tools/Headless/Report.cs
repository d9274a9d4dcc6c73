using System.Diagnostics;
using System.Globalization;

namespace Wrenfield.Dunmarrow.Headless;

/// <summary>Lines of <c>key: value</c>, the same in every culture.</summary>
sealed class Report(TextWriter output)
{
    public void Add(string key, object value) =>
        output.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{key}: {value}"));

    public void AddHash(SteppedSimulation world) => Add("hash", $"{world.Services.Contexts.HashState():x16}");

    public void Add(Measurement run, SteppedSimulation world)
    {
        Add("ticks", run.Ticks);
        Add("speed", Math.Round(run.Speed));
        Add("bytesPerTick", Math.Round(run.BytesPerTick, 2));
        AddHash(world);
    }
}

readonly record struct Measurement(int Ticks, TimeSpan Elapsed, long Bytes)
{
    /// <summary>Simulated time ÷ real time.</summary>
    public double Speed => Ticks / (double)DunmarrowSimulation.TicksPerSecond / Elapsed.TotalSeconds;
    public double BytesPerTick => Bytes / (double)Ticks;
}

/// <summary>The time that has passed and the bytes that this thread has allocated since the start.</summary>
readonly struct Meter(long timestamp, long allocated)
{
    public static Meter Start() => new(Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());

    public Measurement Stop(int ticks) =>
        new(ticks, Stopwatch.GetElapsedTime(timestamp), GC.GetAllocatedBytesForCurrentThread() - allocated);
}
