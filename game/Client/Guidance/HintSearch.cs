using Wrenfield.Dunmarrow.Diorama.Guidance;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tests whether a hint applies to the village as it is, and finds what it should point at.</summary>
sealed class HintSearch(DioramaContexts contexts, ICurrenciesAndResourcesService wallet, int nowSeconds)
{
    /// <summary>Building materials run low when less than this share of their store is left.</summary>
    const float LeastShare = 0.1f;

    static readonly DynamicTutorialSubCategory[] timeToBuild =
    [
        DynamicTutorialSubCategory.TimeLeftOfDayAvailable,
        DynamicTutorialSubCategory.BuilderToolAvailable,
        DynamicTutorialSubCategory.SurvivorAvailable,
    ];

    readonly CoreContext core = contexts.Contexts.core;
    readonly MetaContext meta = contexts.Contexts.meta;
    readonly DynamicTutorialSetupBalanceValues setup = contexts
        .Contexts.meta.Balance.GetTutorial()
        .dynamicTutorialSetup;
    readonly GridSpaceProvider space = new(contexts.Contexts.meta);
    DynamicTutorialMenuArgs hint = Empty();

    /// <summary>Looks for a hint of that category. Null unless all of a hint's conditions hold.</summary>
    public DynamicTutorialMenuArgs? TrySuggest(TutorialMainCategory category)
    {
        hint = Empty();
        (hint.MainCategory, hint.SubCategories) = (category.tutorialMainCategory, category.tutorialSubCategoryList);
        return Array.TrueForAll(category.tutorialSubCategoryList, sub => Holds(sub.subCategory)) ? hint : null;
    }

    /// <summary>
    /// Looks for a building or a survivor's training that would still help in a night that isn't easy yet.
    /// </summary>
    public DynamicTutorialMenuArgs? TryStrengthen(NightAdvice advice)
    {
        hint = Empty();
        var isTimeToBuild = Array.TrueForAll(timeToBuild, Holds);
        var isHard = advice.IsAfterDefeat || IsTooWeak();
        // Traps stand at once, so they can wait for the evening, and the day's wood goes into the rest. One adds little, so a
        // second is only worth the way before a hard night.
        var mayBuild = isTimeToBuild || !advice.HasBegun || isHard;
        return
            !advice.IsEnough(isHard)
            && IsNightOpen(advice)
            && (
                (advice.IsTrainingNext && FindSurvivorToTrain())
                || (mayBuild && FindBuilding(Suits))
                || FindSurvivorToTrain()
                || (isTimeToBuild && FindBuilding(Suits, HarvestInTime))
            )
            ? hint
            : null;

        bool Suits(BuildingBalanceValues building) => BuildRules.IsInstant(building) != isTimeToBuild;
    }

    /// <summary>Looks for a building or a survivor's training that uses up what the stores have no room for.</summary>
    public DynamicTutorialMenuArgs? TrySpend(ResourceConfig full)
    {
        hint = Empty();
        var isTimeToBuild = Array.TrueForAll(timeToBuild, Holds);
        return
            FindBuilding(building => (isTimeToBuild || BuildRules.IsInstant(building)) && UsesUp(building))
            || (full.food > 0 && FindSurvivorToTrain())
            ? hint
            : null;

        bool UsesUp(BuildingBalanceValues building) =>
            ResourceConfig.Min(BuildRules.GetPrice(building).resource, full) != ResourceConfig.Empty;
    }

    /// <summary>What is harvested today, early enough to build something with it.</summary>
    ResourceConfig HarvestInTime =>
        core.GetGroup(CoreMatcher.AllOf(CoreMatcher.GrowingState, CoreMatcher.BuildingTemplate))
            .Where(building =>
                building.GrowingState.EndTime.seconds + setup.amountOfTimeLeftToCheck < core.MaxGameTime.Value.seconds
            )
            .Select(building => meta.Balance.GetBuilding(building.BuildingTemplate.TemplateId).meta.harvestIncome)
            .Aggregate(ResourceConfig.Empty, (sum, harvest) => sum + harvest.resource);

    /// <summary>
    /// Whether the village should get stronger for the coming night: it isn't easy yet, or has been lost already.
    /// </summary>
    bool IsNightOpen(NightAdvice advice) =>
        RatingForTheNight is { } scale
        && meta.Balance.GetMisc().nightPowerRatingModifiers is var classes
        && (advice.IsAfterDefeat || classes.GetForPowerRatingScale(scale) != classes.Max);

    static DynamicTutorialMenuArgs Empty() =>
        new()
        {
            SuggestedBuilding = TemplateId.Empty,
            SuggestedSurvivor = TemplateId.Empty,
            SuggestedWeapon = TemplateId.Empty,
        };

