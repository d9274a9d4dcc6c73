/*
 * Counts delayed spawns down and turns due ones into units. TickDelayedSpawnsSystem comes first
 * and swaps DelayedSpawn for Spawn on the same entity, which is what SpawnSystem reacts to.
 * SpawnSystem marks that entity for destruction in any case, but makes a unit only in combat.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(TickDelayedSpawnsSystem), typeof(SpawnSystem))]
public sealed partial class SpawnFeature : Feature;

sealed class TickDelayedSpawnsSystem(CoreContext core) : TickEntitySystem(core, CoreMatcher.DelayedSpawn)
{
    protected override void ExecuteOnEach(CoreEntity spawn)
    {
        var timing = spawn.DelayedSpawn.SpawnTimingInfo;
        timing.SpawnTime--;
        spawn.ReplaceDelayedSpawn(timing);
        // A SpawnTime of 3 becomes 2, 1, 0 and is due on the third run; 1 or 0 is due on the
        // first.
        if (timing.SpawnTime > 0)
            return;

        spawn.RemoveDelayedSpawn();
        spawn.AddSpawn(timing.SpawnInfo);
    }
}

sealed class SpawnSystem(CoreContext core, IUnitFactory units) : AddedSystem(core, CoreMatcher.Spawn)
{
    protected override void ExecuteOnEach(CoreEntity spawn)
    {
        spawn.IsDestroy = true;
        if (!Core.IsCombat)
            return;

        var unit = units.Create(spawn.Spawn.SpawnInfo);
        if (spawn.HasPartOfWave)
            unit.AddPartOfWave(spawn.PartOfWave.Value);
        // Loot that hangs on the spawn entity is moved to the unit, as the spawn entity is about
        // to go.
        foreach (var loot in Core.GetEntitiesWithLootDropDependency(spawn.id))
            loot.ReplaceLootDropDependency(unit.id);
    }
}
