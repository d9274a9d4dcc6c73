namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Where a lifted building is, whether it may stand there, and putting it down.</summary>
public sealed class BuildingGround(CoreContext core, MetaContext meta, IGridSpaceService grid, IPhysicsService physics)
{
    public static Transform2D TransformOf(CoreEntity building) =>
        building switch
        {
            { HasTransform: true } => building.Transform.Value,
            { HasLocalTransform: true } => building.LocalTransform.Value,
            _ => Transform2D.Identity,
        };

    public Int2 GetCell(CoreEntity building, Vector2 position) =>
        grid.GetGridPositionForPositionAndGridSize(
            position,
            building.HasGridSize ? building.GridSize.Value : Int2.Zero
        );

    public Int2 GetCellBelow(CoreEntity building) => GetCell(building, TransformOf(building).Position);

    public bool Fits(CoreEntity building)
    {
        var area = meta.Balance.GetGrid();
        return grid.IsValidBuildingPosition(
            core.GameBoard.GridSize,
            area.buildableOffset,
            area.buildableSize,
            building,
            GetCellBelow(building)
        );
    }

    /// <summary>
    /// Whether a lifted square building was only turned on its place. That is reported to the server as a rotation. A move
    /// would report the turn once more, and so undo it.
    /// </summary>
    public bool IsTurnedInPlace(CoreEntity building) =>
        building.HasBuildingStateBeforeRotation
        && grid.IsGridSizeSquare(building.GridSize.Value)
        && GetCellBelow(building) == building.BuildingStateBeforeRotation.GridPosition;

    public void MoveTo(CoreEntity building, Int2 cell) =>
        physics.ReplaceGridPosition(core, building, cell, TransformOf(building));

    public void Lift(CoreEntity building) => physics.SetIsLifted(core, building, true);

    public void PutDown(CoreEntity building) => physics.SetIsLifted(core, building, false);

    /// <summary>Turns a building together with its footprint.</summary>
    public void SetRotated(CoreEntity building, bool rotated)
    {
        if (building.IsRotated != rotated)
            building.ReplaceGridSize(grid.MirrorGridSize(building.GridSize.Value));
        building.IsRotated = rotated;
    }

    /// <summary>Has the building moved, here and on the server, to the place that it hangs over.</summary>
    public static void OrderMove(CoreEntity building, CommandContext commands) =>
        commands
            .CreateEntity()
            .AddMoveEntityCommand(building.id, TransformOf(building).Position, building.HasBuildingStateBeforeRotation);

    /// <summary>Puts the building down as it stood before it was lifted, or back into the base editor's collection.</summary>
    public void PutBack(CoreEntity building, CommandContext commands)
    {
        if (building.HasBuildingStateBeforeRotation)
        {
            var before = building.BuildingStateBeforeRotation;
            SetRotated(building, before.Rotated);
            MoveTo(building, before.GridPosition);
        }
        else if (building.HasGridPosition || !building.HasBuildingTemplate)
            MoveTo(building, building.HasGridPosition ? building.GridPosition.Value : Int2.Zero);
        else
            commands.CreateEntity().AddCollectBuildingCommand(building.BuildingTemplate.BuildingId);
        PutDown(building);
    }
}
