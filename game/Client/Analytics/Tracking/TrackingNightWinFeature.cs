/*
 * Reports won nights, joining two events that arrive apart. The night's result is copied to a
 * TrackingNightWin entity in the UI context, and the next reward reply adds its loot to that
 * entity. Once both parts are there, the full event goes out and the entity is flagged for
 * destruction. Two milestone systems watch the same entity but don't wait for the loot.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(TrackNightWinSystem),
    typeof(TrackNightWinLootSystem),
    typeof(RecordNightWinSystem),
    typeof(RecordFinishNightTenOnTrackingNightWinSystem),
    typeof(RecordFinishActualFirstNightInTutorialOnTrackingNightWinSystem),
    typeof(DestroyFlagTrackingNightWinSystem)
)]
public sealed partial class TrackingNightWinFeature : Feature;

/// <summary>A won night is reported with its loot, which the server sends a little later.</summary>
sealed class TrackNightWinSystem(UIContext ui, StatisticsContext statistics)
    : TrackAtOnceSystem<StatisticsEntity, StatisticsContext>(statistics, StatisticsMatcher.NightResult)
{
    protected override void Track(StatisticsEntity entity)
    {
        var night = entity.NightResult;
        // Lost nights leave no pending entity, so the systems that watch TrackingNightWin need no
        // check of their own. There is one such entity at a time: a win that still waits for loot
        // gives way to the next one.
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
        // With no won night pending the entity is null and the pattern fails, so other reward
        // replies pass by.
        if (ui.TrackingNightWinEntity is { HasTrackingNightWinLoot: false } pending)
            pending.AddTrackingNightWinLoot(command.RewardResponseCommand.value.LootsDeprecated);
    }
}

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
    /// <summary>
    /// The night's values are those copied when it ended, but the economy snapshot is taken now,
    /// after the loot reply has come in.
    /// </summary>
    protected override void Track(UIEntity entity)
    {
        var night = entity.TrackingNightWin;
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

sealed class RecordFinishNightTenOnTrackingNightWinSystem(UIContext ui, CoreContext core, IAnalytics analytics)
    : TrackEachFrameSystem<UIEntity, UIContext>(ui, UIMatcher.TrackingNightWin)
{
    protected override void Track(UIEntity entity)
    {
        // Day counts from 0, so 9 is the tenth day. It is read from the current date, not from the
        // night's result, so this must run before the date moves on.
        if (core is { HasDate: true, Date.Day: 9 })
            analytics.RecordFinishNightTen();
    }
}

sealed class RecordFinishActualFirstNightInTutorialOnTrackingNightWinSystem(
    UIContext ui,
    CoreContext core,
    TutorialContext tutorial,
    IAnalytics analytics
) : TrackEachFrameSystem<UIEntity, UIContext>(ui, UIMatcher.TrackingNightWin)
{
    protected override void Track(UIEntity entity)
    {
        // By the same count Day 1 is the second day. Day 0 of the tutorial doesn't count as an
        // actual night here.
        if (tutorial.IsTutorial && core is { HasDate: true, Date.Day: 1 })
            analytics.RecordFinishFirstActualNightInTutorial();
    }
}

sealed class DestroyFlagTrackingNightWinSystem(UIContext ui)
    : TrackEachFrameSystem<UIEntity, UIContext>(
        ui,
        UIMatcher.AllOf(UIMatcher.TrackingNightWin, UIMatcher.TrackingNightWinLoot)
    )
{
    /// <summary>
    /// It waits for both parts, as the report does, so a win without loot stays pending. An entity
    /// left behind would pair the next win with the old loot, since loot is added only where there
    /// is none.
    /// </summary>
    protected override void Track(UIEntity entity) => entity.IsDestroy = true;
}
