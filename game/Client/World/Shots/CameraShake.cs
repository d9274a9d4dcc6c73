/*
 * Shifts the main camera by a swinging offset that shrinks to nothing over the time set by Jolt.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Jolts the main camera for a moment and leaves it where it was.</summary>
public sealed class CameraShake : DioramaBehaviour
{
    const float Seconds = 0.3f;

    float strength;
    float secondsLeft;
    Vector3 applied;

    public void Jolt(float distance) => (strength, secondsLeft) = (distance, Seconds);

    protected override void OnLateUpdate()
    {
        if (secondsLeft <= 0)
            return;

        secondsLeft = Math.Max(0, secondsLeft - Time.UnscaledDelta);
        // Fades in a straight line: with 0.15 seconds left, half the strength remains.
        var offset =
            new Vector3(MathF.Sin(secondsLeft * 70), MathF.Cos(secondsLeft * 95), 0) * strength * secondsLeft / Seconds;
        // Only the difference from the last offset is added, so other movements of the camera
        // survive and the final zero offset undoes the rest.
        Camera.Main?.Transform.Position += offset - applied;
        applied = offset;
    }
}
