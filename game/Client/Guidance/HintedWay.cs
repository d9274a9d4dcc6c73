namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>
/// Lets the hands lead to what a hint suggests. Nothing is locked meanwhile, not even in a lesson: it is advice, and
/// ends when the player turns to something else.
/// </summary>
static class HintedWay
{
    /// <param name="trainee">Who is to be trained, if no building is suggested.</param>
    public static void Show(DioramaContexts contexts, TemplateId building, TemplateId trainee)
    {
        var goal =
            !building.IsEmpty() ? ImprovementWays.TryFindBuilding(contexts, building)
            : !trainee.IsEmpty()
                ? ImprovementWays.TryFind(contexts, new(ImprovementKind.Training, trainee, Costs.Empty))
            : null;
        if (goal is null)
            return;

        // A lesson, or a way that the player has asked for, leads over the advice, and then goes on.
        contexts.Contexts.meta.ActiveTutorialQuestEntity?.ReplaceQuestTargetTransition(goal.id);
        contexts.UIState.ReplaceTargetTransition(goal, newIsForcedTransition: false);
        contexts.UIState.TryUnsetHintedTransition();
        contexts.UIState.SetHintedTransition(goal);
    }

    /// <summary>Whether the hands lead to what a hint has suggested.</summary>
    public static bool IsShown(UIStateContext states) =>
        states.HintedTransitionEntity is { HasTargetTransition: true, TargetTransition.IsForcedTransition: false };
}
