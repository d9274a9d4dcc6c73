namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows one part of a price: its name, its amount, and whether the player has that much.</summary>
public sealed class CostInfoView : ValueTypeView<CostInfo>
{
    public StringViews CostNameViews = new();
    public IntViews CostAmountViews = new();
    public BoolViews AffordableViews = new();

    IListenerHandle? listener;

    // A price of no gold equals the cleared value, but must be shown too.
    protected override bool UpdateOnEqualValue => true;

    public static string GetStringIdFromCurrencyAndResourcesValue(CurrencyAndResourceType identifier) =>
        Goods.NameOf(identifier);

    public override void Clear()
    {
        _Value = default;
        Views.Clear(CostNameViews, CostAmountViews, AffordableViews);
        DestroyListener();
    }

    public void UpdateViews()
    {
        CostNameViews.Value = GetStringIdFromCurrencyAndResourcesValue(RawValue.identifier);
        CostAmountViews.Value = RawValue.amount;
        ShowWhetherAffordable();
        if (listener is null)
            new PurseWatch(ShowWhetherAffordable).ListenOn(ListenerHandles.Take(ref listener));
    }

    /// <summary>For a currency or resource that the game doesn't know, the flag stays as it is.</summary>
    public void UpdateIsAffordable(Income income)
    {
        var good = RawValue.identifier;
        if (good.group is not (CurrencyAndResourceGroupType.Currency or CurrencyAndResourceGroupType.Resource))
            throw new ArgumentOutOfRangeException(null, good.group, "A price is of currencies and resources.");
        if (Goods.InOrder.Contains(good))
            AffordableViews.Value = income.AmountOf(good) >= RawValue.amount;
    }

    public void DestroyListener() => ListenerHandles.Return(ref listener);

    protected override void Show()
    {
        if (IsActiveAndEnabled)
            UpdateViews();
    }

    protected override void OnEnable() => UpdateViews();

    protected override void OnDisable() => DestroyListener();

    void ShowWhetherAffordable()
    {
        if (Goods.Owned is { } owned)
            UpdateIsAffordable(owned);
    }
}
