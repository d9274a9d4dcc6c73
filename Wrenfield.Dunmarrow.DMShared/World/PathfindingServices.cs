namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Gives a target's fields and rebuilds them first when they are dirty.</summary>
public interface IPathfindingService
{
    bool IsPathfindable(CoreEntity entity);

    IIntegrationField GetIntegrationField(
        CoreEntity entity,
        CoreContext coreContext,
        IIntegrationFieldGenerator generator
    );

    IFlowField GetFlowField(
        CoreEntity entity,
        CoreContext coreContext,
        IIntegrationFieldGenerator integrationFieldGenerator,
        IFlowFieldGenerator flowFieldGenerator
    );
}

public interface IIntegrationFieldGenerator
{
    IIntegrationField Generate(ICostField costField, Shape2D shape, bool isMainTarget);

    IIntegrationField Regenerate(
        ICostField costField,
        Shape2D shape,
        bool isMainTarget,
        IIntegrationField integrationField
    );
}

public interface IFlowFieldGenerator
{
    IFlowField Generate(IIntegrationField integrationField, bool isMainTarget);
    IFlowField Regenerate(IIntegrationField integrationField, bool isMainTarget, IFlowField flowField);
}

public interface ICostFieldCostsService
{
    /// <summary>What walking through the entity costs.</summary>
    int GetCostsForEntity(CoreEntity entity, CostFieldCostBalanceValues values);
}

/// <summary>What it costs to cross each cell of the board.</summary>
public interface ICostField : IEnumerable<ICostFieldNode>
{
    int Width { get; }
    int Height { get; }
    float OffsetX { get; }
    float OffsetY { get; }
    float ScaleX { get; }
    float ScaleY { get; }
    ICostFieldNode? TryGetNode(Short2 index);
    ICostFieldNode GetNode(Short2 index);
    ICostFieldNode GetNode(int x, int y);
    ICostFieldNode[] GetRange(int x, int y, int width, int height);
    ICostFieldNode[] GetNodesForShape(Shape2D shape);
    Vector2 GetPositionForIndex(Int2 index);
    Int2 GetIndexForPosition(Vector2 position);

    /// <summary>position is the middle of the rectangle.</summary>
    void IncreaseRect(Vector2 position, Vector2 size, int id, int costs);

    void IncreaseRange(int x, int y, int width, int height, int id, int costs);
    void DecreaseRect(Vector2 position, Vector2 size, int id);
    void DecreaseRange(int x, int y, int width, int height, int id);
    int Count { get; }
    void ClearCostFieldNodes();
}

/// <summary>One cell and the obstacles on it, by entity id.</summary>
public interface ICostFieldNode
{
    int Cost { get; }
    bool IsWall { get; }
    Int2 Position { get; set; }
    void AddCost(int id, int cost);
    void RemoveCost(int id);
    void Clear();
    bool HasEntities { get; }
    int EntityCount { get; }
    IEnumerable<int> GetObstacles();

    /// <summary>0 when the cell is free.</summary>
    int GetClosestObstacleId();
}

/// <summary>The cost of the way from each cell to one target.</summary>
public interface IIntegrationField
{
    IIntegrationNode GetNode(int x, int y);
    IIntegrationNode GetNode(Vector2 position);

    /// <summary>The array is valid until the next call.</summary>
    IIntegrationNode?[] GetNeighboursCached(IIntegrationNode node, NeighbourMode mode);

    Short2 GetIndexForPosition(Vector2 position);
    Short2 GetIndexForPosition(float x, float y);
    void MarkBlockedWaveFront(Vector2 source, Vector2 hitPoint);
    void Clear();
    int Height { get; }
    int Width { get; }
    float OffsetX { get; }
    float OffsetY { get; }
    float ScaleX { get; }
    float ScaleY { get; }
}

public interface IIntegrationNode
{
    Short2 Index { get; set; }
    bool WaveFrontBlocked { get; set; }
    bool LineOfSight { get; set; }
    int TotalCost { get; set; }
    int CostToNextObstacle { get; set; }
    bool IsEdge { get; set; }
    bool IsSource { get; set; }
    int ClosestObstacleId { get; set; }
}

/// <summary>Where to walk from each cell to reach one target.</summary>
public interface IFlowField
{
    FlowField.Node GetNode(Vector2 position);
    FlowField.Node? TryGetNode(Vector2 position);
    FlowField.Node GetClampedNode(Vector2 position);
    Vector2 GetClampedPosition(Vector2 position);

