/*
 * Fills a hint for one tutorial category by testing its conditions against the village, the time
 * and the wallet. TrySuggest starts a fresh hint and asks Holds about each condition in turn;
 * several of these also write what they found into the shared hint, so testing and filling are one
 * pass. What can be paid for comes from Improvements, while gathering and finished work are read
 * straight from the entity groups. The pass stops at the first condition that fails, and the
 * half-filled hint is then withheld.
 */
using Wrenfield.Dunmarrow.Diorama.Guidance;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tests whether a hint applies to the village as it is, and finds what it should point at.</summary>
sealed class HintSearch(DioramaContexts contexts, ICurrenciesAndResourcesService wallet, int nowSeconds)
{
    /// <summary>Building materials run low when less than this share of their store is left.</summary>
    const float LeastShare = 0.1f;

    readonly CoreContext core = contexts.Contexts.core;
    readonly MetaContext meta = contexts.Contexts.meta;
    readonly DynamicTutorialSetupBalanceValues setup = contexts
        .Contexts.meta.Balance.GetTutorial()
        .dynamicTutorialSetup;
    readonly Improvements improvements = new(contexts, wallet);
    DynamicTutorialMenuArgs hint = Empty();

    /// <summary>Looks for a hint of that category. Null unless all of a hint's conditions hold.</summary>
    public DynamicTutorialMenuArgs? TrySuggest(TutorialMainCategory category)
    {
        // Starting afresh keeps what an earlier category found, even one that failed halfway, out
        // of this hint.
        hint = Empty();
        (hint.MainCategory, hint.SubCategories) = (category.tutorialMainCategory, category.tutorialSubCategoryList);
        // The order of the list matters where conditions fill the same field: if a survivor
        // upgrade is followed by a weapon upgrade, the owner of the weapon ends up as the
        // suggested survivor. An empty list holds at once.
        return Array.TrueForAll(category.tutorialSubCategoryList, sub => Holds(sub.subCategory)) ? hint : null;
    }

    static DynamicTutorialMenuArgs Empty() =>
        new()
        {
            SuggestedBuilding = TemplateId.Empty,
            SuggestedSurvivor = TemplateId.Empty,
            SuggestedWeapon = TemplateId.Empty,
        };

