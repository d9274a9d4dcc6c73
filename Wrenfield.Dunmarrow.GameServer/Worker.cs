/*
 * Runs jobs from any thread one after another on a single background thread, so what they touch
 * needs no locks among them. Run queues a job and returns a task for its result. Start has to be
 * called once, or neither those tasks nor Stop's would finish.
 */
using System.Collections.Concurrent;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The one thread that owns the database and the loaded players.</summary>
[System.Diagnostics.CodeAnalysis.SuppressMessage(
    "Design",
    "CA1001",
    Justification = "Late callers still ask the queue."
)]
sealed class Worker
{
    readonly BlockingCollection<Action> queue = [];
    readonly TaskCompletionSource stopped = new(TaskCreationOptions.RunContinuationsAsynchronously);

    public void Start() => new Thread(Work) { Name = "Game server", IsBackground = true }.Start();

    public Task<T> Run<T>(Func<T> work)
    {
        // Otherwise a caller's continuation could run inside SetResult and hold up the queue.
        var result = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        try
        {
            queue.Add(Job);
        }
        catch (InvalidOperationException)
        {
            // Add throws this once Stop has closed the queue.
            result.SetException(CallError.Stopping());
        }
        return result.Task;

        void Job()
        {
            try
            {
                result.SetResult(work());
            }
            catch (Exception failure)
            {
                result.SetException(failure);
            }
        }
    }

    public Task Stop()
    {
        // Jobs already queued still run; the loop in Work ends when none are left.
        queue.CompleteAdding();
        return stopped.Task;
    }

    void Work()
    {
        foreach (var job in queue.GetConsumingEnumerable())
            job();
        stopped.SetResult();
    }
}
