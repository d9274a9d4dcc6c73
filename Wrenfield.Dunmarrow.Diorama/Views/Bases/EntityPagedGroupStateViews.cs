/*
 * Keeps a sorted group of entity views that grows by pages. ComponentAddedOrRemoved sorts the
 * entities and syncs them into a PagedSyncList, then syncs again and raises SyncComplete once the
 * asset pool is prepared. FetchItems asks that list for more children; each one that finishes its
 * setup lands in the fetched list, and OnUpdate raises FetchComplete when the page is full or the
 * end was reached. Disabling returns the listener and empties all of this.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A sorted group whose children are made a page at a time, when <see cref="FetchItems"/> asks.</summary>
public abstract class EntityPagedGroupStateViewBase<TEntityStateView, TEntity, TEntityId> : ChildViewsBehaviour
    where TEntityStateView : EntityStateViewBase<TEntityId>
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    public int ItemsToFetch = 4;

    readonly PagedSyncList<TEntityId, TEntity, SceneObjectCreator> children;
    readonly List<SceneObject> fetched = [];
    /// <summary>
    /// Number of the newest sync. Clear raises it too, so a pool callback that arrives after the
    /// view is disabled finds a different number and does nothing.
    /// </summary>
    int latestSync;
    int pageSize;
    bool endOfListReached;

    protected EntityPagedGroupStateViewBase()
    {
        children = new(GetId, (_, id, entity) => CreateChild(id, entity), ReturnUI);
        children.OnEndOfList += () => endOfListReached = true;
    }

    /// <summary>There are entries to fetch.</summary>
    protected event Action? SyncComplete;

    /// <summary>A page has loaded; null if nothing was left. The list is reused.</summary>
    protected event Action<List<SceneObject>?>? FetchComplete;

    protected virtual IIdContext<TEntity, TEntityId> Context => SharedContext.Of<TEntity, TEntityId>();

    public virtual void ComponentAddedOrRemoved(ICollection<TEntityId> contextEntities)
    {
        // Ids without an entity give null, which OfType drops before the sort.
        List<TEntity> sorted = [.. contextEntities.Select(GetEntity).OfType<TEntity>().Order(GetComparer())];
        children.Sync(sorted);

        var sync = ++latestSync;
        Singletons
            .AsyncPool.Prepare(GetAssetPath(null), ItemsToFetch)
            .AddCallback(() =>
            {
                // If two changes come while the pool is being prepared, they take numbers 1 and 2.
                // The callback of 1 returns here, so an outdated list can't replace the newer one.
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
        // Null is reported at once from here, while a loaded page is reported later by OnUpdate.
        if (children.FetchItems(count) is null)
            FetchComplete?.Invoke(null);
    }

    public void Clear()
    {
        latestSync++;
        children.Clear();
    }

    protected abstract void InitializeListener(IListenerHandle listener);

    protected abstract IMatcher<TEntity> GetMatcher();

    protected abstract IComparer<TEntity> GetComparer();

    protected virtual ICollection<TEntityId> GetEntityIds() =>
        new EntityIdGroupWrapper<TEntity, TEntityId>(Context.GetGroup(GetMatcher()), Context);

    protected TEntity? GetEntity(TEntityId entityId) => Context.TryGetEntityWithId(entityId);

    protected TEntityId GetId(TEntity entity) => entity.id;

    /// <summary>Without an entity, the one whose pool is prepared.</summary>
    protected virtual AssetPath GetAssetPath(TEntity? entity) => AssetPath.FromPath(ItemPath);

    protected virtual void AdjustStateViewBeforeSetup(TEntityStateView go) => Turn(go.Transform, upsideDown: false);

    protected virtual void AdjustStateViewAfterSetup(TEntityStateView go) { }

    /// <summary>Before a child is cleared and given back.</summary>
    protected virtual void Cleanup(TEntityStateView go) { }

    protected override void OnEnable() => InitializeListener(ListenerHandles.Take(ref listener));

    protected override void OnUpdate()
    {
        // With a page size of 4, three fetched children wait for a fourth, unless the end of the
        // list was reached; then the three go out as a short page.
        if (pageSize < 1 || fetched.Count == 0 || (fetched.Count < pageSize && !endOfListReached))
            return;
        FetchComplete?.Invoke(fetched);
        // Handlers got this same list, so one that needs the children later must copy them during
        // the event.
        fetched.Clear();
    }

    protected override void OnDisable()
    {
        ListenerHandles.Return(ref listener);
        endOfListReached = false;
        Clear();
        fetched.Clear();
    }

    SceneObjectCreator CreateChild(TEntityId id, TEntity entity)
    {
        var path = GetAssetPath(entity);
        var creator = new SceneObjectCreator
        {
            UIAssetPath = path.path,
            UseAsParent = UseAsParent,
            ReportMissing = _ => Log.Warning($"Asset {path} for entity {entity} on view {this} does not exist"),
        };
        creator.Setup<TEntityStateView>(child =>
        {
            AdjustStateViewBeforeSetup(child);
            child.Setup(id);
            AdjustStateViewAfterSetup(child);
            // Added last, so a page holds only children that are fully set up.
            fetched.Add(child.SceneObject);
        });
        return creator;
    }

    protected virtual void ReturnUI(SceneObjectCreator creator) =>
        creator.Clear<TEntityStateView>(child =>
        {
            Cleanup(child);
            child.Clear();
            // A child given back before its page was announced must not be handed out with it.
            fetched.Remove(child.SceneObject);
        });
}

public abstract class UIEntityPagedGroupStateView<TUiBehaviour>
    : EntityPagedGroupStateViewBase<TUiBehaviour, UIEntity, UIEntityId>
    where TUiBehaviour : EntityStateViewBase<UIEntityId>;
