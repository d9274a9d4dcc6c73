/*
 * Raises survivors' stats when a stat effect appears. An effect without an attack range goes to
 * the entity that caused it; for an area effect, the occupants of the survivor spots in reach are
 * looked up. Both base classes take their matcher from SurvivorBoosts.MatcherOf and call
 * SurvivorBoosts.Apply with the same stat, so the component that woke the system is the one that
 * is read.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(ChangeSurvivorMoraleStatForSingleSurvivorSystem),
    typeof(ChangeSurvivorMoraleStatForSurvivorsInEffectRangeSystem),
    typeof(ChangeSurvivorWeaponStatForSingleSurvivorSystem),
    typeof(ChangeSurvivorWeaponStatForSurvivorsInEffectRangeSystem),
    typeof(ChangeSurvivorEyesightStatForSingleSurvivorSystem),
    typeof(ChangeSurvivorEyesightStatForSurvivorsInEffectRangeSystem),
    typeof(ChangeSurvivorSpeedStatForSingleSurvivorSystem),
    typeof(ChangeSurvivorSpeedStatForSurvivorsInEffectRangeSystem)
)]
public sealed partial class SurvivorStatEffectFeature : Feature;

/// <summary>An effect without an area is for the survivor who caused it.</summary>
abstract class BoostInstigatorSystem(CoreContext core, SurvivorBoosts boosts, SurvivorStatType stat)
    : AddedSystem(core, SurvivorBoosts.MatcherOf(stat))
{
    protected override void ExecuteOnEach(CoreEntity effect)
    {
        // Both conditions must hold: an effect without an instigator has nobody to boost here,
        // even if it has no area. An id that no longer resolves gives null, which Apply drops.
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
        // The search is for spots, not survivors, so a survivor outside a spot gets no boost from
        // an area effect.
        foreach (var spot in Reached(effect, static near => near.HasSurvivorSpot))
            boosts.Apply(effect, stat, Core.OccupantOf(spot));
    }
}

/// <summary>
/// A new stat needs both of its classes, an arm in MatcherOf and in Apply, and two entries in the
/// feature's list.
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

/// <summary>
/// Speed is the stat that MatcherOf and Apply handle in their default arm.
/// </summary>
sealed class ChangeSurvivorSpeedStatForSingleSurvivorSystem(CoreContext core, SurvivorBoosts boosts)
    : BoostInstigatorSystem(core, boosts, SurvivorStatType.Speed);

sealed class ChangeSurvivorSpeedStatForSurvivorsInEffectRangeSystem(
    CoreContext core,
    IQuadTreeReadOnly<CoreEntity> grid,
    SurvivorBoosts boosts
) : BoostSurvivorsInAreaSystem(core, grid, boosts, SurvivorStatType.Speed);
