/*
 * Builds the matrix that places the board in the world and converts points and directions between
 * world and cells with it. Callers keep the matrix from CreateGameBoardTransform and pass it to
 * each conversion, as the service holds no state. The 3D conversion inverts the whole matrix,
 * while the 2D ones first neutralise its depth row. GameBoardConfig supplies the placement and the
 * size from which the lookup grids are made.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Between the drawn board and its cells.</summary>
public interface IGameBoardTransformService
{
    Vector3 WorldPositionToGameBoardCoordinates(Vector3 worldPosition, Matrix4x4 gameBoardMatrix);
    Vector2 WorldPosition2DToCellCoordinates(Vector2 worldPosition2D, Matrix4x4 gameBoardMatrix);
    Vector2 WorldDirection2DToCellCoordinateDirection(Vector2 worldDirection2D, Matrix4x4 gameBoardMatrix);
    Matrix4x4 CreateGameBoardTransform(GameBoardConfig gameBoardConfig);
    Vector3 CellCoordinatesToWorldPosition(Vector2 gameBoardPosition, float height, Matrix4x4 gameBoardMatrix);
}

public sealed class GameBoardTransformService : IGameBoardTransformService
{
    public Matrix4x4 CreateGameBoardTransform(GameBoardConfig gameBoardConfig)
    {
        // The angle is configured in degrees and converted here; a diagonal board is also turned
        // by an eighth of a circle, 45 degrees.
        var tilt = Quaternion.CreateFromYawPitchRoll(
            yaw: 0,
            pitch: gameBoardConfig.isometricAngle * Maths.DegreesToRadians,
            roll: gameBoardConfig.diagonal ? MathF.PI / 4 : 0
        );
        // The order of the factors matters, since a tilt and a move give different results when
        // swapped.
        return Matrix4x4.TRS(Vector3.Zero, tilt, Vector3.One)
            * Matrix4x4.TRS(gameBoardConfig.position, gameBoardConfig.rotation, gameBoardConfig.scale);
    }

    /// <summary>
    /// Height goes in as the board's third axis, so it is tilted along with the board.
    /// </summary>
    public Vector3 CellCoordinatesToWorldPosition(Vector2 gameBoardPosition, float height, Matrix4x4 gameBoardMatrix) =>
        gameBoardMatrix.MultiplyPoint3x4(new(gameBoardPosition.X, gameBoardPosition.Y, height));

    public Vector3 WorldPositionToGameBoardCoordinates(Vector3 worldPosition, Matrix4x4 gameBoardMatrix) =>
        gameBoardMatrix.InvertAffine().MultiplyPoint3x4(worldPosition);

    public Vector2 WorldPosition2DToCellCoordinates(Vector2 worldPosition2D, Matrix4x4 gameBoardMatrix) =>
        ScreenToBoard(gameBoardMatrix).MultiplyPoint3x4(worldPosition2D.ToVector3()).ToVector2();

    /// <summary>
    /// MultiplyVector leaves out the translation, so the board's position doesn't bend a direction.
    /// The result isn't normalised.
    /// </summary>
    public Vector2 WorldDirection2DToCellCoordinateDirection(Vector2 worldDirection2D, Matrix4x4 gameBoardMatrix) =>
        ScreenToBoard(gameBoardMatrix).MultiplyVector(worldDirection2D.ToVector3()).ToVector2();

    /// <summary>With depth made neutral, a point of the screen's plane leads to the cell under it.</summary>
    static Matrix4x4 ScreenToBoard(Matrix4x4 board) => board.SetRow(2, new(0, 0, 1, 0)).InvertAffine();
}

public partial class GameBoardConfig
{
    /// <summary>The diagonal board as the game's camera sees it.</summary>
    public static GameBoardConfig CreateDefault(GridBalanceValues grid) =>
        new()
        {
            isometricAngle = 38.31f,
            diagonal = true,
            position = new(0, 0, 17.24219f),
            size = grid.size,
        };

    public QuadGrid<CoreEntity> CreateBuildingGrid() => CreateGrid(cellSize: 1);

    /// <summary>Its cells are about two enemies wide.</summary>
    public QuadGrid<CoreEntity> CreateBoundsGrid() => CreateGrid(cellSize: 1.3f);

    /// <summary>
    /// The cell count is rounded down: a board 20 wide with cells of 1.3 gives 15.38, so 15 cells.
    /// </summary>
    QuadGrid<CoreEntity> CreateGrid(float cellSize) =>
        new(size.ToVector2(), (size.ToVector2() / cellSize).FloorToInt2());
}
