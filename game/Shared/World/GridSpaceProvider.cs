/*
 * Looks for free ground for a footprint near a wished position. It centres the footprint there to
 * get a start cell, collects the ground that is taken, and lets PlacementRules list the free
 * places within the board and the buildable area. GetSpaceNearPosition takes the first entry of
 * that list.
 */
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
    /// <summary>
    /// Both components are required because TakenGround reads them without a check.
    /// </summary>
    static readonly IMatcher<CoreEntity> Placed = CoreMatcher
        .AllOf(CoreMatcher.GridPosition, CoreMatcher.GridSize)
        .NoneOf(CoreMatcher.BuildingPrototype);

    /// <summary>
    /// All that takes ground: buildings, sites, ruins, trees and rocks. A building that isn't bought yet takes none.
    /// </summary>
    public static IEnumerable<(CoreEntity Thing, Footprint Place)> TakenGround(CoreContext core) =>
        core.GetGroup(Placed).Select(thing => (thing, new Footprint(thing.GridPosition.Value, thing.GridSize.Value)));

    /// <summary>
    /// The fallback start cell may be occupied, so a caller that must not overlap has to check the
    /// result.
    /// </summary>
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
        // When the environment is ignored, only things of the player's building group block.
        // ToList takes a snapshot, so entities that change while the caller walks through the
        // places don't alter it.
        var taken = TakenGround(coreContext)
            .Where(taken => !ignoreEnvironment || taken.Thing.IsPlayerBuildingGroup)
            .Select(taken => taken.Place)
            .ToList();
        var board = coreContext.GameBoard.GridSize;
        var wish = new Footprint(StartCell(spaceDimensions, position, board), spaceDimensions);
        var grid = meta.Balance.GetGrid();
        return PlacementRules.FreePlaces(wish, board, taken, new(grid.buildableOffset, grid.buildableSize));
    }

    /// <summary>
    /// A 2x2 footprint at (5.2, 7.9) starts at (4.2, 6.9), rounded to (4, 7). The clamp keeps only
    /// the start cell on the board; on a 20x20 board a 2x2 footprint starting at (19, 19) still
    /// reaches past the edge.
    /// </summary>
    static Int2 StartCell(Int2 size, Vector2 position, Int2 board) =>
        Int2.Clamp((position - size.ToVector2() * 0.5f).RoundToInt2(), Int2.Zero, board - Int2.One);
}
