/*
 * Keeps a unit's anger and the goal it walks to in step. Targets that point elsewhere are swapped
 * first, then targets marked for destruction are dropped, and only after that does the aggro
 * target become the pathfinding target. The order matters because each later step reads the
 * AggroTarget that the earlier ones left.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(RedirectAggroTargetFeature),
    typeof(StopAggroTargetingDestroyedEntitiesSystem),
    typeof(AggroTargetAddsDefaultTargetSystem),
    typeof(AggroTargetOverridesNewDefaultTargetSystem)
)]
public sealed partial class AggroFeature : Feature;

[Children(
    typeof(UpdateRedirectAggroTargetOnStationedInSurvivorSpotAddedSystem),
    typeof(RemoveRedirectAggroTargerOnStationedInSurvivorSpotRemovedSystem),
    typeof(RedirectAggroTargetOfEntityThatTargetsAEntityWithRedirectAggroTargetSystem)
)]
public sealed partial class RedirectAggroTargetFeature : Feature;

/// <summary>Enemies can't reach a survivor, so their anger goes to its spot.</summary>
sealed class UpdateRedirectAggroTargetOnStationedInSurvivorSpotAddedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.StationedInSurvivorSpot)
{
    /// <summary>
    /// Replace also covers a survivor who still has a redirect from an earlier spot.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity survivor) =>
        survivor.ReplaceRedirectAggroTarget(survivor.StationedInSurvivorSpot.SpotEntityId);
}

sealed class RemoveRedirectAggroTargerOnStationedInSurvivorSpotRemovedSystem(CoreContext core)
    : RemovedSystem(core, CoreMatcher.StationedInSurvivorSpot)
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        if (survivor.HasRedirectAggroTarget)
            survivor.RemoveRedirectAggroTarget();
    }
}

sealed class RedirectAggroTargetOfEntityThatTargetsAEntityWithRedirectAggroTargetSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AggroTarget)
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        var foe = Core.TryGetEntityWithId(unit.AggroTarget.EntityId);
        // The redirect is tested first, so a survivor stationed in spot 7 turns the unit's anger
        // to 7, and only a survivor without a redirect makes the unit give up. A foe that can't be
        // found changes nothing here.
        if (foe is { HasRedirectAggroTarget: true })
            unit.ReplaceAggroTarget(foe.RedirectAggroTarget.NewTarget);
        // His last shot can hit after his building fell. No way leads to him, so an angry enemy would stand still, and
        // the night would never end.
        else if (foe is { HasSurvivor: true })
            unit.RemoveAggroTarget();
    }
}

sealed class StopAggroTargetingDestroyedEntitiesSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Destroy)
{
    protected override void ExecuteOnEach(CoreEntity foe)
    {
        // Only the anger is removed; the unit's pathfinding target is not touched here.
        foreach (var unit in Core.GetEntitiesWithAggroTarget(foe.id))
            unit.RemoveAggroTarget();
    }
}

/// <summary>
/// The matcher leaves out units that already have a goal, so Add can't meet an existing one. Those
/// units fall to the next system.
/// </summary>
sealed class AggroTargetAddsDefaultTargetSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.AggroTarget).NoneOf(CoreMatcher.PathfindingTarget))
{
    protected override void ExecuteOnEach(CoreEntity unit) => unit.AddPathfindingTarget(unit.AggroTarget.EntityId);
}

sealed class AggroTargetOverridesNewDefaultTargetSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.AggroTarget, CoreMatcher.PathfindingTarget))
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        var foeId = unit.AggroTarget.EntityId;
        // A goal that no longer resolves to an entity is left alone, as is one that already is the
        // foe.
        if (Core.TryGetEntityWithId(unit.PathfindingTarget.Target) is not { } goal || goal.id == foeId)
            return;

        // A goal can be a spot at which units aim to hurt the foe. With foe 7 and a goal 12 whose
        // AimTarget is 7, the unit keeps walking to 12.
        var isPartOfFoe = goal.HasAimTargetableByUnits && goal.AimTargetableByUnits.AimTarget == foeId;
        if (!isPartOfFoe)
            unit.ReplacePathfindingTarget(foeId);
    }
}
