/*
 * Adds the board, space and pathfinding services to SimulationServices, with a default for each.
 * Those that depend on other properties are built on first read and kept. Reading PhysicsService,
 * for example, builds both trees, which need GameBoardConfig, which in turn needs
 * BalanceValuesProvider.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed partial record SimulationServices
{
    /// <summary>In squares of the board: about two enemies wide.</summary>
    const float BoundsCellSize = 1.3f;

    /// <summary>
    /// Needs BalanceValuesProvider on first read, unless the caller supplies a config.
    /// </summary>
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
    public IGridSpaceProvider GridSpaceProvider { get; init; } = new GridSpaceProvider();
    public IGameBoardTransformService GameBoardTransformService { get; init; } = new GameBoardTransformService();
    public IQuadTree<CoreEntity> BuildingGridTree
    {
        get => field ??= CreateGrid(cellSize: 1);
        init;
    }
    public IQuadTree<CoreEntity> EntityBoundsTree
    {
        get => field ??= CreateGrid(BoundsCellSize);
        init;
    }
    /// <summary>
    /// Has no setter, so it is the same object as EntityBoundsTree.
    /// </summary>
    public IQuadTreeReadOnly<CoreEntity> EntityBoundsTreeReadOnly => EntityBoundsTree;
    public IPathfindingService PathfindingService { get; init; } = new PathfindingService();
    public IIntegrationFieldGenerator IntegrationFieldGenerator { get; init; } = new IntegrationFieldGenerator();
    public IFlowFieldGenerator FlowFieldGenerator { get; init; } = new FlowFieldGenerator();
    public ICostFieldCostsService CostFieldCostsService { get; init; } = new CostFieldCostsService();
    public ISpawnNodeService SpawnNodeService { get; init; } = new SpawnNodeService();
    public ITargetService TargetService { get; init; } = new TargetService();
    /// <summary>
    /// UtcTimeService must be set before the first read, which passes it on for good.
    /// </summary>
    public IPathProvider PathProvider
    {
        get => field ??= new SurvivorPathProvider(UtcTimeService);
        init;
    }

    /// <summary>
    /// Rounds the cell count down: a side of 40 gives 40 at cell size 1, but 30 at 1.3 (30.77).
    /// </summary>
    QuadGrid<CoreEntity> CreateGrid(float cellSize)
    {
        var area = GameBoardConfig.size.ToVector2();
        return new(area, (area / cellSize).FloorToInt2());
    }
}
