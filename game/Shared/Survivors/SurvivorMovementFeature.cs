/*
 * Counts down the delay of survivors on the move and, when there is neither night nor combat,
 * stations them by the spot saved on their account. The second system runs when an assignment or a
 * spot changes and when night or combat ends.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(TickMoveDelaySystem), typeof(UpdateSurvivorSpotsSystem))]
public sealed partial class SurvivorMovementFeature : Feature;

sealed class TickMoveDelaySystem(CoreContext core) : TickEntitySystem(core, CoreMatcher.MoveDelay)
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        // A delay of 2 becomes 1, then 0, and the component goes in the third tick. A negative
        // delay matches neither branch and stays.
        if (survivor.MoveDelay.Value == 0)
            survivor.RemoveMoveDelay();
        else if (survivor.MoveDelay.Value > 0)
            survivor.ReplaceMoveDelay(survivor.MoveDelay.Value - 1);
    }
}

/// <summary>Outside a fight everybody stands where the player has put them.</summary>
sealed class UpdateSurvivorSpotsSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(
        meta.CreateCollector(MetaMatcher.AssignedToSurvivorSpot),
        core.CreateCollector(
            CoreMatcher.SurvivorSpot.AddedOrRemoved(),
            CoreMatcher.Night.Removed(),
            CoreMatcher.Combat.Removed()
        )
    )
{
    readonly IGroup<MetaEntity> assigned = meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.AssignedToSurvivorSpot)
    );

    protected override void ExecuteOnce()
    {
        // If night and combat end at different times, the later end does the work.
        if (core.HasNight || core.IsCombat)
            return;

        foreach (var account in assigned)
        {
            if (core.TryGetEntityWithActiveSurvivor(account.id) is not { IsDestroy: false } survivor)
                continue;

            var current = core.SpotOf(survivor);
            // The survivor still points to a spot entity that is gone.
            if (current is null && survivor.HasStationedInSurvivorSpot)
                survivor.RemoveStationedInSurvivorSpot();
            if (core.TryGetEntityWithSurvivorSpot(account.AssignedToSurvivorSpot.SpotId) is { } spot && spot != current)
            {
                // The spot is emptied before it is given away. If A and B must trade places, A's
                // turn evicts B, and B's turn finds him without a spot and puts him into the one A
                // left.
                core.OccupantOf(spot)?.RemoveStationedInSurvivorSpot();
                survivor.ReplaceStationedInSurvivorSpot(spot.id);
            }
        }
    }
}
