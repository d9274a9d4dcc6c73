using Wrenfield.Dunmarrow.Diorama.Planner;

namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Knows what can stand between a player and the goal of a quest, and what he can do about it.</summary>
sealed class Preparation(DioramaContexts contexts, ICurrenciesAndResourcesService wallet, NightAdvice advice)
{
    /// <summary>Whoever has more than this share of a store can leave its harvest for later.</summary>
    const float ComfortableShare = 2 / 3f;

    static readonly StateGroupType[] finishedWork =
    [
        StateGroupType.FinishConstruction,
        StateGroupType.FinishUpgrade,
        StateGroupType.FinishMission,
        StateGroupType.FinishGather,
    ];

    /// <summary>What gold and gems can hasten: somebody is still at it.</summary>
    static readonly StateGroupType[] runningWork =
    [
        StateGroupType.RushConstruction,
        StateGroupType.RushUpgrade,
        StateGroupType.RushGather,
        StateGroupType.RushMission,
    ];

    static readonly IMatcher<CoreEntity> sources = CoreMatcher
        .AllOf(CoreMatcher.BuildingTemplate)
        .AnyOf(CoreMatcher.GrowingState, CoreMatcher.BeingGathered)
        .NoneOf(CoreMatcher.GatherResourcePaused);

    readonly CoreContext core = contexts.Contexts.core;
    readonly StepPrices prices = new(contexts, wallet);
    readonly Improvements improvements = new(contexts, wallet);
    readonly Ground ground = new(contexts.Contexts.core, contexts.Contexts.meta);

    /// <param name="Remedy">The step that takes it out of the way. Without one the player waits.</param>
    /// <param name="Sentence">What the guide says about it. What only has to be taken in needs no words.</param>
    sealed record Obstacle(UIStateEntity? Remedy, string? Sentence = null);

    public bool IsEvening => core.EveningEntity is not null;

    bool IsPlacing => core.GetGroup(CoreMatcher.BuildingPrototype).count > 0;

    /// <summary>Whether the player places a building or says how far to skip. The hand then stays with him.</summary>
    public bool IsAnswering => IsPlacing || contexts.UI is { IsTimeBarDrag: true } or { HasTimeSkipPopup: true };

    /// <summary>
    /// Returns the step to lead to: the goal, or what takes the first obstacle out of its way. Null if the player has to wait.
    /// </summary>
    public UIStateEntity? FindStep(UIStateEntity goal) => FindStep(goal, []);

    /// <summary>Returns the first step of the way into tonight's fight, for somebody whose goal is out of reach until then.</summary>
    public UIStateEntity? FindStepIntoTheNight()
    {
        if (TryFindNight() is not { } night)
            return null;

        GuideOnFocusSystem.SayOnce("Guide_AfterTheNight", contexts);
        return FindStep(night, [night]);
    }

    UIStateEntity? FindStep(UIStateEntity goal, HashSet<UIStateEntity> before)
    {
        // Whoever places a building can press nothing else on the board, and has other things in mind.
        if (IsPlacing)
            return goal;

        // Two can wait for each other. What the player has met before on this way is no reason to go back there.
        if (
            ListObstacles(goal).FirstOrDefault(one => one.Remedy is null || !before.Contains(one.Remedy))
            is not { } obstacle
        )
            return goal;

        // Time stands still in the evening, so whoever has to wait gets through the night first.
        if (obstacle.Remedy is null && IsEvening)
        {
            obstacle = new(TryFindNight(), "Guide_AfterTheNight");
        }
        // By day he can do something else meanwhile.
        else if (obstacle.Remedy is null && ListBeforeWait(goal).FirstOrDefault() is { } meanwhile)
        {
            GuideOnFocusSystem.SayOnce(obstacle.Sentence!, contexts);
            obstacle = meanwhile;
        }
        if (obstacle.Sentence is { } sentence)
            GuideOnFocusSystem.SayOnce(sentence, contexts);
        if (obstacle.Remedy is not { } remedy)
            return null;

        // What takes an obstacle away can have others before it: a warehouse costs wood, and needs a builder.
        return before.Add(remedy) ? FindStep(remedy, before) : remedy;
    }

