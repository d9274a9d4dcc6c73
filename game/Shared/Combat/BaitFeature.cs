/*
 * Makes baits pull survivors and enemies to a target on each tick. The base system filters the
 * baits and decides who may be taken, while the derived ones search the bait's surroundings and
 * write the targets. BaitTarget records which bait holds a victim, and both the priority test and
 * the final cleanup depend on it. That cleanup frees the victims of baits marked for destruction.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(SurvivorBaitFeature), typeof(UnitBaitFeature), typeof(RemoveBaitTargetOfDestroyedBaitEntitiesSystem))]
public sealed partial class BaitFeature : Feature;

/// <summary>
/// Lures survivors or enemies to a bait. There are two such systems for each kind of victim: the first takes those whom
/// a weaker bait holds, the second those whom no bait holds.
/// </summary>
abstract class BaitSystem(
    CoreContext core,
    IQuadTreeReadOnly<CoreEntity> grid,
    IMatcher<CoreEntity> baits,
    bool takesOver
) : TickEntitySystem(core, baits)
{
    protected AreaSearch Search { get; } = new(grid);
    protected bool TakesOver => takesOver;

    protected abstract void Lure(CoreEntity bait);

    protected sealed override void ExecuteOnEach(CoreEntity bait)
    {
        // A bait with no priority or no range lures nobody. The derived systems read AttackRange
        // without a check of their own and rely on this one.
        if (bait.BaitPriorityType.Type != PriorityType.None && bait.HasAttackRange)
            Lure(bait);
    }

    protected bool CanTake(CoreEntity bait, CoreEntity prey)
    {
        // The two modes never accept the same prey: this one wants it free, the other wants it
        // held.
        if (!takesOver)
            return !prey.HasBaitTarget;

        // A holder that is gone or has lost its priority counts as weaker. Otherwise the new bait
        // must be strictly stronger, so equal baits don't snatch prey from each other and a bait
        // doesn't retake its own.
        return prey.HasBaitTarget
            && (
                Core.TryGetEntityWithId(prey.BaitTarget.BaitEntityId) is not { HasBaitPriorityType: true } held
                || held.BaitPriorityType.Type < bait.BaitPriorityType.Type
            );
    }
}

[Children(typeof(SurvivorBaitPriorityGroupSystem), typeof(SurvivorBaitGroupSystem))]
public sealed partial class SurvivorBaitFeature : Feature;

/// <summary>Survivors near the bait aim at whoever set it, if they can reach him.</summary>
abstract class SurvivorBaitSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> grid, bool takesOver)
    : BaitSystem(
        core,
        grid,
        CoreMatcher.AllOf(CoreMatcher.SurvivorBait, CoreMatcher.BaitPriorityType, CoreMatcher.EffectInstigatedBy),
        takesOver
    )
{
    protected override void Lure(CoreEntity bait)
    {
        // Survivors aim at the instigator and not at the bait, so without him there is nothing to
        // do.
        if (Core.TryGetEntityWithId(bait.EffectInstigatedBy.InstigatorEntityId) is not { } instigator)
            return;

        // The search looks for spots, and the survivors are then found as their occupants, so one
        // who stands in no spot is not lured.
        foreach (var spot in Search.Near(new(bait.AttackRange.Shape), static near => near.HasSurvivorSpot))
        {
            // He must also be free of a move delay and available for the night. Range is measured
            // to the instigator, not to the bait.
            if (
                Core.OccupantOf(spot) is { HasSurvivor: true, HasMoveDelay: false, IsAvailableForNight: true } survivor
                && CanTake(bait, survivor)
                && survivor.HasInRange(instigator)
            )
            {
                // The hold names the bait while the aim names the instigator. Storing the
                // instigator here would break the priority test and the cleanup, which both look
                // up the bait's id.
                survivor.ReplaceBaitTarget(bait.id);
                survivor.ReplaceAimTarget(instigator.id);
            }
        }
    }
}

sealed class SurvivorBaitPriorityGroupSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> grid)
    : SurvivorBaitSystem(core, grid, takesOver: true);

sealed class SurvivorBaitGroupSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> grid)
    : SurvivorBaitSystem(core, grid, takesOver: false);

[Children(
    typeof(UnitBaitInstigatorPriorityGroupSystem),
    typeof(DioramaBaitInstigatorGroupSystem),
    typeof(UnitBaitPriorityGroupSystem),
    typeof(UnitBaitGroupSystem)
)]
public sealed partial class UnitBaitFeature : Feature;

/// <summary>Enemies in the bait's area head for whoever set it, if it names him, or else for the bait.</summary>
abstract class UnitBaitSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> grid, bool toInstigator, bool takesOver)
    : BaitSystem(core, grid, CoreMatcher.AllOf(CoreMatcher.UnitBait, CoreMatcher.BaitPriorityType), takesOver)
{
    protected override void Lure(CoreEntity bait)
    {
        // Each bait is served either by the instigator systems or by the others, never by both.
        // This check also makes sure that EffectInstigatedBy is there before it is read below.
        if (bait.HasEffectInstigatedBy != toInstigator)
            return;

        var area = bait.AttackRange.Shape;
        var goalId = toInstigator ? bait.EffectInstigatedBy.InstigatorEntityId : bait.id;
        foreach (var unit in Search.Near(new(area), static near => near is { IsUnit: true, IsUnitBaitImmune: false }))
        {
            // The search result is tested again against the area itself, so being near is not
            // enough.
            if (!CanTake(bait, unit) || !unit.IsInside(area))
                continue;

            unit.ReplaceBaitTarget(bait.id);
            // A takeover writes the target in any case. Otherwise it is written only if it
            // differs: a free unit already angry at 9 keeps its AggroTarget untouched when the
            // bait's goal is 9 too.
            if (TakesOver || !unit.HasAggroTarget || unit.AggroTarget.EntityId != goalId)
                unit.ReplaceAggroTarget(goalId);
            // Checked apart from the anger, since a unit may be angry at the goal and still be
            // walking elsewhere.
            if (TakesOver || !unit.HasPathfindingTarget || unit.PathfindingTarget.Target != goalId)
                unit.ReplacePathfindingTarget(goalId);
        }
    }
}

sealed class UnitBaitInstigatorPriorityGroupSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> grid)
    : UnitBaitSystem(core, grid, toInstigator: true, takesOver: true);

/// <summary>
/// Takes free units for baits that name an instigator. It is listed after the takeover system for
/// the same baits.
/// </summary>
sealed class DioramaBaitInstigatorGroupSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> grid)
    : UnitBaitSystem(core, grid, toInstigator: true, takesOver: false);

sealed class UnitBaitPriorityGroupSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> grid)
    : UnitBaitSystem(core, grid, toInstigator: false, takesOver: true);

sealed class UnitBaitGroupSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> grid)
    : UnitBaitSystem(core, grid, toInstigator: false, takesOver: false);

sealed class RemoveBaitTargetOfDestroyedBaitEntitiesSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.BaitPriorityType, CoreMatcher.Destroy))
{
    protected override void ExecuteOnEach(CoreEntity bait)
    {
        // Only the hold is lifted. Aggro and pathfinding targets stay as they are, and the prey
        // counts as free when baits next look for victims.
        foreach (var prey in Core.GetEntitiesWithBaitTarget(bait.id))
            prey.RemoveBaitTarget();
    }
}
