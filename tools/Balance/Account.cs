namespace Balance;

/// <summary>A player and his village, as the server stores them.</summary>
public sealed record Account(PlayerConfig Player, VillageConfig Village)
{
    public Dictionary<BuildingId, BuildingConfig> Buildings => Village.building.buildings;

    /// <summary>The village's survivors, each with what the player's record knows of him.</summary>
    public IEnumerable<(VillageSurvivorConfig InVillage, PlayerSurvivorConfig Own, WeaponConfig Weapon)> Survivors =>
        from survivor in Village.survivor.survivors.Values
        let own = Player.survivor.survivors[survivor.templateId]
        select (survivor, own, Player.weapon.weapons[own.equippedWeaponId]);

    /// <summary>Survivors, their weapons and the buildings, as the game adds them up before a night.</summary>
    public int PowerRating(BalanceTree tree) =>
        Buildings.Values.Sum(building => PowerRatingRules.OfBuilding(tree.Building(building.templateId)))
        + Survivors.Sum(survivor =>
        {
            var weapon = tree.Provider.GetWeapon(survivor.Weapon.templateId);
            return PowerRatingRules.OfSurvivor(tree.Provider, survivor.InVillage.templateId, survivor.Own.level.level)
                + PowerRatingRules.OfWeapon(weapon, WeaponRules.GetTotalLevel(weapon, survivor.Weapon.upgradeLevel));
        });

    /// <summary>What a night costs when everybody fights.</summary>
    public Costs Ammunition(BalanceTree tree) =>
        NightRules.GetAmmoCosts(Player, Village, Village.survivor.survivors.Keys, tree.Provider);

    /// <summary>The goods that all fields and mills make in a day.</summary>
    public ResourceConfig Production(BalanceTree tree) =>
        Buildings
            .Values.Select(building => tree.Building(building.templateId).meta)
            .Where(meta => meta.isHarvestable)
            .Aggregate(ResourceConfig.Empty, (sum, meta) =>
                sum + (meta.harvestIncome * meta.maxHarvestStacks).resource
            );

    public Account Copy() =>
        new(
            Json.Deserialize<PlayerConfig>(Json.Serialize(Player)),
            Json.Deserialize<VillageConfig>(Json.Serialize(Village))
        );

    /// <summary>The same village with as much of the gear in its slots as it can keep, and nothing of the rest.</summary>
    public Account WithAllGear(BalanceTree tree)
    {
        var copy = Copy();
        foreach (var gear in copy.Village.consumable.consumables.Values)
            gear.amount = gear.slotId == default ? 0 : tree.Provider.GetConsumable(gear.templateId).maxAmount;
        return copy;
    }

    public BuildingId Place(BalanceTree tree, TemplateId template, Plot plot)
    {
        var id = new BuildingId(Village.building.index++);
        Put(tree, id, template, plot);
        return id;
    }

    /// <summary>Trees and rocks on its cells make way.</summary>
    public BuildingId PlaceOverNature(BalanceTree tree, TemplateId template, Plot plot)
    {
        var size = PlacementRules.RotatedSize(tree.Building(template).meta.size, plot.IsTurned);
        var covered = Cells.Of(plot.Cell, size).ToHashSet();
        foreach (var (id, _) in Buildings.Where(entry => covered.Contains(entry.Value.position)).ToList())
            Buildings.Remove(id);
        return Place(tree, template, plot);
    }

    /// <summary>Makes the building with this id a finished one of another level.</summary>
    public void Raise(BalanceTree tree, BuildingId id, TemplateId template) =>
        Put(tree, id, template, new(Buildings[id].position, Buildings[id].rotated));

    void Put(BalanceTree tree, BuildingId id, TemplateId template, Plot plot) =>
        Buildings[id] = BuildRules.CreateBuilding(
            template,
            tree.Building(template),
            plot.Cell,
            plot.IsTurned,
            builtUtcSeconds: 0
        );

    /// <summary>The first place where nobody is stationed; the default if there is none.</summary>
    public SurvivorSpotId FreeSpot(BalanceTree tree) =>
        VillageRules
            .GetSpots(Village, tree.Provider)
            .Except(Village.survivor.survivors.Values.Select(other => other.stationedInSpotId))
            .FirstOrDefault();

    /// <summary>A survivor joins with his default weapon.</summary>
    public SurvivorId Join(BalanceTree tree, TemplateId template, SurvivorSpotId spot)
    {
        Own(tree, template);
        var id = new SurvivorId(Village.survivor.index++);
        Village.survivor.survivors[id] = new() { templateId = template, stationedInSpotId = spot };
        return id;
    }

    /// <summary>The player has a survivor with his default weapon, who isn't in the village yet.</summary>
    public void Own(BalanceTree tree, TemplateId template)
    {
        var meta = tree.Get<SurvivorBalanceData>(template).balanceValues.meta;
        var weapon = new WeaponId(Player.weapon.index++);
        Player.weapon.weapons[weapon] = new()
        {
            templateId = new(meta.defaultWeaponTemplateId),
            equippedBySurvivorTemplate = template,
        };
        Player.survivor.survivors[template] = new()
        {
            unlocked = true,
            stats = Json.Deserialize<IntStatValues>(Json.Serialize(meta.baseStats)),
            equippedWeaponId = weapon,
        };
    }
}
