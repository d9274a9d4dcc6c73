/*
 * Collects callbacks and listeners while a result is pending and tells them when SetResult
 * supplies the value. From then on a registration is answered at once with the stored value, until
 * Reset makes the object pending again. Registering, completing and resetting first check a lock
 * that is held while SetResult tells the others.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class CallbackableAccessException() : Exception(ExceptionMessage)
{
    public const string ExceptionMessage = "Trying to access locked callbackable.";
}

/// <summary>
/// Tells of a completion in two stages: those who want the value, then those who don't; in each, callbacks come before
/// listeners. One who throws is logged and ends its stage.
/// </summary>
public sealed class Callbackable<T> : ICallbackable<T>
{
    Action<T>? typedCallbacks;
    Action? callbacks;

    // The lists stay with a pooled result, so that reusing it allocates nothing.
    List<IListener<T>>? typedListeners;
    List<IReadyListener>? listeners;
    T? result;
    bool isDone;
    /// <summary>
    /// True only while SetResult is telling. A callback that registers here, completes or resets
    /// meanwhile gets a CallbackableAccessException, which ends its stage if it goes uncaught.
    /// </summary>
    bool isLocked;

    public void AddCallback(Action callback)
    {
        // After completion the callback runs inside this call, so what it throws reaches the
        // registering caller instead of the log.
        if (IsPending())
            callbacks += callback;
        else
            callback();
    }

    public void AddCallback(Action<T> callback)
    {
        if (IsPending())
            typedCallbacks += callback;
        else
            callback(result!);
    }

    public void AddListener(IReadyListener listener)
    {
        if (IsPending())
            (listeners ??= []).Add(listener);
        else
            listener.OnReady();
    }

    public void AddListener(IListener<T> listener)
    {
        if (IsPending())
            (typedListeners ??= []).Add(listener);
        else
            listener.OnReady(result!);
    }

    public void SetResult(T value)
    {
        RefuseWhileLocked();
        (result, isDone, isLocked) = (value, true, true);
        try
        {
            typedCallbacks?.Invoke(value);
            // Without a list, Count is null and the comparison is false, so the loop is skipped.
            for (var i = 0; i < typedListeners?.Count; i++)
                typedListeners[i].OnReady(value);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }

        // A second try lets this stage run even if the first one threw.
        try
        {
            callbacks?.Invoke();
            for (var i = 0; i < listeners?.Count; i++)
                listeners[i].OnReady();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
        // Emptying the lists before unlocking means that nobody is told twice, even if SetResult
        // is called again without a Reset.
        Forget();
        isLocked = false;
    }

    public void Reset()
    {
        RefuseWhileLocked();
        (result, isDone) = (default, false);
        Forget();
    }

    bool IsPending()
    {
        RefuseWhileLocked();
        return !isDone;
    }

    void RefuseWhileLocked()
    {
        if (isLocked)
            throw new CallbackableAccessException();
    }

    void Forget()
    {
        (typedCallbacks, callbacks) = (null, null);
        typedListeners?.Clear();
        listeners?.Clear();
    }
}
