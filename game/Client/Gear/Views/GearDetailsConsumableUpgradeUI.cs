/*
 * Shows one upgrade of a consumable as a list item: its level, its state flags and whether it is
 * the chosen one. The flags, the order and the required level come from listeners on the item's
 * own UI entity, whereas the selection is a single state of the context that each item compares
 * with its own template id. A click only sends an action, and the highlight follows once the
 * selection changes.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class GearDetailsConsumableUpgradeUI
    : UISortedEntityStateView<GearDetailsConsumableUpgradeUI>,
        IGearDetailsConsumableUpgradeStateListener,
        IGearDetailsConsumableAlreadyUpgradedStateListener,
        IGearDetailsConsumableUpgradeRequirementStateListener,
        IGearDetailsConsumableUpgradeUnlockedStateListener,
        IGearDetailsConsumableUpgradeIsAvailableStateListener,
        IGearDetailsUpgradeSelectedContextStateListener
{
    /// <summary>
    /// Serves as the item's identity too: SelectUpgrade sends it and the selection is compared with
    /// it.
    /// </summary>
    public StringViews templateIdViews = new();
    public BoolViews isAlreadyUpgradedViews = new();
    public BoolViews isUnlockedViews = new();
    public BoolViews isSelectedViews = new();
    public BoolViews isAvailableViews = new();

    /// <summary>The first level is no upgrade, so they count from 2.</summary>
    public IntViews levelViews = new();

    /// <summary>A building's level, despite the name.</summary>
    public IntViews requiredPlayerLevelViews = new();

    /// <summary>
    /// Counts from 0 and decides the place in the list.
    /// </summary>
    public int Order { get; private set; }

    /// <summary>
    /// Needs a template id, so it may only be called after GearDetailsConsumableUpgradeChanged.
    /// </summary>
    public void SelectUpgrade() => NewAction().AddSelectGearDetailsConsumableUpgrade(new(templateIdViews.Value!));

    /// <summary>
    /// The operands are swapped to sort downwards: order 2 against order 0 gives a negative result,
    /// so the higher upgrade comes first.
    /// </summary>
    public override int CompareTo(GearDetailsConsumableUpgradeUI other) => other.Order.CompareTo(Order);

    public void GearDetailsConsumableUpgradeChanged(TemplateId newTemplateId, int newOrder)
    {
        templateIdViews.Value = newTemplateId.value;
        // Order 0 is shown as level 2, order 1 as level 3.
        levelViews.Value = newOrder + 2;
        Order = newOrder;
        // Must follow the new Order, which the comparison reads.
        UpdateSorting();
    }

    public void GearDetailsConsumableUpgradeRemoved() { }

    public void IsGearDetailsConsumableAlreadyUpgradedChanged(bool newValue) => isAlreadyUpgradedViews.Value = newValue;

    public void GearDetailsConsumableUpgradeRequirementChanged(Requirement newRequirement) =>
        requiredPlayerLevelViews.Value = newRequirement.buildingLevel;

    public void GearDetailsConsumableUpgradeRequirementRemoved() { }

    public void IsGearDetailsConsumableUpgradeUnlockedChanged(bool newValue) => isUnlockedViews.Value = newValue;

    public void IsGearDetailsConsumableUpgradeIsAvailableChanged(bool newValue) => isAvailableViews.Value = newValue;

    /// <summary>
    /// Also turns the mark off: when another upgrade is chosen, the ids differ and this item gets
    /// false.
    /// </summary>
    public void GearDetailsUpgradeSelectedChanged(TemplateId newTemplateId) =>
        isSelectedViews.Value = newTemplateId.value == templateIdViews.Value;

    public void GearDetailsUpgradeSelectedRemoved() { }

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddGearDetailsConsumableUpgradeStateListener(identifier, this);
        listener.AddGearDetailsConsumableAlreadyUpgradedStateListener(identifier, this);
        listener.AddGearDetailsConsumableUpgradeRequirementStateListener(identifier, this);
        listener.AddGearDetailsConsumableUpgradeUnlockedStateListener(identifier, this);
        listener.AddGearDetailsConsumableUpgradeIsAvailableStateListener(identifier, this);
        // Takes no identifier, unlike the others, because the selection belongs to the context and
        // not to this entity.
        listener.AddGearDetailsUpgradeSelectedContextStateListener(this);
    }

    protected override void CleanUp()
    {
        Views.ClearAllOf(this);
        // Order is a plain property and no view, so it has to be reset by hand.
        Order = 0;
    }
}
