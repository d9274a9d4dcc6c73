namespace Balance;

/// <summary>What the player builds, in the order of the build menu. Times are game seconds.</summary>
static class Buildings
{
    public const int MainLevels = 6;

    // Beyond these levels the pictures gain banners but no height.
    const int TallestTower = 3;
    const int TallestBunker = 2;

    /// <summary>Long and short pieces are counted together.</summary>
    static readonly (int MainLevel, int Count)[] FenceLimits = [(0, 18), (1, 28), (2, 40), (3, 52), (4, 64), (5, 80)];

    static readonly BuildingFamily Main = new("MainBuilding", BuildingClass.MainBuilding, Cells: 5, MainLevels)
    {
        Cost = 120.Wood,
        Seconds = 6000,
        TimeGrowth = 1.35,
        Health = 900,
        HealthGrowth = 1.35,
        Power = 40,
        Experience = 20,
        Limits = [(0, 1)],
        EarlyUpgrades = 1,
        Light = 6.5f,
        Storage = 300.Wood + 150.Stone + 120.Food + 60.Wire + 60.Metal + 150.Ammo + 60.Parts,
        Bonus = BuildingBonusType.ResourceStorage,
        Spots = level =>
        {
            // The cones overlap, or the corners of the house would be blind.
            var (ridge, eaves) = level == 0 ? (3.6f, 2.4f) : (3.8f, 2.6f);
            return
            [
                Spot(1.8f, 0, ridge, direction: 0, angle: 160, range: 1.1f),
                Spot(0, 1.8f, eaves, direction: 90, angle: 160, range: 1.1f),
                Spot(-1.8f, 0, ridge, direction: 180, angle: 160, range: 1.1f),
                Spot(0, -1.8f, eaves, direction: 270, angle: 160, range: 1.1f),
            ];
        },
        Special = (values, _) => values.view.showGearButton = true,
    };

