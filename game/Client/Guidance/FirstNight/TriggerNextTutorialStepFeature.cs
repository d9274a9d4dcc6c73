using static Wrenfield.Dunmarrow.Diorama.TutorialStep;

namespace Wrenfield.Dunmarrow.Diorama.FirstNight;

/// <summary>
/// These systems go from the last step to the first, so that a pass moves on by one step at most.
/// </summary>
[Children(
    typeof(TriggerNextStepOnNightWinSystem),
    typeof(TriggerNextStepOnFourthWaveSequenceCompletedSystem),
    typeof(TriggerNextStepOnFourthWaveTriggeredSystem),
    typeof(TriggerNextStepOnThirdWaveKilledSystem),
    typeof(TriggerNextStepOnSurvivorDraggedToTowerSystem),
    typeof(TriggerNextStepOnThirdWaveTriggeredSystem),
    typeof(TriggerNextStepOnKilledSecondWaveSequenceCompletedSystem),
    typeof(TriggerNextStepOnSecondWaveKilledSystem),
    typeof(TriggerNextStepOnFowSequenceCompletedSystem),
    typeof(TriggerNextStepOnSurvivorDraggedBackSystem),
    typeof(TriggerNextStepOnSecondWaveSequenceCompletedSystem),
    typeof(TriggerNextStepOnSecondWaveTriggeredSystem),
    typeof(TriggerNextStepOnFirstWaveKilledSystem),
    typeof(TriggerNextStepOnSurvivorDraggedSystem),
    typeof(TriggerNextStepOnRevuSequenceCompletedSystem)
)]
public sealed partial class TriggerNextTutorialStepFeature : Feature;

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

public sealed class TriggerNextStepOnRevuSequenceCompletedSystem(TutorialContext tutorial)
    : TriggerNextTutorialStepWithSequenceCompleteBaseSystem(tutorial, RevuIntroductionSequence, SwipeSurvivor);

public sealed class TriggerNextStepOnSurvivorDraggedSystem(CoreContext core, TutorialContext tutorial)
    : TriggerNextTutorialStepBaseSystem(tutorial, SwipeSurvivor, KillFirstWave)
{
    protected override bool IsDone => core.IsGuarded(FirstNightVillage.SouthSpot);
}

public sealed class TriggerNextStepOnFirstWaveKilledSystem(CoreContext core, TutorialContext tutorial)
    : TriggerNextTutorialStepBaseSystem(tutorial, KillFirstWave, TriggerSecondWave)
{
    protected override bool IsDone => core.CountLeftOfWave(1) == 0;
}

public sealed class TriggerNextStepOnSecondWaveTriggeredSystem(TutorialContext tutorial)
    : TriggerNextTutorialStepBaseSystem(tutorial, TriggerSecondWave, SecondWaveSequence)
{
    protected override bool IsDone => true;
}

public sealed class TriggerNextStepOnSecondWaveSequenceCompletedSystem(TutorialContext tutorial)
    : TriggerNextTutorialStepWithSequenceCompleteBaseSystem(tutorial, SecondWaveSequence, SwipeSurvivorBack);

public sealed class TriggerNextStepOnSurvivorDraggedBackSystem(CoreContext core, TutorialContext tutorial)
    : TriggerNextTutorialStepBaseSystem(tutorial, SwipeSurvivorBack, ExplainFOWSequence)
{
    protected override bool IsDone => core.IsGuarded(FirstNightVillage.EastSpot);
}

public sealed class TriggerNextStepOnFowSequenceCompletedSystem(TutorialContext tutorial)
    : TriggerNextTutorialStepWithSequenceCompleteBaseSystem(tutorial, ExplainFOWSequence, KillSecondWave);

/// <summary>
/// Waits for the last enemy of the second wave. The tower doesn't reach the east side, so an enemy who is left there
/// when its guard leaves would stay for ever.
/// </summary>
public sealed class TriggerNextStepOnSecondWaveKilledSystem(CoreContext core, TutorialContext tutorial)
    : TriggerNextTutorialStepBaseSystem(tutorial, KillSecondWave, KilledSecondWaveSequence)
{
    protected override bool IsDone => core.CountLeftOfWave(2) == 0;
}

public sealed class TriggerNextStepOnKilledSecondWaveSequenceCompletedSystem(TutorialContext tutorial)
    : TriggerNextTutorialStepWithSequenceCompleteBaseSystem(tutorial, KilledSecondWaveSequence, SwipeSurvivorToTower);

/// <summary>
/// Leaves the step that calls the third wave at once, because that wave comes by itself. Only a request to change the
/// step leads there.
/// </summary>
public sealed class TriggerNextStepOnThirdWaveTriggeredSystem(TutorialContext tutorial)
    : TriggerNextTutorialStepBaseSystem(tutorial, TriggerThirdWave, SwipeSurvivorToTower)
{
    protected override bool IsDone => true;
}

public sealed class TriggerNextStepOnSurvivorDraggedToTowerSystem(CoreContext core, TutorialContext tutorial)
    : TriggerNextTutorialStepBaseSystem(tutorial, SwipeSurvivorToTower, KillThirdWave)
{
    protected override bool IsDone =>
        core.GetEntitiesWithBuildingTemplate(BuildingClass.Tower)
            .Any(tower => core.SpotsOf(tower).Any(spot => core.OccupantOf(spot) is { HasMoveDelay: false }));
}

public sealed class TriggerNextStepOnThirdWaveKilledSystem(CoreContext core, TutorialContext tutorial)
    : TriggerNextTutorialStepBaseSystem(tutorial, KillThirdWave, TriggerFourthWave)
{
    protected override bool IsDone => core.CountLeftOfWave(3) <= 1;
}

public sealed class TriggerNextStepOnFourthWaveTriggeredSystem(TutorialContext tutorial)
    : TriggerNextTutorialStepBaseSystem(tutorial, TriggerFourthWave, FourthWaveSequence)
{
    protected override bool IsDone => true;
}

public sealed class TriggerNextStepOnFourthWaveSequenceCompletedSystem(TutorialContext tutorial)
    : TriggerNextTutorialStepWithSequenceCompleteBaseSystem(tutorial, FourthWaveSequence, KillFourthWave);

public sealed class TriggerNextStepOnNightWinSystem(CoreContext core, TutorialContext tutorial)
    : TriggerNextTutorialStepBaseSystem(tutorial, KillFourthWave, FinishFirstNight)
{
    protected override bool IsDone => core.HasWin;
}
