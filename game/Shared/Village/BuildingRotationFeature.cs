/*
 * Turns a building in three steps that depend on their order: remember or forget how it stood,
 * swap the sides of its footprint, then flip its rotation and lift it. The first step has to see
 * the building unchanged, and it drops commands that the others couldn't carry out. The remembered
 * state comes and goes with each turn of a building that has a grid position.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(ChangeBuildingStateBeforeRotationOnRotateBuildingCommandSystem),
    typeof(ChangeGridPositionAndSizeOnRotateBuildingOfNonSquaredBuildingSystem),
    typeof(RotateBuildingSystem)
)]
public sealed partial class BuildingRotationFeature : Feature;

sealed class ChangeBuildingStateBeforeRotationOnRotateBuildingCommandSystem(
    CommandContext commands,
    CoreContext core,
    BuildingGround ground,
    ILog log
) : CommandSystem(commands, CommandMatcher.RotateBuildingCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // A building without a grid size is refused too, because the next step reads the size
        // unchecked.
        if (
            core.TryGetEntityWithId(command.RotateBuildingCommand.BuildingEntityId)
            is not { HasGridSize: true } building
        )
        {
            log.Refused(command, "no such building");
            command.RemoveRotateBuildingCommand();
        }
        else if (building.HasBuildingStateBeforeRotation)
        {
            // The building was turned before, so this turn brings it back. If it doesn't fit here, it also goes back to
            // its old place.
            if (!ground.Fits(building))
                building.ReplaceGridPosition(building.BuildingStateBeforeRotation.GridPosition);
            building.RemoveBuildingStateBeforeRotation();
        }
        else if (building.HasGridPosition)
            building.AddBuildingStateBeforeRotation(building.GridPosition.Value, building.IsRotated);
    }
}

sealed class ChangeGridPositionAndSizeOnRotateBuildingOfNonSquaredBuildingSystem(
    CommandContext commands,
    CoreContext core,
    BuildingGround ground,
    IGridSpaceService grid
) : CommandSystem(commands, CommandMatcher.RotateBuildingCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var building = core.GetEntityWithId(command.RotateBuildingCommand.BuildingEntityId);
        // Mirroring changes nothing on a square, whereas a footprint of 2 by 3 becomes 3 by 2.
        if (grid.IsGridSizeSquare(building.GridSize.Value))
            return;

        building.ReplaceGridSize(grid.MirrorGridSize(building.GridSize.Value));
        // The size is replaced first because both the cell and the fit depend on it. If the
        // building doesn't fit, it isn't moved, but it keeps the new size.
        if (ground.Fits(building))
            ground.MoveTo(building, ground.GetCellBelow(building));
    }
}

sealed class RotateBuildingSystem(CommandContext commands, CoreContext core, BuildingGround ground)
    : CommandSystem(commands, CommandMatcher.RotateBuildingCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var building = core.GetEntityWithId(command.RotateBuildingCommand.BuildingEntityId);
        building.IsRotated = !building.IsRotated;
        // The building is left hanging, so whatever puts it down later decides on its final place.
        ground.Lift(building);
    }
}
