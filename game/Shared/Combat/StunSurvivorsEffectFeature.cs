/*
 * Stuns the survivors posted in buildings that a stun effect reaches, for the effect's full
 * length. The first system sets a move delay and the stunned flag; the second clears the flag when
 * the move delay is removed, so the delay is what times the stun.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(StunSurvivorsInBuildingEffectSystem), typeof(RemoveIsStunnedOnRemoveMoveDelaySystem))]
public sealed partial class StunSurvivorsEffectFeature : Feature;

sealed class StunSurvivorsInBuildingEffectSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> grid)
    : AreaEffectSystem(core, grid, CoreMatcher.SurvivorStunEffect)
{
    protected override void ExecuteOnEach(CoreEntity effect)
    {
        // An effect from tick 100 to tick 160 gives a delay of 60.
        var ticks = (int)(effect.StartEndTime.EndTick - effect.StartEndTime.StartTick);
        foreach (
            var building in Reached(effect, static near => near is { IsBuilding: true, HasBuildingTemplate: true })
        )
        foreach (var spot in Core.SpotsOf(building))
        {
            if (Core.OccupantOf(spot) is not { } survivor)
                continue;

            survivor.ReplaceMoveDelay(ticks);
            survivor.IsStunned = true;
        }
    }
}

sealed class RemoveIsStunnedOnRemoveMoveDelaySystem(CoreContext core) : RemovedSystem(core, CoreMatcher.MoveDelay)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (entity.HasSurvivor)
            entity.IsStunned = false;
    }
}
