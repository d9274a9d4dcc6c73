namespace DioramaEngine;

public sealed partial class EngineHost
{
    /// <summary>
    /// Date and time of day, for any thread. Where frames don't take real time it moves with them, so that a script or
    /// a test sees as much of the day pass as it has played.
    /// </summary>
    public TimeProvider WallClock =>
        field ??= Options.Clock.IsRealTime ? DeviceClock.Instance : new FrameClock(Time, Options.StartTime);

    sealed class FrameClock(FrameTime frames, DateTimeOffset start) : TimeProvider
    {
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override long GetTimestamp() => (long)(frames.UnscaledNow * TimeSpan.TicksPerSecond);

        public override DateTimeOffset GetUtcNow() => start.AddTicks(GetTimestamp());
    }
}
