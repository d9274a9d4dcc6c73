/*
 * Shows one gold package and turns a press into a purchase action. The listeners on the package's
 * own entity fill the views, and CanAffordViews is worked out again whenever the costs or the
 * player's gems change. When a message tells that this package was bought, SpawnCollectable lets
 * its gold fly from the card.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A package of gold.</summary>
public sealed class VirtualGoodShopDataView
    : MetaEntityStateView,
        IVirtualGoodShopDataStateListener,
        IGoldPurchaseProductStateListener,
        IPlayerCurrenciesContextStateListener,
        IGemStateListener,
        IBuyGoldPackageMessageGroupEventListener
{
    /// <summary>The card on which this view lies.</summary>
    public GoodShopItemUI? CurrencyShopItemUI;
    public StringViews GoldPackageIdViews = new();
    public StringViews TitleViews = new();
    public StringViews VisualitationIdViews = new();
    public BoolViews CanAffordViews = new();
    public CostsViews CostsViews = new();
    public IntViews GoldAmountViews = new();

    public void Purchase()
    {
        // A press during another purchase is dropped before any entity is created.
        if (ItemPurchase.IsUnderWay)
            return;

        // The purchase action takes the id of a UI entity, but this view is bound to a meta
        // entity. A new UI entity therefore carries the meta id in its gold package component.
        var package = UI.CreateEntity();
        package.AddGoldPackageItem(RawValue);
        NewAction().AddPurchaseItemAction(package.id, ConfirmPurchaseItemType.GoldPackage, null!);
    }

    public void SpawnCollectable() => CurrencyShopItemUI?.Fly(RewardObjectType.Gold, GoldAmountViews.Value);

    public void VirtualGoodShopDataChanged(
        TemplateId newTemplateId,
        string newVirtualGoodId,
        string newTitleId,
        string newVisualizationId
    )
    {
        GoldPackageIdViews.Value = newTemplateId.value;
        TitleViews.Value = newTitleId;
        VisualitationIdViews.Value = newVisualizationId;
    }

    public void VirtualGoodShopDataRemoved() { }

    public void GoldPurchaseProductChanged(int newAmount, Costs newCosts)
    {
        (CostsViews.Value, GoldAmountViews.Value) = (newCosts, newAmount);
        // Comes after the assignment, because ShowCanAfford reads the costs back from CostsViews.
        ShowCanAfford();
    }

    public void GoldPurchaseProductRemoved() { }

    /// <summary>
    /// Gems lie on the entity that holds the player's currencies, not on the package, so the gem
    /// listener is moved to that entity here. Without such an entity nothing is registered.
    /// </summary>
    public void IsPlayerCurrenciesChanged(bool newValue)
    {
        if (Core.PlayerCurrenciesEntity is { } purse)
            listener?.ReplaceGemStateListener(purse.id, this);
    }

    /// <summary>
    /// The amount itself isn't used; it only signals that the service has to be asked again.
    /// </summary>
    public void GemChanged(int newAmount) => ShowCanAfford();

    public void GemRemoved() { }

    public void BuyGoldPackageMessageAdded(UIEntityId entityId, BuyGoldPackageMessageComponent component)
    {
        // The group listener isn't bound to an entity, so messages about other packages arrive
        // here too. Without this test each gold card would let its gold fly.
        if (component.TemplateId.value == GoldPackageIdViews.Value)
            SpawnCollectable();
    }

    public void BuyGoldPackageMessageRemoved(UIEntityId entityId, BuyGoldPackageMessageComponent component) { }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddVirtualGoodShopDataStateListener(identifier, this);
        listener.AddGoldPurchaseProductStateListener(identifier, this);
        listener.AddPlayerCurrenciesContextStateListener(this);
        listener.AddBuyGoldPackageMessageGroupEventListener(this);
    }

    protected override void CleanUp() =>
        Views.Clear(GoldPackageIdViews, TitleViews, VisualitationIdViews, CanAffordViews, CostsViews, GoldAmountViews);

    void ShowCanAfford() =>
        CanAffordViews.Value = Singletons.CurrenciesAndResourcesService.LessOrEqualThanMax(CostsViews.Value);
}