    static readonly BuildingFamily[] Menu =
    [
        new("Tower", BuildingClass.Tower, Cells: 2, Levels: 6)
        {
            Cost = 60.Wood,
            Seconds = 3600,
            Health = 260,
            HealthGrowth = 1.35,
            Power = 15,
            Experience = 8,
            Limits = [(0, 1), (1, 2), (2, 3), (4, 4)],
            Light = 4,
            Bonus = BuildingBonusType.Range,
            Spots = level =>
                [
                    Spot(
                        0,
                        0,
                        Curve.Line(2.7, 0.35, Math.Min(level, TallestTower)),
                        direction: 135,
                        angle: 360,
                        range: Curve.Line(1.3, 0.05, level)
                    ),
                ],
        },
        new("Fence", BuildingClass.Fence, Cells: 1, Levels: 6)
        {
            Cost = 8.Wood,
            CostGrowth = 2.1,
            // A wall has many pieces: each stands at once, without a builder.
            Seconds = 0,
            Health = 90,
            HealthGrowth = 1.3,
            Power = 1,
            PowerGrowth = 1.45,
            Experience = 1,
            Limits = FenceLimits,
            View = ViewKind.Fence,
        },
        // The same fence, four cells at a time.
        new("LongFence", BuildingClass.Fence, Cells: 1, Levels: 6)
        {
            Length = 4,
            Cost = 28.Wood,
            CostGrowth = 1.8,
            Seconds = 0,
            Health = 180,
            HealthGrowth = 1.3,
            Power = 4,
            PowerGrowth = 1.45,
            Experience = 3,
            Limits = FenceLimits,
            Picture = level => $"building/Fence/{Looks.Step(level)}/long",
        },
        new("Plant", BuildingClass.Plant, Cells: 3, Levels: 6)
        {
            Cost = 35.Wood,
            Seconds = 3000,
            Health = 90,
            Power = 3,
            Experience = 5,
            Limits = [(0, 1), (1, 2), (3, 3)],
            Harvest = 6.Food,
            Picture = level => $"building/PlantCorn/{Looks.Step(level)}",
        },
        new("Lumbermill", BuildingClass.Lumbermill, Cells: 3, Levels: 6)
        {
            Cost = 50.Wood,
            Seconds = 3600,
            Health = 120,
            Power = 4,
            Experience = 6,
            Limits = [(0, 1), (2, 2)],
            Harvest = 24.Wood,
        },
        new("AmmoFactory", BuildingClass.AmmoFactory, Cells: 3, Levels: 6)
        {
            Cost = 60.Wood,
            Seconds = 4200,
            Health = 120,
            Power = 4,
            Experience = 6,
            Limits = [(0, 1), (2, 2)],
            Harvest = 7.Ammo,
        },
        new("Cellar", BuildingClass.Cellar, Cells: 3, Levels: 4)
        {
            Cost = 70.Wood,
            CostGrowth = 2.1,
            Seconds = 5400,
            Health = 150,
            Power = 3,
            Experience = 8,
            Limits = [(0, 1)],
            Bonus = BuildingBonusType.SurvivorSlot,
        },
        new("Warehouse", BuildingClass.Warehouse, Cells: 3, Levels: 6)
        {
            Cost = 90.Wood,
            Seconds = 5400,
            Health = 160,
            Power = 3,
            Experience = 8,
            Limits = [(1, 1), (3, 2)],
            EarlyUpgrades = 1,
            Bonus = BuildingBonusType.ResourceStorage,
            Storage = 250.Wood + 200.Stone + 80.Food + 60.Wire + 60.Metal + 100.Ammo + 40.Parts,
        },
        new("Bunker", BuildingClass.Bunker, Cells: 2, Levels: 5)
        {
            Cost = 120.Wood + 30.Stone,
            Seconds = 6600,
            Health = 420,
            HealthGrowth = 1.4,
            Power = 22,
            Experience = 12,
            Limits = [(1, 1), (3, 2)],
            Light = 4.5f,
            Bonus = BuildingBonusType.Defense,
            Spots = level =>
            {
                var (height, range) = (
                    Curve.Line(0.94, 0.1, Math.Min(level, TallestBunker)),
                    Curve.Line(1.1, 0.05, level)
                );
                return
                [
                    Spot(0.5f, 0, height, direction: 0, angle: 170, range),
                    Spot(-0.5f, 0, height, direction: 180, angle: 170, range),
                ];
            },
            Special = (values, level) => values.session.dmgModifier = Curve.Line(0.8, -0.05, level),
        },
        new("Quarry", BuildingClass.Quarry, Cells: 3, Levels: 5)
        {
            Cost = 110.Wood,
            Seconds = 5400,
            Health = 140,
            Power = 4,
            Experience = 8,
            Limits = [(1, 1), (3, 2)],
            Harvest = 14.Stone,
        },
        new("HunterHouse", BuildingClass.HunterHouse, Cells: 3, Levels: 3)
        {
            Cost = 90.Wood + 20.Stone,
            Seconds = 5400,
            Health = 130,
            Power = 4,
            Experience = 8,
            Limits = [(3, 1), (4, 2)],
            Harvest = 4.Food,
            Picture = level => $"building/Shed/{Looks.Step(level)}",
            // The hunter puts what he catches into the larder himself.
            Special = (values, _) => values.meta.isEnergyHarvestable = true,
        },
        new("Sickbay", BuildingClass.Sickbay, Cells: 3, Levels: 3)
        {
            Cost = 100.Wood + 40.Stone,
            CostGrowth = 2,
            Seconds = 6000,
            Health = 150,
            Power = 3,
            Experience = 10,
            Limits = [(2, 1)],
            Bonus = BuildingBonusType.Recovery,
        },
        new("RadioTower", BuildingClass.RadioTower, Cells: 2, Levels: 2)
        {
            Cost = 120.Wood + 60.Stone,
            CostGrowth = 2,
            Seconds = 6600,
            Health = 150,
            Power = 3,
            Experience = 10,
            Limits = [(2, 1)],
            Bonus = BuildingBonusType.MissionSlot,
        },
        new("Bank", BuildingClass.Bank, Cells: 3, Levels: 2)
        {
            Cost = 150.Wood + 80.Stone,
            CostGrowth = 2,
            Seconds = 6600,
            Health = 180,
            Power = 3,
            Experience = 10,
            Limits = [(2, 1)],
            Bonus = BuildingBonusType.ProductionDaily,
            View = ViewKind.Producer,
            Special = (values, level) =>
            {
                values.meta.IsRealtimeHarvestable = true;
                values.meta.realtimeHarvestIncome = Income.Gold(8 + 4 * level);
                values.meta.realtimeHarvestingDurationSeconds = 14_400;
            },
        },
        new("ArmyCamp", BuildingClass.ArmyCamp, Cells: 4, Levels: 3)
        {
            ScrapFromLevel = 2,
            Cost = 400.Wood + 250.Stone,
            CostGrowth = 2,
            Seconds = 14400,
            Health = 240,
            Power = 4,
            Experience = 20,
            Limits = [(2, 1)],
            Bonus = BuildingBonusType.UnitStorage,
            Special = (values, level) =>
            {
                values.meta.unitStorage = 40 + 20 * level;
                values.view.showUnitShopButton = true;
            },
        },
        new("ResearchLab", BuildingClass.ResearchLab, Cells: 3, Levels: 3)
        {
            ScrapFromLevel = 2,
            Cost = 450.Wood + 300.Stone,
            CostGrowth = 2,
            Seconds = 14400,
            Health = 220,
            Power = 4,
            Experience = 20,
            Limits = [(3, 1)],
            Special = (values, _) => values.view.showGearButton = true,
        },
        new("CloneLaboratory", BuildingClass.CloneLaboratory, Cells: 3, Levels: 3)
        {
            ScrapFromLevel = 2,
            Cost = 450.Wood + 300.Stone,
            CostGrowth = 2,
            Seconds = 7200,
            Health = 220,
            Power = 4,
            Experience = 20,
            Limits = [(3, 1)],
            Special = (values, _) => values.view.showUnitShopButton = true,
        },
    ];

