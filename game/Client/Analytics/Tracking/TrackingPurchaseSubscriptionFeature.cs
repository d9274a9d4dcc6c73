/*
 * Reports subscription purchases made through Apple's store to tracking and analytics, using
 * TrackTransactionSystem for the store check and the product lookup.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordPurchaseSubscriptionTransactionIOSSystem))]
public sealed partial class TrackingPurchaseSubscriptionFeature : Feature;

sealed class RecordPurchaseSubscriptionTransactionIOSSystem(IAPContext iap, ITracking tracking, IAnalytics analytics)
    : TrackTransactionSystem(iap, StoreType.Apple)
{
    protected override void Track(
        IAPEntity product,
        string productId,
        PurchaseGrantedRewardComponent granted,
        PurchaseBilledComponent billed,
        IStoreReceipt receipt
    )
    {
        // The base class passes on Apple purchases of other kinds too, so the product itself has
        // to say that it is a subscription. The flag is on the product, not on the purchase.
        if (!product.IsSubscription)
            return;

        var (transaction, currency, price) = (billed.TransactionId, billed.IsoCurrencyCode, billed.LocalizedPrice);
        tracking.RecordPurchaseSubscriptionTransactionIOS(
            new(productId),
            granted.VirtualGoodTemplateId,
            transaction,
            receipt,
            currency,
            price
        );
        analytics.RecordPurchaseSubscriptionTransactionIOS(transaction, receipt, currency, price, productId);
    }
}
