/*
 * Takes a wave from waiting to beaten. Its delay runs once it depends on no other wave, and in
 * combat a finished delay turns into WaveSpawn, which creates the delayed unit groups and a kill
 * counter. Deaths of units with PartOfWave raise the counter, and a full counter marks the wave
 * Dead. WaveSpawn together with Dead then sets off its removal, an earlier start for waiting waves
 * and the release of waves that had to wait for its death.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(TickDelayedWaveSpawnWithoutDependencyOnWaveSystem),
    typeof(AddWaveSpawnOnDelayedWaveTimerFinishedSystem),
    typeof(IncreaseTotalWavesSpawnedOnWaveSpawnAddedSystem),
    typeof(LoadUnitGroupsForWaveSystem),
    typeof(CheckForWaveClearOnPartOfWaveDiedSystem),
    typeof(DestroyDeadWaveSystem),
    typeof(SetWaveToDeadIfAllEnemiesAreKilledSystem),
    typeof(ReduceCooldownOfAllWavesWithoutDependencyAfterWaveDeathSystem),
    typeof(RemoveDependencyOnDeadAddedSystem),
    typeof(RemoveDependencyOnWaveOnWaveSpawnAddedSystem)
)]
public sealed partial class WaveSpawnFeature : Feature;

/// <summary>
/// Counts on outside combat too, so a delay can fall below zero while the wave cannot start yet.
/// </summary>
sealed class TickDelayedWaveSpawnWithoutDependencyOnWaveSystem(CoreContext core)
    : TickEntitySystem(core, Waves.CountingDown)
{
    protected override void ExecuteOnEach(CoreEntity wave) => Waves.Hasten(wave, 1);
}

sealed class AddWaveSpawnOnDelayedWaveTimerFinishedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.DelayedWaveSpawn)
{
    protected override void ExecuteOnEach(CoreEntity wave)
    {
        // A wave refused here is not lost. The next tick replaces its delay and brings it back, so
        // one that reached -5 outside combat starts with the first tick in combat. The same holds
        // for a wave whose dependency is removed after its delay was already zero.
        if (wave.DelayedWaveSpawn.SpawnDelay > 0 || wave.HasDependencyOnWave || !Core.IsCombat)
            return;

        wave.AddWaveSpawn(wave.DelayedWaveSpawn.ID);
        wave.RemoveDelayedWaveSpawn();
    }
}

sealed class IncreaseTotalWavesSpawnedOnWaveSpawnAddedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.WaveSpawn)
{
    protected override void ExecuteOnEach(CoreEntity wave)
    {
        // The first wave of a night has no count to raise and sets it to 1. Waves outside combat
        // or without a night are not counted.
        if (Core is { IsCombat: true, NightEntity: { } night })
            night.ReplaceTotalWavesSpawned(night.HasTotalWavesSpawned ? night.TotalWavesSpawned.Count + 1 : 1);
    }
}

sealed class LoadUnitGroupsForWaveSystem(
    CoreContext core,
    MetaContext meta,
    IRandomNumberService random,
    IUnitSpawnService spawns
) : AddedSystem(core, CoreMatcher.WaveSpawn)
{
    readonly LootCarriers carriers = new();

    protected override void ExecuteOnEach(CoreEntity wave)
    {
        // The counter marks a wave as loaded. Without this check, a second trigger would create
        // its unit groups twice.
        if (wave.HasWaveKilledCounter)
            return;

        var balance = meta.Balance;
        var enemies = 0;
        carriers.Clear();
        foreach (var entry in balance.GetWave(balance.TryGetWaveSpawn(wave.WaveSpawn.ID)!.wave).unitGroups)
        {
            var units = balance.GetUnitGroup(entry.unitGroup);
            // Groups of 5 and 8 enemies give a target of 13. A wave with no enemies gets 0 of 0
            // and is beaten as soon as the counter is added.
            enemies += spawns.GetUnitsToSpawnCount(Core, units);

            var areas = entry.spawnArea.assetPaths;
            // Drawn once per group, so its enemies share an area and differ just in their angle
            // within it. The list of areas must not be empty.
            var area = areas[random.GetRandomInteger(0, areas.Length)];
            var unitGroup = Core.CreateEntity();
            unitGroup.AddDelayedUnitGroup(new(entry.unitGroup.value), new(area), entry.waveSpawnDelay);
            unitGroup.AddDependency(wave.id);
            carriers.Add(unitGroup, GetHighestHealth(units));
        }

        HandOnLoot(wave);
        wave.AddWaveKilledCounter(0, enemies);
    }

    /// <summary>
    /// Ranks a group by its toughest unit, however few of that kind it has. A group without units
    /// gets 0.
    /// </summary>
    float GetHighestHealth(UnitGroupData units)
    {
        var highest = 0f;
        foreach (var unit in units.unitTemplateIds)
            highest = Math.Max(highest, meta.Balance.GetUnit(unit).health);
        return highest;
    }

    void HandOnLoot(CoreEntity wave)
    {
        var loot = Core.GetEntitiesWithLootDropDependency(wave.id);
        if (loot.Count == 0)
            return;

        // Both counts are taken before the loop, since each pass takes a group out of the carriers
        // and moves loot away from the wave. With no groups, the loot stays with the wave.
        var (pieces, groups) = (loot.Count, carriers.Count);
        for (var index = groups - 1; index >= 0; index--)
        {
            var carrier = carriers.TakeToughest();
            // The lookup is repeated for each piece because a piece handed on no longer belongs to
            // the wave. The shares must not add up to more than the pieces, or the lookup would
            // come back empty and the call would fail.
            for (var i = 0; i < LootDropService.ShareOf(index, pieces, groups); i++)
                Core.GetEntitiesWithLootDropDependency(wave.id).FirstOrDefault()!.ReplaceLootDropDependency(carrier.id);
        }
    }
}

sealed class CheckForWaveClearOnPartOfWaveDiedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.PartOfWave, CoreMatcher.Dead))
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        // A unit whose wave is gone or has no counter is passed over.
        if (Core.TryGetEntityWithId(unit.PartOfWave.Value) is { HasWaveKilledCounter: true } wave)
            wave.ReplaceWaveKilledCounter(wave.WaveKilledCounter.Value + 1, wave.WaveKilledCounter.MaxEnemiesToKill);
    }
}

sealed class DestroyDeadWaveSystem(CoreContext core) : AddedSystem(core, Waves.Beaten)
{
    /// <summary>
    /// Just sets a flag, as other systems react to the same beaten wave and still need its id.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity wave) => wave.IsDestroy = true;
}

sealed class SetWaveToDeadIfAllEnemiesAreKilledSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.WaveSpawn, CoreMatcher.WaveKilledCounter))
{
    protected override void ExecuteOnEach(CoreEntity wave)
    {
        if (wave.WaveKilledCounter.Value >= wave.WaveKilledCounter.MaxEnemiesToKill)
            wave.IsDead = true;
    }
}

/// <summary>
/// When no enemy is left alive, the next wave comes at once. All later waves come earlier by the same time.
/// </summary>
sealed class ReduceCooldownOfAllWavesWithoutDependencyAfterWaveDeathSystem(CoreContext core)
    : AddedSystem(core, Waves.Beaten)
{
    readonly IGroup<CoreEntity> waiting = core.GetGroup(Waves.CountingDown);
    readonly IGroup<CoreEntity> pendingGroups = core.GetGroup(CoreMatcher.DelayedUnitGroup);
    readonly IGroup<CoreEntity> livingUnits = core.GetGroup(Waves.LivingUnits);

    protected override void ExecuteOnEach(CoreEntity beaten)
    {
        // Groups still pending come first: while one waits or an enemy lives, the next wave keeps
        // its delay.
        if (pendingGroups.count > 0 || livingUnits.count > 0)
            return;

        // Delays of 40 and 100 become 0 and 60. A wave that still depends on another is not in
        // this group and keeps its full delay.
        var nearest = int.MaxValue;
        foreach (var wave in waiting)
            nearest = Math.Min(nearest, wave.DelayedWaveSpawn.SpawnDelay);
        foreach (var wave in waiting)
            Waves.Hasten(wave, nearest);
    }
}

sealed class RemoveDependencyOnDeadAddedSystem(CoreContext core) : AddedSystem(core, Waves.Beaten)
{
    protected override void ExecuteOnEach(CoreEntity wave)
    {
        foreach (var follower in Core.GetEntitiesWithDependencyOnWave(wave.id))
        {
            // Without the dependency the follower matches Waves.CountingDown, so its own delay
            // starts to run from this death and not from the start of the night.
            if (follower.IsSpawnAfterDeathOfWave)
                follower.RemoveDependencyOnWave();
        }
    }
}

sealed class RemoveDependencyOnWaveOnWaveSpawnAddedSystem(CoreContext core) : AddedSystem(core, CoreMatcher.WaveSpawn)
{
    protected override void ExecuteOnEach(CoreEntity wave)
    {
        foreach (var follower in Core.GetEntitiesWithDependencyOnWave(wave.id))
        {
            // Here the follower's delay runs from the moment the other wave spawns, whether or not
            // that wave is ever beaten.
            if (follower.IsSpawnWithWave)
                follower.RemoveDependencyOnWave();
        }
    }
}
