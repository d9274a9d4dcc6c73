/*
 * Stands in for a store where none exists, so that code depending on IIAPHandler can run
 * unchanged. Actions do nothing, optional lookups return null, and parsing throws because its
 * result can't be null.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The store of a simulation without a client: it sells nothing and knows no receipt.</summary>
public sealed class NoIAPHandler : IIAPHandler
{
    public bool CanMakePurchases => false;

    public void Initialize(Dictionary<TemplateId, VirtualGoodBalanceValues> virtualGoods) { }

    public void BillPurchase(string productId) { }

    /// <summary>
    /// Does nothing, so no outcome command follows from this call.
    /// </summary>
    public void RestorePurchases() { }

    public void RefreshReceipt() { }

    public void ProcessPurchase(string transactionId, IStorePayload payload, string productId, bool isSubscription) { }

    public void ProcessReceipt(IStorePayload payload) { }

    public void EndSubscriptions(string[] productIds) { }

    /// <summary>
    /// Gives an empty map rather than null, so callers can look up or loop without a check.
    /// </summary>
    public Dictionary<string, ProductInfo> GetAllProductInfos() => [];

    public string? TryGetCachedPayloadData() => null;

    public IntroductoryPriceInfo? TryGetIntroductoryPriceInfo(string productId) => null;

    public SubscriptionInfo? TryGetSubscriptionInfo(string productId, IStorePayload payload) => null;

    public IStoreReceipt? TryGetReceiptForProduct(string productId) => null;

    public IStorePayload ParseStorePayload(string payloadData) => throw new NotSupportedException("There is no store.");

    public IStoreReceipt ParseStoreReceipt(string receiptData, string transactionReceiptData) =>
        throw new NotSupportedException("There is no store.");
}
