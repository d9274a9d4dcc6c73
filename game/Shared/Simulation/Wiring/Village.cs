/*
 * Wires the services for buildings, harvests, ruins and seasons, each built at its first read.
 * BuildingFactory and BonusesService are the shared pieces: RuinService and BuildingSites get the
 * same instances of both, so ruins and building sites create buildings by the same rules.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed partial record SimulationServices
{
    public ISeasonService SeasonService
    {
        get => field ??= new SeasonService();
        init;
    }
    /// <summary>
    /// Cost, time and index are three interfaces of one class, yet each property creates its own
    /// BuildingPurchaseServices. State kept in one instance would not be seen through the other
    /// two, and replacing one leaves the others on their defaults.
    /// </summary>
    public IBuildCostService BuildCostService
    {
        get => field ??= new BuildingPurchaseServices();
        init;
    }
    public IBuildTimeService BuildTimeService
    {
        get => field ??= new BuildingPurchaseServices();
        init;
    }
    public IBuildingIndexService BuildingIndexService
    {
        get => field ??= new BuildingPurchaseServices();
        init;
    }
    public IBuildingModificationService BuildingModificationService
    {
        get => field ??= new BuildingModificationService();
        init;
    }
    public IBuildingFactory BuildingFactory
    {
        get => field ??= new BuildingFactory(CorePowerRatingStatService, PhysicsService, CostFieldCostsService);
        init;
    }
    public IBuildingPrototypeFactory<CoreEntity, CoreContext> BuildingPrototypeFactory
    {
        get => field ??= new BuildingPrototypeFactory(PhysicsService, BalanceValuesProvider);
        init;
    }
    public IHarvestService HarvestService
    {
        get => field ??= new HarvestService(Log);
        init;
    }
    public IRequirementService RequirementService
    {
        get => field ??= new RequirementService();
        init;
    }
    public IRuinService RuinService
    {
        get => field ??= new RuinService(CoreContext, MetaContext, StatContext, BuildingFactory, BonusesService);
        init;
    }
    /// <summary>
    /// The three objects from here on have no init accessor, so only their dependencies can be
    /// replaced.
    /// </summary>
    public BuildingGround BuildingGround => field ??= new(CoreContext, MetaContext, GridSpaceService, PhysicsService);
    public Production Production => field ??= new(CoreContext, MetaContext, BonusesService);
    public BuildingSites BuildingSites =>
        field ??= new(
            CoreContext,
            MetaContext,
            StatContext,
            CommandContext,
            BuildingFactory,
            BonusesService,
            CurrenciesAndResourcesService,
            Log
        );
}
