namespace Wrenfield.Dunmarrow.Diorama;

// The kinds that are told once a frame, with the state of that moment. The generated class of a component supplies
// Tell, which reads the entity anew for each listener.

/// <summary>Tells the listeners of each changed entity, and a new listener of its entity if that has the component.</summary>
public abstract class StateNotifier<TEntity, TEntityId, TListener>(
    IIdContext<TEntity, TEntityId> context,
    IListenerProvider listenerProvider,
    IMatcher<TEntity> matcher
) : ReactiveSystem<TEntity>(context.CreateCollector(matcher.AddedOrRemoved())), IListenerNotifier
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
    where TListener : IIdListener
{
    readonly IIdListenerGroup<TEntityId> listeners = listenerProvider.GetIdListenerGroup<TEntityId>(typeof(TListener));

    public void StartReplaying() => listeners.OnListenerAdded += Replay;

    public void StopReplaying() => listeners.OnListenerAdded -= Replay;

    protected abstract void Tell(TListener listener, TEntity entity);

    protected override void Execute(List<TEntity> entities)
    {
        foreach (var entity in entities)
        {
            if (!listeners.TryGetListenerGroup(entity.id, out var ofEntity))
                continue;

            foreach (var listener in ofEntity.GetListeners())
                Tell((TListener)listener, entity);
        }
    }

    void Replay(IListenerBase listener, TEntityId entityId)
    {
        if (context.TryGetEntityWithId(entityId) is { } entity && matcher.Matches(entity))
            Tell((TListener)listener, entity);
    }
}

/// <summary>Tells every listener of each changed entity, and a new listener of every holder.</summary>
public abstract class AnyStateNotifier<TEntity, TListener>(
    IContext<TEntity> context,
    IListenerProvider listenerProvider,
    IMatcher<TEntity> matcher
) : ReactiveSystem<TEntity>(context.CreateCollector(matcher.AddedOrRemoved())), IListenerNotifier
    where TEntity : Entity
    where TListener : IListener
{
    readonly IListenerGroup listeners = listenerProvider.GetListenerGroup(typeof(TListener));

    protected IGroup<TEntity> Holders { get; } = context.GetGroup(matcher);

    public void StartReplaying() => listeners.OnListenerAdded += Replay;

    public void StopReplaying() => listeners.OnListenerAdded -= Replay;

    protected abstract void Tell(TListener listener, TEntity entity);

    protected override void Execute(List<TEntity> entities)
    {
        foreach (var entity in entities)
        {
            foreach (var listener in listeners.GetListeners())
                Tell((TListener)listener, entity);
        }
    }

    void Replay(IListenerBase listener)
    {
        foreach (var holder in Holders)
            Tell((TListener)listener, holder);
    }
}

/// <summary>Tells of a component that has one holder at most. Its removal is reported without an id.</summary>
public abstract class UniqueStateNotifier<TEntity, TListener>(
    IContext<TEntity> context,
    IListenerProvider listenerProvider,
    IMatcher<TEntity> matcher
) : AnyStateNotifier<TEntity, TListener>(context, listenerProvider, matcher)
    where TEntity : Entity
    where TListener : IListener
{
    protected override void Execute(List<TEntity> entities)
    {
        // A component that moved away and back within the frame must not end with the other entity's loss.
        if (Holders.GetFirstEntity() is { } holder && entities.Remove(holder))
            entities.Add(holder);
        base.Execute(entities);
    }
}

/// <summary>Hands every listener the live ids of a group that has changed. A new listener is told nothing.</summary>
public abstract class EventListenerSystem<TEntity, TEntityId, TListener>(
    IIdContext<TEntity, TEntityId> context,
    IListenerProvider listenerProvider,
    IMatcher<TEntity> matcher
) : ReactiveSystem<TEntity>(context.CreateCollector(matcher.AddedOrRemoved()))
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
    where TListener : IListener
{
    readonly IListenerGroup listeners = listenerProvider.GetListenerGroup(typeof(TListener));
    readonly EntityIdGroupWrapper<TEntity, TEntityId> ids = new(context.GetGroup(matcher), context);

    protected IGroup<TEntity> Group { get; } = context.GetGroup(matcher);

    protected abstract void Tell(TListener listener, ICollection<TEntityId> ids);

    protected override void Execute(List<TEntity> entities)
    {
        foreach (var listener in listeners.GetListeners())
            Tell((TListener)listener, ids);
    }
}
