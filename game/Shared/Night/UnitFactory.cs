/*
 * Builds the entities for units: armed enemies, kinds of unit to pick for a raid, and idle figures
 * in a camp or sub-village. Create does the most: it places the unit, copies its balance values,
 * applies the night modifier and lets Arm make a second entity for the weapon. The idle figures
 * come from CreateIdle and get a place and a picture, but no health or weapon. CreateSpawnableUnit
 * places nothing in the world; its entity stands for a kind of unit and holds the counts.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IUnitFactory
{
    /// <summary>Makes an enemy with its weapon.</summary>
    CoreEntity Create(SpawnInfo spawnInfo);

    /// <summary>Makes a unit that the player can send into a raid.</summary>
    CoreEntity CreateSpawnableUnit(
        MetaContext metaContext,
        SpawnableUnitInfo spawnableUnitInfo,
        CoreEntityId parentEntityId
    );

    /// <summary>
    /// Makes a trained unit that stands in an army camp; null when it has no picture for that.
    /// </summary>
    CoreEntity? CreateTrainedUnitInstance(
        SpawnInfo spawnInfo,
        CoreEntityId correspondingArmyCampEntityId,
        bool initialUnitSpawn
    );

    /// <summary>
    /// Returns null when the unit's balance values hold no asset path for a sub-village.
    /// </summary>
    CoreEntity? CreateSubVillageUnitInstance(SpawnInfo spawnInfo);
}

public sealed class UnitFactory(
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    IWalkSpeedStatService walkSpeeds,
    ITotalCooldownStatService cooldowns,
    IPhysicsService physics
) : IUnitFactory
{
    const float Drag = 0.4f;

    /// <summary>
    /// Outside a night, as in a raid, these factors weaken the weapons of enemies. Their health and the experience for
    /// them stay as they are.
    /// </summary>
    readonly UnitModifier defaults = UnitModifier.Default;

    public CoreEntity Create(SpawnInfo spawnInfo)
    {
        var template = meta.Balance.GetUnit(spawnInfo.UnitToSpawn);
        template.CheckNull();
        var weapon = meta.Balance.GetWeapon(template.weaponId);
        // Null when there is no night modifier. Health and experience then use a factor of 1,
        // while Arm falls back to the defaults above.
        var modifier = core.UnitNightModifierEntity?.UnitNightModifier;

        var unit = CreateAt(spawnInfo.Position);
        SetKind(unit, template.unitType);
        SetPathfinding(unit, template.pathfindingValues);
        unit.IsUnit = true;
        // Ties the unit to the running combat. A unit made without one gets no such dependency.
        if (core.CombatEntity is { } combat)
            unit.AddDependency(combat.id);
        unit.AddUnitTemplate(spawnInfo.UnitToSpawn);
        unit.IsMortal = template.isMortal;
        unit.IsFlying = template.isFlying;
        unit.AddLocalAttackRange(template.attackRange.CreateShape2D());
        unit.AddLocalHitbox(template.hitbox.CreateShape2D());
        unit.AddLocalHeight(template.height);
        unit.AddProjectileHitHeight(template.projectileHitHeight);
        walkSpeeds.CreateStat(stats, unit, template.walkSpeed);
        unit.AddDespawnTime(template.despawnTime);
        unit.IsHidden = template.isHidden;
        unit.IsAimTargetableBySurvivors = !template.isHidden;
        unit.AddLocalCollider(template.collider.CreateShape2D());
        unit.AddExperienceOnDeath((modifier?.ExperienceMultiplier ?? 1) * template.experience);
        if (core.MainTargetEntity is { } main)
            unit.AddPathfindingTarget(main.id);
        unit.AddDrag(Drag);

        // The scaled value goes into both Health and MaxHealth, so the unit starts at full health:
        // 200 with a multiplier of 1.5 gives 300 of 300.
        var health = (modifier?.HealthMultiplier ?? 1) * template.health;
        unit.AddHealth(health);
        unit.AddMaxHealth(health);
        unit.AddHealthBar(HealthBarDisplayType.OnDamaged, template.healthBarOffset);
        unit.SetLook(template.resource);
        unit.AddLocalInputCollider(template.inputCollider.CreateShape2D());
        physics.SetRigidBody(unit, isRigidBody: true, isDynamicRigidBody: true);
        unit.IsEffectTrigger = !template.triggerableEffect.triggerId.IsEmpty();

        Arm(unit, template, weapon, modifier);
        return unit;
    }

    public CoreEntity CreateSpawnableUnit(
        MetaContext metaContext,
        SpawnableUnitInfo spawnableUnitInfo,
        CoreEntityId parentEntityId
    )
    {
        var level = metaContext.Balance.GetUnit(spawnableUnitInfo.UnitToSpawn).upgradeConfig.level;
        // There is one entity per unit template. A second call finds it and refreshes it, which is
        // why Replace is used below: Add fails on a component that is already there.
        var kind = core.TryGetEntityWithSpawnableUnit(spawnableUnitInfo.UnitToSpawn) ?? core.CreateEntity();
        kind.ReplaceDependency(parentEntityId);
        kind.ReplaceLevel(level);
        kind.ReplaceSelectedLayer(SelectedLayerType.SpawnableUnits);
        kind.IsSelectable = true;
        kind.IsSelectableAtNight = true;
        kind.ReplaceSpawnableUnit(spawnableUnitInfo.UnitToSpawn, spawnableUnitInfo.SubUnitType);
        kind.ReplaceAvailableCount(spawnableUnitInfo.AvailableCount);
        // Both counts start equal, because StatisticsService.FetchSpawnedUnits takes their
        // difference as the number spawned. Calling this again for the same unit sets that
        // difference back to 0.
        kind.ReplaceCurrentAvailableCount(spawnableUnitInfo.AvailableCount);
        return kind;
    }

    public CoreEntity? CreateTrainedUnitInstance(
        SpawnInfo spawnInfo,
        CoreEntityId correspondingArmyCampEntityId,
        bool initialUnitSpawn
    )
    {
        var template = meta.Balance.GetUnit(spawnInfo.UnitToSpawn);
        // CreateIdle gives null when there is no picture. The conditional calls then do nothing,
        // and null is passed on to the caller.
        var unit = CreateIdle(spawnInfo.Position, template.trainedResource);
        unit?.AddUnitSupplyRating(template.trainingConfig.supplyRating);
        unit?.AddStationedInArmyCamp(correspondingArmyCampEntityId, initialUnitSpawn);
        return unit;
    }

    public CoreEntity? CreateSubVillageUnitInstance(SpawnInfo spawnInfo) =>
        CreateIdle(spawnInfo.Position, meta.Balance.GetUnit(spawnInfo.UnitToSpawn).subVillageResource);

    CoreEntity? CreateIdle(Vector2 position, MouldProperty? look)
    {
        // Covers both a missing look and an empty path. The test stands before CreateAt, so no
        // half-made entity is left behind.
        if (string.IsNullOrEmpty(look?.assetPath))
            return null;

        var unit = CreateAt(position);
        unit.AddResource(look.assetPath);
        // Needs a village: without a village entity this line throws.
        unit.AddDependency(core.VillageEntity!.id);
        return unit;
    }

    /// <summary>
    /// The entity has no parent at this point, so its local and its world transform are the same.
    /// </summary>
    CoreEntity CreateAt(Vector2 position)
    {
        var entity = core.CreateEntity();
        entity.AddLocalTransform(Transform2D.CreateTranslation(position));
        entity.AddTransform(entity.LocalTransform.Value);
        return entity;
    }

    /// <summary>
    /// Sets each flag from one comparison, so a type that is not named here leaves them all false.
    /// A Fanatic gets two flags, its kind and the jump attack.
    /// </summary>
    static void SetKind(CoreEntity unit, UnitType type)
    {
        unit.IsZombie = type == UnitType.Zombie;
        unit.IsExploder = type == UnitType.Exploder;
        unit.IsFanatic = type == UnitType.Fanatic;
        unit.IsJumpAttackAvailable = type == UnitType.Fanatic;
        unit.IsSpitter = type == UnitType.Spitter;
        unit.IsBrute = type == UnitType.Brute;
        unit.IsCharger = type == UnitType.Charger;
        unit.IsCamo = type == UnitType.Camo;
        unit.IsDog = type == UnitType.Dog;
        unit.IsBandit = type == UnitType.Bandit;
        unit.IsCrow = type == UnitType.Crow;
        unit.IsDiva = type == UnitType.Diva;
    }

    /// <summary>
    /// Aggressive, Reactionary and Instinct carry a range; Default and MainBuilding are plain
    /// flags. A type without a case gets no pathfinding component.
    /// </summary>
    static void SetPathfinding(CoreEntity unit, PathfindingValues values)
    {
        switch (values.pathfindingType)
        {
            case PathfindingType.Default:
                unit.IsPathfindingDefault = true;
                break;
            case PathfindingType.Aggressive:
                unit.AddPathfindingAggressive(values.pathfindingRange);
                break;
            case PathfindingType.Reactionary:
                unit.AddPathfindingReactionary(values.pathfindingRange);
                break;
            case PathfindingType.Instinct:
                unit.AddPathfindingInstinct(values.pathfindingRange);
                break;
            case PathfindingType.MainBuilding:
                unit.IsPathfindingMainBuilding = true;
                break;
        }
    }

    void Arm(CoreEntity unit, UnitBalanceValues body, WeaponBalanceValues values, UnitNightModifierComponent? modifier)
    {
        // A higher attack speed shortens the cooldown, and the cast drops the fraction: 60 at a
        // speed of 1.5 gives 40, and 50 gives 33. The speed must not be 0.
        var cooldown = (int)(values.cooldown / (modifier?.AttackSpeedMultiplier ?? defaults.attackSpeedMultiplier));
        // Damage is scaled once, here, and the weapon carries the result. The first entry of
        // projectileLevelValues names the projectile, so the list must not be empty.
        var projectile = new ProjectileInfo
        {
            damageInfo = new()
            {
                damage = (modifier?.DamageMultiplier ?? defaults.damageMultiplier) * values.damage,
                damageModificators = values.unitModificators,
                damageType = values.damageType,
            },
            projectileSpeed = values.projectileSpeed,
            areaOfEffect = values.areaOfEffect,
            pierce = values.pierce,
            projectileTemplateId = values.projectileLevelValues[0].projectileTemplateId,
        };

        var weapon = core.CreateEntity();
        weapon.AddWeapon(
            values.weaponTypeId,
            projectile,
            values.range,
            cooldown,
            values.effectAngle,
            values.delay,
            values.snipeTarget,
            values.possibleTargets,
            values.quality
        );
        weapon.SetAccuracyAt(values.accuracy.accuracyType, values.accuracy.value);
        weapon.SetCritAt(values.crit.critType, values.crit.chance, values.crit.multiplier);

        // The offset is measured from the unit, so it serves as the local transform of the weapon,
        // which becomes a child of the unit below.
        var muzzle = Transform2D.CreateTranslation(body.projectileOffset);
        weapon.AddLocalTransform(muzzle);
        physics.ReplaceTransform(core, weapon, muzzle);
        weapon.AddLocalHeight(body.projectileHeight);
        // The three links hold the same id but say different things: whose transform the weapon
        // follows, on whose existence it depends, and who carries it.
        weapon.AddChildOf(unit.id);
        weapon.AddDependency(unit.id);
        weapon.AddEquippedBy(unit.id);
        weapon.AddAccuracy(1);
        weapon.AddCritDamageBonus(1);
        weapon.AddDamageBonus(1);
        weapon.AddCritChance(0);
        // The stat starts from the cooldown already scaled above, the same number that AddWeapon
        // received, so attack speed must not be applied to it again.
        cooldowns.CreateStat(stats, weapon, cooldown);
    }
}
