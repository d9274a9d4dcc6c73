/*
 * Keeps survivors in spots consistent with their buildings, weapons and fights. Changes travel as
 * components: a destroyed building knocks out its guards, and that flag in turn takes them off
 * their spots during combat. Attack ranges are worked out in one shared base system, which three
 * subclasses trigger from a new spot, a new weapon or a new multiplier. Further systems maintain
 * the safe mark and the attack state of spots, and the flag that tells whether the survivor limit
 * is reached.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(SetStationedSurvivorsToChildOfSpotsSystem),
    typeof(SetAllSurvivorsOfDestroyedBuildingToKnockedoutSystem),
    typeof(RemoveSurvivorFromSurvivorSpotOnSurvivorKnockedOutDuringNightSystem),
    typeof(RemoveAttackRangeOfSurvivorsWhenTheirWeaponsAreRemovedSystem),
    typeof(SetAttackRangeValuesOfSurvivorsWithWeaponWhenTheirSpotChangesSystem),
    typeof(SetAttackRangeValuesOfSurvivorsInSpotsWhenTheirWeaponChangesSystem),
    typeof(RenewSurvivorSpotAttackRangeMultipliersOnBonusChangedSystem),
    typeof(SetAttackRangeValuesOfSurvivorsWhenTheirSurvivorSpotAttackRangeMultiplierChangesSystem),
    typeof(ValidateSurvivorSpotsSuitableToMoveSystem),
    typeof(ChangeSurvivorSpotStateToAttackedOnUnitAimTargetAddedSystem),
    typeof(ChangeSurvivorSpotStateToIdleOnNoAttackersTickSystem),
    typeof(ResetSurvivorSpotStateSystem),
    typeof(UpdateSurvivorLimitReachedOnSurvivorOrSurvivorSpotAddedOrRemovedSystem)
)]
public sealed partial class SurvivorSpotsFeature : Feature;

/// <summary>
/// Hangs a survivor under its spot in the transform hierarchy, so that it stands at the spot's view
/// offset. The survivor must already have a LocalTransform; only its position is changed and the
/// rest is kept.
/// </summary>
sealed class SetStationedSurvivorsToChildOfSpotsSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.StationedInSurvivorSpot)
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        if (Core.SpotOf(survivor) is not { } spot)
            return;

        survivor.ReplaceChildOf(spot.id);
        survivor.ReplaceLocalTransform(survivor.LocalTransform.Value with { Position = spot.SurvivorSpot.ViewOffset });
    }
}

/// <summary>
/// Sets only the flag and skips empty spots. Taking the guards off their spots is left to the next
/// system, which reacts to Knockedout.
/// </summary>
sealed class SetAllSurvivorsOfDestroyedBuildingToKnockedoutSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Dead, CoreMatcher.Building, CoreMatcher.BuildingTemplate))
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        foreach (var spot in Core.SpotsOf(building))
            Core.OccupantOf(spot)?.IsKnockedout = true;
    }
}

sealed class RemoveSurvivorFromSurvivorSpotOnSurvivorKnockedOutDuringNightSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.Knockedout)
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        // Outside combat a knocked out survivor keeps its spot. The component checks are needed
        // since removing a component that isn't there is an error.
        if (
            !Core.IsCombat
            || survivor is not { HasActiveSurvivor: true, HasStationedInSurvivorSpot: true, HasChildOf: true }
        )
            return;

        // From here on the spot has no occupant, and the survivor no longer matches
        // SurvivorSpotService.IdleSurvivors.
        survivor.RemoveStationedInSurvivorSpot();
        survivor.RemoveChildOf();
    }
}

sealed class RemoveAttackRangeOfSurvivorsWhenTheirWeaponsAreRemovedSystem(CoreContext core)
    : GroupEventSystem<CoreEntity, CoreContext>(core)
{
    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.AllOf(CoreMatcher.Weapon, CoreMatcher.EquippedBy);

    protected override void EntityRemoved(CoreEntity weapon, IComponent component)
    {
        // Either component can be the one that went. If it was EquippedBy, the weapon can no
        // longer name its holder, so the removed component is read; if it was Weapon, EquippedBy
        // may still be on the entity.
        var holder = component as EquippedByComponent ?? (weapon.HasEquippedBy ? weapon.EquippedBy : null);
        // The holder may itself be on its way out, so it must still be enabled and have a range to
        // remove.
        if (
            holder is not null
            && context.TryGetEntityWithId(holder.EntityId)
                is { HasSurvivor: true, HasLocalAttackRange: true, isEnabled: true } survivor
        )
            survivor.RemoveLocalAttackRange();
    }
}

/// <summary>A survivor's cone follows from its weapon and its spot.</summary>
abstract class SetAttackRangeSystem(
    CoreContext core,
    IMatcher<CoreEntity> trigger,
    MetaContext meta,
    IAttackRangeService ranges,
    IBonusesService bonuses
) : AddedSystem(core, trigger)
{
    /// <summary>
    /// Leads from the entity that changed to the survivor whose range depends on it. Null means
    /// there is nobody to update.
    /// </summary>
    protected abstract CoreEntity? FindSurvivor(CoreEntity changed);

    protected override void ExecuteOnEach(CoreEntity changed)
    {
        // Spot and weapon can arrive in either order. While one is missing nothing is set, and the
        // arrival of the other triggers the calculation through its own subclass.
        if (
            FindSurvivor(changed) is not { HasSurvivor: true } survivor
            || Core.SpotOf(survivor) is not { } spot
            || Core.WeaponOf(survivor) is not { HasWeapon: true } weapon
        )
            return;

        // Relies on each occupied spot having a SurvivorSpotAttackRangeMultiplier; it is read
        // without a check.
        var multiplier = spot.SurvivorSpotAttackRangeMultiplier.Value;
        survivor.ReplaceLocalAttackRange(
            ranges.CalculateRangeShape(
                Core,
                meta,
                bonuses,
                spot,
                weapon.Weapon.Range,
                multiplier,
                spot.SurvivorSpot.ViewAngle
            )
        );
    }
}

sealed class SetAttackRangeValuesOfSurvivorsWithWeaponWhenTheirSpotChangesSystem(
    CoreContext core,
    MetaContext meta,
    IAttackRangeService ranges,
    IBonusesService bonuses
)
    : SetAttackRangeSystem(
        core,
        CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.StationedInSurvivorSpot),
        meta,
        ranges,
        bonuses
    )
{
    protected override CoreEntity FindSurvivor(CoreEntity survivor) => survivor;
}

sealed class SetAttackRangeValuesOfSurvivorsInSpotsWhenTheirWeaponChangesSystem(
    CoreContext core,
    MetaContext meta,
    IAttackRangeService ranges,
    IBonusesService bonuses
) : SetAttackRangeSystem(core, CoreMatcher.AllOf(CoreMatcher.Weapon, CoreMatcher.EquippedBy), meta, ranges, bonuses)
{
    /// <summary>
    /// The trigger demands EquippedBy, so it can be read directly. The holder need not be a
    /// survivor, which the base class checks.
    /// </summary>
    protected override CoreEntity? FindSurvivor(CoreEntity weapon) =>
        Core.TryGetEntityWithId(weapon.EquippedBy.EntityId);
}

/// <summary>
/// A clan's bonuses come after the village has loaded, and may go at any time. Setting the factor of each spot again has the
/// ranges of all guards worked out anew.
/// </summary>
sealed class RenewSurvivorSpotAttackRangeMultipliersOnBonusChangedSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(meta.CreateCollector(MetaMatcher.BonusDetails.AddedOrRemoved()))
{
    protected override void ExecuteOnce()
    {
        // Writing back the same value is the point: the replacement alone triggers the system
        // below, which recalculates the range of each occupant.
        foreach (var spot in core.GetEntities(CoreMatcher.SurvivorSpotAttackRangeMultiplier))
            spot.ReplaceSurvivorSpotAttackRangeMultiplier(spot.SurvivorSpotAttackRangeMultiplier.Value);
    }
}

sealed class SetAttackRangeValuesOfSurvivorsWhenTheirSurvivorSpotAttackRangeMultiplierChangesSystem(
    CoreContext core,
    MetaContext meta,
    IAttackRangeService ranges,
    IBonusesService bonuses
) : SetAttackRangeSystem(core, CoreMatcher.SurvivorSpotAttackRangeMultiplier, meta, ranges, bonuses)
{
    /// <summary>
    /// An empty spot gives null and is skipped; its next guard gets a range on being stationed.
    /// </summary>
    protected override CoreEntity? FindSurvivor(CoreEntity spot) => Core.OccupantOf(spot);
}

/// <summary>
/// Marks the spots of badly damaged buildings as unsafe, but never those of the main building: it is defended to the
/// last.
/// </summary>
sealed class ValidateSurvivorSpotsSuitableToMoveSystem(CoreContext core, MetaContext meta)
    : AddedSystem(
        core,
        CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.BuildingTemplate, CoreMatcher.Health, CoreMatcher.MaxHealth)
    )
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        if (building.BuildingTemplate.BuildingClass == BuildingClass.MainBuilding)
            return;

        // Set in both directions, so a building that is repaired gets its spots back into
        // SurvivorSpotService.SafeSpots.
        foreach (var spot in Core.SpotsOf(building))
            spot.IsSafeSurvivorSpot = !meta.IsBadlyDamaged(building);
    }
}

sealed class ChangeSurvivorSpotStateToAttackedOnUnitAimTargetAddedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.AimTarget, CoreMatcher.Unit))
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        // The trigger asks for AimTarget only, so Target may be missing. Spots already under
        // attack are left alone to avoid raising a change for the same state with each further
        // attacker.
        if (
            unit.HasTarget
            && Core.TryGetEntityWithId(unit.Target.EntityId)
                is { HasSurvivorSpotState: true, SurvivorSpotState.Value: not SurvivorSpotStates.Attacked } spot
        )
            spot.ReplaceSurvivorSpotState(SurvivorSpotStates.Attacked);
    }
}

/// <summary>
/// Calms spots down while a combat entity exists. An attacked spot becomes idle when no living unit
/// targets it any more, an alarmed one as soon as somebody stands in it.
/// </summary>
sealed class ChangeSurvivorSpotStateToIdleOnNoAttackersTickSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.Combat)
{
    protected override void ExecuteOnEach(CoreEntity combat)
    {
        foreach (var spot in Core.GetEntitiesWithSurvivorSpotState(SurvivorSpotStates.Attacked))
        {
            if (!IsAttacked(spot))
                spot.ReplaceSurvivorSpotState(SurvivorSpotStates.Idle);
        }
        foreach (var spot in Core.GetEntitiesWithSurvivorSpotState(SurvivorSpotStates.Alarmed))
        {
            if (Core.OccupantOf(spot) is not null)
                spot.ReplaceSurvivorSpotState(SurvivorSpotStates.Idle);
        }
    }

    bool IsAttacked(CoreEntity spot)
    {
        foreach (var attacker in Core.GetEntitiesWithTarget(spot.id))
        {
            // Dead units may still have their target set, and would otherwise keep the spot in the
            // attacked state.
            if (attacker is { IsUnit: true, IsDead: false })
                return true;
        }
        return false;
    }
}

/// <summary>
/// The tick system above needs a combat entity, so states left over at the end of a fight have to
/// be cleared here.
/// </summary>
sealed class ResetSurvivorSpotStateSystem(CoreContext core) : AfterCombatSystem(core, CoreMatcher.SurvivorSpotState)
{
    protected override void Reset(CoreEntity spot)
    {
        if (spot.SurvivorSpotState.Value != SurvivorSpotStates.Idle)
            spot.ReplaceSurvivorSpotState(SurvivorSpotStates.Idle);
    }
}

sealed class UpdateSurvivorLimitReachedOnSurvivorOrSurvivorSpotAddedOrRemovedSystem(
    CoreContext core,
    MetaContext meta,
    ISurvivorSpaceService space
)
    : ChangeSystem(
        core.CreateCollector(
            CoreMatcher.Survivor.AddedOrRemoved(),
            CoreMatcher.SurvivorSpot.AddedOrRemoved(),
            CoreMatcher.SurvivorMaxCount.Added()
        ),
        meta.CreateCollector(MetaMatcher.MercenaryHired.AddedOrRemoved())
    )
{
    /// <summary>
    /// The limit counts as reached when the room is below 1: a room of 0 sets the flag, a room of 1
    /// clears it. Hired mercenaries are among the triggers because the space service counts them
    /// before they have an entity.
    /// </summary>
    protected override void ExecuteOnce() => core.IsSurvivorLimitReached = space.CanNotAddAnySurvivors(core, meta);
}
