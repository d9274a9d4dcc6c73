namespace Wrenfield.Dunmarrow.Diorama;

[BindsThrough(typeof(DynamicIncomeView))]
[BindsThrough(typeof(IncomeViewText), typeof(Label))]
public abstract class IncomeView : ValueTypeView<Income>
{
    protected override bool UpdateOnEqualValue => true;
}

/// <summary>Shows the whole income in one label, with icons.</summary>
public sealed class IncomeViewText : IncomeView
{
    public Label Text
    {
        get => field = FoundLabel(field);
        set;
    }

    protected override void Show() => Text.Text = Goods.Describe(RawValue);
}

/// <summary>
/// Makes one pooled item for each good of the income, below its own object, while it is enabled.
/// </summary>
public sealed class DynamicIncomeView : IncomeView
{
    const string ItemPath = "Moulds/DunmarrowEngineMoulds/PoolResources/Menu/IncomeInfoView.mould";

    public string incomeInfoPathOverride = "";

    readonly SyncList<CurrencyAndResourceType, IncomeInfo, IAsyncResult<SceneObject>> items;

    public DynamicIncomeView() => items = new(info => info.identifier, CreateIncomeInfoView, ReturnIncomeInfoView);

    /// <summary>Another template for the items; its root has an <see cref="IncomeInfoView"/>.</summary>
    public Template? Item { get; set; }

    public static List<IncomeInfo> CreateIncomeInfosForIncome(Income income) =>
        Goods.PartsOf(income).ConvertAll(part => new IncomeInfo { identifier = part.identifier, amount = part.amount });

    public IAsyncResult<SceneObject> CreateIncomeInfoView(CurrencyAndResourceType identifier, IncomeInfo info)
    {
        var path =
            Item is not null ? PooledTemplates.PathOf(Item)
            : incomeInfoPathOverride != "" ? incomeInfoPathOverride
            : ItemPath;
        return PooledInfoViews.Create(this, path, info);
    }

    public void ReturnIncomeInfoView(IAsyncResult<SceneObject> obj) => PooledInfoViews.Return(this, obj);

    /// <summary>
    /// Clears the view and forgets its income, which would otherwise be back when the view is next enabled.
    /// </summary>
    public override void Clear()
    {
        _Value = default;
        items.Clear();
    }

    protected override void Show()
    {
        items.Clear();
        if (IsActiveAndEnabled)
            items.Sync(CreateIncomeInfosForIncome(RawValue));
    }

    protected override void OnEnable() => UpdateValue();

    protected override void OnDisable() => items.Clear();
}
