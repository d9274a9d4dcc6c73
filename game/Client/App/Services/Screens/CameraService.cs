namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells where the camera is over the board.</summary>
public interface ICameraService
{
    /// <summary>
    /// Whether the camera is within the board's diamond, made wider and higher by the given length.
    /// </summary>
    bool IsCameraInGameFieldPosition(UIContext uiContext, float enlargeGameField = 0);
    bool IsCameraInAAGameFieldBoundingBox(UIContext uiContext);
}

public sealed class CameraService : ICameraService
{
    public bool IsCameraInGameFieldPosition(UIContext uiContext, float enlargeGameField = 0)
    {
        var (board, camera) = (uiContext.GameBoardWorldPositionBounds, uiContext.CameraPosition.Position);
        var (width, height) = (board.Right.X - board.Left.X, board.Top.Y - board.Bottom.Y);
        return Math.Abs(camera.X - (board.Left.X + width / 2)) / (width + enlargeGameField)
                + Math.Abs(camera.Y - (board.Bottom.Y + height / 2)) / (height + enlargeGameField)
            <= 0.5f;
    }

    public bool IsCameraInAAGameFieldBoundingBox(UIContext uiContext)
    {
        var (board, camera) = (uiContext.GameBoardWorldPositionBounds, uiContext.CameraPosition.Position);
        return board.Left.X < camera.X
            && camera.X < board.Right.X
            && board.Bottom.Y < camera.Y
            && camera.Y < board.Top.Y;
    }
}
