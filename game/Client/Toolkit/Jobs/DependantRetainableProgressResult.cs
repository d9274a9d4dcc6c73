namespace Wrenfield.Dunmarrow.Diorama;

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
