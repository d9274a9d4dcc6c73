/*
 * Checks the building data for values that would contradict each other in play. Run sends each
 * building through a check of its own values and of its step to the next level, then player
 * buildings alone through their limits and whether their price can be stored. After that come the
 * main buildings, which are compared as a family and with the board, and the ids that the code
 * refers to. Each check passes a condition, a field path and a message to inspection.Require.
 */
namespace Balance;

static class BuildingChecks
{
    const string Meta = "balanceValues.meta.";
    const string Session = "balanceValues.session.";

    /// <summary>What an upgrade never lowers.</summary>
    static readonly (string Field, Func<BuildingBalanceValues, float> Value)[] Rising =
    [
        (Meta + "health", building => building.meta.health),
        (Meta + "buildDurationSeconds", building => building.meta.buildDurationSeconds),
        (Meta + "cost", building => building.meta.cost.GetAccumulatedCostValues()),
        (Meta + "powerRating", building => building.meta.powerRating),
        (Meta + "harvestIncome", building => building.meta.harvestIncome.TotalAmount()),
        (Meta + "storage", building => building.meta.storage.TotalAmount()),
        (Meta + "mainBuildingLevelRequirement.level", building => building.meta.mainBuildingLevelRequirement.level),
        (Session + "survivorSpots", building => building.session.survivorSpots.Length),
    ];

    /// <summary>
    /// Each id of this table must lead to a building of the class beside it. Run makes the
    /// comparison, and passes over an id that finds no building.
    /// </summary>
    static readonly (TemplateId Id, BuildingClass Class)[] NamedByCode =
    [
        (FixedIds.Cellar, BuildingClass.Cellar),
        (FixedIds.RadioTower, BuildingClass.RadioTower),
        (FixedIds.ArmyCamp, BuildingClass.ArmyCamp),
        (FixedIds.ResearchLab, BuildingClass.ResearchLab),
    ];

    public static void Run(Inspection inspection)
    {
        List<BuildingBalanceData> buildings = [.. inspection.Tree.All<BuildingBalanceData>()];
        foreach (var building in buildings)
        {
            CheckBody(inspection, building);
            CheckUpgrade(inspection, building);
            if (building.balanceValues.meta.buildingGroup != BuildingGroup.Player)
                continue;

            CheckLimits(inspection, building);
            CheckPriceFitsStorage(inspection, building, buildings);
        }
        CheckMainBuilding(inspection, buildings);

        foreach (var (id, kind) in NamedByCode)
        {
            if (inspection.Find<BuildingBalanceData>(id) is { } building)
                inspection.Require(
                    building.balanceValues.meta.buildingClass == kind,
                    building,
                    Meta + "buildingClass",
                    $"the code needs a {kind} here"
                );
        }
    }

    static void CheckBody(Inspection inspection, BuildingBalanceData building)
    {
        var (meta, session, view) = (
            building.balanceValues.meta,
            building.balanceValues.session,
            building.balanceValues.view
        );
        Require(meta.health > 0, Meta + "health", "must be above 0");
        Require(meta.size is { x: > 0, y: > 0 }, Meta + "size", "covers no cell");
        // Level 3 needs an id ending in _03, and level 12 one ending in _12.
        Require(
            building.id.EndsWith($"_{meta.level:00}", StringComparison.Ordinal),
            Meta + "level",
            $"{meta.level} isn't the number in the id"
        );
        // The number of spots is stored twice, and AccountChecks tests a survivor's spotIndex
        // against spotCount, so the two must agree.
        Require(
            meta.spotCount == session.survivorSpots.Length,
            Meta + "spotCount",
            $"there are {session.survivorSpots.Length} spots"
        );
        Require(
            !meta.isHarvestable || meta is { isHarvestableAfterSeconds: > 0, maxHarvestStacks: > 0 },
            Meta + "isHarvestableAfterSeconds",
            "a harvest needs a time and a stack"
        );
        Require(session.dmgModifier > 0, Session + "dmgModifier", "at 0 nothing can hurt it");
        Require(view.resource.assetPath != "", "balanceValues.view.resource", "has no look");
        if (meta.buildingGroup == BuildingGroup.Player)
        {
            Require(
                view.constructionResource.assetPath != "",
                "balanceValues.view.constructionResource",
                "has no look"
            );
            Require(view.ruinResource.assetPath != "", "balanceValues.view.ruinResource", "has no look");
            Require(
                session.hitboxSize is { X: > 0, Y: > 0 },
                Session + "hitboxSize",
                "enemies need a rectangle to strike at"
            );
        }

        foreach (var (i, spot) in session.survivorSpots.Index())
        {
            Require(
                spot.hitbox is { shapeType: ShapeType.Rect, size: { X: > 0, Y: > 0 } },
                $"{Session}survivorSpots[{i}].hitbox",
                "must be a rectangle"
            );
            Require(
                spot.attackRange.angle > 0 && spot.attackRangeMultiplier > 0,
                $"{Session}survivorSpots[{i}].attackRange",
                "a guard here can't shoot anywhere"
            );
        }

        void Require(bool holds, string field, string problem) => inspection.Require(holds, building, field, problem);
    }

