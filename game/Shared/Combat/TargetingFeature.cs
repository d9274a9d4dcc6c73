/*
 * Clears targets that no longer exist. A unit whose pathfinding target is gone loses it and its
 * aggro target; that removal, like any other of a pathfinding target, makes the second system drop
 * the entity's Target as well.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(RemoveEmptyPathfindingTargetsSystem),
    typeof(EntityWithoutPathfindingTargetRemovesAlsoItsTargetSystem)
)]
public sealed partial class TargetingFeature : Feature;

sealed class RemoveEmptyPathfindingTargetsSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.AllOf(CoreMatcher.PathfindingTarget, CoreMatcher.Unit))
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        if (Core.HasEntityWithId(unit.PathfindingTarget.Target))
            return;

        unit.RemovePathfindingTarget();
        // A unit can have a pathfinding target without an aggro target.
        if (unit.HasAggroTarget)
            unit.RemoveAggroTarget();
    }
}

sealed class EntityWithoutPathfindingTargetRemovesAlsoItsTargetSystem(CoreContext core)
    : RemovedSystem(core, CoreMatcher.PathfindingTarget)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (entity.HasTarget)
            entity.RemoveTarget();
    }
}
