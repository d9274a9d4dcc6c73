/*
 * Creates weapon entities in two contexts. In Meta, the shorter CreateMetaWeapon overloads lead to
 * the one that takes a WeaponConfig, which finds or makes the entity for a weapon id and copies
 * level and balance values onto it. In Core, the three CreateEquipped methods pick a template and
 * an upgrade level, let Create build the weapon, adjust it, and end in HandTo, which ties it to
 * its bearer. A Meta entity counts as an owned weapon only if it has the Weapon component.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IWeaponFactory
{
    MetaEntity CreateMetaWeapon(
        MetaContext metaContext,
        TemplateId weaponTemplateId,
        WeaponId weaponId,
        IBalanceValuesProvider balanceValuesProvider
    );

    /// <summary>
    /// The level is the template's own upgradeLevel; a weapon that has been upgraded needs the
    /// overload with a config.
    /// </summary>
    MetaEntity CreateMetaWeapon(
        MetaContext metaContext,
        TemplateId weaponTemplateId,
        WeaponId weaponId,
        TemplateId equippedSurvivorTemplate,
        IBalanceValuesProvider balanceValuesProvider
    );

    /// <summary>
    /// May be called again for the same id: the existing entity is then updated, not doubled.
    /// </summary>
    MetaEntity CreateMetaWeapon(
        MetaContext metaContext,
        WeaponId weaponId,
        WeaponConfig config,
        IBalanceValuesProvider balanceValuesProvider
    );

    /// <summary>
    /// Makes an entry of the weapon catalogue. It stands for a kind of weapon, not for one that somebody owns.
    /// </summary>
    MetaEntity CreateWeaponTemplate(MetaContext metaContext, TemplateId templateId);

    /// <summary>
    /// The weapon id may be one the account does not own; the weapon then has the template's level
    /// and no SurvivorWeapon component.
    /// </summary>
    CoreEntity CreateEquippedSurvivorWeapon(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        CoreEntityId ownerEntityId,
        TemplateId weaponTemplateId,
        WeaponId weaponId
    );

    /// <summary>Makes the weapon of another player's survivor.</summary>
    CoreEntity CreateEquippedSurvivorWeaponWithoutTemplate(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        CoreEntityId ownerEntityId,
        WeaponId weaponId,
        WeaponConfig weaponConfig
    );

    /// <summary>Makes a weapon that no survivor holds, for the weather.</summary>
    CoreEntity CreateEquippedWeapon(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        CoreEntityId ownerId,
        TemplateId templateId
    );
}

/// <summary>Makes the weapons that an account owns, in Meta, and those that fight, in Core.</summary>
public sealed class WeaponFactory(ITotalCooldownStatService cooldowns, IMetaPowerRatingStatService ratings)
    : IWeaponFactory
{
    /// <summary>
    /// The same for each weapon, whatever its magazine's capacity.
    /// </summary>
    const int StartingAmmo = 30;

    public MetaEntity CreateMetaWeapon(
        MetaContext metaContext,
        TemplateId weaponTemplateId,
        WeaponId weaponId,
        IBalanceValuesProvider balanceValuesProvider
    ) => CreateMetaWeapon(metaContext, weaponTemplateId, weaponId, TemplateId.Empty, balanceValuesProvider);

    public MetaEntity CreateMetaWeapon(
        MetaContext metaContext,
        TemplateId weaponTemplateId,
        WeaponId weaponId,
        TemplateId equippedSurvivorTemplate,
        IBalanceValuesProvider balanceValuesProvider
    )
    {
        var config = new WeaponConfig
        {
            templateId = weaponTemplateId,
            equippedBySurvivorTemplate = equippedSurvivorTemplate,
            upgradeLevel = balanceValuesProvider.GetWeapon(weaponTemplateId).upgradeLevel,
        };
        return CreateMetaWeapon(metaContext, weaponId, config, balanceValuesProvider);
    }

    public MetaEntity CreateMetaWeapon(
        MetaContext metaContext,
        WeaponId weaponId,
        WeaponConfig config,
        IBalanceValuesProvider balanceValuesProvider
    )
    {
        var template = balanceValuesProvider.GetWeapon(config.templateId);
        var owned = GetOrCreate(metaContext, config.templateId, weaponId);
        if (!owned.HasWeapon)
            owned.AddWeapon(weaponId);
        // Replace rather than Add, because these components may be there from an earlier call, and
        // WeaponTemplate is there even on a new entity.
        owned.ReplaceWeaponTemplate(config.templateId);
        owned.ReplaceLevel(config.upgradeLevel);
        owned.ReplaceWeaponType(template.weaponTypeId);
        // The night's ammo is the balance value named ammoPerDay.
        owned.ReplaceAmmoPerNight(template.ammoPerDay);
        owned.ReplaceWeaponUpgradeStats(template.upgradeValues);
        owned.ReplaceMaxWeaponUpgradeLevel(template.maxUpgradeLevel);
        // EquippedBy holds the survivor's Meta id. If no survivor has the template, the component
        // is left as it was.
        if (metaContext.TryGetEntityWithSurvivorTemplate(config.equippedBySurvivorTemplate) is { } survivor)
            owned.ReplaceEquippedBy(survivor.id);
        return owned;
    }

    /// <summary>
    /// A new entry gets no Weapon component, which is how CreateEquippedSurvivorWeapon tells it
    /// from an owned weapon.
    /// </summary>
    public MetaEntity CreateWeaponTemplate(MetaContext metaContext, TemplateId templateId) =>
        GetOrCreate(metaContext, templateId, WeaponId.Empty);

    public CoreEntity CreateEquippedSurvivorWeapon(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        CoreEntityId ownerEntityId,
        TemplateId weaponTemplateId,
        WeaponId weaponId
    )
    {
        var template = metaContext.Balance.GetWeapon(weaponTemplateId);
        // For an id that Meta does not know, this adds an entry to Meta, and the rating below is
        // then stored for that entry.
        var owned = GetOrCreate(metaContext, weaponTemplateId, weaponId);
        // CreateMetaWeapon sets Level together with Weapon, so Level is read only for owned
        // weapons. An owned weapon at level 4 fights at 4, even if its template says 1.
        var level = owned.HasWeapon ? owned.Level.Value : template.upgradeLevel;

        var weapon = Create(coreContext, statContext, template, level);
        if (owned.HasWeapon)
            weapon.AddSurvivorWeapon(weaponId, weaponTemplateId);
        // A missing powerRating, a missing list and an empty one all skip the rating. It belongs
        // to the Meta entity, not to the Core weapon.
        if (template.powerRating?.weaponLevelPowerRatings is { Length: > 0 })
            ratings.ReplaceStat(
                statContext,
                owned,
                PowerRatingRules.OfWeapon(template, WeaponRules.GetTotalLevel(template, level))
            );
        return HandTo(ownerEntityId, weapon);
    }

    public CoreEntity CreateEquippedSurvivorWeaponWithoutTemplate(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        CoreEntityId ownerEntityId,
        WeaponId weaponId,
        WeaponConfig weaponConfig
    )
    {
        // Level and template come from the config, so Meta gets no entry and no power rating for
        // this weapon.
        var template = metaContext.Balance.GetWeapon(weaponConfig.templateId);
        var weapon = Create(coreContext, statContext, template, weaponConfig.upgradeLevel);
        weapon.AddSurvivorWeapon(weaponId, weaponConfig.templateId);
        return HandTo(ownerEntityId, weapon);
    }

    public CoreEntity CreateEquippedWeapon(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        CoreEntityId ownerId,
        TemplateId templateId
    )
    {
        var template = metaContext.Balance.GetWeapon(templateId);
        var weapon = Create(coreContext, statContext, template, template.upgradeLevel);
        // Create gives each weapon a magazine, so it has to be taken off again here.
        weapon.RemoveMagazine();

        // Only a survivor's stats raise these two factors from 0. No survivor holds this weapon, so it would do no
        // damage with them.
        weapon.RemoveDamageBonus();
        weapon.RemoveCritDamageBonus();
        return HandTo(ownerId, weapon);
    }

    /// <summary>
    /// Looks up by weapon id alone, so for a known id the templateId is not used. A new entity
    /// depends on the loaded player, who must exist by now. The Weapon component is left to the
    /// caller, and until it is added the new entity cannot be found by its id.
    /// </summary>
    static MetaEntity GetOrCreate(MetaContext meta, TemplateId templateId, WeaponId weaponId)
    {
        if (meta.TryGetEntityWithWeapon(weaponId) is { } owned)
            return owned;

        var entry = meta.CreateEntity();
        entry.AddWeaponTemplate(templateId);
        entry.AddSelectedLayer(SelectedLayerType.Weapons);
        entry.AddDependency(meta.LoadedPlayerEntity!.id);
        return entry;
    }

    CoreEntity Create(CoreContext core, StatContext stats, WeaponBalanceValues template, int upgradeLevel)
    {
        // Damage, area, range, cooldown, accuracy and crit values are worked out for the upgrade
        // level, as is the projectile template; the other values are taken from the template as
        // they are.
        var values = WeaponRules.GetStats(template, upgradeLevel);
        var projectile = new ProjectileInfo
        {
            damageInfo = new()
            {
                damage = values.damage,
                damageModificators = template.unitModificators,
                damageType = template.damageType,
                canDamageFlying = template.canDamageFlying,
            },
            projectileSpeed = template.projectileSpeed,
            areaOfEffect = values.areaOfEffect,
            pierce = template.pierce,
            projectileTemplateId = WeaponRules.GetProjectile(template, upgradeLevel),
        };

        var weapon = core.CreateEntity();
        weapon.AddWeapon(
            template.weaponTypeId,
            projectile,
            values.range,
            values.cooldown,
            template.effectAngle,
            template.delay,
            template.snipeTarget,
            template.possibleTargets,
            template.quality
        );
        // One positive bound is enough: min 0 and max 5 add the range, while 0 and 0, or no
        // setting at all, leave the component off.
        if (template.perShotCooldown is { min: > 0 } or { max: > 0 })
            weapon.AddPerShotTotalCooldownRange(template.perShotCooldown.min, template.perShotCooldown.max);
        if (template.perShotBuildingTargets is { Count: > 0 })
            weapon.AddPerShotBuildingTarget(template.perShotBuildingTargets);
        weapon.SetAccuracyAt(template.accuracy.accuracyType, values.accuracy);
        weapon.SetCritAt(template.crit.critType, values.crit, values.critMultiplier);
        weapon.AddMagazine(template.magazine.capacity, StartingAmmo, template.magazine.reloadTime);
        cooldowns.CreateStat(stats, weapon, values.cooldown);
        weapon.IsCanMakeNoise = template.canMakeNoise;
        weapon.AddMakeNoiseShape(template.makeNoiseShape.CreateShape2D());

        // These are the values without a survivor. The stats of whoever holds the weapon are added to them.
        weapon.AddAccuracy(1);
        weapon.AddCritDamageBonus(0);
        weapon.AddDamageBonus(0);
        weapon.AddCritChance(0);
        return weapon;
    }

    /// <summary>
    /// The weapon must have no bearer yet, as the three links are added, not replaced. The id is
    /// that of a Core entity, unlike the one in a Meta weapon's EquippedBy.
    /// </summary>
    static CoreEntity HandTo(CoreEntityId bearerId, CoreEntity weapon)
    {
        weapon.AddEquippedBy(bearerId);
        weapon.AddChildOf(bearerId);
        weapon.AddDependency(bearerId);
        return weapon;
    }
}
