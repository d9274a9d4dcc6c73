/*
 * Shows a group of entities as a scrolling list, in one of two ways. ScrollSnapGroupViewBase ties
 * the list to the object's life: enabling resets the model and registers for updates, disabling
 * ends them. The generic branch gives the model just a count and finds entities by index; the
 * other gives it an element per entity, each with its own size. View and Model are built on first
 * use, and building the model reads the view. The classes for Meta and UI entities choose the
 * context and wrap the group's entities as ids.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A group as a list in the scroll rect around it, on whose content it sits.</summary>
public abstract class ScrollSnapGroupViewBase<TEntity, TEntityId>
    : EntityGroupStateViewBaseBase<TEntity, TEntityId>,
        IUpdatable
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    /// <summary>The object with the scroll rect, if that isn't around this view.</summary>
    public SceneObject? ScrollRectScrollSnapSceneObject;
    /// <summary>
    /// Handed to the view on each enabling, so a change made in between waits for the next one.
    /// </summary>
    public bool Invert;
    public float EstimatedElementSize = 100;
    public float Padding;

    protected abstract ScrollRectScrollSnapViewBase View { get; }
    protected abstract IScrollSnap Model { get; }
    protected SceneObject ScrollRectPlace => ScrollRectScrollSnapSceneObject ?? SceneObject;

    [SceneIgnore]
    public virtual void DoUpdate() => Model.DoUpdate();

    /// <summary>
    /// Ignores the entity and gives the same path for each. The generic lists pass this method to
    /// their factory, whereas ScrollSnapEntityGroupStateViewBase calls it once with a default id,
    /// so an override there can't choose by entity.
    /// </summary>
    protected virtual AssetPath GetAssetPath(TEntityId entity) => AssetPath.FromPath(ItemPath);

    protected void ResetScrollSnap() => Model.Reset();

    /// <summary>
    /// The list is turned and reset before the base class is enabled, so whatever the base does
    /// meets a fresh list. The first enabling also builds the view and the model.
    /// </summary>
    protected override void OnEnable()
    {
        UpdateManager.AddSafeUpdateListener(this);
        View.Invert = Invert;
        ResetScrollSnap();
        base.OnEnable();
    }

    protected override void OnDisable()
    {
        UpdateManager.RemoveSafeUpdateListener(this);
        base.OnDisable();
    }
}

/// <summary>
/// The group only says how long the list is; the view says which entity stands at an index, and is asked when that
/// comes into view. All elements have one size.
/// </summary>
public abstract class GenericScrollSnapEntityGroupStateViewBase<TEntity, TEntityId>
    : ScrollSnapGroupViewBase<TEntity, TEntityId>,
        IEntityIdForIndexProvider<TEntityId>
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    public float MoveSmoothTime = 0.2f;

    /// <summary>Has no effect here: elements stay upright whichever way the list runs.</summary>
    public bool RotateElements;

    protected override GenericScrollRectScrollSnapViewBase View =>
        field = Alive(field) ?? GenericScrollRectScrollSnapViewBase.Around(ScrollRectPlace);

    /// <summary>
    /// Padding and MoveSmoothTime are read once, when the model is first asked for; this getter
    /// passes on no later change.
    /// </summary>
    protected override GenericScrollSnap Model =>
        field ??= View.InitializeScrollSnapModel(
            new AsyncPoolScrollSnapFactory<TEntityId>(
                GetAssetPath,
                GetEntityStateViewType,
                UseAsParent,
                EstimatedElementSize,
                this,
                Invert
            ),
            Padding,
            MoveSmoothTime
        );

    protected float ViewPortSize => View.ViewportSize;
    /// <summary>
    /// How many elements, each with its gap, fit into the viewport: 450 / (100 + 50) gives 3. Size
    /// and gap must not add up to zero.
    /// </summary>
    protected float ViewPortToElementRatio => ViewPortSize / (EstimatedElementSize + Padding);
    protected float CurrentScrollPosition => Model.Position;

    /// <summary>
    /// The subclass owns the order: the group gives only the count, so an index has no entity until
    /// this method names one.
    /// </summary>
    public abstract TEntityId RequireEntityIdForIndex(int index);

    /// <summary>
    /// Does nothing by default; override it if RequireEntityIdForIndex notes something per entity
    /// that has to be undone.
    /// </summary>
    public virtual void ReleaseEntityId(TEntityId entityId, int index) { }

    /// <summary>
    /// Goes straight to the model, as does MoveToLast; MoveTo and JumpTo pass their index through
    /// ClampIndex first.
    /// </summary>
    public void MoveToFirst() => Model.MoveTo(0);

    public void MoveToLast() => Model.MoveTo(Model.LastIndex);

    public void MoveTo(float index, float maxSpeed = 0) => Model.MoveTo(Model.ClampIndex(index), maxSpeed);

    public void JumpTo(float index) => Model.JumpTo(Model.ClampIndex(index));

    /// <summary>
    /// Goes back by half a viewport: with 4 elements to the viewport, index 10 gives 8. Near the
    /// start the result is negative, as 1 gives -1, and it is not clamped here; MoveToMiddle leaves
    /// that to MoveTo.
    /// </summary>
    public float GetIndexForMiddle(float index) => index - ViewPortToElementRatio / 2;

    public void MoveToMiddle(float index, float maxSpeed = 0) => MoveTo(GetIndexForMiddle(index), maxSpeed);

    public void MoveToPosition(float position, float maxSpeed = 0) => Model.MoveToPosition(position, maxSpeed);

    public void JumpToPosition(float position) => Model.JumpToPosition(position);

    protected abstract Type GetEntityStateViewType(TEntityId entityId);

    /// <summary>
    /// The sync list is given this method to report the number of entities. An override may pass on
    /// another number, but RequireEntityIdForIndex must then be able to answer for it, and GetCount
    /// reads the model's number, not the group's.
    /// </summary>
    protected virtual void UpdateCount(int count) => Model.SetCount(count);

    protected int GetCount() => Model.Count;

    /// <summary>
    /// Asks for the elements in view anew. A change of the group alone leaves them as they are.
    /// </summary>
    protected void RecreateViews() => View.RecreateViews();

    protected override IAsyncSyncList<TEntityId> CreateSyncList() =>
        new CountAsyncSyncList<TEntityId>(Filter, UpdateCount);
}

/// <summary>
/// Fixes the view type for all entities; the asset path may still differ by entity through
/// GetAssetPath.
/// </summary>
public abstract class GenericScrollSnapEntityGroupStateViewBaseStaticStateView<TEntityStateView, TEntity, TEntityId>
    : GenericScrollSnapEntityGroupStateViewBase<TEntity, TEntityId>
    where TEntityStateView : EntityStateViewBase<TEntityId>
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    protected override Type GetEntityStateViewType(TEntityId entityId) => typeof(TEntityStateView);
}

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
        if (isDocked && Model.State == ScrollSnapState.Idle)
            Dock();

        base.DoUpdate();
        factoryWrapper?.DoUpdate();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Armed after the base class has reset the model. The docking itself waits for a DoUpdate
        // that finds the list idle.
        isDocked = Docking != DockingType.None;
    }

    protected virtual IList<EntityScrollSnapElement<TEntityId>> CreateCollection() => [];

    protected override IAsyncSyncList<TEntityId> CreateSyncList() =>
        new SimpleSyncList<TEntityId, EntityScrollSnapElement<TEntityId>>(GetUiBehaviour, ReturnUI, Filter);

    protected virtual void ReturnUI(EntityScrollSnapElement<TEntityId> element) => Model.Remove(element);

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

    ListScrollSnap<EntityScrollSnapElement<TEntityId>> CreateModel()
    {
        var spring = new FloatSpringBehaviour();
        var pooled = new AsyncPoolScrollSnapFactory<TEntityStateView, TEntityId>(
            GetAssetPath(default),
            UseAsParent,
            EstimatedElementSize
        );
        // The assignment inside the call keeps the factory for DoUpdate. The factory, the model
        // and the behaviour below all get the same spring.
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
        // Set last, so the view gets the model only when its behaviour has been built.
        View.ScrollSnap = model;
        return model;
    }
}

public abstract class MetaEntityGenericScrollSnapGroupStateView<TUiBehaviour>
    : GenericScrollSnapEntityGroupStateViewBaseStaticStateView<TUiBehaviour, MetaEntity, MetaEntityId>
    where TUiBehaviour : EntityStateViewBase<MetaEntityId>
{
    protected override IIdContext<MetaEntity, MetaEntityId> Context => ViewContexts.Meta;

    protected override ICollection<MetaEntityId> GetEntityIds() => new MetaEntityIdGroupWrapper(GetEntities(), Context);
}

public abstract class UIEntityGenericScrollSnapGroupStateView<TUiBehaviour>
    : GenericScrollSnapEntityGroupStateViewBaseStaticStateView<TUiBehaviour, UIEntity, UIEntityId>
    where TUiBehaviour : EntityStateViewBase<UIEntityId>
{
    protected override IIdContext<UIEntity, UIEntityId> Context => ViewContexts.UI;

    protected override ICollection<UIEntityId> GetEntityIds() => new UIEntityIdGroupWrapper(GetEntities(), Context);
}

/// <summary>
/// Leaves GetEntityStateViewType to the subclass, so entities in one list can have different view
/// types.
/// </summary>
public abstract class MetaEntityGenericScrollSnapGroupStateViewDynamicStateView
    : GenericScrollSnapEntityGroupStateViewBase<MetaEntity, MetaEntityId>
{
    protected override IIdContext<MetaEntity, MetaEntityId> Context => ViewContexts.Meta;

    protected override ICollection<MetaEntityId> GetEntityIds() => new MetaEntityIdGroupWrapper(GetEntities(), Context);
}

public abstract class UIEntityGenericScrollSnapGroupStateViewDynamicStateView
    : GenericScrollSnapEntityGroupStateViewBase<UIEntity, UIEntityId>
{
    protected override IIdContext<UIEntity, UIEntityId> Context => ViewContexts.UI;

    protected override ICollection<UIEntityId> GetEntityIds() => new UIEntityIdGroupWrapper(GetEntities(), Context);
}

/// <summary>
/// For lists whose elements differ in size; where all have one size and an index is enough to find
/// the entity, the generic classes make do with a count.
/// </summary>
public abstract class MetaEntityScrollSnapGroupStateView<TUiBehaviour>
    : ScrollSnapEntityGroupStateViewBase<TUiBehaviour, MetaEntity, MetaEntityId>
    where TUiBehaviour : EntityStateViewBase<MetaEntityId>
{
    protected override IIdContext<MetaEntity, MetaEntityId> Context => ViewContexts.Meta;

    protected override ICollection<MetaEntityId> GetEntityIds() => new MetaEntityIdGroupWrapper(GetEntities(), Context);
}
