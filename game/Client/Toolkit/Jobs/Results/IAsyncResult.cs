namespace Wrenfield.Dunmarrow.Diorama;

public interface IReadyListener
{
    void OnReady();
}

public interface IListener<in T>
{
    void OnReady(T result);
}

public interface IAsyncResultListener<T> : IListener<IAsyncResult<T>>;

/// <summary>Calls back when done; at once if it already is. A callback must not register with the same result.</summary>
public interface ICallbackable
{
    void AddCallback(Action callback);
    void AddListener(IReadyListener listener);
}

public interface ICallbackable<out T> : ICallbackable
{
    void AddCallback(Action<T> callback);
    void AddListener(IListener<T> listener);
}

/// <summary>
/// Work that goes on over several frames. Whoever keeps one beyond the current call retains it: a pooled result is
/// reset and reused once it is done and nobody does.
/// </summary>
public interface IAsyncResult : ICallbackable, IARC
{
    bool IsDone { get; }

    /// <summary>The exception of a failure; null unless there was one.</summary>
    Exception? Exception { get; }
    bool IsCancelled { get; }
    int Priority { get; set; }
}

public interface IAsyncResult<T> : IAsyncResult, ICallbackable<IAsyncResult<T>>
{
    /// <summary>The value of the work; the type's default until the work has succeeded.</summary>
    T? Result { get; }
}

public interface IHasProgress<out TProgress> : IAsyncResult
{
    TProgress Progress { get; }
}

public interface IProgressResult<T, out TProgress> : IAsyncResult<T>, IHasProgress<TProgress>;

/// <summary>Its progress runs from 0 to 1.</summary>
public interface IProgressResult : IHasProgress<float>;

public interface IProgressResult<T> : IProgressResult<T, float>, IProgressResult;

public interface IDependantCallback<TDependency>
{
    void Init(IAsyncResult<TDependency> dependency);
}