    bool Holds(DynamicTutorialSubCategory condition) =>
        condition switch
        {
            DynamicTutorialSubCategory.None => true,
            DynamicTutorialSubCategory.TimeLeftOfDayAvailable => core.HasMaxGameTime
                && core.MaxGameTime.Value.seconds - nowSeconds >= setup.amountOfTimeLeftToCheck,
            DynamicTutorialSubCategory.BuilderToolAvailable => core
                is { HasRemainingVillageWorkers: true, RemainingVillageWorkers.Value: > 0 },
            DynamicTutorialSubCategory.SurvivorAvailable => core.GetEntitiesWithSurvivorStatus(
                SurvivorStatusType.Available
            ).Count > 0,
            DynamicTutorialSubCategory.SurvivorUpgradeAvailable => FindSurvivorToTrain(),
            DynamicTutorialSubCategory.ConstructionOrUpgradeAvailable => FindBuilding(_ => true),
            DynamicTutorialSubCategory.WeaponUpgradeAvailable => core.HasCurrentVillageStorageIncome && FindWeapon(),
            DynamicTutorialSubCategory.GatherResourceAvailable => setup.resourcePriorityList.Any(entry =>
                IsRunningLow(entry.resource) && FindGatherable(entry.resource)
            ),
            DynamicTutorialSubCategory.TimeSkipAvailable => core
                is { HasEnergyTimeSkip: true, EnergyTimeSkip.Amount: > 0 },
            DynamicTutorialSubCategory.MissionsAvailable => hint.MissionsAvailable = All(CoreMatcher.AvailableMission)
                .Any(mission => wallet.CanAfford(mission.AvailableMission.StartCosts)),
            DynamicTutorialSubCategory.MissionDailyTimeSkipAvailable => core
                is { HasEnergyMissionSpeedUp: true, EnergyMissionSpeedUp.Value.amount: > 0 },
            DynamicTutorialSubCategory.NotSufficientPowerRatingAvailable => IsTooWeak(),
            DynamicTutorialSubCategory.TimeIsEvening => All(CoreMatcher.Evening).count > 0,
            DynamicTutorialSubCategory.HasAnythingToFinish => FindFinishedWork(),
            _ => false,
        };

    IGroup<CoreEntity> All(params IMatcher<CoreEntity>[] matchers) => core.GetGroup(CoreMatcher.AllOf(matchers));

    bool Suggest(CoreEntity? survivor)
    {
        if (survivor is null || meta.AccountOf(survivor) is not { } account)
            return false;

        (hint.SuggestedUpgradableSurvivor, hint.SuggestedSurvivor) = (survivor, account.SurvivorTemplate.TemplateId);
        return true;
    }

    /// <summary>Whether the coming night is in the hardest class, as the way to it also says.</summary>
    bool IsTooWeak() =>
        RatingForTheNight is { } scale && meta.Balance.GetMisc().nightPowerRatingModifiers.IsTooWeak(scale);

    /// <summary>Null while no night is rated.</summary>
    float? RatingForTheNight =>
        All(CoreMatcher.NightPowerRatingRequirement, CoreMatcher.CorePowerRating).FirstOrDefault() is { } village
            ? PowerRatingRules.GetScale(village.NightPowerRatingRequirement.Value, village.CorePowerRating.Value)
            : null;

    // Who works has no button of his own for his page, and the way over the list of all survivors is long.
    bool FindSurvivorToTrain() =>
        meta.GetGroup(MetaMatcher.AllOf(MetaMatcher.Upgradable, MetaMatcher.Level).NoneOf(MetaMatcher.SurvivorLocked))
            .Where(account => account.HasUpgradeCost && wallet.CanAfford(account.UpgradeCost.Cost))
            .OrderByDescending(account => account.Level.Value)
            .Select(account => core.TryGetEntityWithActiveSurvivor(account.id))
            .Any(survivor => survivor is { SurvivorStatus.Value: SurvivorStatusType.Available } && Suggest(survivor));

    /// <param name="expected">What the player will have besides his stores.</param>
    bool FindBuilding(Func<BuildingBalanceValues, bool> suits, ResourceConfig expected = default)
    {
        // Without a field or an ammunition works the stores only last for the first nights.
        var made = core.GetGroup(CoreMatcher.AllOf(CoreMatcher.PlayerBuildingGroup, CoreMatcher.BuildingTemplate))
            .Select(building => meta.Balance.GetBuilding(building.BuildingTemplate.TemplateId).meta.harvestIncome)
            .Aggregate(Income.Empty, (sum, harvest) => sum + harvest);
        hint.SuggestedBuilding = AffordableBuildings(expected)
            .Concat(AffordableUpgrades(expected))
            .Where(option => option.Weight > 0 && suits(meta.Balance.GetBuilding(option.Template)))
            .OrderByDescending(option => SuppliesWhatNobodyMakes(option.Template))
            .ThenByDescending(option => option.Weight)
            .Select(option => option.Template)
            .FirstOrDefault(TemplateId.Empty);
        return !hint.SuggestedBuilding.IsEmpty();

        bool SuppliesWhatNobodyMakes(TemplateId template) =>
            meta.Balance.GetBuilding(template).meta.harvestIncome.resource is var harvest
            && ((harvest.food > 0 && made.resource.food == 0) || (harvest.ammo > 0 && made.resource.ammo == 0));
    }

