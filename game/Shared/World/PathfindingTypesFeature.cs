/*
 * Gives units without an AggroTarget one of their own, and ties a bait immunity flag to
 * PathfindingMainBuilding. FindOwnTargetSystem goes through the idle units of one pathfinding type
 * and stores what its subclass returns from FindTarget. The aggressive and instinct systems query
 * the spatial grid for entities that units can aim at, while the reactionary one copies the target
 * of a unit that already has one. A unit that gets a target stops matching, so no search runs for
 * it while it keeps that target.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(AggressivePathfindingFeature),
    typeof(InstinctPathfindingFeature),
    typeof(ReactionaryPathfindingFeature),
    typeof(MainBuildingPathfindingFeature)
)]
public sealed partial class PathfindingTypesFeature : Feature;

/// <summary>Lets each unit of one type that isn't after anything yet look for a target of its own.</summary>
public abstract class FindOwnTargetSystem(CoreContext core, IMatcher<CoreEntity> type)
    : TickEntitySystem(core, CoreMatcher.AllOf(type).NoneOf(CoreMatcher.AggroTarget))
{
    protected sealed override void ExecuteOnEach(CoreEntity unit)
    {
        // Null leaves the unit idle, so it still matches and is asked again on the next run.
        if (FindTarget(unit, unit.Transform.Value.Position) is { } target)
            unit.ReplaceAggroTarget(target);
    }

    protected abstract CoreEntityId? FindTarget(CoreEntity unit, Vector2 position);
}

[Children(typeof(AggressivePathfindingTargetsPossibleTargetInRangeSystem))]
public sealed partial class AggressivePathfindingFeature : Feature;

/// <summary>Turns on the nearest thing in range.</summary>
public sealed class AggressivePathfindingTargetsPossibleTargetInRangeSystem(
    CoreContext core,
    IQuadTreeReadOnly<CoreEntity> grid
) : FindOwnTargetSystem(core, CoreMatcher.PathfindingAggressive)
{
    readonly AreaSearch search = new(grid);

    protected override CoreEntityId? FindTarget(CoreEntity unit, Vector2 position)
    {
        var range = unit.PathfindingAggressive.Range;
        var nearest = new Nearest(position, range);
        foreach (var candidate in search.Near(new(position, range), static near => near.HasAimTargetableByUnits))
            nearest.Consider(candidate);
        // The result is the AimTarget that the nearest candidate names, which need not be the
        // candidate's own id. It is null when no candidate was kept.
        return nearest.Entity?.AimTargetableByUnits.AimTarget;
    }
}

[Children(typeof(InstinctPathfindingTargetsPossibleTargetInRangeSystem))]
public sealed partial class InstinctPathfindingFeature : Feature;

/// <summary>Turns on the first manned spot it finds in range, also when another is nearer.</summary>
public sealed class InstinctPathfindingTargetsPossibleTargetInRangeSystem(
    CoreContext core,
    IQuadTreeReadOnly<CoreEntity> grid
) : FindOwnTargetSystem(core, CoreMatcher.PathfindingInstinct)
{
    readonly AreaSearch search = new(grid);

    protected override CoreEntityId? FindTarget(CoreEntity unit, Vector2 position)
    {
        var range = unit.PathfindingInstinct.Range;
        var spots = search.Near(new(position, range), static near =>
            near is { HasSurvivorSpot: true, HasAimTargetableByUnits: true }
        );

        foreach (var spot in spots)
        {
            // The distance must be strictly below the range: with a range of 5, a spot 3 across
            // and 4 up (9 + 16 = 25) is out. The occupant is looked up only for spots that pass
            // this test.
            if (
                Vector2.DistanceSquared(position, spot.Transform.Value.Position) < range * range
                && Core.OccupantOf(spot) is not null
            )
                return spot.id;
        }
        return null;
    }
}

[Children(typeof(ReactionaryPathfindingTargetsPossibleTargetInRangeSystem))]
public sealed partial class ReactionaryPathfindingFeature : Feature;

/// <summary>Joins the first unit in range that is after something. Others can then join through it.</summary>
public sealed class ReactionaryPathfindingTargetsPossibleTargetInRangeSystem(CoreContext core)
    : FindOwnTargetSystem(core, CoreMatcher.PathfindingReactionary)
{
    readonly IGroup<CoreEntity> engagedUnits = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.AggroTarget)
    );

    // Every idle unit looks at every engaged one, so those are read once into a plain list.
    readonly List<(Vector2 Position, CoreEntityId Target)> engaged = [];

    /// <summary>
    /// Refills the snapshot before the base class asks for each idle unit's target. Otherwise the
    /// positions and targets of an earlier run would still be in it.
    /// </summary>
    protected override void Execute(IGroup<CoreEntity> idleUnits)
    {
        if (idleUnits.count == 0)
            return;

        engaged.Clear();
        foreach (var unit in engagedUnits)
            engaged.Add((unit.Transform.Value.Position, unit.AggroTarget.EntityId));
        base.Execute(idleUnits);
    }

    protected override CoreEntityId? FindTarget(CoreEntity unit, Vector2 position)
    {
        var range = unit.PathfindingReactionary.Range;
        // The first entry in range decides, not the nearest one. If its target is empty, the unit
        // stays idle for this run.
        foreach (var (otherPosition, target) in engaged)
        {
            if (Vector2.DistanceSquared(position, otherPosition) >= range * range)
                continue;
            if (target.IsEmpty())
                return null;

            // Lets units later in the same run join through this one. With a range of 5 and an
            // engaged unit at x = 0, an idle unit at 4 joins, and then one at 8 joins through it.
            // The list may grow inside its own loop only because the method returns at once:
            // another step of the enumerator would throw.
            engaged.Add((position, target));
            return target;
        }
        return null;
    }
}

[Children(
    typeof(EntitiesWithPathfindingMainBuildingAreUnitBaitImmuneSystem),
    typeof(RemovedPathfindingMainBuildingAlsoRemovesUnitBaitImmuneSystem)
)]
public sealed partial class MainBuildingPathfindingFeature : Feature;

public sealed class EntitiesWithPathfindingMainBuildingAreUnitBaitImmuneSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.PathfindingMainBuilding)
{
    protected override void ExecuteOnEach(CoreEntity unit) => unit.IsUnitBaitImmune = true;
}

/// <summary>
/// Without this counterpart, a unit that loses the component would keep the immunity.
/// </summary>
public sealed class RemovedPathfindingMainBuildingAlsoRemovesUnitBaitImmuneSystem(CoreContext core)
    : RemovedSystem(core, CoreMatcher.PathfindingMainBuilding)
{
    protected override void ExecuteOnEach(CoreEntity unit) => unit.IsUnitBaitImmune = false;
}
