namespace Wrenfield.Dunmarrow.Diorama.Guidance;

[Children(typeof(SetNextTargetStateSystem), typeof(RemoveActiveTutorialQuestSystem))]
public sealed partial class TargetStateFeatures : Feature;

/// <summary>Finds the first step on the shortest way from a screen that is shown to the goal.</summary>
public sealed class SetNextTargetStateSystem(DioramaContexts contexts)
    : MultiContextReactiveSystem<DioramaContexts>(contexts)
{
    readonly UIStateContext states = contexts.UIState;
    readonly IGroup<UIStateEntity> active = contexts.UIState.GetGroup(UIStateMatcher.Active);

    /// <summary>
    /// Whether the hand has shown the player something to press since he left the display of the day. Then it also leads
    /// him back. A window off the way that he has opened himself he closes himself.
    /// </summary>
    bool isLedAway;

    /// <returns>The next step of the way, and the number of steps that come before the goal.</returns>
    public (UIStateEntityId Step, int Count) GetNextTransitionToAnActiveState(UIStateEntityId goal) =>
        Search(goal, state => state.IsActive);

    public UIStateEntityId GetNextTransitionTo(UIStateEntityId start, UIStateEntityId goal) =>
        Search(goal, state => state.id == start).Step is var step && step.IsEmpty()
            ? throw new InvalidOperationException("PathNotFound!")
            : step;

    /// <summary>Walks back from the goal, level by level, to the nearest state that will do as a start.</summary>
    (UIStateEntityId Step, int Count) Search(UIStateEntityId goal, Func<UIStateEntity, bool> isStart)
    {
        var source = states.GetEntityWithId(goal).Transition.From;
        if (isStart(states.GetEntityWithId(source)))
            return (goal, 0);

        var marked = new HashSet<UIStateEntityId>();
        for (List<(UIStateEntityId State, int Count)> frontier = [(source, 0)], next = []; frontier is not []; )
        {
            foreach (var (state, count) in frontier)
            {
                foreach (var step in states.GetEntitiesWithTransitionTo(state))
                {
                    var from = step.Transition.From;
                    // What changes the game is a goal and no way: nobody is led home over "Buy" or "Finish now".
                    if (
                        step is { IsDestroy: true } or { HasTransitionStateChange: true }
                        || marked.Contains(from)
                        || states.TryGetEntityWithId(from) is not { } before
                    )
                        continue;

                    var steps = count + (before.IsIgnoreStateInPathCount ? 0 : 1);
                    if (isStart(before))
                        return (step.id, steps);
                    next.Add((from, steps));
                }
                marked.Add(state);
            }
            (frontier, next) = (next, []);
        }
        return (UIStateEntityId.Empty, 0);
    }

    protected override ICollector[] GetTriggers(DioramaContexts contexts) =>
        [
            contexts.UIState.CreateCollector(UIStateMatcher.Active.AddedOrRemoved()),
            contexts.UIState.CreateCollector(UIStateMatcher.TargetTransition.AddedOrRemoved()),
            contexts.UIState.CreateCollector(UIStateMatcher.Transition.AddedOrRemoved()),
        ];

    protected override void ExecuteOnce()
    {
        var (shown, home) = (states.ActiveTransitionEntity, states.Screen(UIStateType.HUDDay));
        isLedAway =
            !home.IsActive
            && (
                isLedAway
                || shown is { IsWayBack: false, HasTransition: true }
                    && states.TryGetEntityWithId(shown.Transition.From)
                        is { IsActive: true, IsIgnoreStateInPathCount: false }
            );
        if (states.TargetTransitionEntity is not { HasTransition: true } target)
        {
            states.TryUnsetActiveTransition();
            return;
        }
        if (active.count == 0)
        {
            if (shown == target)
            {
                states.UnsetTargetTransition();
                states.ReplaceStatesToTarget(-1, -1);
            }
            states.TryUnsetActiveTransition();
            return;
        }

        var (next, count) = GetNextTransitionToAnActiveState(target.id);
        if (shown is not null && shown.id == next)
            return;

        var isForced = target.TargetTransition.IsForcedTransition;
        if (shown is not null)
        {
            // The player has taken the last step of the way.
            if (shown == target)
                states.UnsetTargetTransition();
            states.UnsetActiveTransition();
        }
        if (next.IsEmpty())
            return;

        states.ReplaceStatesToTarget(
            count,
            states.HasStatesToTarget ? states.StatesToTarget.CountOfStatesToTarget : -1
        );
        var step = states.GetEntityWithId(next);
        step.IsWayBack = !isLedAway && count > Search(target.id, state => state == home).Count;
        states.SetActiveTransition(step, isForced);
    }
}

/// <summary>
/// Ends the guidance of a player who walks away from what he asked for: he no longer wants it. Between two screens
/// neither is shown for a moment; that is no walking away.
/// </summary>
public sealed class RemoveActiveTutorialQuestSystem(UIStateContext states, MetaContext meta) : IExecuteSystem
{
    const float SecondsToLoadAScreen = 1.5f;

    (MetaEntity? Quest, UIStateEntity? Goal) guided;
    int nearest;
    float awaySince;

    public void Execute()
    {
        var goal = states.TargetTransitionEntity;
        if (meta.ActiveTutorialQuestEntity is not { IsGuideQuest: true } quest || !states.HasStatesToTarget)
        {
            guided = default;
            return;
        }

        var steps = states.StatesToTarget.CountOfStatesToTarget;
        // A quest's next goal may be further away than its last one. In the first frame after the change the count is
        // still that of the way before.
        if (guided != (quest, goal))
            (guided, nearest, awaySince) = ((quest, goal), -1, Time.UnscaledNow);
        else if (steps <= nearest || nearest == -1)
            (nearest, awaySince) = (steps, Time.UnscaledNow);
        else if (Time.UnscaledNow - awaySince > SecondsToLoadAScreen)
            quest.IsGuideQuest = quest.IsActiveTutorialQuest = false;
    }
}
