namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(ChangeTransformWhenRotatedChangesSystem),
    typeof(CreateRotateBuildingInPositionCommandOnLiftedRemovedForSquareGridSizeBuildingsSystem),
    typeof(RemoveBuildingStateBeforeRotationOnLiftedRemovedSystem)
)]
public sealed partial class RotationFeature : Feature;

/// <summary>On the diagonal board, a building that is turned by a quarter is its mirror image.</summary>
public sealed class ChangeTransformWhenRotatedChangesSystem(CoreContext core) : ChangedSystem(core, CoreMatcher.Rotated)
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        if (building.IsCollectedBuilding)
            return;

        var transform = building.HasLocalTransform ? building.LocalTransform.Value : Transform2D.Identity;
        building.ReplaceLocalTransform(transform with { IsIsoMirrored = building.IsRotated });
    }
}

/// <summary>
/// A square building that was turned and put down where it stood has made no move to report, only the turn. One that
/// found no place was turned back, and has nothing to report.
/// </summary>
public sealed class CreateRotateBuildingInPositionCommandOnLiftedRemovedForSquareGridSizeBuildingsSystem(
    CoreContext core,
    CommandContext commands,
    IGridSpaceService gridSpace
) : RemovedSystem(core, CoreMatcher.Lifted)
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        if (
            building is { HasBuildingStateBeforeRotation: true, HasGridSize: true, HasGridPosition: true }
            && gridSpace.IsGridSizeSquare(building.GridSize.Value)
            && building.GridPosition.Value == building.BuildingStateBeforeRotation.GridPosition
            && building.IsRotated != building.BuildingStateBeforeRotation.Rotated
        )
            commands.CreateEntity().AddRotateBuildingInPositionCommand(building.id);
    }
}

public sealed class RemoveBuildingStateBeforeRotationOnLiftedRemovedSystem(CoreContext core)
    : RemovedSystem(core, CoreMatcher.Lifted)
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        if (building.HasBuildingStateBeforeRotation)
            building.RemoveBuildingStateBeforeRotation();
    }
}
