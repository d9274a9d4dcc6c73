/*
 * Shows how much an upgrade adds to a weapon's figures. Initialize registers this object for
 * upgrade commands; when one is added, the weapon's template leads to its upgradeValues in the
 * balance data, which fill the five value views before statsChangedTriggerViews fires. Removing a
 * command changes nothing, so the figures stay until the next upgrade or the clearing in
 * BeforeInitialize.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells what an upgrade has added.</summary>
public sealed class WeaponChangedOnWeaponUpgradeUI : UIListenerBaseBehaviour, IUpgradeWeaponCommandGroupEventListener
{
    public FloatViews damageViews = new();
    public FloatViews rateOfFireViews = new();
    public FloatViews rangeViews = new();
    public FloatViews critChanceViews = new();
    public FloatViews accuracyViews = new();
    public TriggerViews statsChangedTriggerViews = new();

    public void UpgradeWeaponCommandAdded(CommandEntityId entityId, UpgradeWeaponCommandComponent component)
    {
        var template = Meta.GetEntityWithId(component.EntityId).WeaponTemplate.Value;
        var gain = Singletons.BalanceValuesProvider.GetWeapon(template).upgradeValues;
        // A cooldown time of 0.5 gives 60 / 0.5 / 100 = 1.2. An upgrade that leaves the cooldown
        // alone divides by zero, and that infinity is shown as 0.
        var shots = 60 / Singletons.TickTimeConverter.GetTimeForTicks(gain.cooldown) / 100;
        damageViews.Value = gain.damage;
        rateOfFireViews.Value = float.IsInfinity(shots) ? 0 : shots;
        rangeViews.Value = gain.range * Interface.WeaponComparison.RangePerCell;
        critChanceViews.Value = gain.crit.chance * 100;
        accuracyViews.Value = gain.accuracy.value * 100;
        statsChangedTriggerViews.Trigger();
    }

    public void UpgradeWeaponCommandRemoved(CommandEntityId entityId, UpgradeWeaponCommandComponent component) { }

    protected override void BeforeInitialize() =>
        Views.Clear(damageViews, rateOfFireViews, rangeViews, critChanceViews, accuracyViews);

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddUpgradeWeaponCommandGroupEventListener(this);
}
