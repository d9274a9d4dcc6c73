/*
 * Restarts on each trigger, lifting the object by units while it fades out.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Lets its object rise and fade.</summary>
public sealed class TriggerViewRise : TriggerView
{
    public float units = 40;
    public float seconds = 1;

    /// <summary>
    /// Infinitely long ago gives a share of 1, which keeps the object transparent until the first
    /// trigger.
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
        // Stays at 1 for two thirds of the time, then falls: a share of 5/6 gives 0.5.
        Group.Alpha = Math.Min(1, 3 * (1 - share));
    }
}
