namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Runs a callback once, on a worker thread. After <see cref="Stop"/> has returned, the callback neither runs nor
/// will; it may itself stop its timer.
/// </summary>
public sealed class ThreadSafeTimer(TimeProvider? clock = null)
{
    readonly Lock gate = new();
    readonly HostLog? log = EngineHost.CurrentOrNull?.Log;
    ITimer? timer;
    int arming;

    /// <summary>
    /// Whether the timer is in use: from <see cref="Initialize"/> until <see cref="Stop"/>, also when the callback has
    /// run.
    /// </summary>
    public bool IsRunning { get; private set; }

    public void Initialize(int delayMs, Action callback)
    {
        lock (gate)
        {
            Stop();
            ArgumentOutOfRangeException.ThrowIfNegativeOrZero(delayMs);
            var armed = arming;
            timer = (clock ?? TimeProvider.System).CreateTimer(
                _ => Expire(armed, callback),
                null,
                TimeSpan.FromMilliseconds(delayMs),
                Timeout.InfiniteTimeSpan
            );
            IsRunning = true;
        }
    }

    public void Stop()
    {
        lock (gate)
        {
            arming++;
            timer?.Dispose();
            (timer, IsRunning) = (null, false);
        }
    }

    void Expire(int armed, Action callback)
    {
        lock (gate)
        {
            try
            {
                if (armed == arming)
                    callback();
            }
            catch (Exception exception)
            {
                if (log is null)
                    Log.Exception(exception);
                else
                    log.Exception(exception);
            }
        }
    }
}
