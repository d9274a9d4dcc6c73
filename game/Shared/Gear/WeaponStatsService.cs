/*
 * Reads and writes the accuracy and crit of a weapon, whichever stage it rolls them at, and reads
 * its quality. Quality comes from the owned entity in the meta context, the other values from the
 * fighting entity in the core context. Each stage has its own component, so getters and setters
 * test which one is present and work on that. The service keeps no state, and the stats for a
 * level come from WeaponRules.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public partial class WeaponStatsConfig
{
    public float damage;
    public int cooldown;
    public float range;
    public float accuracy;
    public float crit;
    public float critMultiplier;
    public float areaOfEffect;
    public int ammo;
    public int quality;
}

public interface IWeaponStatsService
{
    int GetQuality(MetaEntity weaponEntity);
    float GetCrit(CoreEntity weaponEntity);
    float GetCritMultiplier(CoreEntity weaponEntity);
    float GetAccuracy(CoreEntity weaponEntity);
    /// <summary>
    /// Chance and multiplier sit in one component and so are written together.
    /// </summary>
    void SetCrit(CoreEntity weaponEntity, float chance, float multiplier);
    void SetAccury(CoreEntity weaponEntity, float value);
    WeaponStatsConfig GetCompareStatsForLevel(WeaponBalanceValues weaponBalanceValues, int currentLevel);
}

/// <summary>A weapon rolls accuracy and crit at one of three stages: the shot, the hit or the damage.</summary>
public sealed class WeaponStatsService : IWeaponStatsService
{
    /// <summary>
    /// The quality is the weapon's level; null, an entity that is no weapon or a weapon without a
    /// level gives 0.
    /// </summary>
    public int GetQuality(MetaEntity weaponEntity) =>
        weaponEntity is { HasWeapon: true, HasLevel: true } ? weaponEntity.Level.Value : 0;

    /// <summary>
    /// Null or a weapon with none of the three components falls through to 0.
    /// </summary>
    public float GetCrit(CoreEntity weaponEntity) =>
        weaponEntity switch
        {
            { HasCritDamage: true } => weaponEntity.CritDamage.Chance,
            { HasCritProjectileHit: true } => weaponEntity.CritProjectileHit.Chance,
            { HasCritProjectile: true } => weaponEntity.CritProjectile.Chance,
            _ => 0,
        };

    public float GetCritMultiplier(CoreEntity weaponEntity) =>
        weaponEntity switch
        {
            { HasCritProjectile: true } => weaponEntity.CritProjectile.Multiplier,
            { HasCritProjectileHit: true } => weaponEntity.CritProjectileHit.Multiplier,
            { HasCritDamage: true } => weaponEntity.CritDamage.Multiplier,
            _ => 0,
        };

    public float GetAccuracy(CoreEntity weaponEntity) =>
        weaponEntity switch
        {
            { HasAccuracyDamage: true } => weaponEntity.AccuracyDamage.Value,
            { HasAccuracyProjectileHit: true } => weaponEntity.AccuracyProjectileHit.Value,
            { HasAccuracyProjectile: true } => weaponEntity.AccuracyProjectile.Value,
            _ => 0,
        };

    /// <summary>
    /// Replaces a component that is already there and never adds one, so a weapon without crit
    /// stays without it.
    /// </summary>
    public void SetCrit(CoreEntity weaponEntity, float chance, float multiplier)
    {
        if (weaponEntity.HasCritProjectile)
            weaponEntity.ReplaceCritProjectile(chance, multiplier);
        else if (weaponEntity.HasCritProjectileHit)
            weaponEntity.ReplaceCritProjectileHit(chance, multiplier);
        else if (weaponEntity.HasCritDamage)
            weaponEntity.ReplaceCritDamage(chance, multiplier);
    }

    /// <summary>
    /// A weapon that has no accuracy component ignores the value, so callers need not test for one.
    /// </summary>
    public void SetAccury(CoreEntity weaponEntity, float value)
    {
        if (weaponEntity.HasAccuracyProjectile)
            weaponEntity.ReplaceAccuracyProjectile(value);
        else if (weaponEntity.HasAccuracyProjectileHit)
            weaponEntity.ReplaceAccuracyProjectileHit(value);
        else if (weaponEntity.HasAccuracyDamage)
            weaponEntity.ReplaceAccuracyDamage(value);
    }

    public WeaponStatsConfig GetCompareStatsForLevel(WeaponBalanceValues weaponBalanceValues, int currentLevel) =>
        WeaponRules.GetStats(weaponBalanceValues, currentLevel);
}
