/*
 * Passes requests from the game to the native store and the server, and turns their answers into
 * entities in the IAP context. A purchase goes to the store through BillPurchase and comes back in
 * OnBillPurchaseSuccess, which leaves the transaction pending. ProcessPurchase hands it to the
 * messenger, and the server's verdict then decides whether the handler confirms it with the store.
 * Restoring and refreshing follow a shorter path, with a flag on the context and one callback each
 * for success and failure.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whether a store may forget a transaction at once, or delivers it again until it is confirmed.</summary>
public enum PurchaseProcessingResult
{
    Complete,
    Pending,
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
    /// <summary>
    /// The return value tells the store whether to keep the transaction. The transactionReceipt may
    /// be null.
    /// </summary>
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
    /// <summary>
    /// IsStoreCallback marks all answers alike, and the caller adds the component that tells which
    /// answer it is.
    /// </summary>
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
        // Comes after the fields are set, since from here on the store can call back into this
        // handler.
        native.EventHandler = this;
    }

    public bool CanMakePurchases => native.CanMakePayments;

    /// <summary>
    /// The outcome comes through OnBillPurchaseSuccess, OnBillPurchaseFailed or
    /// OnBillPurchaseDeferred.
    /// </summary>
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

    /// <summary>
    /// The verdict comes back through OnProcessPurchaseSuccess or OnProcessPurchaseFailed, which
    /// name the product and not the transaction.
    /// </summary>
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
        // The answer entity and the lowered flag come within one call, so systems see both changes
        // together.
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
        // Pending whatever the receipt holds, because the server hasn't judged it yet. Told
        // Complete, the store could forget a charge that a crash or a lost connection kept from
        // reaching the server.
        return PurchaseProcessingResult.Pending;
    }

    public void OnBillPurchaseFailed(string productId, PurchaseFailureReasonType reason) =>
        iap.CreateStoreCallback().AddBillPurchaseFailedStoreCallback(productId, reason);

    public void OnBillPurchaseDeferred(string productId) =>
        iap.CreateStoreCallback().AddBillPurchaseDeferredStoreCallback(productId);

    public void OnProcessPurchaseFailed(string productId, PurchaseFailureReasonType reason)
    {
        iap.CreateStoreCallback().AddProcessPurchaseFailedStoreCallback(productId, reason);
        // The server has already handled this purchase, so the store has to stop delivering it.
        // After any other failure it stays unconfirmed here, and the store can deliver it again.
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
        // Confirmed only now that the server has accepted the purchase, which ends the pending
        // state left by OnBillPurchaseSuccess.
        native.ConfirmPendingPurchase(productId);
    }
}
