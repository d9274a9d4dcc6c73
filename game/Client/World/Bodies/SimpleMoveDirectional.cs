/*
 * Moves an object along one of eight headings and puts it back after maximumDistance, over and
 * over.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Walks one way, and jumps back to where it started.</summary>
public sealed class SimpleMoveDirectional : DioramaBehaviour
{
    public Animator? animator;
    public float speed = 1;
    public float maximumDistance = 10;
    public float startDistanceOffset;
    public Direction direction;

    Vector3 heading;
    Vector3 startPosition;
    float distanceTravelled;

    /// <summary>
    /// The order counts, since OnStart takes each value as a step of 45 degrees clockwise from
    /// North.
    /// </summary>
    public enum Direction
    {
        North,
        NorthEast,
        East,
        SouthEast,
        South,
        SouthWest,
        West,
        NorthWest,
    }

    protected override void OnStart()
    {
        // NorthEast is 1, which gives 0.707 for both parts; rounded, the animator gets 1 and 1.
        var (sin, cos) = MathF.SinCos((int)direction * MathF.PI / 4);
        heading = new(sin, 0, cos);
        animator?.SetFloat("DirX", MathF.Round(sin));
        animator?.SetFloat("DirZ", MathF.Round(cos));
        (startPosition, distanceTravelled) = (Transform.Position, startDistanceOffset);
        // The start was stored before this shift. With an offset of 4 and a maximum of 10 the
        // first lap is 6 long, later ones 10.
        Transform.Position += heading * startDistanceOffset;
    }

    protected override void OnUpdate()
    {
        Transform.Position += Vector3.Transform(heading, Transform.Rotation) * speed * Time.Delta;
        distanceTravelled += speed * Time.Delta;
        if (distanceTravelled >= maximumDistance)
            (Transform.Position, distanceTravelled) = (startPosition, 0);
    }
}
