/*
 * Keeps views in step with entity groups, either as pooled children or as a picker with one chosen
 * entity. On enable, EntityGroupStateViewBaseBase creates its sync list if it has none, registers
 * the listener and synchronises with the ids already in the group; later changes come through
 * ComponentAddedOrRemoved. When there are loads to wait for, SyncEntityGroupStateViewJob checks
 * them and then calls Initialized; otherwise completion follows directly. Both ways lead to
 * OnSyncCompleted, which MetaSelectableEntityGroupView extends to refresh its count and choice.
 * Disabling returns the listener and clears the list, which is kept for the next enable.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Has no type parameters, so one job class can report back to views of different entity types.
/// </summary>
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

    /// <summary>
    /// Null until the first OnEnable, then kept through later disables.
    /// </summary>
    IAsyncSyncList<TEntityId>? syncList;

    protected abstract IIdContext<TEntity, TEntityId> Context { get; }

    public virtual void Clear()
    {
        syncList?.Clear();
        IsInitializedViews.Clear();
        ContainsElements.Clear();
    }

    public void CountChanged(int value) => ContainsElements.Value = value > 0;

    /// <summary>
    /// A load can finish after the view was destroyed; the completion is then dropped.
    /// </summary>
    void IInitializable.Initialized()
    {
        if (!IsDestroyed)
            OnSyncCompleted();
    }

    public virtual void ComponentAddedOrRemoved(ICollection<TEntityId> entityIds)
    {
        // Before the first enable there is no list. Nothing is lost, as OnEnable synchronises with
        // the whole group.
        if (syncList is null)
            return;

        // Counts the ids before Filter has seen them; CountChanged can replace the value with the
        // count that the list reports.
        ContainsElements.Value = entityIds.Count > 0;
        // Without a result to wait for, or without an executor to wait on it, the synchronisation
        // counts as complete at once.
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
        // Set before the trigger, so whatever the trigger starts already reads true.
        IsInitializedViews.Value = true;
        InitializedViews.Trigger();
    }

    protected override void OnEnable()
    {
        IsInitializedViews.Clear();
        var handle = ListenerHandles.Take(ref listener);
        syncList ??= CreateSyncList();
        // Set before the first synchronisation, so that the list can report that count too.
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

/// <summary>
/// Keeps one pooled child for each entity of a group. Entities that stay keep their children.
/// </summary>
public abstract class EntityGroupStateViewBase<TEntityStateView, TEntity, TEntityId>
    : EntityGroupStateViewBaseBase<TEntity, TEntityId>
    where TEntityStateView : EntityStateViewBase<TEntityId>
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    public bool RotateElements;

    readonly Dictionary<TEntityId, SceneObjectCreator> children = [];

    /// <summary>
    /// Returns the view of an entity's child; null if it has none, or if that is still loading.
    /// </summary>
    public TEntityStateView? GetView(TEntityId id) => children.GetValueOrDefault(id)?.Instance?.Get<TEntityStateView>();

    protected virtual AssetPath GetAssetPath(TEntityId entity) => AssetPath.FromPath(ItemPath);

    protected virtual void AdjustStateViewAfterSetup(TEntityStateView go) { }

    protected override IAsyncSyncList<TEntityId> CreateSyncList() =>
        new SimpleAsyncSyncList<TEntityId, IAsyncResult<SceneObject>>(CreateChild, ReturnChild, Filter, static loads =>
            Singletons.Executor.WaitFor(loads)
        );

    IAsyncResult<SceneObject> CreateChild(TEntityId id)
    {
        var path = GetAssetPath(id);
        // The entry exists before the load begins, so a removal during loading still finds the
        // creator to clear.
        var creator = children[id] = new()
        {
            ReportMissing = error =>
                Log.Warning($"Asset {path} for entity {id} on view {this} does not exist. Exception: {error}"),
        };
        return creator.Setup<TEntityStateView>(
            child =>
            {
                Turn(child.Transform, RotateElements);
                child.Setup(id);
                AdjustStateViewAfterSetup(child);
            },
            path.path,
            UseAsParent
        );
    }

    void ReturnChild(TEntityId id, IAsyncResult<SceneObject> load)
    {
        // Removing the entry first makes a second return of the same id do nothing.
        if (children.Remove(id, out var creator))
            creator.Clear<TEntityStateView>(static child => child.Clear());
    }
}

public abstract class CoreEntityGroupStateView<TUiBehaviour>
    : EntityGroupStateViewBase<TUiBehaviour, CoreEntity, CoreEntityId>
    where TUiBehaviour : EntityStateViewBase<CoreEntityId>
{
    protected override IIdContext<CoreEntity, CoreEntityId> Context => ViewContexts.Core;

    protected override ICollection<CoreEntityId> GetEntityIds() => new CoreEntityIdGroupWrapper(GetEntities(), Context);
}

public abstract class MetaEntityGroupStateView<TUiBehaviour>
    : EntityGroupStateViewBase<TUiBehaviour, MetaEntity, MetaEntityId>
    where TUiBehaviour : EntityStateViewBase<MetaEntityId>
{
    protected override IIdContext<MetaEntity, MetaEntityId> Context => ViewContexts.Meta;

    protected override ICollection<MetaEntityId> GetEntityIds() => new MetaEntityIdGroupWrapper(GetEntities(), Context);
}

public abstract class UIEntityGroupStateView<TUiBehaviour>
    : EntityGroupStateViewBase<TUiBehaviour, UIEntity, UIEntityId>
    where TUiBehaviour : EntityStateViewBase<UIEntityId>
{
    protected override IIdContext<UIEntity, UIEntityId> Context => ViewContexts.UI;

    protected override ICollection<UIEntityId> GetEntityIds() => new UIEntityIdGroupWrapper(GetEntities(), Context);
}

/// <summary>Tells a view when the children of one synchronisation are loaded.</summary>
public sealed class SyncEntityGroupStateViewJob : IExecutable<SyncEntityGroupStateViewJob.Args>, IDisposable
{
    Args waiting;

    public int Priority
    {
        // Outside a run there is no load: waiting is default, and the priority reads as 0.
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
        // Holds the load until Execute releases it after the view was told.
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
        // Emptied before the job goes back, so the pooled object doesn't keep the view and the
        // load alive, and the arguments of a new Init can't be wiped.
        waiting = default;
        SingletonsPoolHelper.ReturnGeneric(this);
        return true;
    }

    public void Dispose() { }

    public readonly record struct Args(IAsyncResult syncJob, IInitializable stateView);
}

/// <summary>A picker: it steps through the entities of a group, round and round, and shows the chosen one.</summary>
public abstract class MetaSelectableEntityGroupView : EntityGroupStateViewBaseBase<MetaEntity, MetaEntityId>
{
    public MetaEntityIdViews SelectedViews = new();
    public IntViews SelectedIndexViews = new();
    public IntViews TotalCountViews = new();

    /// <summary>
    /// The same list as the base class's syncList, kept under its own type to reach OrderedItems.
    /// </summary>
    SortedAsyncSyncList<MetaEntityId>? sortedItems;
    /// <summary>
    /// A position, not an entity: if another entity is sorted in before the chosen one, the choice
    /// moves to a neighbour.
    /// </summary>
    int index;

    /// <summary>The chosen entity; empty while there is nothing to choose.</summary>
    public MetaEntityId SelectedValue => Items.ElementAtOrDefault(index);

    protected abstract Func<MetaEntityId, object> OrderByKeySelector { get; }

    protected override IIdContext<MetaEntity, MetaEntityId> Context => ViewContexts.Meta;

    List<MetaEntityId> Items => sortedItems?.OrderedItems ?? [];

    /// <summary>
    /// Wraps from the first place to the last: with 4 items, 0 goes to 3. With none, Select raises
    /// the -1 to 0.
    /// </summary>
    public void MoveLeft() => Select(index > 0 ? index - 1 : Items.Count - 1);

    /// <summary>
    /// With 4 items, 3 goes to 0, since 3 + 1 is not below 4.
    /// </summary>
    public void MoveRight() => Select(index + 1 < Items.Count ? index + 1 : 0);

    /// <summary>
    /// Chooses an entity from outside. The views show it with the next move or synchronisation.
    /// </summary>
    public void SetValue(MetaEntityId value)
    {
        // IndexOf gives -1 for an entity that isn't listed, and the choice then stays as it was.
        if (Items.IndexOf(value) is >= 0 and var found)
            index = found;
    }

    protected virtual void OnValueChanged(MetaEntityId value) { }

    protected override ICollection<MetaEntityId> GetEntityIds() => new MetaEntityIdGroupWrapper(GetEntities(), Context);

    protected override IAsyncSyncList<MetaEntityId> CreateSyncList() => sortedItems = new(Filter, OrderByKeySelector);

    protected override void OnSyncCompleted()
    {
        base.OnSyncCompleted();
        TotalCountViews.Value = Items.Count;
        // Pulls the choice back when the list has shrunk: at index 4 with 3 items left, Min gives
        // 2.
        Select(Math.Min(index, Items.Count - 1));
    }

    void Select(int place)
    {
        // The index must be stored before the next line, because SelectedValue reads it.
        SelectedIndexViews.Value = index = Math.Max(0, place);
        SelectedViews.Value = SelectedValue;
        // An empty list shows the default id but isn't reported to OnValueChanged. Choosing the
        // same entity again is reported.
        if (Items.Count > 0)
            OnValueChanged(SelectedValue);
    }
}
