using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Dunmarrow.Diorama;

public interface IWeaponInventoryService
{
    bool IsEquipped(MetaEntity weaponEntity);
    void MoveWeaponToInventory(CommandContext commandContext, MetaEntity weaponEntity);
    void EquipWeaponToSurvivor(CommandContext commandContext, MetaEntity survivorEntity, MetaEntity weaponEntity);

    /// <summary>Whether an unused weapon of the same type has a higher level.</summary>
    bool IsBetterWeaponAvailable(MetaContext metaContext, MetaEntity weaponEntity);

    /// <summary>Returns the best unused weapon of the survivor's type; empty if there is none.</summary>
    MetaEntityId GetBestUnequippedWeapon(MetaContext metaContext, MetaEntity survivorEntity);
    bool HasAnyUnequippedWeapon(MetaContext metaContext, WeaponType weaponType);
}

static class SpareWeapons
{
    /// <summary>
    /// Whether the player can do without a weapon: a survivor who carries it must find another of its type.
    /// </summary>
    public static bool CanSpare(
        this IWeaponInventoryService weapons,
        MetaContext meta,
        [NotNullWhen(true)] MetaEntity? weapon
    ) =>
        weapon is { HasWeapon: true }
        && (!weapons.IsEquipped(weapon) || weapons.HasAnyUnequippedWeapon(meta, weapon.WeaponType.Value));
}

public sealed class WeaponInventoryService : IWeaponInventoryService
{
    public bool IsEquipped(MetaEntity weaponEntity) => weaponEntity.HasEquippedBy;

    public void MoveWeaponToInventory(CommandContext commandContext, MetaEntity weaponEntity) =>
        commandContext.CreateEntity().AddMoveWeaponCommand(weaponEntity.id, MetaEntityId.Empty, true);

    public void EquipWeaponToSurvivor(
        CommandContext commandContext,
        MetaEntity survivorEntity,
        MetaEntity weaponEntity
    ) => commandContext.CreateEntity().AddMoveWeaponCommand(weaponEntity.id, survivorEntity.id, true);

    public bool IsBetterWeaponAvailable(MetaContext metaContext, MetaEntity weaponEntity) =>
        weaponEntity is { HasWeaponType: true, HasTotalWeaponLevel: true }
        && BestUnequipped(metaContext, weaponEntity.WeaponType.Value)?.TotalWeaponLevel.Value
            > weaponEntity.TotalWeaponLevel.Value;

    public MetaEntityId GetBestUnequippedWeapon(MetaContext metaContext, MetaEntity survivorEntity)
    {
        var type = metaContext
            .Balance.GetSurvivor(survivorEntity.SurvivorTemplate.TemplateId)
            .meta.equippableWeaponType;
        return BestUnequipped(metaContext, type)?.id ?? MetaEntityId.Empty;
    }

    public bool HasAnyUnequippedWeapon(MetaContext metaContext, WeaponType weaponType) =>
        BestUnequipped(metaContext, weaponType) is not null;

    static MetaEntity? BestUnequipped(MetaContext meta, WeaponType type)
    {
        MetaEntity? best = null;
        foreach (var weapon in meta.GetEntitiesWithWeaponType(type))
        {
            if (
                weapon is { HasWeapon: true, HasEquippedBy: false }
                && (best is null || Rank(weapon).CompareTo(Rank(best)) > 0)
            )
                best = weapon;
        }
        return best;

        // The server ranks weapons by the same rule. Of equal ones it takes the one that came last.
        static (int, int) Rank(MetaEntity weapon) => (weapon.TotalWeaponLevel.Value, weapon.Weapon.Value.value);
    }
}
