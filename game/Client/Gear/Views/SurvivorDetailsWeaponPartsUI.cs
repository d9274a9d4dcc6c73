/*
 * Shows level, upgrade costs and power rating of the weapon selected in the bar, and whether the
 * costs can be paid. Listeners form a chain: the bar's context leads to its selected weapon, and
 * that to four listeners on the weapon itself. The village storage is followed apart from this
 * chain. Levels and costs arrive in separate callbacks, so the maximum is judged once both levels
 * are known, and affordability again whenever costs or storage change.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What the next level of the bar's chosen weapon takes, beside the parts in store.</summary>
public sealed class SurvivorDetailsWeaponPartsUI
    : UIListenerBaseBehaviour,
        ISurvivorDetailsWeaponBarContextStateListener,
        ISurvivorDetailsWeaponBarCurrentSelectedWeaponStateListener,
        ICurrentVillageStorageIncomeUniqueAnyStateListener,
        IWeaponUpgradeCostsStateListener,
        ITotalWeaponLevelStateListener,
        IMaxWeaponUpgradeLevelStateListener,
        IMetaPowerRatingStateListener
{
    public CostsViews upgradeCostsViews = new();
    public IntViews upgradeCostsIntViews = new();
    public BoolViews canAffordUpgradeCostsViews = new();
    public IntViews currentWeaponLevelViews = new();
    public IntViews nextWeaponLevelViews = new();
    public IntViews maxWeaponLevelViews = new();
    public BoolViews isMaxWeaponLevelViews = new();
    public IntViews weaponPartsViews = new();
    public IntViews powerRating = new();

    /// <summary>
    /// Together with the flag below, tells whether both levels have been reported for the present
    /// weapon. CheckMaxLevel waits for the two, as they may come in either order.
    /// </summary>
    bool isMaxWeaponLevelSet;
    bool isCurrentWeaponLevelSet;

    public void IsSurvivorDetailsWeaponBarChanged(bool newValue)
    {
        // The bar's entity is needed for its id. If the bar is gone, or has no entity, its
        // selected weapon is no longer followed.
        if (newValue && UI.SurvivorDetailsWeaponBarEntity is { } bar)
            listener?.ReplaceSurvivorDetailsWeaponBarCurrentSelectedWeaponStateListener(bar.id, this);
        else
            listener?.TryRemoveSurvivorDetailsWeaponBarCurrentSelectedWeaponStateListener();
    }

    public void SurvivorDetailsWeaponBarCurrentSelectedWeaponChanged(MetaEntityId newEntityId)
    {
        // Must come before the new listeners. Otherwise a new weapon at level 8 could be measured
        // against the last one's maximum of 5 and pass for fully upgraded.
        isMaxWeaponLevelSet = isCurrentWeaponLevelSet = false;
        listener?.ReplaceWeaponUpgradeCostsStateListener(newEntityId, this);
        listener?.ReplaceTotalWeaponLevelStateListener(newEntityId, this);
        listener?.ReplaceMaxWeaponUpgradeLevelStateListener(newEntityId, this);
        listener?.ReplaceMetaPowerRatingStateListener(newEntityId, this);
    }

    public void SurvivorDetailsWeaponBarCurrentSelectedWeaponRemoved()
    {
        listener?.TryRemoveWeaponUpgradeCostsStateListener();
        listener?.TryRemoveTotalWeaponLevelStateListener();
        listener?.TryRemoveMaxWeaponUpgradeLevelStateListener();
        listener?.TryRemoveMetaPowerRatingStateListener();
    }

    public void WeaponUpgradeCostsChanged(int newLevel, Costs newCosts)
    {
        // Set before ShowWhetherAffordable, which reads the costs back from this view.
        upgradeCostsViews.Value = newCosts;
        // This number holds the weapon parts alone, while affordability is judged on the whole
        // costs.
        upgradeCostsIntViews.Value = newCosts.resource.weaponParts;
        ShowWhetherAffordable();
    }

    public void WeaponUpgradeCostsRemoved() =>
        Views.Clear(upgradeCostsViews, upgradeCostsIntViews, canAffordUpgradeCostsViews);

    /// <summary>
    /// A weapon at level 4 shows 4 as current and 5 as next. The views are filled before
    /// CheckMaxLevel, which compares what they hold.
    /// </summary>
    public void TotalWeaponLevelChanged(int newValue)
    {
        (currentWeaponLevelViews.Value, nextWeaponLevelViews.Value) = (newValue, newValue + 1);
        isCurrentWeaponLevelSet = true;
        CheckMaxLevel();
    }

    public void TotalWeaponLevelRemoved()
    {
        // The maximum flag goes too, since it rests on both levels.
        Views.Clear(currentWeaponLevelViews, nextWeaponLevelViews, isMaxWeaponLevelViews);
        isCurrentWeaponLevelSet = false;
    }

    public void MaxWeaponUpgradeLevelChanged(int newValue)
    {
        maxWeaponLevelViews.Value = newValue;
        isMaxWeaponLevelSet = true;
        CheckMaxLevel();
    }

    public void MaxWeaponUpgradeLevelRemoved()
    {
        Views.Clear(maxWeaponLevelViews, isMaxWeaponLevelViews);
        isMaxWeaponLevelSet = false;
    }

    public void MetaPowerRatingChanged(float newValue) => powerRating.Value = (int)newValue;

    public void MetaPowerRatingRemoved() { }

    public void CurrentVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue)
    {
        weaponPartsViews.Value = newValue.resource.weaponParts;
        // More or fewer parts in store can change the answer though the costs stay the same.
        ShowWhetherAffordable();
    }

    public void CurrentVillageStorageIncomeRemoved(CoreEntityId entityId) => weaponPartsViews.Clear();

    protected override void BeforeInitialize()
    {
        Views.ClearAllOf(this);
        // The flags are no views, so ClearAllOf is followed by a reset of their own.
        isMaxWeaponLevelSet = isCurrentWeaponLevelSet = false;
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddSurvivorDetailsWeaponBarContextStateListener(this);
        listener.AddCurrentVillageStorageIncomeUniqueAnyStateListener(this);
    }

    void ShowWhetherAffordable() =>
        canAffordUpgradeCostsViews.Value = Singletons.CurrenciesAndResourcesService.CanAfford(upgradeCostsViews.Value);

    void CheckMaxLevel()
    {
        if (!isMaxWeaponLevelSet || !isCurrentWeaponLevelSet)
            return;

        // Level 9 of 10 is not the maximum, 10 of 10 is, and so is a level above it. The costs are
        // then cleared, as there is no next level to pay for.
        isMaxWeaponLevelViews.Value = currentWeaponLevelViews.Value >= maxWeaponLevelViews.Value;
        if (isMaxWeaponLevelViews.Value)
            Views.Clear(upgradeCostsViews, upgradeCostsIntViews);
    }
}
