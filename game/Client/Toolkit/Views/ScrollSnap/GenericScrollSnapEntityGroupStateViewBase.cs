/*
 * Drives a scrolling list of equally sized entities from a group, handing the list's model only
 * their number. First use of Model gets the view around ScrollRectPlace and has it build the model
 * with a pooling factory, which receives this object as its source of ids. CreateSyncList connects
 * the group to UpdateCount, which sets the model's count. The derived classes fix the kind of
 * entity and its context, and some also fix one view type for all ids.
 */
namespace Wrenfield.Dunmarrow.Diorama;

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
    /// <summary>
    /// Read when the model is built, so a later change does not reach a model that exists already.
    /// </summary>
    public float MoveSmoothTime = 0.2f;

    /// <summary>Has no effect here: elements stay upright whichever way the list runs.</summary>
    public bool RotateElements;

    /// <summary>
    /// The cached view is dropped and looked up again once Alive no longer accepts it.
    /// </summary>
    protected override GenericScrollRectScrollSnapViewBase View =>
        field = Alive(field) ?? GenericScrollRectScrollSnapViewBase.Around(ScrollRectPlace);

    /// <summary>
    /// Built on first use, so even GetCount or a scroll request creates it. Padding, Invert and the
    /// element size are read at that moment and handed over as plain arguments.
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
    /// The number of elements that fit, each counted with its padding: a viewport of 600 with
    /// elements of 90 and a padding of 10 gives 6. Fractions are kept.
    /// </summary>
    protected float ViewPortToElementRatio => ViewPortSize / (EstimatedElementSize + Padding);
    protected float CurrentScrollPosition => Model.Position;

    public abstract TEntityId RequireEntityIdForIndex(int index);

    /// <summary>
    /// Does nothing by default; override it if RequireEntityIdForIndex sets something up that must
    /// be undone.
    /// </summary>
    public virtual void ReleaseEntityId(TEntityId entityId, int index) { }

    public void MoveToFirst() => Model.MoveTo(0);

    public void MoveToLast() => Model.MoveTo(Model.LastIndex);

    public void MoveTo(float index, float maxSpeed = 0) => Model.MoveTo(Model.ClampIndex(index), maxSpeed);

    public void JumpTo(float index) => Model.JumpTo(Model.ClampIndex(index));

    /// <summary>
    /// Goes back by half of what fits: if 6 elements fit, index 10 gives 7. Near the start the
    /// result can be negative, as index 1 gives -2; MoveTo clamps it, other callers must do so
    /// themselves.
    /// </summary>
    public float GetIndexForMiddle(float index) => index - ViewPortToElementRatio / 2;

    public void MoveToMiddle(float index, float maxSpeed = 0) => MoveTo(GetIndexForMiddle(index), maxSpeed);

    /// <summary>
    /// Takes a position of the model, not an index, and unlike MoveTo passes it on without clamping
    /// it here.
    /// </summary>
    public void MoveToPosition(float position, float maxSpeed = 0) => Model.MoveToPosition(position, maxSpeed);

    public void JumpToPosition(float position) => Model.JumpToPosition(position);

    protected abstract Type GetEntityStateViewType(TEntityId entityId);

    /// <summary>
    /// An override must call the base method, or the model keeps its old count.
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

public abstract class GenericScrollSnapEntityGroupStateViewBaseStaticStateView<TEntityStateView, TEntity, TEntityId>
    : GenericScrollSnapEntityGroupStateViewBase<TEntity, TEntityId>
    where TEntityStateView : EntityStateViewBase<TEntityId>
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    /// <summary>
    /// Ignores the id, so a group of mixed entities still gets a single view type.
    /// </summary>
    protected override Type GetEntityStateViewType(TEntityId entityId) => typeof(TEntityStateView);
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
/// Leaves GetEntityStateViewType abstract, so that a subclass can choose the view type by id.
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
