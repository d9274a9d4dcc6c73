/*
 * Decides where units go and what they are after. A unit without a PathfindingTarget gets the main
 * target or, if there is none, the nearest candidate; a building is then narrowed down to one of
 * its spots, and the goal is copied to Target. Narrowing comes before copying, so that Target
 * receives the spot. RemoveTargetSystem runs last and takes away targets that are gone: the aiming
 * feature then drops the aim in the same tick, and the next run makes the goal the Target again if
 * it still lives.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(MainTargetGroupSystem),
    typeof(NoMainTargetGroupSystem),
    typeof(UnitTargetingSystem),
    typeof(UnitPathfindingTargetingSystem),
    typeof(SetNewPathfindingTargetSystem),
    typeof(ReplaceTargetSystem),
    typeof(UnitWithRemovedTargetRemovesHisAimTarget),
    typeof(RemoveTargetSystem)
)]
public sealed partial class UnitAITargetingFeature : Feature;

sealed class MainTargetGroupSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.AllOf(CoreMatcher.Unit).NoneOf(CoreMatcher.PathfindingTarget))
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        if (Core.MainTargetEntity is { } main)
            unit.AddPathfindingTarget(main.id);
    }
}

sealed class NoMainTargetGroupSystem(CoreContext core, ILog log)
    : TickEntitySystem(
        core,
        CoreMatcher.AllOf(CoreMatcher.Unit).NoneOf(CoreMatcher.PathfindingTarget, CoreMatcher.Dead)
    )
{
    readonly IGroup<CoreEntity> candidates = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.AimTargetableByUnits, CoreMatcher.Transform).NoneOf(CoreMatcher.Dead)
    );

    protected override void ExecuteOnEach(CoreEntity unit)
    {
        if (Core.MainTargetEntity is not null || candidates.count == 0)
            return;

        var nearest = new Nearest(unit.Transform.Value.Position);
        foreach (var candidate in candidates)
            nearest.Consider(candidate);

        // If no candidate was chosen, the error is logged and the unit, still without a goal, is
        // tried again in the next tick.
        if (nearest.Entity is null)
            log.Exception(new DebugException($"Could not find new target for {unit.id}"));
        else
            unit.AddPathfindingTarget(nearest.Entity.id);
    }
}

/// <summary>A unit that is after a building goes for the spot on it that is cheapest to reach.</summary>
abstract class ChooseSpotSystem(
    CoreContext core,
    IPathfindingService pathfinding,
    IIntegrationFieldGenerator fields,
    IMatcher<CoreEntity> link
) : AddedSystem(core, link)
{
    /// <summary>
    /// Gives null if the id is not that of a building with a template, or if none of its spots is
    /// pathfindable; the callers then leave the target as it is. The strict comparison lets the
    /// first of equal spots win: costs of 40, 25 and 25 pick the second.
    /// </summary>
    protected CoreEntity? FindCheapestSpot(CoreEntity unit, CoreEntityId targetId)
    {
        // Projectiles have targets too, but they don't walk to a spot.
        if (
            !unit.IsUnit
            || Core.TryGetEntityWithId(targetId) is not { IsBuilding: true, HasBuildingTemplate: true } building
        )
            return null;

        CoreEntity? cheapest = null;
        var lowest = long.MaxValue;
        foreach (var spot in Core.SpotsOf(building))
        {
            if (!pathfinding.IsPathfindable(spot))
                continue;

            // The field belongs to the spot, so the node at the unit's position holds the cost of
            // the way from there.
            var cost = pathfinding
                .GetIntegrationField(spot, Core, fields)
                .GetNode(unit.Transform.Value.Position)
                .TotalCost;
            if (cost < lowest)
                (cheapest, lowest) = (spot, cost);
        }
        return cheapest;
    }

    protected override void Execute(List<CoreEntity> units)
    {
        base.Execute(units);

        // Ignore our own changes, or this system triggers itself.
        Clear();
    }
}

sealed class UnitTargetingSystem(CoreContext core, IPathfindingService pathfinding, IIntegrationFieldGenerator fields)
    : ChooseSpotSystem(core, pathfinding, fields, CoreMatcher.Target)
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        if (FindCheapestSpot(unit, unit.Target.EntityId) is { } spot)
            unit.ReplaceTarget(spot.id);
    }
}

sealed class UnitPathfindingTargetingSystem(
    CoreContext core,
    IPathfindingService pathfinding,
    IIntegrationFieldGenerator fields
) : ChooseSpotSystem(core, pathfinding, fields, CoreMatcher.PathfindingTarget)
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        if (FindCheapestSpot(unit, unit.PathfindingTarget.Target) is { } spot)
            unit.ReplacePathfindingTarget(spot.id);
    }
}

/// <summary>Makes a unit's goal its target, as long as that lives.</summary>
abstract class TargetGoalSystem(CoreContext core, IMatcher<CoreEntity> trigger) : AddedSystem(core, trigger)
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        // A goal that is gone leaves Target as it was. Writing the same id again still counts as a
        // removal, so a unit that is aiming has to take aim anew.
        if (Core.TryGetEntityWithId(unit.PathfindingTarget.Target) is { IsDestroy: false, IsDead: false } goal)
            unit.ReplaceTarget(goal.id);
    }
}

sealed class SetNewPathfindingTargetSystem(CoreContext core) : TargetGoalSystem(core, CoreMatcher.PathfindingTarget);

/// <summary>
/// A unit enters this group when it loses its Target but keeps its goal, and so it is sent back to
/// that goal.
/// </summary>
sealed class ReplaceTargetSystem(CoreContext core)
    : TargetGoalSystem(core, CoreMatcher.AllOf(CoreMatcher.PathfindingTarget).NoneOf(CoreMatcher.Target));

/// <summary>
/// An enemy that loses its target stops aiming. A replaced target also counts as removed, so the enemy then aims anew.
/// </summary>
sealed class UnitWithRemovedTargetRemovesHisAimTarget(CoreContext core)
    : CoreReactiveSystem(core, CoreMatcher.Target, GroupEvent.Removed)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        // Other entities have targets too, and a unit may lose its own before it has taken aim.
        if (entity is { IsUnit: true, HasAimTarget: true })
            entity.RemoveAimTarget();
    }
}

sealed class RemoveTargetSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AnyOf(CoreMatcher.Dead, CoreMatcher.Destroy))
{
    protected override void ExecuteOnEach(CoreEntity gone)
    {
        foreach (var pursuer in Core.GetEntitiesWithTarget(gone.id))
            pursuer.RemoveTarget();
    }
}
