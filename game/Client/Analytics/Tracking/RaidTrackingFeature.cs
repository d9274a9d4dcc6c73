/*
 * Reports the course of a raid to ITracking: the search for a match, the start and the result. The
 * search and the start are driven by commands, the end by a RaidResult in the statistics context
 * combined with the raid entity in the core context. Only the search system keeps state between
 * calls.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordFindMatchSystem), typeof(RecordStartRaidSystem), typeof(RecordEndRaidSystem))]
public sealed partial class RaidTrackingFeature : Feature;

sealed class RecordFindMatchSystem(
    CommandContext commands,
    MetaContext meta,
    CoreContext core,
    ICurrenciesAndResourcesService wallet,
    ITracking tracking
) : TrackCommandSystem(commands, CommandMatcher.FindMatchCommand)
{
    /// <summary>
    /// Holds the capacity seen at the latest search that wasn't a reroll, and stays 0 until there
    /// has been one.
    /// </summary>
    int ownStorage;

    protected override void Track(CommandEntity command)
    {
        var search = command.FindMatchCommand;

        // During another search a stranger's village is on the board, so the player's storage is still that of the
        // first search.
        if (!search.Reroll)
            ownStorage = core.HasMaxUnitStorage ? core.MaxUnitStorage.Value : 0;
        // If the first search saw a capacity of 60 and the core context shows 90 during a reroll,
        // 60 is still reported.
        tracking.RecordFindMatch(
            wallet.GetCorrespondingRaidMatchCosts(meta, core, search.Reroll, search.BuyResources).resource.ammo,
            meta.HasCurrentUnitStorage ? meta.CurrentUnitStorage.Value : 0,
            ownStorage,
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
        // The figures below belong to the raid entity, so a result is dropped unless that raid has
        // started.
        if (core.RaidEntity is not { HasRaidStarted: true } raid)
            return;

        // Subtracting what remains from the total gives the loot for each resource: 300 food less
        // 120 remaining is 180.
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
