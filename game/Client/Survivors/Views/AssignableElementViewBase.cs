/*
 * Forms the base of slots that hold one interface entity and take part in tapping and dragging.
 * State listeners write the slot's value, order and lock from its entity, and each write of the
 * value calls the subclass to redraw. Pointer events arrive through an event handler whose target
 * is this view; they are checked against the lock and the permitted input, then passed to the
 * subclass's hooks. The value itself is not changed by the pointer methods.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Values are bits, so that HasFlag can test them singly: PointerClickAndDrag is 1 | 2 = 3 and
/// contains both.
/// </summary>
[Flags]
public enum DragDropInputType
{
    None = 0,
    PointerClick = 1,
    Drag = 2,
    PointerClickAndDrag = PointerClick | Drag,
}

/// <summary>A place into which an item is tapped or dropped, and out of which it can be dragged.</summary>
public abstract class AssignableElementViewBase
    : UISortedEntityStateView<AssignableElementViewBase>,
        IAllDragDropClickEvents,
        IDropTarget,
        IAssignableElementStateListener,
        IAssignedValueStateListener,
        ILockedStateListener
{
    public DragDropClickEventHandler? eventHandler;
    public DragDropInputType possibleInputType = DragDropInputType.PointerClickAndDrag;
    public Template? draggedMould;
    public BoolViews isLocked = new();

    int order;

    /// <summary>
    /// The subclass is told on every write, even if the same id is written again, and after the new
    /// id is in place.
    /// </summary>
    [SceneIgnore]
    public UIEntityId ValueEntityId
    {
        get;
        private set
        {
            field = value;
            OnValueUpdated();
        }
    }

    [SceneIgnore]
    public int Order
    {
        get => order;
        set
        {
            order = value;
            UpdateSorting();
        }
    }

    public bool HasEntityAssigned => !ValueEntityId.IsEmpty();

    public virtual bool IsAssignable => !isLocked.Value;

    public override int CompareTo(AssignableElementViewBase other) => Order.CompareTo(other.Order);

    public void AssignableElementChanged(UIEntityId newUIEntityId, int newOrder) => Order = newOrder;

    /// <summary>
    /// The listener goes back first, then the slot is emptied through the setters, which redraw and
    /// sort it again.
    /// </summary>
    public void AssignableElementRemoved()
    {
        ListenerHandles.Return(ref listener);
        (ValueEntityId, Order) = (UIEntityId.Empty, 0);
    }

    public void AssignedValueChanged(UIEntityId newUIEntityId) => ValueEntityId = newUIEntityId;

    public void AssignedValueRemoved() => ValueEntityId = UIEntityId.Empty;

    public virtual void IsLockedChanged(bool newValue) => isLocked.Value = newValue;

    public void HandlePointerClick(PointerEventData eventData)
    {
        if (IsAssignable && possibleInputType.HasFlag(DragDropInputType.PointerClick))
            OnEventClick(eventData);
    }

    /// <summary>
    /// An empty slot has nothing to drag. The action is queued with the value's id before the
    /// subclass's hook runs, so the hook may change the slot.
    /// </summary>
    public void HandleBeginDrag(PointerEventData eventData)
    {
        if (!HasEntityAssigned || !IsAssignable || !possibleInputType.HasFlag(DragDropInputType.Drag))
            return;

        NewAction().AddBeginDragAction(ValueEntityId);
        OnEventBeginDrag(eventData);
    }

    /// <summary>
    /// The permitted input type is not consulted: a slot limited to clicks still accepts drops
    /// while it is assignable.
    /// </summary>
    public void HandleDrop(PointerEventData eventData)
    {
        if (IsAssignable)
            OnEventDrop(eventData);
    }

    public void HandleDrag(PointerEventData eventData) { }

    public void HandleEndDrag(PointerEventData eventData) { }

    protected abstract void OnValueUpdated();

    protected abstract void SetUp(UIEntityId identifier, IListenerHandle listener);

    protected abstract void OnEventBeginDrag(PointerEventData eventData);

    protected abstract void OnEventDrop(PointerEventData eventData);

    protected abstract void OnEventClick(PointerEventData eventData);

    protected override void OnWake()
    {
        base.OnWake();
        // A handler set in the scene is kept, then one on the same object is looked for, and one
        // is added only as a last resort.
        eventHandler ??= Get<DragDropClickEventHandler>();
        if (eventHandler is null)
        {
            Log.Warning(
                "Created DragDropClickEventHandler behaviour! for performance reasons, it’s best to add it manually in the scene."
            );
            eventHandler = SceneObject.Add<DragDropClickEventHandler>();
        }
        eventHandler.target = this;
    }

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        // The subclass prepares itself before the listeners are registered, so that their
        // callbacks find it ready.
        SetUp(identifier, listener);
        listener.AddAssignableElementStateListener(identifier, this);
        listener.AddAssignedValueStateListener(identifier, this);
        listener.AddLockedStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        // Order is reset through its field, which avoids sorting a view that is being put away.
        // The check spares an empty slot a needless redraw.
        isLocked.Clear();
        order = 0;
        if (HasEntityAssigned)
            ValueEntityId = UIEntityId.Empty;
    }
}