    /// <summary>Lists what stands before a goal now, in the order in which the player should deal with it.</summary>
    IEnumerable<Obstacle> ListObstacles(UIStateEntity goal) =>
        IsNight(goal) ? ListBeforeNight()
        : LetsTimePass(goal) ? ListBeforeWait(goal)
        : ListBeforeWork(goal);

    IEnumerable<Obstacle> ListBeforeNight()
    {
        // People who are welcomed back stand guard.
        if (FindFinishedWork() is { } done)
            yield return new(done);

        // Whoever has opened the map of nights, or been asked how far to skip, wants his night.
        if (
            contexts.UI
            is { NightMenuEntity: not null }
                or { HasNightPreparationInfo: true }
                or { HasTimeSkipPopup: true }
        )
            yield break;

        if (FindRipe(WantedInStore) is { } ripe)
            yield return new(ripe);
        if ((TryStrengthen() ?? TryFell()) is { } stronger)
            yield return new(stronger, Advise(stronger) ? "Guide_GetStronger" : null);

        // Before a night that he would lose, what could still be built is worth the wait.
        if (IsNightHard && improvements.IsWaitingForBuilder)
            yield return AwaitBuilder();
    }

    /// <summary>Lists what can be done before some time passes, whether it is skipped or not.</summary>
    IEnumerable<Obstacle> ListBeforeWait(UIStateEntity goal)
    {
        if ((FindFinishedWork() ?? FindRipe(WantedInStore)) is { } done)
            yield return new(done);
        if (TryUseTheWait(goal) is { } meanwhile)
        {
            Advise(meanwhile);
            yield return new(meanwhile, "Guide_Meanwhile");
        }
    }

    IEnumerable<Obstacle> ListBeforeWork(UIStateEntity goal)
    {
        var lacksPeople = LacksPeople(goal);
        var price = prices.Of(goal) ?? Costs.Empty;
        var missing = wallet.GetRequired(price).resource;

        // Whoever has finished his work can be sent to this one.
        if (lacksPeople && FindFinishedWork() is { } done)
            yield return new(done);

        // Trees and rocks on the only ground.
        if (FindInTheWay(goal) is { Count: > 0 } inTheWay)
            yield return new(inTheWay.Select(TryClear).FirstOrDefault(step => step is not null), "Guide_NoRoom");

        // A store that is too full, or too small for the price.
        if (!HasRoomFor(goal))
            yield return new(TrySpend(HarvestOf(goal).resource) ?? TryFindNight(), "Guide_StoresFull");
        if (!wallet.LessOrEqualThanMax(price.resource))
            yield return new(TryEnlargeStores(), "Guide_StoresTooSmall");

        // Goods. Otherwise the hand would have him buy for gold what lies in his fields.
        var coming = Coming(today: true);
        if (FindRipe(missing) is { } ripe)
            yield return new(ripe);
        if (TryGather(missing - coming) is { } gatherable)
            yield return new(gatherable, "Guide_TooDear");
        if (HelpOf(coming, missing) > 0)
            yield return new(null, "Guide_TooDear");
        if (HelpOf(Coming(today: false), missing) > 0)
            yield return new(TryFindNight(), "Guide_AfterTheNight");

        // Gold, also for goods that nobody here makes.
        if (!wallet.CanAfford(wallet.GetBuyResourcesCosts(contexts.Contexts.meta, price)))
            yield return new(TryFindNight(), "Guide_LacksGold");

        // Somebody who is free.
        if (lacksPeople)
            yield return AwaitBuilder();
    }

    /// <summary>When all stand at felled trees, nobody will be free before the stores have room for the wood.</summary>
    Obstacle AwaitBuilder() =>
        !Ready(runningWork).Any() && Ready(StateGroupType.FinishGather).FirstOrDefault() is { } felled
            ? new(felled)
            : new(null, "Guide_WaitForBuilder");

