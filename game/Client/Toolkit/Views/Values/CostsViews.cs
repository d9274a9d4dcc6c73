/*
 * Views of a price, as one text, as a row of pooled items, as one chosen part, or as flags such as
 * free, gold only and affordable. The views that depend on what the player owns take a listener
 * handle when enabled and return it when disabled, and a change there makes them judge the same
 * price again. DynamicCostsView and SingleCostsView split the price into CostInfo parts, which
 * CostInfoView shows. UICostsView stands apart: it gets its prices from the state of a UI entity
 * and hands them to other cost views.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

[BindsThrough(typeof(DynamicCostsView))]
[BindsThrough(typeof(CostsViewText), typeof(Label))]
[BindsThrough(typeof(CostsViewText), typeof(Button))]
public abstract class CostsView : ValueTypeView<Costs>;

public abstract class CurrenciesView : ValueTypeView<CurrencyConfig>;

/// <summary>The whole price in one label, with icons; on a button, in its part "Price". It marks what is missing.</summary>
public sealed class CostsViewText : CostsView, IOwnPlayerIncomeContextStateListener
{
    /// <summary>The key of the text for a price of nothing.</summary>
    public string free = "";

    IListenerHandle? listener;

    public Label Text
    {
        // A label that was set and still lives wins, then one on a child named "Price". With
        // neither, FoundLabel gets null and does its own search.
        get => field = FoundLabel(Alive(field) ?? Transform.Find("Price")?.Get<Label>());
        set;
    }

    /// <summary>
    /// The new income is not used, as Show reads Goods.Owned itself.
    /// </summary>
    public void OwnPlayerIncomeChanged(Income newIncome) => Show();

    public void OwnPlayerIncomeRemoved() => Show();

    /// <summary>
    /// An empty description means there is nothing to pay, and the translated text for free takes
    /// its place.
    /// </summary>
    protected override void Show() =>
        Text.Text = Goods.Describe(new(RawValue), Goods.Owned) is { Length: > 0 } price
            ? price
            : Localization.Translate(free);

    protected override void OnEnable()
    {
        // Shown before listening, so the text is there even if no income is ever reported.
        Show();
        ListenerHandles.Take(ref listener).AddOwnPlayerIncomeContextStateListener(this);
    }

    protected override void OnDisable() => ListenerHandles.Return(ref listener);
}

/// <summary>Whether the player can pay the whole price, as gold, gems and stores change.</summary>
public sealed class AffordableCostsView
    : CostsView,
        ICurrentVillageStorageIncomeUniqueAnyStateListener,
        IPlayerCurrenciesContextStateListener,
        IGoldStateListener,
        IGemStateListener
{
    public BoolViews isAffordableViews = new();

    IListenerHandle? listener;

    protected override bool UpdateOnEqualValue => true;

    /// <summary>
    /// Clears the flag views directly. Going through Show would put the answer for an empty price
    /// into them instead.
    /// </summary>
    public override void Clear()
    {
        _Value = default;
        isAffordableViews.Clear();
    }

    public void IsPlayerCurrenciesChanged(bool newValue)
    {
        // Gold and gems belong to the wallet entity, so their listeners need its id. They are
        // replaced and not added, because a later wallet has another id. The flag passed in is not
        // used; the presence of the wallet decides.
        if (ViewContexts.Core.PlayerCurrenciesEntity is { } wallet)
        {
            listener?.ReplaceGoldStateListener(wallet.id, this);
            listener?.ReplaceGemStateListener(wallet.id, this);
        }
        Show();
    }

    public void GoldChanged(int newAmount) => Show();

    public void GoldRemoved() => Show();

    public void GemChanged(int newAmount) => Show();

    public void GemRemoved() => Show();

    public void CurrentVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue) => Show();

    public void CurrentVillageStorageIncomeRemoved(CoreEntityId entityId) => Show();

    /// <summary>
    /// Without the service the comparison with true fails, and the price counts as not affordable.
    /// </summary>
    protected override void Show() =>
        isAffordableViews.Value = Singletons.CurrenciesAndResourcesService?.CanAfford(RawValue) == true;

    protected override void OnEnable()
    {
        Show();
        // Take fills the listener field, which the next line and IsPlayerCurrenciesChanged rely
        // on.
        ListenerHandles.Take(ref listener).AddCurrentVillageStorageIncomeUniqueAnyStateListener(this);
        listener.AddPlayerCurrenciesContextStateListener(this);
    }

    protected override void OnDisable() => ListenerHandles.Return(ref listener);
}

/// <summary>Shows one part of a price: its name, its amount, and whether the player has that much.</summary>
public sealed class CostInfoView : ValueTypeView<CostInfo>, IOwnPlayerIncomeContextStateListener
{
    public StringViews CostNameViews = new();
    public IntViews CostAmountViews = new();
    public BoolViews AffordableViews = new();

    IListenerHandle? listener;

    // A price of no gold equals the cleared value, but must be shown too.
    protected override bool UpdateOnEqualValue => true;

    public static string GetStringIdFromCurrencyAndResourcesValue(CurrencyAndResourceType identifier) =>
        Goods.NameOf(identifier);

    /// <summary>
    /// Gives the listener back as well, so that a cleared item no longer reacts to income. The next
    /// UpdateViews takes a new one.
    /// </summary>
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
        // While the player's goods are unknown, the flag is left as it was.
        if (Goods.Owned is { } owned)
            UpdateIsAffordable(owned);
        // This method runs on enabling and for each new value, and the check keeps it to one
        // subscription.
        if (listener is null)
            ListenerHandles.Take(ref listener).AddOwnPlayerIncomeContextStateListener(this);
    }

    /// <summary>For a currency or resource that the game doesn't know, the flag stays as it is.</summary>
    public void UpdateIsAffordable(Income income)
    {
        // Having exactly enough is enough: for an amount of 100, owning 100 gives true and 99
        // gives false. A group other than currency or resource throws.
        var good = RawValue.identifier;
        if (good.group is not (CurrencyAndResourceGroupType.Currency or CurrencyAndResourceGroupType.Resource))
            throw new ArgumentOutOfRangeException(null, good.group, "A price is of currencies and resources.");
        if (Goods.InOrder.Contains(good))
            AffordableViews.Value = income.AmountOf(good) >= RawValue.amount;
    }

    public void DestroyListener() => ListenerHandles.Return(ref listener);

    public void OwnPlayerIncomeChanged(Income newIncome) => UpdateIsAffordable(newIncome);

    /// <summary>
    /// Without an income the price is judged against an empty one, so that the flag doesn't keep an
    /// old answer.
    /// </summary>
    public void OwnPlayerIncomeRemoved() => UpdateIsAffordable(default);

    protected override void Show()
    {
        // An inactive view only keeps its value, and OnEnable shows it later. Otherwise it would
        // take a listener with no OnDisable to follow and return it.
        if (IsActiveAndEnabled)
            UpdateViews();
    }

    protected override void OnEnable() => UpdateViews();

    protected override void OnDisable() => DestroyListener();
}

/// <summary>Makes one pooled item for each part of the price, below its own object.</summary>
public sealed class DynamicCostsView : CostsView
{
    const string ItemPath = "Moulds/DunmarrowEngineMoulds/PoolResources/Menu/CostInfoView.mould";

    public CostTypes ShowOnZeroTypes;

    /// <summary>
    /// The shown items, keyed by currency or resource, with the methods that make and return them.
    /// </summary>
    readonly SyncList<CurrencyAndResourceType, CostInfo, IAsyncResult<SceneObject>> items;

    /// <summary>
    /// Built here because a field initializer can't refer to the instance's own methods.
    /// </summary>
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
        // Emptied first, so that each price gets fresh items. A new Item or ShowOnZeroTypes
        // therefore takes effect at the next Show, even for the same price.
        items.Clear();
        items.Sync(CreateCostInfosForCosts(RawValue));
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The items come from a pool and have to be given back before this view is gone.
        items.Clear();
    }
}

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

    /// <summary>
    /// Goods.Of is reached only for a defined CostType; any other value gives an empty part. The
    /// var pattern always matches and serves just to name the result.
    /// </summary>
    public CostInfo CreateCostInfoForCosts(Costs costs) =>
        Enum.IsDefined(CostType) && Goods.Of(CostType) is var good
            ? new() { identifier = good, amount = new Income(costs).AmountOf(good) }
            : default;

    protected override void Show() => CostInfoView.RawValue = CreateCostInfoForCosts(RawValue);
}

/// <summary>Shows the price of a UI entity, and what the player lacks for it.</summary>
public class UICostsView
    : UIEntityStateView,
        IUICostsStateListener,
        IUIRemainingCostsStateListener,
        IRemainingBuyCostsStateListener,
        IUIRemainingCostsDifferenceStateListener,
        IUIAffordableStateListener,
        IUIAffordableUsingResourcesStateListener
{
    public CostsViews costsView = new();
    public CostsViews remainingCostsView = new();
    public CostsViews remainingBuyCostsView = new();
    public CostsViews remainingCostsDifferenceView = new();
    public BoolViews canAffordView = new();
    public BoolViews canAffordUsingResourcesView = new();

    public void UICostsChanged(Costs newCosts) => costsView.Value = newCosts;

    public void UICostsRemoved() => costsView.Clear();

    public void UIRemainingCostsChanged(Costs newRemainingCosts) => remainingCostsView.Value = newRemainingCosts;

    public void UIRemainingCostsRemoved() => remainingCostsView.Clear();

    public void RemainingBuyCostsChanged(Costs newRemainingBuyCosts) =>
        remainingBuyCostsView.Value = newRemainingBuyCosts;

    public void RemainingBuyCostsRemoved() => remainingBuyCostsView.Clear();

    public void UIRemainingCostsDifferenceChanged(Costs newCostsDifference) =>
        remainingCostsDifferenceView.Value = newCostsDifference;

    public void UIRemainingCostsDifferenceRemoved() => remainingCostsDifferenceView.Clear();

    /// <summary>
    /// The two flags have no removed callback, unlike the prices, so they hold their last value
    /// until CleanUp.
    /// </summary>
    public void IsUIAffordableChanged(bool newValue) => canAffordView.Value = newValue;

    public void IsUIAffordableUsingResourcesChanged(bool newValue) => canAffordUsingResourcesView.Value = newValue;

    /// <summary>
    /// All six states are those of the same entity. A state added here needs its views in CleanUp
    /// too, or they would keep the old entity's values.
    /// </summary>
    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddUICostsStateListener(identifier, this);
        listener.AddUIRemainingCostsStateListener(identifier, this);
        listener.AddRemainingBuyCostsStateListener(identifier, this);
        listener.AddUIRemainingCostsDifferenceStateListener(identifier, this);
        listener.AddUIAffordableStateListener(identifier, this);
        listener.AddUIAffordableUsingResourcesStateListener(identifier, this);
    }

    protected override void CleanUp() =>
        Views.Clear(
            costsView,
            remainingCostsView,
            remainingBuyCostsView,
            remainingCostsDifferenceView,
            canAffordView,
            canAffordUsingResourcesView
        );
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

    /// <summary>
    /// Gold must be above 0, so a free price doesn't count as gold only. With currencies alone, 50
    /// gold and no gems gives true, 50 gold and 5 gems gives false.
    /// </summary>
    protected override void Show() =>
        IsOnlyGoldCostsView.Value = RawValue is { IsCurrencyOnly: true, currency: { gold: > 0, gem: 0 } };
}
