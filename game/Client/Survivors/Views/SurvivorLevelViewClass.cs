/*
 * Binds the data of one account survivor to view fields. SetupListener empties the views, stores
 * the id and calls Listen, in which a subclass registers itself for the states it shows. After
 * that the callbacks of the subclass write what they are told into the matching views.
 * ClearListener ends the registrations.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One side of a survivor of the account, as a part of a view that is bound to that survivor.</summary>
public abstract class SurvivorViewClass : ComponentViewClass<MetaEntityId>, IIdListener
{
    protected MetaEntityId EntityId { get; private set; }

    public sealed override void SetupListener(MetaEntityId entityId, IListenerHandle listener)
    {
        // Has to come before Listen, so that values of the survivor bound before do not linger and
        // values reported for the new one are not wiped.
        Clear();
        // The assignment is evaluated as an argument, so EntityId is already set when Listen runs
        // and callbacks may read it.
        Listen(EntityId = entityId, listener);
    }

    public override void ClearListener(IListenerHandle listener) => listener.StopListening(this);

    protected abstract void Listen(MetaEntityId survivor, IListenerHandle listener);
}

public sealed class SurvivorLevelViewClass
    : SurvivorViewClass,
        ILevelStateListener,
        IMaxLevelStateListener,
        IExperienceStateListener,
        IMaxExperienceStateListener,
        IUpgradableStateListener,
        IUpgradeCostStateListener,
        IRushUpgradeCostStateListener
{
    public IntViews level = new();
    public FloatViews experience = new();
    public FloatViews maxExperience = new();
    public BoolViews isMaxLevelReached = new();
    public BoolViews isUpgradeable = new();
    public CostsViews upgradeCosts = new();
    public CostsViews rushUpgradeCosts = new();

    // These flags tell what the player could pay when the price last changed. An AffordableCostsView on the price
    // follows the wallet too.
    public BoolViews upgradeEnoughGold = new();
    public BoolViews rushUpgradeEnoughGems = new();
    public LevelUpSurvivorButton levelUpSurvivorButton = new();
    public LevelUpSurvivorButton rushLevelUpSurvivorButton = new();

    public override void Clear() =>
        Views.Clear(
            level,
            experience,
            maxExperience,
            isMaxLevelReached,
            isUpgradeable,
            upgradeCosts,
            rushUpgradeCosts,
            upgradeEnoughGold,
            rushUpgradeEnoughGems
        );

    public void LevelChanged(int newValue) => level.Value = newValue;

    /// <summary>
    /// The last level stays on show after a removal; Clear empties it when a survivor is bound
    /// again.
    /// </summary>
    public void LevelRemoved() { }

    public void IsMaxLevelChanged(bool newValue) => isMaxLevelReached.Value = newValue;

    public void IsUpgradableChanged(bool newValue) => isUpgradeable.Value = newValue;

    /// <summary>
    /// Assigns both views and gives maxExperience its own value back: at 40 of 100, a newValue of
    /// 55 writes 55 and 100.
    /// </summary>
    public void ExperienceChanged(float newValue) =>
        (experience.Value, maxExperience.Value) = (newValue, maxExperience.Value);

    public void ExperienceRemoved() { }

    public void MaxExperienceChanged(float newValue) =>
        (experience.Value, maxExperience.Value) = (experience.Value, newValue);

    public void MaxExperienceRemoved() { }

    /// <summary>
    /// CanAfford is answered before either view is written; then the cost is set first and the flag
    /// second.
    /// </summary>
    public void UpgradeCostChanged(Costs newCost) =>
        (upgradeCosts.Value, upgradeEnoughGold.Value) = (
            newCost,
            Singletons.CurrenciesAndResourcesService.CanAfford(newCost)
        );

    public void UpgradeCostRemoved() { }

    public void RushUpgradeCostChanged(Costs newCost) =>
        (rushUpgradeCosts.Value, rushUpgradeEnoughGems.Value) = (
            newCost,
            Singletons.CurrenciesAndResourcesService.CanAfford(newCost)
        );

    public void RushUpgradeCostRemoved() { }

    /// <summary>
    /// All registrations use the same id. A further state needs its interface on the class, its
    /// callbacks and a line here.
    /// </summary>
    protected override void Listen(MetaEntityId survivor, IListenerHandle listener)
    {
        listener.AddLevelStateListener(survivor, this);
        listener.AddMaxLevelStateListener(survivor, this);
        listener.AddMaxExperienceStateListener(survivor, this);
        listener.AddExperienceStateListener(survivor, this);
        listener.AddUpgradableStateListener(survivor, this);
        listener.AddUpgradeCostStateListener(survivor, this);
        listener.AddRushUpgradeCostStateListener(survivor, this);
    }
}
