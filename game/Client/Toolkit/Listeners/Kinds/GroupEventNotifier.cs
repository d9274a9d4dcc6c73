using System.Collections.Immutable;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Tells its listeners at once, while the change happens. A replaced component is reported as removed and then as
/// added. The component is reused after the call, so listeners copy what they keep.
/// </summary>
public abstract class ImmediateNotifier<TEntity, TListener>(IGroup<TEntity> group)
    : IListenerNotifier,
        IInitializeSystem,
        ITearDownSystem
    where TEntity : Entity
    where TListener : IListenerBase
{
    protected IGroup<TEntity> Group => group;

    public void Initialize()
    {
        group.OnEntityAdded += OnAdded;
        group.OnEntityRemoved += OnRemoved;
    }

    public void TearDown()
    {
        group.OnEntityAdded -= OnAdded;
        group.OnEntityRemoved -= OnRemoved;
    }

    public abstract void StartReplaying();
    public abstract void StopReplaying();

    protected abstract void Added(TListener listener, TEntity entity, IComponent component);
    protected abstract void Removed(TListener listener, TEntity entity, IComponent component);

    private protected abstract ImmutableArray<IListenerBase> ListenersOf(TEntity entity, IComponent component);

    /// <summary>Tells a new listener of those among the entities that are in the group when their turn comes.</summary>
    private protected void Replay(IListenerBase listener, IEnumerable<TEntity> entities)
    {
        var watched = ((ICompoundMatcher<TEntity>)group.matcher).allOfIndices![0];
        foreach (var entity in entities)
        {
            if (group.ContainsEntity(entity))
                Added((TListener)listener, entity, entity.GetComponent(watched));
        }
    }

    void OnAdded(IGroup<TEntity> _, TEntity entity, int index, IComponent component)
    {
        foreach (var listener in ListenersOf(entity, component))
            Added((TListener)listener, entity, component);
    }

    void OnRemoved(IGroup<TEntity> _, TEntity entity, int index, IComponent component)
    {
        foreach (var listener in ListenersOf(entity, component))
            Removed((TListener)listener, entity, component);
    }
}

/// <summary>Tells every listener of every entity.</summary>
public abstract class GroupEventNotifier<TEntity, TListener>(
    IContext<TEntity> context,
    IListenerProvider listenerProvider,
    IMatcher<TEntity> matcher
) : ImmediateNotifier<TEntity, TListener>(context.GetGroup(matcher))
    where TEntity : Entity
    where TListener : IListener
{
    readonly IListenerGroup listeners = listenerProvider.GetListenerGroup(typeof(TListener));

    public override void StartReplaying() => listeners.OnListenerAdded += ReplayAll;

    public override void StopReplaying() => listeners.OnListenerAdded -= ReplayAll;

    private protected override ImmutableArray<IListenerBase> ListenersOf(TEntity entity, IComponent component) =>
        listeners.GetListeners();

    void ReplayAll(IListenerBase listener) => Replay(listener, Group);
}
