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

/// <summary>
/// Moves a list of equal elements. It aims at the start of an index, which may be fractional.
/// </summary>
public sealed class ScrollableSpringScrollBehaviour : SpringScrollBehaviourBase
{
    const float NoTarget = -1;

    readonly IPositionScrollSnap model;
    float moveTarget;

    public ScrollableSpringScrollBehaviour(
        IConfigurableBehaviourScrollSnap model,
        ISpringBehaviour<float> spring,
        IScrollController controller,
        float smoothTime,
        float springThreshold,
        float springEndThreshold
    )
        : base(model, spring, controller, smoothTime, springThreshold, springEndThreshold)
    {
        this.model = model;
        model.ScrollBehaviour = this;
    }

    public override int TargetedIndex =>
        State == ScrollSnapState.Moving && moveTarget != NoTarget ? (int)MathF.Round(moveTarget) : model.CentralIndex;

    public override void MoveTo(float index, float maxSpeed = 0) => Steer(Target(index), maxSpeed, clamped: true);

    public override void JumpTo(float index) => Lock(Target(index));

    public override void MoveToPosition(float position, float maxSpeed = 0) =>
        Steer(() => position, maxSpeed, clamped: false);

    public override void Reset() => ResetTo(0, 0);

    public override void RangeChanged(int first, int count)
    {
        if ((State == ScrollSnapState.Moving && moveTarget < first) || moveTarget >= first + count)
            Stop();
    }

    protected override float DockPosition(bool last) => last ? model.ContentSize : 0;

    protected override void ForgetTarget() => moveTarget = NoTarget;

    Func<float> Target(float index)
    {
        moveTarget = index;
        return () => model.GetPositionForIndex(index);
    }
}

/// <summary>Moves a list to the middle of an element, or jumps to its start.</summary>
public class ScrollableSpringScrollBehaviour<TElement> : SpringScrollBehaviourBase, IScrollSnapBehaviour<TElement>
    where TElement : class, IScrollSnapElementInternal
{
    TElement? moveTarget;

    public ScrollableSpringScrollBehaviour(
        IConfigurableBehaviourScrollSnap<TElement> model,
        ISpringBehaviour<float> spring,
        IScrollController controller,
        float smoothTime,
        float springThreshold,
        float springEndThreshold
    )
        : base(model, spring, controller, smoothTime, springThreshold, springEndThreshold)
    {
        (Model, SpringBehaviour) = (model, spring);
        model.ScrollBehaviour = this;
    }

    public TElement? TargetedElement => (State == ScrollSnapState.Moving ? moveTarget : null) ?? Model.CentralElement;
    public override int TargetedIndex => Array.IndexOf(Model.AllElements, TargetedElement);

    protected IScrollSnap<TElement> Model { get; }
    protected ISpringBehaviour<float> SpringBehaviour { get; }

    public void ElementClicked(TElement element) => Model.MoveTo(element);

    public override void MoveTo(float index, float maxSpeed = 0) => MoveTo(Nearest(index), maxSpeed);

    /// <summary>Moves to an element. Here the speed has no limit, whatever is asked for.</summary>
    public void MoveTo(TElement element, float maxSpeed = 0)
    {
        moveTarget = element;
        Steer(() => SpringBehaviour.AddHalf(element.Position, element.Size), maxSpeed: 0, clamped: true);
    }

    /// <summary>Moves to a position in the next step, without smoothing.</summary>
    public override void MoveToPosition(float position, float maxSpeed = 0)
    {
        ForgetTarget();
        Steer(() => position, float.PositiveInfinity, clamped: false);
    }

    public override void JumpToPosition(float position)
    {
        ForgetTarget();
        base.JumpToPosition(position);
    }

    /// <summary>Forgets where the list was heading. The list stays where it was.</summary>
    public override void Reset() => ResetTo(Position, Velocity);

    public override void JumpTo(float index) => JumpTo(Nearest(index));

    public void JumpTo(TElement element)
    {
        moveTarget = element;
        Lock(() => element.Position);
    }

    public void ElementRemoved(TElement element)
    {
        if (element == moveTarget && State is ScrollSnapState.Moving or ScrollSnapState.Locked)
            Stop();
    }

    protected override float DockPosition(bool last) => Model.GetElement(last ? Model.Count - 1 : 0).Position;

    protected override void ForgetTarget() => moveTarget = null;

    TElement Nearest(float index) => Model.GetElement((int)MathF.Round(index));
}

/// <summary>
/// Moves a list that snaps. It also settles on the central element when a fling has slowed down, even if that is beyond
/// the bounds.
/// </summary>
public sealed class ScrollableSpringScrollSnapBehaviour<TElement>(
    IConfigurableBehaviourScrollSnap<TElement> model,
    ISpringBehaviour<float> spring,
    IScrollController controller,
    float smoothTime,
    float springThreshold,
    float springEndThreshold
)
    : ScrollableSpringScrollBehaviour<TElement>(
        model,
        spring,
        controller,
        smoothTime,
        springThreshold,
        springEndThreshold
    )
    where TElement : class, IScrollSnapElementInternal
{
    protected override bool IsConfined => false;

    public override void DoUpdate()
    {
        base.DoUpdate();
        if (State != ScrollSnapState.Scrolling || !SpringBehaviour.IsUnderThreshold(Velocity, SpringThreshold))
            return;
        Stop();
        Model.MoveToCurrent();
    }
}
