/*
 * Runs the shop cards that sell gold packages for gems or store goods for money. An entry's good
 * arrives at GoodShopItemUI as a virtual or an IAP good, is handed to the matching data view, and
 * sets the flag by which OnBuyGold later picks that view's Purchase. The two sealed cards differ
 * in how PromotionOf finds the promotion, which is asked for once during InitializeListener.
 * VirtualGoodShopDataView publishes a package's texts, price and amount, and judges anew whether
 * it is affordable whenever the price or the gems change.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A card that sells a good of the store, for money, or a package of gold, for gems.</summary>
public abstract class GoodShopItemUI : UIEntityStateView, IVirtualGoodItemStateListener, IIAPGoodItemStateListener
{
    public VirtualGoodShopDataView? VirtualGoodShopDataView;
    public IAPGoodShopDataView? IAPGoodShopDataView;
    /// <summary>
    /// Set up only for entries with a promotion, as is PromotionView; for others both stay without
    /// an entity.
    /// </summary>
    public SpawnableMouldCoreEntityIdView? PromotionCreateViews;
    public PromotionView? PromotionView;
    public BoolViews IsPromotionViews = new();
    public BoolViews IsIAPGoodViews = new();
    public BoolViews IsVirtualGoodViews = new();

    public void OnBuyGold()
    {
        // The IAP good wins if both flags are set. With neither set, or with the matching data
        // view not assigned, the tap does nothing.
        if (IsIAPGoodViews.Value)
            IAPGoodShopDataView?.Purchase();
        else if (IsVirtualGoodViews.Value)
            VirtualGoodShopDataView?.Purchase();
    }

    public void VirtualGoodItemChanged(MetaEntityId newEntityId)
    {
        // The data view is optional, but the flag is set in either case, since it tells the kind
        // of good and not whether a view exists.
        VirtualGoodShopDataView?.Setup(newEntityId);
        IsVirtualGoodViews.Value = true;
    }

    public void VirtualGoodItemRemoved()
    {
        VirtualGoodShopDataView.TryClear();
        IsVirtualGoodViews.Clear();
    }

    public void IAPGoodItemChanged(IAPEntityId newEntityId)
    {
        IAPGoodShopDataView?.Setup(newEntityId);
        IsIAPGoodViews.Value = true;
    }

    public void IAPGoodItemRemoved()
    {
        IAPGoodShopDataView.TryClear();
        IsIAPGoodViews.Clear();
    }

    /// <summary>Lets what was bought fly from this card to its counter.</summary>
    internal void Fly(RewardObjectType reward, int amount) =>
        Singletons.CollectibleResourceFactory.CreateCollectable(
            reward,
            amount,
            new EntityInteractableUIId<UIEntityId>("GoldShopItemSpawnValue", RawValue)
        );

    /// <summary>Returns the promotion to which the entry belongs, or null.</summary>
    protected abstract CoreEntityId? PromotionOf(UIEntity entry);

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.ReplaceVirtualGoodItemStateListener(identifier, this);
        listener.ReplaceIAPGoodItemStateListener(identifier, this);
        // Null means an ordinary good, for which the promotion views and the flag stay cleared.
        // The answer isn't looked up again while the card keeps this entry.
        if (PromotionOf(UI.GetEntityWithId(identifier)) is not { } promotion)
            return;

        IsPromotionViews.Value = true;
        PromotionCreateViews?.Setup(promotion);
        PromotionView?.Setup(promotion);
    }

    protected override void CleanUp()
    {
        // Goes through the removal callbacks, so each data view is cleared along with the flag
        // that routes purchases to it.
        VirtualGoodItemRemoved();
        IAPGoodItemRemoved();
        PromotionCreateViews.TryClear();
        PromotionView.TryClear();
        IsPromotionViews.Clear();
    }
}

public sealed class CurrencyShopItemUI : GoodShopItemUI
{
    public void ScrollTo(ShopMenuSubCategory scrollToType) => UI.ReplaceScrollToShopSubCategory(scrollToType);

    protected override CoreEntityId? PromotionOf(UIEntity entry)
    {
        // The negated pattern also matches null, so a missing entity and an item without the
        // promotion mark both end here; below, item is known to exist.
        if (
            Meta.GetEntityWithId(entry.CurrencyShopItemInfo.EntityId)
            is not { IsCurrencyShopItemComesFromPromotion: true } item
        )
            return null;

        // The link runs in steps: the item's template id gives the virtual good, whose reward id
        // is the key of the active promotion.
        var good = Singletons.BalanceValuesProvider.GetVirtualGood(item.CurrencyShopItem.TemplateId);
        return Core.GetEntityWithActivePromotion(new(good.rewardId)).id;
    }
}

public sealed class PromotionShopItemUI : GoodShopItemUI
{
    /// <summary>
    /// A promotion item needs no balance lookup: the parent entity of its core dependency is the
    /// promotion. Without the mark, or without an entity, the result is null.
    /// </summary>
    protected override CoreEntityId? PromotionOf(UIEntity entry) =>
        Meta.GetEntityWithId(entry.PromotionShopItemInfo.EntityId)
            is { IsPromotionShopItemComesFromPromotion: true } item
            ? item.CoreDependency.ParentEntityId
            : null;
}

/// <summary>A package of gold.</summary>
public sealed class VirtualGoodShopDataView
    : MetaEntityStateView,
        IVirtualGoodShopDataStateListener,
        IGoldPurchaseProductStateListener,
        IPlayerCurrenciesContextStateListener,
        IGemStateListener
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
        // Must come before the entity is created, or a second tap would leave behind a package
        // entity that no purchase uses.
        if (ItemPurchase.IsUnderWay)
            return;

        // The purchase action names its item by a UI entity, but this view holds a meta id, so a
        // new UI entity carries that id.
        var package = UI.CreateEntity();
        package.AddGoldPackageItem(RawValue);
        NewAction().AddPurchaseItemAction(package.id, ConfirmPurchaseItemType.GoldPackage, null!);
    }

    /// <summary>
    /// Flies the amount last published, and does nothing if no card is assigned.
    /// </summary>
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

    /// <summary>
    /// Left empty, like the other removals of this view: the last values stay visible until
    /// CleanUp.
    /// </summary>
    public void VirtualGoodShopDataRemoved() { }

    public void GoldPurchaseProductChanged(int newAmount, Costs newCosts)
    {
        (CostsViews.Value, GoldAmountViews.Value) = (newCosts, newAmount);
        // Has to follow the assignment above, because the check reads the price back from
        // CostsViews.
        ShowCanAfford();
    }

    public void GoldPurchaseProductRemoved() { }

    public void IsPlayerCurrenciesChanged(bool newValue)
    {
        // The gem listener can only be attached once the entity with the player's currencies
        // exists. Replacing instead of adding keeps repeated changes from subscribing this view
        // twice.
        if (Core.PlayerCurrenciesEntity is { } purse)
            listener?.ReplaceGemStateListener(purse.id, this);
    }

    /// <summary>
    /// The new amount isn't used; the check asks the currencies service again with the stored
    /// price.
    /// </summary>
    public void GemChanged(int newAmount) => ShowCanAfford();

    public void GemRemoved() { }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddVirtualGoodShopDataStateListener(identifier, this);
        listener.AddGoldPurchaseProductStateListener(identifier, this);
        listener.AddPlayerCurrenciesContextStateListener(this);
    }

    protected override void CleanUp() =>
        Views.Clear(GoldPackageIdViews, TitleViews, VisualitationIdViews, CanAffordViews, CostsViews, GoldAmountViews);

    void ShowCanAfford() =>
        CanAffordViews.Value = Singletons.CurrenciesAndResourcesService.LessOrEqualThanMax(CostsViews.Value);
}
