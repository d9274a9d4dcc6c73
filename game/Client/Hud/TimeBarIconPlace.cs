namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What hangs from the day's bar where a job ends. Its value is that place, as a share of the bar.</summary>
public sealed class TimeBarIconPlace : FloatView
{
    TimeBarIconSpread? bar;

    [SceneIgnore]
    public void ShiftBy(float distance) => ((RectTransform)Transform).AnchoredPosition = new(distance, 0);

    protected override void OnEnable()
    {
        base.OnEnable();
        bar = GetInParents<TimeBarIconSpread>();
        bar?.Add(this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        bar?.Remove(this);
    }

    protected override void Show() => bar?.IsStale = true;
}
