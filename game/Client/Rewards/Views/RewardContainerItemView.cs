namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One reward of a container, with its number if it is there more than once.</summary>
public sealed class RewardContainerItemView : RewardView
{
    public IntViews AmountViews = new();
    public BoolViews ShowAmount = new();

    public void SetAmount(int amount) => (AmountViews.Value, ShowAmount.Value) = (amount, amount > 1);

    public override void CleanUp()
    {
        base.CleanUp();
        Views.Clear(AmountViews, ShowAmount);
    }
}
