/*
 * Moves, turns or spins scene objects in answer to drags, key axes or plain frame time. The drag
 * handlers divide pointer pixels by the screen height or by SampleScreen.FactorOf, so that a
 * gesture counts alike on screens of different sizes. In the joystick the pointer handlers only
 * store a Direction, which OnUpdate turns into movement on each frame. What runs in OnUpdate is
 * multiplied by Time.Delta, so its speeds are per second.
 */
namespace Parley;

static class SampleScreen
{
    /// <summary>
    /// Without a canvas, a screen 1600 pixels high has the factor 1, and one of 800 has 0.5.
    /// </summary>
    const float HeightWithoutCanvas = 1600;

    /// <summary>Returns how many pixels a unit of the object's interface has.</summary>
    public static float FactorOf(SceneObject? target) =>
        target?.GetInParents<Canvas>()?.Root.Scale ?? Screen.Height / HeightWithoutCanvas;
}

/// <summary>Drags the camera along the screen, against the finger.</summary>
public class InGameAdSampleDragMovement : DioramaBehaviour, IPointerDrag
{
    [SceneField]
    float _speed = 5;

    [SceneField]
    Camera _camera { get; set; } = null!;

    /// <summary>
    /// Both axes are divided by the height, so a drag as long as the screen is high moves the
    /// camera by _speed units.
    /// </summary>
    public virtual void OnDrag(PointerEventData pointer) =>
        _camera.Transform.Position -= new Vector3(pointer.Delta / Screen.Height * _speed, 0);
}

/// <summary>Moves an object by keys, in its own directions.</summary>
public class InGameAdSampleInputAxisMovement : DioramaBehaviour
{
    public Transform? Target;
    public float Speed = 1;

    protected override void OnUpdate()
    {
        if (Target is null)
            return;
        var way =
            Target.Right * InputAxes.GetRaw("Horizontal")
            + Target.Up * InputAxes.GetRaw("Vertical2")
            + Target.Forward * InputAxes.GetRaw("Vertical");
        Target.Position += way * Speed * Time.Delta;
    }
}

/// <summary>A joystick on the screen that moves an object.</summary>
public class InGameAdSampleMovement : DioramaBehaviour, IPointerDown, IPointerUp, IPointerDrag
{
    const float FullDeflection = 140;

    public Transform? Target;
    public float Speed = 1;
    public Vector3 DirectionX = Vector3.UnitX;
    public Vector3 DirectionY = Vector3.UnitZ;
    public Vector2 Direction;
    public SceneObject? JoystickCircle;
    public SceneObject? JoystickArrows;

    bool _pointerDown;
    Vector2 _pointerDownPos;
    Vector2 _pointerLastPos;

    public virtual void SetDirectionX(float x) => Direction.X = x;

    public virtual void SetDirectionY(float y) => Direction.Y = y;

    public virtual void OnPointerDown(PointerEventData pointer)
    {
        _pointerDown = true;
        _pointerDownPos = _pointerLastPos = pointer.Position;
        UpdateJoystick();
    }

    public virtual void OnDrag(PointerEventData pointer)
    {
        _pointerLastPos = pointer.Position;
        if (!_pointerDown)
            return;
        // With a factor of 2, a drag of 140 pixels is 70 units and gives half deflection, 0.5.
        var way = (pointer.Position - _pointerDownPos) / SampleScreen.FactorOf(SceneObject) / FullDeflection;
        // Shorter ways stay proportional, and longer ones are cut to length 1: (3, 4) becomes
        // (0.6, 0.8), while (0.3, 0.4) stays.
        Direction = way / Math.Max(1, way.Length());
        UpdateJoystick();
    }

    public virtual void OnPointerUp(PointerEventData pointer)
    {
        _pointerDown = false;
        // OnUpdate moves the target for as long as Direction isn't zero, so it has to be cleared
        // here.
        Direction = default;
        UpdateJoystick();
    }

    protected override void OnUpdate()
    {
        if (Target is null)
            return;
        // Both directions are in the target's own space until its rotation is applied below.
        var way = DirectionX * Direction.X + DirectionY * Direction.Y;
        Target.Position += Vector3.Transform(way, Target.Rotation) * Speed * Time.Delta;
    }

    void UpdateJoystick()
    {
        JoystickArrows?.SetActive(!_pointerDown);
        if (JoystickCircle is null)
            return;
        if (_pointerDown)
            JoystickCircle.Transform.Position = new(_pointerLastPos, 0);
        else if (JoystickCircle.Transform is RectTransform circle)
            circle.AnchoredPosition = default;
        else
            JoystickCircle.Transform.Position = Transform.Position;
    }
}

public class InGameAdSampleSpinningCube : DioramaBehaviour
{
    protected override void OnUpdate() => Transform.LocalEulerAngles += new Vector3(0, 90, 60) * Time.Delta;
}

/// <summary>Turns an object by dragging: sideways without end, up and down to the upright.</summary>
public class InGameAdSampleTouchRotation : DioramaBehaviour, IPointerDrag
{
    public Transform? Target;
    public float Speed = 0.1f;

    public virtual void OnDrag(PointerEventData pointer)
    {
        if (Target is null)
            return;
        var turn = pointer.Delta * Speed / SampleScreen.FactorOf(pointer.Dragged);
        var (angles, straight) = (Target.EulerAngles, 90);
        // An angle such as 350 is read as -10 first; otherwise the clamp would throw it to 90
        // instead of keeping it just past level.
        var pitch = (angles.X > 180 ? angles.X - 360 : angles.X) - turn.Y;
        Target.EulerAngles = new(Math.Clamp(pitch, -straight, straight), angles.Y + turn.X, 0);
    }
}
