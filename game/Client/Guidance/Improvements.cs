namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>In what a village gets stronger. Of things that cost the same, the first comes first.</summary>
public enum ImprovementKind
{
    /// <summary>A gun that lies unused, and is better than that of its new owner.</summary>
    BetterWeapon,

    /// <summary>With one more, one more of the people can build at the same time.</summary>
    Toolbox,
    WeaponUpgrade,
    Training,

    /// <summary>A new building, or the next level of one.</summary>
    Building,
}

/// <param name="Template">What will stand, or whose weapon or training it is.</param>
/// <param name="Worth">
/// What it is worth to the village: 3 for all that fights, as the balance data also have it. What is worth nothing only uses
/// up goods that the stores have no room for.
/// </param>
/// <param name="InTheWay">How many trees and rocks have to go first.</param>
public sealed record Improvement(
    ImprovementKind Kind,
    TemplateId Template,
    Costs Price,
    int Worth = 3,
    int InTheWay = 0
);

/// <summary>
/// Says what helps a village most in the nights to come: of all that makes it stronger, what is worth most for its price.
/// Each thing costs more with every level, so nothing is left behind, and what a village lacks altogether comes first.
/// </summary>
public sealed class Improvements(DioramaContexts contexts, ICurrenciesAndResourcesService wallet)
{
    /// <summary>Grenades and another try at a night cost gold. Who has none for them loses nights that he could win.</summary>
    static readonly Costs purse = new(new CurrencyConfig { gold = 120 }, default);

    /// <summary>Buildings whose next level can be begun, if there is one: they stand, and nobody is at work on them.</summary>
    public static readonly IMatcher<CoreEntity> UpgradableBuildings = CoreMatcher
        .AllOf(CoreMatcher.PlayerBuildingGroup, CoreMatcher.BuildingTemplate, CoreMatcher.NextUpgrade)
        .NoneOf(CoreMatcher.Ruin, CoreMatcher.Construction, CoreMatcher.Upgrade);

    /// <summary>The work on a tree or rock in the way counts as so many goods.</summary>
    const int PriceOfClearing = 40;

    readonly CoreContext core = contexts.Contexts.core;
    readonly MetaContext meta = contexts.Contexts.meta;
    readonly Ground ground = new(contexts.Contexts.core, contexts.Contexts.meta);

    /// <summary>Lists what the player can pay, the best first.</summary>
    public IEnumerable<Improvement> List() => List(expected: default);

    /// <summary>
    /// Lists what he can begin now. Traps stand at once, so they can wait until nobody is free to build or the day ends.
    /// </summary>
    /// <param name="withHarvest">Whether he also waits for what today's harvest still pays for.</param>
    public IEnumerable<Improvement> ListForNow(bool withHarvest = false)
    {
        var canBuild = CountFreeBuilders() > 0 && IsTimeToBuild;
        return List(withHarvest && canBuild ? HarvestInTime : default)
            .Where(one => one.Kind != ImprovementKind.Building || TakesTime(one) == canBuild);
    }

    /// <summary>Whether something could be built today if only somebody were free.</summary>
    public bool IsWaitingForBuilder =>
        CountFreeBuilders() == 0 && IsTimeToBuild && List().Any(one => one.Worth > 0 && TakesTime(one));

    /// <summary>A job takes both a tool and somebody who isn't busy.</summary>
    public int CountFreeBuilders() =>
        Math.Min(
            core.HasMaxVillageWorkers ? SurvivorService.CountFreeTools(core) : 0,
            core.GetEntitiesWithSurvivorStatus(SurvivorStatusType.Available).Count
        );

    bool IsTimeToBuild => core.HasMaxGameTime && core.GameTime.Value.seconds <= LastTimeToBuild;

    int LastTimeToBuild =>
        core.MaxGameTime.Value.seconds - meta.Balance.GetTutorial().dynamicTutorialSetup.amountOfTimeLeftToCheck;

