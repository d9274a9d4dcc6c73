/*
 * Base for list items that compete with their scroll list for the pointer. Initialize binds the
 * element to one UI entity and subscribes to its state, and the listener callbacks copy that state
 * into the views. A drag is either announced as an action and passed to the subclass, or given to
 * the parent ScrollRect. OnDisable ends the binding, so a reused element needs Initialize again
 * before it shows an item.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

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
        // Reading has a side effect: it recomputes IsSelectable and publishes the result to
        // isSelectable.
        get => isSelectable.Value = IsSelectable;
        set => isSelectable.Value = value;
    }

    protected abstract bool IsSelectable { get; }

    [SceneIgnore]
    public void Initialize(UIEntityId identifier)
    {
        (scrollRect, ValueEntityId) = (GetInParents<ScrollRect>(), identifier);
        // Clears what the previous item left before subscribing, so values reported from then on
        // are not wiped. Until isAssignable is reported true, drags scroll the list.
        Views.Clear(IsLockedDraggableViews, BeingDraggedViews, IsSelectedViews, isAssignable);
        var handle = ListenerHandles.Take(ref listener);
        handle.AddBeingDraggedStateListener(identifier, this);
        handle.AddLockedStateListener(identifier, this);
        handle.AddSelectedStateListener(identifier, this);
        handle.AddAssignableStateListener(identifier, this);
        SetUp(identifier, handle);
        // Comes last because IsSelectable may depend on ValueEntityId and on what SetUp prepared.
        CanBeSelected = IsSelectable;
    }

    /// <summary>
    /// Writes to the entity, not to the view; IsSelectedViews follows through IsSelectedChanged.
    /// Nothing happens if the entity is gone.
    /// </summary>
    public void SelectElement(bool isSelected) => UI.TryGetEntityWithId(ValueEntityId)?.IsSelected = isSelected;

    public void IsBeingDraggedChanged(bool newValue) => BeingDraggedViews.Value = newValue;

    public void IsLockedChanged(bool newValue) => IsLockedDraggableViews.Value = newValue;

    public void IsSelectedChanged(bool newValue) => IsSelectedViews.Value = newValue;

    public void IsAssignableChanged(bool newValue) => isAssignable.Value = newValue;

    public override void HandleBeginDrag(PointerEventData eventData)
    {
        // Both conditions are needed to take the drag: an assignable item with click-only input
        // still scrolls the list.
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
        // CanBeSelected is read first, so isSelectable is refreshed on each click, even where
        // click input is switched off.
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

    protected override void OnDisable()
    {
        base.OnDisable();
        ListenerHandles.Return(ref listener);
        ValueEntityId = UIEntityId.Empty;
    }
}
