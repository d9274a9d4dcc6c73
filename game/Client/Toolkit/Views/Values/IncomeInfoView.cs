/*
 * Splits one income entry into a name and an amount, and gives each to its own group of views.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class IncomeInfoView : ValueTypeView<IncomeInfo>
{
    public StringViews IncomeNameViews = new();
    public IntViews IncomeAmountViews = new();

    protected override bool UpdateOnEqualValue => true;

    public static string GetStringIdFromCurrencyAndResourcesValue(CurrencyAndResourceType id) => Goods.NameOf(id);

    public override void Clear()
    {
        IncomeNameViews.Clear();
        IncomeAmountViews.Clear();
    }

    protected override void Show()
    {
        // Goods.NameOf gives the name of the enumeration member, such as "Gold", and not a
        // translated one.
        IncomeNameViews.Value = GetStringIdFromCurrencyAndResourcesValue(RawValue.identifier);
        IncomeAmountViews.Value = RawValue.amount;
    }
}
