namespace Wrenfield.Dunmarrow.Diorama;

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
