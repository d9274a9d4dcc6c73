namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Work that the executor advances once a frame.</summary>
public interface IExecutable
{
    int Priority { get; set; }

    /// <summary>Whether the game counts as loading while this job runs.</summary>
    bool IsBlocking { get; set; }

    /// <summary>Does one step of the work. True when it is finished.</summary>
    bool Execute();
}

public interface IExecutable<in TExecutableArgs> : IExecutable
{
    /// <summary>Prepares a pooled job for its next use.</summary>
    IExecutable Init(TExecutableArgs args);
}

/// <summary>A job that is its own result. What its step throws becomes its failure.</summary>
public abstract class ExecutableProgressResult<T, TProgress> : ProgressResult<T, TProgress>, IExecutable
{
    public virtual bool IsBlocking { get; set; }

    public bool Execute()
    {
        try
        {
            if (!InternalExecute())
                return false;
        }
        catch (Exception exception)
        {
            SetException(exception);
        }
        OnFinished();
        return true;
    }

    /// <summary>Completes the result no later than in the step that answers true.</summary>
    protected abstract bool InternalExecute();

    /// <summary>Called after the last step, whatever the outcome.</summary>
    protected virtual void OnFinished() { }
}

public abstract class ExecutableProgressResult<T> : ExecutableProgressResult<T, float>, IProgressResult<T>
{
    public override float Progress => IsDone ? 1 : 0;
}

public abstract class ExecutableProgressResult : ExecutableProgressResult<object>;

/// <summary>A job that is reset for its next use once it is done and its last owner has released it.</summary>
public abstract class ExecutablePooledProgressResult<T, TProgress> : ExecutableProgressResult<T, TProgress>
{
    /// <summary>
    /// Called when the job can be used again. Jobs that come often call <see
    /// cref="SingletonsPoolHelper.ReturnGeneric"/> here.
    /// </summary>
    protected virtual void ReturnToPool() { }

    protected override void OnUnretain()
    {
        Reset();
        ReturnToPool();
    }
}

public abstract class ExecutablePooledProgressResult<T> : ExecutablePooledProgressResult<T, float>, IProgressResult<T>
{
    public override float Progress => IsDone ? 1 : 0;
}

public abstract class ExecutablePooledProgressResult : ExecutablePooledProgressResult<object>;
