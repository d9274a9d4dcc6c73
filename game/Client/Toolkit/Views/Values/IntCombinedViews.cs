/*
 * Compares two numbers and gives the result to bool views. The two argument views each push their
 * number into a shared IntCombinedViews, which stores it and compares at once, so a change on
 * either side renews the result. An argument that hasn't arrived yet counts as 0.
 */
namespace Wrenfield.Dunmarrow.Diorama;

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

    /// <summary>
    /// Invert flips the result by exclusive or: 5 and 3 give true for FirstGreaterThanSecond, and
    /// false when inverted. "Less than" is therefore FirstGreaterOrEqualsThanSecond with Invert
    /// set.
    /// </summary>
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

    /// <summary>
    /// A number preset in the scene reaches the comparison too, without anyone setting it at run
    /// time.
    /// </summary>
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
