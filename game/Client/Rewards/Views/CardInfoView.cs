/*
 * Splits a RewardCardInfo into two groups of views on Show, the rarity as its ToString text and
 * the card amount as a number.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class CardInfoView : ValueTypeView<RewardCardInfo>
{
    public StringViews RarityViews = new();
    public IntViews CardAmountViews = new();

    public override void Clear()
    {
        base.Clear();
        Views.Clear(RarityViews, CardAmountViews);
    }

    protected override void Show() =>
        (RarityViews.Value, CardAmountViews.Value) = (RawValue.RarityType.ToString(), RawValue.CardAmount);
}
