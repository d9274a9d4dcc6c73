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
    readonly List<IListenerBase> listeners = [];

    // The copy is made only when it is asked for: in a fight, effects come and go far more often than most groups are
    // told anything.
    ImmutableArray<IListenerBase>? snapshot;

    public event ListenerChanged? OnListenerAdded;

    public bool IsEmpty => listeners.Count == 0;

    public virtual void AddListener(IListenerBase listener)
    {
        ArgumentNullException.ThrowIfNull(listener);
        if (IndexOf(listener) < 0)
        {
            listeners.Add(listener);
            snapshot = null;
        }
        OnListenerAdded?.Invoke(listener);
    }

    public virtual void RemoveListener(IListenerBase listener)
    {
        if (IndexOf(listener) is >= 0 and var index)
        {
            listeners.RemoveAt(index);
            snapshot = null;
        }
    }

    public ImmutableArray<IListenerBase> GetListeners() => snapshot ??= [.. listeners];

    int IndexOf(IListenerBase listener)
    {
        var index = listeners.Count - 1;
        while (index >= 0 && !ReferenceEquals(listeners[index], listener))
            index--;
        return index;
    }
}
