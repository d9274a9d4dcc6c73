/*
 * Shows the consumable slots of the night preparation and of the gear details. ConsumableStockUI
 * listens to one consumable and shows its kind and amounts; ConsumableSlotUIBase puts the slot in
 * front of that, so that ShowSlot leads to the equipped callback and from there to ShowStock. The
 * two final slot classes differ in the component that gives them their slot, and the two group
 * classes pass on the ids of the entities behind the slots. A gear details slot also turns clicks
 * and drops into move actions.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>An item of a list that shows the kind and the stock of one consumable.</summary>
public abstract class ConsumableStockUI<TObjectUI>
    : UISortedEntityStateView<TObjectUI>,
        IConsumableStateListener,
        IConsumableAmountStateListener,
        IConsumableMaxAmountStateListener
    where TObjectUI : class
{
    /// <summary>
    /// These three belong to the same consumable and are emptied together in ClearStock.
    /// </summary>
    protected StringViews Kind { get; } = new();
    protected IntViews Amount { get; } = new();
    protected IntViews MaxAmount { get; } = new();

    /// <summary>
    /// The listener interface sets the long signature; only the type is used. It goes through
    /// ShowKind so that a subclass can show the kind in another way.
    /// </summary>
    public void ConsumableChanged(
        ConsumableClass newConsumableType,
        TemplateId newFirstConsumableTemplateId,
        PriorityType newBaitPriorityType,
        int newCooldown,
        int newDuration,
        float newInitialDamage,
        DamageTargetType newInitialDamageTargetType,
        float newRadius,
        float newTickDamage,
        DamageTargetType newTickDamageTargetType,
        int newTickInterval,
        TemplateId newProjectileTemplateId,
        string newResourcePath,
        bool newCanDamageFlying,
        int newLevel
    ) => ShowKind(newConsumableType);

    /// <summary>
    /// Does nothing, so the last kind stays visible unless a subclass overrides this, as the slots
    /// do. The same holds for the amount and the maximum below.
    /// </summary>
    public virtual void ConsumableRemoved() { }

    public void ConsumableAmountChanged(int newValue) => Amount.Value = newValue;

    public virtual void ConsumableAmountRemoved() { }

    public void ConsumableMaxAmountChanged(int newValue) => MaxAmount.Value = newValue;

    public virtual void ConsumableMaxAmountRemoved() { }

    protected virtual void ShowKind(ConsumableClass kind) => Kind.Value = kind.ToString();

    /// <summary>
    /// Replace lets this be called again for another consumable without a removal first. Without a
    /// listener nothing is subscribed.
    /// </summary>
    protected void ShowStock(CoreEntityId consumable)
    {
        listener?.ReplaceConsumableStateListener(consumable, this);
        listener?.ReplaceConsumableAmountStateListener(consumable, this);
        listener?.ReplaceConsumableMaxAmountStateListener(consumable, this);
    }

    protected void ClearStock()
    {
        // The listeners go first, so that no callback of the old consumable can write into the
        // emptied views. The Try forms allow a call with nothing subscribed, as when ShowSlot
        // empties a slot that never held anything.
        listener?.TryRemoveConsumableStateListener();
        listener?.TryRemoveConsumableAmountStateListener();
        listener?.TryRemoveConsumableMaxAmountStateListener();
        Views.Clear(Kind, Amount, MaxAmount);
    }
}

/// <summary>A slot for a consumable, and what is in it. The usable slots stand first, in the order of their numbers.</summary>
public abstract class ConsumableSlotUIBase
    : ConsumableStockUI<ConsumableSlotUIBase>,
        IConsumableEquippedInSlotTargetListener
{
    public BoolViews isActiveSlotViews = new();
    public BoolViews isEquippedViews = new();

    /// <summary>
    /// Another name for the base's own views and not a second set: whatever is written to Amount
    /// appears here. The two below work the same way.
    /// </summary>
    [SceneField]
    public IntViews equippedAmountViews => Amount;

    [SceneField]
    public IntViews equippedMaxAmountViews => MaxAmount;

    [SceneField]
    public StringViews equippedConsumableClassViews => Kind;

    /// <summary>
    /// Set only by ShowSlot and CleanUp. The sort order and the actions of a gear details slot
    /// depend on it.
    /// </summary>
    public CoreEntityId ActiveSlotEntityId { get; private set; }

    /// <summary>
    /// A slot that can't be found, or an entity without a slot number, gets the highest number and
    /// so sorts behind the numbered ones.
    /// </summary>
    int SlotNumber =>
        Core.TryGetEntityWithId(ActiveSlotEntityId) is { HasConsumableSlot: true } slot
            ? slot.ConsumableSlot.Value.value
            : int.MaxValue;

    public override int CompareTo(ConsumableSlotUIBase other) => SlotNumber.CompareTo(other.SlotNumber);

    /// <summary>
    /// The id is that of the equipped consumable, not of the slot, which is why it can go straight
    /// to ShowStock.
    /// </summary>
    public void ConsumableEquippedInSlotAdded(CoreEntityId entityId, ConsumableEquippedInSlotComponent component)
    {
        isEquippedViews.Value = true;
        ShowStock(entityId);
    }

    public void ConsumableEquippedInSlotRemoved(CoreEntityId entityId, ConsumableEquippedInSlotComponent component) =>
        ShowEmpty();

    public override void ConsumableRemoved() => Kind.Clear();

    public override void ConsumableAmountRemoved() => Amount.Clear();

    public override void ConsumableMaxAmountRemoved() => MaxAmount.Clear();

    /// <summary>An empty id is a slot that can't be used yet.</summary>
    protected void ShowSlot(CoreEntityId slot)
    {
        // The order matters here: the id comes first since UpdateSorting reads it in the end, and
        // the old listener and stock are gone before the new slot is listened to. An empty id
        // stops after the clearing and gets no listener.
        ActiveSlotEntityId = slot;
        isActiveSlotViews.Value = !slot.IsEmpty();
        listener?.TryRemoveConsumableEquippedInSlotTargetListener();
        ShowEmpty();
        if (!slot.IsEmpty())
            listener?.AddConsumableEquippedInSlotTargetListener(slot, this);
        UpdateSorting();
    }

    protected override void CleanUp()
    {
        ActiveSlotEntityId = CoreEntityId.Empty;
        isActiveSlotViews.Clear();
        // This also drops the stock listeners, so the old consumable can't write into the view
        // afterwards.
        ShowEmpty();
    }

    void ShowEmpty()
    {
        isEquippedViews.Clear();
        ClearStock();
    }
}

public sealed class NightPreparationConsumableSlotsUI
    : UIEntityGroupStateView<NightPreparationConsumableSlotUI>,
        INightPreparationConsumableSlotEventListener
{
    /// <summary>
    /// The base works out from the ids which items to add or drop; the matcher below has to name
    /// the same component that this event reports.
    /// </summary>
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
    /// A removed component is handled as an empty id, so the same path ends the listening, empties
    /// the stock and moves the slot back in the order.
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

    /// <summary>
    /// The action names only the target slot; which consumable is selected isn't part of it.
    /// </summary>
    public void OnClick() => NewAction().AddMoveSelectedConsumableInSlotAction(ActiveSlotEntityId);

    public void OnDrop(PointerEventData eventData)
    {
        // A drop is ignored if nothing is dragged, if the dragged object isn't a consumable of the
        // gear details, or if the slot isn't active. The shown value serves as the state here, and
        // ShowSlot keeps it in step with the id.
        if (eventData.Dragged?.Get<GearDetailsDraggedConsumableUI>() is not { } dragged || !isActiveSlotViews.Value)
            return;
        NewAction().AddMoveConsumableInSlotAction(dragged.ConsumableEntityId, ActiveSlotEntityId);
        // This marks the drop itself and not its outcome. The slot's content changes only when the
        // listener reports an equipped consumable.
        draggedConsumableDroppedViews.Trigger();
    }

    public void GearDetailsActiveSlotChanged(CoreEntityId newCoreEntityId) => ShowSlot(newCoreEntityId);

    public void GearDetailsActiveSlotRemoved() => ShowSlot(CoreEntityId.Empty);

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener) =>
        listener.AddGearDetailsActiveSlotStateListener(identifier, this);
}
