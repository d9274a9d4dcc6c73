namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Waits until the player has an eye for what comes next in the graph: no menu lies over the day's display, and neither
/// the guide nor its hand says anything.
/// </summary>
public sealed class WaitForVillageInView : StateAction
{
    // One menu often follows another after a few frames, and so does a hand.
    const float QuietSeconds = 0.5f;

    static readonly IMatcher<UIEntity> guidance = UIMatcher.AnyOf(
        UIMatcher.TutorialGuideDisplayed,
        UIMatcher.TutorialClickHand,
        UIMatcher.TutorialDragHandTarget
    );

    float quietSince;

    public override void OnEnter() => quietSince = Time.UnscaledNow;

    public override void OnUpdate()
    {
        var ui = DioramaContexts.SharedInstance.UI;
        if (ui.GetGroup(UIMatcher.UIMenuConfig).count != 1 || ui.GetGroup(guidance).count > 0)
            quietSince = Time.UnscaledNow;
        else if (Time.UnscaledNow - quietSince > QuietSeconds)
            Finish();
    }
}
