/*
 * Checks enemies, weapons, survivors and effects for values that would stall a night or mislead
 * the player. Run takes each kind in turn; weapons are visited twice, first one by one and then
 * grouped by type, because CheckRatings compares a weapon with others of its type. Templates that
 * a check refers to are looked up through inspection.Find, and the comparison is skipped when
 * there is none.
 */
namespace Balance;

/// <summary>Enemies, weapons and survivors.</summary>
static class FighterChecks
{
    public static void Run(Inspection inspection)
    {
        foreach (var unit in inspection.Tree.All<UnitBalanceValues>())
            CheckUnit(inspection, unit);
        foreach (var weapon in inspection.Tree.All<WeaponBalanceValues>())
            CheckWeapon(inspection, weapon);
        foreach (var type in inspection.Tree.All<WeaponBalanceValues>().GroupBy(weapon => weapon.weaponTypeId))
            CheckRatings(inspection, type);
        foreach (var survivor in inspection.Tree.All<SurvivorBalanceData>())
            CheckSurvivor(inspection, survivor);
        // An effect without tick damage may have any interval; otherwise the interval must be
        // above 0.
        foreach (var effect in inspection.Tree.All<EffectBalanceData>())
            inspection.Require(
                effect.balanceValues is { tickDamage: 0 } or { tickInterval: > 0 },
                effect,
                "balanceValues.tickInterval",
                "lasting damage needs an interval"
            );
    }

    static void CheckUnit(Inspection inspection, UnitBalanceValues unit)
    {
        inspection.Require(unit.health > 0, unit, "health", "must be above 0");
        inspection.Require(unit.walkSpeed > 0, unit, "walkSpeed", "it would never arrive, and the night never end");
        inspection.Require(unit.isMortal, unit, "isMortal", "its wave would never end");
        inspection.Require(unit.resource.assetPath != "", unit, "resource", "has no look");
        // The pattern fails for another shape, a radius of 0 and null alike.
        foreach (
            var (field, shape) in new[]
            {
                ("attackRange", unit.attackRange),
                ("hitbox", unit.hitbox),
                ("collider", unit.collider),
            }
        )
            inspection.Require(shape is { shapeType: ShapeType.Circle, radius: > 0 }, unit, field, "must be a circle");

        // An upgrade also improves the units in training. Whoever cancels them gets back the price of the new level.
        if (inspection.Find<UnitBalanceValues>(unit.upgradeConfig.upgradeTemplateId) is { } next)
            inspection.Require(
                next.trainingConfig.trainingCosts == unit.trainingConfig.trainingCosts,
                next,
                "trainingConfig.trainingCosts",
                $"must be the price of {unit.id}, or cancelling would pay more than was paid"
            );
    }

    static void CheckWeapon(Inspection inspection, WeaponBalanceValues weapon)
    {
        // The cooldown after all upgrades. From 1.0 at quality 1, with 0.1 less per upgrade up to
        // level 5, it is 1.0 - 4 * 0.1 = 0.6. The steps are equal, so a positive start and a
        // positive end cover the levels between.
        var lastCooldown = weapon.cooldown - (weapon.maxUpgradeLevel - weapon.quality) * weapon.upgradeValues.cooldown;
        inspection.Require(weapon.quality >= 1, weapon, "quality", "starts at 1");
        inspection.Require(weapon.damage > 0, weapon, "damage", "must be above 0");
        inspection.Require(lastCooldown > 0, weapon, "cooldown", $"is {lastCooldown} at the top level");
        // A weapon of quality 1 needs a row for a level below 1, such as 0.
        inspection.Require(
            weapon.projectileLevelValues.Any(row => row.level < weapon.quality),
            weapon,
            "projectileLevelValues",
            "has no row for the weapon before its first upgrade"
        );
        // Enemy weapons need none of the rest: ratings, magazine and upgrade prices are checked
        // for the other types only.
        if (weapon.weaponTypeId == WeaponType.Enemy)
            return;

        // A weapon whose maxUpgradeLevel lies below its quality still counts its own level.
        var topLevel = Math.Max(weapon.quality, weapon.maxUpgradeLevel);
        inspection.Require(
            weapon.powerRating.weaponLevelPowerRatings.Length >= topLevel,
            weapon,
            "powerRating.weaponLevelPowerRatings",
            $"needs {topLevel} entries"
        );
        inspection.Require(weapon.magazine.capacity > 0, weapon, "magazine.capacity", "must be above 0");
        // Going from level 1 to 5 takes four steps, so the list may be one shorter than topLevel.
        if (inspection.Find<MiscBalanceValues>(FixedIds.Misc) is { } misc)
            inspection.Require(
                misc.weaponUpgradeCosts.weaponUpgradeCosts.Length >= topLevel - 1,
                weapon,
                "maxUpgradeLevel",
                "the upgrade prices in Misc don't reach it"
            );
    }

