namespace Wrenfield.Dunmarrow.Diorama;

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
        // A component can move to another entity and back within a frame. Its holder is reported last, so that the
        // other entity's loss isn't the last word.
        if (Holders.GetFirstEntity() is { } holder && entities.Remove(holder))
            entities.Add(holder);
        base.Execute(entities);
    }
}