    /// <summary>Returns the way to work that can be accepted. A felled tree can't while the stores have no room for it.</summary>
    UIStateEntity? FindFinishedWork() => Ready(finishedWork).FirstOrDefault(HasRoomFor);

    /// <summary>Returns what stands where the goal is to be built. Null if it has no place at all.</summary>
    List<CoreEntity>? FindInTheWay(UIStateEntity goal) =>
        goal is { HasStateGroup: true, StateGroup.Type: StateGroupType.BuildingShopItem }
        && prices.BuildingOf(goal) is { } building
            ? ground.FindInTheWay(building.meta.size)
            : [];

    /// <summary>Returns the way to the next thing to do about a tree. Null while somebody is at it.</summary>
    UIStateEntity? TryClear(CoreEntity tree) =>
        Ready(StateGroupType.FinishGather, StateGroupType.GatherBuilding)
            .FirstOrDefault(step =>
                step.StateGroup.GroupObject is BuildingId id && id == tree.BuildingTemplate.BuildingId
            );

    /// <summary>What is harvested before time passes. A full store would leave no room for the loot of the night.</summary>
    ResourceConfig WantedInStore =>
        core.MaxVillageStorageIncome.Value.resource * ComfortableShare
        - core.CurrentVillageStorageIncome.Value.resource;

    /// <summary>Returns the way to tonight's fight.</summary>
    UIStateEntity? TryFindNight()
    {
        // The nights that were won can be fought again, harder.
        var tonight = QuestHelper.CurrentNightTemplateIdOrDefault(contexts.Contexts.meta);
        return Ready(StateGroupType.StartNight, StateGroupType.TimeSkipToNight)
            .FirstOrDefault(step =>
                step.StateGroup is not { Type: StateGroupType.StartNight, GroupObject: TemplateId night }
                || night == tonight
            );
    }

    /// <summary>Returns the last step for the building that the player holds, if the hands know one.</summary>
    public UIStateEntity? TryFindPlacing() =>
        core.GetGroup(CoreMatcher.BuildingPrototype).FirstOrDefault() is { } ghost
            ? ImprovementWays.TryFindBuilding(contexts, ghost.BuildingPrototype.BuildingTemplateId)
            : null;

    /// <summary>
    /// Whether a step suits the player now. Only who has asked for the way is shown what gold and gems can hasten, if he has
    /// them, and not in the evening, when the night comes first.
    /// </summary>
    public bool MayLead(UIStateEntity step, bool isAsked) =>
        !IsPaidHaste(step) || (isAsked && !IsEvening && prices.CanAfford(step));

    /// <summary>
    /// Ranks the steps that help: first what can be done now, then what has to be prepared or waited for, and last what only
    /// hastens work for gold or gems.
    /// </summary>
    public int RankOf(UIStateEntity step) =>
        IsPaidHaste(step) ? 2
        : HasRoomFor(step) && prices.CanAfford(step) && IsAllowed(step) && !LacksPeople(step) ? 0
        : 1;

    /// <summary>Whether a goal takes somebody, and nobody is free.</summary>
    public bool LacksPeople(UIStateEntity goal) =>
        goal is { HasStateGroup: true, StateGroup.Type: StateGroupType.StartMission }
            ? CountFreePeople() == 0
            : TakesBuilder(goal) && improvements.CountFreeBuilders() == 0;

    bool TakesBuilder(UIStateEntity goal) =>
        IsBuilding(goal) || goal is { HasStateGroup: true, StateGroup.Type: StateGroupType.GatherBuilding };

    bool IsBuilding(UIStateEntity goal) => prices.BuildingOf(goal) is { } building && !BuildRules.IsInstant(building);

    /// <summary>Whether the stores can take in some of what a step brings.</summary>
    public bool HasRoomFor(UIStateEntity step) =>
        !step.HasStateGroup
        || step.StateGroup.Type switch
        {
            StateGroupType.HarvestWithoutRoom => false,
            StateGroupType.FinishGather or StateGroupType.GatherBuilding => !HarvestRules.IsBlockedByStorage(
                HarvestOf(step),
                core.FreeStorage()
            ),
            _ => true,
        };

