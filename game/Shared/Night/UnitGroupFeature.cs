/*
 * Brings enemy groups onto the field once their delay has run out. An entity waits with
 * DelayedUnitGroup, whose delay falls by one a tick, or by more when the last living enemy dies.
 * At zero or less the same entity trades that component for UnitGroup, and this sets off the
 * creation of one Spawn entity per enemy. Loot tied to the group moves on to those spawns. The
 * entity keeps its id throughout, so its link to the wave and the loot's link to it stay valid.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(UpdateUnitGroupSpawnDelaysOnLastUnitFlaggedDeadSystem),
    typeof(TickDelayedUnitGroupSystem),
    typeof(AddUnitGroupOnDelayedUnitGroupTimerFinishedSystem),
    typeof(LoadSpawnerForUnitGroupSystem)
)]
public sealed partial class UnitGroupFeature : Feature;

static class UnitGroups
{
    /// <summary>
    /// Replaces the component instead of editing it, so that systems reacting to DelayedUnitGroup
    /// look at the new delay. The result may be negative.
    /// </summary>
    public static void Hasten(CoreEntity unitGroup, long ticks)
    {
        var delayed = unitGroup.DelayedUnitGroup;
        unitGroup.ReplaceDelayedUnitGroup(delayed.ID, delayed.SpawnAreaId, delayed.SpawnDelay - ticks);
    }
}

/// <summary>
/// When no enemy is left alive, the next group comes at once. All later groups come earlier by the same time.
/// </summary>
sealed class UpdateUnitGroupSpawnDelaysOnLastUnitFlaggedDeadSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Dead))
{
    readonly IGroup<CoreEntity> pending = core.GetGroup(CoreMatcher.DelayedUnitGroup);
    readonly IGroup<CoreEntity> livingUnits = core.GetGroup(Waves.LivingUnits);

    protected override void ExecuteOnEach(CoreEntity unit)
    {
        if (livingUnits.count > 0)
            return;

        // With delays of 30 and 50 the nearest is 30, which leaves 0 and 20. If a second unit died
        // in the same pass, the nearest is now 0 and nothing moves again. With no group pending,
        // the start value is not used, as the second loop is empty too.
        var nearest = long.MaxValue;
        foreach (var unitGroup in pending)
            nearest = Math.Min(nearest, unitGroup.DelayedUnitGroup.SpawnDelay);
        foreach (var unitGroup in pending)
            UnitGroups.Hasten(unitGroup, nearest);
    }
}

sealed class TickDelayedUnitGroupSystem(CoreContext core) : TickEntitySystem(core, CoreMatcher.DelayedUnitGroup)
{
    protected override void ExecuteOnEach(CoreEntity unitGroup)
    {
        // Defeat stops the countdown, so no further group comes due through ticking.
        if (!Core.HasDefeat)
            UnitGroups.Hasten(unitGroup, 1);
    }
}

sealed class AddUnitGroupOnDelayedUnitGroupTimerFinishedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.DelayedUnitGroup)
{
    protected override void ExecuteOnEach(CoreEntity unitGroup)
    {
        var delayed = unitGroup.DelayedUnitGroup;
        // A group created with a delay of zero passes here at once, without waiting for a tick.
        if (delayed.SpawnDelay > 0)
            return;

        unitGroup.AddUnitGroup(delayed.ID, delayed.SpawnAreaId);
        unitGroup.RemoveDelayedUnitGroup();
    }
}

sealed class LoadSpawnerForUnitGroupSystem(
    CoreContext core,
    MetaContext meta,
    IRandomNumberService random,
    ISpawnNodeService nodes,
    IUnitSpawnService spawns
) : AddedSystem(core, CoreMatcher.UnitGroup)
{
    readonly LootCarriers carriers = new();

    protected override void ExecuteOnEach(CoreEntity unitGroup)
    {
        var balance = meta.Balance;
        var units = balance.GetUnitGroup(new(unitGroup.UnitGroup.ID.value));
        var area = balance.GetSpawnArea(new(unitGroup.UnitGroup.SpawnAreaId.value));
        // LoadUnitGroupsForWaveSystem sums the wave's kill target with this same call. The two
        // must agree, or the wave would be beaten too early or not at all.
        var count = spawns.GetUnitsToSpawnCount(Core, units);
        carriers.Clear();
        for (var index = 0; index < count; index++)
        {
            var unit = NightRules.GetUnitAt(units, index);
            var spawn = Core.CreateEntity();
            spawn.AddSpawn(new() { Position = DrawPosition(area), UnitToSpawn = unit });
            spawn.AddDependency(unitGroup.id);
            // The group's parent is its wave. The id is copied to the spawn because kills are
            // counted through PartOfWave.
            if (unitGroup.HasDependency)
                spawn.AddPartOfWave(unitGroup.Dependency.ParentEntityId);
            carriers.Add(spawn, balance.GetUnit(unit).health);
        }

        // Each enemy carries one piece of loot. When there are more pieces than enemies, the last enemy carries the
        // rest.
        var carrier = unitGroup;
        foreach (var loot in Core.GetEntitiesWithLootDropDependency(unitGroup.id))
        {
            // A group without enemies leaves the carrier at the group itself, so its loot stays
            // where it was.
            if (carriers.Count > 0)
                carrier = carriers.TakeToughest();
            loot.ReplaceLootDropDependency(carrier.id);
        }
    }

    /// <summary>A point where the light ends, pushed a little further into the dark.</summary>
    Vector2 DrawPosition(SpawningAreaData area)
    {
        var angle = (float)random.GetRandomDouble(area.fromAngle, area.fromAngle + area.angleRange);
        // An area may reach past the full circle: a draw of 1.1 circles becomes 0.1. One
        // subtraction is enough as long as start and range together stay below two circles.
        if (angle > SpawnNodeService.FullCircle)
            angle -= SpawnNodeService.FullCircle;

        var cells = Core.LightField.Value.Geometry;
        var onRing = nodes.GetSpawnPositionForAngle(Core, angle);
        var edge = onRing * cells.Scale + cells.Offset;
        // The ring point is in grid cells, so the direction is taken from the middle of the grid.
        // In a grid of 100 by 100, the point (80, 50) gives (30, 0): X is pushed outward by up to
        // 1 and Y stays. The push is added after scaling and so is not measured in cells.
        var outward = onRing - new Vector2(cells.Width, cells.Height) * 0.5f;
        var pushX = random.GetRandomBetweenZeroAndOne() * MathF.Sign(outward.X);
        var pushY = random.GetRandomBetweenZeroAndOne() * MathF.Sign(outward.Y);
        return edge + new Vector2(pushX, pushY);
    }
}
