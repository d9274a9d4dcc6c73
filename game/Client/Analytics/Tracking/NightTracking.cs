/*
 * Reports how nights begin and end. Starts and wins take two steps, since their data arrives at
 * different times: a first system parks what is known on a UI entity, and a later one completes
 * and reports it. The start waits for the server's response, and the win for the reward reply with
 * the loot. A lost night has no loot to wait for and is reported straight from the statistics.
 * Parked entities are marked for destruction once used, so that they do not feed a second report.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        TrackStartNightResponseCommandSystem
        RecordStartNightSystem
        """
)]
public sealed partial class TrackingStartNightFeature : Feature;

/// <summary>Keeps what the player chose until the server has let the night begin.</summary>
sealed class TrackStartNightResponseCommandSystem(
    UIContext ui,
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    IStoryService stories
) : TrackCommandSystem(commands, CommandMatcher.StartNightCommand)
{
    /// <summary>
    /// Survivors who are available for the night at the moment the start command is tracked. The
    /// group follows the entities, so its content must be copied when it is needed.
    /// </summary>
    readonly IGroup<CoreEntity> fighters = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.AvailableForNight)
    );

    protected override void Track(CommandEntity command)
    {
        var start = command.StartNightCommand;
        // Without an ammo consumption component the costs are counted as 0 ammo.
        var costs = Costs.Ammo(core.HasAmmoConsumption ? core.AmmoConsumption.Value : 0);
        // Replace overwrites a start still waiting for its response, so the latest choice wins.
        // The survivor ids are copied and freed of duplicates here, because the group may have
        // changed by the time the response arrives.
        ui.ReplaceTrackingStartNight(
            [.. fighters.Select(fighter => fighter.Survivor.SurvivorId).Distinct()],
            start.TemplateId,
            start.DifficultyIndex,
            start.BuyResources ? wallet.GetBuyResourcesCosts(meta, costs) : costs,
            start.BuyResources,
            stories.GetCurrentStoryType(meta, core)
        );
    }
}

/// <summary>
/// Joins the parked choice with the server's night id. Village income, power ratings and the
/// economy snapshot are read now, when the response comes, not when the player pressed start.
/// </summary>
sealed class RecordStartNightSystem(
    CommandContext commands,
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    ITracking tracking,
    ISurvivorService survivors,
    IPlayerEconomyService economy,
    IPowerRatingService ratings,
    IStoryService stories
) : TrackCommandSystem(commands, CommandMatcher.StartNightResponseCommand)
{
    protected override void Track(CommandEntity command)
    {
        // A response with no parked start has nothing to be joined with and is ignored.
        if (ui.TrackingStartNightEntity is not { } pending)
            return;

        // Marked before the checks below, so that a start whose difficulty cannot be found does
        // not linger and get paired with a later response.
        pending.IsDestroy = true;
        var (start, balance) = (pending.TrackingStartNight, meta.Balance);
        var id = command.StartNightResponseCommand.value.nightInfo.id;
        var night = balance.TryGetNight(id);
        // An index outside the list gives the default value instead of an exception. With three
        // difficulties the valid indices are 0 to 2, and 3 finds none, so no event is sent.
        if (night.difficulties.ElementAtOrDefault(start.DifficultyIndex) is not { } difficulty)
            return;

        // The required power range is the night's base range scaled by the difficulty: a
        // multiplier of 2 on a base of 100 to 150 reports 200 to 300.
        tracking.RecordStartNight(
            id,
            start.DifficultyIndex,
            [.. start.UsedSurvivorForNight.Select(survivor => survivors.GetTemplateForId(core, meta, survivor))],
            core.HasCurrentVillageStorageIncome ? core.CurrentVillageStorageIncome.Value.resource.ammo : 0,
            start.BuyResources,
            start.Costs,
            ratings.CalculateVillageTotalPowerRating(core, meta, core.VillageEntity!.id, balance),
            ratings.GetNotDestroyedBuildingsTotalPowerRating(core),
            ratings.GetSurvivorAvailableForNightTotalPowerRating(core, meta, balance),
            ratings.GetEquippedWeaponsTotalPowerRating(core, meta, balance),
            difficulty.powerRatingMultiplier * night.powerRatingBase.powerRatingRequirementMin,
            difficulty.powerRatingMultiplier * night.powerRatingBase.powerRatingRequirementMax,
            stories.GetCurrentStoryType(meta, core),
            economy.CreateSnapshot(core)
        );
    }
}

[Children(
    """
        TrackNightWinSystem
        TrackNightWinLootSystem
        RecordNightWinSystem
        RecordFinishNightTenOnTrackingNightWinSystem
        RecordFinishActualFirstNightInTutorialOnTrackingNightWinSystem
        DestroyFlagTrackingNightWinSystem
        """
)]
public sealed partial class TrackingNightWinFeature : Feature;

/// <summary>A won night is reported with its loot, which the server sends a little later.</summary>
sealed class TrackNightWinSystem(UIContext ui, StatisticsContext statistics)
    : TrackAtOnceSystem<StatisticsEntity, StatisticsContext>(statistics, StatisticsMatcher.NightResult)
{
    /// <summary>
    /// The result is copied to the UI entity because the loot comes in a separate reply. Lost
    /// nights are left to RecordNightLooseSystem.
    /// </summary>
    protected override void Track(StatisticsEntity entity)
    {
        var night = entity.NightResult;
        if (night.Won)
            ui.ReplaceTrackingNightWin(
                night.NightId,
                night.LostSurvivors,
                night.LostBuildings,
                night.SpawnedUnitTypes,
                night.UsedConsumables,
                night.KilledUnits,
                night.KilledUnitsRatio,
                night.UsedAutoPlay,
                night.AutoPlayActivePercentage,
                night.UserSurvivorSwaps,
                night.PowerRating
            );
    }
}

sealed class TrackNightWinLootSystem(UIContext ui, CommandContext commands)
    : TrackCommandSystem(commands, CommandMatcher.RewardResponseCommand)
{
    // Only the first reply after a won night holds its loot. A second one before the event has gone out belongs to
    // something else.
    protected override void Track(CommandEntity command)
    {
        // The reward reply also answers other requests, so it is taken as night loot just when a
        // won night is waiting without any.
        if (ui.TrackingNightWinEntity is { HasTrackingNightWinLoot: false } pending)
            pending.AddTrackingNightWinLoot(command.RewardResponseCommand.value.LootsDeprecated);
    }
}

/// <summary>
/// Matches when both the result and the loot are present, which holds the event back until the
/// reward reply has been added.
/// </summary>
sealed class RecordNightWinSystem(
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    ITracking tracking,
    IRewardLootService rewardLootService,
    IPlayerEconomyService economy
)
    : TrackEachFrameSystem<UIEntity, UIContext>(
        ui,
        UIMatcher.AllOf(UIMatcher.TrackingNightWin, UIMatcher.TrackingNightWinLoot)
    )
{
    protected override void Track(UIEntity entity)
    {
        var night = entity.TrackingNightWin;
        // This is the night's base range, with no difficulty multiplier applied, unlike the range
        // sent at the start.
        var required = meta.Balance.TryGetNight(night.NightId).powerRatingBase;
        tracking.RecordNightWin(
            rewardLootService,
            night.NightId,
            night.LostSurvivors,
            night.LostBuildings,
            night.UsedConsumables,
            entity.TrackingNightWinLoot.Loots,
            night.KilledUnits,
            night.KilledUnitsRatio,
            night.SpawnedUnitTypes,
            night.UsedAutoPlay,
            night.AutoPlayActivePercentage,
            night.UserSurvivorSwaps,
            night.PowerRating,
            required.powerRatingRequirementMin,
            required.powerRatingRequirementMax,
            economy.CreateSnapshot(core)
        );
    }
}

/// <summary>
/// Needs just the won night and not its loot, so the milestone does not wait for the reward reply.
/// </summary>
sealed class RecordFinishNightTenOnTrackingNightWinSystem(UIContext ui, CoreContext core, IAnalytics analytics)
    : TrackEachFrameSystem<UIEntity, UIContext>(ui, UIMatcher.TrackingNightWin)
{
    protected override void Track(UIEntity entity)
    {
        if (core is { HasDate: true, Date.Day: 9 })
            analytics.RecordFinishNightTen();
    }
}

/// <summary>
/// Sent when a night is won during the tutorial while the date's day is 1. Outside the tutorial the
/// same day gives no milestone.
/// </summary>
sealed class RecordFinishActualFirstNightInTutorialOnTrackingNightWinSystem(
    UIContext ui,
    CoreContext core,
    TutorialContext tutorial,
    IAnalytics analytics
) : TrackEachFrameSystem<UIEntity, UIContext>(ui, UIMatcher.TrackingNightWin)
{
    protected override void Track(UIEntity entity)
    {
        if (tutorial.IsTutorial && core is { HasDate: true, Date.Day: 1 })
            analytics.RecordFinishFirstActualNightInTutorial();
    }
}

/// <summary>
/// Uses the same match as RecordNightWinSystem, so a win still waiting for its loot is kept. It has
/// to run after that system, or the win would be marked before it is reported.
/// </summary>
sealed class DestroyFlagTrackingNightWinSystem(UIContext ui)
    : TrackEachFrameSystem<UIEntity, UIContext>(
        ui,
        UIMatcher.AllOf(UIMatcher.TrackingNightWin, UIMatcher.TrackingNightWinLoot)
    )
{
    protected override void Track(UIEntity entity) => entity.IsDestroy = true;
}

[Children(
    """
        RecordNightLooseSystem
        """
)]
public sealed partial class TrackingNightLooseFeature : Feature;

/// <summary>
/// Reads the statistics entity directly and never parks anything on the UI context, as the event
/// contains no loot.
/// </summary>
sealed class RecordNightLooseSystem(
    StatisticsContext statistics,
    CoreContext core,
    MetaContext meta,
    ITracking tracking,
    IPlayerEconomyService economy
) : TrackEachFrameSystem<StatisticsEntity, StatisticsContext>(statistics, StatisticsMatcher.NightResult)
{
    protected override void Track(StatisticsEntity entity)
    {
        var night = entity.NightResult;
        if (night.Won)
            return;

        var required = meta.Balance.TryGetNight(night.NightId).powerRatingBase;
        tracking.RecordNightLoose(
            night.NightId,
            night.LostSurvivors,
            night.LostBuildings,
            night.UsedConsumables,
            night.KilledUnits,
            night.KilledUnitsRatio,
            night.SpawnedUnitTypes,
            night.UsedAutoPlay,
            night.AutoPlayActivePercentage,
            night.UserSurvivorSwaps,
            night.PowerRating,
            required.powerRatingRequirementMin,
            required.powerRatingRequirementMax,
            economy.CreateSnapshot(core)
        );
    }
}
