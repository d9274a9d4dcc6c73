using Wrenfield.Dunmarrow.Diorama.Planner;

namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Finds what a player should do before he goes on to the goal of a quest.</summary>
static class Preparation
{
    public const string WaitForHarvest = "Guide_WaitForHarvest";
    public const string TooDear = "Guide_TooDear";
    public const string WaitForBuilder = "Guide_WaitForBuilder";

    static readonly StateGroupType[] beforeTheNight =
    [
        StateGroupType.FinishConstruction,
        StateGroupType.FinishUpgrade,
        StateGroupType.FinishMission,
        StateGroupType.HarvestBuilding,
    ];

    static readonly StateGroupType[] freesABuilder =
    [
        StateGroupType.FinishConstruction,
        StateGroupType.FinishUpgrade,
        StateGroupType.FinishGather,
    ];

    /// <summary>
    /// Returns a step that takes in what is ready: finished work before the night and before a job for which nobody is
    /// free, and before something that the player can't pay yet the harvests that help to pay it. Without it the hand
    /// would have him buy for gold what lies in his fields.
    /// </summary>
    /// <param name="isAsked">
    /// Whether he wants to be led. He knows how to take in a harvest, so he is only shown those that he needs.
    /// </param>
    public static UIStateEntity? TryFind(
        UIStateEntity goal,
        bool isAsked,
        DioramaContexts contexts,
        ICurrenciesAndResourcesService wallet
    )
    {
        if (IsPlacing(contexts))
            return null;

        if (IsNight(goal))
        {
            var search = SearchBefore(goal, contexts, wallet);
            return Ready(contexts, beforeTheNight)
                .FirstOrDefault(step =>
                    step.StateGroup is not { Type: StateGroupType.HarvestBuilding, GroupObject: BuildingId id }
                    || (isAsked ? search?.IsNeeded(HarvestOf(id, contexts)) == true : !Keeps(HarvestOf(id, contexts)))
                );
        }
        if (LacksBuilder(goal, contexts) && Ready(contexts, freesABuilder).FirstOrDefault() is { } done)
            return done;
        if (PriceOf(goal, contexts) is not { } price)
            return null;

        var missing = wallet.GetRequired(price).resource;
        return Ready(contexts, StateGroupType.HarvestBuilding, StateGroupType.FinishGather).FirstOrDefault(Helps)
            ?? (isAsked && contexts.Contexts.core.EveningEntity is null ? BestToGather() : null);

        bool Helps(UIStateEntity harvest) => HelpOf(harvest) > 0;

        int HelpOf(UIStateEntity harvest) =>
            Preparation.HelpOf(HarvestOf((BuildingId)harvest.StateGroup.GroupObject, contexts), missing);

        // One builder stays free for the goal. Who has felled a tree can't end his work while the stores are full, and the
        // wood could only be spent by somebody who builds.
        UIStateEntity? BestToGather() =>
            CountFreeBuilders(contexts.Contexts.core) > 1
                ? Ready(contexts, StateGroupType.GatherBuilding).Where(Helps).MaxBy(HelpOf)
                : null;
    }

    /// <summary>
    /// Whether the player can't pay for a goal yet, but his buildings make what he lacks. The hand would have him buy that
    /// for gold.
    /// </summary>
    public static bool IsTooDearForNow(
        UIStateEntity goal,
        DioramaContexts contexts,
        ICurrenciesAndResourcesService wallet
    ) =>
        !IsPlacing(contexts)
        && PriceOf(goal, contexts) is { } price
        && wallet.GetRequired(price).resource is var missing
        && contexts
            .Contexts.core.GetGroup(CoreMatcher.AllOf(CoreMatcher.GrowingState, CoreMatcher.BuildingTemplate))
            .Any(building => HelpOf(HarvestOf(building.BuildingTemplate.BuildingId, contexts), missing) > 0);

    /// <summary>Whether a goal is a job that nobody can begin, as all builders are at work.</summary>
    public static bool LacksBuilder(UIStateEntity goal, DioramaContexts contexts) =>
        (
            goal is { HasStateGroup: true, StateGroup.Type: StateGroupType.GatherBuilding }
            || (BuildingOf(goal, contexts) is { } building && !BuildRules.IsInstant(building))
        )
        && CountFreeBuilders(contexts.Contexts.core) == 0;

    /// <summary>
    /// Whether a harvest is building materials only. They keep where they are, and in the stores they would leave no room
    /// for the loot of the night.
    /// </summary>
    static bool Keeps(ResourceConfig harvest) => harvest is { food: <= 0, ammo: <= 0 };

    /// <summary>
    /// Returns the way to something that makes the village stronger, before the player is led into a night that he might
    /// lose.
    /// </summary>
    public static UIStateEntity? TryStrengthen(
        UIStateEntity goal,
        DioramaContexts contexts,
        ICurrenciesAndResourcesService wallet,
        NightAdvice advice
    ) =>
        SearchBefore(goal, contexts, wallet)?.TryStrengthen(advice) is { } hint
            ? HintedWay.TryFindGoal(contexts, hint.SuggestedBuilding, hint.SuggestedSurvivor)
            : null;

