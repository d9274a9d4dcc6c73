/*
 * Waits in the executor for one result, then hands a second job to the executor. Chain stores both
 * and Execute polls the first; when it is done, HandOver may pass its result on before the second
 * job is queued. The chain then drops its references and returns to its pool, ready for another
 * Init.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Starts a second job once the first result is done, however that ended.</summary>
public abstract class ChainingJob<TFirst> : IExecutable
    where TFirst : class, IAsyncResult
{
    readonly Retainable<TFirst> first = new();
    readonly Retainable<IARC> second = new();
    IExecutable? secondExecutable;

    public int Priority
    {
        get => secondExecutable?.Priority ?? 0;
        set => secondExecutable?.Priority = value;
    }

    /// <summary>
    /// While it waits, the chain answers for its second job, so a blocking one counts as loading
    /// already. Without one to run, this reads false and a set is ignored.
    /// </summary>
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
            // Must come before the second job is queued, so that the job has its input at its
            // first step.
            HandOver(done);
            if (secondExecutable is not null)
                Singletons.Executor.Execute(secondExecutable);
        }
        finally
        {
            // Cleared even if the hand-over throws. The second job is let go only after it was
            // queued, when ClientExecutor has its own retain on it.
            secondExecutable = null;
            first.UnsetValue(this);
            second.UnsetValue(this);
        }
        // Comes last, because the pool may give this instance to someone else afterwards.
        ReturnToPool();
        return true;
    }

    protected void Chain(TFirst firstJob, object? secondJob)
    {
        first.SetValue(firstJob, this);
        // The second job may be only one of the two: if it is not an IARC, nothing is retained,
        // and if it is not an IExecutable, nothing is started.
        second.SetValue(secondJob as IARC, this);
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
        // Forgotten before the return, so that a pooled chain does not keep the last job alive.
        dependant = null;
        SingletonsPoolHelper.ReturnGeneric(this);
    }
}
