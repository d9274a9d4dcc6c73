using System.Numerics;

namespace DioramaEngine;

public enum ScrollMovement
{
    /// <summary>It can be pulled past its ends and springs back.</summary>
    Elastic,
    Clamped,
    Unrestricted,
}

/// <summary>Moves its content within a viewport, by drag and by wheel.</summary>
[OwnObject, ControlKind("ScrollRect")]
public class ScrollRect : InterfaceElement, IMeasured, IPointerBeginDrag, IPointerDrag, IPointerEndDrag, IPointerScroll
{
    const float SpringRate = 14;
    const float DragRate = 25;
    const float WheelRate = 20;
    const float RestingSpeed = 2;
    const float FlyingSpeed = 150;
    const float ThumbWidth = 5;

    // The greatest height that a list asks for. One that fills a pop-up must not make it grow past the screen.
    const float MostWantedHeight = 400;

    Vector2 grabbedAt;
    Vector2 contentAtGrab;
    Vector2 lastPosition;
    Vector2 lastNormalized = new(float.NaN);
    Vector2 wheelLeft;
    bool isFlung;

    /// <summary>Raised when a drag, the wheel or a request to show a place takes the content over.</summary>
    public event Action? Grabbed;

    public RectTransform? Content { get; set; }

    /// <summary>
    /// The rectangle through which the content is seen. Unless it is set, that is the scroll rect's own.
    /// </summary>
    public RectTransform Viewport
    {
        get => field ?? RectTransform;
        set;
    }

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public ScrollMovement Movement { get; set; }
    public bool Inertia { get; set; } = true;

    /// <summary>The share of its speed that is left after one second.</summary>
    public float DecelerationRate { get; set; } = 0.135f;

    /// <summary>Units for each notch of the wheel.</summary>
    public float WheelStep { get; set; } = 90;

    /// <summary>The thin mark that shows which part is in view.</summary>
    public Color ThumbColor { get; set; } = Color.Clear;

    /// <summary>The speed of the content, in units a second.</summary>
    [SceneIgnore]
    public Vector2 Velocity { get; set; }
    public bool IsDragging { get; private set; }
    public bool IsWheeling => wheelLeft != Vector2.Zero;

    /// <summary>Tells the new <see cref="NormalizedPosition"/>.</summary>
    public SceneEvent<Vector2> Changed { get; } = new();

    /// <summary>0 shows the left or lower end, 1 the right or upper one.</summary>
    [SceneIgnore]
    public Vector2 NormalizedPosition
    {
        get
        {
            var (view, content) = Bounds();
            var slack = content.Size - view.Size;
            var share = (view.Min - content.Min) / slack;
            return new(slack.X > 0.01f ? share.X : 0, slack.Y > 0.01f ? share.Y : 1);
        }
        set
        {
            var (view, content) = Bounds();
            StopMovement();
            Content?.AnchoredPosition += (view.Min - value * (content.Size - view.Size) - content.Min) * Axes;
            Grabbed?.Invoke();
        }
    }

    internal override bool CatchesRays => true;

    // With a height of "auto" it is as large as its content, up to its limit.
    bool IMeasured.HasSize => true;
    Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    public void StopMovement() => (Velocity, wheelLeft, isFlung) = (default, default, false);

    /// <summary>Moves the content just so far that the item is in view.</summary>
    public void ScrollTo(RectTransform item)
    {
        var (view, place) = (Viewport.Rect, InViewport(item));
        StopMovement();
        Content?.AnchoredPosition +=
            (Vector2.Max(view.Min - place.Min, default) + Vector2.Min(view.Max - place.Max, default)) * Axes;
        Grabbed?.Invoke();
    }

    public virtual void OnBeginDrag(PointerEventData pointer)
    {
        // A drag across its direction belongs to the list around it.
        var way = Vector2.Abs(pointer.Position - pointer.PressPosition);
        if (!(way.X > way.Y ? Horizontal : Vertical) && Transform.Parent?.GetInParents<ScrollRect>() is { } outer)
        {
            EventSystem.HandOver(pointer, outer.SceneObject);
            return;
        }
        if (Content is null)
            return;
        StopMovement();
        (IsDragging, grabbedAt) = (true, Viewport.ScreenToLocal(pointer.Position));
        contentAtGrab = lastPosition = Content.AnchoredPosition;
        Grabbed?.Invoke();
    }

    public virtual void OnDrag(PointerEventData pointer)
    {
        if (!IsDragging || Content is null)
            return;

        Content.AnchoredPosition = contentAtGrab + (Viewport.ScreenToLocal(pointer.Position) - grabbedAt) * Axes;
        var back = WayBack();
        var room = Vector2.Max(Viewport.Rect.Size, Vector2.One);
        var given =
            Movement == ScrollMovement.Elastic ? back / (new Vector2(2) + Vector2.Abs(back) * 2 / room) : default;
        Content.AnchoredPosition += back - given;
    }

