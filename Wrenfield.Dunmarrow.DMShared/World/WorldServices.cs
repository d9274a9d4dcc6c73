namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The only writer of world shapes, bounds, both spatial grids and the cost field.</summary>
public interface IPhysicsService
{
    /// <summary>Moves a resting entity with all its shapes. A dynamic body gets its shapes in its own tick.</summary>
    void ReplaceTransform(CoreContext coreContext, CoreEntity entity, Transform2D transform);

    void SetRigidBody(CoreEntity entity, bool isRigidBody, bool isDynamicRigidBody);
    void ReplaceAttackRange(CoreEntity entity);
    void RemoveAttackRange(CoreEntity entity);
    void ReplaceHitbox(CoreEntity entity);
    void RemoveHitbox(CoreEntity entity);
    void ReplaceInputCollider(CoreEntity entity);
    void RemoveInputCollider(CoreEntity entity);
    void ReplaceBounds(CoreEntity entity);
    void RemoveBounds(CoreEntity entity);

    /// <summary>A lifted building doesn't block the way.</summary>
    void SetIsLifted(CoreContext coreContext, CoreEntity entity, bool isLifted);

    void RemoveCollider(CoreContext coreContext, CoreEntity entity);
    void SetIsStaticCollider(CoreContext coreContext, CoreEntity entity, bool isStaticCollider);
    void ReplaceCollider(CoreContext coreContext, CoreEntity entity);

    /// <summary>Takes the entity out of the cost field and both grids.</summary>
    void PrepareForDestroy(CoreContext coreContext, CoreEntity entity);

    void ReplacePathfindingCosts(CoreContext coreContext, CoreEntity entity, int costs);
    void RemovePathfindingCosts(CoreContext coreContext, CoreEntity entity);

    /// <summary>The position of the transform becomes the middle of the footprint.</summary>
    void ReplaceGridPosition(CoreContext coreContext, CoreEntity entity, Int2 gridPosition, Transform2D transform);

    /// <summary>Empties both spatial grids at tear-down.</summary>
    void ClearAllNodes();
}

/// <summary>Whether a footprint fits on the board. Positions and sizes are in cells.</summary>
public interface IGridSpaceService
{
    Int2 GetGridPositionForPositionAndGridSize(Vector2 position, Int2 gridSize);

    bool IsValidBuildingPosition(
        Int2 gameBoard,
        Int2 buildableGridOffset,
        Int2 buildableGridSize,
        CoreEntity coreEntity,
        Int2 gridPosition
    );

    bool IsValidBuildingPosition(
        Int2 gameBoard,
        Int2 buildableGridOffset,
        Int2 buildableGridSize,
        CoreEntity coreEntity
    );

    /// <summary>Here every building blocks, also the one that is being moved.</summary>
    bool IsValidBuildingPosition(
        Int2 gameBoard,
        Int2 buildableGridOffset,
        Int2 buildableGridSize,
        Int2 buildingPosition,
        Int2 buildingSize
    );

    bool IsGridSizeSquare(Int2 gridSize);
    Int2 MirrorGridSize(Int2 gridSize);
    Vector2 ClampPositionToGridBounds(Vector2 position, Int2 size, Int2 buildableOffset, Int2 buildableSize);
    Bounds GetBoundsForPositionAndSize(Int2 gridPosition, Int2 gridSize);
}

public interface IGridSpaceProvider
{
    /// <summary>The nearest free place; the start cell when there is none.</summary>
    Int2 GetSpaceNearPosition(Int2 spaceDimensions, Vector2 position, CoreContext coreContext, bool ignoreEnvironment);
}

/// <summary>Between the drawn board and its cells.</summary>
public interface IGameBoardTransformService
{
    Vector3 WorldPositionToGameBoardCoordinates(Vector3 worldPosition, Matrix4x4 gameBoardMatrix);
    Vector2 WorldPosition2DToCellCoordinates(Vector2 worldPosition2D, Matrix4x4 gameBoardMatrix);
    Vector2 WorldDirection2DToCellCoordinateDirection(Vector2 worldDirection2D, Matrix4x4 gameBoardMatrix);
    Matrix4x4 CreateGameBoardTransform(GameBoardConfig gameBoardConfig);
    Vector3 CellCoordinatesToWorldPosition(Vector2 gameBoardPosition, float height, Matrix4x4 gameBoardMatrix);
}

public interface IQuadTree<T>
{
    /// <summary>Moves an item that is already in it.</summary>
    void Insert(T item, Bounds bounds);

    void Remove(T item);
    void Clear();
}

/// <summary>Finds candidates near a place; the caller makes the exact test.</summary>
public interface IQuadTreeReadOnly<T>
{
    /// <summary>Adds to the buffer and never clears it.</summary>
    void Query(ICollection<T> buffer, Bounds bounds);

    void Query(ICollection<T> buffer, Bounds bounds, Func<T, bool> filter);
    bool Exists(Bounds bounds, Func<T, bool> filter);
    int NodeCount { get; }

    /// <summary>For debug drawing.</summary>
    List<Bounds> AllBounds();
}
