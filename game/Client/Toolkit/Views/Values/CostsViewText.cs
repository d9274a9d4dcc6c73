namespace Wrenfield.Dunmarrow.Diorama;

[BindsThrough(typeof(DynamicCostsView))]
[BindsThrough(typeof(CostsViewText), typeof(Label))]
[BindsThrough(typeof(CostsViewText), typeof(Button))]
public abstract class CostsView : ValueTypeView<Costs>;

public abstract class CurrenciesView : ValueTypeView<CurrencyConfig>;

/// <summary>The whole price in one label, with icons; on a button, in its part "Price". It marks what is missing.</summary>
public sealed class CostsViewText : CostsView
{
    /// <summary>The key of the text for a price of nothing.</summary>
    public string free = "";

    IListenerHandle? listener;

    public Label Text
    {
        get => field = FoundLabel(Alive(field) ?? Transform.Find("Price")?.Get<Label>());
        set;
    }

    protected override void Show() =>
        Text.Text = Goods.Describe(new(RawValue), Goods.Owned) is { Length: > 0 } price
            ? price
            : Localization.Translate(free);

    protected override void OnEnable()
    {
        Show();
        new PurseWatch(Show).ListenOn(ListenerHandles.Take(ref listener));
    }

    protected override void OnDisable() => ListenerHandles.Return(ref listener);
}

/// <summary>Whether there is nothing to pay.</summary>
public sealed class CostsEmptyView : CostsView
{
    public BoolViews IsEmpty = new();

    protected override void Show() => IsEmpty.Value = RawValue == Costs.Empty;
}

/// <summary>Whether the price is in gold alone.</summary>
public sealed class CostsGoldView : CostsView
{
    public BoolViews IsOnlyGoldCostsView = new();

    protected override void Show() =>
        IsOnlyGoldCostsView.Value = RawValue is { IsCurrencyOnly: true, currency: { gold: > 0, gem: 0 } };
}