    IEnumerable<(TemplateId Template, float Weight)> AffordableBuildings(ResourceConfig expected)
    {
        var offers = UIMatcher
            .AllOf(UIMatcher.Buildable, UIMatcher.ShopMenuSubCategory, UIMatcher.ShopMenuItemTemplateId)
            .NoneOf(UIMatcher.Locked);
        foreach (var offer in contexts.UI.GetGroup(offers))
        {
            var template = offer.ShopMenuItemTemplateId.TemplateId;
            if (
                offer.ShopMenuSubCategory.Type is ShopMenuSubCategory.Housing or ShopMenuSubCategory.Defense
                && meta.Balance.GetBuilding(template) is var building
                && CanAfford(BuildRules.GetPrice(building), expected)
                && space.GetSpacesNearPosition(building.meta.size, default, core, ignoreEnvironment: false).Any()
            )
                yield return (template, building.meta.buildingPriorityWeight);
        }
    }

    IEnumerable<(TemplateId Template, float Weight)> AffordableUpgrades(ResourceConfig expected)
    {
        var standing = CoreMatcher
            .AllOf(CoreMatcher.PlayerBuildingGroup, CoreMatcher.BuildingTemplate, CoreMatcher.NextUpgrade)
            .NoneOf(CoreMatcher.Ruin, CoreMatcher.Construction, CoreMatcher.Upgrade);
        foreach (var building in core.GetGroup(standing))
        {
            var current = meta.Balance.GetBuilding(building.BuildingTemplate.TemplateId).meta;
            var upgrade = new TemplateId(current.upgradeTemplateId);
            var next = meta.Balance.GetBuilding(upgrade);
            if (
                next.meta.mainBuildingLevelRequirement.level <= core.MainTargetEntity?.Level.Value
                && CanAfford(BuildRules.GetPrice(next), expected)
            )
                yield return (upgrade, current.buildingPriorityWeight);
        }
    }

    bool CanAfford(Costs price, ResourceConfig expected) =>
        wallet.CanAfford(new Costs(price.currency, price.resource - expected));

    bool FindWeapon()
    {
        var best = meta.GetGroup(MetaMatcher.AllOf(MetaMatcher.WeaponUpgradeCosts, MetaMatcher.EquippedBy))
            .Where(weapon =>
                weapon.TotalWeaponLevel.Value < weapon.MaxWeaponUpgradeLevel.Value
                && wallet.CanAfford(weapon.WeaponUpgradeCosts.Costs)
            )
            .MaxBy(weapon => meta.Balance.GetWeapon(weapon.WeaponTemplate.Value).quality);
        if (best is null)
            return false;

        hint.SuggestedWeapon = best.WeaponTemplate.Value;
        Suggest(core.TryGetEntityWithActiveSurvivor(best.EquippedBy.Value));
        return true;
    }

    /// <summary>Whether a resource runs low. Food and ammunition must last the coming night.</summary>
    bool IsRunningLow(ResourceType type) =>
        core.CurrentVillageStorageIncome.Value.resource[type]
        < type switch
        {
            ResourceType.Food => core.HasFoodConsumption ? core.FoodConsumption.Value : 0,
            ResourceType.Ammo => core.HasAmmoConsumption ? core.AmmoConsumption.Value : 0,
            _ => LeastShare * core.MaxVillageStorageIncome.Value.resource[type],
        };

    bool FindGatherable(ResourceType type)
    {
        var source = All(
                CoreMatcher.GatherableResource,
                CoreMatcher.BuildingTemplate,
                CoreMatcher.GatherableRequirementFulfilled
            )
            .FirstOrDefault(thing =>
                meta.Balance.GetBuilding(thing.BuildingTemplate.TemplateId).meta.gatherIncome.resource[type] > 0
            );
        hint.SuggestedGatherableEntity = source!;
        return source is not null;
    }

    bool FindFinishedWork()
    {
        var work = core.GetGroup(
            CoreMatcher
                .AnyOf(
                    CoreMatcher.UpgradeFinished,
                    CoreMatcher.ConstructionFinished,
                    CoreMatcher.GatherResourceFinished
                )
                .NoneOf(CoreMatcher.UpgradePaused, CoreMatcher.ConstructionPaused, CoreMatcher.GatherResourcePaused)
        );
        if (work.FirstOrDefault(site => site.HasAssignedSurvivor) is { } manned)
            Suggest(core.TryGetEntityWithSurvivor(manned.AssignedSurvivor.SurvivorId));

        var missions = All(CoreMatcher.MissionFinished, CoreMatcher.Mission);
        Suggest(
            missions.SelectMany(mission => core.GetEntitiesWithOnMission(mission.Mission.MissionId)).FirstOrDefault()
        );

        (hint.ConstructionOrUpgradeFinished, hint.MissionsFinished) = (work.count > 0, missions.count > 0);
        return hint.ConstructionOrUpgradeFinished || hint.MissionsFinished;
    }
}
