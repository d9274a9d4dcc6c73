/*
 * Reports weapon upgrades and paid rushes of a survivor's recovery. Both react to the player's
 * command at once, while the weapon still has its old level and the survivor is still recovering.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordUpgradeWeaponInitializeSystem))]
public sealed partial class TrackingUpgradeWeaponFeature : Feature;

sealed class RecordUpgradeWeaponInitializeSystem(CommandContext commands, MetaContext meta, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.UpgradeWeaponCommand)
{
    protected override void Track(CommandEntity command)
    {
        // The level reported is the one the upgrade leads to: a weapon at level 3 is reported with
        // 4, next to the costs it holds for that step.
        if (
            meta.TryGetEntityWithId(command.UpgradeWeaponCommand.EntityId) is
            { HasWeaponTemplate: true, HasLevel: true, HasWeaponUpgradeCosts: true } weapon
        )
            tracking.RecordWeaponUpgrade(
                weapon.WeaponTemplate.Value,
                weapon.Level.Value + 1,
                weapon.WeaponUpgradeCosts.Costs
            );
    }
}

[Children(typeof(RecordRushRecoverSurvivorInitializeSystem))]
public sealed partial class TrackingRecoverSurvivorFeature : Feature;

sealed class RecordRushRecoverSurvivorInitializeSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ITracking tracking,
    ICurrenciesAndResourcesService wallet
) : TrackCommandSystem(commands, CommandMatcher.RushRecoverSurvivorCommand)
{
    protected override void Track(CommandEntity command)
    {
        var id = command.RushRecoverSurvivorCommand.SurvivorTemplateId;
        // A survivor with no recovery running, or one whose recovery is ready, has nothing to
        // rush.
        if (
            meta.TryGetEntityWithSurvivorTemplate(id)
            is not { HasRecoveryGameTimes: true, IsRecoveryReady: false } survivor
        )
            return;

        // Read once, so that the time reported and the cost worked out from it belong together.
        var now = core.GameTime.Value;
        tracking.RecordRushRecoverSurvivor(
            id,
            now,
            wallet.GetRequiredCostForRushRecoverSurvivor(survivor.RecoveryGameTimes.EndRecoveryGameTime, now, meta)
        );
    }
}
