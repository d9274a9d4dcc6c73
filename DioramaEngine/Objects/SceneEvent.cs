namespace DioramaEngine;

/// <summary>
/// An event that a scene file can bind to a public method. Listeners may come and go while it is raised, and one that
/// throws is logged and doesn't keep the event from the others.
/// </summary>
public class SceneEvent
{
    Action? listeners;

    public bool HasListeners => listeners is not null;

    public void Add(Action listener) => listeners += listener;

    public void Remove(Action listener) => listeners -= listener;

    public void Clear() => listeners = null;

    public void Invoke()
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener();
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }
}

/// <inheritdoc cref="SceneEvent"/>
public class SceneEvent<T>
{
    Action<T>? listeners;

    public bool HasListeners => listeners is not null;

    public void Add(Action<T> listener) => listeners += listener;

    public void Remove(Action<T> listener) => listeners -= listener;

    public void Clear() => listeners = null;

    public void Invoke(T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(value);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }
}
