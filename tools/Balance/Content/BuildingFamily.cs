namespace Balance;

/// <summary>The levels of one player building. The figures are those of level 0; the rest follows by curves.</summary>
sealed record BuildingFamily(string Name, BuildingClass Class, int Cells, int Levels)
{
    public required Costs Cost { get; init; }
    public required int Seconds { get; init; }
    public required int Health { get; init; }
    public required int Power { get; init; }
    public required int Experience { get; init; }

    /// <summary>How many may stand from a level of the main building on. The first row unlocks the family.</summary>
    public required (int MainLevel, int Count)[] Limits { get; init; }

    public double CostGrowth { get; init; } = Tuning.CostGrowth;
    public double TimeGrowth { get; init; } = Tuning.TimeGrowth;
    public double HealthGrowth { get; init; } = Tuning.HealthGrowth;
    public double PowerGrowth { get; init; } = Tuning.PowerGrowth;

    /// <summary>Cells along x, where it isn't square.</summary>
    public int Length
    {
        get => field == 0 ? Cells : field;
        init;
    }

    /// <summary>Enemies walk over it, and it strikes at them.</summary>
    public bool IsTrap { get; init; }

    /// <summary>How many of the first upgrades need no better main building than the level before.</summary>
    public int EarlyUpgrades { get; init; }

    /// <summary>The level of the main building that the first upgrade needs, where the usual one comes too early.</summary>
    public int UpgradesFrom { get; init; }

    /// <summary>From this level on it costs metal and wire, which only missions and wrecks bring.</summary>
    public int ScrapFromLevel { get; init; } = int.MaxValue;

    const int Scrap = 15;

    public float Light { get; init; }
    public Costs Storage { get; init; }

    /// <summary>One stack of harvest; it grows in an hour.</summary>
    public Costs Harvest { get; init; }
    public BuildingBonusType Bonus { get; init; }
    public ViewKind View { get; init; }

    /// <summary>The picture's name by level, where it isn't <c>building/class/(level + 1)</c>.</summary>
    public Func<int, string>? Picture { get; init; }
    public Func<int, SurvivorSpotBalanceValues[]> Spots { get; init; } = _ => [];

    /// <summary>Sets what only this family has.</summary>
    public Action<BuildingBalanceValues, int> Special { get; init; } = (_, _) => { };

    public TemplateId AddTo(BalanceTree tree, int worth = 0)
    {
        for (var level = 0; level < Levels; level++)
        {
            var spots = Spots(level);
            var values = new BuildingBalanceValues
            {
                meta = Meta(level, spots.Length, worth),
                session = Session(spots),
                view = Appearance(level),
            };
            Special(values, level);
            tree.Add(Id.Building(Name, level), new BuildingBalanceData { balanceValues = values });
        }
        return Id.Building(Name);
    }

    public bool Produces => Harvest != default;

    Costs CostOf(int level)
    {
        var cost = Curve.Grow(Cost, CostGrowth, level);
        if (level >= (IsTrap ? 1 : Tuning.StoneFromLevel) && cost.resource.stone == 0)
            cost.resource.stone = Curve.Round(cost.resource.wood * Tuning.StoneShare);
        if (level >= ScrapFromLevel)
            (cost.resource.metal, cost.resource.wire) = (Scrap * level, Scrap * level);
        return cost;
    }

    BuildingBalanceValues.Meta Meta(int level, int spotCount, int worth)
    {
        var cost = CostOf(level);
        var seconds = Curve.Grow(Seconds, TimeGrowth, level);
        var isMain = Class == BuildingClass.MainBuilding;
        var countsInRaids = Cells > 1 && !IsTrap;
        (int MainLevel, int Count)[] limits = Limits[0].MainLevel > 0 ? [(0, 0), .. Limits] : Limits;
        return new()
        {
            health = Curve.Grow(Health, HealthGrowth, level),
            buildingClass = Class,
            buildingGroup = BuildingGroup.Player,
            permanent = isMain,
            isRushBuilding = true,
            maxCount =
            [
                .. limits.Select(row => new BuildingMaxCountConfig
                {
                    mainBuildingLevelRequirement = row.MainLevel,
                    maxCount = row.Count,
                }),
            ],
            mainBuildingLevelRequirement = new()
            {
                level = Math.Max(
                    Limits[0].MainLevel + Math.Max(0, level - EarlyUpgrades),
                    level == 0 ? 0 : Math.Min(UpgradesFrom + level - 1, Buildings.MainLevels - 1)
                ),
            },
            buildDurationSeconds = seconds,
            cost = cost,
            buildingPriorityWeight = worth,
            size = new(Length, Cells),
            rotatable = Length > 1,
            movable = true,
            upgradeTemplateId = level + 1 < Levels ? Id.Building(Name, level + 1).value : "",
            level = level,
            powerRating = Curve.GrowFinely(Power, PowerGrowth, level),
            isHarvestable = Produces,
            isHarvestableAfterSeconds = Produces ? 3600 : 0,
            harvestIncome = Harvest.Map(amount => Curve.GrowFinely(amount, Tuning.ProductionGrowth, level)).AsIncome,
            // A field is full after three minutes. If it held more, who skips most of each day would grow rich by morning.
            maxHarvestStacks = Produces ? 6 : 0,
            spotCount = spotCount,
            storage = Curve.Grow(Storage, Tuning.StorageGrowth, level).resource,
            buildingParts = new()
            {
                repairable = new()
                {
                    isRepairable = true,
                    destroyRepairableIncome = cost.Map(amount => amount / 2).AsIncome,
                },
            },
            firstLevelBuildingTemplateId = Id.Building(Name),
            experienceGain = Experience * (level + 1),
            isPartOfRaidWinCondition = countsInRaids,
            isPartOfRaidReward = countsInRaids,
        };
    }

    BuildingBalanceValues.Session Session(SurvivorSpotBalanceValues[] spots)
    {
        var body = new Vector2(Curve.Line(-0.2, 1, Length), Curve.Line(-0.2, 1, Cells));
        return new()
        {
            despawnTime = 30,
            hitboxSize = body,
            boxColliderSize = IsTrap ? default : body,
            inputColliderSize = new(Length, Cells),
            lightAreaRadius = Light,
            survivorSpots = spots,
            clickableAtNight = spots.Length > 0,
            attackableWithoutSpots = spots.Length == 0 && !IsTrap,
            dmgModifier = 1,
        };
    }

    BuildingBalanceValues.View Appearance(int level)
    {
        // On the wall's corner in front, since above the roof the bar would cover a guard. Before a fence it would cover
        // those who strike at it.
        var barOffset = Cells == 1 ? 0.8f : -0.26f * Cells;
        var footprint = Length == Cells ? $"{Cells}" : $"{Length}x{Cells}";
        return new()
        {
            healthBarOffset = new(barOffset, barOffset),
            resource = Looks.Of(
                Produces ? ViewKind.Producer : View,
                Picture?.Invoke(level) ?? $"building/{Class}/{Looks.Step(level)}"
            ),
            constructionResource = Looks.Of(ViewKind.Construction, $"building/construction/{footprint}"),
            ruinResource = Looks.Of(ViewKind.Ruin, $"building/ruin/{footprint}"),
            firstBuildingBonusType = BuildingBonusType.Health,
            secondBuildingBonusType = Produces ? BuildingBonusType.Production : Bonus,
        };
    }
}
