namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Decides frame by frame where a list is: it follows the player, or springs to a target and holds it there.</summary>
public abstract class SpringScrollBehaviourBase : IScrollSnapPositionBehaviour
{
    readonly IScrollSnap model;
    readonly ISpringBehaviour<float> spring;
    readonly IScrollController controller;
    readonly float springEndThreshold;

    // The target is worked out in each frame, because the layout can change on the way.
    Func<float> target = static () => 0;
    bool isTargetClamped;
    float speedLimit;
    float velocity;

    protected SpringScrollBehaviourBase(
        IScrollSnap model,
        ISpringBehaviour<float> spring,
        IScrollController controller,
        float smoothTime,
        float springThreshold,
        float springEndThreshold
    )
    {
        (this.model, this.spring, this.controller) = (model, spring, controller);
        (MoveSmoothTime, SpringThreshold, this.springEndThreshold) = (smoothTime, springThreshold, springEndThreshold);
        controller.ScrollStarted += DragStart;
        controller.ScrollEnded += DragEnd;
    }

    public event Action<float>? PositionChanged;

    public ScrollSnapState State { get; private set; }
    public float MoveSmoothTime { get; set; }
    public float Velocity => velocity;
    public float AbsVelocity => spring.Abs(velocity);
    public float Position { get; private set; }
    public abstract int TargetedIndex { get; }

    /// <summary>The speed under which a fling ends, in a list that snaps.</summary>
    protected float SpringThreshold { get; }

    /// <summary>
    /// Whether the list keeps within its bounds, and rests while all of its content fits into the viewport.
    /// </summary>
    protected virtual bool IsConfined => true;

    public void DragStart() => State = ScrollSnapState.Dragging;

    public void DragEnd() => State = ScrollSnapState.Scrolling;

    public abstract void MoveTo(float index, float maxSpeed = 0);

    public abstract void JumpTo(float index);

    public abstract void MoveToPosition(float position, float maxSpeed = 0);

    public virtual void JumpToPosition(float position) => Lock(() => position, atOnce: IsConfined);

    public void DockToFirst() => Dock(last: false);

    public void DockToLast() => Dock(last: true);

    public virtual void RangeChanged(int first, int count) { }

    public abstract void Reset();

    public virtual void DoUpdate()
    {
        if (IsConfined && spring.GreaterThan(controller.ViewportSize, model.ContentSize))
            State = ScrollSnapState.Idle;

        switch (State)
        {
            case ScrollSnapState.Dragging or ScrollSnapState.Scrolling:
                velocity = controller.Velocity;
                SetPosition(controller.Position);
                break;
            case ScrollSnapState.Moving:
                Move();
                break;
            case ScrollSnapState.Locked:
            case ScrollSnapState.Docked when model.Count > 0:
                SetPosition(Aim());
                break;
        }
    }

    protected abstract float DockPosition(bool last);

    protected abstract void ForgetTarget();

    /// <summary>A speed of 0 is no limit, and an infinite one arrives in the first step.</summary>
    protected void Steer(Func<float> position, float maxSpeed, bool clamped)
    {
        (target, isTargetClamped, speedLimit, State) = (position, clamped, maxSpeed, ScrollSnapState.Moving);

        // An idle list may have sprung back from beyond its end since this behaviour last followed it.
        Position = controller.Position;
    }

    protected void Lock(Func<float> position, bool atOnce = true)
    {
        Hold(position, ScrollSnapState.Locked);
        if (atOnce)
            SetPosition(Aim());
    }

    protected void Stop()
    {
        State = ScrollSnapState.Idle;
        ForgetTarget();
    }

    protected void ResetTo(float position, float speed)
    {
        controller.Position = Position = ClampPosition(position);
        controller.Velocity = velocity = speed;
        Stop();
    }

    void Dock(bool last) => Hold(() => DockPosition(last), ScrollSnapState.Docked);

    void Hold(Func<float> position, ScrollSnapState state)
    {
        (target, isTargetClamped, State) = (position, true, state);
        controller.Velocity = velocity = spring.Zero;
    }

    float ClampPosition(float position) =>
        IsConfined && controller.HasBounds
            ? spring.Clamp(position, controller.MinPosition, controller.MaxPosition)
            : position;

    float Aim() => isTargetClamped ? ClampPosition(target()) : target();

    void Move()
    {
        var aim = Aim();
        SetPosition(
            speedLimit switch
            {
                float.PositiveInfinity => aim,
                > 0 => spring.SmoothDamp(Position, aim, ref velocity, MoveSmoothTime, speedLimit),
                _ => spring.SmoothDamp(Position, aim, ref velocity, MoveSmoothTime),
            }
        );
        if (spring.IsDistanceUnderThreshold(Position, aim, springEndThreshold))
        {
            Stop();
            velocity = spring.Zero;
        }
        (controller.Position, controller.Velocity) = (Position, velocity);
    }

    // Only the position is noted here. The view follows through the model's event.
    void SetPosition(float position)
    {
        Position = position;
        PositionChanged?.Invoke(position);
    }
}
