/*
 * Follows the one promotion that the UI context puts forward and hands its entity id to the
 * promotion view. If the promotion sells a virtual good, the good's store product is also looked
 * up and handed to the purchase view. That lookup runs when the promotion changes and again
 * whenever store products come or go, so the two may arrive in either order.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.IAP;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Binds a promotion's view, and one that buys its product, to what is put forward now.</summary>
public sealed class PromotionUI
    : UIListenerBaseBehaviour,
        IActivePromotionUIContextStateListener,
        IIAPProductEventListener
{
    public PromotionView? promotionView;
    public PurchaseProductView? purchaseProductView;

    string productId = "";

    public void ActivePromotionUIChanged(CoreEntityId newTargetPromotion, long newLastTimeSetUtcSeconds)
    {
        var config = Core.GetEntityWithId(newTargetPromotion).ActivePromotion.Config;
        promotionView?.RawValue = newTargetPromotion;
        productId =
            config.rewardType == PromotionRewardType.VirtualGood
                ? Singletons.BalanceValuesProvider.GetVirtualGood(config.virtualGoodTemplateId).productId
                : "";
        // Runs after productId is set, because the lookup reads that field and does nothing while
        // it is empty.
        UpdateIAPProduct();
    }

    public void ActivePromotionUIRemoved() { }

    public void IAPProductAddedOrRemoved(ICollection<IAPEntityId> entityIds) => UpdateIAPProduct();

    public override void CleanUp()
    {
        promotionView.TryClear();
        purchaseProductView.TryClear();
        productId = "";
    }

    /// <summary>
    /// Both listeners are needed: one supplies the product id, the other says when that id may
    /// resolve to an entity.
    /// </summary>
    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddActivePromotionUIContextStateListener(this);
        listener.AddIAPProductEventListener(this);
    }

    void UpdateIAPProduct()
    {
        if (!string.IsNullOrEmpty(productId))
            purchaseProductView?.RawValue = PromotionView.IdOfProduct(productId);
    }
}
