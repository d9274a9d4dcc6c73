/*
 * Copies the stats that WeaponRules gives for an owned weapon's level into its fighting entity.
 * That entity is found in two steps, first the owned weapon by its id, then the fighting one by
 * the Weapon value. Damage, area, range and cooldown go into the weapon component, the cooldown
 * also into its stat, and accuracy and crit through IWeaponStatsService.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Writes the values of a weapon's level into the weapon that fights.</summary>
public interface IWeaponUpgradeService
{
    void LoadWeaponUpgradeStats(
        MetaContext metaContext,
        CoreContext coreContext,
        MetaEntityId weaponEntityId,
        IWeaponStatsService weaponStatsService
    );

    void UpgradeWeapon(
        MetaContext metaContext,
        CoreContext coreContext,
        MetaEntityId weaponEntityId,
        IWeaponStatsService weaponStatsService
    );
}

public sealed class WeaponUpgradeService(StatContext statContext, ITotalCooldownStatService cooldowns)
    : IWeaponUpgradeService
{
    /// <summary>
    /// Loading can share the upgrade path because values are set, not added: running it twice at
    /// level 3 leaves the same weapon as running it once.
    /// </summary>
    public void LoadWeaponUpgradeStats(
        MetaContext metaContext,
        CoreContext coreContext,
        MetaEntityId weaponEntityId,
        IWeaponStatsService weaponStatsService
    ) => UpgradeWeapon(metaContext, coreContext, weaponEntityId, weaponStatsService);

    public void UpgradeWeapon(
        MetaContext metaContext,
        CoreContext coreContext,
        MetaEntityId weaponEntityId,
        IWeaponStatsService weaponStatsService
    )
    {
        // A weapon with no fighting entity is left alone. The level is read below without a check,
        // so callers must pass a weapon that has one.
        if (
            metaContext.TryGetEntityWithId(weaponEntityId) is not { HasWeapon: true, HasWeaponUpgradeStats: true } owned
            || coreContext.TryGetEntityWithSurvivorWeapon(owned.Weapon.Value) is not { HasWeapon: true } weapon
        )
            return;

        var template = metaContext.Balance.GetWeapon(owned.WeaponTemplate.Value);
        var stats = WeaponRules.GetStats(template, owned.Level.Value);
        var projectileId = WeaponRules.GetProjectile(template, owned.Level.Value);

        var old = weapon.Weapon;
        var projectile = old.ProjectileInfo;
        projectile.areaOfEffect = stats.areaOfEffect;
        projectile.damageInfo.damage = stats.damage;
        // An empty id means that the level names no projectile, so the current one stays.
        if (projectileId != TemplateId.Empty)
            projectile.projectileTemplateId = projectileId;

        weapon.ReplaceWeapon(
            old.WeaponType,
            projectile,
            stats.range,
            stats.cooldown,
            old.EffectAngle,
            old.Delay,
            old.SnipeTarget,
            old.PossibleTargets,
            old.Quality
        );
        cooldowns.ReplaceStat(statContext, weapon, stats.cooldown);
        weaponStatsService.SetAccury(weapon, stats.accuracy);
        weaponStatsService.SetCrit(weapon, stats.crit, stats.critMultiplier);
    }
}
