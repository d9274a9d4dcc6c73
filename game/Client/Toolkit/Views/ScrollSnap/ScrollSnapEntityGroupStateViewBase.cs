/*
 * Keeps a list in a scroll rect in step with a group of entities, with one model element per
 * entity. The sync list is given GetUiBehaviour and ReturnUI, which add an element to the model
 * and take it out. The model is built on first use, together with its spring, pooled element
 * factory and scroll behaviour. Each DoUpdate first decides whether the list is still held at its
 * end, then updates the model, then the factory. isDocked carries that hold from one update to the
 * next.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Shows one element for each entity, in the order of their arrival. Each is as large as its object.
/// </summary>
public abstract class ScrollSnapEntityGroupStateViewBase<TEntityStateView, TEntity, TEntityId>
    : ScrollSnapGroupViewBase<TEntity, TEntityId>
    where TEntityStateView : EntityStateViewBase<TEntityId>
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    /// <summary>The end at which the list is held from being enabled until it is moved.</summary>
    public DockingType Docking;

    /// <summary>
    /// Null until CreateModel has run, which the first use of Model brings about.
    /// </summary>
    VisibleOnlyScrollSnapElementViewFactory<EntityScrollSnapElement<TEntityId>>? factoryWrapper;
    bool isDocked;

    public enum DockingType
    {
        None,
        First,
        Last,
    }

    protected override ScrollRectScrollSnapViewBase<EntityScrollSnapElement<TEntityId>> View =>
        field = Alive(field)
            ?? ScrollRectScrollSnapViewBase<EntityScrollSnapElement<TEntityId>>.Around(ScrollRectPlace);

    protected override ListScrollSnap<EntityScrollSnapElement<TEntityId>> Model => field ??= CreateModel();

    [SceneIgnore]
    public override void DoUpdate()
    {
        // A list that fits into its viewport goes idle. When it has grown, it must find the end at which it is held
        // again.
        isDocked &= Model.State is ScrollSnapState.Idle or ScrollSnapState.Docked;
        // A state other than Idle or Docked has cleared isDocked above, and only OnEnable sets it
        // again, so a list that was seen moving isn't pulled back to its end.
        if (isDocked && Model.State == ScrollSnapState.Idle)
            Dock();

        // The model goes first, so the factory works with the places of this frame.
        base.DoUpdate();
        factoryWrapper?.DoUpdate();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        isDocked = Docking != DockingType.None;
    }

    protected virtual IList<EntityScrollSnapElement<TEntityId>> CreateCollection() => [];

    protected override IAsyncSyncList<TEntityId> CreateSyncList() =>
        new SimpleSyncList<TEntityId, EntityScrollSnapElement<TEntityId>>(GetUiBehaviour, ReturnUI, Filter);

    protected virtual void ReturnUI(EntityScrollSnapElement<TEntityId> element) => Model.Remove(element);

    /// <summary>
    /// Reads Docking on each call, so a switch between First and Last while the list is held acts
    /// the next time it is idle.
    /// </summary>
    void Dock()
    {
        if (Docking == DockingType.First)
            Model.DockToFirst();
        else
            Model.DockToLast();
    }

    EntityScrollSnapElement<TEntityId> GetUiBehaviour(TEntityId id)
    {
        var element = new EntityScrollSnapElement<TEntityId>(id);
        Model.Add(element);
        return element;
    }

    /// <summary>
    /// Must not read Model, directly or through CreateCollection: the property is still empty while
    /// this runs and would call it again without end.
    /// </summary>
    ListScrollSnap<EntityScrollSnapElement<TEntityId>> CreateModel()
    {
        var spring = new FloatSpringBehaviour();
        var pooled = new AsyncPoolScrollSnapFactory<TEntityStateView, TEntityId>(
            GetAssetPath(default),
            UseAsParent,
            EstimatedElementSize
        );
        View.Init(factoryWrapper = new(pooled, View, spring));
        var model = new ListScrollSnap<EntityScrollSnapElement<TEntityId>>(spring, CreateCollection())
        {
            Padding = Padding,
        };
        _ = new ScrollableSpringScrollBehaviour<EntityScrollSnapElement<TEntityId>>(
            model,
            spring,
            View,
            smoothTime: 0.2f,
            springThreshold: 50,
            springEndThreshold: 5
        );
        View.ScrollSnap = model;
        return model;
    }
}

public abstract class MetaEntityScrollSnapGroupStateView<TUiBehaviour>
    : ScrollSnapEntityGroupStateViewBase<TUiBehaviour, MetaEntity, MetaEntityId>
    where TUiBehaviour : EntityStateViewBase<MetaEntityId>
{
    protected override IIdContext<MetaEntity, MetaEntityId> Context => ViewContexts.Meta;

    protected override ICollection<MetaEntityId> GetEntityIds() => new MetaEntityIdGroupWrapper(GetEntities(), Context);
}
