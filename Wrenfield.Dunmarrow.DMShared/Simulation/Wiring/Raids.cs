/*
 * Adds the raid, unit training, upgrade and trained-unit spawning services to SimulationServices,
 * each null until the caller sets it.
 */
namespace Wrenfield.Dunmarrow.DMShared;

#pragma warning disable CS8618 // A service without a class yet stays empty.

public sealed partial record SimulationServices
{
    public IRaidService RaidService { get; init; }
    public IUnitTrainingService UnitTrainingService { get; init; }
    public IUnitUpgradeService UnitUpgradeService { get; init; }
    public ITrainedUnitSpawnService TrainedUnitSpawnService { get; init; }
}
