using Point = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Plays as a newcomer does: taps away what the guide says, and does what its hand shows.</summary>
/// <param name="script">Whose touches it makes.</param>
/// <param name="takesPictures">Of each thing it is asked to do, named by the step.</param>
sealed class GuidedPlayer(PlayScript script, bool takesPictures = false)
{
    const float ReadingSeconds = 0.6f;
    const float PatienceSeconds = 120;

    int pictures;

    static UIContext UI => ViewContexts.UI;
    static TutorialContext Tutorial => DioramaContexts.SharedInstance.Tutorial;

    /// <summary>Until the scripted night is won.</summary>
    public void FollowNight()
    {
        script.WaitUntil(() => Tutorial.IsTutorial, () => "No scripted night has begun.");
        var (step, since) = (Tutorial.TutorialStep.Value, Time.UnscaledNow);
        while (Tutorial.HasTutorialStep)
        {
            TryFollow();
            script.Frame();
            if (!Tutorial.HasTutorialStep || Tutorial.TutorialStep.Value == step)
            {
                if (Time.UnscaledNow - since > PatienceSeconds)
                    throw new ScriptException($"The night hangs at {step}.");
                continue;
            }
            (step, since) = (Tutorial.TutorialStep.Value, Time.UnscaledNow);
        }
    }

    /// <summary>One tap or drag; false if there is nothing to be done.</summary>
    public bool TryFollow()
    {
        if (UI.TutorialGuideDisplayedEntity is not null)
        {
            script.Wait(ReadingSeconds);
            TakePicture();
            script.Tap(script.Locate("Tutorial_Guide.button"));
            return true;
        }
        if (
            UI.GetGroup(UIMatcher.AllOf(UIMatcher.TutorialDragHandTarget, UIMatcher.FromToAnimate)).FirstOrDefault()
            is not { } hand
        )
            return false;

        var (from, to) = (hand.FromToAnimate.From, hand.FromToAnimate.To);
        script.Wait(ReadingSeconds);
        if (!hand.HasFromToAnimate || PlaceOf(from) is not { } start || PlaceOf(to) is not { } end)
            return false;
        TakePicture();
        script.Drag(start, () => PlaceOf(to) ?? end, ReadingSeconds);
        script.Wait(ReadingSeconds);
        return true;
    }

    void TakePicture()
    {
        if (takesPictures)
            script.Commands["shot"]([$"{(int)Tutorial.TutorialStep.Value:00}-{pictures++}.png"]);
    }

    static Point? PlaceOf(ButtonEntityId id) => DioramaContexts.SharedInstance.Button.PlaceOf(id);
}
