using Wrenfield.Dunmarrow.Diorama.Planner;

namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>
/// Weighs steps by how much closer they bring the game to what a quest asks for, and leads to the best of them, or to what
/// comes before it.
/// </summary>
public sealed class GoalSearch(DioramaContexts contexts, ICurrenciesAndResourcesService wallet, NightAdvice advice)
{
    readonly Preparation preparation = new(contexts, wallet, advice);

    /// <summary>Whether the player has been told to wait. The hand then comes back by itself.</summary>
    public bool IsWaiting
    {
        get => field && contexts.Contexts.meta.ActiveTutorialQuestEntity is not null;
        private set;
    }

    public void ChooseFor(MetaEntity quest)
    {
        // Nothing can be done at night. A game that has just been loaded doesn't know yet how many can build, and would call
        // them all busy.
        if (contexts.Contexts.core is not { IsDay: true, HasRemainingVillageWorkers: true })
            return;

        var (states, isAsked) = (contexts.UIState, quest.IsGuideQuest);
        var helps = TestFor(quest, contexts);
        // Who asks for a way while he places a building can press nothing else on the board, so he finishes that first.
        var placing = isAsked ? preparation.TryFindPlacing() : null;
        var goal = placing
            ?? states
                .GetEntitiesSortedByTransitionStateChange()
                .Where(step => !step.IsDestroy && helps(step) && preparation.MayLead(step, isAsked))
                .MinBy(preparation.RankOf);
        // A lesson whose reward has been taken stays active for some frames, and would leave its way into the night behind. For
        // one that the player can't see, nobody waits until tomorrow.
        var isOver = quest.IsQuestCollected || quest.IsHiddenQuest;
        var step =
            goal is not null ? preparation.FindStep(goal)
            : preparation.IsEvening && !isOver ? preparation.FindStepIntoTheNight()
            : null;

        IsWaiting = goal is not null && step is null;
        if (step is not null)
        {
            states.ReplaceTargetTransition(step, newIsForcedTransition: !isAsked && step == goal);
            quest.AddQuestTargetTransition(step.id);
        }
        // The quest stays the one to guide to, so the hand comes back with the harvest, the builder or the evening.
        else if (IsWaiting)
            states.TryUnsetTargetTransition();
    }

    /// <summary>
    /// Whether the player can't get on to a goal now: it takes somebody, and nobody is free, the stores have no room for it, or
    /// he holds another building.
    /// </summary>
    public bool IsHeldUp(UIStateEntity goal) =>
        preparation.LacksPeople(goal)
        || !preparation.HasRoomFor(goal)
        || (preparation.TryFindPlacing() is { } placing && placing != goal);

    /// <summary>Whether the hand only asks to let time pass, so that whatever else can be done by now comes first.</summary>
    public bool OnlyLetsTimePass(UIStateEntity goal) => Preparation.LetsTimePass(goal) && !IsAnswering;

    /// <inheritdoc cref="Preparation.IsAnswering"/>
    public bool IsAnswering => preparation.IsAnswering;

    public static Func<UIStateEntity, bool> TestFor(MetaEntity quest, DioramaContexts contexts)
    {
        var meta = contexts.Contexts.meta;
        var ecs = new TesselECS { DioramaContexts = contexts };
        var present = GameState.SharedInstance(ecs);
        var target = QuestTargetGameStateGenerator.Generate(
            quest.Quest.QuestId,
            QuestHelper.ValuesOf(quest, meta),
            meta
        );
        var distance = target.GetDiff(present);
        return step => target.GetDiff(step.TransitionStateChange.Value.Transform(ecs, present)) < distance;
    }
}
