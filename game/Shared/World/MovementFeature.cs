/*
 * Turns a unit's pathfinding target into a walk direction, a rotation and finally a force, tick by
 * tick. The order of the systems carries the logic: steering gives a direction to aiming units
 * too, so the next system has to take it away before rotation and force are worked out. A unit
 * with a direction faces that way, one that aims faces its target. The force system looks only at
 * direction and speed, so removing the direction is what stops a unit.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(WalkSpeedFeature),
    typeof(RemoveWalkDirectionForDeadUnitsSystem),
    typeof(SetWalkDirectionOfLivingUnitWithTargetPerTickSystem),
    typeof(RemoveWalkDirectionForUnitsWithAimTargetTickSystem),
    typeof(SetRotationToWalkDirectionOfLivingUnitWithoutAimTarget),
    typeof(SetRotationToDirectionToAimTargetOfLivingUnitWithAimTarget),
    typeof(SetForceOfEntityWithWalkSpeedAndWalkDirectionPerTickSystem)
)]
public sealed partial class MovementFeature : Feature;

[Children(typeof(SetStunnedForZeroWalkSpeedSystem))]
public sealed partial class WalkSpeedFeature : Feature;

public sealed class SetStunnedForZeroWalkSpeedSystem(CoreContext core) : AddedSystem(core, CoreMatcher.WalkSpeed)
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        // A speed of 0 or less stuns and a higher one lifts the stun. Angry units are left out and
        // keep the state they have.
        if (!unit.IsAngry)
            unit.IsStunned = unit.WalkSpeed.Value <= 0;
    }
}

/// <summary>
/// Steering skips the dead but leaves their last direction in place, which would go on pushing
/// them.
/// </summary>
public sealed class RemoveWalkDirectionForDeadUnitsSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Dead)
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        if (unit is { IsUnit: true, HasWalkDirection: true })
            unit.RemoveWalkDirection();
    }
}

/// <summary>
/// Enemies walk straight at a target in sight, and otherwise along the flow field to it. What stands in their way
/// becomes the next thing that they attack.
/// </summary>
public sealed class SetWalkDirectionOfLivingUnitWithTargetPerTickSystem(
    CoreContext core,
    IPathfindingService pathfinding,
    IIntegrationFieldGenerator integrationFields,
    IFlowFieldGenerator flowFields,
    ILog log
) : TickEntitySystem(core, CoreMatcher.AllOf(CoreMatcher.DynamicRigidBody, CoreMatcher.PathfindingTarget))
{
    protected override void ExecuteOnEach(CoreEntity walker)
    {
        // Normalised, so that distance doesn't affect speed; a walker exactly on its goal gets
        // zero. If the goal is gone, the previous direction stays.
        if (!walker.IsDead && Core.TryGetEntityWithId(walker.PathfindingTarget.Target) is { } goal)
            walker.ReplaceWalkDirection(Steer(walker, goal).NormalizeOrZero());
    }

    Vector2 Steer(CoreEntity walker, CoreEntity goal)
    {
        // Flying units need no way around obstacles, and a goal without fields offers none.
        if (walker.IsFlying || !pathfinding.IsPathfindable(goal))
            return GoStraight(walker, goal);

        var position = walker.Transform.Value.Position;
        // May rebuild both fields when they are dirty, so the first walker to ask after a change
        // pays for the others.
        var field = pathfinding.GetFlowField(goal, Core, integrationFields, flowFields);
        // Off the field there is no node to follow, so the walker heads back to the field and
        // keeps its current target.
        if (field.TryGetNode(position) is not { } node)
            return field.GetClampedPosition(position) - position;

        if (node.LineOfSight)
            return GoStraight(walker, goal);

        // Id 0 stands for no obstacle on the way, so the goal itself is the target.
        if (node.closestObstacleId == 0)
        {
            SetTarget(walker, goal);
            return node.Direction;
        }

        // An enemy that only brushes a building on its way walks on beside it.
        if (
            node.HasObstaclesItself
            && field.TryGetClosestNeighbourNode(position) is { Node: { closestObstacleId: 0 } beside } step
        )
        {
            SetTarget(walker, goal);
            // The step to the free neighbour is mixed with the direction there: (0, 1) plus (1, 0)
            // gives (1, 1), which the caller normalises.
            return beside.Direction + step.Direction;
        }

        // The walker keeps following the flow while it has the obstacle as its target.
        TurnOnObstacle(walker, goal, node.closestObstacleId);
        return node.Direction;
    }

    /// <summary>
    /// Leaves the target alone if the walker already has both a target and an aim target, or if the
    /// obstacle is the goal, dead or being destroyed. An unknown id is logged and doesn't stop the
    /// walker.
    /// </summary>
    void TurnOnObstacle(CoreEntity walker, CoreEntity goal, int obstacleId)
    {
        var isFighting = walker is { HasTarget: true, HasAimTarget: true };
        if (Core.TryGetEntityWithId(new(obstacleId)) is not { } obstacle)
            log.Exception(new DebugException($"Obstacle with id {obstacleId} not found."));
        else if (obstacle != goal && !isFighting && obstacle is { IsDead: false, IsDestroy: false })
            SetTarget(walker, obstacle);
    }

    /// <summary>
    /// Also makes the goal the target. The result is as long as the distance, so the caller has to
    /// normalise it.
    /// </summary>
    static Vector2 GoStraight(CoreEntity walker, CoreEntity goal)
    {
        SetTarget(walker, goal);
        return goal.Transform.Value.Position - walker.Transform.Value.Position;
    }

    static void SetTarget(CoreEntity walker, CoreEntity target)
    {
        // Replacing the component counts as a change even with the same id, so it is written only
        // when the target differs.
        if (!walker.HasTarget || walker.Target.EntityId != target.id)
            walker.ReplaceTarget(target.id);
    }
}

/// <summary>A unit that aims stands still.</summary>
public sealed class RemoveWalkDirectionForUnitsWithAimTargetTickSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.Unit)
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        if (unit is { HasAimTarget: true, HasWalkDirection: true })
            unit.RemoveWalkDirection();
    }
}

public sealed class SetRotationToWalkDirectionOfLivingUnitWithoutAimTarget(CoreContext core, IPhysicsService physics)
    : TickEntitySystem(core, CoreMatcher.Unit)
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        // Without a direction the unit keeps the rotation it had.
        if (unit is not { IsDead: false, HasAimTarget: false, HasWalkDirection: true })
            return;

        var rotation = unit.WalkDirection.Value.ToRadians();
        physics.ReplaceTransform(Core, unit, unit.Transform.Value with { Rotation = rotation });
    }
}

public sealed class SetRotationToDirectionToAimTargetOfLivingUnitWithAimTarget(
    CoreContext core,
    IPhysicsService physics
) : TickEntitySystem(core, CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.AimTarget))
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        // Dead and knocked-out units don't turn, nor does a unit whose target no longer exists.
        if (unit.IsDead || unit.IsKnockedout || Core.TryGetEntityWithId(unit.AimTarget.EntityId) is not { } target)
            return;

        var transform = unit.Transform.Value;
        transform.Rotation = (target.Transform.Value.Position - transform.Position).ToRadians();
        physics.ReplaceTransform(Core, unit, transform);
    }
}

/// <summary>The next tick's physics turns this force into movement.</summary>
public sealed class SetForceOfEntityWithWalkSpeedAndWalkDirectionPerTickSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.Unit)
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        if (unit is not { HasWalkDirection: true, HasWalkSpeed: true })
            return;

        var walking = unit.WalkDirection.Value * unit.WalkSpeed.Value;
        // Adds to a force that is already there, so other pushes aren't lost: direction (0.6, 0.8)
        // at speed 5 gives (3, 4), and with (1, 0) present the sum is (4, 4).
        unit.ReplaceForce(unit.HasForce ? unit.Force.Value + walking : walking);
    }
}
