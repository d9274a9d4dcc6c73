/*
 * Joins two flags, pushed in separately by the argument views, into one result for resultViews.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public enum BooleanOperation
{
    And,
    Or,
    Xor,
}

public sealed class BoolCombinedViews : DioramaBehaviour
{
    public BooleanOperation operation;
    public BoolViews resultViews = new();

    /// <summary>
    /// Both start false, so the first push is already combined: with Or a true shows at once, with
    /// And it waits for the other.
    /// </summary>
    bool firstArgument;
    bool secondArgument;

    public void FirstArgumentChanged(bool value)
    {
        firstArgument = value;
        OnValueChanged();
    }

    public void SecondArgumentChanged(bool value)
    {
        secondArgument = value;
        OnValueChanged();
    }

    void OnValueChanged()
    {
        bool? result = operation switch
        {
            BooleanOperation.And => firstArgument && secondArgument,
            BooleanOperation.Or => firstArgument || secondArgument,
            BooleanOperation.Xor => firstArgument != secondArgument,
            _ => null,
        };
        // An operation outside the enum gives null, and the result views then keep their last
        // value.
        if (result is { } flag)
            resultViews.Value = flag;
    }
}
