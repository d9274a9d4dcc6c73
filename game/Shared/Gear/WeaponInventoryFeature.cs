/*
 * Carries out the commands that dismantle, move, equip and unequip weapons. Each takes its ids
 * from the command, looks up the weapon and changes its holder through Armoury or
 * IWeaponEquipService, while a dismantled weapon is marked for destruction. Move and equip
 * commands that cannot be met go to the log and change no holder. The hints about better weapons
 * depend on who holds what, so their system is listed after the one that equips.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(FlagWeaponWithDestroyOnRemoveDismantledWeaponCommandSystem))]
public sealed partial class WeaponDismantleFeature : Feature;

[Children(
    typeof(MoveWeaponSystem),
    typeof(UnequipWeaponSystem),
    typeof(EquipWeaponSystem),
    typeof(UpdateIsBetterWeaponAvailableOnWeaponEquippedSystem)
)]
public sealed partial class WeaponInventoryFeature : Feature;

sealed class FlagWeaponWithDestroyOnRemoveDismantledWeaponCommandSystem(
    CommandContext commands,
    MetaContext meta,
    CoreContext core,
    ILog log
) : CommandSystem(commands, CommandMatcher.RemoveDismantledWeaponCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var id = command.RemoveDismantledWeaponCommand.WeaponId;
        // A missing owned weapon skips only this assignment; the fighting one is still looked up
        // and passed on.
        log.Require(command, meta.TryGetEntityWithWeapon(id))?.IsDestroy = true;
        Armoury.Discard(core.TryGetEntityWithSurvivorWeapon(id));
    }
}

/// <summary>A weapon that another survivor holds is traded for the one the target holds.</summary>
sealed class MoveWeaponSystem(CommandContext commands, MetaContext meta, Armoury armoury, ILog log)
    : CommandSystem(commands, CommandMatcher.MoveWeaponCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var targetId = command.MoveWeaponCommand.TargetSurvivorEntityId;
        if (
            armoury.FindWeapon(command.MoveWeaponCommand.WeaponEntityId) is not { } weapon
            || !armoury.CanBeArmed(targetId)
        )
        {
            log.Refused(command, armoury.WhyNot(targetId));
            return;
        }

        // Giver and held weapon are read before the first Equip, because that call changes who
        // holds what. If A holds a sword and B a bow, moving the sword to B hands the bow to A.
        var giverId = weapon.HasEquippedBy ? weapon.EquippedBy.Value : MetaEntityId.Empty;
        var held = meta.TryGetEntityWithEquippedBy(targetId);
        armoury.Equip(weapon, targetId);
        // There is no trade back when the target held nothing, this very weapon or one marked for
        // destruction, or when the giver cannot be armed.
        if (held is { IsDestroy: false } && held != weapon && armoury.CanBeArmed(giverId))
            armoury.Equip(held, giverId);

        if (command.MoveWeaponCommand.SendBackendEvent)
            Commands.CreateEntity().AddEquipWeaponBackendCommand(weapon.id, targetId);
    }
}

sealed class UnequipWeaponSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IWeaponEquipService equipment,
    ILog log
) : CommandSystem(commands, CommandMatcher.UnequipWeaponClientCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // The pattern also fails on null, so a missing weapon or one that nobody holds never
        // reaches the service.
        if (
            log.Require(command, meta.TryGetEntityWithId(command.UnequipWeaponClientCommand.WeaponEntityId)) is
            { HasWeapon: true, HasEquippedBy: true } weapon
        )
            equipment.UnequipWeapon(meta, core, weapon.id);
    }
}

sealed class EquipWeaponSystem(CommandContext commands, Armoury armoury, ILog log)
    : CommandSystem(commands, CommandMatcher.EquipWeaponClientCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var equip = command.EquipWeaponClientCommand;
        if (armoury.FindWeapon(equip.WeaponEntityId) is { } weapon && armoury.CanBeArmed(equip.SurvivorEntityId))
            armoury.Equip(weapon, equip.SurvivorEntityId);
        else
            log.Refused(command, armoury.WhyNot(equip.SurvivorEntityId));
    }
}

sealed class UpdateIsBetterWeaponAvailableOnWeaponEquippedSystem(CommandContext commands, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.EquipWeaponClientCommand)
{
    /// <summary>
    /// Runs for a refused equip command as well, since it doesn't look at the outcome.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) => WeaponEquipService.UpdateBetterWeaponHints(meta);
}
