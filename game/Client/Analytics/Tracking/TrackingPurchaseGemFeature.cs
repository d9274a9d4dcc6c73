/*
 * Reports finished in-app purchases, to tracking as gems bought and to tracking and analytics as
 * store transactions. Each system waits for a purchase entity to hold all the components it needs,
 * then reports at once. TrackTransactionSystem does the shared work for transactions: it checks
 * the store, finds the product and hands both over to the subclass for that store.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(RecordPurchaseGemSystem),
    typeof(RecordPurchaseGemTransactionIOSSystem),
    typeof(RecordPurchaseGemTransactionAndroidSystem)
)]
public sealed partial class TrackingPurchaseGemFeature : Feature;

/// <summary>
/// This one looks at neither store nor receipt, so it needs fewer components than the transaction
/// systems and can report a purchase that has no receipt.
/// </summary>
sealed class RecordPurchaseGemSystem(IAPContext iap, ITracking tracking)
    : TrackAtOnceSystem<IAPEntity, IAPContext>(
        iap,
        IAPMatcher.AllOf(IAPMatcher.Purchase, IAPMatcher.PurchaseSuccessful, IAPMatcher.PurchaseGrantedReward)
    )
{
    protected override void Track(IAPEntity purchase)
    {
        var granted = purchase.PurchaseGrantedReward;
        // A purchase that granted no gems, such as one with only other goods, isn't a gem
        // purchase. The product must still be known as well, though nothing is read from it.
        if (
            granted.CurrencyGranted.gem > 0
            && context.TryGetEntityWithId(purchase.Purchase.ProductEntityId) is not null
        )
            tracking.RecordPurchaseGem(granted.VirtualGoodTemplateId, granted.CurrencyGranted.gem);
    }
}

/// <summary>Reports a purchase of one store, with its receipt. The other stores have systems of their own.</summary>
abstract class TrackTransactionSystem(IAPContext iap, StoreType store)
    : TrackAtOnceSystem<IAPEntity, IAPContext>(
        iap,
        IAPMatcher.AllOf(
            IAPMatcher.Purchase,
            IAPMatcher.PurchaseBilled,
            IAPMatcher.StoreReceipt,
            IAPMatcher.PurchaseSuccessful,
            IAPMatcher.PurchaseGrantedReward
        )
    )
{
    /// <summary>
    /// Called only when the receipt is from this system's store and the product entity exists. The
    /// productId is empty, not null, when the product has no IAPProduct.
    /// </summary>
    protected abstract void Track(
        IAPEntity product,
        string productId,
        PurchaseGrantedRewardComponent granted,
        PurchaseBilledComponent billed,
        IStoreReceipt receipt
    );

    /// <summary>
    /// Sealed, so that a subclass can't get round the store check. With StoreType.Apple, for
    /// example, a Google Play receipt ends here, and the system for that store picks it up.
    /// </summary>
    protected sealed override void Track(IAPEntity purchase)
    {
        var receipt = purchase.StoreReceipt.Value;
        if (receipt.Type == store && context.TryGetEntityWithId(purchase.Purchase.ProductEntityId) is { } product)
            Track(
                product,
                product.HasIAPProduct ? product.IAPProduct.ProductId : "",
                purchase.PurchaseGrantedReward,
                purchase.PurchaseBilled,
                receipt
            );
    }
}

sealed class RecordPurchaseGemTransactionIOSSystem(IAPContext iap, ITracking tracking, IAnalytics analytics)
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
        var (transaction, currency, price) = (billed.TransactionId, billed.IsoCurrencyCode, billed.LocalizedPrice);
        tracking.RecordPurchaseGemTransactionIOS(
            granted.VirtualGoodTemplateId,
            granted.CurrencyGranted.gem,
            transaction,
            receipt,
            currency,
            price
        );
        // Tracking names what was bought by its template id, analytics by its product id. Both
        // calls share one guarded run, so if the tracking call throws, this one is left out.
        analytics.RecordPurchaseGemTransactionIOS(transaction, receipt, currency, price, productId);
    }
}

sealed class RecordPurchaseGemTransactionAndroidSystem(IAPContext iap, ITracking tracking, IAnalytics analytics)
    : TrackTransactionSystem(iap, StoreType.GooglePlay)
{
    protected override void Track(
        IAPEntity product,
        string productId,
        PurchaseGrantedRewardComponent granted,
        PurchaseBilledComponent billed,
        IStoreReceipt receipt
    )
    {
        var (transaction, currency, price) = (billed.TransactionId, billed.IsoCurrencyCode, billed.LocalizedPrice);
        // Unlike the iOS call, this one takes no transaction id. Only the analytics call below
        // passes it on.
        tracking.RecordPurchaseGemTransactionAndroid(
            granted.VirtualGoodTemplateId,
            granted.CurrencyGranted.gem,
            receipt,
            currency,
            price
        );
        analytics.RecordPurchaseGemTransactionAndroid(transaction, receipt, currency, price, productId);
    }
}
