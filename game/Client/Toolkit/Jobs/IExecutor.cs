namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Advances jobs once a frame on the main thread. What its waits answer is pooled: retain it to keep it.</summary>
public interface IExecutor
{
    /// <summary>
    /// Hands over a job, from any thread. The job is retained until the end of the step in which it finishes.
    /// </summary>
    void Execute(IExecutable executable);

    /// <summary>Waits for all of the results. The wait does not count as loading.</summary>
    IProgressResult WaitFor(params IAsyncResult[] progressResults);
    IProgressResult<T[]> WaitFor<T>(params IAsyncResult<T>[] progressResults);
    IProgressResult WaitFor(IEnumerable<IAsyncResult> progressResults);
    void WaitFor(Action callback, params IAsyncResult[] progressResults);

    /// <summary>Calls back after that many unscaled seconds.</summary>
    void CallDelayed(Action call, float time);
}

public static class ExecutorExtensions
{
    /// <summary>Hands the job over and gives it back.</summary>
    public static TJob Run<TJob>(this IExecutor executor, TJob job)
        where TJob : IExecutable
    {
        executor.Execute(job);
        return job;
    }
}
