namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows its text for a moment each time it is triggered. An empty text shows nothing.</summary>
public sealed class ToastView : TriggerView
{
    const float InSeconds = 0.15f;
    const float StaySeconds = 2.5f;
    const float OutSeconds = 0.3f;

    public CanvasGroup group = null!;
    public Label label = null!;
    public string sound = "";

    Tween? fade;

    protected override void OnTrigger()
    {
        fade?.Kill();
        group.Alpha = 0;
        if (label.Text == "")
            return;

        fade = Tween.Fade(group, 1, InSeconds).SetUnscaled().OnComplete(FadeOutLater);
        if (sound != "")
            Audio.Play(sound);
    }

    void FadeOutLater() => fade = Tween.Fade(group, 0, OutSeconds).SetDelay(StaySeconds).SetUnscaled();
}
