namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Has the guide say a line, and is finished when the player has tapped it away.</summary>
[SceneName("Say")]
public sealed class SayAction : StateAction
{
    UIEntityId line;

    /// <summary>The key of the text.</summary>
    public string Text { get; set; } = "";

    /// <summary>
    /// The name of the figure whose picture stands beside the text; without one, it is the guide's own.
    /// </summary>
    public string Who { get; set; } = "";

    public override void OnEnter()
    {
        var guide = DioramaContexts.SharedInstance.UI.CreateEntity();
        guide.AddTutorialGuide(Text, Who);
        guide.IsTutorialGuideActive = true;
        line = guide.id;
    }

    public override void OnUpdate()
    {
        if (DioramaContexts.SharedInstance.UI.TryGetEntityWithId(line) is null)
            Finish();
    }
}

/// <summary>Reports the scene of a tutorial step as over. A variable of its machine holds the step's name.</summary>
[SceneName("EndTutorialSequence")]
public sealed class EndTutorialSequenceFSMAction : StateAction
{
    public string Variable { get; set; } = "";

    public override void OnEnter()
    {
        var name = Machine.Variables.Find(Variable)?.Get<string>();
        if (!Enum.TryParse<TutorialStep>(name, out var step))
            Log.Error($"Could not parse tutorialSequenceName: {name} to tutorialStep!");
        else if (DioramaContexts.SharedInstance.Tutorial.TryGetEntityWithTutorialStepSequence(step) is not { } sequence)
            Log.Error($"There is currently no sequence active with tutorial step: {step}!");
        else
        {
            sequence.IsSequenceCompleted = true;
            Finish();
        }
    }
}

/// <summary>Calls a method of a behaviour on its object, by one of the names below.</summary>
public abstract class GuideAction<TBehaviour> : InstantAction
    where TBehaviour : class
{
    protected abstract void Act(TBehaviour behaviour);

    protected sealed override void Act(SceneObject target) => Act(target.Get<TBehaviour>()!);
}

[SceneName("PauseSimulation")]
public sealed class PauseForGuideAction : GuideAction<TutorialGuideUI>
{
    public bool Paused { get; set; } = true;

    protected override void Act(TutorialGuideUI guide)
    {
        if (Paused)
            guide.Pause();
        else
            guide.Play();
    }
}

[SceneName("GuideDone")]
public sealed class GuideDoneAction : GuideAction<TutorialGuideUI>
{
    protected override void Act(TutorialGuideUI guide) => guide.OnTutorialGuideDone();
}

[SceneName("ExplainSight")]
public sealed class ExplainSightAction : GuideAction<TutorialStepBehaviour>
{
    public bool Shown { get; set; } = true;

    protected override void Act(TutorialStepBehaviour scenes)
    {
        if (Shown)
            scenes.ShowFOWTutorial();
        else
            scenes.DestroyFOWTutorial();
    }
}

/// <summary>Glides the view back to the house, wherever the player has looked meanwhile.</summary>
[SceneName("LookHome")]
public sealed class LookHomeAction : InstantAction
{
    const float Size = 7;

    protected override void Act(SceneObject target)
    {
        if (ViewContexts.Core.MainTargetEntity is { HasTransform: true } home && Singletons.Camera.CameraExists)
            Singletons.Camera.LerpToTargetWithSize(
                EntityServices.GetWorldPositionForGameBoardPosition(home.Transform.Value.Position, 0).ToVector2(),
                Size,
                cancelOnCounterMovement: false
            );
    }
}
