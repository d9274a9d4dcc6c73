namespace Wrenfield.Dunmarrow.Diorama;

public enum ScrollSnapState
{
    Idle,
    Dragging,

    /// <summary>It coasts after a drag, or follows the wheel.</summary>
    Scrolling,
    Moving,

    /// <summary>It is held on the target of a jump.</summary>
    Locked,

    /// <summary>It is held on the first or last element.</summary>
    Docked,
}

/// <summary>The list on the screen, along its one axis, in the units of its elements' positions.</summary>
public interface IScrollController
{
    bool IsDragging { get; }
    float Velocity { get; }

    /// <summary>Setting it ends any coasting.</summary>
    float Position { get; set; }
    bool HasBounds { get; }
    float MinPosition { get; }
    float MaxPosition { get; }
    float ViewportSize { get; }
}

/// <summary>Decides frame by frame where a list is: it follows the player, or springs to a target and holds it there.</summary>
public class ScrollableSpringScrollBehaviour(IScrollController controller, float smoothTime, float springEndThreshold)
{
    // Asked in each frame, because the layout can change on the way.
    Func<float> target = static () => 0;
    float maxSpeed;

    public event Action<float>? PositionChanged;

    public ScrollSnapState State { get; private set; }
    public float Velocity { get; private set; }
    public float Position { get; private set; }

    /// <param name="position">Where to.</param>
    /// <param name="speedLimit">0 for none.</param>
    public void MoveTo(Func<float> position, float speedLimit = 0)
    {
        (target, maxSpeed, State) = (position, speedLimit, ScrollSnapState.Moving);
        Position = controller.Position;
    }

    public void JumpTo(Func<float> position) => Hold(position, ScrollSnapState.Locked);

    public void DockTo(Func<float> position) => Hold(position, ScrollSnapState.Docked);

    public void Stop() => (State, Velocity) = (ScrollSnapState.Idle, 0);

    public void Reset()
    {
        Stop();
        Put(controller.MinPosition);
    }

    public virtual void DoUpdate(ScrollSnapModel model)
    {
        var isSteering = State is ScrollSnapState.Moving or ScrollSnapState.Locked or ScrollSnapState.Docked;
        if (controller.IsDragging)
            State = ScrollSnapState.Dragging;
        else if (controller.ViewportSize > model.ContentSize && State != ScrollSnapState.Docked)
            State = ScrollSnapState.Idle;
        else if (State == ScrollSnapState.Dragging || (isSteering && Math.Abs(controller.Position - Position) > 0.5f))
            State = ScrollSnapState.Scrolling;

        if (State == ScrollSnapState.Moving)
            Move();
        // Only when it has to, because putting it there would swallow a turn of the wheel.
        else if (State is ScrollSnapState.Locked or ScrollSnapState.Docked && Math.Abs(Aim() - Position) > 0.05f)
            Put(Aim());
        else
            Follow();
    }

    void Hold(Func<float> position, ScrollSnapState state)
    {
        (target, State, Velocity) = (position, state, 0);
        Put(Aim());
    }

    float Aim() =>
        controller.HasBounds ? Math.Clamp(target(), controller.MinPosition, controller.MaxPosition) : target();

    void Move()
    {
        var (aim, seconds) = (Aim(), Time.UnscaledDelta);
        var reach = maxSpeed > 0 ? maxSpeed * smoothTime : float.PositiveInfinity;
        var goal = Position + Math.Clamp(aim - Position, -reach, reach);
        System.Numerics.Vector3 velocity = new(Velocity, 0, 0);
        var next = Spring.Step(new(Position, 0, 0), new(goal, 0, 0), ref velocity, smoothTime, seconds).X;
        Velocity = velocity.X;
        if (Math.Abs(aim - next) < springEndThreshold)
        {
            next = aim;
            Stop();
        }
        Put(next);
    }

    void Follow()
    {
        Velocity = controller.Velocity;
        Tell(controller.Position);
    }

    void Put(float position) => Tell(controller.Position = position);

    void Tell(float position)
    {
        if (position == Position)
            return;
        Position = position;
        PositionChanged?.Invoke(position);
    }
}

/// <summary>Also settles on the central element when a fling has slowed down.</summary>
public sealed class ScrollableSpringScrollSnapBehaviour(
    IScrollController controller,
    float smoothTime,
    float springThreshold,
    float springEndThreshold
) : ScrollableSpringScrollBehaviour(controller, smoothTime, springEndThreshold)
{
    public override void DoUpdate(ScrollSnapModel model)
    {
        base.DoUpdate(model);
        if (State != ScrollSnapState.Scrolling || Math.Abs(Velocity) >= springThreshold)
            return;
        Stop();
        model.MoveToCurrent();
    }
}
