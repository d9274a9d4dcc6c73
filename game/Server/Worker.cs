namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// Runs jobs one after the other, in the order given and never on the caller's thread. They run on the thread pool:
/// waking a thread of its own and being woken by it would take a sixth of a call's time.
/// </summary>
sealed class Worker
{
    readonly Lock gate = new();
    Task last = Task.CompletedTask;
    bool isStopped;

    public Task<T> Run<T>(Func<T> job)
    {
        lock (gate)
        {
            if (isStopped)
                return Task.FromException<T>(CallError.Stopping());

            var task = last.ContinueWith(_ => job(), TaskScheduler.Default);
            last = task;
            return task;
        }
    }

    /// <summary>Takes no more jobs. The last one runs once, however often this is called.</summary>
    public Task Stop(Action lastJob)
    {
        lock (gate)
        {
            if (!isStopped)
                last = last.ContinueWith(_ => lastJob(), TaskScheduler.Default);
            isStopped = true;
            return last;
        }
    }
}
