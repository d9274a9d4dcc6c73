/*
 * Lets the player drag a selected building over the grid. The first drag stores on the touch which
 * cell of the building was gripped and asks for a lift; further drags move the lifted building's
 * transform with that grip. The end of the touch asks for a try to drop, and losing the selection
 * asks for a drop. Lifting and dropping are only requested through commands, and the grid position
 * is read here but not written.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(
    typeof(LiftDraggedSelectedEntitiesSystem),
    typeof(TryDropLiftedBuildingsOnTouchEndSystem),
    typeof(DropDeselectedLiftedEntitiesSystem),
    typeof(UpdateDraggedBuildingsPosition)
)]
public sealed partial class MoveBuildingFeature : Feature;

sealed class LiftDraggedSelectedEntitiesSystem(
    InputContext input,
    CoreContext core,
    CommandContext commands,
    IGridSpaceService space
) : TouchTargetSystem(input, core, InputMatcher.GameBoardTouchDrag)
{
    protected override void ExecuteOnEach(InputEntity touch, CoreEntity building)
    {
        if (building is not { IsGridMovable: true, IsGridLocked: false, IsSelected: true })
            return;

        // A building that didn't fit is still in the air when it is dragged again. It is gripped where it hangs.
        if (building.IsLifted)
        {
            // A grip that this touch already has is kept. The start cell stays fixed while the
            // building moves, so working it out again would give another offset and make the
            // building jump.
            if (!touch.HasDraggedEntityGridOffset)
                Grip(touch, CellBelow(building));
            return;
        }
        Grip(touch, building.HasGridPosition ? building.GridPosition.Value : null);
        commands.CreateEntity().AddLiftEntityCommand(building.id);
        touch.IsDragConsumed = true;
    }

    /// <summary>
    /// The grip is the start cell minus the building's corner cell. A start at (7.6, 3.2) with the
    /// corner at (6, 2) gives (7, 3) - (6, 2) = (1, 1). Without a corner or a start it is zero, and
    /// the corner itself goes under the finger.
    /// </summary>
    static void Grip(InputEntity touch, Int2? cell) =>
        touch.ReplaceDraggedEntityGridOffset(
            cell is { } corner && touch.HasGameBoardTouchStart
                ? touch.GameBoardTouchStart.GameboardPosition.Convert().FloorToInt2() - corner
                : default
        );

    Int2? CellBelow(CoreEntity building) =>
        building.HasGridSize
            ? space.GetGridPositionForPositionAndGridSize(
                building.LocalTransform.Value.Position,
                building.GridSize.Value
            )
            : null;
}

sealed class TryDropLiftedBuildingsOnTouchEndSystem(InputContext input, CoreContext core, CommandContext commands)
    : TouchTargetSystem(input, core, InputMatcher.GameBoardTouchEnd)
{
    protected override void ExecuteOnEach(InputEntity touch, CoreEntity building)
    {
        if (building is { IsLifted: true, IsCollectedBuilding: false })
            commands.CreateEntity().AddTryDropEntityCommand(building.id);
    }
}

sealed class DropDeselectedLiftedEntitiesSystem(CoreContext core, CommandContext commands)
    : RemovedSystem(core, CoreMatcher.Selected)
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        if (building.IsLifted)
            commands.CreateEntity().AddDropEntityCommand(building.id);
    }
}

/// <summary>The building follows cell by cell, and the cell by which it was gripped stays under the finger.</summary>
sealed class UpdateDraggedBuildingsPosition(
    InputContext input,
    CoreContext core,
    MetaContext meta,
    IGridSpaceService space
) : TouchTargetSystem(input, core, InputMatcher.GameBoardTouchDrag)
{
    protected override void ExecuteOnEach(InputEntity touch, CoreEntity building)
    {
        // A second finger may have put the building away in the base editor.
        if (building is not { IsLifted: true, IsGridMovable: true, IsCollectedBuilding: false })
            return;

        var grip = touch.HasDraggedEntityGridOffset ? touch.DraggedEntityGridOffset.Value : default;
        // With a grip of (1, 1), a finger at (9.3, 5.1) puts the corner at (9, 5) - (1, 1) = (8,
        // 4). Half the size is added below to get the middle, so a building of 2 by 2 is centred
        // on (9, 5).
        var cell = touch.GameBoardTouch.GameboardPosition.Convert().FloorToInt2() - grip;
        var size = building.HasGridSize ? building.GridSize.Value : default;
        var grid = meta.Balance.GetGrid();
        var middle = space.ClampPositionToGridBounds(
            new(cell.x + size.x * 0.5f, cell.y + size.y * 0.5f),
            size,
            grid.buildableOffset,
            grid.buildableSize
        );
        // While the finger stays within one cell the middle is the same, and the transform isn't
        // replaced for nothing.
        if (middle != building.LocalTransform.Value.Position)
            building.ReplaceLocalTransform(building.LocalTransform.Value with { Position = middle });
        touch.IsDragConsumed = true;
    }
}
