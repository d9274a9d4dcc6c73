/*
 * Moves a list by writing to its IScrollController, and reports each new position. DoUpdate first
 * corrects the state from what the controller shows, then springs towards the target, holds it, or
 * follows the player. Commands store a target function and a state; a jump or a dock also puts the
 * list there at once, while a move advances with each DoUpdate. The subclasses turn an index or an
 * element into a position and remember it as moveTarget. Their constructors set them as the
 * model's ScrollBehaviour, and drags arrive through the controller's events.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Decides frame by frame where a list is: it follows the player, or springs to a target and holds it there.</summary>
public abstract class SpringScrollBehaviourBase : IScrollSnapPositionBehaviour
{
    readonly IScrollSnap model;
    readonly ISpringBehaviour<float> spring;
    readonly IScrollController controller;
    readonly float springEndThreshold;

    // Asked in each frame, because the layout can change on the way.
    Func<float> target = static () => 0;
    /// <summary>
    /// 0 or less means no limit.
    /// </summary>
    float speedLimit;
    /// <summary>
    /// Filled from the controller while following, and kept by Steer, so a move that starts during
    /// a fling goes on from its speed.
    /// </summary>
    float velocity;

    protected SpringScrollBehaviourBase(
        IScrollSnap model,
        ISpringBehaviour<float> spring,
        IScrollController controller,
        float smoothTime,
        float springEndThreshold
    )
    {
        (this.model, this.spring, this.controller) = (model, spring, controller);
        (MoveSmoothTime, this.springEndThreshold) = (smoothTime, springEndThreshold);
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

    public void DragStart() => State = ScrollSnapState.Dragging;

    public void DragEnd() => State = ScrollSnapState.Scrolling;

    public abstract void MoveTo(float index, float maxSpeed = 0);

    public abstract void JumpTo(float index);

    public void MoveToPosition(float position, float maxSpeed = 0)
    {
        ForgetTarget();
        Steer(() => position, maxSpeed);
    }

    public void JumpToPosition(float position)
    {
        ForgetTarget();
        Hold(() => position, ScrollSnapState.Locked);
    }

    public void DockToFirst() => Dock(last: false);

    public void DockToLast() => Dock(last: true);

    public virtual void RangeChanged(int first, int count) { }

    public void Reset()
    {
        Stop();
        Put(controller.MinPosition);
    }

    public virtual void DoUpdate()
    {
        // In these states Position is where this class last put or found the list. Put at 200 and
        // now at 230, it was moved by something else, so the target lets go; gaps up to 0.5 are
        // ignored.
        var isSteering = State is ScrollSnapState.Moving or ScrollSnapState.Locked or ScrollSnapState.Docked;
        // Content that fits has nowhere to go, so the list rests. A dock is spared, so that it
        // still holds when the content grows.
        if (controller.ViewportSize > model.ContentSize && State != ScrollSnapState.Docked)
            State = ScrollSnapState.Idle;
        // The wheel moves the list without a drag.
        else if (isSteering && Math.Abs(controller.Position - Position) > 0.5f)
            State = ScrollSnapState.Scrolling;

        if (State == ScrollSnapState.Moving)
            Move();
        // Only when it has to, because putting it there would swallow a turn of the wheel.
        else if (State is ScrollSnapState.Locked or ScrollSnapState.Docked && Math.Abs(Aim() - Position) > 0.05f)
            Put(Aim());
        else
            Follow();
    }

    protected abstract float DockPosition(bool last);

    protected abstract void ForgetTarget();

    protected void Steer(Func<float> position, float maxSpeed)
    {
        (target, speedLimit, State) = (position, maxSpeed, ScrollSnapState.Moving);
        // Read from the controller, so the spring starts where the list really is and the next
        // DoUpdate does not take an old difference for a turn of the wheel.
        Position = controller.Position;
    }

    protected void Hold(Func<float> position, ScrollSnapState state)
    {
        (target, State, velocity) = (position, state, 0);
        Put(Aim());
    }

    protected void Stop()
    {
        (State, velocity) = (ScrollSnapState.Idle, 0);
        ForgetTarget();
    }

    void Dock(bool last)
    {
        ForgetTarget();
        // An empty list stays where it is; as the count is asked again in each frame, it docks
        // once it has elements.
        Hold(() => model.Count == 0 ? Position : DockPosition(last), ScrollSnapState.Docked);
    }

    /// <summary>
    /// Bounds win over the target: with positions from 0 to 700, a target of 900 gives 700.
    /// </summary>
    float Aim() =>
        controller.HasBounds ? spring.Clamp(target(), controller.MinPosition, controller.MaxPosition) : target();

    void Move()
    {
        var aim = Aim();
        var next =
            speedLimit > 0
                ? spring.SmoothDamp(Position, aim, ref velocity, MoveSmoothTime, speedLimit)
                : spring.SmoothDamp(Position, aim, ref velocity, MoveSmoothTime);
        if (spring.IsDistanceUnderThreshold(next, aim, springEndThreshold))
        {
            // The list lands exactly on its aim. Stop comes before Put, so a PositionChanged
            // listener already finds the state Idle, and a move that it starts is not cancelled
            // here.
            next = aim;
            Stop();
        }
        Put(next);
    }

    void Follow()
    {
        velocity = controller.Velocity;
        Tell(controller.Position);
    }

    void Put(float position) => Tell(controller.Position = position);

    void Tell(float position)
    {
        if (position == Position)
            return;
        // Written before the event, so listeners that read Position get the new value.
        Position = position;
        PositionChanged?.Invoke(position);
    }
}

/// <summary>Aims at the start of an index, which may be fractional. One outside the list means its nearest end.</summary>
public sealed class ScrollableSpringScrollBehaviour : SpringScrollBehaviourBase
{
    readonly IPositionScrollSnap model;
    float? moveTarget;

    public ScrollableSpringScrollBehaviour(
        IConfigurableBehaviourScrollSnap model,
        ISpringBehaviour<float> spring,
        IScrollController controller,
        float smoothTime,
        float springEndThreshold
    )
        : base(model, spring, controller, smoothTime, springEndThreshold)
    {
        this.model = model;
        model.ScrollBehaviour = this;
    }

    /// <summary>
    /// MathF.Round takes halves to the even number: a target of 2.5 counts as 2, one of 3.5 as 4.
    /// </summary>
    public override int TargetedIndex =>
        State == ScrollSnapState.Moving && moveTarget is { } index ? (int)MathF.Round(index) : model.CentralIndex;

    public override void MoveTo(float index, float maxSpeed = 0)
    {
        if (model.Count > 0)
            Steer(Target(index), maxSpeed);
    }

    public override void JumpTo(float index)
    {
        if (model.Count > 0)
            Hold(Target(index), ScrollSnapState.Locked);
    }

    public override void RangeChanged(int first, int count)
    {
        // Comparisons with null are false, so without a target nothing stops. With first 0 and
        // count 5, a target of 5 stops and one of 4 goes on.
        if (moveTarget < first || moveTarget >= first + count)
            Stop();
    }

    /// <summary>
    /// Where the controller has bounds, Aim lowers the content's end to MaxPosition.
    /// </summary>
    protected override float DockPosition(bool last) => last ? model.ContentSize : 0;

    protected override void ForgetTarget() => moveTarget = null;

    Func<float> Target(float index)
    {
        // Needs at least one element, as Math.Clamp throws if its upper end is -1; MoveTo and
        // JumpTo check this.
        var inList = Math.Clamp(index, 0, model.Count - 1);
        moveTarget = inList;
        return () => model.GetPositionForIndex(inList);
    }
}

/// <summary>Moves to the middle of an element, and jumps to its start.</summary>
public class ScrollableSpringScrollBehaviour<TElement> : SpringScrollBehaviourBase, IScrollSnapBehaviour<TElement>
    where TElement : class, IScrollSnapElementInternal
{
    TElement? moveTarget;

    public ScrollableSpringScrollBehaviour(
        IConfigurableBehaviourScrollSnap<TElement> model,
        ISpringBehaviour<float> spring,
        IScrollController controller,
        float smoothTime,
        float springEndThreshold
    )
        : base(model, spring, controller, smoothTime, springEndThreshold)
    {
        (Model, SpringBehaviour) = (model, spring);
        model.ScrollBehaviour = this;
    }

    /// <summary>
    /// A move to a bare position has no element, so the central one stands in, as it does in states
    /// other than Moving.
    /// </summary>
    public TElement? TargetedElement => (State == ScrollSnapState.Moving ? moveTarget : null) ?? Model.CentralElement;
    public override int TargetedIndex => Array.IndexOf(Model.AllElements, TargetedElement);

    protected IScrollSnap<TElement> Model { get; }
    protected ISpringBehaviour<float> SpringBehaviour { get; }

    public void ElementClicked(TElement element) => Model.MoveTo(element);

    public override void MoveTo(float index, float maxSpeed = 0) => MoveTo(Nearest(index), maxSpeed);

    public void MoveTo(TElement element, float maxSpeed = 0)
    {
        moveTarget = element;
        // Read again in each frame of the move: at 110 with a size of 50 the aim is 135, and it
        // shifts when the element grows.
        Steer(() => SpringBehaviour.AddHalf(element.Position, element.Size), maxSpeed);
    }

    public override void JumpTo(float index) => JumpTo(Nearest(index));

    public void JumpTo(TElement element)
    {
        moveTarget = element;
        Hold(() => element.Position, ScrollSnapState.Locked);
    }

    public void ElementRemoved(TElement element)
    {
        // Otherwise the target function would go on aiming at an element that has left the list.
        if (element == moveTarget && State is ScrollSnapState.Moving or ScrollSnapState.Locked)
            Stop();
    }

    /// <summary>
    /// Dock's function checks the count first, so there is an element to ask for.
    /// </summary>
    protected override float DockPosition(bool last) => Model.GetElement(last ? Model.Count - 1 : 0).Position;

    protected override void ForgetTarget() => moveTarget = null;

    TElement Nearest(float index) => Model.GetElement((int)MathF.Round(index));
}

/// <summary>Also settles on the central element when a fling has slowed down.</summary>
public sealed class ScrollableSpringScrollSnapBehaviour<TElement>(
    IConfigurableBehaviourScrollSnap<TElement> model,
    ISpringBehaviour<float> spring,
    IScrollController controller,
    float smoothTime,
    float springThreshold,
    float springEndThreshold
) : ScrollableSpringScrollBehaviour<TElement>(model, spring, controller, smoothTime, springEndThreshold)
    where TElement : class, IScrollSnapElementInternal
{
    public override void DoUpdate()
    {
        // Runs first, so that State and Velocity are those of this frame.
        base.DoUpdate();
        // Dragging does not pass, so a list held still by the player does not snap.
        if (State != ScrollSnapState.Scrolling || !SpringBehaviour.IsUnderThreshold(Velocity, springThreshold))
            return;
        // Leaves Scrolling, so a fling settles once, and clears the velocity and the old target,
        // so that TargetedElement is the central one.
        Stop();
        Model.MoveToCurrent();
    }
}
