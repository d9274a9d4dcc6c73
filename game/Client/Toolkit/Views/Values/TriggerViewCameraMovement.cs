/*
 * Starts a camera movement on a trigger, with the target and speed taken from the public fields.
 * The two Use flags choose between moving, zooming and both; with neither set, nothing happens.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Lets the camera glide to a place, to a size, or to both.</summary>
public sealed class TriggerViewCameraMovement : TriggerView
{
    const float UsualPositionSmoothDamp = 0.3f;
    const float UsualSizeSmoothDamp = 0.5f;

    public bool UseTargetPosition;
    public Vector2 TargetPosition;
    public bool UseTargetSize;
    public float TargetSize;
    /// <summary>
    /// While this is false, the two custom values below are ignored and the constants apply.
    /// </summary>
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
        // Must be tested first, since either single branch would also match and drop the other
        // half of the movement.
        if (UseTargetPosition && UseTargetSize)
            camera.LerpToTargetWithSize(TargetPosition, TargetSize, null, CancelOnCounterMovement, move, zoom);
        else if (UseTargetPosition)
            camera.LerpToTarget(TargetPosition, null, CancelOnCounterMovement, move);
        else if (UseTargetSize)
            camera.LerpToOrthographicSize(TargetSize, null, CancelOnCounterMovement, zoom);
    }
}
