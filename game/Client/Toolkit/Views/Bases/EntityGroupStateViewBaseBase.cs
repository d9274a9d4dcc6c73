namespace Wrenfield.Dunmarrow.Diorama;

public interface IInitializable
{
    void Initialized();
}

/// <summary>
/// Keeps a list in step with a group while it is enabled. A view names the group, and registers a listener that hands
/// the group's ids to <see cref="ComponentAddedOrRemoved"/>.
/// </summary>
public abstract class EntityGroupStateViewBaseBase<TEntity, TEntityId>
    : ChildViewsBehaviour,
        IInitializable,
        ICountListener
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    public TriggerViews InitializedViews = new();
    public BoolViews IsInitializedViews = new();
    public BoolViews ContainsElements = new();

    IAsyncSyncList<TEntityId>? syncList;

    protected abstract IIdContext<TEntity, TEntityId> Context { get; }

    public virtual void Clear()
    {
        syncList?.Clear();
        IsInitializedViews.Clear();
        ContainsElements.Clear();
    }

    public void CountChanged(int value) => ContainsElements.Value = value > 0;

    void IInitializable.Initialized()
    {
        if (!IsDestroyed)
            OnSyncCompleted();
    }

    public virtual void ComponentAddedOrRemoved(ICollection<TEntityId> entityIds)
    {
        if (syncList is null)
            return;

        ContainsElements.Value = entityIds.Count > 0;
        if (syncList.Sync(entityIds) is { } loading && Singletons.Executor is not null)
            PoolRefactoringHelper.TryRunJob<SyncEntityGroupStateViewJob, SyncEntityGroupStateViewJob.Args>(
                new(loading, this)
            );
        else
            OnSyncCompleted();
    }

    protected abstract void InitializeListener(IListenerHandle listener);

    protected abstract IMatcher<TEntity> GetMatcher();

    protected abstract IAsyncSyncList<TEntityId> CreateSyncList();

    protected virtual bool Filter(TEntityId entity) => true;

    protected abstract ICollection<TEntityId> GetEntityIds();

    protected IGroup<TEntity> GetEntities() => Context.GetGroup(GetMatcher());

    protected TEntity? GetEntity(TEntityId id) => Context.TryGetEntityWithId(id);

    /// <summary>Called when all children of one synchronisation are there.</summary>
    protected virtual void OnSyncCompleted()
    {
        IsInitializedViews.Value = true;
        InitializedViews.Trigger();
    }

    protected override void OnEnable()
    {
        IsInitializedViews.Clear();
        var handle = ListenerHandles.Take(ref listener);
        syncList ??= CreateSyncList();
        syncList.CountListener = this;
        InitializeListener(handle);
        ComponentAddedOrRemoved(GetEntityIds());
    }

    protected override void OnDisable()
    {
        ListenerHandles.Return(ref listener);
        Clear();
    }

    protected override void OnDestroy() => Clear();
}

/// <summary>Tells a view when the children of one synchronisation are loaded.</summary>
public sealed class SyncEntityGroupStateViewJob : IExecutable<SyncEntityGroupStateViewJob.Args>, IDisposable
{
    Args waiting;

    public int Priority
    {
        get => waiting.syncJob?.Priority ?? 0;
        set => waiting.syncJob?.Priority = value;
    }

    public bool IsBlocking { get; set; } = true;

    public IExecutable Init(Args args) => Init(args.syncJob, args.stateView);

    public SyncEntityGroupStateViewJob Init(IAsyncResult syncJob, IInitializable stateView)
    {
        ArgumentNullException.ThrowIfNull(syncJob);
        ArgumentNullException.ThrowIfNull(stateView);
        waiting = new(syncJob, stateView);
        syncJob.Retain(this);
        return this;
    }

    public bool Execute()
    {
        if (!waiting.syncJob.IsDone)
            return false;

        // The view is told before this job goes back to its pool. If it synchronises again at once, it must not be
        // handed the job that is still running.
        waiting.stateView.Initialized();
        waiting.syncJob.Release(this);
        waiting = default;
        SingletonsPoolHelper.ReturnGeneric(this);
        return true;
    }

    public void Dispose() { }

    public readonly record struct Args(IAsyncResult syncJob, IInitializable stateView);
}
