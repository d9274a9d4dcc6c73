namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Chooses where a new building is proposed: on free ground that no roof hides, near to where it is wished.</summary>
public sealed class GhostPlaces(
    CoreContext core,
    MetaContext meta,
    CommandContext commands,
    IGridSpaceProvider space,
    BuildingPictures pictures,
    ICamera camera
)
{
    const float PlacingZoom = 8;

    /// <summary>How much farther off a place may lie to be seen as a whole rather than not at all.</summary>
    const float StepsToBeSeen = 15;

    /// <summary>How much farther off a gap may lie that only a trap fits into.</summary>
    const float StepsToLeaveRoom = 10;

    /// <summary>From the middle of the house to the ground before the fence of a new village.</summary>
    const int StepsToFence = 6;

    /// <summary>Most buildings take such a place.</summary>
    static readonly Int2 UsualSize = new(3, 3);

    /// <summary>Puts the ghost of a building into the middle of the view, and looks at it.</summary>
    /// <param name="template">The building's.</param>
    /// <param name="near">
    /// Where the guide leads to it instead. A player who follows him confirms the place as it is, so a trap leaves room for
    /// larger buildings there.
    /// </param>
    /// <param name="fallenSide">
    /// The way from there to the side on which the last night was lost. A trap is then needed there more than room.
    /// </param>
    public void Propose(TemplateId template, Vector2? near = null, Int2 fallenSide = default)
    {
        var building = meta.Balance.GetBuilding(template).meta;
        var isGuidedTrap = near is not null && building.hasTriggerableEffect;
        var place =
            isGuidedTrap && fallenSide != Int2.Zero
                ? Find(building.size, near!.Value + (fallenSide * StepsToFence).ToVector2())
                : Find(building.size, near ?? MiddleOfView(), leavesRoom: isGuidedTrap);
        if (camera.CameraExists)
            camera.LerpToTargetWithSize(
                EntityServices.GetWorldPositionForGameBoardPosition(place, height: 0).ToVector2(),
                PlacingZoom
            );
        commands.CreateEntity().AddStartBuildingPurchaseCommand(template, place);
    }

    /// <param name="size">The building's, in cells.</param>
    /// <param name="near">The cell to begin at.</param>
    /// <param name="leavesRoom">Whether it keeps out of places that larger buildings could take.</param>
    public Vector2 Find(Int2 size, Vector2 near, bool leavesRoom = false)
    {
        var room = leavesRoom
            ? space
                .GetSpacesNearPosition(UsualSize, near, core, ignoreEnvironment: false)
                .Select(cell => new Footprint(cell, UsualSize))
                .ToList()
            : [];
        return space
            .GetSpacesNearPosition(size, near, core, ignoreEnvironment: false)
            .DefaultIfEmpty(space.GetSpaceNearPosition(size, near, core, ignoreEnvironment: false))
            .MinBy(Cost)
            .ToVector2();

        float Cost(Int2 cell)
        {
            var place = new Footprint(cell, size);
            var way = place.Centre - near;
            return Math.Abs(way.X)
                + Math.Abs(way.Y)
                + StepsToBeSeen * pictures.HiddenShareOf(place)
                + (room.Exists(larger => PlacementRules.Overlap(place, larger)) ? StepsToLeaveRoom : 0);
        }
    }

    Vector2 MiddleOfView() =>
        camera.CameraExists
            ? EntityServices.GetGameBoardPositionForScreenPosition(
                new Vector2(camera.PixelRect.Width, camera.PixelRect.Height) / 2,
                camera
            )
            : core.GameBoard.GridSize.ToVector2() / 2;
}

public sealed partial class ClientServices
{
    public GhostPlaces GhostPlaces =>
        field ??= new(Contexts.core, Contexts.meta, Contexts.command, GridSpaceProvider, BuildingPictures, Camera);
}
