namespace DioramaEngine;

interface IBindableEvent
{
    void Bind(Action<object?> listener);
}

/// <summary>
/// An event that a scene file can bind to a public method. Listeners may come and go while it is raised, and one that
/// throws is logged and doesn't keep the event from the others.
/// </summary>
public class SceneEvent : IBindableEvent
{
    Action? listeners;

    public void Add(Action listener) => listeners += listener;

    public void Remove(Action listener) => listeners -= listener;

    public void Clear() => listeners = null;

    void IBindableEvent.Bind(Action<object?> listener) => Add(() => listener(null));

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
public class SceneEvent<T> : IBindableEvent
{
    Action<T>? listeners;

    public void Add(Action<T> listener) => listeners += listener;

    public void Remove(Action<T> listener) => listeners -= listener;

    public void Clear() => listeners = null;

    void IBindableEvent.Bind(Action<object?> listener) => Add(value => listener(value));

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
