/*
 * Adds the raid and unit services to the shared service record: those that need CoreContext are
 * built on first read, the others together with the record, and an init value replaces any of
 * these defaults.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed partial record SimulationServices
{
    public IRaidService RaidService
    {
        get => field ??= new RaidService(CoreContext);
        init;
    }
    public IUnitTrainingService UnitTrainingService
    {
        get => field ??= new UnitTrainingService(CoreContext);
        init;
    }
    public IUnitUpgradeService UnitUpgradeService { get; init; } = new UnitUpgradeService();
    public ITrainedUnitSpawnService TrainedUnitSpawnService { get; init; } = new TrainedUnitSpawnService();
}
