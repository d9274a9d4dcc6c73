/*
 * Turns whole numbers into other kinds of value and passes them on to further views. Show starts
 * from Value, after this view's own modifications, and a converter with a single target writes
 * that target's RawValue, so modifications of the target still run on top.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class IntToFloatView : IntView
{
    public FloatView FloatView
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => FloatView.RawValue = Value;
}

public sealed class Int2ToStringView : Int2View
{
    public string labelFormat = "x:{0}, y:{1}%";

    public StringView StringView
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// With the default format, the pair 3 and 40 becomes "x:3, y:40%".
    /// </summary>
    protected override void Show() =>
        StringView.RawValue = string.Format(CultureInfo.InvariantCulture, labelFormat, Value.x, Value.y);
}

public sealed class IntToGameTimeView : IntView
{
    public GameTimeView GameTimeView
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => GameTimeView.RawValue = new GameTime(Value);
}

public sealed class TickToSecondsView : IntView
{
    public FloatViews seconds = new();

    /// <summary>
    /// Without a converter the result is 0 seconds.
    /// </summary>
    protected override void Show() => seconds.Value = Singletons.TickTimeConverter?.GetTimeForTicks(Value) ?? 0;
}
