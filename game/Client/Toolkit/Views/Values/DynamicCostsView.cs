/*
 * Turns a price into pooled child items. Show splits the costs into parts, and a list keyed by
 * each part's identifier gets its items from the create method given to it in the constructor,
 * with the return method as its counterpart. Clear and OnDestroy empty the same list.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Makes one pooled item for each part of the price, below its own object.</summary>
public sealed class DynamicCostsView : CostsView
{
    const string ItemPath = "Moulds/DunmarrowEngineMoulds/PoolResources/Menu/CostInfoView.mould";

    public CostTypes ShowOnZeroTypes;

    readonly SyncList<CurrencyAndResourceType, CostInfo, IAsyncResult<SceneObject>> items;

    public DynamicCostsView() => items = new(info => info.identifier, CreateCostInfoView, ReturnCostInfoView);

    /// <summary>Another template for the items; its root has a <see cref="CostInfoView"/>.</summary>
    public Template? Item { get; set; }

    protected override bool UpdateOnEqualValue => true;

    public override void Clear()
    {
        _Value = default;
        items.Clear();
    }

    public List<CostInfo> CreateCostInfosForCosts(Costs costs) => Goods.PartsOf(new(costs), ShowOnZeroTypes);

    public IAsyncResult<SceneObject> CreateCostInfoView(CurrencyAndResourceType identifier, CostInfo info) =>
        PooledInfoViews.Create(this, Item is null ? ItemPath : PooledTemplates.PathOf(Item), info);

    public void ReturnCostInfoView(IAsyncResult<SceneObject> obj) => PooledInfoViews.Return(this, obj);

    protected override void Show()
    {
        // Emptied first so that Sync finds no item under a known identifier; a part whose amount
        // alone has changed thus gets a new item.
        items.Clear();
        items.Sync(CreateCostInfosForCosts(RawValue));
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        items.Clear();
    }
}
