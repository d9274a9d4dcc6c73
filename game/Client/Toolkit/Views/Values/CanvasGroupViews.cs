/*
 * A flag view for canvas groups together with the component that fades them. The view writes the
 * chosen settings directly, but passes a fading alpha to CanvasGroupFade, which it adds to the
 * group's object if needed. The fade then runs on its own through the update manager, and a newer
 * call to FadeToTarget replaces the one in progress.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class BoolCanvasGroupView : BoolView
{
    public bool setAlpha;
    public bool fadeAlpha;
    public float fadeTime = 0.25f;
    public bool setInteractable;
    public bool setBlocksRaycasts;
    public bool setIgnoreParentGroups;
    public CanvasGroupFade? canvasGroupFade;

    bool isWaking;

    public CanvasGroup CanvasGroup
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        var alpha = Value ? 1 : 0;
        if (setAlpha && (isWaking || !fadeAlpha))
            CanvasGroup.Alpha = alpha;
        // Runs before the two settings below, because FadeToTarget writes Interactable and
        // BlocksRays too, and the view's own settings should have the last word.
        if (setAlpha && fadeAlpha)
            (canvasGroupFade ??= CanvasGroup.SceneObject.GetOrAdd<CanvasGroupFade>()).FadeToTarget(alpha, fadeTime);
        if (setInteractable)
            CanvasGroup.Interactable = Value;
        if (setBlocksRaycasts)
            CanvasGroup.BlocksRays = Value;
        if (setIgnoreParentGroups)
            CanvasGroup.IgnoreParentGroups = Value;
    }

    // A group that starts hidden must not be seen fading out.
    protected override void OnWake()
    {
        isWaking = true;
        base.OnWake();
        isWaking = false;
    }
}

/// <summary>Fades the canvas group of its object. The group takes or refuses the pointer from the start of a fade.</summary>
public sealed class CanvasGroupFade : ViewScenic, IUpdatable
{
    public float TimeLeft { get; private set; }
    public float StartTime { get; private set; }
    public float StartAlpha { get; private set; }
    public float TargetAlpha { get; private set; }

    /// <summary>
    /// Looked up again once the old group is gone, and added if the object has none.
    /// </summary>
    public CanvasGroup CanvasGroup => field = Alive(field) ?? SceneObject.GetOrAdd<CanvasGroup>();

    public void FadeIn(float timeToFade) => FadeToTarget(1, timeToFade);

    public void FadeOut(float timeToFade) => FadeToTarget(0, timeToFade);

    public void FadeToTarget(float targetAlpha, float timeToFade)
    {
        CanvasGroup.Interactable = CanvasGroup.BlocksRays = targetAlpha != 0;
        (StartAlpha, TargetAlpha) = (CanvasGroup.Alpha, targetAlpha);
        TimeLeft = StartTime = timeToFade;
    }

    public void DoUpdate()
    {
        // A finished fade leaves the alpha alone, so others may set it. Past this point StartTime
        // was above 0, and the division below is sound.
        if (TimeLeft <= 0)
            return;
        TimeLeft -= Time.Delta;
        // The last step may take TimeLeft below 0. Max then makes the share 0, and the alpha lands
        // exactly on TargetAlpha.
        CanvasGroup.Alpha = float.Lerp(TargetAlpha, StartAlpha, Math.Max(0, TimeLeft / StartTime));
    }

    protected override void OnEnable() => UpdateManager.AddSafeUpdateListener(this);

    protected override void OnDisable() => UpdateManager.RemoveSafeUpdateListener(this);
}
