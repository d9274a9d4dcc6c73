/*
 * Shows the upgrades for one kind of consumable and the details of the selected one. The group
 * view keeps the entities that pass its kind filter and makes a row for each. A click on a row
 * only sends an action; the selection comes back through GearDetailsUpgradeSelectedChanged, where
 * rows compare it with their own template id and the details panel looks up the entity to follow.
 * Rows and panel each own a ConsumableUpgradeState, which feeds the bought, unlocked, available
 * and level views from that entity.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The upgrades of one kind of consumable, the highest first.</summary>
public sealed class GearDetailsConsumableUpgradesUI
    : UIEntityGroupStateView<GearDetailsConsumableUpgradeUI>,
        IGearDetailsConsumableUpgradeEventListener
{
    /// <summary>
    /// Both components are required, since Filter reads the class component from each entity.
    /// </summary>
    static readonly IMatcher<UIEntity> upgrades = UIMatcher.AllOf(
        UIMatcher.GearDetailsConsumableUpgrade,
        UIMatcher.GearDetailsConsumableUpgradeClass
    );

    public Transform? menuItemsUIParent;

    ConsumableClass consumableClassFilter;

    protected override Transform UseAsParent => menuItemsUIParent ?? base.UseAsParent;

    public void ChangeConsumableClassFilter(ConsumableClass newFilter)
    {
        consumableClassFilter = newFilter;
        // While the view is inactive only the filter is stored; the next rebuild uses it.
        if (IsActiveAndEnabled)
            ComponentAddedOrRemoved(GetEntityIds());
    }

    /// <summary>
    /// The ids passed in are not used: the event concerns one component, while the matcher of this
    /// list asks for two, so the ids are fetched again.
    /// </summary>
    public void GearDetailsConsumableUpgradeAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(GetEntityIds());

    protected override IMatcher<UIEntity> GetMatcher() => upgrades;

    /// <summary>
    /// An entity that no longer exists gives null, which equals no kind, so it is left out.
    /// </summary>
    protected override bool Filter(UIEntityId entity) =>
        GetEntity(entity)?.GearDetailsConsumableUpgradeClass.ConsumableClass == consumableClassFilter;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddGearDetailsConsumableUpgradeEventListener(this);
}

/// <summary>Shows whether one upgrade is bought, unlocked and next in line, on the handle of the view that it is a part of.</summary>
sealed class ConsumableUpgradeState(
    BoolViews isAlreadyUpgraded,
    BoolViews isUnlocked,
    BoolViews isAvailable,
    IntViews requiredLevel
)
    : IGearDetailsConsumableAlreadyUpgradedStateListener,
        IGearDetailsConsumableUpgradeRequirementStateListener,
        IGearDetailsConsumableUpgradeUnlockedStateListener,
        IGearDetailsConsumableUpgradeIsAvailableStateListener
{
    public void Follow(UIEntityId upgrade, IListenerHandle listener)
    {
        // Ends the listeners on the previous upgrade and clears its values. Without this, the
        // details panel would hear both upgrades after a second selection.
        Stop(listener);
        listener.AddGearDetailsConsumableAlreadyUpgradedStateListener(upgrade, this);
        listener.AddGearDetailsConsumableUpgradeRequirementStateListener(upgrade, this);
        listener.AddGearDetailsConsumableUpgradeUnlockedStateListener(upgrade, this);
        listener.AddGearDetailsConsumableUpgradeIsAvailableStateListener(upgrade, this);
    }

    public void Stop(IListenerHandle? listener)
    {
        // Ends only the listeners of this object; those that the owning view registered for itself
        // remain.
        listener?.StopListening(this);
        Views.Clear(isAlreadyUpgraded, isUnlocked, isAvailable, requiredLevel);
    }

    public void IsGearDetailsConsumableAlreadyUpgradedChanged(bool newValue) => isAlreadyUpgraded.Value = newValue;

    /// <summary>
    /// Of the whole requirement, only the building level is shown.
    /// </summary>
    public void GearDetailsConsumableUpgradeRequirementChanged(Requirement newRequirement) =>
        requiredLevel.Value = newRequirement.buildingLevel;

    public void GearDetailsConsumableUpgradeRequirementRemoved() => requiredLevel.Clear();

    public void IsGearDetailsConsumableUpgradeUnlockedChanged(bool newValue) => isUnlocked.Value = newValue;

    public void IsGearDetailsConsumableUpgradeIsAvailableChanged(bool newValue) => isAvailable.Value = newValue;
}

public sealed class GearDetailsConsumableUpgradeUI
    : UISortedEntityStateView<GearDetailsConsumableUpgradeUI>,
        IGearDetailsConsumableUpgradeStateListener,
        IGearDetailsUpgradeSelectedContextStateListener
{
    public StringViews templateIdViews = new();
    public BoolViews isSelectedViews = new();

    readonly ConsumableUpgradeState state;

    public GearDetailsConsumableUpgradeUI() =>
        state = new(isAlreadyUpgradedViews, isUnlockedViews, isAvailableViews, requiredPlayerLevelViews);

    public BoolViews isAlreadyUpgradedViews { get; } = new();
    public BoolViews isUnlockedViews { get; } = new();
    public BoolViews isAvailableViews { get; } = new();
    public IntViews requiredPlayerLevelViews { get; } = new();
    public int Order { get; private set; }

    /// <summary>
    /// The id is known only after GearDetailsConsumableUpgradeChanged, so a row must not be clicked
    /// before that.
    /// </summary>
    public void SelectUpgrade() => NewAction().AddSelectGearDetailsConsumableUpgrade(new(templateIdViews.Value!));

    /// <summary>
    /// The operands are swapped to put high orders first: for a row of order 3 against one of order
    /// 1, 1.CompareTo(3) is negative, so the 3 stands before the 1.
    /// </summary>
    public override int CompareTo(GearDetailsConsumableUpgradeUI other) => other.Order.CompareTo(Order);

    public void GearDetailsConsumableUpgradeChanged(TemplateId newTemplateId, int newOrder)
    {
        templateIdViews.Value = newTemplateId.value;
        Order = newOrder;
        // Order is the sort key, so the row has to be placed again after it changes.
        UpdateSorting();
    }

    public void GearDetailsConsumableUpgradeRemoved() { }

    /// <summary>
    /// Each listening row gets the same selection, so the row selected before turns itself off when
    /// another id arrives.
    /// </summary>
    public void GearDetailsUpgradeSelectedChanged(TemplateId newTemplateId) =>
        isSelectedViews.Value = newTemplateId.value == templateIdViews.Value;

    public void GearDetailsUpgradeSelectedRemoved() => isSelectedViews.Clear();

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        // Registered before the selection listener, because a selection compared while the
        // template id is still unknown would not match this row.
        listener.AddGearDetailsConsumableUpgradeStateListener(identifier, this);
        state.Follow(identifier, listener);
        listener.AddGearDetailsUpgradeSelectedContextStateListener(this);
    }

    protected override void CleanUp()
    {
        state.Stop(listener);
        Views.Clear(templateIdViews, isSelectedViews);
        // Resets the sort key, so a row used again doesn't start with the order of its last
        // upgrade.
        Order = 0;
    }
}

/// <summary>The chosen upgrade with its price, and the button that buys it.</summary>
public sealed class GearDetailsSelectedConsumableUpgradeUI
    : UIListenerBaseBehaviour,
        IGearDetailsUpgradeSelectedContextStateListener,
        IGearDetailsConsumableUpgradeCostsStateListener
{
    public BoolViews isSomethingSelectedViews = new();
    public StringViews selectedTemplateIdViews = new();
    public CostsViews costsViews = new();

    readonly ConsumableUpgradeState state;

    public GearDetailsSelectedConsumableUpgradeUI() =>
        state = new(isAlreadyUpgradedViews, isUnlockedViews, isAvailableViews, requiredPlayerLevelViews);

    public BoolViews isAlreadyUpgradedViews { get; } = new();
    public BoolViews isUnlockedViews { get; } = new();
    public BoolViews isAvailableViews { get; } = new();
    public IntViews requiredPlayerLevelViews { get; } = new();

    public void UpgradeSelectedConsumable()
    {
        // Without a selection the id view is cleared, so there is no template to send.
        if (isSomethingSelectedViews.Value)
            NewAction().AddUpgradeConsumableAction(new(selectedTemplateIdViews.Value!));
    }

    public void GearDetailsUpgradeSelectedChanged(TemplateId newTemplateId)
    {
        isSomethingSelectedViews.Value = true;
        selectedTemplateIdViews.Value = newTemplateId.value;
        if (UI.TryGetEntityWithGearDetailsConsumableUpgrade(newTemplateId) is not { } upgrade || listener is null)
            return;

        // Follow drops the state of the upgrade selected before. The costs are not part of that
        // state, so they are cleared separately below.
        state.Follow(upgrade.id, listener);
        costsViews.Clear();
        // Replace moves the costs listener from the previous upgrade to this one, so old prices
        // can't arrive any more.
        listener.ReplaceGearDetailsConsumableUpgradeCostsStateListener(upgrade.id, this);
    }

    public void GearDetailsUpgradeSelectedRemoved()
    {
        // This ends only what the state registered. The costs listener belongs to the panel and
        // needs the removal below, which is a Try because there may be none yet.
        state.Stop(listener);
        listener?.TryRemoveGearDetailsConsumableUpgradeCostsStateListener();
        Views.Clear(isSomethingSelectedViews, selectedTemplateIdViews, costsViews);
    }

    public void GearDetailsConsumableUpgradeCostsChanged(Costs newCosts) => costsViews.Value = newCosts;

    public void GearDetailsConsumableUpgradeCostsRemoved() => costsViews.Clear();

    /// <summary>
    /// Starts from the same empty state as after a deselection, before any listener reports a
    /// value.
    /// </summary>
    protected override void BeforeInitialize() => GearDetailsUpgradeSelectedRemoved();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddGearDetailsUpgradeSelectedContextStateListener(this);
}
