/*
 * Squeezes a target on a press and lets it bounce back on release. An accepted press snaps the
 * target to initialSize and starts a tween; the release starts another from wherever the scale
 * then is. Both go through ScaleTo, which keeps the latest tween in tweener, so each new motion
 * replaces the one before.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ClickTweenSettings : DataAsset
{
    public float toMultiply = 0.96f;
    public float toSeconds = 0.1f;
    public Ease toEase = Ease.Linear;
    public float fromMultiply = 1;
    public float fromSeconds = 0.35f;
    public Ease fromEase = Ease.OutBounce;
}

/// <summary>Squeezes an object while it is pressed. Buttons do that by themselves.</summary>
public sealed class ClickTween : ViewScenic, IPointerDown, IPointerUp
{
    public ClickTweenSettings settings = new();
    public Vector3 initialSize = Vector3.One;

    Tween? tweener;

    public Transform TargetTransform
    {
        get => field = Found(field);
        set;
    }

    bool IsInteractable => Get<Control>()?.IsInteractable ?? CanvasGroup.AllowsInteraction(TargetTransform);

    public void OnPointerDown(PointerEventData pointer)
    {
        if (!IsInteractable)
            return;
        TargetTransform.LocalScale = initialSize;
        ScaleTo(settings.toMultiply, settings.toSeconds, settings.toEase);
    }

    // The object is released even if the press has switched its control off. Otherwise it would stay squeezed.
    public void OnPointerUp(PointerEventData pointer)
    {
        // tweener is null until a first press has been accepted, so a release before that moves
        // nothing.
        if (tweener is not null)
            ScaleTo(settings.fromMultiply, settings.fromSeconds, settings.fromEase);
    }

    protected override void OnDisable()
    {
        tweener?.Kill();
        if (initialSize != Vector3.Zero)
            TargetTransform.LocalScale = initialSize;
    }

    void ScaleTo(float factor, float seconds, Ease ease)
    {
        // The old tween goes first, or two would write the same scale. The goal is a multiple of
        // initialSize, not of the current scale, so quick presses don't add up.
        tweener?.Kill();
        tweener = Tween.Scale(TargetTransform, initialSize * factor, seconds).SetEase(ease).SetUnscaled();
    }
}
