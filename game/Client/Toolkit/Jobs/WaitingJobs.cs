/*
 * Supplies jobs that are polled until they return true: waiting for a group of results, calling
 * back after a delay, and starting a second job when a first result is done. Waiting and chaining
 * jobs are pooled, so Init has to fill them before each use. ChainingJob holds both jobs itself,
 * lets HandOver prepare the second, gives that to Singletons.Executor and does not wait for it to
 * finish.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Waits for several results. It is done once all of them are, however they ended.</summary>
public abstract class WaitingJob<T, TResult> : ExecutablePooledProgressResult<T>
    where TResult : IAsyncResult
{
    readonly List<TResult> results = [];
    float progress;

    public override float Progress => progress;

    protected IReadOnlyList<TResult> Results => results;

    public void Init(IEnumerable<TResult> progresses)
    {
        ArgumentNullException.ThrowIfNull(progresses);
        progress = 0;
        results.AddRange(progresses);
        // A cached result may be listed twice, and an owner retains only once.
        for (var i = 0; i < results.Count; i++)
        {
            if (results.IndexOf(results[i]) == i)
                results[i].Retain(this);
        }
    }

    protected abstract void Complete();

    protected override bool InternalExecute()
    {
        var done = 0;
        foreach (var result in results)
            done += result.IsDone ? 1 : 0;
        // Entries are counted, not distinct results: [a, b, a] with a done gives 2 / 3. An empty
        // list gives 1 and completes at once.
        progress = results.Count == 0 ? 1 : (float)done / results.Count;
        if (done < results.Count)
            return false;

        Complete();
        return true;
    }

    protected override void OnFinished()
    {
        for (var i = 0; i < results.Count; i++)
        {
            if (results.IndexOf(results[i]) == i)
                results[i].Release(this);
        }
        results.Clear();
    }
}

public sealed class AsyncWaitingJob : WaitingJob<object, IAsyncResult>
{
    protected override void Complete() => SetDone();

    protected override void ReturnToPool() => SingletonsPoolHelper.ReturnGeneric(this);
}

/// <summary>Gives the values in the order of their results.</summary>
public sealed class AsyncWaitingJob<T> : WaitingJob<T[], IAsyncResult<T>>
{
    public override bool IsBlocking { get; set; } = true;

    /// <summary>
    /// Runs after the last entry is done, so no Result is read early. The ! only quiets the
    /// compiler: a null stays null in the array.
    /// </summary>
    protected override void Complete() => SetResult([.. Results.Select(result => result.Result!)]);

    protected override void ReturnToPool() => SingletonsPoolHelper.ReturnGeneric(this);
}

public sealed class DelayedCallJob(Action? call, float time, ITimeProvider timeManager) : IExecutable
{
    float secondsLeft = time;

    public int Priority { get; set; }
    public bool IsBlocking { get; set; }

    public bool Execute()
    {
        // With a time of 1 and frames of 0.4 the rest goes 0.6, 0.2, -0.2, so the call comes on
        // the third run. A time of 0 fires on the first.
        secondsLeft -= timeManager.DeltaTime;
        if (secondsLeft > 0)
            return false;

        call?.Invoke();
        return true;
    }
}

/// <summary>Starts a second job once the first result is done, however that ended.</summary>
public abstract class ChainingJob<TFirst> : IExecutable
    where TFirst : class, IAsyncResult
{
    readonly Retainable<TFirst> first = new();
    readonly Retainable<IARC> second = new();
    IExecutable? secondExecutable;

    /// <summary>
    /// Belongs to the second job: without one it reads 0 and a set is dropped, so set it after
    /// Init.
    /// </summary>
    public int Priority
    {
        get => secondExecutable?.Priority ?? 0;
        set => secondExecutable?.Priority = value;
    }

    public bool IsBlocking
    {
        get => secondExecutable?.IsBlocking ?? false;
        set => secondExecutable?.IsBlocking = value;
    }

    public bool Execute()
    {
        if (first.Value is not { IsDone: true } done)
            return false;

        try
        {
            // Comes before the start, so that the second job has its input when the executor gets
            // it.
            HandOver(done);
            if (secondExecutable is not null)
                Singletons.Executor.Execute(secondExecutable);
        }
        finally
        {
            // The holds end here, after the executor has been given the second job, and also when
            // HandOver throws.
            secondExecutable = null;
            first.UnsetValue(this);
            second.UnsetValue(this);
        }
        ReturnToPool();
        return true;
    }

    protected void Chain(TFirst firstJob, object? secondJob)
    {
        first.SetValue(firstJob, this);
        second.SetValue(secondJob as IARC, this);
        // Stays null for a second job that is missing or not an IExecutable. The job then just
        // waits for the first result and starts nothing.
        secondExecutable = secondJob as IExecutable;
    }

    protected virtual void HandOver(TFirst done) { }

    protected abstract void ReturnToPool();
}

public sealed class QueuedJob : ChainingJob<IAsyncResult>
{
    public QueuedJob Init(IAsyncResult firstJob, IAsyncResult? secondJob)
    {
        Chain(firstJob, secondJob);
        return this;
    }

    protected override void ReturnToPool() => SingletonsPoolHelper.ReturnGeneric(this);
}

/// <summary>The second job is given the first result before it starts.</summary>
public sealed class DependantResultJob<TInternal> : ChainingJob<IAsyncResult<TInternal>>
{
    IDependantCallback<TInternal>? dependant;

    public DependantResultJob<TInternal> Init(IAsyncResult<TInternal> firstJob, IDependantCallback<TInternal> secondJob)
    {
        Chain(firstJob, dependant = secondJob);
        return this;
    }

    protected override void HandOver(IAsyncResult<TInternal> done) => dependant?.Init(done);

    protected override void ReturnToPool()
    {
        // Cleared first, because a pooled instance may be reused and must not keep the old job
        // alive.
        dependant = null;
        SingletonsPoolHelper.ReturnGeneric(this);
    }
}
