/*
 * Gives survivors their weapons and takes them away, and picks or recommends a weapon by type. The
 * two methods that work through commands leave the entities alone, while UnequipWeapon changes the
 * saved weapon and its fighting counterpart directly. Who holds what is stored on the weapon, in
 * EquippedBy, so a survivor's weapon is found by looking up the survivor's id. The type that a
 * survivor can use comes from its balance template.
 */
using System.Diagnostics.CodeAnalysis;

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

    void UnequipWeaponIfEquippedByAnyEntity(
        CommandContext commandContext,
        MetaContext metaContext,
        MetaEntityId weaponEntityId
    );

    /// <summary>Takes a survivor's weapon away at once, without a command.</summary>
    void UnequipWeapon(MetaContext metaContext, CoreContext coreContext, MetaEntityId weaponEntityId);

    MetaEntity? GetMatchingWeaponForSurvivor(MetaContext metaContext, MetaEntity survivor);
}

public sealed class WeaponEquipService : IWeaponEquipService
{
    public void ClientEquipWeaponToTargetIfExists(
        CommandContext commandContext,
        MetaContext metaContext,
        MetaEntityId weaponEntityId,
        MetaEntityId targetSurvivorEntityId
    )
    {
        // An unknown survivor ends the call without any command, so the weapon he would have
        // received stays where it is.
        if (metaContext.TryGetEntityWithId(targetSurvivorEntityId) is null)
            return;

        // The unequip command is created before the equip command, so that the old weapon is
        // released before the new one arrives.
        if (metaContext.TryGetEntityWithEquippedBy(targetSurvivorEntityId) is { } held)
            commandContext.CreateEntity().AddUnequipWeaponClientCommand(held.id);
        commandContext.CreateEntity().AddEquipWeaponClientCommand(weaponEntityId, targetSurvivorEntityId);
    }

    public void UnequipWeaponIfEquippedByAnyEntity(
        CommandContext commandContext,
        MetaContext metaContext,
        MetaEntityId weaponEntityId
    )
    {
        if (metaContext.TryGetEntityWithId(weaponEntityId) is { HasEquippedBy: true })
            commandContext.CreateEntity().AddUnequipWeaponClientCommand(weaponEntityId);
    }

    /// <summary>
    /// The saved weapon has to exist and be held by someone, as its link is removed without a
    /// check. Use UnequipWeaponIfEquippedByAnyEntity where that isn't certain.
    /// </summary>
    public void UnequipWeapon(MetaContext metaContext, CoreContext coreContext, MetaEntityId weaponEntityId)
    {
        var owned = metaContext.GetEntityWithId(weaponEntityId);
        owned.RemoveEquippedBy();
        // The fighting weapon is found by the saved weapon's Weapon value and may not exist, in
        // which case releasing the saved one is all there is to do.
        if (coreContext.TryGetEntityWithSurvivorWeapon(owned.Weapon.Value) is not { } weapon)
            return;

        // Each component is tested by itself, because the weapon can be in any state when it is
        // taken: with a shot pending, the trigger pulled, or neither. What is left over would
        // still tie it to the survivor or the shot.
        if (weapon.HasEquippedBy)
            weapon.RemoveEquippedBy();
        if (weapon.HasChildOf)
            weapon.RemoveChildOf();
        if (weapon.HasDelayedShotFired)
            weapon.RemoveDelayedShotFired();
        if (weapon.HasShotFired)
            weapon.RemoveShotFired();
        if (weapon.HasPulledWeaponTriggerBy)
            weapon.RemovePulledWeaponTriggerBy();
        if (weapon.HasTransform)
            weapon.RemoveTransform();
        // The weapon no longer depends on its former owner but on the village. Without a village
        // the old dependency stays.
        if (coreContext.HasVillage)
            weapon.ReplaceDependency(coreContext.VillageEntity.id);
    }

    /// <summary>
    /// The weapon for a survivor: the one he holds, else a free one of his type, else another's.
    /// </summary>
    public MetaEntity? GetMatchingWeaponForSurvivor(MetaContext metaContext, MetaEntity survivor)
    {
        var held = metaContext.TryGetEntityWithEquippedBy(survivor.id);
        if (IsValidEquippedWeapon(held))
            return held;

        MetaEntity? found = null;
        var type = GetDefaultWeaponForSurvivor(metaContext, survivor).meta.equippableWeaponType;
        // A held weapon is remembered as a fallback and the search goes on, but the first free one
        // ends it. With A held, B free and C free the result is B; with A and C both held it is C,
        // the last one seen.
        foreach (var weapon in metaContext.GetEntitiesWithWeaponType(type))
        {
            if (!IsValidEquippedWeapon(weapon))
                continue;

            found = weapon;
            if (!weapon.HasEquippedBy)
                break;
        }
        return found;
    }

    /// <summary>The survivor's template, which says what type of weapon it can hold.</summary>
    public static SurvivorBalanceValues GetDefaultWeaponForSurvivor(MetaContext metaContext, MetaEntity survivor) =>
        metaContext.Balance.GetSurvivor(survivor.SurvivorTemplate.TemplateId);

    /// <summary>
    /// Null counts as invalid, and the attribute tells the compiler that a true result rules null
    /// out.
    /// </summary>
    public static bool IsValidEquippedWeapon([NotNullWhen(true)] MetaEntity? weapon) => weapon is { HasWeapon: true };

    /// <summary>Tells each armed survivor whether a free weapon of its type is rated higher than its own.</summary>
    internal static void UpdateBetterWeaponHints(MetaContext meta)
    {
        foreach (var survivor in meta.GetGroup(MetaMatcher.SurvivorTemplate))
        {
            // A survivor without a weapon is skipped, and his hint keeps its former value.
            if (meta.TryGetEntityWithEquippedBy(survivor.id) is not { } held)
                continue;

            // A held weapon without a rating counts as the lowest possible, so a free one with any
            // ordinary rating beats it.
            var rating = held.HasMetaPowerRating ? held.MetaPowerRating.Value : float.MinValue;
            var type = GetDefaultWeaponForSurvivor(meta, survivor).meta.equippableWeaponType;
            var isBetterAvailable = false;
            foreach (var weapon in meta.GetEntitiesWithWeaponType(type))
            {
                // One match is enough, and later weapons can't undo it. The comparison is strict:
                // at a rating of 50, a free weapon with 50 gives no hint and one with 51 does.
                isBetterAvailable |=
                    weapon is { HasWeapon: true, HasMetaPowerRating: true, HasEquippedBy: false }
                    && weapon.MetaPowerRating.Value > rating;
            }
            survivor.IsBetterWeaponAvailable = isBetterAvailable;
        }
    }
}
