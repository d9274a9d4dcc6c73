namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A view of an event without a value.</summary>
public abstract class TriggerView : ViewScenic, IView
{
    public int TriggerCount { get; private set; }

    public void Trigger()
    {
        TriggerCount++;
        OnTrigger();
    }

    public virtual void Clear() { }

    public virtual void UpdateValue() { }

    protected abstract void OnTrigger();
}

public sealed class TriggerViews : Views
{
    public List<TriggerView> Views { get; } = [];
    public int TriggerCount { get; private set; }

    public void Trigger()
    {
        TriggerCount++;
        foreach (var view in Views)
            EngineObject.Alive(view)?.Trigger();
    }

    public override void Clear()
    {
        foreach (var view in Views)
            EngineObject.Alive(view)?.Clear();
    }

    public override bool HasMissingViews() => Views.Exists(static view => EngineObject.Alive(view) is null);
}

public sealed class TriggerViewEventSound : TriggerView
{
    public EventSound EventSound
    {
        get => field = Found(field);
        set;
    }

    protected override void OnTrigger() => EventSound.OnTriggerEventSound();
}

/// <summary>Calls the methods that the scene file names: <c>triggered="Sparks:Play"</c>.</summary>
public sealed class TriggerViewEvent : TriggerView
{
    public SceneEvent Triggered { get; } = new();

    protected override void OnTrigger() => Triggered.Invoke();
}

/// <summary>Swells and shrinks back, as a counter does when a flight arrives.</summary>
public sealed class TriggerViewPop : TriggerView
{
    public float strength = 1.15f;
    public float seconds = 0.2f;

    Tween? popping;

    protected override void OnTrigger()
    {
        popping?.Kill(complete: true);
        if (IsActiveAndEnabled)
            popping = Tween
                .Scale(Transform, Transform.LocalScale * strength, seconds / 2)
                .SetEase(Ease.OutQuad)
                .SetLoops(2, LoopKind.Yoyo)
                .SetUnscaled();
    }

    protected override void OnDisable() => popping?.Kill(complete: true);
}

/// <summary>Lets the camera glide to a place, to a size, or to both.</summary>
public sealed class TriggerViewCameraMovement : TriggerView
{
    const float UsualPositionSmoothDamp = 0.3f;
    const float UsualSizeSmoothDamp = 0.5f;

    public bool UseTargetPosition;
    public Vector2 TargetPosition;
    public bool UseTargetSize;
    public float TargetSize;
    public bool UseCustomSmoothDamp;
    public float PositionSmoothDamp = UsualPositionSmoothDamp;
    public float SizeSmoothDamp = UsualSizeSmoothDamp;
    public bool CancelOnCounterMovement = true;

    protected override void OnTrigger()
    {
        var camera = Singletons.Camera;
        var (move, zoom) = UseCustomSmoothDamp
            ? (PositionSmoothDamp, SizeSmoothDamp)
            : (UsualPositionSmoothDamp, UsualSizeSmoothDamp);
        if (UseTargetPosition && UseTargetSize)
            camera.LerpToTargetWithSize(TargetPosition, TargetSize, null, CancelOnCounterMovement, move, zoom);
        else if (UseTargetPosition)
            camera.LerpToTarget(TargetPosition, null, CancelOnCounterMovement, move);
        else if (UseTargetSize)
            camera.LerpToOrthographicSize(TargetSize, null, CancelOnCounterMovement, zoom);
    }
}
