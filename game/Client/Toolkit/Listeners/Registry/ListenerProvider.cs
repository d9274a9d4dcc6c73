/*
 * Maps each listener interface to one group, which is either a plain group or one split by entity
 * id. The lookups go through Find and, on a miss, make a group and store it with Keep, so later
 * calls get the same instance. Event handlers are kept apart, in one list for each id type. A new
 * id group forwards its added and removed events to the list of its id type.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Dunmarrow.Diorama;

public interface IListenerEventHandler;

/// <summary>Hears of every registration for an entity of one context, before the listener is told anything.</summary>
public interface IListenerEventHandler<in TEntityId> : IListenerEventHandler
{
    void OnListenerAdded(IListenerBase listener, TEntityId entityId);
    void OnListenerRemoved(IListenerBase listener, TEntityId entityId);
}

/// <summary>The client's one registry of listeners: a group for each listener interface, made when first asked for.</summary>
public interface IListenerProvider
{
    IListenerGroup GetListenerGroup(Type listenerType);

    IIdListenerGroup<TEntityId> GetIdListenerGroup<TEntityId>(Type listenerType)
        where TEntityId : struct;

    IListenerGroup GetListenerGroup<TEntityId>(TEntityId entityId, Type listenerType)
        where TEntityId : struct;

    bool TryGetListenerGroup<TEntityId>(
        TEntityId entityId,
        Type listenerType,
        [NotNullWhen(true)] out IListenerGroup? group
    )
        where TEntityId : struct;

    void AddListenerEventHandler<TEntityId>(IListenerEventHandler<TEntityId> listener);
    void RemoveListenerEventHandler<TEntityId>(IListenerEventHandler<TEntityId> listener);
}

public sealed class ListenerProvider : IListenerProvider
{
    readonly Dictionary<Type, IListenerGroupBase> groups = [];
    readonly Dictionary<Type, List<IListenerEventHandler>> handlersByIdType = [];

    public IListenerGroup GetListenerGroup(Type listenerType) =>
        Find<ListenerGroup>(listenerType) ?? Keep(listenerType, new ListenerGroup());

    public IIdListenerGroup<TEntityId> GetIdListenerGroup<TEntityId>(Type listenerType)
        where TEntityId : struct =>
        Find<IdListenerGroup<TEntityId>>(listenerType) ?? Keep(listenerType, NewIdGroup<TEntityId>());

    public IListenerGroup GetListenerGroup<TEntityId>(TEntityId entityId, Type listenerType)
        where TEntityId : struct => GetIdListenerGroup<TEntityId>(listenerType).GetListenerGroup(entityId);

    /// <summary>
    /// Only the group of the single entity may be missing. The surrounding id group is made and
    /// kept by this call if the interface had none, so even a failed lookup fixes the interface to
    /// this id type.
    /// </summary>
    public bool TryGetListenerGroup<TEntityId>(
        TEntityId entityId,
        Type listenerType,
        [NotNullWhen(true)] out IListenerGroup? group
    )
        where TEntityId : struct =>
        GetIdListenerGroup<TEntityId>(listenerType).TryGetListenerGroup(entityId, out group);

    public void AddListenerEventHandler<TEntityId>(IListenerEventHandler<TEntityId> listener) =>
        HandlersOf<TEntityId>().Add(listener);

    public void RemoveListenerEventHandler<TEntityId>(IListenerEventHandler<TEntityId> listener) =>
        HandlersOf<TEntityId>().Remove(listener);

    /// <summary>
    /// The lambdas hold the shared list itself, not a copy, so a handler added later also hears
    /// from groups made earlier. A handler must not add or remove handlers of the same id type
    /// while it is called, because the foreach throws once its list has changed.
    /// </summary>
    IdListenerGroup<TEntityId> NewIdGroup<TEntityId>()
        where TEntityId : struct
    {
        var group = new IdListenerGroup<TEntityId>();
        var handlers = HandlersOf<TEntityId>();
        group.OnListenerAdded += (listener, id) =>
        {
            // The cast holds because AddListenerEventHandler fills the list for this id type with
            // handlers of just this type.
            foreach (var handler in handlers)
                ((IListenerEventHandler<TEntityId>)handler).OnListenerAdded(listener, id);
        };
        group.OnListenerRemoved += (listener, id) =>
        {
            foreach (var handler in handlers)
                ((IListenerEventHandler<TEntityId>)handler).OnListenerRemoved(listener, id);
        };
        return group;
    }

    List<IListenerEventHandler> HandlersOf<TEntityId>() =>
        handlersByIdType.GetValueOrDefault(typeof(TEntityId)) ?? (handlersByIdType[typeof(TEntityId)] = []);

    /// <summary>
    /// Null means that the interface has no group yet. A group of another shape throws instead:
    /// once GetListenerGroup(type) has made a plain group, asking for the same type with an entity
    /// id fails here.
    /// </summary>
    TGroup? Find<TGroup>(Type listenerType)
        where TGroup : class =>
        groups.TryGetValue(listenerType, out var group)
            ? group as TGroup
                ?? throw new InvalidOperationException(
                    $"{listenerType} is kept in a {group}, not in a {typeof(TGroup)}."
                )
            : null;

    TGroup Keep<TGroup>(Type listenerType, TGroup group)
        where TGroup : IListenerGroupBase
    {
        groups.Add(listenerType, group);
        return group;
    }
}