    /// <summary>What is harvested today, early enough to build something with it.</summary>
    ResourceConfig HarvestInTime =>
        core.GetGroup(CoreMatcher.AllOf(CoreMatcher.GrowingState, CoreMatcher.BuildingTemplate))
            .Where(crop => crop.GrowingState.EndTime.seconds < LastTimeToBuild)
            .Select(crop => meta.Balance.GetBuilding(crop.BuildingTemplate.TemplateId).meta.harvestIncome)
            .Aggregate(ResourceConfig.Empty, (sum, harvest) => sum + harvest.resource);

    /// <summary>Whether somebody has to build it.</summary>
    public bool TakesTime(Improvement one) =>
        one.Kind == ImprovementKind.Building && !BuildRules.IsInstant(meta.Balance.GetBuilding(one.Template));

    /// <param name="expected">What he will have besides his stores.</param>
    IEnumerable<Improvement> List(ResourceConfig expected) =>
        BetterWeapons()
            .Concat(Toolboxes())
            .Concat(WeaponUpgrades())
            .Concat(Trainings())
            .Concat(NewBuildings())
            .Concat(Upgrades())
            .Where(one =>
                wallet.CanAfford(new Costs(one.Price.currency, one.Price.resource - expected))
                && (one.Price.currency.gold == 0 || wallet.CanAfford(one.Price.currency + purse.currency))
            )
            .OrderBy(one => (one.Price.GetAccumulatedCostValues() + PriceOfClearing * one.InTheWay) / (float)one.Worth)
            .ThenBy(one => one.Kind);

    /// <summary>The people of the village, who stand guard at night.</summary>
    IEnumerable<MetaEntity> Guards =>
        core.GetGroup(CoreMatcher.AllOf(CoreMatcher.ActiveSurvivor).NoneOf(CoreMatcher.StrangerSurvivor))
            .Select(meta.AccountOf)
            .OfType<MetaEntity>();

    IEnumerable<Improvement> BetterWeapons() =>
        Guards
            .Where(guard => guard.IsBetterWeaponAvailable)
            .Select(guard => new Improvement(
                ImprovementKind.BetterWeapon,
                guard.SurvivorTemplate.TemplateId,
                Costs.Empty
            ));

    IEnumerable<Improvement> Toolboxes() =>
        from offer in meta.GetGroup(MetaMatcher.VillageWorkerShopItem)
        // Another tool is of no use while one lies idle.
        where
            !offer.IsDestroy
            && SurvivorService.CountFreeTools(core) == 0
            && Guards.Count() > core.MaxVillageWorkers.Value
        let template = offer.VillageWorkerShopItem.TemplateId
        select new Improvement(ImprovementKind.Toolbox, template, WorkerPrices.Of(template));

    IEnumerable<Improvement> WeaponUpgrades() =>
        from guard in Guards
        let weapon = meta.TryGetEntityWithEquippedBy(guard.id)
        where
            weapon is { HasWeaponUpgradeCosts: true }
            && weapon.TotalWeaponLevel.Value < weapon.MaxWeaponUpgradeLevel.Value
        select new Improvement(
            ImprovementKind.WeaponUpgrade,
            guard.SurvivorTemplate.TemplateId,
            weapon.WeaponUpgradeCosts.Costs
        );

    // Who works has no button of his own for his page, and the way over the list of all survivors is long.
    IEnumerable<Improvement> Trainings() =>
        Guards
            .Where(guard =>
                guard is { IsUpgradable: true, HasUpgradeCost: true }
                && core.TryGetEntityWithActiveSurvivor(guard.id)
                    is { SurvivorStatus.Value: SurvivorStatusType.Available }
            )
            .Select(guard => new Improvement(
                ImprovementKind.Training,
                guard.SurvivorTemplate.TemplateId,
                guard.UpgradeCost.Cost
            ));

