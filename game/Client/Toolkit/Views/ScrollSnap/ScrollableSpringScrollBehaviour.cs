/*
 * Turns requests to move, jump or dock into a target function, which the base class evaluates
 * again whenever it steers or holds the list. One class aims at fractional indices whose positions
 * the model computes, the generic one at element objects. Both constructors register the behaviour
 * with the model, and both keep a moveTarget beside the base's state, which Stop clears through
 * ForgetTarget. A move only advances while DoUpdate of the base is being called.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Moves a list of equal elements. It aims at the start of an index, which may be fractional.
/// </summary>
public sealed class ScrollableSpringScrollBehaviour : SpringScrollBehaviourBase
{
    /// <summary>
    /// Lies below a range that starts at 0, so the upper test in RangeChanged stays false when
    /// there is no target.
    /// </summary>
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

    /// <summary>
    /// Halves round to the even index: 2.5 gives 2 and 3.5 gives 4. After a jump the state is
    /// Locked, so the central index is reported instead.
    /// </summary>
    public override int TargetedIndex =>
        State == ScrollSnapState.Moving && moveTarget != NoTarget ? (int)MathF.Round(moveTarget) : model.CentralIndex;

    public override void MoveTo(float index, float maxSpeed = 0) => Steer(Target(index), maxSpeed, clamped: true);

    public override void JumpTo(float index) => Lock(Target(index));

    public override void MoveToPosition(float position, float maxSpeed = 0) =>
        Steer(() => position, maxSpeed, clamped: false);

    public override void Reset() => ResetTo(0, 0);

    public override void RangeChanged(int first, int count)
    {
        // With first 10 and count 5, a move to 14.5 goes on and one to 15 stops. The lower test
        // needs the Moving state, because NoTarget would otherwise count as below the range; the
        // upper one also releases a jump that is held.
        if ((State == ScrollSnapState.Moving && moveTarget < first) || moveTarget >= first + count)
            Stop();
    }

    protected override float DockPosition(bool last) => last ? model.ContentSize : 0;

    protected override void ForgetTarget() => moveTarget = NoTarget;

    Func<float> Target(float index)
    {
        moveTarget = index;
        // Only the index is captured. The position is asked for at each evaluation, so the aim
        // follows a changed layout.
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
    /// <summary>
    /// Gives -1 when the element is not in AllElements.
    /// </summary>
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
        // The infinite speed makes the base take the aim as it is, and without clamping the
        // position may lie beyond the bounds.
        Steer(() => position, float.PositiveInfinity, clamped: false);
    }

    public override void JumpToPosition(float position)
    {
        // A target left from an earlier jump would let ElementRemoved stop this new lock when that
        // element goes.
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
        // The element test covers both states, since "or" joins the two patterns. Stopping matters
        // because the target function would otherwise keep reading the position of a removed
        // element.
        if (element == moveTarget && State is ScrollSnapState.Moving or ScrollSnapState.Locked)
            Stop();
    }

    /// <summary>
    /// An empty list would ask for index -1 or 0, but the base evaluates a docked target only while
    /// Count is above 0.
    /// </summary>
    protected override float DockPosition(bool last) => Model.GetElement(last ? Model.Count - 1 : 0).Position;

    protected override void ForgetTarget() => moveTarget = null;

    TElement Nearest(float index) => Model.GetElement((int)MathF.Round(index));
}
