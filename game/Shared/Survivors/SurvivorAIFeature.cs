/*
 * Decides which unit a survivor aims at, held as an entity id in AimTarget. During combat two tick
 * systems choose among units in range: a focused unit displaces the present target, while the
 * nearest one is taken only by a survivor who has none. Other systems remove AimTarget when the
 * survivor is knocked out, the unit dies or it gets out of range. Losing a target, equipping a
 * weapon or being attacked leads to Aiming, which looks for an attacker to answer. Apart from
 * aiming, the end of a mission makes a healthy survivor available again.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(SurvivorStatusIsAvailableOnOnMissionRemovedSystem),
    typeof(SurvivorsAimAtFocusUnitInRangeSystem),
    typeof(SurvivorTargetsUnitsInRangeSystem),
    typeof(SurvivorsStopAimingWhenDeadSystem),
    typeof(SurvivorsStopAimingAtDeadUnitsSystem),
    typeof(SurvivorsStopAimingAtUnitsOutOfRangeTickSystem),
    typeof(SurvivorsWithoutAimTargetAimAtUnitWithThatSurvivorAsTargetSystem),
    typeof(SurvivorsThatLooseAimTargetAimAtUnitThatTargetsThemSystem),
    typeof(SurvivorsWithNewWeaponsAndWithoutAimTargetAimAtUnitThatTargetsThemSystem)
)]
public sealed partial class SurvivorAIFeature : Feature;

sealed class SurvivorStatusIsAvailableOnOnMissionRemovedSystem(CoreContext core, MetaContext meta)
    : RemovedSystem(core, CoreMatcher.OnMission)
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        // A survivor whose account is recovering or still has recovery times keeps his status. The
        // pattern also fails when no account is found.
        if (survivor.HasSurvivor && meta.AccountOf(survivor) is { IsRecovering: false, HasRecoveryGameTimes: false })
            survivor.ReplaceSurvivorStatus(SurvivorStatusType.Available);
    }
}

sealed class SurvivorsAimAtFocusUnitInRangeSystem(CoreContext core) : TickEntitySystem(core, CoreMatcher.Survivor)
{
    readonly IGroup<CoreEntity> focused = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Focus, CoreMatcher.Hitbox).NoneOf(CoreMatcher.Dead)
    );

    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        if (focused.count == 0 || !Core.IsCombat || !Aiming.IsReady(survivor))
            return;

        foreach (var unit in focused)
        {
            // The weapon test rejects a unit only if there is a weapon and it can't hurt that
            // unit. A survivor without a weapon is thus held back by range alone, whereas the
            // search for the nearest unit requires one.
            if (Core.WeaponOf(survivor) is { } weapon && !weapon.CanHurt(unit) || !survivor.HasInRange(unit))
                continue;

            // Writes only when the target differs, so a focus that is held doesn't change the
            // component on every tick.
            if (!survivor.HasAimTarget || survivor.AimTarget.EntityId != unit.id)
                survivor.ReplaceAimTarget(unit.id);
            // Ends the search even if nothing was written. Otherwise a second focused unit in
            // range would take over the aim.
            return;
        }
    }
}

/// <summary>
/// Skips survivors who already aim, so a nearer unit never draws the aim away from a target chosen
/// earlier.
/// </summary>
sealed class SurvivorTargetsUnitsInRangeSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> grid)
    : TickEntitySystem(core, CoreMatcher.Survivor)
{
    readonly AreaSearch search = new(grid);

    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        if (
            !Core.IsCombat
            || survivor.HasAimTarget
            || !Aiming.IsReady(survivor)
            || Core.WeaponOf(survivor) is not { } weapon
        )
            return;

        // Distance is measured from the survivor to the hitbox. Squares are enough for comparing:
        // 9 is less than 16 just as 3 is less than 4.
        var position = Shape2D.Point(survivor.Transform.Value.Position);
        CoreEntity? nearest = null;
        var nearestDistance = float.MaxValue;
        foreach (var unit in search.Near(new(survivor.AttackRange.Shape), static near => Aiming.CanBeSeen(near)))
        {
            var distance = Shape2D.GetSquareDistance(unit.Hitbox.Shape, position);
            // The area search only narrows the candidates, and HasInRange has the final say. Of
            // two units at the same distance, the first one found stays.
            if (distance < nearestDistance && weapon.CanHurt(unit) && survivor.HasInRange(unit))
                (nearest, nearestDistance) = (unit, distance);
        }
        if (nearest is not null)
            survivor.AddAimTarget(nearest.id);
    }
}

/// <summary>
/// A survivor leaves this group by gaining Knockedout, so a knockout is what triggers the removal.
/// </summary>
sealed class SurvivorsStopAimingWhenDeadSystem(CoreContext core)
    : RemovedSystem(core, CoreMatcher.AllOf(CoreMatcher.Survivor).NoneOf(CoreMatcher.Knockedout))
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        if (survivor.HasAimTarget)
            survivor.RemoveAimTarget();
    }
}

sealed class SurvivorsStopAimingAtDeadUnitsSystem(CoreContext core)
    : CoreReactiveSystem(core, CoreMatcher.AllOf(CoreMatcher.Unit).NoneOf(CoreMatcher.Dead), GroupEvent.Removed)
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        // A stationed shooter who loses his target here enters the group of
        // SurvivorsThatLooseAimTargetAimAtUnitThatTargetsThemSystem and looks for an attacker to
        // answer.
        foreach (var shooter in Core.GetEntitiesWithAimTarget(unit.id))
            shooter.RemoveAimTarget();
    }
}

/// <summary>
/// Survivors stop aiming at enemies out of range. But an enemy that attacks the survivor's own building stays his
/// target wherever it stands in front of him.
/// </summary>
sealed class SurvivorsStopAimingAtUnitsOutOfRangeTickSystem(CoreContext core, IAimCalculationService aim)
    : TickEntitySystem(core, CoreMatcher.Survivor)
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        if (!survivor.HasAttackRange || !survivor.HasAimTarget)
            return;

        // A target that no longer exists or has no hitbox is dropped. Otherwise either reason
        // suffices: with a range of 10, an attacker at 12 is kept if its direction is valid, while
        // a unit that isn't attacking is dropped.
        var keepsAim =
            Core.TryGetEntityWithId(survivor.AimTarget.EntityId) is { HasHitbox: true } unit
            && (Attacks(unit, survivor) && aim.IsValidRevengeDirection(survivor, unit) || survivor.HasInRange(unit));
        if (!keepsAim)
            survivor.RemoveAimTarget();
    }

    /// <summary>
    /// The unit may target the spot or its building. Without a building the second comparison is
    /// with null and fails, and a survivor without a spot has no attackers in this sense.
    /// </summary>
    bool Attacks(CoreEntity unit, CoreEntity survivor) =>
        unit.HasTarget
        && Core.SpotOf(survivor) is { } spot
        && (unit.Target.EntityId == spot.id || unit.Target.EntityId == Core.BuildingOf(spot)?.id);
}

sealed class SurvivorsWithoutAimTargetAimAtUnitWithThatSurvivorAsTargetSystem(
    CoreContext core,
    IAimCalculationService aim
) : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Target, CoreMatcher.AimTarget))
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        var target = Core.TryGetEntityWithId(unit.Target.EntityId);
        // The unit's target can be a spot or a building. If no building is found for it, the
        // target itself must be one.
        if ((Core.BuildingOf(target) ?? target) is not { IsBuilding: true, HasBuildingTemplate: true } building)
            return;

        foreach (var spot in Core.SpotsOf(building))
        {
            // Each occupant is judged separately, so several survivors can answer the same unit.
            if (Core.OccupantOf(spot) is { } survivor)
                Aiming.TryStrikeBack(Core, aim, survivor, unit);
        }
    }
}

/// <summary>
/// Because the matcher excludes AimTarget, removing that component brings a stationed survivor into
/// the group and triggers this system.
/// </summary>
sealed class SurvivorsThatLooseAimTargetAimAtUnitThatTargetsThemSystem(CoreContext core, IAimCalculationService aim)
    : AddedSystem(
        core,
        CoreMatcher.AllOf(CoreMatcher.StationedInSurvivorSpot).NoneOf(CoreMatcher.AimTarget, CoreMatcher.Dead)
    )
{
    protected override void ExecuteOnEach(CoreEntity survivor) => Aiming.StrikeBack(Core, aim, survivor);
}

sealed class SurvivorsWithNewWeaponsAndWithoutAimTargetAimAtUnitThatTargetsThemSystem(
    CoreContext core,
    IAimCalculationService aim
) : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Weapon, CoreMatcher.EquippedBy))
{
    protected override void ExecuteOnEach(CoreEntity weapon)
    {
        if (Core.TryGetEntityWithId(weapon.EquippedBy.EntityId) is { } holder)
            Aiming.StrikeBack(Core, aim, holder);
    }
}

file static class Aiming
{
    /// <summary>
    /// Callers read Transform and AttackRange without further tests once this returns true. A
    /// survivor with a move delay isn't ready.
    /// </summary>
    public static bool IsReady(CoreEntity survivor) =>
        survivor
            is {
                IsAvailableForNight: true,
                HasAttackRange: true,
                HasTransform: true,
                IsDead: false,
                IsKnockedout: false,
                HasMoveDelay: false
            };

    public static bool CanBeSeen(CoreEntity body) =>
        body is { IsUnit: true, IsDead: false, IsAimTargetableBySurvivors: true, HasHitbox: true };

    /// <summary>Looks among the attackers of the survivor's spot, then among those of its building.</summary>
    public static void StrikeBack(CoreContext core, IAimCalculationService aim, CoreEntity survivor)
    {
        if (core.SpotOf(survivor) is not { } spot || TryAttackersOf(spot))
            return;

        if (core.BuildingOf(spot) is { } building)
            TryAttackersOf(building);

        bool TryAttackersOf(CoreEntity target)
        {
            foreach (var unit in core.GetEntitiesWithTarget(target.id))
            {
                // One success must end the search, since the survivor now has a target and can't
                // be given another.
                if (TryStrikeBack(core, aim, survivor, unit))
                    return true;
            }
            return false;
        }
    }

    /// <summary>
    /// Tells whether a target was added. Distance is checked against the weapon's range instead of
    /// the attack range shape, so an attacker outside that shape can still be chosen. The tick
    /// system that drops targets makes the same allowance for attackers.
    /// </summary>
    public static bool TryStrikeBack(CoreContext core, IAimCalculationService aim, CoreEntity survivor, CoreEntity unit)
    {
        var canAnswer =
            survivor is { HasSurvivor: true, HasAimTarget: false, IsKnockedout: false, IsDead: false }
            && unit is { IsUnit: true, HasAimTarget: true, HasHitbox: true, IsDead: false }
            && core.WeaponOf(survivor) is { } weapon
            && weapon.CanHurt(unit)
            && aim.IsValidRevengeDirection(survivor, unit)
            && aim.IsValidRevengeDistance(survivor.Transform.Value.Position, unit.Hitbox.Shape, weapon.Weapon.Range);
        if (canAnswer)
            survivor.AddAimTarget(unit.id);
        return canAnswer;
    }
}
