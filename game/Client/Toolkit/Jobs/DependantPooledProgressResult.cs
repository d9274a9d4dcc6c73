namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Waits for another result, fails or is cancelled with it, and otherwise goes on to work of its own.</summary>
public abstract class DependantPooledProgressResult<T, TInner> : ExecutablePooledProgressResult<T>
    where TInner : class, IAsyncResult
{
    readonly Retainable<TInner> inner = new();
    bool hasStarted;

    public override bool IsBlocking { get; set; } = true;

    public override int Priority
    {
        get => inner.Value?.Priority ?? 0;
        set => inner.Value?.Priority = value;
    }

    protected void Init(TInner internalProgressResult)
    {
        Reset();
        hasStarted = false;
        inner.SetValue(internalProgressResult, this);
    }

    /// <summary>
    /// Starts this job's own work when the other result has succeeded. True if that finishes the job.
    /// </summary>
    protected abstract bool Start(TInner succeeded);

    /// <summary>
    /// Does a step of this job's own work, the first in the same frame as its start. True when the job is finished.
    /// </summary>
    protected abstract bool ExecuteExternal();

    protected sealed override bool InternalExecute()
    {
        if (hasStarted)
            return ExecuteExternal();
        if (inner.Value is not { IsDone: true } done)
            return false;

        hasStarted = true;
        return AdoptFailure(done) || Start(done) || ExecuteExternal();
    }

    protected override void OnFinished() => inner.UnsetValue(this);
}

public abstract class DependantPooledProgressResult : DependantPooledProgressResult<object, IAsyncResult>
{
    protected abstract void InitExternal();

    protected sealed override bool Start(IAsyncResult succeeded)
    {
        InitExternal();
        return false;
    }
}

/// <summary>Turns the value of another result into its own.</summary>
public abstract class WrappedPooledProgressResult<T, TInternal>
    : DependantPooledProgressResult<T, IAsyncResult<TInternal>>
{
    /// <summary>Turns the value of the other result into this job's own, and so completes the job.</summary>
    protected abstract void OnReady(TInternal internalResult);

    protected sealed override bool Start(IAsyncResult<TInternal> succeeded)
    {
        OnReady(succeeded.Result!);
        return true;
    }

    protected sealed override bool ExecuteExternal() => true;
}