    /// <summary>
    /// Compares a building with the one its upgradeTemplateId leads to, and passes if there is
    /// none. A wrong level is reported on the lower building, which holds the link, and the rest on
    /// the upgrade.
    /// </summary>
    static void CheckUpgrade(Inspection inspection, BuildingBalanceData building)
    {
        var before = building.balanceValues;
        if (
            inspection.Find<BuildingBalanceData>(new(before.meta.upgradeTemplateId))
            is not { balanceValues: var after } upgrade
        )
            return;

        // Levels that rise by one can't form a circle.
        inspection.Require(
            after.meta.level == before.meta.level + 1,
            building,
            Meta + "upgradeTemplateId",
            $"leads from level {before.meta.level} to {after.meta.level}"
        );
        inspection.Require(
            after.meta.buildingClass == before.meta.buildingClass,
            upgrade,
            Meta + "buildingClass",
            "differs from the level before"
        );
        inspection.Require(
            after.meta.size == before.meta.size,
            upgrade,
            Meta + "size",
            "differs from the level before"
        );
        // CheckMainBuilding tells families apart by this id, so it has to stay the same along the
        // chain.
        inspection.Require(
            after.meta.firstLevelBuildingTemplateId == before.meta.firstLevelBuildingTemplateId,
            upgrade,
            Meta + "firstLevelBuildingTemplateId",
            "differs from the level before"
        );
        // Equal values pass: a health of 100 followed by 100 is accepted, while 100 followed by 90
        // is reported as a fall.
        foreach (var (field, value) in Rising)
            inspection.Require(
                value(after) >= value(before),
                upgrade,
                field,
                $"falls from {value(before)} to {value(after)}"
            );
    }

    static void CheckLimits(Inspection inspection, BuildingBalanceData building)
    {
        var meta = building.balanceValues.meta;
        // Pairs each row with the next. Levels must strictly rise while counts may stay equal:
        // rows of (0, 1), (3, 2), (5, 2) pass, and (0, 2), (3, 1) don't. With fewer than two rows
        // there are no pairs and this is true, so the pattern below has to reject an empty table.
        var ascends = meta
            .maxCount.Zip(meta.maxCount.Skip(1))
            .All(pair =>
                pair.First.mainBuildingLevelRequirement < pair.Second.mainBuildingLevelRequirement
                && pair.First.maxCount <= pair.Second.maxCount
            );
        inspection.Require(
            meta.maxCount is [{ mainBuildingLevelRequirement: 0 }, ..] && ascends,
            building,
            Meta + "maxCount",
            "must start at main building 0 and ascend"
        );

        // The first row may allow 0 and so hold a building back, but the count must be above 0 at
        // the level that unlocks it.
        var needed = meta.mainBuildingLevelRequirement.level;
        inspection.Require(
            meta.MaxCountAt(needed) > 0,
            building,
            Meta + "maxCount",
            $"allows none at main building {needed}, where it is unlocked"
        );
    }

