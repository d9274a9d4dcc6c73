using System.Diagnostics;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// Runs jobs over the data file one after the other, in the order given and never on the caller's thread. Each commit
/// waits for the disk, so the jobs that wait at the same time share one: all are answered once it has succeeded, and if
/// it fails, none of them was done. A job that fails by itself is undone alone.
/// </summary>
/// <remarks>
/// They run on the thread pool: waking a thread of its own and being woken by it would take a sixth of a call's time.
/// </remarks>
sealed class Worker(Database database, Action<string> log)
{
    /// <summary>The first of them is answered only after the last has run.</summary>
    const int MaxTogether = 100;

    static readonly TimeSpan TimeBetweenComplaints = TimeSpan.FromMinutes(1);

    readonly Lock gate = new();
    readonly Queue<Job> waiting = [];
    Task running = Task.CompletedTask;
    bool isRunning;
    bool isStopped;
    (string Text, long Timestamp) lastComplaint = ("", 0);

    /// <param name="keep">Whether the work's changes count. Else it is undone once it has its result.</param>
    /// <exception cref="DataFileException">The file can't be used at present.</exception>
    public Task<T> Run<T>(Func<T> work, bool keep = true)
    {
        var job = new Job<T>(() => database.Attempt(work, keep));
        lock (gate)
        {
            if (isStopped)
                return Task.FromException<T>(CallError.Stopping());

            waiting.Enqueue(job);
            if (!isRunning)
                running = Task.Run(RunAll);
            isRunning = true;
        }
        return job.Answer;
    }

    /// <summary>Takes no more jobs. The last one runs once, however often this is called, and in no transaction.</summary>
    public Task Stop(Action lastJob)
    {
        lock (gate)
        {
            if (!isStopped)
                running = running.ContinueWith(_ => lastJob(), TaskScheduler.Default);
            isStopped = true;
            return running;
        }
    }

    void RunAll()
    {
        while (TakeWaiting() is { Length: > 0 } jobs)
            RunTogether(jobs);
    }

    Job[] TakeWaiting()
    {
        lock (gate)
        {
            var jobs = new Job[Math.Min(waiting.Count, MaxTogether)];
            for (var index = 0; index < jobs.Length; index++)
                jobs[index] = waiting.Dequeue();
            isRunning = jobs.Length > 0;
            return jobs;
        }
    }

    void RunTogether(Job[] jobs)
    {
        Exception? failure = null;
        try
        {
            database.Transact(() =>
            {
                foreach (var job in jobs)
                {
                    job.Run();
                    // SQLite has rolled back the whole transaction, and with it the work of the jobs before this one.
                    if (!database.IsInTransaction)
                        throw job.Failure!;
                }
            });
        }
        catch (Exception caught)
        {
            failure = caught;
        }
        foreach (var job in jobs)
            job.Finish(Explain(failure ?? job.Failure));
    }

    /// <summary>A full disk fails each call until somebody makes room. That is worth a line now and then.</summary>
    Exception? Explain(Exception? failure)
    {
        if (failure is null || DataFileException.ExplainInUse(database.File, failure) is not { } fault)
            return failure;

        if (
            fault.Message != lastComplaint.Text
            || Stopwatch.GetElapsedTime(lastComplaint.Timestamp) > TimeBetweenComplaints
        )
        {
            log(fault.Message);
            lastComplaint = (fault.Message, Stopwatch.GetTimestamp());
        }
        return fault;
    }

    abstract class Job
    {
        public Exception? Failure { get; protected set; }

        public abstract void Run();

        public abstract void Finish(Exception? failure);
    }

    sealed class Job<T>(Func<T> work) : Job
    {
        readonly TaskCompletionSource<T> answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
        T result = default!;

        public Task<T> Answer => answer.Task;

        public override void Run()
        {
            try
            {
                result = work();
            }
            catch (Exception caught)
            {
                Failure = caught;
            }
        }

        public override void Finish(Exception? failure)
        {
            if (failure is null)
                answer.SetResult(result);
            else
                answer.SetException(failure);
        }
    }
}
