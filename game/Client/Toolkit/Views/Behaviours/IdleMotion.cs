/*
 * Sets rotation and scale straight from unscaled time, so the motion doesn't drift with the frame
 * rate. Turning and swelling are independent, and a zero switches either off.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Turns, bobs or swells without end, to draw the eye.</summary>
public sealed class IdleMotion : DioramaBehaviour
{
    public float degreesPerSecond;
    public float swell;
    public float secondsPerSwell = 1.2f;

    protected override void OnUpdate()
    {
        if (degreesPerSecond != 0)
            Transform.LocalEulerAngles = new(0, 0, Time.UnscaledNow * degreesPerSecond % 360);
        // A swell of 0.1 moves the scale between 0.9 and 1.1.
        if (swell != 0)
            Transform.LocalScale =
                Vector3.One * (1 + swell * MathF.Sin(Time.UnscaledNow * MathF.Tau / secondsPerSwell));
    }
}
