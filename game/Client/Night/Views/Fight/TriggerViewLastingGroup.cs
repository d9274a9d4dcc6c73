namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Fades its group out some seconds after the last hit. The bars of all that was ever hurt would stand about the village,
/// and those behind trees would seem to be the trees'.
/// </summary>
public sealed class TriggerViewLastingGroup : TriggerView
{
    const float FadeRate = 5;

    public float seconds = 5;

    float shownUntil;

    CanvasGroup Group => field ??= Get<CanvasGroup>()!;

    protected override void OnTrigger() => shownUntil = Time.UnscaledNow + seconds;

    protected override void OnEnable()
    {
        base.OnEnable();
        OnTrigger();
        Group.Alpha = 1;
    }

    protected override void OnUpdate() => Group.FadeTowards(Time.UnscaledNow < shownUntil ? 1 : 0, FadeRate);
}
