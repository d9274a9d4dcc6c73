/*
 * Holds jobs from Execute until they report that they are finished. New jobs wait in a queue;
 * DoUpdate moves them to the active list, steps each one, releases the finished ones and reports
 * loading to a UI entity. The WaitFor methods wrap results in pooled jobs that take the same path.
 * Updates come only while the behaviour is enabled.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Runs each job once a step, in the order they came, and tells the interface whether the game is loading.</summary>
public sealed class ClientExecutor : DioramaBehaviour, IExecutor, IDebugExecutor, IUpdatable
{
    /// <summary>
    /// Held for the whole update, so other threads that add a job wait until the step ends. The
    /// lock can be entered again by its own thread, which lets a running job call Execute.
    /// </summary>
    readonly Lock queueLock = new();
    readonly List<IExecutable> queued = [];
    readonly List<IExecutable> active = [];
    readonly List<IExecutable> finished = [];
    /// <summary>
    /// Compares by reference, so two jobs that are equal but distinct both run, while one instance
    /// cannot be queued twice.
    /// </summary>
    readonly HashSet<IExecutable> unfinished = new(ReferenceEqualityComparer.Instance);
    UIEntityId loadingProgressId;

    string BlockingJobs => string.Join(", ", active.Where(job => job.IsBlocking).Select(job => job.GetType().Name));

    public void Execute(IExecutable executable)
    {
        ArgumentNullException.ThrowIfNull(executable);
        lock (queueLock)
        {
            // Returning before Retain keeps one retain for each queued run, matched by the one in
            // Release.
            if (!unfinished.Add(executable))
                return;
            (executable as IARC)?.Retain(this);
            queued.Add(executable);
        }
    }

    /// <summary>
    /// This overload waits without blocking, while the one that takes a sequence blocks. With
    /// nothing to wait for, both return a shared empty result and queue no job.
    /// </summary>
    public IProgressResult WaitFor(params IAsyncResult[] progressResults) =>
        progressResults.Length == 0 ? EmptyResult.Instance : Wait(progressResults, isBlocking: false);

    public IProgressResult WaitFor(IEnumerable<IAsyncResult> progressResults) =>
        progressResults.Any() ? Wait(progressResults, isBlocking: true) : EmptyResult.Instance;

    public IProgressResult<T[]> WaitFor<T>(params IAsyncResult<T>[] progressResults)
    {
        if (progressResults.Length == 0)
            return EmptyResult<T[]>.Instance;

        var job = SingletonsPoolHelper.GetOrCreateGeneric<AsyncWaitingJob<T>>();
        job.Init(progressResults);
        return this.Run(job);
    }

    public void WaitFor(Action callback, params IAsyncResult[] progressResults) =>
        WaitFor(progressResults).AddCallback(callback);

    public void CallDelayed(Action call, float time) => Execute(new DelayedCallJob(call, time, Singletons.TimeManager));

    public JobInfo[] GetJobInfos() => [.. active.Select(JobInfo.Of)];

    public void DoUpdate()
    {
        lock (queueLock)
        {
            // Jobs added during this step stay in the queue until the next update, so the active
            // list does not grow while it is walked.
            active.AddRange(queued);
            queued.Clear();

            // Unfinished jobs move forward over the finished ones and keep their order. If B of A,
            // B, C finishes, C moves to index 1, kept is 2 and the last slot is cut off.
            var (kept, isBlocked) = (0, false);
            for (var i = 0; i < active.Count; i++)
            {
                var job = active[i];
                if (Step(job))
                {
                    // A job that has gone back to its pool may be handed over again within this step.
                    unfinished.Remove(job);
                    finished.Add(job);
                    continue;
                }
                active[kept++] = job;
                isBlocked |= job.IsBlocking;
            }
            active.RemoveRange(kept, active.Count - kept);

            // Released only after the active list is in order again, since a release may run code
            // that queues more jobs.
            foreach (var job in finished)
                Release(job);
            finished.Clear();
            // Jobs queued during the step count as loading whether or not they block, as they have
            // not had a step yet.
            ReportLoading(isBlocked || queued.Count > 0);
        }
    }

    protected override void OnEnable() => UpdateManager.AddSafeUpdateListener(this);

    protected override void OnDisable() => UpdateManager.RemoveSafeUpdateListener(this);

    static bool Step(IExecutable job)
    {
        try
        {
            return job.Execute();
        }
        catch (Exception exception)
        {
            // A job that throws counts as finished, so it is not run again and the others still
            // get their step.
            Log.Exception(exception);
            return true;
        }
    }

    void Release(IExecutable job)
    {
        try
        {
            (job as IARC)?.Release(this);
        }
        catch (Exception exception)
        {
            // Logged and passed over, so that the remaining jobs are still released and the
            // finished list is cleared.
            Log.Exception(exception);
        }
    }

    AsyncWaitingJob Wait(IEnumerable<IAsyncResult> results, bool isBlocking)
    {
        var job = SingletonsPoolHelper.GetOrCreateGeneric<AsyncWaitingJob>();
        job.IsBlocking = isBlocking;
        job.Init(results);
        return this.Run(job);
    }

    void ReportLoading(bool isBusy)
    {
        var ui = DioramaContexts.SharedInstance.UI;
        // Ids start anew after a reload, so the one that is remembered may belong to another entity by now.
        var entity = ui.TryGetEntityWithId(loadingProgressId) is { HasLoadingProgress: true } own ? own : null;
        if (entity is null && isBusy)
        {
            entity = ui.CreateEntity();
            loadingProgressId = entity.id;
            if (Singletons.IsForDevelopers)
                entity.AddLoadingProgressInfo("", nameof(ClientExecutor), BlockingJobs, entity.id.value);
        }
        // Nothing to report if no entity was needed so far, or if the last one already says that
        // loading is done.
        if (entity is null || (!isBusy && entity.IsLoadingProgressDone))
            return;

        entity.ReplaceLoadingProgress(isBusy ? 0 : 1);
        entity.IsLoadingProgressDone = !isBusy;
    }
}
