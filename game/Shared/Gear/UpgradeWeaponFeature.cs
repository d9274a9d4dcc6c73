/*
 * Handles the commands that start a weapon upgrade and that create a weapon in the saved state.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(UpgradeWeaponCommandSystem))]
public sealed partial class UpgradeWeaponFeature : Feature;

[Children(typeof(CreateWeaponSystem))]
public sealed partial class WeaponCommandFeature : Feature;

sealed class UpgradeWeaponCommandSystem(
    CommandContext commands,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.UpgradeWeaponCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // An unknown weapon, one without costs and one already being upgraded all fail the
        // pattern. Levels are compared after that, so a weapon at level 5 of 5 is refused as well.
        if (
            meta.TryGetEntityWithId(command.UpgradeWeaponCommand.EntityId)
                is not { HasWeaponUpgradeCosts: true, IsWeaponBeingUpgraded: false } weapon
            || weapon.TotalWeaponLevel.Value >= weapon.MaxWeaponUpgradeLevel.Value
        )
            log.Refused(command, "the weapon can't be upgraded");
        else if (wallet.TryPay(weapon.WeaponUpgradeCosts.Costs, command, log))
            weapon.IsWeaponBeingUpgraded = true;
    }
}

sealed class CreateWeaponSystem(CommandContext commands, MetaContext meta, IWeaponFactory weapons)
    : CommandSystem(commands, CommandMatcher.CreateWeaponCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        weapons.CreateMetaWeapon(
            meta,
            command.CreateWeaponCommand.WeaponTemplateId,
            command.CreateWeaponCommand.WeaponId,
            meta.Balance
        );
}