    /// <summary>
    /// A condition without a case here counts as not met and so withholds the whole hint. The time
    /// limit is inclusive: if the day ends at 600, it is 500 now and 100 seconds are asked for, it
    /// still holds. For gathering, the priority list is walked only up to the first resource that
    /// is both low and has a source, so the source left in the hint belongs to that resource.
    /// </summary>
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
            DynamicTutorialSubCategory.SurvivorUpgradeAvailable => FindTrainee(),
            DynamicTutorialSubCategory.ConstructionOrUpgradeAvailable => FindBuilding(),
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
            DynamicTutorialSubCategory.NotSufficientPowerRatingAvailable => NightOutlook.IsBelowExpected(core),
            DynamicTutorialSubCategory.TimeIsEvening => All(CoreMatcher.Evening).count > 0,
            DynamicTutorialSubCategory.HasAnythingToFinish => FindFinishedWork(),
            _ => false,
        };

    IGroup<CoreEntity> All(params IMatcher<CoreEntity>[] matchers) => core.GetGroup(CoreMatcher.AllOf(matchers));

    /// <summary>
    /// Records a survivor together with the template of his account. If either is missing, the hint
    /// stays as it was, so a vain call doesn't wipe out an earlier find.
    /// </summary>
    bool Suggest(CoreEntity? survivor)
    {
        if (survivor is null || meta.AccountOf(survivor) is not { } account)
            return false;

        (hint.SuggestedUpgradableSurvivor, hint.SuggestedSurvivor) = (survivor, account.SurvivorTemplate.TemplateId);
        return true;
    }

    bool Suggest(MetaEntity? account) =>
        account is not null && Suggest(core.TryGetEntityWithActiveSurvivor(account.id));

    /// <summary>Finds the building that weighs most. Of equal ones, what can be begun now comes first.</summary>
    bool FindBuilding()
    {
        // MaxBy keeps the first of equal weights, so the order of the two lists decides ties, and
        // within each list the cheaper for its worth leads. Weight still goes before readiness: a
        // 3 that can be begun now loses to a 5 that has to wait. Whatever needs trees or rocks
        // cleared first is left out.
        var best = improvements
            .ListForNow()
            .Concat(improvements.List())
            .Where(one => one is { Kind: ImprovementKind.Building, Worth: > 0, InTheWay: 0 })
            .MaxBy(one => one.Worth);
        hint.SuggestedBuilding = best?.Template ?? TemplateId.Empty;
        return best is not null;
    }

    /// <summary>Finds the survivor of the highest level whose training can be paid.</summary>
    bool FindTrainee() => Suggest(WhoCould(ImprovementKind.Training).MaxBy(account => account.Level.Value));

    /// <summary>Finds the best weapon whose improvement can be paid.</summary>
    bool FindWeapon()
    {
        // Weapon upgrades are listed only for guards who carry a weapon, so WeaponOf finds one for
        // each of them. If no upgrade can be paid, the owner is null and Suggest answers false.
        var owner = WhoCould(ImprovementKind.WeaponUpgrade)
            .MaxBy(account => meta.Balance.GetWeapon(WeaponOf(account)).quality);
        hint.SuggestedWeapon = owner is null ? TemplateId.Empty : WeaponOf(owner);
        return Suggest(owner);

        TemplateId WeaponOf(MetaEntity account) => meta.TryGetEntityWithEquippedBy(account.id)!.WeaponTemplate.Value;
    }

    /// <summary>
    /// Leads from an improvement back to an account, which works only for kinds whose Template is
    /// that of a survivor. A building or a toolbox would find no account, and the result is taken
    /// as not null.
    /// </summary>
    IEnumerable<MetaEntity> WhoCould(ImprovementKind kind) =>
        improvements
            .List()
            .Where(one => one.Kind == kind)
            .Select(one => meta.TryGetEntityWithSurvivorTemplate(one.Template)!);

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
        // The first source that yields any of the resource is taken, without comparing distance or
        // yield.
        var source = All(
                CoreMatcher.GatherableResource,
                CoreMatcher.BuildingTemplate,
                CoreMatcher.GatherableRequirementFulfilled
            )
            .FirstOrDefault(thing =>
                meta.Balance.GetBuilding(thing.BuildingTemplate.TemplateId).meta.gatherIncome.resource[type] > 0
            );
        // A vain search stores null here, and the menu tests for that before it uses the source.
        hint.SuggestedGatherableEntity = source!;
        return source is not null;
    }

    bool FindFinishedWork()
    {
        // Paused work is left out. Finished gathering counts as well, so
        // ConstructionOrUpgradeFinished can be true although nothing was built.
        var work = core.GetGroup(
            CoreMatcher
                .AnyOf(
                    CoreMatcher.UpgradeFinished,
                    CoreMatcher.ConstructionFinished,
                    CoreMatcher.GatherResourceFinished
                )
                .NoneOf(CoreMatcher.UpgradePaused, CoreMatcher.ConstructionPaused, CoreMatcher.GatherResourcePaused)
        );
        // The survivor is only an extra: a site with nobody assigned still counts as finished, so
        // the answer of Suggest is ignored.
        if (work.FirstOrDefault(site => site.HasAssignedSurvivor) is { } manned)
            Suggest(core.TryGetEntityWithSurvivor(manned.AssignedSurvivor.SurvivorId));

        var missions = All(CoreMatcher.MissionFinished, CoreMatcher.Mission);
        // Coming second, somebody on a finished mission replaces the one from a site. If there is
        // nobody, null is passed and the earlier survivor stays.
        Suggest(
            missions.SelectMany(mission => core.GetEntitiesWithOnMission(mission.Mission.MissionId)).FirstOrDefault()
        );

        (hint.ConstructionOrUpgradeFinished, hint.MissionsFinished) = (work.count > 0, missions.count > 0);
        return hint.ConstructionOrUpgradeFinished || hint.MissionsFinished;
    }
}
