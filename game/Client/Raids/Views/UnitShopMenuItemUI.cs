/*
 * Shows one unit of the shop, to be trained, upgraded or seen in the trained army, depending on
 * the chosen tab. Most callbacks store their value in a view and then call Refresh, which derives
 * the listing, costs, times, figures, obstacles and both buttons from those views and the balance
 * values. The value must therefore be stored before Refresh runs. Until UnitShopItemChanged has
 * brought the template id, Refresh does nothing, so the other callbacks may come earlier.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class UnitShopMenuItemUI
    : MetaSortedEntityStateView<UnitShopMenuItemUI>,
        IUnitShopItemStateListener,
        IUnlockedStateListener,
        ITrainedUnitStateListener,
        ILevelStateListener,
        IUpgradableStateListener,
        IUnitBeingUpgradedStateListener,
        ICurrentUnitStorageContextStateListener,
        IUnitShopCategoryUniqueStateListener,
        IUnitUpgradeQueueUniqueAnyStateListener
{
    public StringViews unitTemplate = new();
    public BoolViews isUnlocked = new();
    public IntViews rarity = new();
    public CostsViews unitTrainingCosts = new();
    public CostsViews unitUpgradeCosts = new();
    public IntViews currentAmount = new();
    public BoolViews showItem = new();
    public IntViews currentLevel = new();
    public BoolViews isUpgradeUnlocked = new();
    public BoolViews showTrainingCosts = new();
    /// <summary>
    /// Follows the chosen tab alone, like showTrainingCosts. It says nothing about room, costs or
    /// whether the unit is unlocked.
    /// </summary>
    public BoolViews canTrainUnit = new();
    /// <summary>
    /// Comes from the trained units and is cleared with them, whereas generalSupplyRating comes
    /// from the balance values and is there even if none is trained.
    /// </summary>
    public IntViews supplyRating = new();
    public IntViews generalSupplyRating = new();
    public BoolViews isUpgradeUnitCategory = new();
    public BoolViews isBeingUpgraded = new();
    public BoolViews isUpgradeQueueFull = new();
    public StartUnitTrainingButton UnitTrainingButton = new();
    public StartUnitUpgradeButton UnitUpgradeButton = new();

    /// <summary>
    /// Whether the chosen tab lists the unit. The one of the trained army leaves out kinds that the army lacks.
    /// </summary>
    public BoolViews isListed = new();
    public IntViews trainingSeconds = new();
    public IntViews upgradeSeconds = new();
    public BoolViews canBeUpgraded = new();
    public UpgradeFigure health = new();
    public UpgradeFigure damage = new();

    /// <summary>Tells in words what unlocks the unit.</summary>
    public StringViews trainingObstacle = new();

    /// <summary>Why the unit can't be upgraded now, in words.</summary>
    public StringViews upgradeObstacle = new();

    int order;
    TemplateId unitTemplateId;
    SubUnitTypes subUnitType;

    public override int CompareTo(UnitShopMenuItemUI other) => order.CompareTo(other.order);

    public void OnTrainUnitClicked()
    {
        // Game time has moved on since the last Refresh, so the button gets the present one before
        // it starts the training.
        UnitTrainingButton.Refresh(unitTemplateId, Core.GameTime.Value, 1, subUnitType);
        UnitTrainingButton.StartUnitTraining();
    }

    public void OnUnitUpgradeClicked()
    {
        UnitUpgradeButton.Refresh(unitTemplateId, Core.GameTime.Value, subUnitType);
        UnitUpgradeButton.StartUnitUpgrade();
    }

    public void OpenUnitWiki()
    {
        UI.ReplaceHandbookPage(unitTemplateId);
        Singletons.MenuService.OpenWiki_PopUp(asGlobalPopup: true);
    }

    public void UnitShopItemChanged(
        TemplateId newTemplateId,
        int newOrder,
        UnitType newUnitType,
        SubUnitTypes newSubUnitType
    )
    {
        (order, unitTemplateId, subUnitType) = (newOrder, newTemplateId, newSubUnitType);
        unitTemplate.Value = newTemplateId.value;
        // CompareTo reads the order, so that has to be set before the sorting.
        UpdateSorting();
        Refresh();
    }

    public void UnitShopItemRemoved() => ShopItemRemoved();

    /// <summary>
    /// Also empties the template id, so callbacks that come afterwards return early from Refresh.
    /// </summary>
    public void ShopItemRemoved() => CleanUp();

    public void IsUnlockedChanged(bool newValue)
    {
        isUnlocked.Value = newValue;
        Refresh();
    }

    public void TrainedUnitChanged(
        TemplateId newUnitTemplateId,
        int newAmount,
        SubUnitTypes newSubUnitType,
        int newSupplyRating
    )
    {
        (currentAmount.Value, showItem.Value, supplyRating.Value) = (newAmount, newAmount > 0, newSupplyRating);
        Refresh();
    }

    public void TrainedUnitRemoved()
    {
        Views.Clear(currentAmount, showItem, supplyRating);
        Refresh();
    }

    /// <summary>
    /// Needs no Refresh, because nothing there depends on the level.
    /// </summary>
    public void LevelChanged(int newValue) => currentLevel.Value = newValue;

    public void LevelRemoved() => currentLevel.Clear();

    public void IsUpgradableChanged(bool newValue)
    {
        isUpgradeUnlocked.Value = newValue;
        Refresh();
    }

    public void IsUnitBeingUpgradedChanged(bool newValue)
    {
        isBeingUpgraded.Value = newValue;
        Refresh();
    }

    // Whatever is trained or cancelled changes what else has room and can be paid.
    public void CurrentUnitStorageChanged(int newValue) => Refresh();

    public void CurrentUnitStorageRemoved() => Refresh();

    public void UnitUpgradeQueueChanged(MetaEntityId entityId, GameTime newUpgradeStartGameTime) => Refresh();

    public void UnitUpgradeQueueRemoved(MetaEntityId entityId) => Refresh();

    public void UnitShopCategoryChanged(UIEntityId entityId, string newValue)
    {
        // The category comes as the name of an enum value. With any name but these two, all three
        // flags are false and only trained units stay listed.
        showTrainingCosts.Value = canTrainUnit.Value = newValue == nameof(UnitShopCategory.CategoryTrainUnits);
        isUpgradeUnitCategory.Value = newValue == nameof(UnitShopCategory.CategoryUnitUpgrades);
        Refresh();
    }

    public void UnitShopCategoryRemoved()
    {
        Views.Clear(showTrainingCosts, canTrainUnit, isUpgradeUnitCategory);
        Refresh();
    }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddUnitShopItemStateListener(identifier, this);
        listener.AddUnlockedStateListener(identifier, this);
        listener.AddTrainedUnitStateListener(identifier, this);
        listener.AddLevelStateListener(identifier, this);
        listener.AddUpgradableStateListener(identifier, this);
        listener.AddUnitBeingUpgradedStateListener(identifier, this);
        listener.AddCurrentUnitStorageContextStateListener(this);
        listener.AddUnitShopCategoryUniqueStateListener(this);
        listener.AddUnitUpgradeQueueUniqueAnyStateListener(this);
    }

    protected override void CleanUp()
    {
        Views.ClearAllOf(this);
        UnitTrainingButton.Clear();
        UnitUpgradeButton.Clear();
        (order, unitTemplateId, subUnitType) = (0, TemplateId.Empty, SubUnitTypes.DefaultZombie);
    }

    void Refresh()
    {
        // Without an id there is no unit to look up in the balance values.
        if (unitTemplateId.IsEmpty())
            return;

        // On the training and upgrade tabs the unit is listed even with an amount of 0; elsewhere
        // it needs at least 1.
        isListed.Value = canTrainUnit.Value || isUpgradeUnitCategory.Value || showItem.Value;
        // Upgrades marked for destruction still exist but no longer take a place: with a limit of
        // 2, one running and one marked count as 1, so the queue isn't full.
        isUpgradeQueueFull.Value =
            Core.GetEntities(CoreMatcher.UnitUpgrade).Count(upgrade => !upgrade.IsDestroy)
            >= Meta.Balance.GetRaid().maxUnitUpgradeQueue;
        UnitTrainingButton.Refresh(unitTemplateId, Core.GameTime.Value, 1, subUnitType);
        UnitUpgradeButton.Refresh(unitTemplateId, Core.GameTime.Value, subUnitType);

        var unit = Meta.Balance.GetUnit(unitTemplateId);
        unitTrainingCosts.Value = unit.trainingConfig.trainingCosts;
        unitUpgradeCosts.Value = unit.upgradeConfig.upgradeCosts;
        generalSupplyRating.Value = unit.trainingConfig.supplyRating;
        trainingSeconds.Value = unit.trainingConfig.trainingTimeSeconds;
        upgradeSeconds.Value = unit.upgradeConfig.upgradeTimeSeconds;
        // A unit at its last level is compared with itself, so both figures get equal values
        // instead of a failed lookup.
        var next = UnitRules.HasUpgrade(unit) ? Meta.Balance.GetUnit(unit.upgradeConfig.upgradeTemplateId) : unit;
        health.Show("Label_Handbook_Health", unit.health, next.health);
        damage.Show("Label_Weapon_Damage", DamageOf(unit), DamageOf(next));
        trainingObstacle.Value = isUnlocked.Value
            ? ""
            : BuildingObstacles.Describe(BuildingObstacles.Of(unit.trainingConfig.requirement));
        // The first case that holds is the one shown, so the order matters. A locked unit names
        // its training requirement before anything about upgrades, and the upgrade requirement is
        // read only once an upgrade is known to exist. The full queue comes last, as it matters
        // only to a unit that could otherwise be upgraded.
        FilterActionError obstacle =
            !isUnlocked.Value ? BuildingObstacles.Of(unit.trainingConfig.requirement)
            : isBeingUpgraded.Value ? new("UnitIsBeingUpgraded")
            : !UnitRules.HasUpgrade(unit) ? new("UnitHasNoUpgrade")
            : !isUpgradeUnlocked.Value ? BuildingObstacles.Of(unit.upgradeConfig.requirement)
            : isUpgradeQueueFull.Value ? new("UnitUpgradeMaxQueueLenghtReached")
            : FilterActionError.Empty;
        // Costs play no part in this, so it can be true while the player can't pay.
        canBeUpgraded.Value = obstacle.IsEmpty;
        upgradeObstacle.Value = BuildingObstacles.Describe(obstacle);
    }

    /// <summary>
    /// Damage belongs to the weapon, so an upgrade raises it only through the weapon of the next
    /// template.
    /// </summary>
    static float DamageOf(UnitBalanceValues unit) => Meta.Balance.GetWeapon(unit.weaponId).damage;
}
