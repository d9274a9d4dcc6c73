namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What the simulation keeps up to date in components, worked out from the saved village.</summary>
public static class VillageRules
{
    /// <summary>A building that isn't finished yet stores nothing and has no spots.</summary>
    public static bool IsSite(BuildingConfig building) => building.buildAction?.actionType == BuildActionType.Build;

    public static bool IsRuin(BuildingConfig building) => building.destroyTime != GameTime.Zero;

    public static ResourceConfig GetStorage(VillageConfig village, IBalanceValuesProvider balance) =>
        Finished(village)
            .Aggregate(ResourceConfig.Empty, (sum, each) => sum + balance.GetBuilding(each.templateId).meta.storage);

    /// <summary>How many places the camps have for units.</summary>
    public static int GetUnitStorage(VillageConfig village, IBalanceValuesProvider balance) =>
        Finished(village).Sum(each => balance.GetBuilding(each.templateId).meta.unitStorage);

    public static Footprint GetFootprint(BuildingConfig building, IBalanceValuesProvider balance) =>
        new(
            building.position,
            PlacementRules.RotatedSize(balance.GetBuilding(building.templateId).meta.size, building.rotated)
        );

    /// <summary>Whether the building may stand as its record says. It may be one of the village's own.</summary>
    public static bool Fits(BuildingConfig building, VillageConfig village, IBalanceValuesProvider balance)
    {
        var footprint = GetFootprint(building, balance);
        return PlacementRules.IsBuildable(footprint, balance.GetGrid())
            && !village.building.buildings.Values.Any(other =>
                other != building
                // A building that begins beyond the footprint needs no look at its template.
                && other.position.x < footprint.End.x
                && other.position.y < footprint.End.y
                && PlacementRules.Overlap(footprint, GetFootprint(other, balance))
            );
    }

    /// <summary>The values of all buildings of a class, with those that are still being built.</summary>
    public static IEnumerable<BuildingBalanceValues.Meta> GetAll(
        BuildingClass buildingClass,
        VillageConfig village,
        IBalanceValuesProvider balance
    ) =>
        village
            .building.buildings.Values.Select(building => balance.GetBuilding(building.templateId).meta)
            .Where(template => template.buildingClass == buildingClass);

    public static int GetMainBuildingLevel(VillageConfig village, IBalanceValuesProvider balance) =>
        GetAll(BuildingClass.MainBuilding, village, balance).FirstOrDefault()?.level ?? 0;

    /// <summary>How many of its class a village may have. A template without a table has no limit.</summary>
    public static int GetMaxCount(BuildingBalanceValues template, int mainBuildingLevel) =>
        template.meta.maxCount is { Length: > 0 } rows
            ? Array.FindLast(rows, row => row.mainBuildingLevelRequirement <= mainBuildingLevel)?.maxCount ?? 0
            : int.MaxValue;

    public static IEnumerable<SurvivorSpotId> GetSpots(VillageConfig village, IBalanceValuesProvider balance) =>
        from entry in village.building.buildings
        where !IsSite(entry.Value)
        from index in Enumerable.Range(
            0,
            balance.GetBuilding(entry.Value.templateId).session.survivorSpots?.Length ?? 0
        )
        select new SurvivorSpotId(index, entry.Key);

    /// <summary>How many survivors the village can house.</summary>
    public static int GetBeds(VillageConfig village, IBalanceValuesProvider balance) =>
        balance.GetMisc().maxSurvivorSlotsStarterCount
        + village
            .building.buildings.Values.Where(building => !IsSite(building))
            .Select(building => balance.GetBuilding(building.templateId).meta)
            .Where(template => template.buildingClass == BuildingClass.Cellar)
            .Sum(cellar => SurvivorRules.GetSlotsOfCellar(cellar.level));

    /// <summary>The newcomer takes the first spot that nobody has a claim to, if there is one.</summary>
    public static void MoveIn(TemplateId survivor, VillageConfig village, IBalanceValuesProvider balance)
    {
        var roster = village.survivor;
        roster.survivors.Add(
            new(roster.index++),
            new() { templateId = survivor, stationedInSpotId = GetFreeSpot(village, balance) }
        );
    }

