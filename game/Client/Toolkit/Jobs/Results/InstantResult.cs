/*
 * Wraps a value that is already known as a finished result, so that callers can treat it like
 * running work. Callbacks and listeners run before the registering call returns, and what they
 * throw reaches that caller.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A result that is done from the start. It counts no owners and keeps no callbacks.</summary>
public class InstantResult<T>(T? result) : IProgressResult<T>
{
    public T? Result => result;
    public bool IsDone => true;
    public Exception? Exception => null;
    public bool IsCancelled => false;
    public float Progress => 1;
    public int RetainCount => 0;

    public int Priority
    {
        get => 0;
        // The value is dropped, so one user of a shared instance cannot change it for another.
        set { }
    }

    public void AddCallback(Action callback) => callback();

    public void AddCallback(Action<IAsyncResult<T>> callback) => callback(this);

    public void AddListener(IReadyListener listener) => listener.OnReady();

    public void AddListener(IListener<IAsyncResult<T>> listener) => listener.OnReady(this);

    /// <summary>
    /// False says that no owner was recorded; the count stays 0, and releasing is equally without
    /// effect.
    /// </summary>
    public bool Retain(object reference) => false;

    public bool Release(object reference) => false;

    public bool ReleaseAny() => false;

    public virtual string CreateRetainString() => "No retains on InstantResult.";
}