    IEnumerable<Improvement> NewBuildings() =>
        from offer in contexts.UI.GetGroup(
            UIMatcher
                .AllOf(UIMatcher.Buildable, UIMatcher.ShopMenuSubCategory, UIMatcher.ShopMenuItemTemplateId)
                .NoneOf(UIMatcher.Locked)
        )
        where offer.ShopMenuSubCategory.Type is ShopMenuSubCategory.Housing or ShopMenuSubCategory.Defense
        let building = meta.Balance.GetBuilding(offer.ShopMenuItemTemplateId.TemplateId)
        where building.meta.buildingPriorityWeight > 0 && (building.meta.spotCount == 0 || IsPostLacking)
        let inTheWay = ground.FindInTheWay(building.meta.size)
        // A tree in the way stays until the stores have room for its wood.
        where inTheWay is not null && !inTheWay.Exists(IsWithoutRoom)
        select new Improvement(
            ImprovementKind.Building,
            offer.ShopMenuItemTemplateId.TemplateId,
            BuildRules.GetPrice(building),
            WorthOf(building),
            inTheWay.Count
        );

    bool IsWithoutRoom(CoreEntity resource) =>
        HarvestRules.IsBlockedByStorage(
            GatherRules.GetIncome(meta.Balance.GetBuilding(resource.BuildingTemplate.TemplateId)),
            core.FreeStorage()
        );

    /// <summary>Whether somebody has no other post than the farmhouse, from which he sees less.</summary>
    bool IsPostLacking =>
        core.GetGroup(CoreMatcher.AllOf(CoreMatcher.PlayerBuildingGroup, CoreMatcher.BuildingTemplate))
            .Select(building => meta.Balance.GetBuilding(building.BuildingTemplate.TemplateId).meta)
            .Where(building => building.buildingClass != BuildingClass.MainBuilding)
            .Sum(building => building.spotCount) < Guards.Count();

    IEnumerable<Improvement> Upgrades() =>
        from building in core.GetGroup(UpgradableBuildings)
        let current = meta.Balance.GetBuilding(building.BuildingTemplate.TemplateId)
        let next = meta.Balance.GetBuilding(BuildRules.GetNextLevel(current))
        where next.meta.mainBuildingLevelRequirement.level <= core.MainTargetEntity?.Level.Value
        select new Improvement(
            ImprovementKind.Building,
            BuildRules.GetNextLevel(current),
            BuildRules.GetPrice(next),
            WorthOf(next)
        );

    /// <summary>Says what a building is worth now.</summary>
    int WorthOf(BuildingBalanceValues building)
    {
        // Once there is a cellar, more beds can wait until all are taken.
        if (
            building.meta is { buildingClass: BuildingClass.Cellar, level: > 0 }
            && core.GetGroup(CoreMatcher.EmptySurvivorSlot).count > 0
        )
            return 1;

        // While more than half of all room is free, nobody needs a warehouse.
        var stored = new Income(core.CurrentVillageStorageIncome.Value.resource).TotalAmount();
        var room = new Income(core.MaxVillageStorageIncome.Value.resource).TotalAmount();
        if (building.meta.buildingClass == BuildingClass.Warehouse && stored < room / 2)
            return 0;

        // Nobody needs to make more of what there is plenty of.
        var harvest = building.meta.harvestIncome.resource;
        var goods = Enum.GetValues<ResourceType>().Where(type => harvest[type] > 0).ToList();
        return goods.Count > 0 && goods.TrueForAll(IsPlenty) ? 0 : building.meta.buildingPriorityWeight;
    }

    /// <summary>Whether it fills half of its store, or will be eaten or shot for three days.</summary>
    bool IsPlenty(ResourceType type)
    {
        var threeDays = type switch
        {
            ResourceType.Food when core.HasFoodConsumption => core.FoodConsumption.Value * 3,
            ResourceType.Ammo when core.HasAmmoConsumption => core.AmmoConsumption.Value * 3,
            _ => int.MaxValue,
        };
        return core.CurrentVillageStorageIncome.Value.resource[type]
            >= Math.Min(core.MaxVillageStorageIncome.Value.resource[type] / 2, threeDays);
    }
}
