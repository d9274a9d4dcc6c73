/*
 * Supplies view parts that each show one side of an account survivor: level and costs, stats,
 * power rating, weapon, and recovery. The host calls SetupListener with an entity id and its own
 * handle; the base class clears the old values, stores the id and lets the subclass register in
 * Listen. From then on callbacks copy state into the views. ClearListener takes the part off the
 * host's handle again. The weapon part also owns a second handle, and the knockout part drives a
 * timer on the host's handle, so both extend ClearListener.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One side of a survivor of the account, as a part of a view that is bound to that survivor.</summary>
public abstract class SurvivorViewClass : ComponentViewClass<MetaEntityId>, IIdListener
{
    protected MetaEntityId EntityId { get; private set; }

    /// <summary>
    /// Sealed so that the order holds for every subclass: Clear comes first, because Listen may
    /// already fill views, as the weapon part does with its default weapon.
    /// </summary>
    public sealed override void SetupListener(MetaEntityId entityId, IListenerHandle listener)
    {
        Clear();
        // The assignment is evaluated before the call, so EntityId is valid by the time Listen or
        // a callback reads it.
        Listen(EntityId = entityId, listener);
    }

    /// <summary>
    /// Removes this object as a listener but leaves the handle running, since the caller passed it
    /// in. The views keep their values, as Clear isn't called.
    /// </summary>
    public override void ClearListener(IListenerHandle listener) => listener.StopListening(this);

    protected abstract void Listen(MetaEntityId survivor, IListenerHandle listener);
}

/// <summary>
/// Experience and its maximum are written as a pair, and each cost together with its affordability
/// flag. The empty Removed callbacks leave the last value standing until Clear.
/// </summary>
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

    public void LevelRemoved() { }

    public void IsMaxLevelChanged(bool newValue) => isMaxLevelReached.Value = newValue;

    public void IsUpgradableChanged(bool newValue) => isUpgradeable.Value = newValue;

    /// <summary>
    /// Sets both views, giving the maximum its present value again: with 40 of 100 shown, a new
    /// value of 55 writes 55 and then 100. MaxExperienceChanged does the same the other way round.
    /// </summary>
    public void ExperienceChanged(float newValue) =>
        (experience.Value, maxExperience.Value) = (newValue, maxExperience.Value);

    public void ExperienceRemoved() { }

    public void MaxExperienceChanged(float newValue) =>
        (experience.Value, maxExperience.Value) = (experience.Value, newValue);

    public void MaxExperienceRemoved() { }

    /// <summary>
    /// The right side is evaluated in full before either view is written, so the flag is worked out
    /// from the new cost and not from what the view held.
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

/// <summary>
/// Copies each stat into its own view without conversion. A further stat needs a view, an entry in
/// Clear and a registration in Listen; without the entry in Clear, the previous survivor's number
/// would remain after a rebind.
/// </summary>
public sealed class SurvivorStatsViewClass
    : SurvivorViewClass,
        ISurvivorWeaponsStatStateListener,
        ISurvivorEyesightStatStateListener,
        ISurvivorCraftingStatStateListener,
        ISurvivorIntelligenceStatStateListener,
        ISurvivorSpeedStatStateListener,
        ISurvivorMoraleStatStateListener,
        ISurvivorFoodStatStateListener
{
    public IntViews weapons = new();
    public IntViews eyesight = new();
    public IntViews crafting = new();
    public IntViews intelligence = new();
    public IntViews speed = new();
    public IntViews morale = new();
    public IntViews food = new();

    public override void Clear() => Views.Clear(weapons, eyesight, crafting, intelligence, speed, morale, food);

    public void SurvivorWeaponsStatChanged(int newValue) => weapons.Value = newValue;

    public void SurvivorWeaponsStatRemoved() { }

    public void SurvivorEyesightStatChanged(int newValue) => eyesight.Value = newValue;

    public void SurvivorEyesightStatRemoved() { }

    public void SurvivorCraftingStatChanged(int newValue) => crafting.Value = newValue;

    public void SurvivorCraftingStatRemoved() { }

    public void SurvivorIntelligenceStatChanged(int newValue) => intelligence.Value = newValue;

    public void SurvivorIntelligenceStatRemoved() { }

    public void SurvivorSpeedStatChanged(int newValue) => speed.Value = newValue;

    public void SurvivorSpeedStatRemoved() { }

    public void SurvivorMoraleStatChanged(int newValue) => morale.Value = newValue;

    public void SurvivorMoraleStatRemoved() { }

    public void SurvivorFoodStatChanged(int newValue) => food.Value = newValue;

    public void SurvivorFoodStatRemoved() { }

    protected override void Listen(MetaEntityId survivor, IListenerHandle listener)
    {
        listener.AddSurvivorWeaponsStatStateListener(survivor, this);
        listener.AddSurvivorEyesightStatStateListener(survivor, this);
        listener.AddSurvivorCraftingStatStateListener(survivor, this);
        listener.AddSurvivorIntelligenceStatStateListener(survivor, this);
        listener.AddSurvivorSpeedStatStateListener(survivor, this);
        listener.AddSurvivorMoraleStatStateListener(survivor, this);
        listener.AddSurvivorFoodStatStateListener(survivor, this);
    }
}

public sealed class SurvivorPowerRatingViewClass
    : SurvivorViewClass,
        IMetaPowerRatingStateListener,
        ITotalPowerRatingStateListener
{
    public IntViews powerRating = new();

    /// <summary>What the next level adds.</summary>
    public IntViews levelUpPowerRating = new();
    public IntViews totalPowerRating = new();

    public override void Clear() => Views.Clear(powerRating, levelUpPowerRating, totalPowerRating);

    /// <summary>
    /// Shows the current rating and the gain of one more level. With a rating of 120 at level 4 and
    /// 135 computed for level 5, the gain is 15.
    /// </summary>
    public void MetaPowerRatingChanged(float newValue)
    {
        // Must come before the subtraction below, which uses the converted whole number so that
        // the gain matches the rating on display.
        powerRating.Value = Maths.ToInt(newValue);
        var survivor = Meta.GetEntityWithId(EntityId);
        // At the maximum there is no next level whose rating could be asked for.
        if (survivor.IsMaxLevel)
            return;

        levelUpPowerRating.Value =
            Singletons.PowerRatingService.GetSurvivorPowerRating(
                Singletons.BalanceValuesProvider,
                survivor.SurvivorTemplate.TemplateId,
                survivor.Level.Value + 1
            ) - powerRating.Value;
    }

    public void MetaPowerRatingRemoved() { }

    public void TotalPowerRatingChanged(float newValue) => totalPowerRating.Value = Maths.ToInt(newValue);

    public void TotalPowerRatingRemoved() { }

    protected override void Listen(MetaEntityId survivor, IListenerHandle listener)
    {
        listener.AddMetaPowerRatingStateListener(survivor, this);
        listener.AddTotalPowerRatingStateListener(survivor, this);
    }
}

/// <summary>The weapon that the survivor wears, or else the one that survivors of that kind come with.</summary>
public sealed class SurvivorWeaponViewClass
    : SurvivorViewClass,
        IBetterWeaponAvailableStateListener,
        IEquippedByTargetListener,
        IAmmoPerNightStateListener,
        IMetaPowerRatingStateListener
{
    public IntViews ammo = new();
    public BoolViews hasEquippedWeapon = new();
    public StringViews equippedWeapon = new();
    public StringViews equippedWeaponType = new();
    public BoolViews isBetterWeaponAvailable = new();
    public IntViews powerRating = new();

    // The weapon needs a listener of its own, because the host's already listens to the survivor's power rating.
    IListenerHandle? weaponListener;

    static IBalanceValuesProvider Balance => Singletons.BalanceValuesProvider;

    public override void Clear()
    {
        // The weapon's handle goes back first, so that the former weapon can't write into views
        // that were just emptied.
        ListenerHandles.Return(ref weaponListener);
        Views.Clear(ammo, hasEquippedWeapon, equippedWeapon, equippedWeaponType, isBetterWeaponAvailable, powerRating);
    }

    /// <summary>
    /// The base call reaches just the host's handle; rating and ammo of an equipped weapon come
    /// through the own handle, which has to be returned separately.
    /// </summary>
    public override void ClearListener(IListenerHandle listener)
    {
        base.ClearListener(listener);
        ListenerHandles.Return(ref weaponListener);
    }

    /// <summary>
    /// The entity id is that of the weapon, not of the survivor. Its template gives name and type,
    /// while rating and ammo follow through the weapon's own handle.
    /// </summary>
    public void EquippedByAdded(MetaEntityId entityId, MetaEquippedByComponent component)
    {
        hasEquippedWeapon.Value = true;
        Show(Meta.GetEntityWithId(entityId).WeaponTemplate.Value);
        var handle = ListenerHandles.Take(ref weaponListener);
        handle.AddMetaPowerRatingStateListener(entityId, this);
        handle.AddAmmoPerNightStateListener(entityId, this);
    }

    // Nothing is cleared here: the next weapon follows at once, and the default one must not flash in between.
    public void EquippedByRemoved(MetaEntityId entityId, MetaEquippedByComponent component) { }

    public void AmmoPerNightChanged(int newValue) => ammo.Value = newValue;

    public void AmmoPerNightRemoved() { }

    /// <summary>
    /// Registered for the weapon entity alone, so this is never the survivor's rating. The cast
    /// drops the fraction: 57.9 shows as 57.
    /// </summary>
    public void MetaPowerRatingChanged(float newValue) => powerRating.Value = (int)newValue;

    public void MetaPowerRatingRemoved() { }

    public void IsBetterWeaponAvailableChanged(bool newValue) => isBetterWeaponAvailable.Value = newValue;

    protected override void Listen(MetaEntityId survivor, IListenerHandle listener)
    {
        var kind = Balance.GetSurvivor(Meta.GetEntityWithId(survivor).SurvivorTemplate.TemplateId);
        TemplateId defaultWeapon = new(kind.meta.defaultWeaponTemplateId);
        // The default weapon is shown before registering, so that an equipped one reported
        // afterwards overwrites it and not the reverse.
        Show(defaultWeapon);
        ammo.Value = Balance.GetWeapon(defaultWeapon).ammoPerDay;
        listener.AddEquippedByTargetListener(survivor, this);
        listener.AddBetterWeaponAvailableStateListener(survivor, this);
    }

    void Show(TemplateId weapon)
    {
        // A template without weapon values leaves both views as they were, so name and type always
        // belong to the same weapon.
        if (Balance.TryGetDocument<WeaponBalanceValues>(weapon) is not { } values)
            return;

        equippedWeapon.Value = weapon.value;
        equippedWeaponType.Value = values.weaponTypeId.ToString();
    }
}

/// <summary>
/// Shows whether the survivor is recovering and, while that lasts, lets a timer fill the remaining
/// time, progress and finish views.
/// </summary>
public sealed class SurvivorKnockoutViewClass : SurvivorViewClass, IRecoveringStateListener
{
    public BoolViews isRecovering = new();
    public StringViews statusType = new();

    readonly SurvivorTaskTimer timer = new();
    /// <summary>
    /// The host's handle, kept because IsRecoveringChanged has to start and stop the timer on it.
    /// It is borrowed, so it isn't returned here.
    /// </summary>
    IListenerHandle? listener;

    public GameTimeViews remainingTime { get; } = new();
    public FloatViews remainingProgress { get; } = new();
    public BoolViews finished { get; } = new();

    /// <summary>
    /// Built at first use and then reused. It refers to instance properties, which a field
    /// initializer may not do.
    /// </summary>
    StatusViews Recovery =>
        field ??= new()
        {
            remainingTimeViews = remainingTime,
            remainingProgressViews = remainingProgress,
            finishViews = finished,
        };

    public override void Clear()
    {
        // Detaches the timer from the views, until IsRecoveringChanged attaches it again.
        timer.ShowOn(null);
        Views.Clear(isRecovering, statusType);
    }

    public override void ClearListener(IListenerHandle listener)
    {
        base.ClearListener(listener);
        // The timer is a listener in its own right, so removing this object doesn't remove it.
        listener.StopListening(timer);
    }

    public void IsRecoveringChanged(bool newValue)
    {
        isRecovering.Value = newValue;
        statusType.Value = newValue ? nameof(SurvivorStatusType.Recovering) : "";
        // The timer is stopped whatever the new value is, so a repeated true doesn't leave it
        // following twice, and false simply ends it.
        listener!.StopListening(timer);
        timer.ShowOn(Recovery);
        if (newValue)
            timer.FollowRecovery(EntityId, listener);
    }

    /// <summary>
    /// The field is assigned before the registration call, because IsRecoveringChanged uses it and
    /// would fail on null if it were called during registration.
    /// </summary>
    protected override void Listen(MetaEntityId survivor, IListenerHandle listener) =>
        (this.listener = listener).ReplaceRecoveringStateListener(survivor, this);
}
