using Wrenfield.Dunmarrow.Diorama.Planner;

namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>
/// Tells a player who presses something locked what comes first. The hands draw the eye at the same time.
/// </summary>
public sealed class AnswerLockedPressSystem(DioramaContexts contexts, IActionErrorHandler errors)
    : ContextReactiveSystem<ButtonEntity, ButtonContext>(contexts.Button)
{
    protected override IMatcher<ButtonEntity> Matcher => ButtonMatcher.PressedWhileLocked;

    protected override void ExecuteOnce()
    {
        if (DescribeStep() is { } step)
            errors.HandleError(new("GuideComesFirst", step));
    }

    /// <summary>
    /// Returns what the step is about, if that has words of its own, and else what the quest asks for.
    /// </summary>
    string? DescribeStep()
    {
        if (
            contexts.UIState.TargetTransitionEntity is { HasStateGroup: true } goal
            && Localization.Find($"Guide_First_{goal.StateGroup.Type}") is { } step
        )
            return step;

        var meta = contexts.Contexts.meta;
        return meta.ActiveTutorialQuestEntity is { } quest
            ? Localization.Translate(QuestHelper.ValuesOf(quest, meta).objectiveUIString)
            : null;
    }
}
