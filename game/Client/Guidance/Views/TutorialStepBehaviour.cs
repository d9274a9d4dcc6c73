using Wrenfield.Dunmarrow.Diorama.FirstNight;
using Wrenfield.Dunmarrow.Diorama.Listener.Tutorial;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Lets a state graph play the scenes of the scripted night. The name of a scene's step is also its event.</summary>
public sealed class TutorialStepBehaviour : UIListenerBaseBehaviour, ITutorialStepSequenceAnyStateListener
{
    public StringViews sequenceNameViews = new();

    /// <summary>
    /// Whether each scene is over as soon as it begins, for trying out the night without its scenes.
    /// </summary>
    public bool callSequenceCompletedOnSequenceStart;

    /// <summary>The object that stands on the guarded spot while the scene about sight is on.</summary>
    public MouldProperty fowTutorialPath = new("Templates/Guide/Sight");

    float zombieWalkSpeed;
    CoreEntityId fowTutorialId;

    static TutorialContext Tutorial => DioramaContexts.SharedInstance.Tutorial;

    public void TutorialStepSequenceChanged(TutorialEntityId entityId, TutorialStep newSequence)
    {
        sequenceNameViews.Value = newSequence.ToString();
        if (callSequenceCompletedOnSequenceStart)
            SequenceCompleted(newSequence.ToString());
    }

    // Scene files can't call this method: their table would take its id for the shared one of the same name.
    [SceneIgnore]
    public void TutorialStepSequenceRemoved(TutorialEntityId entityId) { }

    public void SequenceCompleted(string sequenceName)
    {
        Enum.TryParse<TutorialStep>(sequenceName, out var step);
        Tutorial.TryGetEntityWithTutorialStepSequence(step)?.IsSequenceCompleted = true;
    }

    public void ChangeGuideStep(int guideStep)
    {
        if (
            Tutorial.HasGuideStep
            && (Tutorial.GuideStep.Value < guideStep || (Tutorial.GuideStep.Value, guideStep) == (0, 0))
        )
            Tutorial.ReplaceGuideStep(guideStep);
        else
            Log.Warning($"GuideStep with Number {guideStep} is called again! Please check your FSM");
    }

    public void PauseZombies()
    {
        foreach (var zombie in WalkingZombies())
        {
            zombieWalkSpeed = zombie.WalkSpeed.Value;
            zombie.ReplaceWalkSpeed(0);
        }
    }

    public void UnpauseZombies()
    {
        foreach (var zombie in WalkingZombies())
            zombie.ReplaceWalkSpeed(zombieWalkSpeed);
    }

    public void ShowFOWTutorial()
    {
        var mark = Core.CreateEntity();
        mark.AddTransform(Core.HouseSpot(FirstNightVillage.EastSpot).Transform.Value);
        mark.AddResource(fowTutorialPath.assetPath);
        fowTutorialId = mark.id;
    }

    public void DestroyFOWTutorial() => Core.TryGetEntityWithId(fowTutorialId)?.IsDestroy = true;

    protected override void Initialize(IListenerHandle listener) =>
        listener.ReplaceTutorialStepSequenceAnyStateListener(this);

    static CoreEntity[] WalkingZombies() =>
        Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Zombie, CoreMatcher.WalkSpeed)).GetEntities();
}

/// <summary>Keeps the guide waiting while a menu that has been unlocked makes its entrance.</summary>
public sealed class UnlockMenuBehaviour : DioramaBehaviour
{
    public void OnUnlockMenuStart() => UI.IsUnlockMenu = true;

    public void OnUnlockMenuEnd() => UI.IsUnlockMenu = false;

    protected override void OnDisable() => OnUnlockMenuEnd();
}
