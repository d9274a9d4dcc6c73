/*
 * Counts towards Value along a curve that slows down at the end. OnEnable restarts the count,
 * OnUpdate works out the number for the current time, and Show writes it.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Counts up from 0 to a result, some time after it is enabled.</summary>
public sealed class IntViewCountUp : IntViewNumber
{
    const float Seconds = 0.9f;

    public float delay;

    float startedAt;
    int shown;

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
        // The text is written again only when the rounded number has changed.
        if (now == shown)
            return;
        shown = now;
        Show();
    }
}
