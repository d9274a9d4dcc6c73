/*
 * Takes loot from an enemy's death to its collection. A dead unit drops what was tied to it, and a
 * drop whose collecting time has run out is marked as collected.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(DeadUnitsDropLootSystem), typeof(LootCollectSystem), typeof(AllLootIsCollectedOnWinNightSystem))]
public sealed partial class LootDropFeature : Feature;

sealed class DeadUnitsDropLootSystem(CoreContext core, MetaContext meta, ILootDropService loot)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Dead))
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        foreach (var drop in Core.GetEntitiesWithLootDropDependency(unit.id))
            loot.DropLoot(drop, unit, meta.Balance);
    }
}

/// <summary>
/// LootDropService.Collect sets the time that must finish here, so a drop nobody picked up isn't
/// marked.
/// </summary>
sealed class LootCollectSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.LootDrop, CoreMatcher.FinishedTime))
{
    protected override void ExecuteOnEach(CoreEntity drop) => drop.IsCollected = true;
}

/// <summary>After a win the loot waits to be picked up. After a defeat it is lost.</summary>
sealed class AllLootIsCollectedOnWinNightSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Defeat)
{
    /// <summary>
    /// Only loot already on the ground is closed to collecting; drops still tied to a living enemy
    /// aren't touched.
    /// </summary>
    readonly IGroup<CoreEntity> drops = core.GetGroup(CoreMatcher.AllOf(CoreMatcher.LootDrop, CoreMatcher.Dropped));

    protected override void ExecuteOnEach(CoreEntity defeat)
    {
        foreach (var drop in drops)
            drop.IsCollectable = false;
    }
}
