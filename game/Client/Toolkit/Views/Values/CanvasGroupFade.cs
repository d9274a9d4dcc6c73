/*
 * Moves a canvas group's alpha to a target over a given time. FadeToTarget only records the start,
 * the target and the time; the update manager then calls DoUpdate, which does the moving while the
 * component is enabled.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Fades the canvas group of its object. The group takes or refuses the pointer from the start of a fade.</summary>
public sealed class CanvasGroupFade : ViewScenic, IUpdatable
{
    public float TimeLeft { get; private set; }
    public float StartTime { get; private set; }
    public float StartAlpha { get; private set; }
    public float TargetAlpha { get; private set; }

    public CanvasGroup CanvasGroup => field = Alive(field) ?? SceneObject.GetOrAdd<CanvasGroup>();

    public void FadeIn(float timeToFade) => FadeToTarget(1, timeToFade);

    public void FadeOut(float timeToFade) => FadeToTarget(0, timeToFade);

    /// <summary>
    /// Starts from the present alpha, so a fade that is reversed halfway doesn't jump. A target
    /// other than 0, even 0.1, lets the group take the pointer.
    /// </summary>
    public void FadeToTarget(float targetAlpha, float timeToFade)
    {
        CanvasGroup.Interactable = CanvasGroup.BlocksRays = targetAlpha != 0;
        (StartAlpha, TargetAlpha) = (CanvasGroup.Alpha, targetAlpha);
        TimeLeft = StartTime = timeToFade;
    }

    public void DoUpdate()
    {
        if (TimeLeft <= 0)
            return;
        TimeLeft -= Time.Delta;
        // The share of time left weighs the start. From 1 to 0 over 0.25 with 0.1 left, the share
        // is 0.4 and so is the alpha.
        CanvasGroup.Alpha = float.Lerp(TargetAlpha, StartAlpha, Math.Max(0, TimeLeft / StartTime));
    }

    protected override void OnEnable() => UpdateManager.AddSafeUpdateListener(this);

    protected override void OnDisable() => UpdateManager.RemoveSafeUpdateListener(this);
}