    static bool IsPaidHaste(UIStateEntity step) =>
        step.HasStateGroup
        && (runningWork.Contains(step.StateGroup.Type) || step.StateGroup.Type == StateGroupType.SurvivorRushUpgrade);

    static bool IsNight(UIStateEntity goal) =>
        goal is { HasStateGroup: true, StateGroup.Type: StateGroupType.TimeSkipToNight or StateGroupType.StartNight };

    /// <summary>Whether a part of the day is over with that step, and with it what could have been done then.</summary>
    public static bool LetsTimePass(UIStateEntity goal) =>
        IsNight(goal)
        || goal
            is {
                HasStateGroup: true,
                StateGroup.Type: StateGroupType.TimeSkipConstruction
                    or StateGroupType.TimeSkipUpgradeBuilding
                    or StateGroupType.TimeSkipGatherBuilding
                    or StateGroupType.TimeSkipMission
            };

    /// <summary>Returns how much a harvest brings of what is missing.</summary>
    static int HelpOf(ResourceConfig harvest, ResourceConfig missing) =>
        Enum.GetValues<ResourceType>().Where(type => missing[type] > 0).Sum(type => harvest[type]);

    int CountFreePeople() => core.GetEntitiesWithSurvivorStatus(SurvivorStatusType.Available).Count;

    IEnumerable<UIStateEntity> ListHelpful(ResourceConfig missing, params StateGroupType[] sources) =>
        Ready(sources).Where(source => HasRoomFor(source) && HelpOf(HarvestOf(source).resource, missing) > 0);

    /// <summary>Returns the way to the harvest or felled tree that helps most.</summary>
    UIStateEntity? FindRipe(ResourceConfig missing) =>
        ListHelpful(missing, StateGroupType.HarvestBuilding, StateGroupType.FinishGather)
            .MaxBy(source => HelpOf(HarvestOf(source).resource, missing));

    /// <summary>Returns the way to the tree or rock nearest to the house that helps. To others the view would jump about.</summary>
    UIStateEntity? TryGather(ResourceConfig missing) =>
        !IsEvening && improvements.CountFreeBuilders() > 0
            ? ListHelpful(missing, StateGroupType.GatherBuilding).MinBy(WayFromHome)
            : null;

    float WayFromHome(UIStateEntity step)
    {
        var tree = core.GetEntityWithBuildingTemplate((BuildingId)step.StateGroup.GroupObject);
        return Vector2.DistanceSquared(tree.Transform.Value.Position, core.MainTargetEntity!.Transform.Value.Position);
    }

    /// <summary>Says what grows or is being gathered, and will be there today or tomorrow.</summary>
    ResourceConfig Coming(bool today)
    {
        return core.GetGroup(sources)
            .Where(source => IsReadyToday(source) == today)
            .Aggregate(ResourceConfig.Empty, (sum, source) => sum + HarvestOf(source).resource);

        bool IsReadyToday(CoreEntity source) =>
            (source.HasGrowingState ? source.GrowingState.EndTime : source.BeingGathered.EndTime)
            < core.MaxGameTime.Value;
    }

    /// <summary>Returns the way to something that uses up what the stores have no room for.</summary>
    UIStateEntity? TrySpend(ResourceConfig full) =>
        WayTo(
            improvements
                .ListForNow()
                .FirstOrDefault(one =>
                    one.InTheWay == 0 && ResourceConfig.Min(one.Price.resource, full) != ResourceConfig.Empty
                )
        );

    /// <summary>
    /// Returns the way to what makes the village stronger. Nobody who could build stays idle, and of all else the player gets
    /// some advice. Only before a night that he would lose does he wait for a harvest.
    /// </summary>
    UIStateEntity? TryStrengthen(Func<Improvement, bool>? suits = null)
    {
        var (isHard, isEnough) = (IsNightHard, advice.IsEnough(IsNightHard));
        return WayTo(
            improvements
                .ListForNow()
                .Concat(isHard ? improvements.ListForNow(withHarvest: true) : [])
                .FirstOrDefault(one =>
                    one.Worth > 0 && (!isEnough || improvements.TakesTime(one)) && suits?.Invoke(one) != false
                )
        );
    }

