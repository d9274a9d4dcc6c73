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

    /// <summary>The other result that this job depends on; null once the job is finished.</summary>
    protected TInner? Inner => inner.Value;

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

/// <summary>A job that keeps its value retained for as long as anybody retains the job. It can be cached and shared.</summary>
public abstract class RetainableProgressResult<T> : ExecutableProgressResult<T>
    where T : class, IARC
{
    readonly Retainable<T> value = new();

    public override bool IsBlocking { get; set; } = true;

    public override void Dispose()
    {
        base.Dispose();
        OnUnretain();
    }

    protected override void SetResult(T? result)
    {
        if (RetainCount > 0 && !WasDisposed)
            value.SetValue(result, this);
        base.SetResult(result);
    }

    protected override void OnRetain()
    {
        if (!WasDisposed)
            value.SetValue(Result, this);
    }

    protected override void OnUnretain() => value.UnsetValue(this);
}

/// <summary>
/// A job that first waits for another result, and keeps that retained for as long as anybody retains the job.
/// </summary>
public abstract class DependantRetainableProgressResult<T> : RetainableProgressResult<T>
    where T : class, IARC
{
    readonly Retainable<IAsyncResult> held = new();
    IAsyncResult? inner;
    bool hasStarted;

    /// <summary>
    /// Whether the other result stays retained once this job is done. False for a pooled one, which must not be touched
    /// again after it was released.
    /// </summary>
    protected virtual bool RequiresInternalAsyncResult => true;

    protected void Init(IAsyncResult internalProgressResult)
    {
        Reset();
        (inner, hasStarted) = (internalProgressResult, false);
        held.SetValue(inner, this);
    }

    protected virtual void InitExternal() { }

    protected abstract bool ExecuteExternal();

    protected sealed override bool InternalExecute()
    {
        if (!hasStarted)
        {
            if (inner is not { IsDone: true })
                return false;
            if (AdoptFailure(inner))
                return true;

            hasStarted = true;
            InitExternal();
        }
        return ExecuteExternal();
    }

    protected override void OnFinished()
    {
        if (!RequiresInternalAsyncResult)
            held.UnsetValue(this);
    }

    protected override void OnRetain()
    {
        if (RequiresInternalAsyncResult && !WasDisposed)
            held.SetValue(inner, this);
        base.OnRetain();
    }

    protected override void OnUnretain()
    {
        held.UnsetValue(this);
        base.OnUnretain();
    }
}
