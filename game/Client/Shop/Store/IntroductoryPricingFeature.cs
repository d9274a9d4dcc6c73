/*
 * Keeps the first price of each subscription product in step with the store, and derives from it
 * whether the player can still have that price. Prices are read once the store is ready, and again
 * for each subscription that appears later. Losing the subscription or product component drops the
 * price. The availability flag follows from the price and the used flag, and purchase validation
 * reads it.
 */
namespace Wrenfield.Dunmarrow.Diorama.Store;

[Children(
    typeof(RemoveIntroductoryPricingForRemovedSubscriptionsSystem),
    typeof(UpdateIntroductoryPricingAfterStoreInitializationSuccessSystem),
    typeof(UpdateIntroductoryPricingAvailableSystem),
    typeof(UpdateIntroductoryPricingForNewSubscriptionsSystem)
)]
public sealed partial class IntroductoryPricingFeature : Feature;

static class IntroductoryPricing
{
    public static void UpdateIntroductoryPricing(this IAPContext iap, IAPEntity product)
    {
        // A price that the store no longer gives is taken off, so an old one can't linger.
        if (iap.Store.Value.TryGetIntroductoryPriceInfo(product.IAPProduct.ProductId) is { } price)
            product.ReplaceIntroductoryPricing(price);
        else if (product.HasIntroductoryPricing)
            product.RemoveIntroductoryPricing();
    }
}

sealed class RemoveIntroductoryPricingForRemovedSubscriptionsSystem(IAPContext iap)
    : EntityReactiveSystem<IAPEntity, IAPContext>(iap)
{
    protected override IMatcher<IAPEntity> Matcher => IAPMatcher.SubscriptionProduct;
    protected override GroupEvent GroupEvent => GroupEvent.Removed;

    /// <summary>
    /// The product may have been destroyed or become a subscription again since it left the group,
    /// so its present state is checked and not the event.
    /// </summary>
    protected override bool Filter(IAPEntity product) =>
        product.isEnabled && !(product.HasIAPProduct && product.IsSubscription);

    protected override void ExecuteOnEach(IAPEntity product)
    {
        if (product.HasIntroductoryPricing)
            product.RemoveIntroductoryPricing();
    }
}

sealed class UpdateIntroductoryPricingAfterStoreInitializationSuccessSystem(IAPContext iap)
    : IAPOnceSystem(iap, IAPMatcher.StoreInitializationSuccessful)
{
    readonly IGroup<IAPEntity> subscriptions = iap.GetGroup(IAPMatcher.SubscriptionProduct);

    /// <summary>
    /// Catches up on subscriptions that appeared before the store was ready, which the system for
    /// new subscriptions passes over.
    /// </summary>
    protected override void ExecuteOnce()
    {
        foreach (var product in subscriptions)
            IAP.UpdateIntroductoryPricing(product);
    }
}

/// <summary>The first price is for those who have never had it.</summary>
sealed class UpdateIntroductoryPricingAvailableSystem(IAPContext iap) : EntityReactiveSystem<IAPEntity, IAPContext>(iap)
{
    /// <summary>
    /// A product enters or leaves this group when either component changes. If the used flag is set
    /// on a product with a price, it leaves, and the flag below becomes false.
    /// </summary>
    protected override IMatcher<IAPEntity> Matcher =>
        IAPMatcher.AllOf(IAPMatcher.IntroductoryPricing).NoneOf(IAPMatcher.HasIntroductoryPricingBeenUsed);
    protected override GroupEvent GroupEvent => GroupEvent.AddedOrRemoved;

    protected override bool Filter(IAPEntity product) => product.isEnabled;

    protected override void ExecuteOnEach(IAPEntity product) =>
        product.IsIntroductoryPricingAvailable =
            product is { HasIntroductoryPricing: true, IsHasIntroductoryPricingBeenUsed: false };
}

sealed class UpdateIntroductoryPricingForNewSubscriptionsSystem(IAPContext iap)
    : IAPAddedSystem(iap, IAPMatcher.SubscriptionProduct)
{
    protected override void ExecuteOnEach(IAPEntity product)
    {
        // Before the store is ready there is no price to ask for; the system that follows
        // initialization handles these products then.
        if (IAP.IsStoreInitializationSuccessful)
            IAP.UpdateIntroductoryPricing(product);
    }
}
