/*
 * Decides whether a building may stand on given cells and offers the conversions needed for that.
 * The overload without a cell derives it from the entity's transform and passes it on; the other
 * two first test the footprint against the board and buildable area, then ask the quad tree who
 * stands there. The tree is only read here, so answers are as current as its content. Calls share
 * one result list and must not overlap.
 */
namespace Wrenfield.Dunmarrow.DMShared;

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

    /// <summary>
    /// Whether a building may stand here. Every other building blocks, also the one that is being moved.
    /// </summary>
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

public sealed class GridSpaceService(IQuadTreeReadOnly<CoreEntity> buildingGridTree) : IGridSpaceService
{
    /// <summary>
    /// Reused by IsFree to avoid a new list per query; its content means nothing after that call.
    /// </summary>
    readonly List<CoreEntity> occupants = [];

    /// <summary>
    /// Goes from a centre to the lowest corner cell: a 3x3 building centred on (5.5, 5.5) starts at
    /// (4, 4).
    /// </summary>
    public Int2 GetGridPositionForPositionAndGridSize(Vector2 position, Int2 gridSize) =>
        (position - gridSize.ToVector2() * 0.5f).FloorToInt2();

    public bool IsValidBuildingPosition(
        Int2 gameBoard,
        Int2 buildableGridOffset,
        Int2 buildableGridSize,
        CoreEntity coreEntity,
        Int2 gridPosition
    )
    {
        // An entity without a grid size takes one cell.
        var footprint = new Footprint(gridPosition, coreEntity.HasGridSize ? coreEntity.GridSize.Value : Int2.One);
        // The entity itself is ignored, so a building that is moved by less than its own size
        // doesn't block itself.
        return PlacementRules.IsBuildable(footprint, gameBoard, new(buildableGridOffset, buildableGridSize))
            && IsFree(footprint, ignored: coreEntity);
    }

    public bool IsValidBuildingPosition(
        Int2 gameBoard,
        Int2 buildableGridOffset,
        Int2 buildableGridSize,
        CoreEntity coreEntity
    )
    {
        // Size zero means no shift to a corner: an entity without a grid size at (3.7, 2.2) gets
        // cell (3, 2), the one it stands in.
        var gridPosition = GetGridPositionForPositionAndGridSize(
            coreEntity.HasTransform ? coreEntity.Transform.Value.Position : Vector2.Zero,
            coreEntity.HasGridSize ? coreEntity.GridSize.Value : Int2.Zero
        );
        return IsValidBuildingPosition(gameBoard, buildableGridOffset, buildableGridSize, coreEntity, gridPosition);
    }

    public bool IsValidBuildingPosition(
        Int2 gameBoard,
        Int2 buildableGridOffset,
        Int2 buildableGridSize,
        Int2 buildingPosition,
        Int2 buildingSize
    )
    {
        var footprint = new Footprint(buildingPosition, buildingSize);
        return PlacementRules.IsBuildable(footprint, gameBoard, new(buildableGridOffset, buildableGridSize))
            && IsFree(footprint, ignored: null);
    }

    public bool IsGridSizeSquare(Int2 gridSize) => gridSize.x == gridSize.y;

    public Int2 MirrorGridSize(Int2 gridSize) => PlacementRules.RotatedSize(gridSize, isRotated: true);

    public Vector2 ClampPositionToGridBounds(Vector2 position, Int2 size, Int2 buildableOffset, Int2 buildableSize)
    {
        var half = size.ToVector2() * 0.5f;
        // Limits apply to the centre, so half the size is kept free on each side. With offset 2,
        // buildable size 10 and a size of 4, the centre stays between 4 and 10.
        var highest = (buildableOffset + buildableSize).ToVector2() - half;
        // Max is applied last, so for a size larger than the area the lower limit wins.
        return Vector2.Max(buildableOffset.ToVector2() + half, Vector2.Min(highest, position));
    }

    public Bounds GetBoundsForPositionAndSize(Int2 gridPosition, Int2 gridSize) =>
        new Footprint(gridPosition, gridSize).Bounds;

    bool IsFree(Footprint footprint, CoreEntity? ignored)
    {
        occupants.Clear();
        buildingGridTree.Query(occupants, footprint.Bounds);
        // One occupant is accepted if it is the ignored entity; two or more block even if it is
        // among them. With null, a single occupant blocks as well.
        return occupants.Count == 0 || (occupants is [var only] && only == ignored);
    }
}
