/*
 * Covers the upgrade part of the gear details, from the list through its items to the chosen
 * upgrade. The list keeps the items of one consumable class, and an item sends its template id as
 * an action when it is picked. The resulting selection state reaches the items, which mark
 * themselves, and the details panel, which moves its listeners to the chosen upgrade. The three
 * types do not call each other for this; they share only the context's state.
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
    /// Both components are required, since Filter reads the class of each entity that matches.
    /// </summary>
    static readonly IMatcher<UIEntity> upgrades = UIMatcher.AllOf(
        UIMatcher.GearDetailsConsumableUpgrade,
        UIMatcher.GearDetailsConsumableUpgradeClass
    );

    /// <summary>
    /// Optional: without it the items go under the parent that the base class uses.
    /// </summary>
    public Transform? menuItemsUIParent;

    ConsumableClass consumableClassFilter;

    protected override Transform UseAsParent => menuItemsUIParent ?? base.UseAsParent;

    public void ChangeConsumableClassFilter(ConsumableClass newFilter)
    {
        // Stored before the refresh, because Filter compares with this field while the items are
        // gone through.
        consumableClassFilter = newFilter;
        if (IsActiveAndEnabled)
            ComponentAddedOrRemoved(GetEntityIds());
    }

    /// <summary>
    /// The ids of the event are not used. The full set is passed on, and Filter then picks those of
    /// the current class.
    /// </summary>
    public void GearDetailsConsumableUpgradeAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(GetEntityIds());

    protected override IMatcher<UIEntity> GetMatcher() => upgrades;

    /// <summary>
    /// For a missing entity the left side is null, so the result is false and no item is shown for
    /// it.
    /// </summary>
    protected override bool Filter(UIEntityId entity) =>
        GetEntity(entity)?.GearDetailsConsumableUpgradeClass.ConsumableClass == consumableClassFilter;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddGearDetailsConsumableUpgradeEventListener(this);
}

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
    /// Filled by GearDetailsConsumableUpgradeChanged. Until then the item can neither be picked nor
    /// recognise itself as chosen.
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
    /// The zero-based rank of the upgrade, set together with levelViews, which is always 2 higher
    /// until CleanUp resets both.
    /// </summary>
    public int Order { get; private set; }

    /// <summary>
    /// Sends the choice only. isSelectedViews is left to the selection callback, so the mark shows
    /// the state and not the click.
    /// </summary>
    public void SelectUpgrade() => NewAction().AddSelectGearDetailsConsumableUpgrade(new(templateIdViews.Value!));

    /// <summary>
    /// Compares the other with this one, which reverses the order: for orders 0, 1 and 2 the list
    /// reads 2, 1, 0.
    /// </summary>
    public override int CompareTo(GearDetailsConsumableUpgradeUI other) => other.Order.CompareTo(Order);

    public void GearDetailsConsumableUpgradeChanged(TemplateId newTemplateId, int newOrder)
    {
        templateIdViews.Value = newTemplateId.value;
        // Order 0 becomes level 2, the first level that has to be bought.
        levelViews.Value = newOrder + 2;
        Order = newOrder;
        // Comes last, since sorting calls CompareTo and needs the new Order.
        UpdateSorting();
    }

    public void GearDetailsConsumableUpgradeRemoved() { }

    public void IsGearDetailsConsumableAlreadyUpgradedChanged(bool newValue) => isAlreadyUpgradedViews.Value = newValue;

    /// <summary>
    /// Takes only the building level out of the requirement; the details panel also puts the
    /// building into words.
    /// </summary>
    public void GearDetailsConsumableUpgradeRequirementChanged(Requirement newRequirement) =>
        requiredPlayerLevelViews.Value = newRequirement.buildingLevel;

    public void GearDetailsConsumableUpgradeRequirementRemoved() { }

    public void IsGearDetailsConsumableUpgradeUnlockedChanged(bool newValue) => isUnlockedViews.Value = newValue;

    public void IsGearDetailsConsumableUpgradeIsAvailableChanged(bool newValue) => isAvailableViews.Value = newValue;

    /// <summary>
    /// Every item hears of each choice, so the one chosen before finds a different id and drops its
    /// mark.
    /// </summary>
    public void GearDetailsUpgradeSelectedChanged(TemplateId newTemplateId) =>
        isSelectedViews.Value = newTemplateId.value == templateIdViews.Value;

    public void GearDetailsUpgradeSelectedRemoved() { }

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        // These five follow the item's own entity by its identifier, while the selection below is
        // one state for the whole context.
        listener.AddGearDetailsConsumableUpgradeStateListener(identifier, this);
        listener.AddGearDetailsConsumableAlreadyUpgradedStateListener(identifier, this);
        listener.AddGearDetailsConsumableUpgradeRequirementStateListener(identifier, this);
        listener.AddGearDetailsConsumableUpgradeUnlockedStateListener(identifier, this);
        listener.AddGearDetailsConsumableUpgradeIsAvailableStateListener(identifier, this);
        listener.AddGearDetailsUpgradeSelectedContextStateListener(this);
    }

    protected override void CleanUp()
    {
        Views.ClearAllOf(this);
        // Not covered by the line above, as Order is no view. Left alone, it would carry the old
        // rank into the next use.
        Order = 0;
    }
}

/// <summary>The chosen upgrade with its price, and the button that buys it.</summary>
public sealed class GearDetailsSelectedConsumableUpgradeUI
    : UIListenerBaseBehaviour,
        IGearDetailsUpgradeSelectedContextStateListener,
        IGearDetailsConsumableAlreadyUpgradedStateListener,
        IGearDetailsConsumableUpgradeRequirementStateListener,
        IGearDetailsConsumableUpgradeUnlockedStateListener,
        IGearDetailsConsumableUpgradeIsAvailableStateListener,
        IGearDetailsConsumableUpgradeCostsStateListener
{
    /// <summary>
    /// Tells whether selectedTemplateIdViews holds an id; both are set and cleared together.
    /// </summary>
    public BoolViews isSomethingSelectedViews = new();
    public BoolViews isAlreadyUpgradedViews = new();
    public BoolViews isUnlockedViews = new();
    public BoolViews isAvailableViews = new();
    public StringViews selectedTemplateIdViews = new();
    public IntViews requiredPlayerLevelViews = new();

    /// <summary>The building that the upgrade needs, in words.</summary>
    public StringViews obstacleViews = new();
    public CostsViews costsViews = new();
    public IntViews levelViews = new();

    public void UpgradeSelectedConsumable()
    {
        // Without a choice the id is null, so nothing is sent. The other conditions, such as
        // unlocked or available, are not checked here.
        if (isSomethingSelectedViews.Value)
            NewAction().AddUpgradeConsumableAction(new(selectedTemplateIdViews.Value!));
    }

    public void GearDetailsUpgradeSelectedChanged(TemplateId newTemplateId)
    {
        // The choice is recorded before the lookup, so the id is known even when no UI entity for
        // the upgrade is found.
        isSomethingSelectedViews.Value = true;
        selectedTemplateIdViews.Value = newTemplateId.value;
        if (UI.TryGetEntityWithGearDetailsConsumableUpgrade(newTemplateId) is not { } upgrade || listener is null)
            return;

        // Listeners only tell what the upgrade has. What the last one had and this one lacks must be cleared here.
        ClearDetails();
        // The same count as in the list items: order 1 is shown as level 3.
        levelViews.Value = upgrade.GearDetailsConsumableUpgrade.Order + 2;
        // Comes after ClearDetails, so that values which the listeners report for the new upgrade
        // are not wiped again.
        listener.ReplaceGearDetailsConsumableAlreadyUpgradedStateListener(upgrade.id, this);
        listener.ReplaceGearDetailsConsumableUpgradeRequirementStateListener(upgrade.id, this);
        listener.ReplaceGearDetailsConsumableUpgradeUnlockedStateListener(upgrade.id, this);
        listener.ReplaceGearDetailsConsumableUpgradeIsAvailableStateListener(upgrade.id, this);
        listener.ReplaceGearDetailsConsumableUpgradeCostsStateListener(upgrade.id, this);
    }

    public void GearDetailsUpgradeSelectedRemoved()
    {
        // Detaches from the upgrade's entity first, so its later changes no longer reach the
        // panel. The listener for the selection stays and waits for the next choice.
        listener?.TryRemoveGearDetailsConsumableAlreadyUpgradedStateListener();
        listener?.TryRemoveGearDetailsConsumableUpgradeRequirementStateListener();
        listener?.TryRemoveGearDetailsConsumableUpgradeUnlockedStateListener();
        listener?.TryRemoveGearDetailsConsumableUpgradeIsAvailableStateListener();
        listener?.TryRemoveGearDetailsConsumableUpgradeCostsStateListener();
        Views.Clear(isSomethingSelectedViews, selectedTemplateIdViews);
    }

    public void IsGearDetailsConsumableAlreadyUpgradedChanged(bool newValue) => isAlreadyUpgradedViews.Value = newValue;

    /// <summary>
    /// One requirement feeds two views, the bare level and the text, so both must also be cleared
    /// together on removal.
    /// </summary>
    public void GearDetailsConsumableUpgradeRequirementChanged(Requirement newRequirement)
    {
        requiredPlayerLevelViews.Value = newRequirement.buildingLevel;
        obstacleViews.Value = BuildingObstacles.Describe(BuildingObstacles.Of(newRequirement));
    }

    public void GearDetailsConsumableUpgradeRequirementRemoved() =>
        Views.Clear(requiredPlayerLevelViews, obstacleViews);

    public void IsGearDetailsConsumableUpgradeUnlockedChanged(bool newValue) => isUnlockedViews.Value = newValue;

    public void IsGearDetailsConsumableUpgradeIsAvailableChanged(bool newValue) => isAvailableViews.Value = newValue;

    public void GearDetailsConsumableUpgradeCostsChanged(Costs newCosts) => costsViews.Value = newCosts;

    public void GearDetailsConsumableUpgradeCostsRemoved() => costsViews.Clear();

    /// <summary>
    /// Starts with blank views, before the selection listener is added and can fill them.
    /// </summary>
    protected override void BeforeInitialize() => Views.ClearAllOf(this);

    /// <summary>
    /// Only the selection is followed from the start. The other five listeners need an entity,
    /// which is not known until something is chosen.
    /// </summary>
    protected override void Initialize(IListenerHandle listener) =>
        listener.AddGearDetailsUpgradeSelectedContextStateListener(this);

    /// <summary>
    /// Clears just what the five listeners fill in. The choice and the level are left alone, since
    /// the caller sets them itself.
    /// </summary>
    void ClearDetails() =>
        Views.Clear(
            isAlreadyUpgradedViews,
            isUnlockedViews,
            isAvailableViews,
            requiredPlayerLevelViews,
            obstacleViews,
            costsViews
        );
}
