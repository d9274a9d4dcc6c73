/*
 * Adds the things that can be gathered, as buildings of one cell, and the rules by which new ones
 * appear. The table Things feeds both: Values turns each row into a building, and Weighted turns
 * those with a weight into cells of the spawn table. The ids are made from the names, which the
 * map of NewAccount uses too, so a renamed thing has to be renamed in its legend as well.
 */
namespace Balance;

/// <summary>What grows and lies about. It costs nothing to gather and keeps coming, so nobody is ever stuck.</summary>
static class Nature
{
    /// <summary>
    /// Yield is what gathering brings, after Seconds of work. Weight is the relative chance to
    /// appear; with 0 a thing is never spawned and exists just where something else places it.
    /// PlayerLevel is the lowest level that meets the building's requirement.
    /// </summary>
    sealed record Thing(
        string Name,
        BuildingClass Class,
        string Picture,
        Costs Yield,
        int Seconds,
        int PlayerLevel,
        int Experience,
        int Weight
    );

    /// <summary>
    /// The weights add up to 97, so a Tree makes up about 19 of 100 new things and a Wreck about 2.
    /// Raising one weight makes all the others rarer. Log has 0 and comes from the starting map.
    /// </summary>
    static readonly Thing[] Things =
    [
        new("Tree", BuildingClass.Tree01, "building/Tree01", 30.Wood, 3000, 0, 2, Weight: 18),
        new("Beech", BuildingClass.Tree02, "building/Tree02", 30.Wood, 3000, 0, 2, Weight: 12),
        new("Maple", BuildingClass.Tree03, "building/TreeAutumn01", 30.Wood, 3000, 0, 2, Weight: 5),
        new("Sapling", BuildingClass.TreeFinSmall, "building/TreeFinSmall/1", 15.Wood, 1800, 0, 1, Weight: 10),
        new("Fir", BuildingClass.TreeFinBig, "building/TreeFinBig/1", 50.Wood, 4200, 3, 4, Weight: 5),
        new("Bush", BuildingClass.Treegroup, "building/Bush/1", 6.Wood + 4.Food, 1000, 0, 1, Weight: 5),
        new("Log", BuildingClass.Log01, "building/Log01", 20.Wood, 1200, 0, 1, Weight: 0),
        new("Mushroom", BuildingClass.Mushroom01, "building/Mushroom01", 12.Food, 1500, 0, 1, Weight: 15),
        // Short enough to be finished for free: in the evening the clock stands, and ammunition may be all that lacks.
        new("Crate", BuildingClass.Woodstack, "prop/crates", 15.Ammo + 10.Wood, 880, 0, 2, Weight: 15),
        new("Rock", BuildingClass.Stone01, "building/Stone01", 12.Stone, 2400, 2, 3, Weight: 7),
        new("Boulder", BuildingClass.Stone04, "building/Stone04", 30.Stone, 4800, 3, 4, Weight: 3),
        new("Wreck", BuildingClass.Bus, "building/Wreck/1", 8.Metal + 6.Wire + 2.Parts, 5400, 4, 5, Weight: 2),
    ];

    public static void AddTo(BalanceTree tree)
    {
        foreach (var thing in Things)
            tree.Add(Id.Building(thing.Name), new BuildingBalanceData { balanceValues = Values(thing) });

        // The three bands cover the share of free space from 0 to 1 and meet at 0.05 and 0.4, so
        // no share is left out. Space is tried each 45 real seconds, and eight rounds together
        // span 360 seconds.
        var spawn = new NatureSpawnBalanceValues
        {
            utcSecondsSpawnInterval = 45,
            maxNatureSpawnIterations = 8,
            natureSpawnChances =
            [
                new()
                {
                    // With a chance of 0 in the lowest band, nature stops before it has taken the
                    // last twentieth of the space, and the player keeps some room to build.
                    minSpaceLeft = 0,
                    maxSpaceLeft = 0.05f,
                    chance = 0,
                },
                new()
                {
                    minSpaceLeft = 0.05f,
                    maxSpaceLeft = 0.4f,
                    chance = 0.5f,
                },
                new()
                {
                    minSpaceLeft = 0.4f,
                    maxSpaceLeft = 1,
                    chance = 1,
                },
            ],
            natureSpawnWeightTable = new()
            {
                natureSpawnWeightTableCells = [.. Things.Where(thing => thing.Weight > 0).Select(Weighted)],
            },
        };
        tree.Add(FixedIds.NatureSpawn, new NatureSpawnBalanceData { balanceValues = spawn });
    }

    /// <summary>
    /// The filter before this has removed the weight 0, so each cell has a real chance.
    /// </summary>
    static NatureSpawnWeightTableCell Weighted(Thing thing) =>
        new()
        {
            spawnBuildingData = new() { buildingTemplateId = Id.Building(thing.Name) },
            weight = thing.Weight,
        };

    /// <summary>
    /// A thing has one level, so firstLevelBuildingTemplateId is its own id. Finishing it at once
    /// follows the rush prices: Crate with 880 seconds stays under the free limit of 1200, while
    /// Tree with 3000 lies above it and costs gold.
    /// </summary>
    static BuildingBalanceValues Values(Thing thing) =>
        new()
        {
            meta = new()
            {
                health = 100,
                buildingClass = thing.Class,
                buildingGroup = BuildingGroup.Environment,
                isRushBuilding = true,
                playerLevelRequirement = new() { minLevel = thing.PlayerLevel },
                size = new(1, 1),
                gatherIncome = thing.Yield.AsIncome,
                gatherDurationSeconds = thing.Seconds,
                isGatherable = true,
                firstLevelBuildingTemplateId = Id.Building(thing.Name),
                experienceGain = thing.Experience,
            },
            // No hit area, so enemies leave it alone, and no body: between a tree and a fence they would be stuck for ever.
            session = new()
            {
                despawnTime = 30,
                inputColliderSize = new(1, 1),
                dmgModifier = 1,
            },
            view = new() { healthBarOffset = new(1.15f, 1.15f), resource = Looks.Of(ViewKind.Building, thing.Picture) },
        };
}
