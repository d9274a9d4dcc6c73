namespace Wrenfield.Dunmarrow.Diorama;

// These notifiers tell their listeners once a frame, with the state of that moment. The generated class of a component
// supplies Tell, which reads the entity anew for each listener.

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
