/*
 * Converts the four corners of a newly added game board to world positions, through the board's
 * own transform, and stores them in the UI context.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(CalculateGameBoardBoundsSystem))]
public sealed partial class GameBoardUIFeature : Feature;

public sealed class CalculateGameBoardBoundsSystem(
    CoreContext core,
    UIContext ui,
    IGameBoardTransformService transforms
) : AddedSystem(core, CoreMatcher.GameBoard)
{
    protected override void ExecuteOnEach(CoreEntity board)
    {
        var size = board.GameBoard.GridSize;
        // The order goes round the board: a 10 by 8 grid passes (10, 8), (10, 0), (0, 0), (0, 8).
        ui.ReplaceGameBoardWorldPositionBounds(
            Corner(size.x, size.y),
            Corner(size.x, 0),
            Corner(0, 0),
            Corner(0, size.y)
        );

        Vector2 Corner(int x, int y)
        {
            var world = transforms.CellCoordinatesToWorldPosition(new(x, y), 0, board.GameBoard.Transform);
            return new(world.X, world.Y);
        }
    }
}
