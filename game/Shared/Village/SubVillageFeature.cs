/*
 * Spawns the roaming units of a sub-village around the main target once a village entity gains the
 * SubVillage component. The unit kinds and the total number come from the meta entity with the
 * same village id. Without that setup, or without a main target that has a position, nothing
 * spawns.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(CreateRoamingSubVillageUnitsSystem))]
public sealed partial class SubVillageFeature : Feature;

sealed class CreateRoamingSubVillageUnitsSystem(
    CoreContext core,
    MetaContext meta,
    IUnitFactory units,
    IRandomNumberService random
) : AddedSystem(core, CoreMatcher.SubVillage)
{
    const float Spread = 15;

    protected override void ExecuteOnEach(CoreEntity village)
    {
        if (
            meta.TryGetEntityWithSubVillageId(village.Village.VillageId)
                is not { HasMaxRoamingUnits: true, HasUnitUnlocks: true } setup
            || Core.MainTargetEntity is not { HasTransform: true } main
        )
            return;

        var (kinds, centre) = (setup.UnitUnlocks.Values, main.Transform.Value.Position);
        foreach (var kind in kinds)
        {
            // Whole division shares the total out evenly and drops the rest: 10 units over 3 kinds
            // give 3 of each, so 9 in all.
            for (var count = 0; count < setup.MaxRoamingUnits.Value / kinds.Length; count++)
            {
                // Each axis is drawn separately, so units land in a 30 by 30 square around the
                // target, not in a circle.
                var offset = new Vector2(
                    (float)random.GetRandomDouble(-Spread, Spread),
                    (float)random.GetRandomDouble(-Spread, Spread)
                );
                units.CreateSubVillageUnitInstance(
                    new SpawnInfo { Position = centre + offset, UnitToSpawn = new TemplateId(kind.id) }
                );
            }
        }
    }
}
