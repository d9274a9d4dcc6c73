/*
 * Collects entities that enter or leave the matcher's group and, when the system executes, calls
 * Tell on each registered listener with the ids of the whole group, not those of the changed
 * entities.
 */
namespace Wrenfield.Dunmarrow.Diorama;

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
        // The changed entities only trigger the run. GetListeners gives a snapshot, so a listener
        // added or removed inside Tell doesn't disturb this loop.
        foreach (var listener in listeners.GetListeners())
            Tell((TListener)listener, ids);
    }
}
