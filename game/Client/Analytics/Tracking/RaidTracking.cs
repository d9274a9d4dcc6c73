/*
 * Turns raid and unit commands into calls on ITracking. Each system names the matcher that wakes
 * it, and its Track override gathers the figures from the contexts at that moment, so a report
 * depends on what those contexts still hold when the system runs. A missing optional figure is
 * sent as 0, while a missing raid, running upgrade or priced training queue means that nothing is
 * sent. The two features only list the systems that belong to them.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        RecordFindMatchSystem
        RecordStartRaidSystem
        RecordEndRaidSystem
        """
)]
public sealed partial class RaidTrackingFeature : Feature;

sealed class RecordFindMatchSystem(
    CommandContext commands,
    MetaContext meta,
    CoreContext core,
    ICurrenciesAndResourcesService wallet,
    ITracking tracking
) : TrackCommandSystem(commands, CommandMatcher.FindMatchCommand)
{
    protected override void Track(CommandEntity command)
    {
        var search = command.FindMatchCommand;
        // Only the ammo part of the match price is reported; the wallet works the price out from
        // the command's two flags.
        tracking.RecordFindMatch(
            wallet.GetCorrespondingRaidMatchCosts(meta, core, search.Reroll, search.BuyResources).resource.ammo,
            meta.HasCurrentUnitStorage ? meta.CurrentUnitStorage.Value : 0,
            core.HasMaxUnitStorage ? core.MaxUnitStorage.Value : 0,
            search.Reroll,
            search.BuyResources
        );
    }
}

sealed class RecordStartRaidSystem(CommandContext commands, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.StartPendingRaidCommand)
{
    protected override void Track(CommandEntity command) => tracking.RecordStartRaid();
}

sealed class RecordEndRaidSystem(StatisticsContext statistics, CoreContext core, ITracking tracking)
    : TrackEachFrameSystem<StatisticsEntity, StatisticsContext>(statistics, StatisticsMatcher.RaidResult)
{
    protected override void Track(StatisticsEntity entity)
    {
        // A result without a started raid is dropped. A started raid must carry its resource
        // totals and unit count, because they are read below without a check.
        if (core.RaidEntity is not { HasRaidStarted: true } raid)
            return;

        // Loot is what has left the village: with 500 wood in total and 180 remaining, 320 is
        // reported.
        var (result, loot) = (
            entity.RaidResult.Value,
            raid.TotalRaidResources.Value - raid.RemainingTotalRaidResources.Value
        );
        tracking.RecordFinishRaid(
            result.successful,
            raid.HasRaidVillageDestroyRate ? raid.RaidVillageDestroyRate.Value : 0,
            loot.wood,
            loot.food,
            loot.stone,
            loot.ammo,
            raid.HasRaidStarsEarned ? raid.RaidStarsEarned.Value : 0,
            raid.TotalRaidUnits.Value,
            unitsDeployed: result.spawnedUnits?.Count ?? 0,
            unitsLost: result.lostUnits?.Count ?? 0
        );
    }
}

[Children(
    """
        RecordRushUnitUpgradeSystem
        RecordRushUnitTrainingQueueSystem
        """
)]
public sealed partial class UnitsTrackingFeature : Feature;

sealed class RecordRushUnitUpgradeSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ITracking tracking
) : TrackCommandSystem(commands, CommandMatcher.RushUnitUpgradeCommand)
{
    /// <summary>
    /// Upgrades already marked with Destroy are kept out, so a finished one isn't taken for the
    /// running one.
    /// </summary>
    readonly IGroup<CoreEntity> upgrades = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.UnitUpgrade).NoneOf(CoreMatcher.Destroy)
    );

    protected override void Track(CommandEntity command)
    {
        // The command isn't consulted, so the first upgrade in the group counts as the rushed one.
        // The template reported is the one the unit turns into, not its current one.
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
        // Only the gem share of the queue's total rush cost is sent.
        if (meta.UnitTrainingQueueEntity is { HasUnitsTotalRushCosts: true } queue)
            tracking.RecordRushUnitTrainingQueue(queue.UnitsTotalRushCosts.Value.currency.gem);
    }
}
