namespace Wrenfield.Dunmarrow.Diorama;

public interface IWeaponInventoryService
{
    bool IsEquipped(MetaEntity weaponEntity);
    void MoveWeaponToInventory(CommandContext commandContext, MetaEntity weaponEntity);
    void EquipWeaponToSurvivor(CommandContext commandContext, MetaEntity survivorEntity, MetaEntity weaponEntity);

    /// <summary>Whether a weapon of its type and a higher level lies unused.</summary>
    bool IsBetterWeaponAvailable(MetaContext metaContext, MetaEntity weaponEntity);

    /// <summary>Empty if none of the survivor's type lies unused.</summary>
    MetaEntityId GetBestUnequippedWeapon(MetaContext metaContext, MetaEntity survivorEntity);
    bool HasAnyUnequippedWeapon(MetaContext metaContext, WeaponType weaponType);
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
                && (best is null || weapon.TotalWeaponLevel.Value >= best.TotalWeaponLevel.Value)
            )
                best = weapon;
        }
        return best;
    }
}
