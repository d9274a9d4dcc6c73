/*
 * Fights simulated raids on the listed shadow villages and reports those whose guards are too
 * strong or too weak. For each village, Play reads the level of the main building, asks CampPlaces
 * for the camp that goes with it, and raids with two thirds of that camp and with each shop unit
 * alone. Villages are played in parallel, yet the rows keep the order of the list. Findings then
 * turns rows into findings on the village's file.
 */
namespace Balance;

/// <summary>Whether raids on villages without a player are worth the food: two thirds of a camp must win, a single unit must not.</summary>
public static class RaidChecks
{
    const int Seeds = 3;

    /// <summary>
    /// Findings takes the row apart by position, so a change in the order of these parameters must
    /// be made there too.
    /// </summary>
    public sealed record Row(TemplateId Village, int MainLevel, int CampPlaces, int[] StarsOfTwoThirds, int StarsOfOne);

    public static List<Row> Play(BalanceTree tree)
    {
        var units = tree.Get<UnitShopBalanceData>(FixedIds.UnitShop)
            .balanceValues.shopItems.Select(item => tree.Get<UnitBalanceValues>(item.shopItem))
            .ToList();
        // Walkers are trained first, and never lack in a camp.
        var walker = units.MinBy(unit => unit.trainingConfig.trainingCosts.GetAccumulatedCostValues())!;
        return
        [
            .. tree.Get<ShadowVillagesBalanceData>(FixedIds.ShadowVillages)
                .balanceValues.villageTemplateIds.AsParallel()
                .AsOrdered()
                .Select(village =>
                {
                    var main = tree.Get<VillageTemplateBalanceData>(village)
                        .balanceValues.buildings.Select(building => tree.Building(building.templateId).meta)
                        .First(building => building.buildingClass == BuildingClass.MainBuilding);
                    var places = CampPlaces(tree, main.level);
                    var raid = new SimulatedRaid(tree, village);
                    // Multiplying comes before dividing, because 2 / 3 alone is 0 in whole
                    // numbers: 50 places give 100 / 3 = 33, and at a supplyRating of 2 that makes
                    // 16 walkers.
                    return new Row(
                        village,
                        main.level,
                        places,
                        Curve.Table(Seeds, seed =>
                            raid.Play(
                                new(walker.id),
                                places * 2 / 3 / walker.trainingConfig.supplyRating,
                                seed + 1
                            ).Stars
                        ),
                        units.Max(unit => raid.Play(new(unit.id), count: 1, seed: 1).Stars)
                    );
                }),
        ];
    }

    /// <summary>How many places the best camp has that goes with this main building.</summary>
    internal static int CampPlaces(BalanceTree tree, int mainLevel)
    {
        var camps = tree.All<BuildingBalanceData>()
            .Select(building => building.balanceValues.meta)
            .Where(building => building.buildingClass == BuildingClass.ArmyCamp)
            .OrderBy(building => building.level)
            .ToList();
        // The list ascends by level, so the last match is the highest camp allowed. If none is
        // allowed yet, the lowest camp stands in.
        return (camps.FindLast(camp => camp.mainBuildingLevelRequirement.level <= mainLevel) ?? camps[0]).unitStorage;
    }

    public static IEnumerable<Finding> Findings(IEnumerable<Row> rows)
    {
        foreach (var (village, mainLevel, places, most, one) in rows)
        {
            var file = Inspection.FileOf(village.value);
            // One seed without a star is enough: 2, 0, 3 is reported, 1, 1, 1 is not.
            if (most.Min() == 0)
                yield return new(
                    file,
                    "guards",
                    $"two thirds of a camp of {places} win {string.Join(", ", most)} stars against main building {mainLevel}"
                );
            if (one > 0)
                yield return new(file, "guards", $"a single unit wins {one} stars");
        }
    }
}
