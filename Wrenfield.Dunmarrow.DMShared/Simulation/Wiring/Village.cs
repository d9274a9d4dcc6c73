/*
 * Adds the season, building, harvest and requirement services to SimulationServices, all null
 * until set.
 */
namespace Wrenfield.Dunmarrow.DMShared;

#pragma warning disable CS8618 // A service without a class yet stays empty.

public sealed partial record SimulationServices
{
    public ISeasonService SeasonService { get; init; }
    public IBuildCostService BuildCostService { get; init; }
    public IBuildTimeService BuildTimeService { get; init; }
    public IBuildingIndexService BuildingIndexService { get; init; }
    public IBuildingModificationService BuildingModificationService { get; init; }
    public IBuildingFactory BuildingFactory { get; init; }
    /// <summary>
    /// The type arguments tie the factory to the core context; a factory for another entity type
    /// does not fit this property.
    /// </summary>
    public IBuildingPrototypeFactory<CoreEntity, CoreContext> BuildingPrototypeFactory { get; init; }
    public IHarvestService HarvestService { get; init; }
    public IRequirementService RequirementService { get; init; }
}
