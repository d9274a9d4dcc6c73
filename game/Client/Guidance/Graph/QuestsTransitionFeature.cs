namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Chooses the quest that the guidance leads through, and the step that brings it forward.</summary>
[Children(
    typeof(IgnoreTutorialQuestsWhileGuidanceIsOffSystem),
    typeof(LearnFromTheNightSystem),
    typeof(RemoveGuideWhenQuestUpdatedSystem),
    typeof(RemoveQuestTargetTransitionOnQuestProgressSystem),
    typeof(AddNewActiveTutorialQuestSystem),
    typeof(RemoveActiveTutorialQuestOnIgnoreSystem),
    typeof(ReconsiderGoalSystem),
    typeof(ReconsiderGoalOnMapSystem),
    typeof(ResetStatesToTargetOnNewQuestSystem),
    typeof(FindTransitionForActiveTutorialQuestSystem),
    typeof(FindActiveTutorialQuestForTransitionSystem),
    typeof(FindTransitionForActiveTutorialQuestOnTargetRemovedSystem),
    typeof(RemoveQuestTargetTransitionSystem),
    typeof(AskForLostWaySystem)
)]
public sealed partial class QuestsTransitionFeature : Feature;

/// <summary>
/// Whether the player is led through quests without asking: yes in the game, no in tests and in scripts that don't ask
/// for it.
/// </summary>
public sealed class GuidanceSwitch
{
    public bool IsOn { get; set; }
}

public sealed class IgnoreTutorialQuestsWhileGuidanceIsOffSystem(MetaContext meta, GuidanceSwitch guidance)
    : IExecuteSystem
{
    public void Execute()
    {
        if (!guidance.IsOn && !meta.IsIgnoreAllTutorialQuests)
            meta.IsIgnoreAllTutorialQuests = true;
    }
}

/// <summary>
/// Drops a goal that no longer brings the quest forward. What only prepares for the quest never did, so such a goal stays
/// until the player has reached it or the quest gets on. Otherwise the hand would leave the shop for each new harvest.
/// </summary>
public sealed class RemoveQuestTargetTransitionOnQuestProgressSystem(DioramaContexts contexts)
    : EntityReactiveSystem<MetaEntity, MetaContext>(contexts.Contexts.meta)
{
    MetaEntity? seen;
    int amount;

    protected override IMatcher<MetaEntity> Matcher =>
        MetaMatcher.AllOf(
            MetaMatcher.Quest,
            MetaMatcher.ActiveTutorialQuest,
            MetaMatcher.QuestTargetTransition,
            MetaMatcher.QuestProgress
        );
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(MetaEntity quest)
    {
        var present = quest.QuestProgress.CurrentAmount;
        var hasGotOn = quest == seen && present > amount;
        (seen, amount) = (quest, present);

        var goal = (UIStateEntityId)quest.QuestTargetTransition.TargetTransition;
        if (
            contexts.UIState.TryGetEntityWithId(goal) is not { IsDestroy: false } step
            || (hasGotOn && !(step.HasTransitionStateChange && GoalSearch.TestFor(quest, contexts)(step)))
        )
            quest.RemoveQuestTargetTransition();
    }
}

public sealed class AddNewActiveTutorialQuestSystem(MetaContext meta) : MultiContextReactiveSystem<MetaContext>(meta)
{
    readonly IGroup<MetaEntity> quests = meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.Quest, MetaMatcher.QuestTemplateId).NoneOf(MetaMatcher.QuestCollected)
    );

    protected override ICollector[] GetTriggers(MetaContext contexts) =>
        [
            contexts.CreateCollector(MetaMatcher.QuestTemplateId.Added()),
            contexts.CreateCollector(MetaMatcher.ActiveTutorialQuest.Removed()),
            contexts.CreateCollector(MetaMatcher.IgnoreAllTutorialQuests.Removed()),
        ];

    protected override void ExecuteOnce()
    {
        if (contexts.ActiveTutorialQuestEntity is not null || contexts.IsIgnoreAllTutorialQuests)
            return;

        quests
            .FirstOrDefault(quest => contexts.Balance.GetQuest(quest.QuestTemplateId.Value).tutorial)
            ?.IsActiveTutorialQuest = true;
    }
}

