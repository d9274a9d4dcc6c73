namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows one chosen part of the price, even if that is 0.</summary>
public sealed class SingleCostsView : CostsView
{
    public CostType CostType;

    public CostInfoView CostInfoView
    {
        get => field = Found(field);
        set;
    }

    protected override bool ShowsPreset => true;

    // Clearing empties only the item, so the same price must be shown again afterwards.
    protected override bool UpdateOnEqualValue => true;

    public override void Clear() => CostInfoView.RawValue = default;

    public CostInfo CreateCostInfoForCosts(Costs costs) =>
        Enum.IsDefined(CostType) && Goods.Of(CostType) is var good
            ? new() { identifier = good, amount = new Income(costs).AmountOf(good) }
            : default;

    protected override void Show() => CostInfoView.RawValue = CreateCostInfoForCosts(RawValue);
}
