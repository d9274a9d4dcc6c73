namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// Gives survivors their weapons. Each weapon has two entities: one in Meta, which the account owns, and one in Core,
/// which fights.
/// </summary>
public sealed class Armoury(
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    IWeaponEquipService equipment,
    IWeaponFactory weapons,
    IPhysicsService physics
)
{
    public MetaEntity? FindWeapon(MetaEntityId id) =>
        meta.TryGetEntityWithId(id) is { HasWeapon: true, IsDestroy: false } owned ? owned : null;

    public bool CanBeArmed(MetaEntityId survivorId) =>
        meta.TryGetEntityWithId(survivorId) is { HasSurvivorTemplate: true } && !HasFallen(survivorId);

    public string WhyNot(MetaEntityId survivorId) =>
        HasFallen(survivorId)
            ? "Equip weapon to survivor that is flagged Dead or Destroyed!"
            : "no such weapon or survivor";

    /// <summary>Whatever the survivor held goes back to the inventory.</summary>
    public void Equip(MetaEntity owned, MetaEntityId survivorId)
    {
        if (meta.TryGetEntityWithEquippedBy(survivorId) is { } held && held != owned)
            equipment.UnequipWeapon(meta, core, held.id);
        owned.ReplaceEquippedBy(survivorId);

        var weapon = core.TryGetEntityWithSurvivorWeapon(owned.Weapon.Value);
        if (core.TryGetEntityWithActiveSurvivor(survivorId) is not { } survivor)
        {
            Discard(weapon);
            return;
        }

        if (core.WeaponOf(survivor) is { } old && old != weapon)
            Discard(old);
        if (weapon is { IsDestroy: false })
        {
            weapon.ReplaceEquippedBy(survivor.id);
            weapon.ReplaceDependency(survivor.id);
            weapon.ReplaceChildOf(survivor.id);
        }
        else
        {
            Discard(weapon);
            weapon = weapons.CreateEquippedSurvivorWeapon(
                core,
                meta,
                stats,
                survivor.id,
                owned.WeaponTemplate.Value,
                owned.Weapon.Value
            );
        }
        if (survivor.HasTransform)
            physics.ReplaceTransform(core, weapon, survivor.Transform.Value);

        // Without the new height its shots would leave from the ground until the survivor changes his post.
        if (survivor.HasHeight)
            weapon.ReplaceHeight(survivor.Height.Value);
    }

    bool HasFallen(MetaEntityId survivorId) =>
        core.TryGetEntityWithActiveSurvivor(survivorId) is { IsDead: true } or { IsDestroy: true };

    /// <summary>
    /// Destroys a weapon. Its keys are freed at once, so that a new one can be made in the same tick.
    /// </summary>
    public static void Discard(CoreEntity? weapon)
    {
        if (weapon is null)
            return;

        if (weapon.HasEquippedBy)
            weapon.RemoveEquippedBy();
        if (weapon.HasSurvivorWeapon)
            weapon.RemoveSurvivorWeapon();
        weapon.IsDestroy = true;
    }
}
