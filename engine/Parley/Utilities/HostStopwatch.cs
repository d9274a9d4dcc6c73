namespace Parley;

/// <summary>Measures on the clock of its host, which doesn't jump when the player sets the time of day.</summary>
public sealed class HostStopwatch
{
    readonly TimeProvider clock = EngineHost.Current.WallClock;
    long startedAt;
    long? stoppedAt = 0;

    public long ElapsedMilliseconds =>
        (long)clock.GetElapsedTime(startedAt, stoppedAt ?? clock.GetTimestamp()).TotalMilliseconds;

    public void Restart() => (startedAt, stoppedAt) = (clock.GetTimestamp(), null);

    public void Stop() => stoppedAt ??= clock.GetTimestamp();
}
