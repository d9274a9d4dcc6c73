namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A weapon at an upgrade level. Its total level is that plus the quality of its template, so at least 1.</summary>
public static class WeaponRules
{
    public static int GetTotalLevel(WeaponBalanceValues template, int upgradeLevel) => upgradeLevel + template.quality;

    public static WeaponStatsConfig GetStats(WeaponBalanceValues template, int upgradeLevel)
    {
        var stats = new WeaponStatsConfig
        {
            damage = template.damage,
            cooldown = template.cooldown,
            range = template.range,
            accuracy = template.accuracy?.value ?? 0,
            crit = template.crit?.chance ?? 0,
            critMultiplier = template.crit?.multiplier ?? 0,
            areaOfEffect = template.areaOfEffect,
            ammo = template.ammoPerDay,
            quality = template.quality,
        };
        var step = template.upgradeValues;
        for (var level = 0; level < upgradeLevel; level++)
        {
            stats.damage += step.damage;
            stats.cooldown -= step.cooldown;
            stats.range += step.range;
            stats.accuracy += step.accuracy?.value ?? 0;
            stats.crit += step.crit?.chance ?? 0;
            stats.critMultiplier += step.crit?.multiplier ?? 0;
            stats.areaOfEffect += step.areaOfEffect;
        }
        return stats;
    }

    /// <summary>
    /// The projectile of a weapon at this level; empty when the template names none for so low a level.
    /// </summary>
    public static TemplateId GetProjectile(WeaponBalanceValues template, int upgradeLevel)
    {
        var projectile = TemplateId.Empty;
        foreach (var row in template.projectileLevelValues ?? [])
        {
            if (row.level < GetTotalLevel(template, upgradeLevel))
                projectile = row.projectileTemplateId;
        }
        return projectile;
    }

    /// <summary>The price of the next upgrade; nothing at the last level or outside the price table.</summary>
    public static WeaponUpgradeCosts? GetNextUpgrade(MiscBalanceValues misc, int totalLevel, int maxTotalLevel)
    {
        var prices = misc.weaponUpgradeCosts.weaponUpgradeCosts;
        return totalLevel >= 1 && totalLevel < maxTotalLevel && totalLevel <= prices.Length
            ? prices[totalLevel - 1]
            : null;
    }
}
