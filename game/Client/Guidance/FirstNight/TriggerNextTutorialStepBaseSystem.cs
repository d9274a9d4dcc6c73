namespace Wrenfield.Dunmarrow.Diorama.FirstNight;

/// <summary>
/// Ends a step as soon as what it waits for is so, no matter when it came about: whoever has beaten a wave early, or
/// two enemies at once, must not hang in a step that waits for the event.
/// </summary>
public abstract class TriggerNextTutorialStepBaseSystem(
    TutorialContext tutorial,
    TutorialStep myTutorialStep,
    TutorialStep nextTutorialStep
) : IExecuteSystem
{
    protected TutorialContext Tutorial => tutorial;

    protected abstract bool IsDone { get; }

    protected virtual void OnNextStepTriggered() { }

    public void Execute()
    {
        if (
            tutorial is not { IsTutorial: true, HasTutorialStep: true }
            || tutorial.TutorialStep.Value != myTutorialStep
            || !IsDone
        )
            return;

        tutorial.ReplaceTutorialStep(nextTutorialStep);
        OnNextStepTriggered();
    }
}

public abstract class TriggerNextTutorialStepWithSequenceCompleteBaseSystem(
    TutorialContext tutorial,
    TutorialStep myTutorialStep,
    TutorialStep nextTutorialStep
) : TriggerNextTutorialStepBaseSystem(tutorial, myTutorialStep, nextTutorialStep)
{
    protected override bool IsDone => Sequence is { IsSequenceCompleted: true };

    TutorialEntity? Sequence => Tutorial.TryGetEntityWithTutorialStepSequence(myTutorialStep);

    protected override void OnNextStepTriggered() => Sequence!.IsDestroy = true;
}
