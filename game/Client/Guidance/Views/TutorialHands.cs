/*
 * Places the two hands of the tutorial and slides the drag hand along its way. A listener call
 * looks up the controls and sets ReferenceInteractableUI, whose setter refreshes caption, mask and
 * canvas; DoUpdate then works out the positions. Both overrides run the base's DoUpdate first,
 * which advances the fades and may end a fade-out. The drag view publishes From and To, and
 * HandSlide reads them from its parent hand in each late update.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Rests on its target's edge, turned and mirrored so that it stays on the screen.</summary>
public sealed class TutorialClickHandEntityStateView
    : TutorialHandEntityStateViewBase,
        ITutorialClickHandTargetStateListener
{
    const float CardShare = 0.3f;
    const float UnitsInside = 8;
    const float SignWidth = 90;
    const float CardHeight = 120;
    const float ShareAbove = 0.2f;

    /// <summary>The hole of the mask shows so much of what lies around the target.</summary>
    const float MaskMargin = 1.3f;

    protected override Vector3 WorldSpaceScale => new(0.025f, 0.025f, 1);

    public void TutorialClickHandTargetChanged(ButtonEntityId newValue)
    {
        // Setting a target would raise the wanted alpha to 1 again, and the callback that waits
        // for the hand to be invisible could be held up.
        if (IsFadingOut)
            return;

        ReferenceInteractableUI = ControlOf(newValue);
        DoUpdate();
    }

    public void TutorialClickHandTargetRemoved() => ReferenceInteractableUI = null;

    protected override IInteractableUI? PressedFirst => ReferenceInteractableUI;

    public override void DoUpdate()
    {
        base.DoUpdate();
        if (IsFadingOut || ReferenceInteractableUI is not { IsDestroyed: false } target)
            return;

        var hand = TutorialHandTransform;
        // A trial at the upper right corner, because FindOverhang measures the hand where it
        // stands. Starting from the same corner keeps the last update's side out of the decision.
        hand.Position = PlaceOf(EdgeOf(target, right: 1, up: 1), target, Canvas, target.WorldPosition.Z);
        var (overTop, overRight) = FindOverhang();
        var side = overRight ? -1 : 1;
        hand.Position = PlaceOf(EdgeOf(target, side, overTop ? -1 : 1), target, Canvas, target.WorldPosition.Z);
        hand.LocalScale = new Vector3(side, 1, 1) * Size;
        // Mirroring also reverses the turn: with the default angles it is -90 degrees for side 1
        // and 90 for side -1.
        hand.LocalEulerAngles = overTop ? side * HandRotationTopScreenBorder : default;
        MaskTransform?.Position = PlaceOf(target, Canvas, target.WorldPosition.Z);
        // For a mask parented to the hand, this cancels the hand's mirroring and swelling, so the
        // hole keeps its size while the hand beckons. It must follow the base's update, which
        // writes the same scale.
        MaskTransform?.LocalScale = new Vector3(side, 1, 1) * (MaskScaleOf(target) / Size);
    }

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener) =>
        listener.ReplaceTutorialClickHandTargetStateListener(identifier, this);

    /// <summary>
    /// On the middle of a button, the hand would cover its text. Signs have none, and cards show a picture above theirs.
    /// </summary>
    static Vector3 EdgeOf(IInteractableUI target, int right, int up)
    {
        // Without a rectangle there is no edge to find, so the side and the height asked for make
        // no difference.
        if (target is not IHeldInteractableUI { Transform: RectTransform area })
            return target.WorldPosition;

        var size = area.Rect.Size;
        // Offsets from the centre, mirrored below by right and up. A 60 by 60 sign gives (0, 12),
        // a 160 by 200 card (48, 40) and a 200 by 50 button (92, 0), which is 8 units inside its
        // edge.
        var aside = new Vector2(
            size.X < SignWidth ? 0
                : size.Y > CardHeight ? CardShare * size.X
                : size.X / 2 - UnitsInside,
            size.X < SignWidth || size.Y > CardHeight ? ShareAbove * size.Y : 0
        );
        return area.ToWorld(new(area.Rect.Center + aside * new Vector2(right, up), 0));
    }

    /// <summary>
    /// Enlarges the hole only when the target needs it: a 200 by 50 button over a mask 100 wide
    /// gives 200 * 1.3 / 100 = 2.6 times MaskScale, a 50 by 50 one just MaskScale. A mask of zero
    /// width is left out, as it would divide by zero.
    /// </summary>
    float MaskScaleOf(IInteractableUI target) =>
        !IsInWorld
        && MaskTransform is RectTransform { Rect.Width: > 0 and var width }
        && target is IHeldInteractableUI { Transform: RectTransform { Rect.Size: var size } }
            ? target.MaskScale * Math.Max(1, Math.Max(size.X, size.Y) * MaskMargin / width)
            : target.MaskScale;

    (bool Top, bool Right) FindOverhang()
    {
        var hand = TutorialHandTransform;
        if (!IsInWorld)
            return (ReachesOverTheTop, hand.AnchoredPosition.X + hand.Rect.XMax > CanvasRect.Width);

        // The corner is taken in the parent's space, without the hand's own turn and scale. With
        // no main camera it is null, both comparisons are false and the hand isn't flipped.
        var corner = Camera.Main?.ToScreen(hand.Parent!.ToWorld(hand.LocalPosition + new Vector3(hand.Rect.Max, 0)));
        return (corner?.Y > Screen.Height, corner?.X > Screen.Width);
    }
}

/// <summary>Tells its views from where to where it is to slide.</summary>
public sealed class TutorialDragHandEntityStateView : TutorialHandEntityStateViewBase, IFromToAnimateStateListener
{
    const float Depth = 10;

    public bool RotateWhenBothPointsAreOnTopScreenBorder;
    public RenderMode renderMode;
    public Vector3Views From = new();
    public Vector3Views To = new();
    public TriggerViews Restart = new();

    /// <summary>
    /// Assign this before ReferenceInteractableUI, whose setter reads PressedFirst and so depends
    /// on it.
    /// </summary>
    IInteractableUI? fromUI;

    /// <summary>Whether the two places are given on the hand's canvas or in the world.</summary>
    public enum RenderMode
    {
        Canvas,
        ParticleEffect,
    }

    protected override Vector3 WorldSpaceScale => new(0.015f, 0.015f, 1);

    // What is dragged in the world, as a guard, takes no press of its own.
    protected override IInteractableUI? PressedFirst => fromUI as WrenfieldSlider;

    Canvas? Destination =>
        renderMode switch
        {
            RenderMode.Canvas => Canvas,
            RenderMode.ParticleEffect => null,
            _ => throw new ArgumentOutOfRangeException(null, renderMode, "There is no such mode of a hand."),
        };

    public void FromToAnimateChanged(ButtonEntityId newFrom, ButtonEntityId newTo)
    {
        // Both ends must be found, or the hand keeps its earlier pair.
        if (IsFadingOut || ControlOf(newFrom) is not { } start || ControlOf(newTo) is not { } end)
            return;

        (fromUI, ReferenceInteractableUI) = (start, end);
        // The setter has just shown the end's click text, so the drag text has to come after it.
        if (!start.IsDestroyed)
            UITextViews.Value = start.DragHandText;
        // From and To are renewed before Restart fires, so that its views set out on the new way.
        DoUpdate();
        Reset();
        Restart.Trigger();
    }

    public void FromToAnimateRemoved() => (fromUI, ReferenceInteractableUI) = (null, null);

    /// <summary>Puts the hand back on the control that it starts from.</summary>
    public void Reset()
    {
        if (fromUI is { IsDestroyed: false })
            TutorialHandTransform.Position = PlaceOf(fromUI, Destination, fromUI.WorldPosition.Z);
    }

    public override void DoUpdate()
    {
        base.DoUpdate();
        if (
            Camera.Main is null
            || fromUI is not { IsDestroyed: false } start
            || ReferenceInteractableUI is not { IsDestroyed: false } end
        )
            return;

        if (RotateWhenBothPointsAreOnTopScreenBorder)
            TutorialHandTransform.LocalEulerAngles =
                !IsInWorld && ReachesOverTheTop ? HandRotationTopScreenBorder : default;
        // Both places are converted with the end's depth and then given the same fixed Z, so the
        // slide stays in one plane.
        To.Value = PlaceOf(end, Destination, end.WorldPosition.Z) with { Z = Depth };
        From.Value = PlaceOf(start, Destination, end.WorldPosition.Z) with { Z = Depth };
    }

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener) =>
        listener.ReplaceFromToAnimateStateListener(identifier, this);

    protected override void CleanUp()
    {
        fromUI = null;
        Views.Clear(From, To);
        base.CleanUp();
    }
}

/// <summary>Slides its object between the places of the drag hand around it, again and again, with a rest at each end.</summary>
public sealed class HandSlide : TriggerView
{
    public float slideSeconds = 0.9f;
    public float restSeconds = 0.35f;

    /// <summary>How often the hand leaps on the way.</summary>
    public int hops;
    public float hopHeight = 26;
    public TriggerViews arrived = new();

    /// <summary>
    /// Seconds into the current round, which lasts 0.9 + 2 * 0.35 = 1.6 with the default values.
    /// </summary>
    float age;

    TutorialDragHandEntityStateView Hand => field ??= GetInParents<TutorialDragHandEntityStateView>()!;
    /// <summary>
    /// The share of the way covered: by default 0 until 0.35 seconds, 0.5 at 0.8, and 1 from 1.25
    /// to the end of the round.
    /// </summary>
    float Way => Math.Clamp((age - restSeconds) / slideSeconds, 0, 1);

    protected override void OnTrigger() => age = 0;

    protected override void OnLateUpdate()
    {
        var wasOnTheWay = Way < 1;
        age = (age + Time.UnscaledDelta) % (slideSeconds + 2 * restSeconds);
        // Two hops peak at a quarter and three quarters of the way and touch down at its middle
        // and ends; zero hops give no lift. The lossy scale turns the height into world units.
        var hop = MathF.Abs(MathF.Sin(Way * hops * MathF.PI)) * hopHeight * Transform.LossyScale.Y;
        Transform.Position =
            Vector3.Lerp(Hand.From.Value, Hand.To.Value, Ease.InOutSine.Apply(Way)) + Vector3.UnitY * hop;
        // Clamping makes Way exactly 1 during the last rest, and the earlier value limits the
        // trigger to the frame of arrival.
        if (wasOnTheWay && Way == 1)
            arrived.Trigger();
    }
}