    /// <summary>
    /// Whether a player should let the day go on before a night that he might lose: he has nothing to get stronger with
    /// now, but a harvest will be ready today.
    /// </summary>
    public static bool IsWorthWaiting(
        UIStateEntity goal,
        DioramaContexts contexts,
        ICurrenciesAndResourcesService wallet,
        NightAdvice advice
    ) => !advice.HasBegun && SearchBefore(goal, contexts, wallet)?.IsHarvestAwaited(advice) == true;

    /// <summary>Returns the way to tonight's fight, unless something is under way that ends today.</summary>
    public static UIStateEntity? TryFindNight(DioramaContexts contexts)
    {
        var core = contexts.Contexts.core;
        if (core.EveningEntity is null && core.GetGroup(RunningWork.Any).count > 0)
            return null;

        // The nights that were won can be fought again, harder.
        var tonight = QuestHelper.CurrentNightTemplateIdOrDefault(contexts.Contexts.meta);
        return Ready(contexts, StateGroupType.StartNight, StateGroupType.TimeSkipToNight)
            .FirstOrDefault(step =>
                step.StateGroup is not { Type: StateGroupType.StartNight, GroupObject: TemplateId night }
                || night == tonight
            );
    }

    /// <summary>Returns what a goal costs that is bought or begun. Null if it is of another kind, or has gone.</summary>
    public static Costs? PriceOf(UIStateEntity goal, DioramaContexts contexts)
    {
        var (core, meta) = (contexts.Contexts.core, contexts.Contexts.meta);
        return !goal.HasStateGroup ? null
            : BuildingOf(goal, contexts) is { } building ? BuildRules.GetPrice(building)
            : (goal.StateGroup.Type, goal.StateGroup.GroupObject) switch
            {
                (StateGroupType.StartMission, MissionId id) => core.TryGetEntityWithMission(id)
                    is { HasAvailableMission: true } mission
                    ? mission.AvailableMission.StartCosts
                    : null,
                (StateGroupType.SurvivorUpgrade, TemplateId id) => meta.TryGetEntityWithSurvivorTemplate(id)
                    is { HasUpgradeCost: true } survivor
                    ? survivor.UpgradeCost.Cost
                    : null,
                _ => null,
            };
    }

    /// <summary>Returns what stands when the work is done to which a goal leads. Null if it isn't building work.</summary>
    static BuildingBalanceValues? BuildingOf(UIStateEntity goal, DioramaContexts contexts)
    {
        var balance = contexts.Contexts.meta.Balance;
        return !goal.HasStateGroup
            ? null
            : (goal.StateGroup.Type, goal.StateGroup.GroupObject) switch
            {
                (StateGroupType.BuildingShopItem, TemplateId building) => balance.GetBuilding(building),
                (StateGroupType.UpgradeBuilding, BuildingId id) =>
                    contexts.Contexts.core.TryGetEntityWithBuildingTemplate(id) is { } building
                        ? balance.GetBuilding(
                            BuildRules.GetNextLevel(balance.GetBuilding(building.BuildingTemplate.TemplateId))
                        )
                        : null,
                _ => null,
            };
    }

    /// <summary>Whoever places a building can press nothing else on the board, and has other things in mind.</summary>
    static bool IsPlacing(DioramaContexts contexts) =>
        contexts.Contexts.core.GetGroup(CoreMatcher.BuildingPrototype).count > 0;

    /// <summary>A job takes both a tool and somebody who isn't busy.</summary>
    static int CountFreeBuilders(CoreContext core) =>
        Math.Min(
            core.HasRemainingVillageWorkers ? core.RemainingVillageWorkers.Value : 0,
            core.GetEntitiesWithSurvivorStatus(SurvivorStatusType.Available).Count
        );

    static bool IsNight(UIStateEntity goal) =>
        goal is { HasStateGroup: true, StateGroup.Type: StateGroupType.TimeSkipToNight or StateGroupType.StartNight };

    static HintSearch? SearchBefore(
        UIStateEntity goal,
        DioramaContexts contexts,
        ICurrenciesAndResourcesService wallet
    ) =>
        IsNight(goal) && contexts.Contexts.core is { HasGameTime: true } core
            ? new(contexts, wallet, core.GameTime.Value.seconds)
            : null;

    /// <summary>Returns how much a harvest brings of what is missing.</summary>
    static int HelpOf(ResourceConfig harvest, ResourceConfig missing) =>
        Enum.GetValues<ResourceType>().Where(type => missing[type] > 0).Sum(type => harvest[type]);

    /// <summary>Returns what a field or mill brings, or a tree or rock that is cleared.</summary>
    static ResourceConfig HarvestOf(BuildingId id, DioramaContexts contexts) =>
        contexts.Contexts.core.TryGetEntityWithBuildingTemplate(id) is { } building
        && contexts.Contexts.meta.Balance.GetBuilding(building.BuildingTemplate.TemplateId).meta is var values
            ? (values.isGatherable ? values.gatherIncome : values.harvestIncome).resource
            : default;

    static IEnumerable<UIStateEntity> Ready(DioramaContexts contexts, params StateGroupType[] groups) =>
        groups
            .SelectMany(contexts.UIState.GetEntitiesWithStateGroup)
            .Where(step => step is { IsDestroy: false, HasTransitionStateChange: true });
}
