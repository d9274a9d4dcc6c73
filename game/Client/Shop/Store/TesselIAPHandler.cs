namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whether a store may forget a transaction at once, or delivers it again until it is confirmed.</summary>
public enum PurchaseProcessingResult
{
    Complete,
    Pending,
}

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

/// <summary>Hears what a store answers. All calls come on the main thread.</summary>
public interface INativeIAPCallbackHandler
{
    void OnInitializeSuccess();
    void OnInitializeFailed(InitializationFailureReasonType reason);
    void OnRestorePurchaseSuccess();
    void OnRestorePurchaseFailed();
    void OnRefreshReceiptSuccessful(string receipt);
    void OnRefreshReceiptFailed();
    PurchaseProcessingResult OnBillPurchaseSuccess(
        string productId,
        string receipt,
        string? transactionReceipt,
        string transactionId
    );
    void OnBillPurchaseFailed(string productId, PurchaseFailureReasonType reason);
    void OnBillPurchaseDeferred(string productId);
}

static class StoreCallbacks
{
    public static IAPEntity CreateStoreCallback(this IAPContext iap)
    {
        var answer = iap.CreateEntity();
        answer.IsStoreCallback = true;
        return answer;
    }
}

/// <summary>
/// Stands between the systems, the store and the game server. Each answer becomes an entity, so no system ever runs
/// inside a callback.
/// </summary>
public sealed class TesselIAPHandler : IIAPHandler, INativeIAPCallbackHandler, IIAPCallbackHandler
{
    readonly INativeIAPHandler native;
    readonly IStoreMessenger messenger;
    readonly IAPContext iap;

    public TesselIAPHandler(INativeIAPHandler native, IStoreMessenger messenger, IAPContext iap)
    {
        (this.native, this.messenger, this.iap) = (native, messenger, iap);
        native.EventHandler = this;
    }

    public bool CanMakePurchases => native.CanMakePayments;

    public void BillPurchase(string productId) => native.Purchase(productId);

    public void RestorePurchases()
    {
        native.RestorePurchases();
        iap.IsRestorePurchases = true;
    }

    public void Initialize(Dictionary<TemplateId, VirtualGoodBalanceValues> virtualGoods) =>
        native.Initialize(virtualGoods);

    public Dictionary<string, ProductInfo> GetAllProductInfos() => native.GetAllProductInfos();

    public string? TryGetCachedPayloadData() => native.TryGetCachedPayloadData();

    public IntroductoryPriceInfo? TryGetIntroductoryPriceInfo(string productId) =>
        native.TryGetIntroductoryPriceInfo(productId);

    public IStorePayload ParseStorePayload(string payloadData) => native.ParseStorePayload(payloadData)!;

    public IStoreReceipt ParseStoreReceipt(string receiptData, string transactionReceiptData) =>
        native.ParseStoreReceipt(receiptData, transactionReceiptData)!;

    public SubscriptionInfo? TryGetSubscriptionInfo(string productId, IStorePayload payload) =>
        native.TryGetSubscriptionInfo(productId, payload);

    public void RefreshReceipt()
    {
        native.RefreshReceipt();
        iap.IsRefreshingReceipt = true;
    }

    public void ProcessPurchase(string transactionId, IStorePayload payload, string productId, bool isSubscription) =>
        messenger.ProcessPurchase(transactionId, productId, isSubscription, payload);

    public void EndSubscriptions(string[] productIds) => messenger.EndSubscriptions(productIds);

    public void ProcessReceipt(IStorePayload payload) => messenger.ProcessReceipt(payload);

    public IStoreReceipt? TryGetReceiptForProduct(string productId) => native.TryGetReceiptForProduct(productId);

    public void OnInitializeSuccess() => iap.CreateStoreCallback().IsInitializeSuccessStoreCallback = true;

    public void OnInitializeFailed(InitializationFailureReasonType reason) =>
        iap.CreateStoreCallback().AddInitializeFailedStoreCallback(reason);

    public void OnRestorePurchaseSuccess()
    {
        iap.CreateStoreCallback().IsRestorePurchasesSuccessStoreCallback = true;
        iap.IsRestorePurchases = false;
    }

    public void OnRestorePurchaseFailed()
    {
        iap.CreateStoreCallback().IsRestorePurchasesFailedStoreCallback = true;
        iap.IsRestorePurchases = false;
    }

    public void OnRefreshReceiptSuccessful(string receipt)
    {
        iap.CreateStoreCallback().AddRefreshReceiptSuccessStoreCallback(receipt);
        iap.IsRefreshingReceipt = false;
    }

    public void OnRefreshReceiptFailed()
    {
        iap.CreateStoreCallback().IsRefreshReceiptFailedStoreCallback = true;
        iap.IsRefreshingReceipt = false;
    }

    public PurchaseProcessingResult OnBillPurchaseSuccess(
        string productId,
        string receipt,
        string? transactionReceipt,
        string transactionId
    )
    {
        iap.CreateStoreCallback()
            .AddBillPurchaseSuccessStoreCallback(productId, receipt, transactionReceipt!, transactionId);
        return PurchaseProcessingResult.Pending;
    }

    public void OnBillPurchaseFailed(string productId, PurchaseFailureReasonType reason) =>
        iap.CreateStoreCallback().AddBillPurchaseFailedStoreCallback(productId, reason);

    public void OnBillPurchaseDeferred(string productId) =>
        iap.CreateStoreCallback().AddBillPurchaseDeferredStoreCallback(productId);

    public void OnProcessPurchaseFailed(string productId, PurchaseFailureReasonType reason)
    {
        iap.CreateStoreCallback().AddProcessPurchaseFailedStoreCallback(productId, reason);
        if (reason == PurchaseFailureReasonType.PurchaseAlreadyProcessed)
            native.ConfirmPendingPurchase(productId);
    }

    public void OnProcessPurchaseSuccess(
        string productId,
        TemplateId virtualGoodTemplateId,
        CurrencyConfig currencyGranted
    )
    {
        iap.CreateStoreCallback()
            .AddProcessPurchaseSuccessStoreCallback(productId, virtualGoodTemplateId, currencyGranted);
        native.ConfirmPendingPurchase(productId);
    }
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
