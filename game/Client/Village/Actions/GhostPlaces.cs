namespace Wrenfield.Dunmarrow.Diorama.Actions;

static class GhostPlaces
{
    /// <summary>The free cell nearest to the middle of the view; without a camera, to that of the board.</summary>
    public static Vector2 PlaceInView(this IGridSpaceProvider space, Int2 size, CoreContext core, ICamera camera)
    {
        var middle = camera.CameraExists
            ? EntityServices.GetGameBoardPositionForScreenPosition(
                new Vector2(camera.PixelRect.Width, camera.PixelRect.Height) / 2,
                camera
            )
            : core.GameBoard.GridSize.ToVector2() / 2;
        return space.GetSpaceNearPosition(size, middle, core, ignoreEnvironment: false).ToVector2();
    }
}