    /// <summary>Returns the way to a tree or rock for somebody who has nothing to build.</summary>
    UIStateEntity? TryFell() => advice.IsEnoughFelled ? null : TryGather(WantedInStore);

    /// <summary>
    /// Returns what whoever waits for a goal can do for the village with the goods that it leaves him. Before a skip of time only
    /// those count who would stand idle.
    /// </summary>
    UIStateEntity? TryUseTheWait(UIStateEntity goal)
    {
        var price = prices.Of(goal) ?? Costs.Empty;
        var missing = wallet.GetRequired(price);
        return TryStrengthen(one =>
            one.InTheWay == 0
            && (!LetsTimePass(goal) || improvements.TakesTime(one))
            && wallet.GetRequired(price + one.Price) == missing
        );
    }

    /// <summary>
    /// Counts all but building work, and once only, however often the way to it is chosen. Returns whether it is the day's first
    /// advice.
    /// </summary>
    bool Advise(UIStateEntity stronger) =>
        advice.Give(
            core.Date.Day,
            counts: !IsBuilding(stronger) && !stronger.HasTargetTransition && prices.CanAfford(stronger),
            isTree: stronger.StateGroup.Type == StateGroupType.GatherBuilding
        );

    bool IsNightHard => advice.IsAfterDefeat || NightOutlook.IsTooWeak(core, contexts.Contexts.meta);

    UIStateEntity? WayTo(Improvement? improvement) =>
        improvement is null ? null : ImprovementWays.TryFind(contexts, improvement);

    /// <summary>
    /// Returns the next step towards a new or larger warehouse, which can be under way already. The stores must hold its
    /// price, or the search would go round in a circle.
    /// </summary>
    UIStateEntity? TryEnlargeStores()
    {
        var ecs = new TesselECS { DioramaContexts = contexts };
        var present = GameState.SharedInstance(ecs);
        var built = CountLevels(present);
        return contexts
            .UIState.GetEntitiesSortedByTransitionStateChange()
            .FirstOrDefault(step =>
                !step.IsDestroy
                && MayLead(step, isAsked: true)
                && IsAllowed(step)
                && wallet.LessOrEqualThanMax(prices.Of(step)?.resource ?? ResourceConfig.Empty)
                && CountLevels(step.TransitionStateChange.Value.Transform(ecs, present)) > built
            );

        static float CountLevels(IGameState state) => state.Buildings.GetLevels(BuildingClass.Warehouse).Sum();
    }

    /// <summary>Whether the farmhouse is large enough for that building, and a new one has a place.</summary>
    bool IsAllowed(UIStateEntity goal) =>
        goal
            is {
                HasStateGroup: true,
                StateGroup: { Type: StateGroupType.BuildingShopItem, GroupObject: TemplateId id }
            }
            ? contexts.UI.TryGetEntityWithBuildingShopItem(id) is { IsBuildable: true }
                && FindInTheWay(goal) is not null
            : prices.BuildingOf(goal) is not { } building
                || building.meta.mainBuildingLevelRequirement.level <= core.MainTargetEntity?.Level.Value;

    /// <summary>Returns what a field or mill brings, or a tree or rock that is cleared.</summary>
    Income HarvestOf(UIStateEntity step) =>
        step.StateGroup.GroupObject is BuildingId id && core.TryGetEntityWithBuildingTemplate(id) is { } building
            ? HarvestOf(building)
            : Income.Empty;

    Income HarvestOf(CoreEntity building) =>
        contexts.Contexts.meta.Balance.GetBuilding(building.BuildingTemplate.TemplateId).meta is var values
        && values.isGatherable
            ? values.gatherIncome
            : values.harvestIncome;

    IEnumerable<UIStateEntity> Ready(params StateGroupType[] groups) =>
        groups
            .SelectMany(contexts.UIState.GetEntitiesWithStateGroup)
            .Where(step => step is { IsDestroy: false, HasTransitionStateChange: true });
}
