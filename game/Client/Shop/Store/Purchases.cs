namespace Wrenfield.Dunmarrow.Diorama.Store;

/// <summary>Finds purchases by their product, because the store and the server never name a purchase.</summary>
static class Purchases
{
    public static IAPEntity CreatePurchase(this IAPContext iap, IAPEntity product)
    {
        var purchase = iap.CreateEntity();
        purchase.AddPurchase(product.id);
        return purchase;
    }

    public static IAPEntity? FirstOf(this IGroup<IAPEntity> purchases, IAPEntity product) =>
        purchases.FirstOrDefault(purchase => purchase.Purchase.ProductEntityId == product.id);

    /// <summary>One answer settles all purchases of a product that are still open.</summary>
    public static IEnumerable<IAPEntity> OpenPurchasesOf(this IAPContext iap, IAPEntity product) =>
        iap.GetEntitiesWithPurchase(product.id)
            .Where(purchase => purchase is { IsPurchaseSuccessful: false, HasPurchaseFailed: false })
            .ToArray();
}
