namespace DioramaEngine;

/// <summary>Work that takes several frames. It only ends on the main thread, and a routine can yield it.</summary>
public class Operation : IWaitable
{
    readonly SceneEvent done = new();

    internal Operation() { }

    public bool IsDone { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public virtual float Progress { get; internal set; }

    /// <summary>Why it failed; null if it didn't.</summary>
    public string? Error { get; private set; }

    /// <summary>Calls the action when it is done, which may be at once.</summary>
    public void WhenDone(Action action)
    {
        if (IsDone)
            action();
        else
            done.Add(action);
    }

    internal void Finish(string? error = null)
    {
        if (IsDone)
            return;

        (IsDone, Progress, Error) = (true, 1, error);
        done.Invoke();
    }
}

/// <inheritdoc/>
public class Operation<T> : Operation
    where T : class
{
    internal Operation() { }

    /// <summary>Null until it is done, and if it failed.</summary>
    public T? Result { get; internal set; }

    /// <summary>Runs <paramref name="prepare"/> on a worker thread, then <paramref name="finish"/> on the main thread.</summary>
    internal static Operation<T> Start<TPrepared>(Func<TPrepared> prepare, Func<TPrepared, T> finish, string failure)
    {
        var operation = new Operation<T>();
        EngineHost.Current.RunOnWorker(prepare, Complete, Fail);
        return operation;

        void Complete(TPrepared prepared)
        {
            try
            {
                operation.Result = finish(prepared);
            }
            catch (Exception exception)
            {
                Fail(exception);
            }
            operation.Finish();
        }

        void Fail(Exception exception)
        {
            Log.Once(LogLevel.Error, $"{failure}: {exception.Message}");
            operation.Finish(exception.Message);
        }
    }
}
