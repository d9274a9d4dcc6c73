/*
 * Chains the camera's transform and the board's to get from a pixel to a cell and back. Both
 * directions read the board's transform from the core context on each call, so nothing here goes
 * stale when the board changes.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Converts between pixels, the world and the cells of the board. A village must be loaded.</summary>
public static class EntityServices
{
    static readonly GameBoardTransformService Board = new();

    static Matrix4x4 BoardTransform => DioramaContexts.SharedInstance.Contexts.core.GameBoard.Transform;

    public static Vector2 GetGameBoardPositionForScreenPosition(Vector2 screenPosition, ICamera camera)
    {
        var resolution = new Vector2(camera.PixelRect.Width, camera.PixelRect.Height);
        var world = Maths.ScreenToWorldPoint(
            screenPosition,
            camera.CameraTransform,
            resolution,
            camera.OrthographicSize
        );
        return Board.WorldPosition2DToCellCoordinates(world, BoardTransform);
    }

    public static Vector3 GetWorldPositionForGameBoardPosition(Vector2 gameBoardPosition, float height) =>
        Board.CellCoordinatesToWorldPosition(gameBoardPosition, height, BoardTransform);

    public static Vector2 GetScreenPositionForGameBoardPosition(Vector2 gameBoardPosition, ICamera camera, float height)
    {
        var world = GetWorldPositionForGameBoardPosition(gameBoardPosition, height);
        var seen = camera.CameraTransform.InvertAffine().MultiplyPoint3x4(world).ToVector2();
        var resolution = new Vector2(camera.PixelRect.Width, camera.PixelRect.Height);
        // The orthographic size is half the view's height, hence the final halving. At 1920 by
        // 1080 and size 5, the point (2, 1) before the camera gives (1920 + 432) / 2 = 1176 and
        // (1080 + 216) / 2 = 648.
        return (resolution + seen * (resolution.Y / camera.OrthographicSize)) / 2;
    }
}
