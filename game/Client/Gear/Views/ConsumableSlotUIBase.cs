/*
 * Shows a consumable slot in two layers: the core slot that the view stands for, and the
 * consumable equipped in it. ShowSlot picks the slot and listens to it; the callback for an
 * equipped consumable then goes on to ShowStock for its kind and amounts. ShowEmpty undoes the
 * second layer. NightPreparationConsumableSlotUI adds the price and tells whether an empty stock
 * can be bought during the night.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A slot for a consumable, and what is in it. The usable slots stand first, in the order of their numbers.</summary>
public abstract class ConsumableSlotUIBase
    : ConsumableStockUI<ConsumableSlotUIBase>,
        IConsumableEquippedInSlotTargetListener
{
    public BoolViews isActiveSlotViews = new();
    public BoolViews isEquippedViews = new();

    [SceneField]
    public IntViews equippedAmountViews => Amount;

    [SceneField]
    public IntViews equippedMaxAmountViews => MaxAmount;

    [SceneField]
    public StringViews equippedConsumableClassViews => Kind;

    public CoreEntityId ActiveSlotEntityId { get; private set; }

    /// <summary>
    /// An id without a slot entity counts as the highest number, so slots 2, none and 1 are sorted
    /// as 1, 2, none.
    /// </summary>
    int SlotNumber =>
        Core.TryGetEntityWithId(ActiveSlotEntityId) is { HasConsumableSlot: true } slot
            ? slot.ConsumableSlot.Value.value
            : int.MaxValue;

    public override int CompareTo(ConsumableSlotUIBase other) => SlotNumber.CompareTo(other.SlotNumber);

    public virtual void ConsumableEquippedInSlotAdded(
        CoreEntityId entityId,
        ConsumableEquippedInSlotComponent component
    )
    {
        isEquippedViews.Value = true;
        ShowStock(entityId);
    }

    public void ConsumableEquippedInSlotRemoved(CoreEntityId entityId, ConsumableEquippedInSlotComponent component) =>
        ShowEmpty();

    /// <summary>
    /// The base does nothing when a component is removed; a slot has to empty the value, or it
    /// would show the last one.
    /// </summary>
    public override void ConsumableRemoved() => Kind.Clear();

    public override void ConsumableAmountRemoved() => Amount.Clear();

    public override void ConsumableMaxAmountRemoved() => MaxAmount.Clear();

    /// <summary>An empty id is a slot that can't be used yet.</summary>
    protected void ShowSlot(CoreEntityId slot)
    {
        // The id is set first because sorting reads it through SlotNumber. The old slot's listener
        // and stock go before the new listener is added, so nothing that the new one reports is
        // wiped.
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
        ShowEmpty();
    }

    void ShowEmpty()
    {
        isEquippedViews.Clear();
        ClearStock();
    }
}

/// <summary>A slot before the night. An empty stock tells what one costs in the fight.</summary>
public sealed class NightPreparationConsumableSlotUI
    : ConsumableSlotUIBase,
        INightPreparationConsumableActiveSlotStateListener,
        ICostsStateListener
{
    public CostsViews nightPriceViews = new();
    public BoolViews isBoughtInNightViews = new();

    bool isForSale;

    public override void ConsumableEquippedInSlotAdded(
        CoreEntityId entityId,
        ConsumableEquippedInSlotComponent component
    )
    {
        // This must be known before the base call, which starts listening to the amount:
        // ConsumableAmountChanged reads it.
        isForSale = Core.GetEntityWithId(entityId).IsPurchasable;
        listener?.ReplaceCostsStateListener(entityId, this);
        base.ConsumableEquippedInSlotAdded(entityId, component);
    }

    public override void ConsumableAmountChanged(int newValue)
    {
        base.ConsumableAmountChanged(newValue);
        // True only for a purchasable consumable with none left: amount 0 gives true and amount 2
        // gives false. One that isn't for sale gives false even at 0.
        isBoughtInNightViews.Value = isForSale && newValue == 0;
    }

    public void CostsChanged(Costs newValue) => nightPriceViews.Value = newValue;

    /// <summary>
    /// The last price is left standing.
    /// </summary>
    public void CostsRemoved() { }

    public void NightPreparationConsumableActiveSlotChanged(CoreEntityId newCoreEntityId) => ShowSlot(newCoreEntityId);

    public void NightPreparationConsumableActiveSlotRemoved() => ShowSlot(CoreEntityId.Empty);

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener) =>
        listener.AddNightPreparationConsumableActiveSlotStateListener(identifier, this);
}
