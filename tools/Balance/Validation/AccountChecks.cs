/*
 * Checks the village of a new account against the building data: placement, numbers, stored
 * resources and the survivors' posts. Run first pairs each building with the meta values of its
 * template, and the later steps look buildings up in those pairs. Failures go through the local
 * Require, which reports them against the village file.
 */
namespace Balance;

/// <summary>The new village is one that the game's own rules could have built.</summary>
static class AccountChecks
{
    public static void Run(Inspection inspection)
    {
        var (player, village) = inspection.Tree.NewAccount;
        // Buildings whose template isn't found are left out here, so they claim no cells, add no
        // storage and offer no spots below.
        var known = village
            .building.buildings.Select(entry =>
                (
                    Id: entry.Key,
                    Building: entry.Value,
                    inspection.Find<BuildingBalanceData>(entry.Value.templateId)?.balanceValues.meta
                )
            )
            .Where(building => building.meta is not null)
            .ToDictionary(building => building.Id, building => (building.Building, Meta: building.meta!));

        var free = Cells.Of(village.environment.buildableOffset, village.environment.buildableSize).ToHashSet();
        foreach (var (id, (building, meta)) in known)
        {
            // Remove is false for a cell outside the area as well as for one already claimed, so
            // one call tests both and claims the cell against the buildings that follow.
            Require(
                Cells.Of(building, meta).All(free.Remove),
                $"building.buildings[{id}].position",
                "is taken or outside the buildable area"
            );
            Require(id.value < village.building.index, "building.index", $"isn't above {id}");
            var count = known.Values.Count(other => other.Meta.buildingClass == meta.buildingClass);
            // The count includes this building, and the limit is the one for main building level
            // 0.
            Require(
                meta.buildingGroup != BuildingGroup.Player || count <= meta.MaxCountAt(0),
                "building.buildings",
                $"has {count} of {meta.buildingClass}, more than a new village may"
            );
        }
        Require(
            known.Values.Count(building => building.Meta.buildingClass == BuildingClass.MainBuilding) == 1,
            "building.buildings",
            "needs exactly one main building"
        );

        var room = known.Values.Aggregate(ResourceConfig.Empty, (sum, building) => sum + building.Meta.storage);
        // Holds only if capping the stock at the summed storage changes nothing.
        Require(ResourceConfig.Min(village.resource, room) == village.resource, "resource", "doesn't fit the storage");

        var spots = new HashSet<SurvivorSpotId>();
        foreach (var (id, survivor) in village.survivor.survivors)
        {
            var spot = survivor.stationedInSpotId;
            // Add runs only when the spot exists, and is false for a second survivor there. With a
            // spotCount of 2, the indexes 0 and 1 exist.
            var exists = known.TryGetValue(spot.buildingId, out var post) && spot.spotIndex < post.Meta.spotCount;
            Require(
                exists && spots.Add(spot),
                $"survivor.survivors[{id}].stationedInSpotId",
                "is taken or doesn't exist"
            );
            var isArmed =
                player.survivor.survivors.TryGetValue(survivor.templateId, out var own)
                && player.weapon.weapons.ContainsKey(own.equippedWeaponId);
            Require(isArmed, $"survivor.survivors[{id}].templateId", "the player has no such survivor with a weapon");
        }

        void Require(bool holds, string field, string problem) =>
            inspection.Require(holds, TreeWriter.VillageFile, field, problem);
    }
}
