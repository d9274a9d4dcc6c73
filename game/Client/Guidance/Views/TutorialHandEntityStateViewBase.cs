using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A hand that points at a control, with a caption and a mask that darkens the rest of the screen.</summary>
public abstract class TutorialHandEntityStateViewBase : UIEntityStateView, IUpdatable
{
    const float MaskSeconds = 0.13f;
    const float FadeSeconds = 0.1f;
    const float Invisible = 0.01f;
    const float ReminderSeconds = 1.5f;
    const float ReminderSwell = 0.35f;
    const float ReminderAlpha = 0.5f;
    const float SecondsBetweenLooks = 0.2f;

    static readonly Vector3 canvasOffset = new(-13, -34, 0);

    /// <summary>The canvas of the hand itself. It takes on the mode of the target's canvas.</summary>
    public Canvas Canvas = null!;
    public CanvasScaler? CanvasScaler;

    /// <summary>
    /// The hand, anchored at the lower left of the canvas and with its pivot at the fingertip.
    /// </summary>
    public RectTransform TutorialHandTransform = null!;

    /// <summary>Whether a mask darkens the rest of the screen. Without it nothing fades.</summary>
    public bool UseMask;
    public Transform? MaskTransform;
    public Image? maskImage;
    public CanvasGroup? fadeGroup;
    public float visibleAlpha = 0.8f;
    public StringViews UITextViews = new();

    /// <summary>The angles of a hand that would reach over the top of the screen.</summary>
    public Vector3 HandRotationTopScreenBorder = new(0, 0, -90);

    bool maskEnabled;
    Vector3 maskTargetScale;
    Vector3 scaleVelocity;
    (float Value, float Velocity) maskAlpha;
    (float Value, float Velocity) groupAlpha;
    float targetGroupAlpha;
    Action? onMaskFadeOut;
    Button? pulsing;
    bool isInReach = true;
    float lookedAt = float.NegativeInfinity;

    [SceneIgnore]
    public IInteractableUI? ReferenceInteractableUI
    {
        get;
        set
        {
            field = value;
            OnReferenceInteractableUIChanged();
        }
    }

    public bool IsFadingOut => onMaskFadeOut is not null;

    /// <summary>The scale of its canvas while that lies in the world.</summary>
    protected abstract Vector3 WorldSpaceScale { get; }

    /// <summary>
    /// Whether the hand reaches over the top of the screen. Ask this only on a canvas of the screen.
    /// </summary>
    protected bool ReachesOverTheTop =>
        TutorialHandTransform.AnchoredPosition.Y + TutorialHandTransform.Rect.YMax > CanvasRect.Height;

    protected Rect CanvasRect => Canvas.RectTransform.Rect;

    protected bool IsInWorld =>
        Canvas.Mode switch
        {
            CanvasMode.Overlay or CanvasMode.Camera => false,
            CanvasMode.World => true,
            var unknown => throw new ArgumentOutOfRangeException(null, unknown, "There is no such mode of a canvas."),
        };

    /// <summary>How large the hand is just now. It beckons to a player who has pressed something locked.</summary>
    protected float Size =>
        SecondsSinceReminder < ReminderSeconds
            ? 1 + ReminderSwell * MathF.Abs(MathF.Sin(SecondsSinceReminder / ReminderSeconds * 2 * MathF.PI))
            : 1;

    /// <summary>What the hand asks to press. While that is out of reach, the hand hides: it would point at nothing.</summary>
    protected virtual IInteractableUI? PressedFirst => null;

    bool IsTargetInReach
    {
        get
        {
            if (Time.UnscaledNow - lookedAt < SecondsBetweenLooks)
                return isInReach;
            lookedAt = Time.UnscaledNow;
            return isInReach =
                PressedFirst is not { } target
                || !IsGlidingAway(target)
                    && (target is not SceneElement element || ControlIds.PressPoint(element.SceneObject) is not null);
        }
    }

    static float SecondsSinceReminder =>
        DioramaContexts.SharedInstance.Button is { HasPressedWhileLocked: true } buttons
            ? Math.Min(Time.UnscaledNow - buttons.PressedWhileLocked.At, ReminderSeconds)
            : ReminderSeconds;

    bool HasFaded => maskAlpha.Value < Invisible && groupAlpha.Value < Invisible;

    /// <summary>Whether the view moves on, so that a press on that part of the board would meet something else.</summary>
    static bool IsGlidingAway(IInteractableUI target) =>
        (target.Canvas is null || target.Canvas.Get<WorldUICanvas>() is not null)
        && Singletons.Camera.IsCurrentlyLerping();

