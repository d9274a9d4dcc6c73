/*
 * Shows prices: as one text, as a flag for affordable, as one chosen part, as a pooled item for
 * each part, or as the several prices of a UI entity. Views that depend on what the player owns
 * hold an OwnedGoods, which they start in OnEnable and stop in OnDisable, and which calls them
 * back when the income changes. DynamicCostsView and SingleCostsView do not follow the income
 * themselves: they hand CostInfo values on, and CostInfoView compares them with the player's
 * goods. Goods does the splitting, naming and describing of a price.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

[BindsThrough(typeof(DynamicCostsView))]
[BindsThrough(typeof(CostsViewText), typeof(Label))]
[BindsThrough(typeof(CostsViewText), typeof(Button))]
public abstract class CostsView : ValueTypeView<Costs>;

public abstract class CurrenciesView : ValueTypeView<CurrencyConfig>;

/// <summary>Follows what the player owns, for a view that marks what is missing.</summary>
sealed class OwnedGoods(Action changed) : IOwnPlayerIncomeContextStateListener
{
    IListenerHandle? listener;

    /// <summary>Null without a player.</summary>
    public static Income? Now =>
        ViewContexts.Core is { HasOwnPlayerIncome: true } core ? core.OwnPlayerIncome.Income : null;

    /// <summary>
    /// Needs a later Stop, which returns the handle kept in the field.
    /// </summary>
    public void Follow() => ListenerHandles.Take(ref listener).AddOwnPlayerIncomeContextStateListener(this);

    public void Stop() => ListenerHandles.Return(ref listener);

    /// <summary>
    /// The new income is not passed on. The callback reads Now itself, so a change, a removal and a
    /// plain Show take the goods from one place.
    /// </summary>
    public void OwnPlayerIncomeChanged(Income newIncome) => changed();

    public void OwnPlayerIncomeRemoved() => changed();
}

/// <summary>A view of a price that is shown anew whenever the player's goods change.</summary>
public abstract class OwnedGoodsCostsView : CostsView
{
    readonly OwnedGoods owned;

    /// <summary>
    /// Only stores the delegate. Show is virtual, so a later call reaches the override of the
    /// derived view, and nothing is shown during construction.
    /// </summary>
    protected OwnedGoodsCostsView() => owned = new(Show);

    /// <summary>
    /// Shows before it follows, because the goods may have changed while the view was disabled and
    /// heard nothing.
    /// </summary>
    protected override void OnEnable()
    {
        Show();
        owned.Follow();
    }

    protected override void OnDisable() => owned.Stop();
}

/// <summary>The whole price in one label, with icons; on a button, in its part "Price".</summary>
public sealed class CostsViewText : OwnedGoodsCostsView
{
    /// <summary>The text key for a price of nothing.</summary>
    public string free = "";

    public Label Text
    {
        // A label that is still alive is kept. Otherwise the child "Price" is tried, and if that
        // gives none, FoundLabel gets null.
        get => field = FoundLabel(Alive(field) ?? Transform.Find("Price")?.Get<Label>());
        set;
    }

    /// <summary>
    /// An empty description is what brings up the translated text of free; the costs themselves are
    /// not compared with zero here.
    /// </summary>
    protected override void Show() =>
        Text.Text = Goods.Describe(new(RawValue), OwnedGoods.Now) is { Length: > 0 } price
            ? price
            : Localization.Translate(free);
}

public sealed class AffordableCostsView : OwnedGoodsCostsView
{
    public BoolViews isAffordableViews = new();

    public override void Clear()
    {
        base.Clear();
        isAffordableViews.Clear();
    }

    /// <summary>
    /// The flag depends on more than the price, and Clear empties it, so a price equal to the last
    /// one must still be worked out again.
    /// </summary>
    protected override bool UpdateOnEqualValue => true;

    /// <summary>
    /// Without the service the comparison is null == true, which is false, so the price counts as
    /// not affordable.
    /// </summary>
    protected override void Show() =>
        isAffordableViews.Value = Singletons.CurrenciesAndResourcesService?.CanAfford(RawValue) == true;
}

/// <summary>One part of a price: its name, its amount, and whether the player has that much.</summary>
public sealed class CostInfoView : ValueTypeView<CostInfo>
{
    public StringViews CostNameViews = new();
    public IntViews CostAmountViews = new();
    public BoolViews AffordableViews = new();

    readonly OwnedGoods owned;

    /// <summary>
    /// Only the flag is renewed when the goods change, since the name and the amount come from the
    /// price alone.
    /// </summary>
    public CostInfoView() => owned = new(ShowAffordable);

    /// <summary>
    /// Writes _Value directly and then empties the views. Running Show here would fill them with
    /// the name and amount of the default part.
    /// </summary>
    public override void Clear()
    {
        _Value = default;
        CostNameViews.Clear();
        CostAmountViews.Clear();
        AffordableViews.Clear();
    }

    // No gold is a price too, and equals the cleared value.
    protected override bool UpdateOnEqualValue => true;

    protected override void Show()
    {
        CostNameViews.Value = Goods.NameOf(RawValue.identifier);
        CostAmountViews.Value = RawValue.amount;
        ShowAffordable();
    }

    protected override void OnEnable()
    {
        Show();
        owned.Follow();
    }

    protected override void OnDisable() => owned.Stop();

    /// <summary>
    /// Having just enough will do: 5 owned covers 5. Without a player 0 is owned, so only a part
    /// that costs 0 or less is affordable.
    /// </summary>
    void ShowAffordable() =>
        AffordableViews.Value = (OwnedGoods.Now?.AmountOf(RawValue.identifier) ?? 0) >= RawValue.amount;
}

/// <summary>One pooled item for each part of the price, below its own object.</summary>
public sealed class DynamicCostsView : CostsView
{
    const string ItemPath = "Moulds/DunmarrowEngineMoulds/PoolResources/Menu/CostInfoView.mould";

    public CostTypes ShowOnZeroTypes;

    readonly PooledValueItems<CostInfo> items = new();

    /// <summary>Another look for the items; its root has a <see cref="CostInfoView"/>.</summary>
    public Template? Item { get; set; }

    /// <summary>
    /// Clear leaves the default price with no items, so setting that same price afterwards must
    /// still run Show.
    /// </summary>
    protected override bool UpdateOnEqualValue => true;

    public override void Clear()
    {
        _Value = default;
        items.Clear();
    }

    /// <summary>
    /// Without an Item the parts use the mould at ItemPath, otherwise the path that PooledTemplates
    /// gives for it.
    /// </summary>
    protected override void Show() =>
        items.Show(
            Goods.PartsOf(new(RawValue), ShowOnZeroTypes),
            Item is null ? ItemPath : PooledTemplates.PathOf(Item),
            Transform
        );

    protected override void OnDestroy()
    {
        base.OnDestroy();
        items.Clear();
    }
}

/// <summary>One chosen part of the price, even if that is 0.</summary>
public sealed class SingleCostsView : CostsView
{
    public CostType CostType;

    public CostInfoView CostInfoView
    {
        get => field = Found(field);
        set;
    }

    protected override bool ShowsPreset => true;

    /// <summary>
    /// Picks the amount of CostType out of the whole price. A price without that type still gives a
    /// part, with amount 0, so the child view has something to show.
    /// </summary>
    public CostInfo CreateCostInfoForCosts(Costs costs) =>
        new() { identifier = Goods.Of(CostType), amount = new Income(costs).AmountOf(Goods.Of(CostType)) };

    /// <summary>
    /// The child view gets just the part and marks by itself whether the player can afford it.
    /// </summary>
    protected override void Show() => CostInfoView.RawValue = CreateCostInfoForCosts(RawValue);
}

/// <summary>The price of a UI entity, and what the player lacks for it.</summary>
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
    /// The two flags have no removal callback, unlike the prices, so only CleanUp resets them.
    /// </summary>
    public void IsUIAffordableChanged(bool newValue) => canAffordView.Value = newValue;

    public void IsUIAffordableUsingResourcesChanged(bool newValue) => canAffordUsingResourcesView.Value = newValue;

    /// <summary>
    /// All six states are followed for the same entity. Another state needs its interface, a line
    /// here and its view in CleanUp.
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

    /// <summary>
    /// Empties the views, so that prices of one entity do not stay on show when the view is done
    /// with it.
    /// </summary>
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
