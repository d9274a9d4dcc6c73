/*
 * Keeps the unit shop's bound views in step with the game state and passes the player's clicks on.
 * Init registers for the page, the storage numbers, the trained units and the two queues, and the
 * callbacks then write the views. Rush costs and remaining seconds belong to a queue entity, so
 * their listeners are attached when that queue appears and dropped when it goes. A page click does
 * not touch the views: it goes to the unit shop service and comes back through
 * UnitShopCategoryChanged. CleanUp hands the listener handle back.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The unit shop: it trains the army, shows it, and improves its kinds.</summary>
public sealed class BuyUnitsPopup
    : UIMenu<BuyUnitsPopupArgs>,
        IUnitShopCategoryUniqueStateListener,
        ICurrentUnitStorageContextStateListener,
        IMaxUnitStorageAnyStateListener,
        IUnitTrainingQueueUniqueAnyStateListener,
        IUnitsTotalRushCostsStateListener,
        ITotalRemainingUnitTrainingSecondsStateListener,
        ITrainedUnitEventListener,
        IUnitUpgradeUnlockedContextStateListener,
        IUnitUpgradeQueueUniqueAnyStateListener,
        IUnitUpgradeQueueTotalRushCostsStateListener
{
    public IntViews MaxUnitsStorage = new();
    public IntViews CurrentUnitsStorage = new();
    public CostsViews RushCosts = new();
    public CostsViews UpgradeRushCosts = new();
    public TriggerViews NewUnitTrained = new();
    public StringViews CategorySelected = new();
    public IntViews TotalRemainingTrainingSeconds = new();
    public BoolViews UnitUpgradeUnlocked = new();
    public BoolViews UnitUpgradeInProgress = new();
    public RushFinishUnitTrainingButton RushTraining = new();
    public RushUnitUpgradeButton RushUpgrade = new();

    public BoolViews UnitTrainingInProgress = new();
    public BoolViews isArmyPageEmpty = new();

    /// <summary>
    /// Null until Init takes a handle, which is why the queue callbacks reach it through a null
    /// check.
    /// </summary>
    IListenerHandle? listener;

    static GameTime Now => Core.GameTime.Value;

    public override void Init(BuyUnitsPopupArgs args)
    {
        // A page that is already set stays as it is; training is the fallback when there is none.
        if (!UI.HasUnitShopCategory)
            Show(UnitShopCategory.CategoryTrainUnits);

        // Take has to come first, because it fills the field that the following lines use
        // unchecked.
        ListenerHandles.Take(ref listener).AddUnitShopCategoryUniqueStateListener(this);
        listener.AddCurrentUnitStorageContextStateListener(this);
        listener.AddMaxUnitStorageAnyStateListener(this);
        listener.AddUnitTrainingQueueUniqueAnyStateListener(this);
        listener.AddTrainedUnitEventListener(this);
        listener.AddUnitUpgradeUnlockedContextStateListener(this);
        listener.AddUnitUpgradeQueueUniqueAnyStateListener(this);
    }

    public void OnRushTrainingClicked()
    {
        // The button gets the present game time right before it acts, since its last refresh may
        // date from an earlier storage change.
        RushTraining.Refresh(Now);
        RushTraining.RushFinishUnitTraining();
    }

    public void OnRushUpgradeClicked()
    {
        RushUpgrade.Refresh(Now);
        RushUpgrade.RushUnitUpgrade();
    }

    public void OnTrainUnitsClicked()
    {
        RushTraining.Refresh(Now);
        Show(UnitShopCategory.CategoryTrainUnits);
    }

    public void OnTrainedArmyClicked() => Show(UnitShopCategory.CategoryTrainedArmy);

    public void OnUnitUpgradesClicked()
    {
        RushUpgrade.Refresh(Now);
        Show(UnitShopCategory.CategoryUnitUpgrades);
    }

    public void UnitShopCategoryChanged(UIEntityId entityId, string newValue)
    {
        // The page must be written before CountArmy runs, because CountArmy compares this view.
        CategorySelected.Value = newValue;
        CountArmy();
    }

    public void UnitShopCategoryRemoved() => CategorySelected.Clear();

    public void CurrentUnitStorageChanged(int newValue)
    {
        CurrentUnitsStorage.Value = newValue;
        // The rush button is refreshed when either storage number changes, so
        // MaxUnitStorageChanged does the same.
        RushTraining.Refresh(Now);
    }

    public void CurrentUnitStorageRemoved() => CurrentUnitsStorage.Clear();

    public void MaxUnitStorageChanged(CoreEntityId entityId, int newValue)
    {
        MaxUnitsStorage.Value = newValue;
        RushTraining.Refresh(Now);
    }

    public void MaxUnitStorageRemoved(CoreEntityId entityId) => MaxUnitsStorage.Clear();

    public void UnitTrainingQueueChanged(MetaEntityId entityId, GameTime newProductionStartGameTime)
    {
        UnitTrainingInProgress.Value = true;
        // Replace, not Add, because this can run again for a queue that changes, and the listener
        // must then follow the given entity.
        listener?.ReplaceUnitsTotalRushCostsStateListener(entityId, this);
        listener?.ReplaceTotalRemainingUnitTrainingSecondsStateListener(entityId, this);
    }

    public void UnitTrainingQueueRemoved(MetaEntityId entityId)
    {
        listener?.TryRemoveUnitsTotalRushCostsStateListener();
        listener?.TryRemoveTotalRemainingUnitTrainingSecondsStateListener();
        // The costs and seconds are cleared here too, as their listeners have just been taken off
        // and may no longer report a removal.
        Views.Clear(UnitTrainingInProgress, RushCosts, TotalRemainingTrainingSeconds);
    }

    public void UnitsTotalRushCostsChanged(Costs newValue) => RushCosts.Value = newValue;

    public void UnitsTotalRushCostsRemoved() => RushCosts.Clear();

    public void TotalRemainingUnitTrainingSecondsChanged(int newValue) =>
        TotalRemainingTrainingSeconds.Value = newValue;

    public void TotalRemainingUnitTrainingSecondsRemoved() => TotalRemainingTrainingSeconds.Clear();

    public void TrainedUnitAddedOrRemoved(ICollection<MetaEntityId> entityIds)
    {
        NewUnitTrained.Trigger();
        CountArmy();
    }

    public void IsUnitUpgradeUnlockedChanged(bool newValue) => UnitUpgradeUnlocked.Value = newValue;

    public void UnitUpgradeQueueChanged(MetaEntityId entityId, GameTime newUpgradeStartGameTime)
    {
        // The button is given the start time of the upgrade here, while the click handlers give it
        // the current time.
        RushUpgrade.Refresh(newUpgradeStartGameTime);
        UnitUpgradeInProgress.Value = true;
        listener?.ReplaceUnitUpgradeQueueTotalRushCostsStateListener(entityId, this);
    }

    public void UnitUpgradeQueueRemoved(MetaEntityId entityId)
    {
        RushUpgrade.Clear();
        Views.Clear(UnitUpgradeInProgress, UpgradeRushCosts);
        listener?.TryRemoveUnitUpgradeQueueTotalRushCostsStateListener();
    }

    public void UnitUpgradeQueueTotalRushCostsChanged(Costs newValue) => UpgradeRushCosts.Value = newValue;

    public void UnitUpgradeQueueTotalRushCostsRemoved() => UpgradeRushCosts.Clear();

    protected override void CleanUp() => ListenerHandles.Return(ref listener);

    /// <summary>
    /// True when the army page is open and no kind has units left. All is true for an empty set, so
    /// having no TrainedUnit entities counts as empty too. Amounts of 0 and 0 give true, 0 and 3
    /// give false, and on another page the result is false whatever the army.
    /// </summary>
    void CountArmy() =>
        isArmyPageEmpty.Value =
            CategorySelected.Value == nameof(UnitShopCategory.CategoryTrainedArmy)
            && Meta.GetEntities(MetaMatcher.TrainedUnit).All(kind => kind.TrainedUnit.Amount == 0);

    static void Show(UnitShopCategory category) => Singletons.UnitShopUIService.SetUnitUnitShopCategory(category);
}
