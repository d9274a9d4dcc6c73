using System.Numerics;

namespace DioramaEngine;

/// <summary>
/// Marks interface that lies over the world and only shows what happens there. The wheel zooms through it, except over
/// its lists.
/// </summary>
public sealed class WheelThrough : DioramaBehaviour;

/// <summary>Lets the player pan the camera on its object by dragging, and zoom it by the wheel or two fingers.</summary>
public sealed class TouchCamera : DioramaBehaviour
{
    const float DragThresholdShare = 10f / 720;
    const float ZoomPerNotch = 1.15f;
    const float ZoomRate = 16;
    const float GlideDamping = 5;
    const float VelocityRate = 20;
    const float RestingSpeed = 0.02f;

    readonly List<int> fingers = [];
    readonly List<RayHit> hits = [];
    Vector2 lastCenter;
    float lastSpan;
    Vector2 velocity;
    float? wantedZoom;
    Vector2 zoomPivot;

    /// <summary>The camera's orthographic size.</summary>
    [SceneIgnore]
    public float Zoom
    {
        get => Camera.OrthographicSize;
        set
        {
            wantedZoom = null;
            Camera.OrthographicSize = ClampZoom(value);
        }
    }

    public float MinZoom { get; set; } = 4;
    public float MaxZoom { get; set; } = 14;

    /// <summary>The part of the world that the view stays in. A view that is larger stays in its middle.</summary>
    public Rect? Bounds { get; set; }

    /// <summary>Whether fingers move it. Switching it off ends a drag at once, but not the glide after one.</summary>
    public bool InputEnabled
    {
        get;
        set
        {
            field = value;
            if (!value && fingers.Count > 0)
                LetGo();
        }
    } = true;

    public bool IsDragging { get; private set; }
    public bool IsPinching => fingers.Count > 1;

    Camera Camera => field ??= Get<Camera>() ?? throw new InvalidOperationException($"{SceneObject} has no camera.");

    /// <summary>Takes over a finger that went down at that pixel so many seconds ago, as if it had dragged all along.</summary>
    public void QuickInitDrag(Vector2 start, float time)
    {
        if (!InputEnabled || Touches.Count == 0)
            return;

        var touch = Touches.Get(0);
        fingers.Clear();
        fingers.Add(touch.FingerId);
        (lastCenter, IsDragging) = (start, true);
        velocity = time > 0 ? (start - touch.Position) / (Camera.PixelsPerUnit * time) : default;
    }

    /// <summary>Ends the glide after a drag, for code that moves the camera itself.</summary>
    public void StopMovement() => (velocity, wantedZoom) = (default, null);

    /// <summary>The nearest position at which the view lies within the bounds.</summary>
    public Vector3 Clamp(Vector3 position)
    {
        if (Bounds is not { } bounds)
            return position;

        var play = Vector2.Max(Vector2.Zero, (bounds.Size - Camera.VisibleArea.Size) / 2);
        return new(Vector2.Clamp(position.AsVector2(), bounds.Center - play, bounds.Center + play), position.Z);
    }

    protected override void OnUpdate()
    {
        if (InputEnabled)
            FollowFingers();
        ReadWheel();
        if (fingers.Count == 0)
            Glide();
        ApproachWantedZoom();
        Camera.OrthographicSize = ClampZoom(Zoom);
        Transform.Position = Clamp(Transform.Position);
    }

    protected override void OnDisable() => LetGo();

    static bool IsOverInterface(Vector2 point) => EventSystem.Current.IsOverInterface(point);

    // Below a display may lie a menu, which keeps the wheel from the world.
    bool IsWheelTaken(Vector2 point) =>
        EventSystem
            .Current.RayCast(point, hits)
            .Exists(static hit =>
                hit.IsInterface
                && (
                    hit.Target.GetInParents<WheelThrough>() is null || hit.Target.GetInParents<ScrollRect>() is not null
                )
            );

    float ClampZoom(float zoom) => Math.Clamp(zoom, MinZoom, Math.Max(MinZoom, MaxZoom));

    void LetGo()
    {
        fingers.Clear();
        IsDragging = false;
        StopMovement();
    }

    void FollowFingers()
    {
        if (Measure() is var (center, span) && fingers.Count > 0)
            Drag(center, span);

        var changed = false;
        foreach (var touch in Touches.All)
        {
            if (touch.IsOver)
            {
                changed |= fingers.Remove(touch.FingerId);
            }
            else if (
                touch.Phase == TouchPhase.Began
                && fingers.Count < 2
                && !fingers.Contains(touch.FingerId)
                && !IsOverInterface(touch.Position)
            )
            {
                fingers.Add(touch.FingerId);
                (changed, velocity) = (true, default);
            }
        }

        // The middle of the fingers jumps when one comes or goes; the camera must not.
        if (changed)
            (lastCenter, lastSpan) = Measure();
        IsDragging &= fingers.Count > 0;
    }

    (Vector2 Center, float Span) Measure()
    {
        Span<Vector2> places = stackalloc Vector2[2];
        var count = 0;
        foreach (var touch in Touches.All)
        {
            if (fingers.Contains(touch.FingerId))
                places[count++] = touch.Position;
        }
        if (count == 0)
            fingers.Clear();
        return count == 2 ? ((places[0] + places[1]) / 2, Vector2.Distance(places[0], places[1])) : (places[0], 0);
    }

    void Drag(Vector2 center, float span)
    {
        IsDragging |= IsPinching || Vector2.Distance(center, lastCenter) > DragThresholdShare * Screen.Height;
        if (!IsDragging)
            return;

        var shift = Camera.ToWorld(lastCenter) - Camera.ToWorld(center);
        Transform.Position += shift;
        if (Time.UnscaledDelta > 0)
            velocity = Vector2.Lerp(velocity, shift.AsVector2() / Time.UnscaledDelta, ShareAt(VelocityRate));
        if (span > 0 && lastSpan > 0)
            ZoomAround(center, Zoom * lastSpan / span);
        (lastCenter, lastSpan) = (center, span);
    }

    void ReadWheel()
    {
        if (Touches.Wheel.Y == 0 || IsWheelTaken(Touches.Pointer))
            return;

        wantedZoom = ClampZoom((wantedZoom ?? Zoom) * MathF.Pow(ZoomPerNotch, -Touches.Wheel.Y));
        zoomPivot = Touches.Pointer;
    }

    void Glide()
    {
        if (velocity.Length() < RestingSpeed)
            return;

        Transform.Position += new Vector3(velocity * Time.UnscaledDelta, 0);
        velocity *= 1 - ShareAt(GlideDamping);
    }

    void ApproachWantedZoom()
    {
        if (wantedZoom is not { } wanted)
            return;

        var arrives = MathF.Abs(wanted - Zoom) < wanted / 1000;
        ZoomAround(zoomPivot, arrives ? wanted : float.Lerp(Zoom, wanted, ShareAt(ZoomRate)));
        if (arrives)
            wantedZoom = null;
    }

    void ZoomAround(Vector2 pixel, float zoom)
    {
        var held = Camera.ToWorld(pixel);
        Camera.OrthographicSize = ClampZoom(zoom);
        Transform.Position += held - Camera.ToWorld(pixel);
    }

    // The share of a gap that closes in this frame, whatever the frame rate.
    static float ShareAt(float rate) => 1 - MathF.Exp(-rate * Time.UnscaledDelta);
}
