/*
 * Puts the behaviour of units in order and holds what is common to them: turning on an attacker,
 * clearing up after death, and aiming. Targeting comes before aiming, because Target is the spot a
 * unit goes for, while AimTarget is the building that is looked up from that spot. The features
 * for single kinds of enemies follow, and so work with the targets and aims of the same tick.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(HitUnitsWithoutAggroTargetAddTheHitInstigatorAsAnAggroTargetSystem),
    typeof(DeadUnitsLoseTheirTargetSystem),
    typeof(DeadUnitsLoseTheirColliderSystem),
    typeof(DeadBuildingsLoseTheirStaticColliderSystem),
    typeof(DeadBuildingsLoseTheirColliderSystem),
    typeof(UnitAITargetingFeature),
    typeof(UnitAIAimingFeature),
    typeof(BruteAIFeature),
    typeof(SpitterAIFeature),
    typeof(ZombieAIFeature),
    typeof(ExploderAIFeature),
    typeof(FanaticAIFeature),
    typeof(ChargerAIFeature),
    typeof(DivaAIFeature)
)]
public sealed partial class UnitAIFeature : Feature;

/// <summary>An enemy turns on the survivor who shoots at it, even if the shot misses.</summary>
sealed class HitUnitsWithoutAggroTargetAddTheHitInstigatorAsAnAggroTargetSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.Damage)
{
    protected override void ExecuteOnEach(CoreEntity damage)
    {
        // A unit keeps the aggro target it has, so if two survivors hit it in one tick, the one
        // handled first wins. Units flagged IsPathfindingMainBuilding are not drawn away.
        if (
            Core.TryGetEntityWithId(damage.Damage.InstigatorEntityId) is { HasSurvivor: true } survivor
            && Core.TryGetEntityWithId(damage.Damage.TargetEntityId)
                is { IsUnit: true, HasAggroTarget: false, IsPathfindingMainBuilding: false } unit
        )
            unit.AddAggroTarget(survivor.id);
    }
}

sealed class DeadUnitsLoseTheirTargetSystem(CoreContext core)
    : LoseAimSystem(core, CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Dead));

sealed class DeadUnitsLoseTheirColliderSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.LocalCollider, CoreMatcher.Dead))
{
    protected override void ExecuteOnEach(CoreEntity unit) => unit.RemoveLocalCollider();
}

sealed class DeadBuildingsLoseTheirStaticColliderSystem(CoreContext core, IPhysicsService physics)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.Dead))
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        // Goes through the physics service, and comes before the next system in the list takes the
        // collider itself away.
        if (building.IsStaticCollider)
            physics.SetIsStaticCollider(Core, building, false);
    }
}

sealed class DeadBuildingsLoseTheirColliderSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.LocalCollider, CoreMatcher.Dead))
{
    protected override void ExecuteOnEach(CoreEntity building) => building.RemoveLocalCollider();
}

[Children(
    typeof(UnitWithRemovedTargetRemovesHisAimTarget),
    typeof(UnitStopsAimingAtBuildingOutOfRange),
    typeof(UnitAimsAtBuildingOfTargetedSpotInRange),
    typeof(UnitStopsAimingAtBuildingOutOfRange)
)]
public sealed partial class UnitAIAimingFeature : Feature;

/// <summary>Only one unit in each tick stops aiming, so a crowd leaves a fallen wall one after the other.</summary>
sealed class UnitStopsAimingAtBuildingOutOfRange(CoreContext core) : TickGroupSystem(core)
{
    protected override IMatcher<CoreEntity> GroupMatcher => CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.AimTarget);

    protected override void Execute(IGroup<CoreEntity> units)
    {
        foreach (var unit in units)
        {
            if (
                !unit.IsDead
                && coreContext.TryGetEntityWithId(unit.AimTarget.EntityId) is { } victim
                && unit.HasInRange(victim)
            )
                continue;

            // Removing the aim takes the unit out of the group that is being looped over, so the
            // loop has to end here. One run thus frees at most one unit; the feature lists this
            // system twice, before and after units take aim.
            unit.RemoveAimTarget();
            return;
        }
    }
}

sealed class UnitAimsAtBuildingOfTargetedSpotInRange(CoreContext core) : TickEntitySystem(core, CoreMatcher.Unit)
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        // Uses the same range test as the system that stops aiming, so an aim taken here is not
        // dropped again by the run that follows.
        if (
            unit is { IsDead: false, HasAimTarget: false, HasTarget: true }
            && Core.VictimBehind(unit.Target.EntityId) is { } victim
            && unit.HasInRange(victim)
        )
            unit.AddAimTarget(victim.id);
    }
}
