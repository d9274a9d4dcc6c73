/*
 * Wires the board, its spatial indexes and the services that search it. The first read of
 * PhysicsService starts a chain: it reads both quad trees, these read GameBoardConfig, and that
 * reads the grid from the balance values. BalanceValuesProvider must therefore be able to deliver
 * values before anything spatial is used.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed partial record SimulationServices
{
    public GameBoardConfig GameBoardConfig
    {
        get => field ??= GameBoardConfig.CreateDefault(BalanceValuesProvider.Get().GetGrid());
        init;
    }
    public IGameTimeService GameTimeService { get; init; } = new GameTimeService();
    public IPhysicsService PhysicsService
    {
        get => field ??= new PhysicsService(EntityBoundsTree, BuildingGridTree);
        init;
    }
    public IGridSpaceService GridSpaceService
    {
        get => field ??= new GridSpaceService(BuildingGridTree);
        init;
    }
    public IGridSpaceProvider GridSpaceProvider
    {
        get => field ??= new GridSpaceProvider(MetaContext);
        init;
    }
    public IGameBoardTransformService GameBoardTransformService { get; init; } = new GameBoardTransformService();
    /// <summary>
    /// PhysicsService and GridSpaceService hold this same tree, so a building entered in it is
    /// visible to both. A second tree would let the two disagree about which ground is taken.
    /// </summary>
    public IQuadTree<CoreEntity> BuildingGridTree
    {
        get => field ??= GameBoardConfig.CreateBuildingGrid();
        init;
    }
    public IQuadTree<CoreEntity> EntityBoundsTree
    {
        get => field ??= GameBoardConfig.CreateBoundsGrid();
        init;
    }
    /// <summary>
    /// Returns the very tree that EntityBoundsTree holds, only typed as read-only, so readers see
    /// later changes.
    /// </summary>
    public IQuadTreeReadOnly<CoreEntity> EntityBoundsTreeReadOnly => EntityBoundsTree;
    public IPathfindingService PathfindingService { get; init; } = new PathfindingService();
    public IIntegrationFieldGenerator IntegrationFieldGenerator { get; init; } = new IntegrationFieldGenerator();
    public IFlowFieldGenerator FlowFieldGenerator { get; init; } = new FlowFieldGenerator();
    public ICostFieldCostsService CostFieldCostsService { get; init; } = new CostFieldCostsService();
    public ISpawnNodeService SpawnNodeService { get; init; } = new SpawnNodeService();
    public ITargetService TargetService { get; init; } = new TargetService();
    public IPathProvider PathProvider
    {
        get => field ??= new SurvivorPathProvider(UtcTimeService);
        init;
    }
}
