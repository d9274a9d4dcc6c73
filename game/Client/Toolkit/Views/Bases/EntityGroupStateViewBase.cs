/*
 * Turns the ids of an entity group into pooled child objects under UseAsParent. The base class
 * drives a sync list, which is given CreateChild for ids that join and ReturnChild for ids that
 * leave; both share the children dictionary, through which GetView finds a child. The three
 * derived classes bind this to the core, meta and UI contexts and wrap their groups as id
 * collections.
 */
namespace Wrenfield.Dunmarrow.Diorama;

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

    /// <summary>
    /// WaitFor joins the loads of one synchronisation into a single result that the base class can
    /// wait for.
    /// </summary>
    protected override IAsyncSyncList<TEntityId> CreateSyncList() =>
        new SimpleAsyncSyncList<TEntityId, IAsyncResult<SceneObject>>(CreateChild, ReturnChild, Filter, static loads =>
            Singletons.Executor.WaitFor(loads)
        );

    IAsyncResult<SceneObject> CreateChild(TEntityId id)
    {
        var path = GetAssetPath(id);
        // Stored before Setup starts, so GetView and ReturnChild can find the creator while its
        // object is still loading.
        var creator = children[id] = new()
        {
            ReportMissing = error =>
                Log.Warning($"Asset {path} for entity {id} on view {this} does not exist. Exception: {error}"),
        };
        return creator.Setup<TEntityStateView>(
            child =>
            {
                // Turned before Setup, and adjusted after it, so an override of
                // AdjustStateViewAfterSetup sees a view that already has its id.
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
        // The creator, not the load, is what gets cleared; an id without an entry is ignored. Once
        // removed, GetView returns null for it.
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
