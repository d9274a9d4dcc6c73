using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

[Flags]
public enum DragDropInputType
{
    None = 0,
    PointerClick = 1,
    Drag = 2,
    PointerClickAndDrag = PointerClick | Drag,
}

public sealed class AssignableElementViews
    : UIEntityGroupStateView<AssignableElementViewBase>,
        IAssignableElementEventListener
{
    public Transform? DroppableElementItemParent;

    protected override Transform UseAsParent => DroppableElementItemParent ?? base.UseAsParent;

    public void AssignableElementAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.AssignableElement;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddAssignableElementEventListener(this);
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

    public void HandleBeginDrag(PointerEventData eventData)
    {
        if (!HasEntityAssigned || !IsAssignable || !possibleInputType.HasFlag(DragDropInputType.Drag))
            return;

        NewAction().AddBeginDragAction(ValueEntityId);
        OnEventBeginDrag(eventData);
    }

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
        SetUp(identifier, listener);
        listener.AddAssignableElementStateListener(identifier, this);
        listener.AddAssignedValueStateListener(identifier, this);
        listener.AddLockedStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        isLocked.Clear();
        order = 0;
        if (HasEntityAssigned)
            ValueEntityId = UIEntityId.Empty;
    }
}

public abstract class AssignableSurvivorTemplateObjectView : AssignableElementViewBase
{
    public StringViews survivorTemplate = new();
    public StringViews rarity = new();
    public BoolViews hasSurvivor = new();
    public BoolViews isRecovering = new();
    public StateGraphFSM? StateGraphFSM;
    public string StateGraphOnChangeEventName = "";

    public override bool IsAssignable =>
        base.IsAssignable
        && UI.TryGetEntityWithId(RawValue) is { IsLocked: false } place
        && (
            !place.HasAssignedValue
            || (DragDroppables.MetaOf(place.AssignedValue.UIEntityId) is { } survivor && FilterAssignable(survivor))
        );

    protected abstract TemplateId GetSurvivorTemplateId(MetaEntity survivor);

    protected abstract bool FilterAssignable(MetaEntity survivor);

    protected abstract void OnValidValueUpdated(UIEntity item);

    protected abstract void OnInvalidValueUpdated();

    protected override void OnValueUpdated()
    {
        if (DragDroppables.MetaOf(ValueEntityId) is { } survivor)
        {
            var templateId = GetSurvivorTemplateId(survivor);
            survivorTemplate.Value = templateId.value;
            rarity.Value = Singletons.BalanceValuesProvider.GetSurvivor(templateId).meta.rarity.ToString();
            (hasSurvivor.Value, isRecovering.Value) = (true, survivor.IsRecovering);
            OnValidValueUpdated(UI.GetEntityWithId(ValueEntityId));
        }
        else
        {
            Views.Clear(survivorTemplate, rarity, hasSurvivor, isRecovering);
            OnInvalidValueUpdated();
        }
        Alive(StateGraphFSM)?.Send(StateGraphOnChangeEventName);
    }

    protected override void OnEventBeginDrag(PointerEventData eventData) =>
        DragLayer.TakeOver<DraggedObjectViewBase<MetaEntity>>(eventData, draggedMould).Initialize(ValueEntityId);

    protected override void OnEventDrop(PointerEventData eventData)
    {
        if (eventData.Dragged?.Get<DraggedObjectViewBase<MetaEntity>>() is { } dragged)
            NewAction().AddDropOnAssignableAction(dragged.DraggedEntityId, RawValue);
    }

    protected override void OnEventClick(PointerEventData eventData)
    {
        var picked = DragDroppables.Picked;
        if (
            picked is not { IsDragDroppableInfo: true }
            || DragDroppables.MetaOf(picked.id) is not { IsSurvivorLocked: true }
        )
            NewAction().AddDropByClickAction(picked?.id ?? UIEntityId.Empty, RawValue);
    }
}

/// <summary>A bed of the village in the survivor details.</summary>
public sealed class AssignableSurvivorDetailsView
    : AssignableSurvivorTemplateObjectView,
        ISelectedStateListener,
        IDetailsPanelVillageSurvivorStateListener,
        IDetailsPanelEmptySurvivorStateListener,
        IDetailsPanelAddSurvivorSlotStateListener
{
    public BoolViews isEmptySlot = new();
    public BoolViews isSelected = new();
    public BoolViews isAddSurvivorSlot = new();
    public MetaEntityIdViews playerSurvivor = new();
    public CoreEntityIdViews villageSurvivor = new();
    public BoolViews IsUnassignedAndUnlockedSlot = new();

    public override void IsLockedChanged(bool newValue)
    {
        base.IsLockedChanged(newValue);
        UpdateUnassignedAndUnlockedSlot();
    }

    public void IsSelectedChanged(bool newValue) => isSelected.Value = newValue;

    public void DetailsPanelVillageSurvivorChanged(
        CoreEntityId newEntityId,
        SurvivorId newSurvivorId,
        TemplateId newTemplateId
    ) => villageSurvivor.Value = newEntityId;

    public void DetailsPanelVillageSurvivorRemoved() => villageSurvivor.Clear();

    public void DetailsPanelEmptySurvivorChanged(CoreEntityId newEntityId) => isEmptySlot.Value = true;

    public void DetailsPanelEmptySurvivorRemoved() => isEmptySlot.Value = false;

    public void IsDetailsPanelAddSurvivorSlotChanged(bool newValue) => isAddSurvivorSlot.Value = newValue;

    protected override TemplateId GetSurvivorTemplateId(MetaEntity survivor) => survivor.SurvivorTemplate.TemplateId;

    protected override bool FilterAssignable(MetaEntity survivor) =>
        Core.TryGetEntityWithActiveSurvivor(survivor.id) is not { } villager
        || Singletons.SurvivorReplaceService.CanBeReplaced(villager);

    protected override void OnValidValueUpdated(UIEntity item)
    {
        playerSurvivor.Value = item.DragDroppableMetaInfo.MetaEntityId;
        UpdateUnassignedAndUnlockedSlot();
    }

    protected override void OnInvalidValueUpdated()
    {
        playerSurvivor.Clear();
        UpdateUnassignedAndUnlockedSlot();
    }

    protected override void SetUp(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddSelectedStateListener(identifier, this);
        listener.AddDetailsPanelVillageSurvivorStateListener(identifier, this);
        listener.AddDetailsPanelEmptySurvivorStateListener(identifier, this);
        listener.AddDetailsPanelAddSurvivorSlotStateListener(identifier, this);
        UpdateUnassignedAndUnlockedSlot();
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        Views.Clear(
            playerSurvivor,
            villageSurvivor,
            isSelected,
            isEmptySlot,
            isAddSurvivorSlot,
            IsUnassignedAndUnlockedSlot
        );
    }

    void UpdateUnassignedAndUnlockedSlot() =>
        isEmptySlot.Value = IsUnassignedAndUnlockedSlot.Value = !isLocked.Value && playerSurvivor.Value.IsEmpty();
}
