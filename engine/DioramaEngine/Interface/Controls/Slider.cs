using System.Numerics;

namespace DioramaEngine;

/// <summary>A value between two others. Its handle and its fill move within their parents' rectangles.</summary>
[ControlKind("Slider")]
public class Slider : Control, IPointerBeginDrag, IPointerDrag, IPointerEndDrag
{
    float value;

    public float Value
    {
        get => Limit(value);
        set => Set(value, tell: true);
    }

    public float Min
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public float Max
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = 1;

    public bool WholeNumbers { get; set; }

    /// <summary>Whether the slider runs from the bottom up, and not from left to right.</summary>
    public bool Vertical { get; set; }
    public RectTransform? Handle { get; set; }
    public RectTransform? Fill { get; set; }
    public SceneEvent<float> Changed { get; } = new();

    /// <summary>From 0 at <see cref="Min"/> to 1 at <see cref="Max"/>.</summary>
    [SceneIgnore]
    public float NormalizedValue
    {
        get => Max > Min ? (Value - Min) / (Max - Min) : 0;
        set => Value = float.Lerp(Min, Max, value);
    }

    int Axis => Vertical ? 1 : 0;

    public void SetSilently(float newValue) => Set(newValue, tell: false);

    public override void OnPointerDown(PointerEventData pointer)
    {
        base.OnPointerDown(pointer);
        MoveTo(pointer);
    }

    public virtual void OnBeginDrag(PointerEventData pointer) { }

    public virtual void OnDrag(PointerEventData pointer) => MoveTo(pointer);

    public virtual void OnEndDrag(PointerEventData pointer) { }

    protected override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    float Limit(float wanted) => Math.Max(Min, Math.Min(Max, WholeNumbers ? MathF.Round(wanted) : wanted));

    // While the slider sleeps it keeps the value as it was given, so a file may name the value before its limits.
    void Set(float wanted, bool tell)
    {
        var old = Value;
        value =
            float.IsNaN(wanted) ? Min
            : IsActiveAndEnabled ? Limit(wanted)
            : wanted;
        Show();
        if (tell && IsActiveAndEnabled && Value != old)
            Changed.Invoke(Value);
    }

    void MoveTo(PointerEventData pointer)
    {
        var track = (Handle ?? Fill)?.Parent as RectTransform ?? RectTransform;
        if (IsInteractable && track.Rect.Size[Axis] > 0)
            NormalizedValue = ((track.ScreenToLocal(pointer.Position) - track.Rect.Min) / track.Rect.Size)[Axis];
    }

    void Show()
    {
        Fill?.AnchorMax = At(Fill.AnchorMax);
        Handle?.AnchorMin = At(Handle.AnchorMin);
        Handle?.AnchorMax = At(Handle.AnchorMax);

        Vector2 At(Vector2 anchor) => anchor.WithElement(Axis, NormalizedValue);
    }
}
