/*
 * Reports unit upgrades and training queues that the player rushes, reading the details from the
 * core and meta contexts when the command arrives.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordRushUnitUpgradeSystem), typeof(RecordRushUnitTrainingQueueSystem))]
public sealed partial class UnitsTrackingFeature : Feature;

sealed class RecordRushUnitUpgradeSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ITracking tracking
) : TrackCommandSystem(commands, CommandMatcher.RushUnitUpgradeCommand)
{
    /// <summary>
    /// Upgrades already marked for destruction are left out, so that a finished one isn't taken for
    /// the running one.
    /// </summary>
    readonly IGroup<CoreEntity> upgrades = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.UnitUpgrade).NoneOf(CoreMatcher.Destroy)
    );

    protected override void Track(CommandEntity command)
    {
        // With no upgrade running, nothing is recorded. A main target that is missing or has no
        // level is reported as level 0.
        if (upgrades.FirstOrDefault() is { } running)
            tracking.RecordFinishUnitUpgrade(
                meta.Balance.GetUnit(running.UnitUpgrade.CurrentUnitTemplateId).upgradeConfig.upgradeTemplateId,
                core.MainTargetEntity is { HasLevel: true } home ? home.Level.Value : 0,
                rushed: true
            );
    }
}

sealed class RecordRushUnitTrainingQueueSystem(CommandContext commands, MetaContext meta, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.RushFinishUnitTrainingCommand)
{
    protected override void Track(CommandEntity command)
    {
        // A queue without total rush costs has no gem price to report, so it is skipped.
        if (meta.UnitTrainingQueueEntity is { HasUnitsTotalRushCosts: true } queue)
            tracking.RecordRushUnitTrainingQueue(queue.UnitsTotalRushCosts.Value.currency.gem);
    }
}