    public static SurvivorSpotId GetFreeSpot(VillageConfig village, IBalanceValuesProvider balance) =>
        ChooseSpot(
            GetSpots(village, balance)
                .Except(village.survivor.survivors.Values.Select(survivor => survivor.stationedInSpotId)),
            village.survivor.survivors.Count,
            id => balance.GetBuilding(village.building.buildings[id].templateId).meta.buildingClass
        );

    /// <summary>
    /// The spot for a newcomer: the first free one, but whoever joins a lone survivor climbs the tower, since the first
    /// night is to be fought from there too.
    /// </summary>
    public static SurvivorSpotId ChooseSpot(
        IEnumerable<SurvivorSpotId> free,
        int survivors,
        Func<BuildingId, BuildingClass?> classOf
    ) =>
        free.OrderByDescending(spot => survivors == 1 && classOf(spot.buildingId) == BuildingClass.Tower)
            .ThenBy(spot => spot)
            .FirstOrDefault();

    public static int GetFreeWorkers(VillageConfig village) =>
        village.workers.maxWorkers
        - village.survivor.survivors.Values.Count(survivor =>
            survivor.status is SurvivorStatusType.Building or SurvivorStatusType.Gathering
        );

    /// <summary>What a producer holds.</summary>
    public static Income GetHeld(
        BuildingConfig building,
        BuildingBalanceValues template,
        GameTime now,
        IReadOnlyCollection<BonusModificator> bonuses
    )
    {
        var values = template.meta;
        var stacks = HarvestRules.GetGrownStacks(
            now,
            building.lastProductionTime,
            values.isHarvestableAfterSeconds,
            values.maxHarvestStacks
        );
        var grown = BonusRules.RaiseProduction(values.harvestIncome, bonuses, static (bonuses, amount, type) =>
            BonusRules.Apply(amount, type, bonuses)
        );
        return HarvestRules.Accumulate(template, building.storedIncome, grown * stacks);
    }

    /// <summary>The rating with which these survivors meet a night.</summary>
    public static int GetNightPowerRating(
        PlayerConfig player,
        VillageConfig village,
        IReadOnlyCollection<SurvivorId> fighters,
        IBalanceValuesProvider balance
    )
    {
        var night = balance.TryGetNightByDayNumber(village.day!.number);
        var factor = PowerRatingRules.GetBuildingFactor(fighters.Count, night, balance.GetPowerRating());
        return fighters.Sum(id => GetArmedRating(player, village.survivor.survivors[id].templateId, balance))
            + Maths.MultiplyInt(GetBuildingsRating(village, balance), factor);
    }

    /// <summary>The parts of the trophies that follow from what the player owns.</summary>
    public static (int Buildings, int Survivors, int Weapons) GetAccountPowerRatings(
        PlayerConfig player,
        VillageConfig village,
        IBalanceValuesProvider balance
    )
    {
        TemplateId[] survivors =
        [
            .. player.survivor.survivors.Where(each => each.Value.unlocked).Select(each => each.Key),
        ];
        return (
            GetBuildingsRating(village, balance),
            survivors.Sum(each => GetUnarmedRating(player, each, balance)),
            survivors.Sum(each => GetWeaponsRating(player, each, balance))
        );
    }

    static int GetBuildingsRating(VillageConfig village, IBalanceValuesProvider balance) =>
        Finished(village).Sum(building => PowerRatingRules.OfBuilding(balance.GetBuilding(building.templateId)));

    static int GetArmedRating(PlayerConfig player, TemplateId survivor, IBalanceValuesProvider balance) =>
        GetUnarmedRating(player, survivor, balance) + GetWeaponsRating(player, survivor, balance);

    static int GetUnarmedRating(PlayerConfig player, TemplateId survivor, IBalanceValuesProvider balance) =>
        PowerRatingRules.OfSurvivor(balance, survivor, player.survivor.survivors[survivor].level.level);

    static int GetWeaponsRating(PlayerConfig player, TemplateId survivor, IBalanceValuesProvider balance) =>
        player
            .weapon.weapons.Values.Where(each => each.equippedBySurvivorTemplate == survivor)
            .Sum(weapon =>
            {
                var template = balance.GetWeapon(weapon.templateId);
                return PowerRatingRules.OfWeapon(template, WeaponRules.GetTotalLevel(template, weapon.upgradeLevel));
            });

    static IEnumerable<BuildingConfig> Finished(VillageConfig village) =>
        village.building.buildings.Values.Where(building => !IsSite(building));
}
