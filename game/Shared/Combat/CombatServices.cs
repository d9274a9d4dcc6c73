namespace Wrenfield.Dunmarrow.DMShared;

public interface IWeaponFactory
{
    MetaEntity CreateMetaWeapon(
        MetaContext metaContext,
        TemplateId weaponTemplateId,
        WeaponId weaponId,
        IBalanceValuesProvider balanceValuesProvider
    );

    MetaEntity CreateMetaWeapon(
        MetaContext metaContext,
        TemplateId weaponTemplateId,
        WeaponId weaponId,
        TemplateId equippedSurvivorTemplate,
        IBalanceValuesProvider balanceValuesProvider
    );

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

public interface IProjectileFactory
{
    CoreEntity Create(
        CoreContext coreContext,
        Vector2 position,
        float height,
        CoreEntityId target,
        CoreEntityId instigator,
        CoreEntity weaponEntity
    );
}

/// <summary>Whether a survivor may shoot back at the unit that attacks it.</summary>
public interface IAimCalculationService
{
    bool IsValidRevengeDirection(CoreEntity entity, CoreEntity targetEntity);
    bool IsValidRevengeDistance(Vector2 position, Shape2D unitHitboxShape, float range);
}

public interface IAttackRangeService
{
    /// <summary>The cone in which a weapon reaches enemies, seen from the survivor's spot.</summary>
    Shape2D CalculateRangeShape(
        CoreContext coreContext,
        MetaContext metaContext,
        IBonusesService bonusesService,
        CoreEntity spotEntity,
        float weaponRange,
        float spotMultiplier,
        float spotViewAngle
    );

    /// <summary>Whether a survivor could hit the unit if he stood in that spot.</summary>
    bool CanSurvivorReachUnitInSurvivorSpot(
        CoreContext coreContext,
        MetaContext metaContext,
        IBonusesService bonusesService,
        CoreEntityId unitId,
        CoreEntityId survivorId,
        CoreEntityId spotId
    );
}

public interface ICalculateDamageService
{
    /// <summary>Works out the damage without dealing it. The client shows the same number.</summary>
    float CalculateDamage(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntity damageEntity,
        CoreEntity targetEntity,
        IBonusesService bonusesService
    );
}

public interface IEffectFactory
{
    /// <summary>Makes the part of an effect that waits for its delay.</summary>
    CoreEntity CreateEffectInstance(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntityId triggerEntityId,
        TemplateId effectTemplateId,
        Transform2D transform
    );

    /// <summary>Makes a whole effect; nothing outside combat.</summary>
    CoreEntity? CreateEffectProjectileInstance(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntityId instigatorEntityId,
        TemplateId effectTemplateId,
        Transform2D transform
    );
}

public interface IEffectTriggerFactory
{
    /// <summary>Gives the target what makes it set off an effect, and returns the target.</summary>
    CoreEntity CreateEffectTriggerComponents(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntity targetEntity,
        TemplateId triggerId,
        TemplateId effectId,
        bool enabledByDefault
    );
}

/// <summary>Which status sign is shown above an entity.</summary>
public interface IStatusEffectVisualisationService
{
    bool HasStatusEffect(CoreContext coreContext, CoreEntity target);
    CoreEntity CreateStatusEffect(CoreContext coreContext, CoreEntity target);

    CoreEntity CreateStatusEffectVisualization(
        CoreContext coreContext,
        CoreEntity target,
        PriorityType priority,
        string effectType,
        long effectDuration
    );

    /// <summary>
    /// The sign of the strongest status effect. The target is the status effect's own entity.
    /// </summary>
    string GetPrioritizedEffectVisualisation(CoreContext coreContext, CoreEntity target);
}