    public virtual void OnEndDrag(PointerEventData pointer)
    {
        // With long frames, the whole of a quick throw can lie in the frame of its release.
        if (IsDragging && Alive(Content) is { } content && content.AnchoredPosition != lastPosition)
            MeasureDrag(content, Time.UnscaledDelta);
        (isFlung, IsDragging) = (IsDragging, false);
    }

    public virtual void OnScroll(PointerEventData pointer)
    {
        var notches = pointer.ScrollDelta;
        Velocity = default;
        wheelLeft += (Vertical ? new(notches.X, -notches.Y) : new Vector2(notches.X + notches.Y, 0)) * Axes * WheelStep;
        Grabbed?.Invoke();
    }

    /// <summary>A press ends a throw. True if the items were still too fast to be aimed at.</summary>
    internal bool Catch()
    {
        if (!isFlung)
            return false;
        var speed = Velocity.Length();
        (Velocity, isFlung) = (default, false);
        return speed > FlyingSpeed;
    }

    float IMeasured.MeasureWidth() => Content?.WantedWidth() ?? 0;

    float IMeasured.MeasureHeight(float width) =>
        Math.Min(
            Content?.WantedHeight(Horizontal ? Content.WantedWidth() : width) ?? 0,
            RectTransform.Height.Kind == LengthKind.Fill ? MostWantedHeight : float.MaxValue
        );

    protected internal override void PaintOver(in Painter painter)
    {
        if (ThumbColor.A <= 0)
            return;

        var (view, content) = Bounds();
        var (along, track) = (Vertical ? 1 : 0, painter.Rect);
        if (content.Size[along] <= view.Size[along] + 1)
            return;
        var length = Math.Max(24, track.Size[along] * view.Size[along] / content.Size[along]);
        var start = track.Min[along] + (track.Size[along] - length) * Math.Clamp(NormalizedPosition[along], 0, 1);
        var thumb = Vertical
            ? new Rect(track.XMax + 4, start, ThumbWidth, length)
            : new Rect(start, track.YMin - 4 - ThumbWidth, length, ThumbWidth);
        painter.Draw(Sprites.Find("ui/bar/grey"), thumb, painter.Pack(ThumbColor));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        IsDragging = false;
        StopMovement();
    }

    protected override void OnLateUpdate()
    {
        if (Alive(Content) is not { } content || Time.UnscaledDelta is not (> 0 and var seconds))
            return;

        if (IsDragging)
            MeasureDrag(content, seconds);
        else
            Glide(content, seconds);
        lastPosition = content.AnchoredPosition;

        if (NormalizedPosition is var now && now != lastNormalized)
            Changed.Invoke(lastNormalized = now);
    }

    void MeasureDrag(RectTransform content, float seconds)
    {
        if (seconds > 0)
            Velocity = Vector2.Lerp(
                Velocity,
                (content.AnchoredPosition - lastPosition) / seconds,
                1 - MathF.Exp(-DragRate * seconds)
            );
    }

    void Glide(RectTransform content, float seconds)
    {
        Velocity *= Axes * (Inertia && Velocity.Length() > RestingSpeed ? MathF.Pow(DecelerationRate, seconds) : 0);
        var wheelStep = Approach(wheelLeft, WheelRate, seconds);
        wheelLeft -= wheelStep;
        content.AnchoredPosition += Velocity * seconds + wheelStep;

        var back = WayBack();
        if (back == Vector2.Zero)
            return;
        var springs = Movement == ScrollMovement.Elastic && wheelStep == Vector2.Zero;
        content.AnchoredPosition += springs ? Approach(back, SpringRate, seconds) : back;
        wheelLeft = default;
        var brake = springs ? MathF.Exp(-2 * SpringRate * seconds) : 0;
        Velocity *= new Vector2(back.X == 0 ? 1 : brake, back.Y == 0 ? 1 : brake);
    }

    static Vector2 Approach(Vector2 way, float rate, float seconds) =>
        way.Length() < 0.5f ? way : way * (1 - MathF.Exp(-rate * seconds));

    /// <summary>How far the content must move to leave no gap in the viewport.</summary>
    Vector2 WayBack()
    {
        var (view, content) = Bounds();
        var back = (Vector2.Min(view.Min - content.Min, default) + Vector2.Max(view.Max - content.Max, default)) * Axes;
        return Movement == ScrollMovement.Unrestricted || back.Length() < 0.01f ? default : back;
    }

    // Content that is smaller than the viewport counts as just as large, grown away from its pivot.
    (Rect View, Rect Content) Bounds()
    {
        var view = Viewport.Rect;
        if (Alive(Content) is not { } content)
            return (view, view);
        var place = InViewport(content);
        var lacking = Vector2.Max(view.Size - place.Size, default);
        return (view, new(place.Min - lacking * content.Pivot, place.Size + lacking));
    }

    Rect InViewport(RectTransform item)
    {
        var place = item.Rect;
        for (Transform? at = item; at is not null && at != Viewport; at = at.Parent)
            place = new(
                place.Min * at.LocalScale.AsVector2() + at.LocalPosition.AsVector2(),
                place.Size * at.LocalScale.AsVector2()
            );
        return place;
    }
}