    /// <summary>The neighbour whose border is nearest; without a node at the edge.</summary>
    FlowField.NodeWithDirection TryGetClosestNeighbourNode(Vector2 position);

    float ScaleX { get; }
    float ScaleY { get; }
    FlowField.Node GetNode(int x, int y);
}

/// <summary>Which cells are lit. Enemies come from the dark.</summary>
public interface ILightField
{
    int Width { get; }
    int Height { get; }
    int BorderSize { get; }
    float OffsetX { get; }
    float OffsetY { get; }
    float ScaleX { get; }
    float ScaleY { get; }
    float SpawnDistanceOffset { get; }
    ILightFieldNode GetNode(Int2 index);
    ILightFieldNode GetNode(int x, int y);

    /// <summary>The radius is in cells.</summary>
    void ModifyLightArea(Vector2 position, float radius, CoreEntityId id, LightFieldModifyTypes type);

    ILightFieldNode GetNode(Vector2 position);

    /// <summary>False in the border around the board.</summary>
    bool IsWithinGameBoardBounds(Vector2 position);
}

public interface ILightFieldNode
{
    bool IsLight { get; }

    /// <summary>In the ring around the light where nothing spawns yet.</summary>
    bool IsOffset { get; }

    int X { get; set; }
    int Y { get; set; }
    void AddLight(CoreEntityId id);
    void RemoveLight(CoreEntityId id);
    void AddOffset(CoreEntityId id);
    void RemoveOffset(CoreEntityId id);
    bool HasLightEntities { get; }
    bool HasOffsetEntities { get; }
    bool IsSpawnable { get; }
    float Angle { get; }
    void SetSpawnable(float angle);
}

/// <summary>The ring of places around the light where enemies appear.</summary>
public interface ISpawnNodeService
{
    int NodeCount { get; set; }
    float AngleBetween { get; }
    void CreateNodes(CoreContext coreContext, CoreEntityId nightEntityId);
    Vector2 GetSpawnPositionForAngle(CoreContext coreContext, float angle);

    void MarkUnitSpawnPositions(
        CoreContext coreContext,
        ILightField lightField,
        Vector2 source,
        Vector2 hitPoint,
        float currentAngle,
        int currentSpawnNodeIndex
    );
}

public interface ITargetService
{
    CoreEntity? GetRandomBuilding(
        CoreContext coreContext,
        IRandomNumberService randomNumberService,
        List<BuildingClass> buildingTargets
    );
}

/// <summary>Ways of survivors who walk about, for the client. Tasks work on a finished copy of the cost field.</summary>
public interface IPathProvider
{
    Task<IPath> GetPathTask(ICostField costField, Vector2 fromPosition, Vector2 toPosition);
    IPath GetPath(ICostField costField, Vector2 fromPosition, Vector2 toPosition);

    Task<IPath> GetRandomWalkablePathInLightPositionTask(
        ICostField costField,
        ILightField lightField,
        Vector2 currentPosition
    );

    IPath GetPathForNewBuildingPosition(
        ICostField costField,
        BuildingId buildingId,
        Vector2 newBuildingPosition,
        Vector2 positionWithinBuilding
    );

    IPath GetPathFromSameStartPosition(
        ICostField costField,
        BuildingId buildingId,
        Vector2 destinationPosition,
        Vector2 startPosition
    );

    Task<IPath> GetPathFromSameStartPositionTask(
        ICostField costField,
        BuildingId buildingId,
        Vector2 destinationPosition,
        Vector2 startPosition
    );

    Task<IPath> GetPathForNewBuildingPositionTask(
        ICostField costField,
        BuildingId buildingId,
        Vector2 newBuildingPosition,
        Vector2 positionWithinBuilding
    );

    Task<IPath> GetRandomWalkablePathTask(ICostField costField, Vector2 currentPosition);
}

public interface IPath
{
    float DurationMilliseconds { get; }
    AStarPathNode[] PathNodes { get; }
    bool ReachedDestination { get; }
}

public enum NeighbourMode
{
    HorizontalAndVertical = 0,
    HorizontalVerticalAndDiagonal = 1,
}

public enum LightFieldModifyTypes
{
    Increase = 0,
    Decrease = 1,
}

public partial record struct AStarPathNode
{
    public Vector2 Position;
}
