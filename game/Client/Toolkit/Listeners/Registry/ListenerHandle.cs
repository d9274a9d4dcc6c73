namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The registrations of one view: at most one listener for each interface, whatever the entity. Views call the
/// generated methods, such as <c>AddHealthStateListener</c>. Disposing removes them all and leaves the handle usable.
/// </summary>
public interface IListenerHandle : IDisposable
{
    void AddListener(Type listenerType, IListenerBase listener);

    void AddListener<TEntityId>(TEntityId entityId, Type listenerType, IListenerBase listener)
        where TEntityId : struct;

    void ReplaceListener(Type listenerType, IListenerBase listener);

    void ReplaceListener<TEntityId>(TEntityId entityId, Type listenerType, IListenerBase listener)
        where TEntityId : struct;

    void RemoveListener(Type listenerType);
    void TryRemoveListener(Type listenerType);

    /// <summary>Removes that listener under all its interfaces.</summary>
    void StopListening(IListenerBase listener);
    void ClearListeners();
}

public sealed class ListenerHandle(IListenerProvider listenerProvider) : IListenerHandle
{
    readonly Dictionary<Type, (IListenerGroup Group, IListenerBase Listener)> connected = [];

    public void AddListener(Type listenerType, IListenerBase listener)
    {
        if (connected.ContainsKey(listenerType))
            throw AlreadyHeld(listenerType, "");

        Connect(listenerType, listenerProvider.GetListenerGroup(listenerType), listener);
    }

    public void AddListener<TEntityId>(TEntityId entityId, Type listenerType, IListenerBase listener)
        where TEntityId : struct
    {
        if (connected.ContainsKey(listenerType))
            throw AlreadyHeld(listenerType, $":{entityId}");

        Connect(listenerType, listenerProvider.GetListenerGroup(entityId, listenerType), listener);
    }

    public void ReplaceListener(Type listenerType, IListenerBase listener)
    {
        TryRemoveListener(listenerType);
        AddListener(listenerType, listener);
    }

    public void ReplaceListener<TEntityId>(TEntityId entityId, Type listenerType, IListenerBase listener)
        where TEntityId : struct
    {
        TryRemoveListener(listenerType);
        AddListener(entityId, listenerType, listener);
    }

    public void RemoveListener(Type listenerType)
    {
        if (!connected.ContainsKey(listenerType))
            throw new ListenerHandleDoesNotContainListenerTypeException(
                $"The listener handle {this} does not contain a listener of type {listenerType}."
            );

        TryRemoveListener(listenerType);
    }

    public void TryRemoveListener(Type listenerType)
    {
        if (connected.Remove(listenerType, out var held))
            held.Group.RemoveListener(held.Listener);
    }

    public void StopListening(IListenerBase listener)
    {
        foreach (var (listenerType, held) in connected)
        {
            if (held.Listener == listener)
                TryRemoveListener(listenerType);
        }
    }

    public void ClearListeners()
    {
        foreach (var listenerType in connected.Keys)
            TryRemoveListener(listenerType);
    }

    public void Dispose() => ClearListeners();

    // The listener is recorded before it is added. AddListener tells it the present state, and it may stop listening or
    // throw there.
    void Connect(Type listenerType, IListenerGroup group, IListenerBase listener)
    {
        connected.Add(listenerType, (group, listener));
        group.AddListener(listener);
    }

    ListenerHandleAlreadyContainsListenerTypeException AlreadyHeld(Type listenerType, string entity) =>
        new(
            $"The listener handle {this} already contains a listener of type {listenerType} for {connected[listenerType].Listener}{entity}"
        );
}

/// <summary>
/// Adds listeners of the hand-written interfaces, which have no generated methods on the handle.
/// </summary>
public static class CustomListenerHandleExtensions
{
    extension(IListenerHandle handle)
    {
        public void Add<TListener>(TListener listener)
            where TListener : IListener => handle.AddListener(InterfaceType<TListener>(), listener);

        public void Replace<TListener>(TListener listener)
            where TListener : IListener => handle.ReplaceListener(InterfaceType<TListener>(), listener);

        public void Add<TListener>(CoreEntityId entityId, TListener listener)
            where TListener : IIdListener => handle.AddListener(entityId, InterfaceType<TListener>(), listener);

        public void Add<TListener>(MetaEntityId entityId, TListener listener)
            where TListener : IIdListener => handle.AddListener(entityId, InterfaceType<TListener>(), listener);

        public void Replace<TListener>(CoreEntityId entityId, TListener listener)
            where TListener : IIdListener => handle.ReplaceListener(entityId, InterfaceType<TListener>(), listener);

        public void Replace<TListener>(MetaEntityId entityId, TListener listener)
            where TListener : IIdListener => handle.ReplaceListener(entityId, InterfaceType<TListener>(), listener);
    }

    // Systems look for listeners by their interface. If a caller leaves this type to inference, it is the view's own
    // class, which no system ever looks for.
    static Type InterfaceType<TListener>() =>
        typeof(TListener).IsInterface
            ? typeof(TListener)
            : throw new ArgumentException(
                $"Name the listener interface as the type argument, not {typeof(TListener).Name}."
            );
}

public sealed class ListenerHandleAlreadyContainsListenerTypeException(string? message = null, Exception? inner = null)
    : Exception(message, inner);

public sealed class ListenerHandleDoesNotContainListenerTypeException(string? message = null, Exception? inner = null)
    : Exception(message, inner);
