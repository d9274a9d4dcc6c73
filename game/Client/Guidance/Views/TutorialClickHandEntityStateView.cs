using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Rests on its target's edge, turned and mirrored so that it stays on the screen.</summary>
public sealed class TutorialClickHandEntityStateView
    : TutorialHandEntityStateViewBase,
        ITutorialClickHandTargetStateListener
{
    const float SignShare = 0.32f;
    const float UnitsInside = 8;
    const float SignWidth = 90;
    const float PortraitWidth = 110;
    const float PortraitHeight = 80;
    const float CardHeight = 120;
    const float ButtonHeight = 60;

    /// <summary>
    /// The hole of the mask is at least this many times as large as the target, so that some of its surroundings can be
    /// seen.
    /// </summary>
    const float MaskMargin = 1.3f;

    protected override Vector3 WorldSpaceScale => new(0.025f, 0.025f, 1);

    public void TutorialClickHandTargetChanged(ButtonEntityId newValue)
    {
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
        hand.Position = PlaceOf(EdgeOf(target, right: 1, up: 1), target, Canvas, target.WorldPosition.Z);
        var (overTop, overRight) = FindOverhang();
        var side = overRight ? -1 : 1;
        hand.Position = PlaceOf(EdgeOf(target, side, overTop ? -1 : 1), target, Canvas, target.WorldPosition.Z);
        hand.LocalScale = new Vector3(side, 1, 1) * Size;
        hand.LocalEulerAngles = overTop ? side * HandRotationTopScreenBorder : default;
        MaskTransform?.Position = PlaceOf(target, Canvas, target.WorldPosition.Z);
        MaskTransform?.LocalScale = new Vector3(side, 1, 1) * (MaskScaleOf(target) / Size);
    }

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener) =>
        listener.ReplaceTutorialClickHandTargetStateListener(identifier, this);

    /// <summary>
    /// On the middle of a button, the hand would cover its text. It touches a sign at its rim, a card beside the button at
    /// its lower end, and a portrait at its upper edge, clear of its neighbours.
    /// </summary>
    static Vector3 EdgeOf(IInteractableUI target, int right, int up)
    {
        if (target is BuildingViewBehaviour building)
            return building.UpperRight;
        if (target is not IHeldInteractableUI { Transform: RectTransform area })
            return target.WorldPosition;

        var size = area.Rect.Size;
        var aside = size switch
        {
            { X: < SignWidth } => size * SignShare,
            { X: < PortraitWidth, Y: > PortraitHeight } => new(0, size.Y / 2 - UnitsInside),
            { Y: > CardHeight } => new(size.X / 2 - 3 * UnitsInside, (ButtonHeight - size.Y) / 2),
            _ => new(size.X / 2 - UnitsInside, 0),
        };
        return area.ToWorld(new(area.Rect.Center + aside * new Vector2(right, up), 0));
    }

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

        var corner = Camera.Main?.ToScreen(hand.Parent!.ToWorld(hand.LocalPosition + new Vector3(hand.Rect.Max, 0)));
        return (corner?.Y > Screen.Height, corner?.X > Screen.Width);
    }
}
