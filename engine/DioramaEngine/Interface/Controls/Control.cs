namespace DioramaEngine;

public enum ControlState
{
    Normal,
    Hovered,
    Pressed,
    Disabled,
}

/// <summary>
/// The base of what the player can press. All of its rectangle takes the pointer. It shows its state on the image of
/// its own object, and its motions change the picture only, so they never fight with a layout or a tween.
/// </summary>
[OwnObject]
public class Control : InterfaceElement, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    const float PressSeconds = 0.1f;
    const float ReleaseSeconds = 0.35f;
    const float ShakeSeconds = 0.25f;
    const float ShakeUnits = 6;
    const float HoverGlow = 0.12f;

    bool isHovered;
    bool isPressed;
    float changedAt = float.NegativeInfinity;
    float refusedAt = float.NegativeInfinity;

    public bool Interactable { get; set; } = true;

    /// <summary>
    /// Whether the control can be pressed. Its own flag must allow it, and so must the groups above it.
    /// </summary>
    public virtual bool IsInteractable => Interactable && CanvasGroup.AllowsInteraction(Transform);

    public ControlState State =>
        !IsInteractable ? ControlState.Disabled
        : isPressed ? ControlState.Pressed
        : isHovered ? ControlState.Hovered
        : ControlState.Normal;

    public Sprite? PressedSprite { get; set; }
    public Sprite? DisabledSprite { get; set; }
    public float PressedScale { get; set; } = 1;
    public float DisabledAlpha { get; set; } = 0.7f;

    /// <summary>The sound group of a press.</summary>
    public string Sound { get; set; } = "";

    /// <summary>The sound group of a press while it is disabled.</summary>
    public string DeniedSound { get; set; } = "";

    /// <summary>
    /// Raised when the control is pressed while its own flag is off. This is the place to tell the player why.
    /// </summary>
    public SceneEvent Refused { get; } = new();

    internal override bool CatchesRays => true;

    /// <summary>What its image shows instead of its own sprite.</summary>
    private protected virtual Sprite? StateSprite =>
        !Interactable ? DisabledSprite
        : isPressed ? PressedSprite
        : null;

    /// <summary>The light that its image gets.</summary>
    private protected virtual float Glow => isHovered && !isPressed && IsInteractable ? HoverGlow : 0;

    public virtual void OnPointerDown(PointerEventData pointer)
    {
        if (IsInteractable)
        {
            (isPressed, changedAt) = (true, Time.UnscaledNow);
            Play(Sound);
        }
        else if (this is not IPointerClick)
        {
            RefuseIfOff();
        }
    }

    public virtual void OnPointerUp(PointerEventData pointer)
    {
        if (isPressed)
            (isPressed, changedAt) = (false, Time.UnscaledNow);
    }

    public virtual void OnPointerEnter(PointerEventData pointer) => isHovered = true;

    public virtual void OnPointerExit(PointerEventData pointer) => isHovered = false;

    /// <summary>
    /// What can be clicked answers the click, not the touch: whoever scrolls a list touches one of its cards.
    /// </summary>
    private protected void RefuseIfOff()
    {
        if (!Interactable && CanvasGroup.AllowsInteraction(Transform))
            Refuse();
    }

    /// <summary>Shakes, sounds, and raises <see cref="Refused"/>.</summary>
    public void Refuse()
    {
        Deny();
        Refused.Invoke();
    }

    /// <summary>Shakes and sounds, for a press that is refused for a reason of its own.</summary>
    protected void Deny()
    {
        refusedAt = Time.UnscaledNow;
        Play(DeniedSound);
    }

    internal override void Prepare(ref Painter painter)
    {
        if (Get<Image>() is { } image)
            (image.StateSprite, image.Glow) = (StateSprite, Glow);
        if (!Interactable)
            painter.Alpha *= DisabledAlpha;

        var (sinceChange, shaking) = (Time.UnscaledNow - changedAt, (Time.UnscaledNow - refusedAt) / ShakeSeconds);
        var depth = isPressed
            ? Math.Min(1, sinceChange / PressSeconds)
            : 1 - Ease.OutBounce.Apply(sinceChange / ReleaseSeconds);
        var shake = shaking < 1 ? ShakeUnits * MathF.Sin(shaking * 3 * MathF.Tau) : 0;
        if ((depth > 0 && PressedScale != 1) || shake != 0)
            painter.Move(float.Lerp(1, PressedScale, depth), new(shake, 0));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        (isHovered, isPressed, changedAt) = (false, false, float.NegativeInfinity);
    }

    static void Play(string group)
    {
        if (group != "")
            Audio.Play(group);
    }
}