    /// <summary>A survivor chooses among the guns of one type, and is told to take the one with the highest rating.</summary>
    static void CheckRatings(Inspection inspection, IGrouping<WeaponType, WeaponBalanceValues> type)
    {
        if (type.Key == WeaponType.Enemy)
            return;

        // The greatest damage found among lower ratings, and the weapon it belongs to. Starting at
        // 0, it lets the first group pass.
        var lesser = (Damage: 0d, Name: "");
        // Lists each weapon once for each number of upgrades: quality 2 and a maximum of 5 give 0
        // to 3. Max keeps at least the weapon without upgrades. Grouping keeps the order in which
        // keys first occur, so sorting beforehand makes the groups run from the lowest rating to
        // the highest.
        var levels =
            from weapon in type
            from upgrades in Enumerable.Range(0, Math.Max(0, weapon.maxUpgradeLevel - weapon.quality) + 1)
            let rating = PowerRatingRules.OfWeapon(weapon, WeaponRules.GetTotalLevel(weapon, upgrades))
            let damage = Weapons.DamagePerTick(weapon, upgrades)
            orderby rating
            group (weapon, upgrades, damage) by rating;
        // If rating 10 has a damage of 50, a weapon with 40 at rating 12 is reported. Weapons that
        // share a rating aren't held against each other, so lesser changes only after the whole
        // group is compared.
        foreach (var equals in levels)
        {
            foreach (var (weapon, upgrades, damage) in equals)
                inspection.Require(
                    damage >= lesser.Damage,
                    weapon,
                    $"powerRating.weaponLevelPowerRatings[{WeaponRules.GetTotalLevel(weapon, upgrades) - 1}]",
                    $"is {equals.Key}, above that of {lesser.Name}, which does more damage"
                );
            // Only more damage replaces lesser, so a weaker group leaves the maximum in place.
            var best = equals.MaxBy(level => level.damage);
            if (best.damage > lesser.Damage)
                lesser = (best.damage, $"{best.weapon.id} with {best.upgrades} upgrades");
        }
    }

    static void CheckSurvivor(Inspection inspection, SurvivorBalanceData survivor)
    {
        var (meta, session) = (survivor.balanceValues.meta, survivor.balanceValues.session);
        // A factor of 1 adds nothing; 20 percent more is written as 1.2, not 0.2.
        inspection.Require(
            session.damageBonus >= 1,
            survivor,
            "balanceValues.session.damageBonus",
            "is a factor of at least 1"
        );
        inspection.Require(
            session.criticalHitDamageBonus >= 1,
            survivor,
            "balanceValues.session.criticalHitDamageBonus",
            "is a factor of at least 1"
        );
        inspection.Require(session.baseHealth > 0, survivor, "balanceValues.session.baseHealth", "must be above 0");
        inspection.Require(
            survivor.balanceValues.view.resource.assetPath != "",
            survivor,
            "balanceValues.view.resource",
            "has no look"
        );
        if (inspection.Find<WeaponBalanceValues>(new(meta.defaultWeaponTemplateId)) is { } weapon)
            inspection.Require(
                weapon.weaponTypeId == meta.equippableWeaponType,
                survivor,
                "balanceValues.meta.defaultWeaponTemplateId",
                $"is a {weapon.weaponTypeId}, not a {meta.equippableWeaponType}"
            );
        if (inspection.Find<MiscBalanceValues>(FixedIds.Misc) is { } misc)
            inspection.Require(
                misc.survivorLevelPerRarity.rarityTypes.Contains(meta.rarity),
                survivor,
                "balanceValues.meta.rarity",
                $"Misc has no level table for {meta.rarity}"
            );
    }
}
