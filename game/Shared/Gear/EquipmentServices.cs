/*
 * Declares the contracts for equipping, rating and upgrading weapons and for creating consumables
 * and their slots, together with the set of values that describes a weapon's stats. Many methods
 * take both contexts, because a weapon exists as a saved meta entity and as a core entity that
 * fights. Callers pass in the contexts, and in the upgrade service the stats service as well.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IWeaponEquipService
{
    /// <summary>
    /// Sends the commands that give a survivor another weapon. The one he holds goes back to the armoury first.
    /// </summary>
    void ClientEquipWeaponToTargetIfExists(
        CommandContext commandContext,
        MetaContext metaContext,
        MetaEntityId weaponEntityId,
        MetaEntityId targetSurvivorEntityId
    );

    /// <summary>
    /// Sends an unequip command if the weapon is held, and does nothing for a free or unknown one.
    /// </summary>
    void UnequipWeaponIfEquippedByAnyEntity(
        CommandContext commandContext,
        MetaContext metaContext,
        MetaEntityId weaponEntityId
    );

    /// <summary>Takes a survivor's weapon away at once, without a command.</summary>
    void UnequipWeapon(MetaContext metaContext, CoreContext coreContext, MetaEntityId weaponEntityId);

    /// <summary>
    /// May return a weapon that another survivor holds, so the caller has to check who has it
    /// before handing it over. The result is null if none of the type exists.
    /// </summary>
    MetaEntity? GetMatchingWeaponForSurvivor(MetaContext metaContext, MetaEntity survivor);
}

public interface IWeaponStatsService
{
    /// <summary>
    /// Reads the saved weapon, whereas the getters for crit and accuracy read the one that fights.
    /// </summary>
    int GetQuality(MetaEntity weaponEntity);
    float GetCrit(CoreEntity weaponEntity);
    float GetCritMultiplier(CoreEntity weaponEntity);
    float GetAccuracy(CoreEntity weaponEntity);
    /// <summary>
    /// Chance and multiplier are set together, though each has a getter of its own.
    /// </summary>
    void SetCrit(CoreEntity weaponEntity, float chance, float multiplier);
    void SetAccury(CoreEntity weaponEntity, float value);
    /// <summary>
    /// Works from balance values and a level without any weapon entity, so a level can be compared
    /// before a weapon has reached it.
    /// </summary>
    WeaponStatsConfig GetCompareStatsForLevel(WeaponBalanceValues weaponBalanceValues, int currentLevel);
}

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

/// <summary>
/// Makes separate entities for a consumable being dragged, one that is thrown and the stock that is
/// counted. The spawn systems take from the stock first and then ask for the thrown instance.
/// </summary>
public interface IConsumableFactory
{
    /// <summary>
    /// Takes no duration, radius or damage, in contrast to CreateConsumableInstance.
    /// </summary>
    CoreEntity CreateDraggedConsumableInstance(
        CoreContext coreContext,
        Vector2 position,
        MouldProperty resource,
        TemplateId templateId,
        int dragId
    );

    /// <summary>Makes the grenade or flare that is thrown.</summary>
    CoreEntity CreateConsumableInstance(
        CoreContext coreContext,
        MetaContext metaContext,
        Vector2 position,
        PriorityType baitPriorityType,
        int duration,
        float initialDamage,
        DamageTargetType initialDamageTargetType,
        float areaOfEffectRadius,
        float tickDamage,
        DamageTargetType tickDamageTargetType,
        int tickInterval,
        TemplateId projectileTemplateId,
        string resourcePath,
        bool canDamageFlying,
        TemplateId effectTemplateId
    );

    /// <summary>Makes the player's stock of one kind of consumable.</summary>
    CoreEntity CreateConsumable(
        CoreContext coreContext,
        MetaContext metaContext,
        TemplateId templateId,
        ConsumableSlotId slotId,
        int amount
    );

    /// <summary>
    /// UpgradeConsumableSystem calls this once the price has been debited, so a failure here would
    /// come after the payment.
    /// </summary>
    void UpgradeConsumable(CoreContext coreContext, MetaContext metaContext, ConsumableClass consumableClass);
}

public interface IConsumableSlotFactory
{
    CoreEntity Create(
        CoreContext coreContext,
        MetaContext metaContext,
        ConsumableSlotId consumableSlotId,
        ConsumableClass consumableClass
    );
}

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
