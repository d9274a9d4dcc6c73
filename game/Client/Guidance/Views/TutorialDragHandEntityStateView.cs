using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells its views from where to where it is to slide.</summary>
public sealed class TutorialDragHandEntityStateView : TutorialHandEntityStateViewBase, IFromToAnimateStateListener
{
    const float Depth = 10;

    /// <summary>How far the hand reaches into the place that it shows from below.</summary>
    const float UnitsInside = 8;

    public bool RotateWhenBothPointsAreOnTopScreenBorder;
    public RenderMode renderMode;
    public Vector3Views From = new();
    public Vector3Views To = new();
    public TriggerViews Restart = new();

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
        if (IsFadingOut || ControlOf(newFrom) is not { } start || ControlOf(newTo) is not { } end)
            return;

        (fromUI, ReferenceInteractableUI) = (start, end);
        if (!start.IsDestroyed)
            UITextViews.Value = Caption(start.DragHandText);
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
        From.Value = PlaceOf(start, Destination, end.WorldPosition.Z) with { Z = Depth };
        To.Value = PlaceOf(end, Destination, end.WorldPosition.Z) with { Z = Depth };
        if (IsInWorld || end is not IHeldInteractableUI { Transform: RectTransform area } || To.Value.Y <= From.Value.Y)
            return;

        // The hand comes from below and stays there, or it would cover what stands on the place that it shows.
        var edge = area.ToWorld(new(area.Rect.Center.X, area.Rect.YMin + UnitsInside, 0));
        To.Value = PlaceOf(edge, end, Destination, end.WorldPosition.Z) with { Z = Depth };
        TutorialHandTransform.LocalEulerAngles = HandRotationTopScreenBorder;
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
