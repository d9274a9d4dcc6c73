/*
 * Three views that pass their number to a FloatViewSliderResult as value, minimum or maximum. Each
 * sets only its own number, and the result view supplies the other two.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public abstract class FloatViewForSliderResult : FloatView
{
    public FloatViewSliderResult ResultView
    {
        get => field = Found(field);
        set;
    }
}

public sealed class FloatViewSliderValueForResult : FloatViewForSliderResult
{
    protected override void Show() => ResultView.ChangeValue(Value);
}

public sealed class FloatViewSliderMinForResult : FloatViewForSliderResult
{
    protected override void Show() => ResultView.ChangeMin(Value);
}

public sealed class FloatViewSliderMaxForResult : FloatViewForSliderResult
{
    protected override void Show() => ResultView.ChangeMax(Value);
}
