/*
 * Moves a value towards a goal by the exact solution of a critically damped spring, so one long
 * step and several short ones end alike; callers keep the velocity between calls.
 */
using System.Numerics;

namespace DioramaEngine;

/// <summary>A critically damped spring: it closes in on its goal within about the smoothing time and doesn't swing.</summary>
public static class Spring
{
    public static Vector3 Step(
        Vector3 current,
        Vector3 goal,
        ref Vector3 velocity,
        float smoothingSeconds,
        float seconds
    )
    {
        // The floor avoids a division by zero when the smoothing time is zero.
        var stiffness = 2 / Math.Max(smoothingSeconds, 1e-4f);
        var decay = MathF.Exp(-stiffness * seconds);
        var gap = current - goal;
        var drift = (velocity + stiffness * gap) * seconds;
        velocity = (velocity - stiffness * drift) * decay;
        return goal + (gap + drift) * decay;
    }

    public static float Step(float current, float goal, ref float velocity, float smoothingSeconds, float seconds)
    {
        // All three axes carry the same number, so X alone holds the result.
        var spread = new Vector3(velocity);
        var next = Step(new(current), new(goal), ref spread, smoothingSeconds, seconds);
        velocity = spread.X;
        return next.X;
    }
}
