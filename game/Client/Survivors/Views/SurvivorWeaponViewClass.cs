/*
 * Shows a survivor's weapon with its type, ammo and power rating, and whether a better one is
 * available. Listen first fills in the default weapon of the survivor's template, then registers
 * with the host's handle. When an equipped weapon is reported, EquippedByAdded replaces the name
 * and type and follows that weapon's rating and ammo through a second handle. Clear and
 * ClearListener both return that handle, but only Clear empties the views.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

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
        ListenerHandles.Return(ref weaponListener);
        Views.Clear(ammo, hasEquippedWeapon, equippedWeapon, equippedWeaponType, isBetterWeaponAvailable, powerRating);
    }

    public override void ClearListener(IListenerHandle listener)
    {
        base.ClearListener(listener);
        ListenerHandles.Return(ref weaponListener);
    }

    /// <summary>
    /// Called with the weapon's entity id, which is why the template and both registrations use it
    /// instead of EntityId.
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
    /// Conversion to int cuts toward zero, so 12.8 becomes 12.
    /// </summary>
    public void MetaPowerRatingChanged(float newValue) => powerRating.Value = (int)newValue;

    public void MetaPowerRatingRemoved() { }

    public void IsBetterWeaponAvailableChanged(bool newValue) => isBetterWeaponAvailable.Value = newValue;

    protected override void Listen(MetaEntityId survivor, IListenerHandle listener)
    {
        var kind = Balance.GetSurvivor(Meta.GetEntityWithId(survivor).SurvivorTemplate.TemplateId);
        TemplateId defaultWeapon = new(kind.meta.defaultWeaponTemplateId);
        Show(defaultWeapon);
        // Starts from the balance value, since ammo is otherwise heard from an equipped weapon
        // only.
        ammo.Value = Balance.GetWeapon(defaultWeapon).ammoPerDay;
        listener.AddEquippedByTargetListener(survivor, this);
        listener.AddBetterWeaponAvailableStateListener(survivor, this);
    }

    void Show(TemplateId weapon)
    {
        // Without weapon values for the template, the previous name and type stay as a matching
        // pair.
        if (Balance.TryGetDocument<WeaponBalanceValues>(weapon) is not { } values)
            return;

        equippedWeapon.Value = weapon.value;
        equippedWeaponType.Value = values.weaponTypeId.ToString();
    }
}