public sealed class RemoveActiveTutorialQuestOnIgnoreSystem(MetaContext meta)
    : ContextReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.IgnoreAllTutorialQuests;

    protected override void ExecuteOnce() => context.ActiveTutorialQuestEntity?.IsActiveTutorialQuest = false;
}

/// <summary>
/// Ends the way to a job or a mission when nobody is free for it any more, that to a felled tree when the stores have filled
/// up, and any way when the player begins to place another building. Whoever has no way or only lets time pass gets another
/// when somebody is free again, the building has its place or the day begins.
/// </summary>
public sealed class ReconsiderGoalSystem(DioramaContexts contexts, GoalSearch search)
    : ContextReactiveSystem<CoreEntity, CoreContext>(contexts.Contexts.core)
{
    protected override IMatcher<CoreEntity> Matcher =>
        CoreMatcher.AnyOf(
            CoreMatcher.RemainingVillageWorkers,
            CoreMatcher.SurvivorStatus,
            CoreMatcher.BuildingPrototype,
            CoreMatcher.CurrentVillageStorageIncome,
            CoreMatcher.Day
        );

    protected override void ExecuteOnce()
    {
        if (contexts.Contexts.meta.ActiveTutorialQuestEntity is not { } quest)
            return;

        if (!quest.HasQuestTargetTransition)
            search.ChooseFor(quest);
        else if (
            contexts.UIState.TryGetEntityWithId((UIStateEntityId)quest.QuestTargetTransition.TargetTransition)
                is { } goal
            && (search.IsHeldUp(goal) || search.OnlyLetsTimePass(goal))
        )
            quest.RemoveQuestTargetTransition();
    }
}

/// <summary>
/// Chooses the goal anew when the player opens the map of nights or the preparation, where he wants his night, and when he
/// leaves them.
/// </summary>
public sealed class ReconsiderGoalOnMapSystem(DioramaContexts contexts)
    : MultiContextReactiveSystem<DioramaContexts>(contexts)
{
    protected override ICollector[] GetTriggers(DioramaContexts contexts) =>
        [
            contexts.UI.CreateCollector(UIMatcher.NightMenu.AddedOrRemoved()),
            contexts.UI.CreateCollector(UIMatcher.NightPreparationInfo.AddedOrRemoved()),
        ];

    protected override void ExecuteOnce()
    {
        if (contexts.Contexts.meta.ActiveTutorialQuestEntity is { HasQuestTargetTransition: true } quest)
            quest.RemoveQuestTargetTransition();
    }
}

public sealed class ResetStatesToTargetOnNewQuestSystem(MetaContext meta, UIStateContext states)
    : ContextReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.ActiveTutorialQuest;

    protected override void ExecuteOnce() => states.ReplaceStatesToTarget(-1, -1);
}

public sealed class FindTransitionForActiveTutorialQuestSystem(MetaContext meta, GoalSearch search)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher =>
        MetaMatcher
            .AllOf(MetaMatcher.Quest, MetaMatcher.ActiveTutorialQuest)
            .AnyOf(MetaMatcher.QuestTemplateId, MetaMatcher.QuestBalanceValues)
            .NoneOf(MetaMatcher.QuestTargetTransition);
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(MetaEntity quest) => search.ChooseFor(quest);
}

public sealed class FindActiveTutorialQuestForTransitionSystem(DioramaContexts contexts, GoalSearch search)
    : EntityCollectionReactiveSystem<UIStateEntity, UIStateContext>(contexts.UIState)
{
    protected override IMatcher<UIStateEntity> Matcher => UIStateMatcher.TransitionStateChange;
    protected override bool UseMatcherFilter => true;

    protected override void Execute(List<UIStateEntity> entities)
    {
        if (contexts.Contexts.meta.ActiveTutorialQuestEntity is not { } quest)
            return;

        // Who waits for a harvest isn't led there for its own sake, so all steps are weighed anew.
        if (!quest.HasQuestTargetTransition)
            search.ChooseFor(quest);
        else if (
            contexts.UIState.TryGetEntityWithId((UIStateEntityId)quest.QuestTargetTransition.TargetTransition)
                is { HasTransitionStateChange: true } goal
            && (search.OnlyLetsTimePass(goal) || IsOnlyPreparing(quest, goal, entities))
        )
            quest.RemoveQuestTargetTransition();
    }

    /// <summary>
    /// Whether the hand leads to something that only comes before the quest, though one of the new steps helps it.
    /// </summary>
    bool IsOnlyPreparing(MetaEntity quest, UIStateEntity goal, List<UIStateEntity> added)
    {
        var helps = GoalSearch.TestFor(quest, contexts);
        return !search.IsAnswering && !helps(goal) && added.Exists(step => helps(step));
    }
}

