/*
 * Applies stuns and stat boosts to survivors. A stun effect reaches buildings, and whoever
 * occupies their spots gets a move delay and a stunned flag, which is cleared when the delay is
 * removed. Stat effects go through two abstract systems: one serves the survivor who caused an
 * effect without an attack range, the other the occupants of spots within reach. The sealed
 * classes under them only choose the stat, and both paths end in SurvivorBoosts.Apply.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        StunSurvivorsInBuildingEffectSystem
        RemoveIsStunnedOnRemoveMoveDelaySystem
        """
)]
public sealed partial class StunSurvivorsEffectFeature : Feature;

sealed class StunSurvivorsInBuildingEffectSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> grid)
    : AreaEffectSystem(core, grid, CoreMatcher.SurvivorStunEffect)
{
    protected override void ExecuteOnEach(CoreEntity effect)
    {
        // The delay is the effect's whole length in ticks: start 200 and end 250 give 50.
        var ticks = (int)(effect.StartEndTime.EndTick - effect.StartEndTime.StartTick);
        // Survivors are reached through their building, so one building in reach passes the stun
        // to the occupants of all its spots.
        foreach (
            var building in Reached(effect, static near => near is { IsBuilding: true, HasBuildingTemplate: true })
        )
        foreach (var spot in Core.SpotsOf(building))
        {
            if (Core.OccupantOf(spot) is not { } survivor)
                continue;

            // A survivor who already has a move delay gets this one instead, so the latest stun
            // sets the length.
            survivor.ReplaceMoveDelay(ticks);
            survivor.IsStunned = true;
        }
    }
}

sealed class RemoveIsStunnedOnRemoveMoveDelaySystem(CoreContext core) : RemovedSystem(core, CoreMatcher.MoveDelay)
{
    /// <summary>
    /// Runs for whatever entity loses its move delay, but changes the flag only on survivors.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (entity.HasSurvivor)
            entity.IsStunned = false;
    }
}

[Children(
    """
        ChangeSurvivorMoraleStatForSingleSurvivorSystem
        ChangeSurvivorMoraleStatForSurvivorsInEffectRangeSystem
        ChangeSurvivorWeaponStatForSingleSurvivorSystem
        ChangeSurvivorWeaponStatForSurvivorsInEffectRangeSystem
        ChangeSurvivorEyesightStatForSingleSurvivorSystem
        ChangeSurvivorEyesightStatForSurvivorsInEffectRangeSystem
        ChangeSurvivorSpeedStatForSingleSurvivorSystem
        ChangeSurvivorSpeedStatForSurvivorsInEffectRangeSystem
        """
)]
public sealed partial class SurvivorStatEffectFeature : Feature;

/// <summary>An effect without an area is for the survivor who caused it.</summary>
abstract class BoostInstigatorSystem(CoreContext core, SurvivorBoosts boosts, SurvivorStatType stat)
    : AddedSystem(core, SurvivorBoosts.MatcherOf(stat))
{
    protected override void ExecuteOnEach(CoreEntity effect)
    {
        // Effects with an attack range are left to the area system, which matches the same
        // component. The instigator may be gone by now, and Apply ignores the null.
        if (effect is { HasAttackRange: false, HasEffectInstigatedBy: true })
            boosts.Apply(effect, stat, Core.TryGetEntityWithId(effect.EffectInstigatedBy.InstigatorEntityId));
    }
}

abstract class BoostSurvivorsInAreaSystem(
    CoreContext core,
    IQuadTreeReadOnly<CoreEntity> grid,
    SurvivorBoosts boosts,
    SurvivorStatType stat
) : AreaEffectSystem(core, grid, SurvivorBoosts.MatcherOf(stat))
{
    protected override void ExecuteOnEach(CoreEntity effect)
    {
        // An empty spot gives null, which Apply passes over.
        foreach (var spot in Reached(effect, static near => near.HasSurvivorSpot))
            boosts.Apply(effect, stat, Core.OccupantOf(spot));
    }
}

/// <summary>
/// Each stat has a pair of classes like this one and the next, and both are named in the list of
/// SurvivorStatEffectFeature.
/// </summary>
sealed class ChangeSurvivorMoraleStatForSingleSurvivorSystem(CoreContext core, SurvivorBoosts boosts)
    : BoostInstigatorSystem(core, boosts, SurvivorStatType.Morale);

sealed class ChangeSurvivorMoraleStatForSurvivorsInEffectRangeSystem(
    CoreContext core,
    IQuadTreeReadOnly<CoreEntity> grid,
    SurvivorBoosts boosts
) : BoostSurvivorsInAreaSystem(core, grid, boosts, SurvivorStatType.Morale);

sealed class ChangeSurvivorWeaponStatForSingleSurvivorSystem(CoreContext core, SurvivorBoosts boosts)
    : BoostInstigatorSystem(core, boosts, SurvivorStatType.Weapons);

sealed class ChangeSurvivorWeaponStatForSurvivorsInEffectRangeSystem(
    CoreContext core,
    IQuadTreeReadOnly<CoreEntity> grid,
    SurvivorBoosts boosts
) : BoostSurvivorsInAreaSystem(core, grid, boosts, SurvivorStatType.Weapons);

sealed class ChangeSurvivorEyesightStatForSingleSurvivorSystem(CoreContext core, SurvivorBoosts boosts)
    : BoostInstigatorSystem(core, boosts, SurvivorStatType.Eyesight);

sealed class ChangeSurvivorEyesightStatForSurvivorsInEffectRangeSystem(
    CoreContext core,
    IQuadTreeReadOnly<CoreEntity> grid,
    SurvivorBoosts boosts
) : BoostSurvivorsInAreaSystem(core, grid, boosts, SurvivorStatType.Eyesight);

sealed class ChangeSurvivorSpeedStatForSingleSurvivorSystem(CoreContext core, SurvivorBoosts boosts)
    : BoostInstigatorSystem(core, boosts, SurvivorStatType.Speed);

sealed class ChangeSurvivorSpeedStatForSurvivorsInEffectRangeSystem(
    CoreContext core,
    IQuadTreeReadOnly<CoreEntity> grid,
    SurvivorBoosts boosts
) : BoostSurvivorsInAreaSystem(core, grid, boosts, SurvivorStatType.Speed);
