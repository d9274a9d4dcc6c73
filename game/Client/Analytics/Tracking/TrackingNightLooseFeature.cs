/*
 * Reports a lost night once a frame, straight from NightResult. A won night is skipped here,
 * because its report has to wait for loot and takes a path of its own.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordNightLooseSystem))]
public sealed partial class TrackingNightLooseFeature : Feature;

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

        // The power range that the night asks for isn't part of the result, so it is read from the
        // balance by night id. The economy snapshot shows the state when this runs, not when the
        // result was added.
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
