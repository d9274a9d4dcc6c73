/*
 * Turns two numbers that arrive separately into one share. An amount view and a max view each find
 * a result view and push their number into it from Show; the result view keeps both and sends the
 * quotient on after either changes. They may come in either order, since the share is 0 until a
 * maximum is there.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Hands on an amount as a share of its maximum; 0 without a maximum.</summary>
public abstract class RelativeResultView<T> : DioramaBehaviour
    where T : struct, System.Numerics.INumber<T>
{
    public FloatViews floatViews = new();

    float amount;
    float max;

    public void AmountChanged(T value)
    {
        // Converted before dividing, so whole numbers keep their fraction: 3 of 4 gives 0.75, not
        // 0.
        amount = float.CreateTruncating(value);
        OnValueChanged();
    }

    public void MaxChanged(T value)
    {
        max = float.CreateTruncating(value);
        OnValueChanged();
    }

    /// <summary>
    /// The test for 0 avoids NaN and infinity. The share is not clamped: 6 of 4 gives 1.5.
    /// </summary>
    public void OnValueChanged() => floatViews.Value = max == 0 ? 0 : amount / max;
}

public sealed class IntRelativeResultView : RelativeResultView<int>;

public sealed class FloatRelativeResultView : RelativeResultView<float>;

public abstract class IntRelativeView : IntView
{
    public IntRelativeResultView RelativeIntViews
    {
        get => field = Found(field);
        set;
    }
}

public sealed class IntRelativeAmountView : IntRelativeView
{
    protected override void Show() => RelativeIntViews.AmountChanged(RawValue);
}

public sealed class IntRelativeMaxView : IntRelativeView
{
    protected override void Show() => RelativeIntViews.MaxChanged(RawValue);
}

public abstract class FloatRelativeView : FloatView
{
    public FloatRelativeResultView RelativeFloatViews
    {
        get => field = Found(field);
        set;
    }
}

public sealed class FloatRelativeAmountView : FloatRelativeView
{
    protected override void Show() => RelativeFloatViews.AmountChanged(RawValue);
}

public sealed class FloatRelativeMaxView : FloatRelativeView
{
    protected override void Show() => RelativeFloatViews.MaxChanged(RawValue);
}
