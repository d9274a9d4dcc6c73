/*
 * Shows one stocked consumable in the gear details and lets the player choose it or drag it. The
 * UI entity names a core entity, which ShowStock of the base class then follows for kind, amount
 * and maximum, while the upgrade counts and the selection come from the UI entity itself. A drag
 * creates a separate copy that follows the pointer and calls Dropped when it is destroyed.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A consumable in stock, with its upgrades. It can be chosen, or dragged to a slot.</summary>
public sealed class GearDetailsConsumableUI
    : ConsumableStockUI<GearDetailsConsumableUI>,
        IGearDetailsConsumableStateListener,
        IGearDetailsSelectedConsumableStateListener,
        IGearDetailsConsumableMaxAmountUpgradesStateListener,
        IGearDetailsConsumableAlreadyUpgradedAmountStateListener
{
    public TriggerViews beginDragViews = new();
    public TriggerViews isDroppedViews = new();
    public BoolViews isBeingDraggedViews = new();
    public BoolViews isSelectedViews = new();
    public FloatViews maxUpgradeCountViews = new();
    public FloatViews alreadyUpgradedCountViews = new();
    public Template? draggedMould;
    public GearDetailsConsumableUpgradesUI? gearDetailsConsumableUpgradesUI;

    Transform? draggedMouldParent;
    /// <summary>
    /// Kept beside the text in Kind because CompareTo needs the enum value.
    /// </summary>
    ConsumableClass consumableClass;

    [SceneField]
    public IntViews amountViews => Amount;

    [SceneField]
    public IntViews maxAmountViews => MaxAmount;

    [SceneField]
    public StringViews consumableClassViews => Kind;

    public CoreEntityId ConsumableEntityId { get; private set; }

    public void OnClick() => NewAction().AddSelectGearDetailsConsumableAction(RawValue);

    public void OnBeginDrag(PointerEventData eventData)
    {
        // The copy goes under the parent that was set, or else under the nearest canvas above.
        // Without a mould there is no copy, and the drag leaves this item as it was.
        if (
            draggedMould?.Instantiate<GearDetailsDraggedConsumableUI>(
                draggedMouldParent ?? GetInParents<Canvas>()?.Transform
            )
            is not { } copy
        )
            return;

        copy.SetUp(RawValue, Dropped);
        copy.OnDrag(eventData);
        // The event must carry the copy and not this item, since a slot looks for
        // GearDetailsDraggedConsumableUI on the dragged object.
        eventData.Dragged = copy.SceneObject;
        beginDragViews.Trigger();
        isBeingDraggedViews.Value = true;
    }

    public void SetParentForDragInstance(Transform? parent) => draggedMouldParent = parent;

    /// <summary>
    /// Orders by the enum's number: a kind of value 1 against one of value 3 gives -2, so it comes
    /// first.
    /// </summary>
    public override int CompareTo(GearDetailsConsumableUI other) => consumableClass - other.consumableClass;

    /// <summary>
    /// The id is stored before ShowStock subscribes, so it is already the new one when the stock
    /// callbacks come.
    /// </summary>
    public void GearDetailsConsumableChanged(CoreEntityId newCoreEntityId) =>
        ShowStock(ConsumableEntityId = newCoreEntityId);

    public void GearDetailsConsumableRemoved() => CleanUp();

    public void IsGearDetailsSelectedConsumableChanged(bool newValue) => isSelectedViews.Value = newValue;

    public void GearDetailsConsumableMaxAmountUpgradesChanged(int newValue) => maxUpgradeCountViews.Value = newValue;

    public void GearDetailsConsumableMaxAmountUpgradesRemoved() { }

    public void GearDetailsConsumableAlreadyUpgradedAmountChanged(int newValue) =>
        alreadyUpgradedCountViews.Value = newValue;

    public void GearDetailsConsumableAlreadyUpgradedAmountRemoved() { }

    protected override void ShowKind(ConsumableClass kind)
    {
        // The field must be set before UpdateSorting, as CompareTo reads it.
        base.ShowKind(consumableClass = kind);
        // Narrows the item's own upgrade list, if it has one, to this kind.
        Alive(gearDetailsConsumableUpgradesUI)?.ChangeConsumableClassFilter(kind);
        UpdateSorting();
    }

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddGearDetailsConsumableStateListener(identifier, this);
        listener.AddGearDetailsSelectedConsumableStateListener(identifier, this);
        listener.AddGearDetailsConsumableMaxAmountUpgradesStateListener(identifier, this);
        listener.AddGearDetailsConsumableAlreadyUpgradedAmountStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        // Ends the subscriptions to the core entity, which InitializeListener did not make and
        // which began later, in ShowStock.
        ClearStock();
        Views.Clear(isBeingDraggedViews, isSelectedViews, maxUpgradeCountViews, alreadyUpgradedCountViews);
        ConsumableEntityId = CoreEntityId.Empty;
    }

    /// <summary>
    /// Runs whenever the copy is destroyed, so it marks the end of the drag and does not mean that
    /// a slot took the consumable.
    /// </summary>
    void Dropped()
    {
        isDroppedViews.Trigger();
        isBeingDraggedViews.Value = false;
    }
}
