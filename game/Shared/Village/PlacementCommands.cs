/*
 * Carries out the commands that lift, move and drop a building on the village grid. Each command
 * names its building by id, and a system acts only if that entity is found and its flags allow the
 * step; BuildingGround does the placing. Both kinds of drop ask Fits first and differ in what
 * follows a refusal: one leaves the building lifted, the other puts it back. The last system needs
 * no command and watches for lifted buildings that stop being movable.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(TryDropEntitySystem),
    typeof(DropEntitySystem),
    typeof(LiftEntitySystem),
    typeof(MoveEntitySystem),
    typeof(DropEntitiesThatAreNoLongerGridMovableSystem)
)]
public sealed partial class BuildingPlacementFeature : Feature;

/// <summary>
/// Puts a lifted building down when the finger lets go of it. Where it doesn't fit, it stays in the air.
/// </summary>
sealed class TryDropEntitySystem(
    CommandContext commands,
    CoreContext core,
    BuildingGround ground,
    IPhysicsService physics,
    ILog log
) : CommandSystem(commands, CommandMatcher.TryDropEntityCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (
            log.Require(command, core.TryGetEntityWithId(command.TryDropEntityCommand.ID))
            is not { IsLifted: true } building
        )
            return;

        // A refused drop leaves IsLifted as it is and replaces the input collider, so a later
        // command can try again.
        if (!ground.Fits(building))
        {
            physics.ReplaceInputCollider(building);
            return;
        }
        // A building that was only turned is set on the grid position it already has, and no move
        // order is created for it.
        if (ground.IsTurnedInPlace(building))
            ground.MoveTo(building, building.GridPosition.Value);
        else
            BuildingGround.OrderMove(building, Commands);
        ground.PutDown(building);
    }
}

sealed class DropEntitySystem(CommandContext commands, CoreContext core, BuildingGround ground, ILog log)
    : CommandSystem(commands, CommandMatcher.DropEntityCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (
            log.Require(command, core.TryGetEntityWithId(command.DropEntityCommand.ID))
            is not { IsLifted: true, IsCollectedBuilding: false } building
        )
            return;

        // Unlike the try, this drop doesn't leave a building that doesn't fit waiting in the air.
        if (!ground.Fits(building))
        {
            ground.PutBack(building, Commands);
            return;
        }

        if (!ground.IsTurnedInPlace(building))
        {
            // OrderMove is given no cell, so the building has to be moved to its new one before
            // the order is made.
            ground.MoveTo(building, ground.GetCellBelow(building));
            BuildingGround.OrderMove(building, Commands);
        }
        ground.PutDown(building);
    }
}

sealed class LiftEntitySystem(CommandContext commands, CoreContext core, BuildingGround ground, ILog log)
    : CommandSystem(commands, CommandMatcher.LiftEntityCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (
            log.Require(command, core.TryGetEntityWithId(command.LiftEntityCommand.ID)) is
            { IsGridMovable: true } building
        )
            ground.Lift(building);
    }
}

sealed class MoveEntitySystem(CommandContext commands, CoreContext core, BuildingGround ground, ILog log)
    : CommandSystem(commands, CommandMatcher.MoveEntityCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var move = command.MoveEntityCommand;
        // Asks for IsGridMovable, not IsLifted. The free target position is first turned into a
        // cell for this building, so it moves by whole cells.
        if (log.Require(command, core.TryGetEntityWithId(move.ID)) is { IsGridMovable: true } building)
            ground.MoveTo(building, ground.GetCell(building, move.TargetPosition));
    }
}

/// <summary>
/// A building that is in the air when moving ends goes back to its old place, since the server would no longer hear of
/// a new one.
/// </summary>
sealed class DropEntitiesThatAreNoLongerGridMovableSystem(
    CoreContext core,
    CommandContext commands,
    BuildingGround ground
) : RemovedSystem(core, CoreMatcher.AllOf(CoreMatcher.GridMovable).NoneOf(CoreMatcher.GridLocked))
{
    /// <summary>
    /// A building drops out of this match by losing GridMovable or by gaining GridLocked, so either
    /// one ends the move.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity building)
    {
        if (building is { IsLifted: true, IsCollectedBuilding: false })
            ground.PutBack(building, commands);
    }
}
