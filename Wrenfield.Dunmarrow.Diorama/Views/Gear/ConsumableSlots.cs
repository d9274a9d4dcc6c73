/*
 * Shows the consumable slots of two menus, night preparation and gear details, and what each slot
 * holds. The group views turn entity events into slot children, and each child learns its core
 * slot through its own active slot listener. ShowSlot then listens on that slot for a consumable,
 * and ConsumableEquippedInSlotAdded passes the consumable to a ConsumableStock, which writes the
 * kind and amounts into the views of the slot. Slot and stock register on the same listener
 * handle, so each takes off only its own listeners.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the kind and the stock of one consumable, on the handle of the view that it is a part of.</summary>
sealed class ConsumableStock(StringViews kind, IntViews amount, IntViews maxAmount)
    : IConsumableAmountStateListener,
        IConsumableMaxAmountStateListener
{
    // A consumable never changes its kind.
    public void Follow(CoreEntityId consumable, IListenerHandle listener)
    {
        kind.Value = KindOf(consumable).ToString();
        // The amounts do change, so they are listened to. Replace lets Follow move on to another
        // consumable without a Stop in between, as GearDetailsConsumableUI does.
        listener.ReplaceConsumableAmountStateListener(consumable, this);
        listener.ReplaceConsumableMaxAmountStateListener(consumable, this);
    }

    /// <summary>
    /// A missing entity, or one without the consumable component, gives None instead of failing, so
    /// an empty id can be asked about too.
    /// </summary>
    public static ConsumableClass KindOf(CoreEntityId consumable) =>
        Core.TryGetEntityWithId(consumable) is { HasConsumable: true } found
            ? found.Consumable.ConsumableType
            : ConsumableClass.None;

    public void Stop(IListenerHandle? listener)
    {
        // Only what this stock registered is ended; the listeners of the owning view stay on the
        // handle. Without a handle the views are still cleared.
        listener?.StopListening(this);
        Views.Clear(kind, amount, maxAmount);
    }

    public void ConsumableAmountChanged(int newValue) => amount.Value = newValue;

    public void ConsumableAmountRemoved() => amount.Clear();

    public void ConsumableMaxAmountChanged(int newValue) => maxAmount.Value = newValue;

    public void ConsumableMaxAmountRemoved() => maxAmount.Clear();
}

/// <summary>A slot for a consumable, and what is in it. The usable slots stand first, in the order of their numbers.</summary>
public abstract class ConsumableSlotUIBase
    : UISortedEntityStateView<ConsumableSlotUIBase>,
        IConsumableEquippedInSlotTargetListener
{
    readonly ConsumableStock stock;

    /// <summary>
    /// Built in the constructor because a field initializer can't use the view properties, which
    /// are already made by the time this runs.
    /// </summary>
    protected ConsumableSlotUIBase() =>
        stock = new(equippedConsumableClassViews, equippedAmountViews, equippedMaxAmountViews);

    public BoolViews isActiveSlotViews { get; } = new();
    public BoolViews isEquippedViews { get; } = new();
    public IntViews equippedAmountViews { get; } = new();
    public IntViews equippedMaxAmountViews { get; } = new();
    public StringViews equippedConsumableClassViews { get; } = new();
    public CoreEntityId ActiveSlotEntityId { get; private set; }

    /// <summary>
    /// Without a slot entity the number is the largest int, so slots numbered 2, none and 1 are
    /// sorted as 1, 2, none.
    /// </summary>
    int SlotNumber =>
        Core.TryGetEntityWithId(ActiveSlotEntityId) is { HasConsumableSlot: true } slot
            ? slot.ConsumableSlot.Value.value
            : int.MaxValue;

    /// <summary>
    /// CompareTo is used because a subtraction could overflow with the int.MaxValue of an unusable
    /// slot.
    /// </summary>
    public override int CompareTo(ConsumableSlotUIBase other) => SlotNumber.CompareTo(other.SlotNumber);

    public void ConsumableEquippedInSlotAdded(CoreEntityId entityId, ConsumableEquippedInSlotComponent component)
    {
        isEquippedViews.Value = true;
        // This callback comes through the handle, so the listener is there.
        stock.Follow(entityId, listener!);
    }

    /// <summary>
    /// The listener on the slot itself stays, so the next consumable put in is still noticed.
    /// </summary>
    public void ConsumableEquippedInSlotRemoved(CoreEntityId entityId, ConsumableEquippedInSlotComponent component) =>
        ShowEmpty();

    /// <summary>An empty id is a slot that can't be used yet.</summary>
    protected void ShowSlot(CoreEntityId slot)
    {
        ActiveSlotEntityId = slot;
        isActiveSlotViews.Value = !slot.IsEmpty();
        // The old slot is let go and its contents are cleared before the new listener is added.
        // The other way round, ShowEmpty would wipe a consumable that the new listener had already
        // reported.
        listener?.TryRemoveConsumableEquippedInSlotTargetListener();
        ShowEmpty();
        if (!slot.IsEmpty())
            listener?.AddConsumableEquippedInSlotTargetListener(slot, this);
        // The sort key is read through ActiveSlotEntityId, which has just changed.
        UpdateSorting();
    }

    protected override void CleanUp()
    {
        ActiveSlotEntityId = CoreEntityId.Empty;
        isActiveSlotViews.Clear();
        ShowEmpty();
    }

    void ShowEmpty()
    {
        isEquippedViews.Clear();
        stock.Stop(listener);
    }
}

public sealed class NightPreparationConsumableSlotsUI
    : UIEntityGroupStateView<NightPreparationConsumableSlotUI>,
        INightPreparationConsumableSlotEventListener
{
    public void NightPreparationConsumableSlotAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.NightPreparationConsumableSlot;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddNightPreparationConsumableSlotEventListener(this);
}

public sealed class NightPreparationConsumableSlotUI
    : ConsumableSlotUIBase,
        INightPreparationConsumableActiveSlotStateListener
{
    public void NightPreparationConsumableActiveSlotChanged(CoreEntityId newCoreEntityId) => ShowSlot(newCoreEntityId);

    /// <summary>
    /// Losing the active slot is shown as an unusable slot, which sorts to the end.
    /// </summary>
    public void NightPreparationConsumableActiveSlotRemoved() => ShowSlot(CoreEntityId.Empty);

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener) =>
        listener.AddNightPreparationConsumableActiveSlotStateListener(identifier, this);
}

public sealed class GearDetailsConsumableSlotsUI
    : UIEntityGroupStateView<GearDetailsConsumableSlotUI>,
        IGearDetailsSlotEventListener
{
    public void GearDetailsSlotAddedOrRemoved(ICollection<UIEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.GearDetailsSlot;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddGearDetailsSlotEventListener(this);
}

public sealed class GearDetailsConsumableSlotUI : ConsumableSlotUIBase, IGearDetailsActiveSlotStateListener
{
    public TriggerViews draggedConsumableDroppedViews = new();

    public void OnClick() => NewAction().AddMoveSelectedConsumableInSlotAction(ActiveSlotEntityId);

    public void OnDrop(PointerEventData eventData)
    {
        // Drops of other objects, and drops on a slot that can't be used yet, are ignored without
        // an action or a trigger.
        if (eventData.Dragged?.Get<GearDetailsDraggedConsumableUI>() is not { } dragged || !isActiveSlotViews.Value)
            return;
        // This only requests the move. The slot shows the consumable when
        // ConsumableEquippedInSlotAdded is called.
        NewAction().AddMoveConsumableInSlotAction(dragged.ConsumableEntityId, ActiveSlotEntityId);
        draggedConsumableDroppedViews.Trigger();
    }

    public void GearDetailsActiveSlotChanged(CoreEntityId newCoreEntityId) => ShowSlot(newCoreEntityId);

    /// <summary>
    /// Takes the same path as a change, so the old slot's listener and contents go as well.
    /// </summary>
    public void GearDetailsActiveSlotRemoved() => ShowSlot(CoreEntityId.Empty);

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener) =>
        listener.AddGearDetailsActiveSlotStateListener(identifier, this);
}
