namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Pending until it completes once: with a value, with an exception, or as cancelled. For the main thread.</summary>
public abstract class ProgressResult<T, TProgress> : IProgressResult<T, TProgress>, ICounted, IDisposable
{
    readonly Callbackable<IAsyncResult<T>> callbackable = new();
    readonly IARC arc = ARC.Create();

    public T? Result { get; private set; }
    public bool IsDone { get; private set; }
    public Exception? Exception { get; private set; }
    public bool IsCancelled { get; private set; }
    public abstract TProgress Progress { get; }
    public virtual int Priority { get; set; }
    public int RetainCount => arc.RetainCount;
    IARC ICounted.Counter => arc;

    protected bool WasDisposed { get; private set; }

    public void AddCallback(Action callback) => callbackable.AddCallback(callback);

    public void AddCallback(Action<IAsyncResult<T>> callback) => callbackable.AddCallback(callback);

    public void AddListener(IReadyListener listener) => callbackable.AddListener(listener);

    public void AddListener(IListener<IAsyncResult<T>> listener) => callbackable.AddListener(listener);

    public bool Retain(object reference)
    {
        if (!arc.Retain(reference))
            return false;
        OnRetain();
        return true;
    }

    public bool Release(object reference) => arc.Release(reference) && LetGo();

    public bool ReleaseAny() => arc.ReleaseAny() && LetGo();

    public string CreateRetainString() => arc.CreateRetainString();

    /// <summary>Marks the result as disposed. A disposed result never goes back to a pool.</summary>
    public virtual void Dispose() => WasDisposed = true;

    protected virtual void SetResult(T? result)
    {
        Result = result;
        SetDone();
    }

    protected void SetException(Exception exception)
    {
        // The exception is passed up through every job that waited for this one, and the start-up tries again at once.
        // It is logged only once.
        Log.Once(LogLevel.Error, exception.Message, exception);
        Exception = exception;
        SetDone();
    }

    protected void SetCancelled()
    {
        IsCancelled = true;
        SetDone();
    }

    protected void SetDone()
    {
        // The result retains itself meanwhile. Otherwise the first callback that releases it could send it back to its
        // pool while the others are still being told.
        Retain(this);
        try
        {
            if (!IsDone)
            {
                IsDone = true;
                CleanUp();
            }
            callbackable.SetResult(this);
        }
        finally
        {
            Release(this);
        }
    }

    /// <summary>Fails or is cancelled if the other was; false if that succeeded.</summary>
    protected bool AdoptFailure(IAsyncResult other)
    {
        if (other.Exception is { } exception)
            SetException(exception);
        else if (other.IsCancelled)
            SetCancelled();
        else
            return false;
        return true;
    }

    protected void Reset()
    {
        if (RetainCount > 0)
            throw new InvalidOperationException("Retained progress result is being Reset.");
        callbackable.Reset();
        (IsDone, Exception, IsCancelled, Result) = (false, null, false, default);
    }

    /// <summary>Called when the work is done, before anybody has been told.</summary>
    protected virtual void CleanUp() { }

    /// <summary>Called when the first owner has come.</summary>
    protected virtual void OnRetain() { }

    /// <summary>Called when the work is done and the last owner has gone.</summary>
    protected virtual void OnUnretain() { }

    bool LetGo()
    {
        if (!IsDone || WasDisposed)
            return false;
        OnUnretain();
        return true;
    }
}

/// <summary>A result that no executor drives: its own code completes it, often from a callback.</summary>
public abstract class ProgressResult<T> : ProgressResult<T, float>, IProgressResult<T>
{
    public override float Progress => IsDone ? 1 : 0;
}

/// <summary>A result without a value, which is reused once it is done and released.</summary>
public abstract class PooledProgressResult : ProgressResult<object>
{
    /// <inheritdoc cref="ExecutablePooledProgressResult{T, TProgress}.ReturnToPool"/>
    protected virtual void ReturnToPool() { }

    protected override void OnUnretain()
    {
        Reset();
        ReturnToPool();
    }
}
