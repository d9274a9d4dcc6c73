namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>What is asked before the store is: about goods that last, and about subscriptions.</summary>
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

    /// <summary>A purchase that the store has been asked for goes on: it may have charged for it already.</summary>
    public static void CancelPurchase(this IAPContext iap, IAPEntityId purchaseId)
    {
        if (iap.TryGetEntityWithId(purchaseId) is { HasPurchase: false } purchase)
            purchase.ReplacePurchaseFailed(PurchaseFailureReasonType.UserCancelled);
    }
}