public sealed class FindTransitionForActiveTutorialQuestOnTargetRemovedSystem(DioramaContexts contexts)
    : MultiContextReactiveSystem<DioramaContexts>(contexts)
{
    readonly IGroup<MetaEntity> recorded = contexts.Contexts.meta.GetGroup(MetaMatcher.QuestTargetTransition);

    protected override ICollector[] GetTriggers(DioramaContexts contexts) =>
        [
            contexts.UIState.CreateCollector(UIStateMatcher.TargetTransition.Removed()),
            contexts.Contexts.meta.CreateCollector(
                MetaMatcher.AllOf(MetaMatcher.QuestTargetTransition).NoneOf(MetaMatcher.ActiveTutorialQuest).Added()
            ),
        ];

    protected override void ExecuteOnce()
    {
        var states = contexts.UIState;
        foreach (var quest in recorded)
        {
            var goal = states.TryGetEntityWithId((UIStateEntityId)quest.QuestTargetTransition.TargetTransition);
            if (states.TargetTransitionEntity is null)
            {
                quest.RemoveQuestTargetTransition();
            }
            else if (!quest.IsActiveTutorialQuest)
            {
                quest.RemoveQuestTargetTransition();
                if (goal is { HasTargetTransition: true })
                    states.UnsetTargetTransition();
                states.ReplaceStatesToTarget(-1, -1);
            }
            else if (goal is null or { HasTargetTransition: false })
            {
                quest.RemoveQuestTargetTransition();
            }
        }
    }
}

/// <summary>
/// Ends the guidance that a player asked for at the first progress of its quest. Progress is also written anew without
/// having grown, so the amounts are compared.
/// </summary>
public sealed class RemoveGuideWhenQuestUpdatedSystem(MetaContext meta) : IExecuteSystem
{
    MetaEntity? guided;
    int amount;

    public void Execute()
    {
        if (meta.ActiveTutorialQuestEntity is not { IsGuideQuest: true, HasQuestProgress: true } quest)
        {
            guided = null;
            return;
        }

        var present = quest.QuestProgress.CurrentAmount;
        if (quest == guided && present > amount)
            quest.IsGuideQuest = quest.IsActiveTutorialQuest = false;
        (guided, amount) = (quest, present);
    }
}

public sealed class RemoveQuestTargetTransitionSystem(UIStateContext states, MetaContext meta)
    : EntityReactiveSystem<UIStateEntity, UIStateContext>(states)
{
    readonly IGroup<MetaEntity> recorded = meta.GetGroup(MetaMatcher.QuestTargetTransition);

    protected override IMatcher<UIStateEntity> Matcher => UIStateMatcher.TargetTransition;
    protected override GroupEvent GroupEvent => GroupEvent.Removed;

    protected override void ExecuteOnEach(UIStateEntity step)
    {
        if (step.HasTargetTransition)
            return;

        foreach (var quest in recorded)
        {
            if ((UIStateEntityId)quest.QuestTargetTransition.TargetTransition == step.id)
                quest.RemoveQuestTargetTransition();
        }
    }
}

/// <summary>
/// Asks anew for a way that no longer leads anywhere, so that the player is told why, as at his own press. Between two goals
/// there is none for a moment.
/// </summary>
public sealed class AskForLostWaySystem(CoreContext core, MetaContext meta, ActionContext actions, GoalSearch search)
    : IExecuteSystem
{
    const float SecondsBetweenGoals = 1;

    float lostSince;

    public void Execute()
    {
        if (
            !core.IsDay
            || core.IsFreezeTime
            || search.IsWaiting
            || meta.ActiveTutorialQuestEntity
                is not { IsGuideQuest: true, IsHiddenQuest: false, HasQuestTargetTransition: false } quest
        )
        {
            lostSince = Time.UnscaledNow;
        }
        else if (Time.UnscaledNow - lostSince > SecondsBetweenGoals)
        {
            lostSince = Time.UnscaledNow;
            actions.CreateEntity().AddStartQuestTutorialAction(quest.Quest.QuestId);
        }
    }
}
