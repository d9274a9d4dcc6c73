/*
 * Defines what the game needs from a store: buying, restoring, product information, and reading
 * payloads and receipts. A receipt leads to its payload, and a payload can yield the subscription
 * details of a product.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The store. The simulation only restores purchases, looks at receipts and ends subscriptions.</summary>
public interface IIAPHandler
{
    bool CanMakePurchases { get; }
    /// <summary>
    /// Returns no result, so a caller can't tell from this call whether the purchase went through.
    /// </summary>
    void BillPurchase(string productId);

    /// <summary>Returns at once; the outcome comes back as a command.</summary>
    void RestorePurchases();

    void Initialize(Dictionary<TemplateId, VirtualGoodBalanceValues> virtualGoods);
    Dictionary<string, ProductInfo> GetAllProductInfos();
    string? TryGetCachedPayloadData();
    IntroductoryPriceInfo? TryGetIntroductoryPriceInfo(string productId);
    /// <summary>
    /// Unlike the Try methods, the two Parse methods promise a value, so an implementation that has
    /// none must throw.
    /// </summary>
    IStorePayload ParseStorePayload(string payloadData);
    IStoreReceipt ParseStoreReceipt(string receiptData, string transactionReceiptData);
    SubscriptionInfo? TryGetSubscriptionInfo(string productId, IStorePayload payload);
    void RefreshReceipt();
    void ProcessPurchase(string transactionId, IStorePayload payload, string productId, bool isSubscription);
    void EndSubscriptions(string[] productIds);
    void ProcessReceipt(IStorePayload payload);
    IStoreReceipt? TryGetReceiptForProduct(string productId);
}

public interface IStorePayload
{
    SubscriptionInfo? TryGetSubscriptionInfoForProduct(string productId, string introductoryPricingJson);

    /// <summary>The store's receipt, as it is sent to the server.</summary>
    string? GetSerializedPayload();

    StoreType Type { get; }
    /// <summary>
    /// The result may be null, so callers must check it before use.
    /// </summary>
    T? GetNativePayload<T>()
        where T : class;
}

public interface IStoreReceipt
{
    bool IsTransactionReceipt { get; }
    IStorePayload GetPayload();
    StoreType Type { get; }
}

public enum StoreType
{
    /// <summary>
    /// The numbers are explicit so that reordering the names doesn't change their values.
    /// </summary>
    GooglePlay = 0,
    Apple = 1,
    Dummy = 2,
}

public partial class SubscriptionInfo
{
    public bool isAutoRenewing;
    public bool isCancelled;
    public DateTime endingDateTime;
    public bool hasIntroductoryPricingBeenUsed;
}
