/*
 * Drives a canvas group's alpha towards 1 or 0 with a single tween, and invokes the matching event
 * on completion.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Fades its object in when it is enabled, and out when it is lifted.</summary>
public sealed class Curtain : DioramaBehaviour
{
    public float seconds = 0.3f;

    Tween? fading;

    public SceneEvent Covered { get; } = new();
    public SceneEvent Lifted { get; } = new();

    CanvasGroup Group => field ??= SceneObject.GetOrAdd<CanvasGroup>();

    public void Cover() => FadeTo(1, Covered);

    public void Lift() => FadeTo(0, Lifted);

    protected override void OnEnable()
    {
        // Starting from 0 makes a re-enabled curtain fade in fully, even if its last fade was cut
        // short.
        Group.Alpha = 0;
        Cover();
    }

    protected override void OnDisable() => fading?.Kill();

    void FadeTo(float alpha, SceneEvent done)
    {
        // The old tween would otherwise keep writing the same alpha.
        fading?.Kill();
        if (IsActiveAndEnabled)
            fading = Tween.Fade(Group, alpha, seconds).SetUnscaled().OnComplete(done.Invoke);
    }
}