    public void FadeOut(Action onReady)
    {
        (maskEnabled, targetGroupAlpha) = (false, 0);
        if (HasFaded)
            onReady();
        else
            onMaskFadeOut = onReady;
    }

    public virtual void DoUpdate()
    {
        if (!UseMask)
            return;

        var seconds = Time.UnscaledDelta;
        var reminds = targetGroupAlpha > 0 && SecondsSinceReminder < ReminderSeconds;
        MaskTransform?.LocalScale = Spring.Step(
            MaskTransform.LocalScale,
            maskTargetScale,
            ref scaleVelocity,
            MaskSeconds,
            seconds
        );
        maskAlpha.Value = Spring.Step(
            maskAlpha.Value,
            maskEnabled ? visibleAlpha
                : reminds ? ReminderAlpha
                : 0,
            ref maskAlpha.Velocity,
            MaskSeconds,
            seconds
        );
        groupAlpha.Value = Spring.Step(
            groupAlpha.Value,
            IsTargetInReach ? targetGroupAlpha : 0,
            ref groupAlpha.Velocity,
            FadeSeconds,
            seconds
        );
        maskImage?.Enabled = maskEnabled || reminds || maskAlpha.Value > Invisible;
        maskImage?.Color = Color.Black.WithAlpha(maskAlpha.Value);
        fadeGroup?.Alpha = groupAlpha.Value;
        if (!HasFaded || onMaskFadeOut is not { } onReady)
            return;

        maskImage?.Enabled = false;
        onMaskFadeOut = null;
        onReady();
    }

    /// <summary>Layouts name their captions by key, other controls bring the text itself.</summary>
    protected static string Caption(string text) => Localization.Find(text) ?? text;

    protected static IInteractableUI? ControlOf(ButtonEntityId id) =>
        DioramaContexts.SharedInstance.Button.TryGetEntityWithId(id) is { HasInteractableUI: true } button
            ? button.InteractableUI.InteractableUI
            : null;

    /// <summary>
    /// Returns where a control is seen, as a place on that canvas or, without one, in the world.
    /// </summary>
    protected static Vector3 PlaceOf(IInteractableUI control, Canvas? canvas, float z) =>
        PlaceOf(control.WorldPosition, control, canvas, z);

    /// <param name="point">A place on the control, in the world of its own canvas.</param>
    protected static Vector3 PlaceOf(Vector3 point, IInteractableUI control, Canvas? canvas, float z) =>
        Camera.Main is { } camera
            ? CanvasHelper.TranslatePositionFromCanvasToCanvas(point, control.Canvas, canvas, z, camera)
            : point;

    protected override void CleanUp()
    {
        ReferenceInteractableUI = null;
        (maskEnabled, onMaskFadeOut) = (false, null);
        (maskTargetScale, scaleVelocity, maskAlpha, groupAlpha) = (default, default, default, default);
    }

    void OnReferenceInteractableUIChanged()
    {
        var target = ReferenceInteractableUI is { IsDestroyed: false } alive ? alive : null;
        // Between two buttons the hand can seem to lie on the other one.
        pulsing?.IsGuided = false;
        pulsing = target is not null && PressedFirst is Button { IsGuided: false } button ? button : null;
        pulsing?.IsGuided = true;
        targetGroupAlpha = target is null ? 0 : 1;
        if (UseMask)
        {
            maskEnabled = target is { UseMaskOnFocus: true };
            maskImage?.Enabled = maskEnabled;
            maskTargetScale = target is null ? default : new(target.MaskScale, target.MaskScale, 1);
        }
        if (target is null)
        {
            UITextViews.Clear();
            return;
        }

        UITextViews.Value = Caption(target.ClickHandText);
        if ((target.Canvas ?? WorldUICanvas.Instance?.Get<Canvas>()) is not { } canvas)
            return;
        CloneCanvas(canvas);
        CloneCanvasScaler(target.CanvasScaler ?? canvas.Get<CanvasScaler>());
    }

    void CloneCanvas(Canvas other)
    {
        (Canvas.Mode, Canvas.Camera) = (other.Mode, other.Camera);

        // A canvas of the screen places and scales itself.
        if (!IsInWorld)
            return;
        Canvas.Transform.Position = other.Transform.Position + canvasOffset * WorldSpaceScale.X;
        Canvas.Transform.LocalScale = WorldSpaceScale;
    }

    void CloneCanvasScaler(CanvasScaler? other)
    {
        CanvasScaler?.Enabled = other is not null;
        if (CanvasScaler is not null && other is not null)
            (CanvasScaler.BaseSize, CanvasScaler.MinScale) = (other.BaseSize, other.MinScale);
    }
}
