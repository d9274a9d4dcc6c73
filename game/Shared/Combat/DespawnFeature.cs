/*
 * Takes dead entities out of the game after a countdown. Death sets the Despawn flag, a tick
 * system lowers DespawnTime by one per tick, and a body whose time is below one is flagged for
 * destruction. A repairable building is handed to the ruin service at that same point.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(FlagEntityAsDespawnOnDeadAddedSystem),
    typeof(TickDespawnTimeOnDeadUnitsSystem),
    typeof(CreateRuinForRepairableDespawnBuildingSystem),
    typeof(DespawnEntitiesWithLessThanOneTimeRemainingSystem)
)]
public sealed partial class DespawnFeature : Feature;

sealed class FlagEntityAsDespawnOnDeadAddedSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Dead)
{
    /// <summary>
    /// The dead must stay at least so long, because the wave counter, the loot and an exploder's blast still need the
    /// body.
    /// </summary>
    const int MinDespawnTicks = 5;

    protected override void ExecuteOnEach(CoreEntity body)
    {
        body.IsDespawn = true;
        // A time of 2 becomes 5, while 8 stays 8. A body without DespawnTime gets none here, and
        // the countdown passes it over because its matcher requires one.
        if (body.HasDespawnTime && body.DespawnTime.Value < MinDespawnTicks)
            body.ReplaceDespawnTime(MinDespawnTicks);
    }
}

sealed class TickDespawnTimeOnDeadUnitsSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.AllOf(CoreMatcher.Dead, CoreMatcher.DespawnTime, CoreMatcher.Despawn))
{
    protected override void ExecuteOnEach(CoreEntity body) => body.ReplaceDespawnTime(body.DespawnTime.Value - 1);
}

sealed class CreateRuinForRepairableDespawnBuildingSystem(CoreContext core, IRuinService ruins)
    : AddedSystem(
        core,
        CoreMatcher.AllOf(
            CoreMatcher.Building,
            CoreMatcher.Repairable,
            CoreMatcher.Dead,
            CoreMatcher.Despawn,
            CoreMatcher.DespawnTime
        )
    )
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        // This has to run before the next system flags the same building with IsDestroy, or the
        // check would skip the collapse.
        if (building.DespawnTime.Value < 1 && !building.IsDestroy)
            ruins.Collapse(building);
    }
}

sealed class DespawnEntitiesWithLessThanOneTimeRemainingSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Dead, CoreMatcher.DespawnTime, CoreMatcher.Despawn))
{
    protected override void ExecuteOnEach(CoreEntity body)
    {
        if (body.DespawnTime.Value < 1)
            body.IsDestroy = true;
    }
}
