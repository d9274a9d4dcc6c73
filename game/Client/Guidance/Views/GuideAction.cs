/*
 * Passes an action's call on to a behaviour of its target object. The generic base seals the Act
 * that takes the object, fetches the behaviour there and hands it to the typed Act, so a subclass
 * only chooses the method to call.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Calls a method of a behaviour on its object, by one of the names below.</summary>
public abstract class GuideAction<TBehaviour> : InstantAction
    where TBehaviour : class
{
    protected abstract void Act(TBehaviour behaviour);

    /// <summary>
    /// The target must carry a TBehaviour, as the result is passed on unchecked.
    /// </summary>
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
    /// <summary>
    /// An action with false takes away what one with true has shown.
    /// </summary>
    public bool Shown { get; set; } = true;

    protected override void Act(TutorialStepBehaviour scenes)
    {
        if (Shown)
            scenes.ShowFOWTutorial();
        else
            scenes.DestroyFOWTutorial();
    }
}
