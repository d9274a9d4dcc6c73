using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the guide's waiting texts through a state graph, one at a time and the oldest first.</summary>
public sealed class TutorialGuideUI : UIListenerBaseBehaviour, ITutorialGuideActiveAnyStateListener
{
    public StateGraphFSM TutorialGuideFSM = null!;
    public string FSMIdleStateName = "Listener";
    public string TutorialCharacterVariableName = "Tutorial_Emotionstates_String";
    public string TutorialTextVariableName = "Loca_String";
    public string TutorialGuideTriggerName = "Guide_Repeat";
    public string TutorialContinueVariableName = "Guide_Continue";
    public string TutorialGuideClicked = "Clicked";
    public StringViews lineViews = new();

    /// <summary>The name of the figure that speaks.</summary>
    public StringViews characterViews = new();

    /// <summary>A tap that was meant for something else may come just after a text has opened.</summary>
    const float SecondsBeforeTaps = 0.4f;

    /// <summary>
    /// The reward of a gained level arrives a moment after its window has closed, and what a survivor has learned a
    /// moment after the press that trained him.
    /// </summary>
    const float SecondsOfQuiet = 0.5f;

    /// <summary>A busy computer may need longer than the whole quiet for one frame, in which nothing arrives.</summary>
    const float LongestFrameOfQuiet = 1 / 30f;

    UIEntityId shownGuide;
    float shownSince;
    float quiet = SecondsOfQuiet;
    InputEntityId timeModifier;
    bool isPostponed;

    static InputContext Input => DioramaContexts.SharedInstance.Input;

    public void IsTutorialGuideActiveChanged(UIEntityId entityId, bool newValue)
    {
        if (newValue && UI.HasSurvivorInfoMenu)
            quiet = 0;
        TryShowNext();
    }

    public void OnTap()
    {
        if (Time.UnscaledNow - shownSince >= SecondsBeforeTaps)
            TutorialGuideFSM.Send(TutorialGuideClicked);
    }

    public void OnTutorialGuideDone()
    {
        if (UI.TryGetEntityWithId(shownGuide) is { HasTutorialGuide: true } guide)
            guide.IsDestroy = true;
        UI.TryUnsetTutorialGuideDisplayed();
        shownGuide = UIEntityId.Empty;
        TryShowNext();
    }

    public void Pause()
    {
        var modifier = Input.TryGetEntityWithId(timeModifier) ?? Input.CreateEntity();
        timeModifier = modifier.id;
        modifier.ReplaceSimulationTimeModifier(ModifierType.Multiply, 0);
    }

    public void Play() =>
        Input.TryGetEntityWithId(timeModifier)?.ReplaceSimulationTimeModifier(ModifierType.Multiply, 1);

    public override void CleanUp() => shownGuide = UIEntityId.Empty;

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddTutorialGuideActiveAnyStateListener(this);
        TryShowNext();
    }

    protected override void OnUpdate()
    {
        quiet = IsSomethingElseRead ? 0 : quiet + Math.Min(Time.UnscaledDelta, LongestFrameOfQuiet);
        if (isPostponed)
            TryShowNext();
    }

    /// <summary>
    /// The guide doesn't talk over a question, a notice, a gained level, a mission's result, a reward or an offer. While
    /// she speaks, no answer is heard.
    /// </summary>
    static bool IsSomethingElseRead =>
        UI.HasApplicationQuit_PopUp
        || UI.BackendPopupEntity is not null
        || UI.Rank_MenuEntity is not null
        || UI.IsLevelUpSurvivorScreen
        || UI.Mission_CompletedEntity is not null
        || UI.Loot_Case_MenuEntity is not null
        || UI.NewSurvivorMenuEntity is not null
        || UI.Bundle_PopUpEntity is not null;

    void TryShowNext()
    {
        if (TutorialGuideFSM.State != FSMIdleStateName || !shownGuide.IsEmpty())
            return;

        isPostponed = IsSomethingElseRead || quiet < SecondsOfQuiet;
        if (isPostponed)
            return;

        var waiting = UI.GetGroup(UIMatcher.AllOf(UIMatcher.TutorialGuideActive).NoneOf(UIMatcher.Destroy));
        var variables = TutorialGuideFSM.Variables;
        variables.Set(TutorialContinueVariableName, waiting.count > 1);
        if (waiting.MinBy(guide => guide.id.value) is not { } next)
            return;

        UI.SetTutorialGuideDisplayed(next);
        shownGuide = next.id;
        shownSince = Time.UnscaledNow;
        if (!string.IsNullOrEmpty(next.TutorialGuide.OptionalGuideId))
            variables.Set(TutorialCharacterVariableName, next.TutorialGuide.OptionalGuideId);
        variables.Set(TutorialTextVariableName, next.TutorialGuide.LocaText);
        characterViews.Value = variables.Get<string>(TutorialCharacterVariableName);
        lineViews.Value = next.TutorialGuide.LocaText;
        TutorialGuideFSM.Send(TutorialGuideTriggerName);
    }
}
