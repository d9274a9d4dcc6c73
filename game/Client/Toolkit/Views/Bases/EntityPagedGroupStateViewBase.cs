namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A sorted group whose children are made a page at a time, when <see cref="FetchItems"/> asks.</summary>
public abstract class EntityPagedGroupStateViewBase<TEntityStateView, TEntity, TEntityId>
    : ChildViewsBehaviour,
        IUpdatable
    where TEntityStateView : EntityStateViewBase<TEntityId>
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    public int ItemsToFetch = 4;

    readonly PagedSyncList<TEntityId, TEntity, IAsyncResult<SceneObject>> children;
    readonly Dictionary<IAsyncResult<SceneObject>, SceneObjectCreator> creators = [];
    readonly List<SceneObject> fetched = [];
    int latestSync;
    int pageSize;
    bool endOfListReached;

    protected EntityPagedGroupStateViewBase()
    {
        children = new(GetId, (_, id, entity) => CreateChild(id, entity), ReturnUI);
        children.OnEndOfList += () => endOfListReached = true;
    }

    /// <summary>Raised when there are entries to fetch.</summary>
    protected event Action? SyncComplete;

    /// <summary>
    /// Raised with the children of a page that has loaded; with null if nothing was left. The list is reused.
    /// </summary>
    protected event Action<List<SceneObject>?>? FetchComplete;

    protected abstract IIdContext<TEntity, TEntityId> Context { get; }

    /// <summary>
    /// Whether a derived list takes its children from the pools. This class itself always does.
    /// </summary>
    protected virtual bool UseObjectPool => true;

    public virtual void ComponentAddedOrRemoved(ICollection<TEntityId> contextEntities)
    {
        List<TEntity> sorted = [.. contextEntities.Select(GetEntity).OfType<TEntity>().Order(GetComparer())];
        children.Sync(sorted);

        var sync = ++latestSync;
        Singletons
            .AsyncPool.Prepare(GetAssetPath(null), ItemsToFetch)
            .AddCallback(() =>
            {
                if (sync != latestSync)
                    return;
                children.Sync(sorted);
                if (sorted.Count > 0)
                    SyncComplete?.Invoke();
            });
    }

    public void FetchItems(int count)
    {
        pageSize = count;
        if (children.FetchItems(count) is null)
            FetchComplete?.Invoke(null);
    }

    public void Clear()
    {
        latestSync++;
        children.Clear();
    }

    void IUpdatable.DoUpdate()
    {
        if (pageSize < 1 || fetched.Count == 0 || (fetched.Count < pageSize && !endOfListReached))
            return;
        FetchComplete?.Invoke(fetched);
        fetched.Clear();
    }

    protected abstract void InitializeListener(IListenerHandle listener);

    protected abstract IMatcher<TEntity> GetMatcher();

    protected abstract IComparer<TEntity> GetComparer();

    protected abstract ICollection<TEntityId> GetEntityIds();

    /// <summary>
    /// Whether a derived list shows the entity. This class itself shows all that it is handed.
    /// </summary>
    protected virtual bool Filter(TEntity entity) => true;

    protected TEntity? GetEntity(TEntityId entityId) => Context.TryGetEntityWithId(entityId);

    protected TEntityId GetId(TEntity entity) => entity.id;

    /// <summary>
    /// Returns the path of an entity's child. Without an entity, it is the path whose pool is prepared.
    /// </summary>
    protected virtual AssetPath GetAssetPath(TEntity? entity) => AssetPath.FromPath(ItemPath);

    protected virtual void AdjustStateViewBeforeSetup(TEntityStateView go) => Turn(go.Transform, upsideDown: false);

    protected virtual void AdjustStateViewAfterSetup(TEntityStateView go) { }

    /// <summary>Called before a child is cleared and given back.</summary>
    protected virtual void Cleanup(TEntityStateView go) { }

    protected virtual void ReturnUI(IAsyncResult<SceneObject> result)
    {
        creators.Remove(result, out var creator);
        creator?.Clear<TEntityStateView>(child =>
        {
            Cleanup(child);
            child.Clear();
            fetched.Remove(child.SceneObject);
        });
    }

    protected override void OnEnable()
    {
        UpdateManager.AddSafeUpdateListener(this);
        InitializeListener(ListenerHandles.Take(ref listener));
    }

    protected override void OnDisable()
    {
        UpdateManager.RemoveSafeUpdateListener(this);
        ListenerHandles.Return(ref listener);
        endOfListReached = false;
        Clear();
        fetched.Clear();
    }

    IAsyncResult<SceneObject> CreateChild(TEntityId id, TEntity entity)
    {
        var path = GetAssetPath(entity);
        var creator = new SceneObjectCreator
        {
            UIAssetPath = path.path,
            UseAsParent = UseAsParent,
            ReportMissing = _ => Log.Warning($"Asset {path} for entity {entity} on view {this} does not exist"),
        };
        var result = creator.Setup<TEntityStateView>(child =>
        {
            AdjustStateViewBeforeSetup(child);
            child.Setup(id);
            AdjustStateViewAfterSetup(child);
            fetched.Add(child.SceneObject);
        });
        creators[result] = creator;
        return result;
    }
}

public abstract class UIEntityPagedGroupStateView<TUiBehaviour>
    : EntityPagedGroupStateViewBase<TUiBehaviour, UIEntity, UIEntityId>
    where TUiBehaviour : EntityStateViewBase<UIEntityId>
{
    protected override IIdContext<UIEntity, UIEntityId> Context => ViewContexts.UI;

    protected override ICollection<UIEntityId> GetEntityIds() =>
        new UIEntityIdGroupWrapper(Context.GetGroup(GetMatcher()), Context);
}
