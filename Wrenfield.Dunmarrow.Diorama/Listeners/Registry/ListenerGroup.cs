using System.Collections.Immutable;

namespace Wrenfield.Dunmarrow.Diorama;

public interface IListenerBase;

/// <summary>A listener that is registered without an entity id.</summary>
public interface IListener : IListenerBase;

/// <summary>A listener that is registered for one entity id.</summary>
public interface IIdListener : IListenerBase;

public delegate void ListenerChanged(IListenerBase listener);

public interface IListenerGroupBase;

/// <summary>The listeners of one interface, or those of one interface and one entity.</summary>
public interface IListenerGroup : IListenerGroupBase
{
    /// <summary>Raised inside each addition, so that the new listener can be told how things stand.</summary>
    event ListenerChanged? OnListenerAdded;

    void AddListener(IListenerBase listener);
    void RemoveListener(IListenerBase listener);

    /// <summary>The listeners of this moment, oldest first. Later changes leave the result alone.</summary>
    ImmutableArray<IListenerBase> GetListeners();
}

public class ListenerGroup : IListenerGroup
{
    // Registrations are rare and notifications are not: copying on change gives every pass its snapshot for nothing.
    ImmutableArray<IListenerBase> listeners = [];

    public event ListenerChanged? OnListenerAdded;

    public virtual void AddListener(IListenerBase listener)
    {
        ArgumentNullException.ThrowIfNull(listener);
        if (!listeners.Contains(listener, ReferenceEqualityComparer.Instance))
            listeners = listeners.Add(listener);
        OnListenerAdded?.Invoke(listener);
    }

    public virtual void RemoveListener(IListenerBase listener) =>
        listeners = listeners.Remove(listener, ReferenceEqualityComparer.Instance);

    public ImmutableArray<IListenerBase> GetListeners() => listeners;
}
