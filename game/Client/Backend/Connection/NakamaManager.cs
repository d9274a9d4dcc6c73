using System.Collections.Concurrent;

namespace Wrenfield.Dunmarrow.Diorama;

public interface IBackendManager
{
    /// <summary>
    /// Runs an action in a later frame, after those posted before it. Any thread may call this.
    /// </summary>
    void ExecuteOnMainThread(Action action);
}

/// <summary>
/// Brings all that the connection finishes on worker threads to the main thread, and counts its delays in the frames'
/// time. So nothing above it needs a lock, and a test that steps frames sees time-outs without sleeping.
/// </summary>
public sealed class NakamaManager : IBackendManager
{
    readonly EngineHost host;
    readonly ConcurrentQueue<(int Frame, Action Action)> actions = new();
    readonly List<BackendTimer> timers = [];
    double nowMs;

    internal NakamaManager(EngineHost host)
    {
        this.host = host;
        host.Hook(FrameStep.Update, DoUpdate);
    }

    /// <summary>While this gives true, the frames deliver nothing.</summary>
    internal Func<bool>? IsHeld { get; set; }

    public void ExecuteOnMainThread(Action action) => actions.Enqueue((host.Frame, action));

    /// <summary>Runs the work on a worker thread, and one of the two callbacks on the main thread.</summary>
    public void Await<T>(Func<Task<T>> work, Action<T> done, Action<Exception> failed)
    {
        var pending = host.BeginPending();
        Task.Run(async () =>
        {
            using (pending)
            {
                try
                {
                    var result = await work();
                    ExecuteOnMainThread(() => done(result));
                }
                catch (Exception exception)
                {
                    ExecuteOnMainThread(() => failed(exception));
                }
            }
        });
    }

    /// <inheritdoc cref="Await{T}"/>
    public void Await(Func<Task> work, Action done, Action<Exception> failed) =>
        Await(
            async () =>
            {
                await work();
                return true;
            },
            _ => done(),
            failed
        );

    public BackendTimer Schedule(int delayMs, Action action)
    {
        var timer = new BackendTimer(nowMs + delayMs, action);
        timers.Add(timer);
        return timer;
    }

    /// <summary>Goes on delivering answers inside this frame, for the moments after which no frame may come.</summary>
    public void RunUntil(Func<bool> condition, TimeSpan limit)
    {
        // With a manual clock, it must not depend on the machine how far this gets. So it waits for the answers, not
        // for a time.
        while (!host.Options.Clock.IsRealTime && !condition())
        {
            host.WaitForPending();
            if (actions.IsEmpty)
                break;
            RunActions();
        }

        SpinWait.SpinUntil(
            () =>
            {
                if (condition())
                    return true;

                RunActions();
                return condition();
            },
            limit
        );
    }

    /// <summary>Drops all that still waits for a frame, since none will come.</summary>
    internal void Clear()
    {
        actions.Clear();
        timers.Clear();
        IsHeld = null;
    }

    void DoUpdate()
    {
        nowMs += Time.UnscaledDelta * 1000;
        if (IsHeld?.Invoke() != true)
            RunActions(before: host.Frame);
        for (var i = 0; i < timers.Count; i++)
        {
            if (timers[i].TakeIfDue(nowMs) is { } action)
                Run(action);
        }
        timers.RemoveAll(static timer => !timer.IsRunning);
    }

    void RunActions(int before = int.MaxValue)
    {
        for (var left = actions.Count; left > 0 && actions.TryPeek(out var next) && next.Frame < before; left--)
        {
            actions.TryDequeue(out _);
            Run(next.Action);
        }
    }

    void Run(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            host.Log.Exception(exception);
        }
    }
}

/// <summary>A timer that fires once, on the main thread.</summary>
public sealed class BackendTimer(double dueMs, Action? action)
{
    public bool IsRunning => action is not null;

    public void Stop() => action = null;

    internal Action? TakeIfDue(double nowMs) => nowMs >= dueMs ? Interlocked.Exchange(ref action, null) : null;
}
