namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The store of a platform, or what stands in for it.</summary>
public interface INativeIAPHandler
{
    /// <summary>The object that hears every outcome.</summary>
    INativeIAPCallbackHandler? EventHandler { get; set; }

    bool CanMakePayments { get; }
    ProductInfo? GetProductInfo(string productId);

    /// <summary>
    /// Tells the store that the game server has granted the purchase, so that it isn't delivered again.
    /// </summary>
    void ConfirmPendingPurchase(string productId);

    void Initialize(Dictionary<TemplateId, VirtualGoodBalanceValues> virtualGoods);
    void Purchase(string productId);
    void RestorePurchases();
    void RefreshReceipt();
    Dictionary<string, ProductInfo> GetAllProductInfos();
    string? TryGetCachedPayloadData();
    IntroductoryPriceInfo? TryGetIntroductoryPriceInfo(string productId);
    IStorePayload? ParseStorePayload(string payloadData);
    IStoreReceipt? ParseStoreReceipt(string receiptData, string? transactionReceiptData);
    SubscriptionInfo? TryGetSubscriptionInfo(string productId, IStorePayload payload);
    IStoreReceipt? TryGetReceiptForProduct(string productId);
}

/// <summary>The store of the plain game, which sells nothing and never says that it is ready.</summary>
public sealed class NoIAPHandler : INativeIAPHandler
{
    public INativeIAPCallbackHandler? EventHandler
    {
        get => null;
        set { }
    }

    public bool CanMakePayments => false;

    public ProductInfo? GetProductInfo(string productId) => null;

    public void ConfirmPendingPurchase(string productId) { }

    public void Initialize(Dictionary<TemplateId, VirtualGoodBalanceValues> virtualGoods) { }

    public void Purchase(string productId) { }

    public void RestorePurchases() { }

    public void RefreshReceipt() { }

    public Dictionary<string, ProductInfo> GetAllProductInfos() => [];

    public string? TryGetCachedPayloadData() => null;

    public IntroductoryPriceInfo? TryGetIntroductoryPriceInfo(string productId) => null;

    public IStorePayload? ParseStorePayload(string payloadData) => null;

    public IStoreReceipt? ParseStoreReceipt(string receiptData, string? transactionReceiptData) => null;

    public SubscriptionInfo? TryGetSubscriptionInfo(string productId, IStorePayload payload) => null;

    public IStoreReceipt? TryGetReceiptForProduct(string productId) => null;
}
