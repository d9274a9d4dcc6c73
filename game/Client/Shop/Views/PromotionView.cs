/*
 * Shows one promotion entity and starts its purchase. The listeners copy the promotion's config,
 * time left, day flag and purchased flag into views and a few private fields, and the click
 * handlers read those back. A shop item promotion is paid with what the player has and needs only
 * a confirm action. Any other one goes through the store: the purchase view starts the purchase,
 * and its callback then adds the actions. CleanUp empties all of this state before the view serves
 * another entity.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.IAP;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using IRemainingTimeUntilEndStateListener = Wrenfield.Dunmarrow.Diorama.Listener.Core.IRemainingTimeUntilEndStateListener;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>An offer for a short time, paid in the store or with what the player has.</summary>
public sealed class PromotionView
    : CoreEntityStateView,
        IDayContextStateListener,
        IRemainingTimeUntilEndStateListener,
        IPromotionPurchasedStateListener,
        IInAppPurchasePromotionStateListener,
        IActivePromotionStateListener,
        IPromotionPurchasedGroupEventListener,
        IIAPProductEventListener
{
    public BoolViews canBeBoughtViews = new();
    public BoolViews hasEnoughCurrencyViews = new();
    public StringViews templateIdViews = new();
    public IntViews timeLeftViews = new();
    public TriggerViews purchaseSuccessfulViews = new();
    public StringViews virtualGoodIdViews = new();
    public IntViews gemAmountViews = new();
    public CostsViews costsViews = new();
    public BoolViews isInAppPurchasePromotionViews = new();
    public EnumViews promotionRewardTypeViews = new();
    public InAppPurchaseView? inAppPurchaseView;
    public PurchaseProductView? purchaseProductView;

    /// <summary>The reward that the promotion sells.</summary>
    public TemplateIdViews rewardViews = new();
    public StringViews pictureViews = new();

    public PurchaseRoomUI? purchaseRoomUI;
    public PromisedGoodsUI? promisedGoodsUI;

    /// <summary>
    /// Kept beside its view so that the click handler can choose the way of payment without reading
    /// a view back.
    /// </summary>
    PromotionRewardType promotionRewardType;
    bool isDay;
    /// <summary>
    /// Set once this promotion, or another entity with the same template, has been purchased. It
    /// blocks buying in UpdateCanBeBought.
    /// </summary>
    bool isSuccessful;
    /// <summary>
    /// Store product of the good, or empty when the promotion isn't paid in the store or none is
    /// shown.
    /// </summary>
    string productId = "";
    string promotionCollectionId = "";

    TemplateId PromotionTemplateId => new(templateIdViews.Value ?? "");

    /// <summary>
    /// Room for the reward is checked before either way of payment, so a full storage refuses the
    /// purchase before anything is spent. A shop item is then confirmed at once. A store purchase
    /// needs a product id, and goes on in OnStartInAppPurchase when the purchase view calls back.
    /// </summary>
    public void OnConfirmPurchasePromotionClick()
    {
        if (PurchaseRoom.For(rewardViews.Value).IsAllLost)
            RefusalReason.Tell("StorageFull");
        else if (promotionRewardType == PromotionRewardType.ShopItem)
            NewAction().AddConfirmPurchasePromotionAction(PromotionTemplateId, promotionCollectionId);
        else if (string.IsNullOrEmpty(productId))
            Log.Error($"Trying to purchase Promotion ${templateIdViews.Value} without productId");
        else
            purchaseProductView?.StartPurchase(OnStartInAppPurchase);
    }

    /// <summary>
    /// Called back by the purchase view. An empty product id throws before any action is added, so
    /// no promotion is confirmed without a product to pay for. Otherwise the promotion is confirmed
    /// first and the store purchase started after it.
    /// </summary>
    public void OnStartInAppPurchase(IAPEntityId purchaseEntityId, string productIdToBuy)
    {
        if (string.IsNullOrEmpty(productIdToBuy))
            throw new InvalidlyAttemptedPurchaseException(productIdToBuy, this);

        NewAction().AddConfirmPurchasePromotionAction(PromotionTemplateId, promotionCollectionId);
        NewAction().AddStartInAppPurchaseAction(purchaseEntityId, productIdToBuy);
    }

    /// <summary>
    /// Does nothing until a template is known. The payment type comes from the entity's in-app
    /// purchase flag rather than from the config, and RawValue tells the action which promotion
    /// entity is meant.
    /// </summary>
    public void OpenBundlePopUp()
    {
        if (!string.IsNullOrEmpty(templateIdViews.Value))
            NewAction()
                .AddPurchasePromotionAction(
                    PromotionTemplateId,
                    isInAppPurchasePromotionViews.Value
                        ? PromotionRewardType.VirtualGood
                        : PromotionRewardType.ShopItem,
                    RawValue
                );
    }

    /// <summary>
    /// Copies the config into the views. The good is looked up for both reward types, since the
    /// reward, the picture and the storage check depend on it. Only what follows differs: a shop
    /// item gets costs and an affordability flag, a store offer gets a gem amount and a product.
    /// </summary>
    public void ActivePromotionChanged(TemplateId newPromotionTemplateId, ActivePromotionConfig newConfig)
    {
        virtualGoodIdViews.Value = newConfig.virtualGoodTemplateId.value;
        templateIdViews.Value = newConfig.templateId.value;
        promotionRewardTypeViews.Value = promotionRewardType = newConfig.rewardType;
        promotionCollectionId = newConfig.id;
        var good = Singletons.BalanceValuesProvider.GetVirtualGood(newConfig.virtualGoodTemplateId);
        rewardViews.Value = new(good.rewardId ?? "");
        pictureViews.Value = good.visualizationId;
        purchaseRoomUI?.Show(PurchaseRoom.For(rewardViews.Value));
        promisedGoodsUI?.Show(rewardViews.Value);

        if (newConfig.rewardType == PromotionRewardType.ShopItem)
        {
            // Emptied so that later store product events find nothing to look up for an offer that
            // isn't paid there.
            productId = "";
            gemAmountViews.Clear();
            costsViews.Value = Meta.Balance.GetPromotion(newConfig.templateId).shopItemRewardCosts;
            // Worked out only when the config arrives, from the costs set on the line before.
            hasEnoughCurrencyViews.Value = Singletons.CurrenciesAndResourcesService.CanAfford(costsViews.Value);
            return;
        }

        gemAmountViews.Value = good.gemAmount;
        canBeBoughtViews.Value = Core.IsDay || good.isActiveInNight;
        productId = good.productId;
        UpdateIAPProduct();
    }

    /// <summary>
    /// Also called by CleanUp, so it must work when no promotion was ever shown.
    /// </summary>
    public void ActivePromotionRemoved()
    {
        Views.Clear(virtualGoodIdViews, templateIdViews, gemAmountViews, canBeBoughtViews, costsViews);
        Views.Clear(hasEnoughCurrencyViews, promotionRewardTypeViews, rewardViews, pictureViews);
        // With this type and an empty product id, a confirm click that passes the storage check
        // ends at the logged error and buys nothing.
        promotionRewardType = PromotionRewardType.VirtualGood;
        productId = promotionCollectionId = "";
    }

    /// <summary>
    /// The value is used as the seconds that are left, not as a point in time. Saturating keeps a
    /// long one in range: 3,000,000,000 becomes 2,147,483,647 instead of wrapping to a negative
    /// number, which would make the offer look expired.
    /// </summary>
    public void RemainingTimeUntilEndChanged(long newUtcSeconds)
    {
        timeLeftViews.Value = int.CreateSaturating(newUtcSeconds);
        UpdateCanBeBought();
    }

    public void RemainingTimeUntilEndRemoved() => timeLeftViews.Clear();

    public void IsDayChanged(bool newValue)
    {
        isDay = newValue;
        UpdateCanBeBought();
    }

    /// <summary>
    /// The success trigger fires only for true. A change back to false just allows buying again.
    /// </summary>
    public void IsPromotionPurchasedChanged(bool newValue)
    {
        isSuccessful = newValue;
        if (newValue)
            purchaseSuccessfulViews.Trigger();
        UpdateCanBeBought();
    }

    public void IsInAppPurchasePromotionChanged(bool newValue) => isInAppPurchasePromotionViews.Value = newValue;

    /// <summary>A purchase in another run of the same promotion counts too.</summary>
    public void PromotionPurchasedAdded(CoreEntityId entityId)
    {
        // An entity that is gone or has no active promotion is passed over, as there is no
        // template to compare.
        if (
            Core.TryGetEntityWithId(entityId) is not { HasActivePromotion: true } bought
            || bought.ActivePromotion.Config.templateId != PromotionTemplateId
        )
            return;

        isSuccessful = true;
        purchaseSuccessfulViews.Trigger();
    }

    public void PromotionPurchasedRemoved(CoreEntityId entityId) { }

    /// <summary>
    /// Products can appear after the promotion does, so the lookup is repeated each time.
    /// </summary>
    public void IAPProductAddedOrRemoved(ICollection<IAPEntityId> entityIds) => UpdateIAPProduct();

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        // At night the flag is handed over by hand, so that canBeBoughtViews gets a value even if
        // no day event comes.
        if (!Core.IsDay)
            IsDayChanged(false);
        listener.AddDayContextStateListener(this);
        listener.AddRemainingTimeUntilEndStateListener(identifier, this);
        listener.AddPromotionPurchasedStateListener(identifier, this);
        listener.AddInAppPurchasePromotionStateListener(identifier, this);
        listener.AddActivePromotionStateListener(identifier, this);
        listener.AddPromotionPurchasedGroupEventListener(this);
        listener.AddIAPProductEventListener(this);
    }

    /// <summary>
    /// Resets the fields as well as the views, or the next entity would start out as purchased or
    /// in daylight.
    /// </summary>
    protected override void CleanUp()
    {
        ActivePromotionRemoved();
        Views.Clear(timeLeftViews, purchaseSuccessfulViews, isInAppPurchasePromotionViews);
        inAppPurchaseView.TryClear();
        purchaseProductView.TryClear();
        (isDay, isSuccessful) = (false, false);
    }

    /// <summary>
    /// All three must hold: by day with 30 seconds left and no purchase it is true, and at 0
    /// seconds it turns false.
    /// </summary>
    void UpdateCanBeBought() => canBeBoughtViews.Value = isDay && timeLeftViews.Value > 0 && !isSuccessful;

    void UpdateIAPProduct()
    {
        if (string.IsNullOrEmpty(productId))
            return;

        var product = IdOfProduct(productId);
        inAppPurchaseView?.RawValue = product;
        purchaseProductView?.RawValue = product;
    }

    /// <summary>
    /// Gives the empty id while the store product has no entity. The callers ask again on product
    /// events, which replaces it once the product is there. PromotionUI uses this lookup too.
    /// </summary>
    internal static IAPEntityId IdOfProduct(string productId) =>
        DioramaContexts.SharedInstance.IAP.TryGetEntityWithIAPProduct(productId)?.id ?? IAPEntityId.Empty;
}
