/*
 * Rewrites what is known of every subscription product whenever a payload becomes the latest. The
 * store reads each product's state out of that payload, and the result replaces the old end,
 * cancellation, renewal and first price data.
 */
namespace Wrenfield.Dunmarrow.Diorama.Store;

[Children(typeof(SubscriptionFeature))]
public sealed partial class ProductFeature : Feature;

[Children(typeof(UpdateSubscriptionInfoForNewLatestStorePayloadSystem))]
public sealed partial class SubscriptionFeature : Feature;

/// <summary>Each receipt that arrives may tell more of the subscriptions.</summary>
sealed class UpdateSubscriptionInfoForNewLatestStorePayloadSystem(IAPContext iap)
    : IAPOnceSystem(iap, IAPMatcher.AllOf(IAPMatcher.LatestStorePayload, IAPMatcher.StorePayload))
{
    readonly IGroup<IAPEntity> subscriptions = iap.GetGroup(IAPMatcher.SubscriptionProduct);

    protected override void ExecuteOnce()
    {
        // The payload is read from the present holder of the flag, not from the entity that set
        // this off.
        if (IAP.LatestStorePayloadEntity is not { HasStorePayload: true } latest)
            return;

        foreach (var product in subscriptions)
        {
            var info = IAP.Store.Value.TryGetSubscriptionInfo(product.IAPProduct.ProductId, latest.StorePayload.Value);
            if (info is not null)
                product.ReplaceEndingDateTime(info.endingDateTime);
            else if (product.HasEndingDateTime)
                product.RemoveEndingDateTime();
            // Without info all three flags become false, so nothing from an earlier payload
            // survives.
            product.IsCancelled = info is { isCancelled: true };
            product.IsAutoRenewing = info is { isAutoRenewing: true };
            // This flag decides whether the first price is still available, which a waiting
            // validation then reads.
            product.IsHasIntroductoryPricingBeenUsed = info is { hasIntroductoryPricingBeenUsed: true };
        }
    }
}
