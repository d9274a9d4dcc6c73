namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>
/// The question that the player answers before the store is asked: about goods that last, and about subscriptions.
/// </summary>
static class StoreQuestion
{
    /// <summary>Has the store asked, and returns the entity of the purchase. A second try needs one of its own.</summary>
    public static IAPEntityId StartPurchase(
        this ActionContext actions,
        IAPContext iap,
        IAPEntityId purchaseId,
        string productId
    )
    {
        if (string.IsNullOrEmpty(productId))
            throw new InvalidlyAttemptedPurchaseException(productId, "");

        var purchase = iap.TryGetEntityWithId(purchaseId) is { HasPurchase: false } fresh ? fresh : iap.CreateEntity();
        actions.CreateEntity().AddStartInAppPurchaseAction(purchase.id, productId);
        return purchase.id;
    }

    /// <summary>
    /// Cancels a purchase that the store hasn't been asked for yet. After that it goes on, since the store may have
    /// charged already.
    /// </summary>
    public static void CancelPurchase(this IAPContext iap, IAPEntityId purchaseId)
    {
        if (iap.TryGetEntityWithId(purchaseId) is { HasPurchase: false } purchase)
            purchase.ReplacePurchaseFailed(PurchaseFailureReasonType.UserCancelled);
    }
}
