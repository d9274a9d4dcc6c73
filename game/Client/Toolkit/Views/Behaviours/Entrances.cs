/*
 * Moves objects and numbers by working out their state from the clock each frame, instead of
 * adding up small steps. The stamp and the count take their start time in OnEnable, so each
 * enabling replays them, while the rise takes it in OnTrigger. Only the rise follows Time.Now; the
 * others use unscaled time.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Lets its object fall into place like a stamp, some time after it is enabled.</summary>
public sealed class StampIn : DioramaBehaviour
{
    const float Seconds = 0.28f;

    public float delay;
    public float fromScale = 2.4f;
    public string sound = "";
    public float pitch = 1;

    float startedAt;
    bool hasLanded;

    CanvasGroup Group => field ??= SceneObject.GetOrAdd<CanvasGroup>();

    protected override void OnEnable()
    {
        (startedAt, hasLanded) = (Time.UnscaledNow + delay, false);
        Group.Alpha = 0;
    }

    protected override void OnUpdate()
    {
        if (hasLanded)
            return;

        // During the delay the difference is negative and the clamp holds the share at 0, which
        // keeps the object invisible. Halfway, the share is 0.5 and InQuad makes it 0.25, so the
        // scale is 2.4 - 1.4 * 0.25 = 2.05.
        var share = Math.Clamp((Time.UnscaledNow - startedAt) / Seconds, 0, 1);
        Group.Alpha = share;
        Transform.LocalScale = new(float.Lerp(fromScale, 1, Ease.InQuad.Apply(share)));
        // The clamp ends at exactly 1, so this comparison is sure to succeed, and the sound plays
        // once for each enabling.
        hasLanded = share == 1;
        if (hasLanded && sound != "")
            Audio.Play(sound, pitch: pitch);
    }
}

/// <summary>Counts up from 0 to a result, some time after it is enabled.</summary>
public sealed class IntViewCountUp : IntViewNumber
{
    const float Seconds = 0.9f;

    public float delay;

    float startedAt;
    int shown;

    /// <summary>
    /// Writes the running count, not Value, so that no call of Show gives the result away early.
    /// </summary>
    protected override void Show() => Write(shown);

    protected override void OnEnable()
    {
        (startedAt, shown) = (Time.UnscaledNow + delay, 0);
        base.OnEnable();
        Show();
    }

    protected override void OnUpdate()
    {
        var now = (int)
            MathF.Round(Value * Ease.OutCubic.Apply(Math.Clamp((Time.UnscaledNow - startedAt) / Seconds, 0, 1)));
        if (now == shown)
            return;
        shown = now;
        Show();
    }
}

/// <summary>Lets its object rise and fade.</summary>
public sealed class TriggerViewRise : TriggerView
{
    public float units = 40;
    public float seconds = 1;

    /// <summary>
    /// Puts the share at 1 before the first trigger, so the object starts out transparent.
    /// </summary>
    float startedAt = float.NegativeInfinity;

    CanvasGroup Group => field ??= SceneObject.GetOrAdd<CanvasGroup>();

    protected override void OnTrigger()
    {
        startedAt = Time.Now;
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        var share = Math.Min(1, (Time.Now - startedAt) / seconds);
        ((RectTransform)Transform).AnchoredPosition = new(0, units * Ease.OutCubic.Apply(share));
        // Stays opaque for the first two thirds, then fades: a share of 0.9 gives an alpha of 0.3.
        Group.Alpha = Math.Min(1, 3 * (1 - share));
    }
}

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
        if (swell != 0)
            Transform.LocalScale =
                Vector3.One * (1 + swell * MathF.Sin(Time.UnscaledNow * MathF.Tau / secondsPerSwell));
    }
}