    /// <summary>
    /// Adds up the most that a village could store at the main building level this building
    /// requires, and compares the price with it. A price above that limit couldn't be saved up at
    /// that level.
    /// </summary>
    static void CheckPriceFitsStorage(
        Inspection inspection,
        BuildingBalanceData building,
        List<BuildingBalanceData> buildings
    )
    {
        var meta = building.balanceValues.meta;
        var mainLevel = meta.mainBuildingLevelRequirement.level;
        // Keeps the stores available at that level. A main building's own level can lie above the
        // level it requires, so the second filter holds it to mainLevel. Of the building's own
        // class only lower levels count: a store of level 2 may rely on level 1, not on itself.
        // Each class then gives its highest remaining level; a group is never empty, so MaxBy
        // finds one.
        var stores = buildings
            .Select(other => other.balanceValues.meta)
            .Where(other => other.storage != default && other.mainBuildingLevelRequirement.level <= mainLevel)
            .Where(other => other.buildingClass != BuildingClass.MainBuilding || other.level <= mainLevel)
            // The first main building is never bought; anything else can't hold its own price.
            .Where(other =>
                other.buildingClass != meta.buildingClass
                || other.level < meta.level
                || other is { buildingClass: BuildingClass.MainBuilding, level: 0 }
            )
            .GroupBy(other => other.buildingClass, (_, levels) => levels.MaxBy(other => other.level)!);
        // Takes the highest level of each class at its full permitted number: one main building
        // holding 1000 and two stores holding 500 each make room for 2000.
        var room = stores.Aggregate(ResourceConfig.Empty, (sum, store) =>
            sum + store.storage * store.MaxCountAt(mainLevel)
        );

        // Kinds are compared one by one, so spare room for one can't cover another. Only the first
        // letter of the name is lowered to form the field path.
        foreach (var kind in Enum.GetValues<ResourceType>())
        {
            var name = char.ToLowerInvariant(kind.ToString()[0]) + kind.ToString()[1..];
            var price = meta.cost.resource[kind];
            inspection.Require(
                price <= room[kind],
                building,
                $"{Meta}cost.resource.{name}",
                $"{price} {name} can't be stored at main building {mainLevel} (limit {room[kind]})"
            );
        }
    }

    /// <summary>The board has room for all that a main building allows. Fences may be longer, but needn't.</summary>
    static void CheckRoom(Inspection inspection, BuildingBalanceData main, List<BuildingBalanceData> buildings)
    {
        if (inspection.Find<GridBalanceValues>(FixedIds.Grid) is not { buildableSize: var board })
            return;

        // Level 0 stands for the later levels, because CheckUpgrade requires the size to stay the
        // same. A class allowed three times at 2 by 2 needs 12 cells. If a class has several
        // buildings of level 0, only the one with the smallest need counts.
        var needed = buildings
            .Select(building => building.balanceValues.meta)
            .Where(meta => meta is { buildingGroup: BuildingGroup.Player, level: 0 })
            .GroupBy(meta => meta.buildingClass)
            .Sum(kind => kind.Min(meta => meta.size.x * meta.size.y * meta.MaxCountAt(main.balanceValues.meta.level)));
        inspection.Require(
            needed <= board.x * board.y,
            main,
            Meta + "level",
            $"allows buildings on {needed} cells, and the board has {board.x * board.y}"
        );
    }

    static void CheckMainBuilding(Inspection inspection, List<BuildingBalanceData> buildings)
    {
        List<BuildingBalanceData> levels =
        [
            .. buildings.Where(building => building.balanceValues.meta.buildingClass == BuildingClass.MainBuilding),
        ];
        foreach (var main in levels)
        {
            var (meta, session) = (main.balanceValues.meta, main.balanceValues.session);
            // There is a levels[0] here, as the loop body runs only when the list has an entry.
            inspection.Require(
                meta.firstLevelBuildingTemplateId == levels[0].balanceValues.meta.firstLevelBuildingTemplateId,
                main,
                Meta + "buildingClass",
                "there is one family of main buildings"
            );
            inspection.Require(
                meta.maxCount.All(row => row.maxCount == 1),
                main,
                Meta + "maxCount",
                "a village has exactly one main building"
            );
            inspection.Require(
                meta.buildingParts.repairable.isRepairable,
                main,
                Meta + "buildingParts.repairable.isRepairable",
                "a lost night would be the end of the village"
            );
            // Level 3 may require main building 2 at most, since requiring 3 would ask for itself
            // before it can be bought. Level 0 is exempt, as it has no level below it.
            inspection.Require(
                meta.level == 0 || meta.mainBuildingLevelRequirement.level < meta.level,
                main,
                Meta + "mainBuildingLevelRequirement.level",
                "needs itself"
            );
            inspection.Require(
                session.lightAreaRadius > 0,
                main,
                Session + "lightAreaRadius",
                "enemies appear at the edge of its light"
            );
            // Done for each level, as the permitted numbers depend on it.
            CheckRoom(inspection, main, buildings);
        }

        foreach (var building in buildings)
        {
            var needed = building.balanceValues.meta.mainBuildingLevelRequirement.level;
            // Levels count from 0, so five entries allow requirements of 0 to 4. With no main
            // building at all the count is 0, and each requirement from 0 up fails.
            inspection.Require(
                needed < levels.Count,
                building,
                Meta + "mainBuildingLevelRequirement.level",
                $"the main building has no level {needed}"
            );
        }
    }
}
