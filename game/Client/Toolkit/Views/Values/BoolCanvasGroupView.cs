/*
 * Turns one flag into up to five settings of a canvas group, each switched on by its own field. On
 * a change the alpha either jumps or is handed to a CanvasGroupFade, which then moves it frame by
 * frame. While waking it does both.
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

    /// <summary>
    /// Makes Show write the alpha at once, so the fade that follows runs from 0 to 0, or 1 to 1,
    /// and nothing is seen.
    /// </summary>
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