    // The classes have no campfire and no well; these two take classes that nothing else uses.
    static readonly BuildingFamily[] Decorations =
    [
        Decoration("Lantern", BuildingClass.Lantern, 30.Wood, limit: 8, light: 2),
        Decoration("Flag", BuildingClass.Flag, 30.Wood, limit: 4, light: 0),
        Decoration("Campfire", BuildingClass.Log02, 40.Wood, limit: 2, light: 2),
        Decoration("Well", BuildingClass.Statue, 40.Wood + 60.Stone, limit: 1, light: 0),
        Decoration("Floodlight", BuildingClass.Floodlight, 60.Wood + 12.Metal + 10.Wire, limit: 4, light: 3.5f),
        Decoration("Scarecrow", BuildingClass.Scarecrow, 30.Wood, limit: 3, light: 0),
        Decoration("PlantPumpkin", BuildingClass.PlantPumpkin, 60.Wood, limit: 1, light: 0, cells: 3),
        Decoration("PlantTomato", BuildingClass.PlantTomato, 60.Wood, limit: 1, light: 0, cells: 3),
    ];

    public static void AddTo(BalanceTree tree)
    {
        Main.AddTo(tree, WorthOf(Main));
        Traps.AddEffects(tree);
        TemplateId[] menu = [.. Menu.Concat(Traps.Families).Select(family => family.AddTo(tree, WorthOf(family)))];
        Shops.AddShop(tree, FixedIds.BuildingShop, menu);
        Shops.AddShop(tree, FixedIds.DecorationBuildingShop, Decorations.Select(family => family.AddTo(tree)));
        Shops.AddShop(tree, FixedIds.PremiumBuildingShop, []);
    }

    /// <summary>
    /// What a building is worth to the guide beside its price: most what fights or makes room for one more guard, then what
    /// feeds and arms them. Fences count nothing, since only the player knows where his has a gap.
    /// </summary>
    static int WorthOf(BuildingFamily family) =>
        family switch
        {
            { Class: BuildingClass.Fence } => 0,
            { IsTrap: true } or { Class: BuildingClass.Tower or BuildingClass.Bunker or BuildingClass.Cellar } => 3,
            { Produces: true } => 2,
            _ => 1,
        };

    static BuildingFamily Decoration(
        string name,
        BuildingClass kind,
        Costs cost,
        int limit,
        float light,
        int cells = 1
    ) =>
        new(name, kind, cells, Levels: 1)
        {
            Cost = cost,
            Seconds = 0,
            Health = 120,
            Power = 0,
            Experience = 1,
            Limits = [(0, limit)],
            Light = light,
            Picture = _ => $"building/{name}",
        };

    /// <summary>The height is where the picture has a floor.</summary>
    static SurvivorSpotBalanceValues Spot(
        float x,
        float y,
        float height,
        float direction,
        float angle,
        float range = 1
    ) =>
        new()
        {
            position = new(x, y),
            attackRangeMultiplier = range,
            height = height,
            attackRange = Shapes.Cone(direction, angle),
            hitbox = Shapes.Square(0.8f),
            defendAIDetectionRange = Shapes.Circle(7),
        };
}
