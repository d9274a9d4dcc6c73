/*
 * Keeps the fighting weapon entities in the core context in step with the weapons owned in the
 * meta context. A weapon without a holder has its fighting entity marked for destruction, and one
 * with a holder gets an entity created. The shared Weapon value pairs the two sides.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(typeof(DestroySurvivorWeaponSystem), typeof(CreateSurvivorWeaponSystem), typeof(WeaponUpgradeFeature))]
public sealed partial class WeaponFeature : Feature;

sealed class DestroySurvivorWeaponSystem(MetaContext meta, CoreContext core)
    : MetaAddedSystem(
        meta,
        MetaMatcher.AllOf(MetaMatcher.Weapon, MetaMatcher.WeaponTemplate).NoneOf(MetaMatcher.EquippedBy)
    )
{
    /// <summary>
    /// Without a fighting entity the lookup gives null and nothing is marked.
    /// </summary>
    protected override void ExecuteOnEach(MetaEntity owned) =>
        core.TryGetEntityWithSurvivorWeapon(owned.Weapon.Value)?.IsDestroy = true;
}

sealed class CreateSurvivorWeaponSystem(MetaContext meta, CoreContext core, StatContext stats, IWeaponFactory weapons)
    : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.Weapon, MetaMatcher.WeaponTemplate, MetaMatcher.EquippedBy))
{
    protected override void ExecuteOnEach(MetaEntity owned)
    {
        // The survivor must be active, not marked for destruction and without a weapon, and this
        // weapon must not be fighting already, so no second entity arises.
        if (
            core.TryGetEntityWithActiveSurvivor(owned.EquippedBy.Value) is { IsDestroy: false } survivor
            && core.WeaponOf(survivor) is null
            && core.TryGetEntityWithSurvivorWeapon(owned.Weapon.Value) is null
        )
            weapons.CreateEquippedSurvivorWeapon(
                core,
                Meta,
                stats,
                survivor.id,
                owned.WeaponTemplate.Value,
                owned.Weapon.Value
            );
    }
}
