using System.Numerics;

namespace DioramaEngine;

[ControlKind("button")]
public class Button : Control, IPointerClick
{
    /// <summary>In scene files this is "click".</summary>
    [SceneField("click")]
    public SceneEvent Clicked { get; } = new();

    /// <summary>
    /// Whether a request runs. The button then shows three dots in place of its content and takes no click.
    /// </summary>
    public bool IsWaiting { get; set; }

    /// <summary>Whether the button pulses to draw the player's eye.</summary>
    public bool IsGuided { get; set; }

    /// <summary>Whether the button only leaves its window. A game may keep it free while others are locked.</summary>
    public bool IsCancel { get; set; }

    public override bool IsInteractable => base.IsInteractable && !IsWaiting;

    private protected override float Glow => base.Glow + (IsGuided ? 0.2f * Pulse : 0);

    static float Pulse => (1 + MathF.Sin(Time.UnscaledNow * MathF.Tau * 0.9f)) / 2;

    public virtual void OnPointerClick(PointerEventData pointer)
    {
        if (IsActiveAndEnabled && IsInteractable)
            Clicked.Invoke();
        else
            RefuseIfOff();
    }

    internal override void Prepare(ref Painter painter)
    {
        base.Prepare(ref painter);
        if (IsGuided)
            painter.Move(1 + 0.05f * Pulse);
    }

    internal override void PrepareChildren(ref Painter painter) => painter.Alpha *= IsWaiting ? 0 : 1;

    protected internal override void PaintOver(in Painter painter)
    {
        for (var i = -1; IsWaiting && i <= 1; i++)
        {
            var lift = Math.Max(0, MathF.Sin((Time.UnscaledNow * 1.2f - i * 0.16f) * MathF.Tau));
            var dot = Rect.Around(painter.Rect.Center + new Vector2(i * 18, 2 + 5 * lift), new(13));
            painter.Draw(Sprites.Find("ui/bar/grey"), dot, painter.Pack(Color.White));
            painter.Draw(Sprites.Find("ui/bar/grey"), dot, Color.White.WithAlpha(painter.Alpha).ToAdditive());
        }
    }
}
