/*
 * Compares or accumulates whole numbers and passes the result to another view's RawValue.
 * EvaluateCondition is the shared test: IntToBoolView hands on its answer, and
 * IntConditionalModificationView uses it to pick a list of modifications. IntMaxView stands apart
 * and keeps its memory in its target.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Flags can be combined: Equal with GreaterThan means "at least".
/// </summary>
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
        // Collects what is true of the pair, then looks for an overlap with the wanted flags. For
        // 5 against 3 that is NotEqual and GreaterThan, 1 + 4 = 5; wanting "at least", 2 + 4 = 6,
        // leaves 4, so it holds. None never holds.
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

    /// <summary>
    /// The chosen list works on Value, which this view's own modifications have already changed.
    /// </summary>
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

    /// <summary>
    /// The target's RawValue is the running maximum, so writing to it from elsewhere changes the
    /// result. The inputs 3, 7, 5, 0 give 3, 7, 7, 0.
    /// </summary>
    protected override void Show() => IntView.RawValue = Value == 0 ? 0 : Math.Max(Value, IntView.RawValue);
}
