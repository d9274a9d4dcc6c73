namespace Wrenfield.Dunmarrow.Diorama;

[Flags]
public enum ConditionType
{
    None = 0,
    NotEqual = 1,
    Equal = 2,
    GreaterThan = 4,
    SmallerThan = 8,
}

public abstract class IntConditionView : IntView
{
    public ConditionType conditionType;
    public int otherValue;

    protected override bool ShowsPreset => true;

    /// <summary>Whether any of the conditions holds.</summary>
    public bool EvaluateCondition(int value)
    {
        var holding =
            value == otherValue ? ConditionType.Equal
            : value > otherValue ? ConditionType.NotEqual | ConditionType.GreaterThan
            : ConditionType.NotEqual | ConditionType.SmallerThan;
        return (conditionType & holding) != 0;
    }
}

public sealed class IntToBoolView : IntConditionView
{
    public BoolView BoolView
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => BoolView.RawValue = EvaluateCondition(Value);
}

public sealed class IntConditionalModificationView : IntConditionView
{
    public List<IntModification> trueModifications = [];
    public List<IntModification> falseModifications = [];

    public IntView IntView
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() =>
        IntView.RawValue = ApplyModifications(Value, EvaluateCondition(Value) ? trueModifications : falseModifications);
}

/// <summary>Hands on the largest value since the last 0.</summary>
public sealed class IntMaxView : IntView
{
    public IntView IntView
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => IntView.RawValue = Value == 0 ? 0 : Math.Max(Value, IntView.RawValue);
}

public enum IntegerCompareOperation
{
    Equals,
    FirstGreaterThanSecond,
    FirstGreaterOrEqualsThanSecond,
}

public sealed class IntCombinedViews : DioramaBehaviour
{
    public IntegerCompareOperation operation;
    public BoolViews resultViews = new();
    public bool Invert;

    int firstArgument;
    int secondArgument;

    public void FirstArgumentChanged(int value)
    {
        firstArgument = value;
        OnValueChanged();
    }

    public void SecondArgumentChanged(int value)
    {
        secondArgument = value;
        OnValueChanged();
    }

    public void OnValueChanged() =>
        resultViews.Value =
            Invert
            ^ operation switch
            {
                IntegerCompareOperation.Equals => firstArgument == secondArgument,
                IntegerCompareOperation.FirstGreaterThanSecond => firstArgument > secondArgument,
                IntegerCompareOperation.FirstGreaterOrEqualsThanSecond => firstArgument >= secondArgument,
                _ => throw new ArgumentOutOfRangeException(null, operation, "There is no such comparison."),
            };
}

public abstract class IntArgumentView : IntView
{
    public IntCombinedViews IntCombinedViews
    {
        get => field = Found(field);
        set;
    }

    protected override bool ShowsPreset => true;
}

public sealed class IntFirstArgumentView : IntArgumentView
{
    protected override void Show() => IntCombinedViews.FirstArgumentChanged(Value);
}

public sealed class IntSecondArgumentView : IntArgumentView
{
    protected override void Show() => IntCombinedViews.SecondArgumentChanged(Value);
}

/// <summary>Hands on an amount as a share of its maximum; 0 without a maximum.</summary>
public abstract class RelativeResultView<T> : DioramaBehaviour
    where T : struct, System.Numerics.INumber<T>
{
    public FloatViews floatViews = new();

    float amount;
    float max;

    public void AmountChanged(T value)
    {
        amount = float.CreateTruncating(value);
        OnValueChanged();
    }

    public void MaxChanged(T value)
    {
        max = float.CreateTruncating(value);
        OnValueChanged();
    }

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
