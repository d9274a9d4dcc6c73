namespace Wrenfield.Dunmarrow.DMShared;

public interface IGridSpaceProvider
{
    /// <summary>The nearest free place; the start cell when there is none.</summary>
    Int2 GetSpaceNearPosition(Int2 spaceDimensions, Vector2 position, CoreContext coreContext, bool ignoreEnvironment);

    /// <summary>All free places, the nearest first.</summary>
    IEnumerable<Int2> GetSpacesNearPosition(
        Int2 spaceDimensions,
        Vector2 position,
        CoreContext coreContext,
        bool ignoreEnvironment
    );
}

public sealed class GridSpaceProvider(MetaContext meta) : IGridSpaceProvider
{
    static readonly IMatcher<CoreEntity> Placed = CoreMatcher.AllOf(CoreMatcher.GridSize, CoreMatcher.GridPosition);

    public Int2 GetSpaceNearPosition(
        Int2 spaceDimensions,
        Vector2 position,
        CoreContext coreContext,
        bool ignoreEnvironment
    ) =>
        GetSpacesNearPosition(spaceDimensions, position, coreContext, ignoreEnvironment)
            .FirstOrDefault(StartCell(spaceDimensions, position, coreContext.GameBoard.GridSize));

    public IEnumerable<Int2> GetSpacesNearPosition(
        Int2 spaceDimensions,
        Vector2 position,
        CoreContext coreContext,
        bool ignoreEnvironment
    )
    {
        var taken = new List<Footprint>();
        foreach (var entity in coreContext.GetGroup(Placed))
        {
            if (
                entity.HasConstruction
                || entity.IsRuin
                || (ignoreEnvironment ? entity.IsPlayerBuildingGroup : entity.IsBuilding)
            )
                taken.Add(new(entity.GridPosition.Value, entity.GridSize.Value));
        }

        var board = coreContext.GameBoard.GridSize;
        var wish = new Footprint(StartCell(spaceDimensions, position, board), spaceDimensions);
        var grid = meta.Balance.GetGrid();
        return PlacementRules.FreePlaces(wish, board, taken, new(grid.buildableOffset, grid.buildableSize));
    }

    static Int2 StartCell(Int2 size, Vector2 position, Int2 board) =>
        Int2.Clamp((position - size.ToVector2() * 0.5f).RoundToInt2(), Int2.Zero, board - Int2.One);
}
