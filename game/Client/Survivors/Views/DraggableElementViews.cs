/*
 * Covers a survivor card from the list to the picture under the finger. DraggableElementViewBase
 * binds an element to a UI entity and sorts taps, drags and scrolling;
 * DraggableSurvivorTemplateView adds the lookup of the survivor and the select and drag actions.
 * When a drag is taken, DragLayer creates a DraggedObjectViewBase from the mould and initializes
 * it with the same item id. The dragged views then resolve that id again through DragDroppables,
 * so card and picture read the same survivor data.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

static class DragDroppables
{
    /// <summary>
    /// The first entity of the Selected group, or null when nothing is selected.
    /// </summary>
    public static UIEntity? Picked => UI.GetGroup(UIMatcher.Selected).FirstOrDefault();

    /// <summary>
    /// Goes from the UI item to the survivor's meta entity. The result is null if the item is gone,
    /// carries no meta info, or names a meta entity that doesn't exist, so callers need just one
    /// null check.
    /// </summary>
    public static MetaEntity? MetaOf(UIEntityId item) =>
        UI.TryGetEntityWithId(item) is { HasDragDroppableMetaInfo: true } found
            ? Meta.TryGetEntityWithId(found.DragDroppableMetaInfo.MetaEntityId)
            : null;
}

/// <summary>A list item that is picked by a tap or dragged to a place. Drags that it doesn't take scroll its list.</summary>
public abstract class DraggableElementViewBase
    : DragDropClickBase,
        IBeingDraggedStateListener,
        ILockedStateListener,
        ISelectedStateListener,
        IAssignableStateListener
{
    public DragDropInputType PossibleInputType = DragDropInputType.PointerClickAndDrag;
    public Template? DraggedMould;
    public BoolViews IsDraggableViews = new();
    public BoolViews BeingDraggedViews = new();
    public BoolViews IsLockedDraggableViews = new();
    public BoolViews IsSelectedViews = new();
    public BoolViews isAssignable = new();
    public BoolViews isSelectable = new();

    IListenerHandle? listener;
    ScrollRect? scrollRect;

    [SceneIgnore]
    public UIEntityId ValueEntityId { get; private set; }

    [SceneIgnore]
    public bool CanBeSelected
    {
        // Recomputed on each read and published at the same time, so a read also refreshes the
        // bound views.
        get => isSelectable.Value = IsSelectable;
        set => isSelectable.Value = value;
    }

    protected abstract bool IsSelectable { get; }

    /// <summary>
    /// Call it for each new item. ValueEntityId is set first, since SetUp and IsSelectable of the
    /// subclasses look up their survivor through it.
    /// </summary>
    [SceneIgnore]
    public void Initialize(UIEntityId identifier)
    {
        (scrollRect, ValueEntityId) = (GetInParents<ScrollRect>(), identifier);
        Views.Clear(IsLockedDraggableViews, BeingDraggedViews, IsSelectedViews, isAssignable);
        var handle = ListenerHandles.Take(ref listener);
        handle.AddBeingDraggedStateListener(identifier, this);
        handle.AddLockedStateListener(identifier, this);
        handle.AddSelectedStateListener(identifier, this);
        handle.AddAssignableStateListener(identifier, this);
        SetUp(identifier, handle);
        CanBeSelected = IsSelectable;
    }

    public void SelectElement(bool isSelected) => UI.TryGetEntityWithId(ValueEntityId)?.IsSelected = isSelected;

    public void IsBeingDraggedChanged(bool newValue) => BeingDraggedViews.Value = newValue;

    public void IsLockedChanged(bool newValue) => IsLockedDraggableViews.Value = newValue;

    public void IsSelectedChanged(bool newValue) => IsSelectedViews.Value = newValue;

    public void IsAssignableChanged(bool newValue) => isAssignable.Value = newValue;

    public override void HandleBeginDrag(PointerEventData eventData)
    {
        // isAssignable starts out cleared, so a drag scrolls the list until the listener has
        // reported the item as assignable.
        if (!isAssignable.Value || !PossibleInputType.HasFlag(DragDropInputType.Drag))
        {
            scrollRect?.OnBeginDrag(eventData);
            return;
        }
        NewAction().AddBeginDragAction(ValueEntityId);
        OnEventBeginDrag(eventData);
    }

    public override void HandleDrag(PointerEventData eventData) => scrollRect?.OnDrag(eventData);

    public override void HandleEndDrag(PointerEventData eventData) => scrollRect?.OnEndDrag(eventData);

    public override void HandlePointerClick(PointerEventData eventData)
    {
        if (CanBeSelected && PossibleInputType.HasFlag(DragDropInputType.PointerClick))
            OnEventClick(eventData);
        else
            HandleNotSelectableClick();
    }

    public override void HandleDrop(PointerEventData eventData) { }

    protected abstract void OnEventBeginDrag(PointerEventData eventData);

    protected abstract void OnEventClick(PointerEventData eventData);

    protected abstract void SetUp(UIEntityId identifier, IListenerHandle listener);

    protected virtual void HandleNotSelectableClick() { }

    /// <summary>
    /// Returns the subscriptions and forgets the item, so lookups through ValueEntityId no longer
    /// lead to the old survivor.
    /// </summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        ListenerHandles.Return(ref listener);
        ValueEntityId = UIEntityId.Empty;
    }
}

public abstract class DraggableSurvivorTemplateView : DraggableElementViewBase
{
    /// <summary>
    /// Looked up anew on each use instead of being cached, so it follows changes of the entities.
    /// Null unless the entity is marked as a drag-droppable info.
    /// </summary>
    MetaEntity? Survivor =>
        UI.TryGetEntityWithId(ValueEntityId) is { IsDragDroppableInfo: true }
            ? DragDroppables.MetaOf(ValueEntityId)
            : null;

    protected override bool IsSelectable => Survivor is { } survivor && FilterSelectable(survivor);

    protected abstract bool FilterSelectable(MetaEntity survivor);

    protected override void SetUp(UIEntityId identifier, IListenerHandle listener) { }

    /// <summary>
    /// Passes MetaEntityId.Empty if the card has no survivor, so overrides have to cope with an id
    /// that finds nothing.
    /// </summary>
    protected override void HandleNotSelectableClick() => HandleNotSelectableClick(Survivor?.id ?? MetaEntityId.Empty);

    protected virtual void HandleNotSelectableClick(MetaEntityId survivor) { }

    protected override void OnEventBeginDrag(PointerEventData eventData) =>
        DragLayer.TakeOver<DraggedObjectViewBase<MetaEntity>>(eventData, DraggedMould).Initialize(ValueEntityId);

    /// <summary>
    /// A tap toggles. If this card is already picked, the action carries UIEntityId.Empty and so
    /// asks for no selection; otherwise it carries this card's id.
    /// </summary>
    protected override void OnEventClick(PointerEventData eventData) =>
        NewAction()
            .AddSelectDragDroppableInfoAction(
                DragDroppables.Picked?.id == ValueEntityId ? UIEntityId.Empty : ValueEntityId
            );
}

public sealed class DraggableSurvivorDetailsItemView : DraggableSurvivorTemplateView, IAssignedStateListener
{
    public BoolViews isAssigned = new();

    public void IsAssignedChanged(bool newValue) => isAssigned.Value = newValue;

    protected override bool FilterSelectable(MetaEntity survivor) =>
        survivor is { HasSurvivorTemplate: true, IsSurvivorUnlocked: true };

    /// <summary>
    /// An unlocked survivor can get here too, when the input type excludes clicks. The check for
    /// the lock keeps the message to survivors that the player doesn't have yet.
    /// </summary>
    protected override void HandleNotSelectableClick(MetaEntityId survivor)
    {
        if (Meta.TryGetEntityWithId(survivor) is { IsSurvivorLocked: true })
            RefusalReason.Tell("text_get_survivors");
    }

    protected override void SetUp(UIEntityId identifier, IListenerHandle listener)
    {
        isAssigned.Clear();
        listener.AddAssignedStateListener(identifier, this);
    }
}

/// <summary>
/// The picture that follows the pointer during a drag. It moves itself in HandleDrag and leaves the
/// other pointer handlers empty, so it never acts as a card or a drop target.
/// </summary>
public abstract class DraggedSurvivorTemplateObjectView
    : DraggedObjectViewBase<MetaEntity>,
        IDragDroppableMetaInfoStateListener
{
    public StringViews SurvivorTemplateViews = new();

    /// <summary>
    /// The new id is not used: OnValueUpdated reads the item again, which serves change and removal
    /// alike.
    /// </summary>
    public void DragDroppableMetaInfoChanged(MetaEntityId newMetaEntityId) => OnValueUpdated();

    public void DragDroppableMetaInfoRemoved() => OnValueUpdated();

    public override void HandleDrag(PointerEventData eventData)
    {
        Transform.Position = new(eventData.Position, 0);
        base.HandleDrag(eventData);
    }

    public override void HandleBeginDrag(PointerEventData eventData) { }

    public override void HandlePointerClick(PointerEventData eventData) { }

    public override void HandleDrop(PointerEventData eventData) { }

    public override void OnEventDrag(PointerEventData eventData, SceneObject target) { }

    public override void OnEventEndDrag(PointerEventData eventData) { }

    protected abstract string GetViewValue(MetaEntity survivor);

    protected override void SetUp(UIEntityId identifier, IListenerHandle listener) =>
        listener.AddDragDroppableMetaInfoStateListener(identifier, this);

    /// <summary>
    /// Filter runs before GetViewValue, so GetViewValue may rely on what Filter has checked. A
    /// missing or rejected survivor empties the text.
    /// </summary>
    protected override void OnValueUpdated() =>
        SurvivorTemplateViews.Value =
            DragDroppables.MetaOf(DraggedEntityId) is { } survivor && Filter(survivor) ? GetViewValue(survivor) : "";
}

public sealed class DraggedSurvivorDetailsView : DraggedSurvivorTemplateObjectView
{
    protected override string GetViewValue(MetaEntity survivor) => survivor.SurvivorTemplate.TemplateId.value;

    /// <summary>
    /// Guards GetViewValue, which reads SurvivorTemplate without a check. Null doesn't match the
    /// pattern and is rejected.
    /// </summary>
    protected override bool Filter(MetaEntity? entity) => entity is { HasSurvivorTemplate: true };
}
