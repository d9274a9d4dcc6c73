/*
 * Writes the modified Value to a Transform as position, local position, Euler angles or look-at
 * target each time the view shows.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

public abstract class Vector3TransformView : Vector3View
{
    [SceneField("transform")]
    public new Transform Transform
    {
        get => field = Found(field);
        set;
    }
}

public sealed class Vector3ViewTransformPosition : Vector3TransformView
{
    protected override void Show() => Transform.Position = Value;
}

public sealed class Vector3ViewTransformLocalPosition : Vector3TransformView
{
    protected override void Show() => Transform.LocalPosition = Value;
}

public sealed class Vector3ViewTransformRotation : Vector3TransformView
{
    /// <summary>
    /// The three numbers are angles relative to the parent, not a direction.
    /// </summary>
    protected override void Show() => Transform.LocalEulerAngles = Value;
}

public sealed class Vector3ViewTransformLookAtRotation : Vector3TransformView
{
    /// <summary>
    /// Passed to LookAt as the up direction; starts as (0, 0, -1).
    /// </summary>
    public Vector3 upVector = -Vector3.UnitZ;

    protected override void Show() => Transform.LookAt(Value, upVector);
}
