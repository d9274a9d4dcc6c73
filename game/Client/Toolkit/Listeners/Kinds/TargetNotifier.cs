using System.Collections.Immutable;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells the listeners of the entity that the changed one points at.</summary>
public abstract class TargetNotifier<TEntity, TTargetId, TListener>(
    IContext<TEntity> context,
    IListenerProvider listenerProvider,
    IMatcher<TEntity> matcher
) : ImmediateNotifier<TEntity, TListener>(context.GetGroup(matcher))
    where TEntity : Entity
    where TTargetId : struct
    where TListener : IIdListener
{
    readonly IIdListenerGroup<TTargetId> listeners = listenerProvider.GetIdListenerGroup<TTargetId>(typeof(TListener));

    public override void StartReplaying() => listeners.OnListenerAdded += ReplaySources;

    public override void StopReplaying() => listeners.OnListenerAdded -= ReplaySources;

    /// <summary>
    /// Returns the entity whose listeners are told; null tells nobody. The component is the one that moved the changed
    /// entity into or out of the group.
    /// </summary>
    protected abstract TTargetId? TargetOf(TEntity entity, IComponent component);

    protected abstract IEnumerable<TEntity> SourcesOf(TTargetId target);

    private protected override ImmutableArray<IListenerBase> ListenersOf(TEntity entity, IComponent component) =>
        TargetOf(entity, component) is { } target && listeners.TryGetListenerGroup(target, out var ofTarget)
            ? ofTarget.GetListeners()
            : [];

    void ReplaySources(IListenerBase listener, TTargetId target) => Replay(listener, SourcesOf(target));
}

/// <summary>Tells the listeners of the changed entity itself.</summary>
public abstract class SingleGroupEventNotifier<TEntity, TEntityId, TListener>(
    IIdContext<TEntity, TEntityId> context,
    IListenerProvider listenerProvider,
    IMatcher<TEntity> matcher
) : TargetNotifier<TEntity, TEntityId, TListener>(context, listenerProvider, matcher)
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
    where TListener : IIdListener
{
    protected override TEntityId? TargetOf(TEntity entity, IComponent component) => entity.id;

    protected override IEnumerable<TEntity> SourcesOf(TEntityId target) =>
        context.TryGetEntityWithId(target) is { } entity ? [entity] : [];
}
