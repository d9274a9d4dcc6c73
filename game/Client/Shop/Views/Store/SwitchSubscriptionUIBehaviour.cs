using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the subscription that would take the place of the old one.</summary>
public sealed class SwitchSubscriptionUIBehaviour : UIListenerBaseBehaviour, ISwitchSubscriptionInfoContextStateListener
{
    public SubscriptionView? subscriptionView;
    public PurchaseProductView? purchaseProductView;

    public void OnConfirmSwitchClicked()
    {
        NewAction().IsAcceptSubscriptionSwitchAction = true;

        // The server only ends the old subscription. The new one has to be bought, unless it runs already.
        if (Meta.TryGetEntityWithSubscription(purchaseProductView!.ProductId) is null)
            subscriptionView!.StartPurchase();
    }

    public void OnDeclineSwitchClicked() => NewAction().IsDeclineSubscriptionSwitchAction = true;

    public void SwitchSubscriptionInfoChanged(IAPEntityId newIAPGoodEntityId, string newProductId)
    {
        var product = DioramaContexts.SharedInstance.IAP.GetEntityWithIAPProduct(newProductId);
        purchaseProductView!.RawValue = product.id;
        subscriptionView!.RawValue = product.id;
        subscriptionView.SetUp(purchaseProductView, newIAPGoodEntityId);
    }

    public void SwitchSubscriptionInfoRemoved() { }

    public override void CleanUp()
    {
        subscriptionView.TryClear();
        purchaseProductView.TryClear();
    }

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddSwitchSubscriptionInfoContextStateListener(this);
}
