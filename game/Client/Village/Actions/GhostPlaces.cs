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

    /// <summary>
    /// Neighbouring towers watch over the same ground. If there is one beside the place, the free cell on the other
    /// side of the farmhouse is returned instead.
    /// </summary>
    public static Vector2 AwayFromOtherTowers(this IGridSpaceProvider space, Vector2 place, Int2 size, CoreContext core)
    {
        const float Near = 9;
        if (
            core.MainTargetEntity is not { HasGridPosition: true } house
            || core.GetEntitiesWithBuildingAndBuildingClass(BuildingClass.Tower)
                .FirstOrDefault(tower => (Middle(tower) - place).Length() < Near)
                is not { } neighbour
        )
            return place;

        var opposite = Middle(house) * 2 - Middle(neighbour);
        return space.GetSpaceNearPosition(size, opposite, core, ignoreEnvironment: false).ToVector2();

        static Vector2 Middle(CoreEntity building) =>
            new Footprint(building.GridPosition.Value, building.GridSize.Value).Centre;
    }
}
