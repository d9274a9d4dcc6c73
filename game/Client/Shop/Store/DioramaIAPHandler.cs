/*
 * Connects the game to a platform's store: calls go out through the purchasing service and the
 * store module, and the service reports back through IStoreListener, which is passed on to
 * EventHandler. Initialize has to come first, and the store counts as ready once service.Products
 * is no longer null. Until then purchases are queued and a restore is remembered; OnInitialized
 * carries both out. A purchase left Pending is finished later through ConfirmPendingPurchase.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A platform's store. What is asked of it before it is ready waits.</summary>
public sealed class DioramaIAPHandler(IPurchasingService service, IDioramaNativeStoreModule module)
    : INativeIAPHandler,
        IStoreListener
{
    readonly Queue<string> queuedPurchases = new();
    /// <summary>
    /// Raw offer text by product id. Only offers that pass IsComplete get in, so ParseIntroJson
    /// finds both of its numbers filled.
    /// </summary>
    Dictionary<string, string> introductoryInfoDict = [];
    bool isRestoringPurchases;
    bool isRefreshingReceipt;
    /// <summary>
    /// One flag is enough, since several restore requests made before the store is ready lead to a
    /// single restore.
    /// </summary>
    bool restorePurchasesQueued;

    public INativeIAPCallbackHandler? EventHandler { get; set; }
    public bool CanMakePayments { get; private set; }

    public void Initialize(Dictionary<TemplateId, VirtualGoodBalanceValues> virtualGoods)
    {
        isRestoringPurchases = isRefreshingReceipt = false;
        // The module needs the service before CanMakePayments is asked, because Apple's module
        // reads that answer from it.
        module.Initialize(service);
        CanMakePayments = module.CanMakePayments();
        // Product ids must be unique among the goods: ToDictionary throws on a duplicate.
        service.Initialize(
            virtualGoods.Values.ToDictionary(
                good => good.productId,
                good => good.IsSubscriptionGood ? ProductType.Subscription : ProductType.Consumable
            ),
            this,
            module.SimulateAskToBuy
        );
    }

    public void OnInitialized()
    {
        // Filled before the success event, so a listener that asks for introductory prices at once
        // already finds them.
        introductoryInfoDict = service
            .IntroductoryPrices.Where(entry => IsComplete(entry.Value))
            .ToDictionary(entry => entry.Key, entry => entry.Value);
        EventHandler?.OnInitializeSuccess();
        // Sends the waiting purchases in the order they were asked for, after the game has heard
        // that the store is ready.
        while (queuedPurchases.TryDequeue(out var productId))
            service.Purchase(productId);
        if (restorePurchasesQueued)
        {
            // Both flags are cleared first, since a set isRestoringPurchases would make
            // RestorePurchases return without doing anything.
            restorePurchasesQueued = isRestoringPurchases = false;
            RestorePurchases();
        }
    }

    public void OnInitializeFailed(InitializationFailureReasonType reason) => EventHandler?.OnInitializeFailed(reason);

    public PurchaseProcessingResult ProcessPurchase(StoreProduct product)
    {
        // A deferred purchase is announced but not billed, and stays Pending so that it isn't
        // treated as complete.
        if (module.IsProductDeferred(product))
        {
            OnPurchaseDeferred(product);
            return PurchaseProcessingResult.Pending;
        }

        // Without an event handler nobody could grant the goods, so the purchase stays Pending.
        return EventHandler?.OnBillPurchaseSuccess(
            product.Id,
            product.Receipt!,
            module.GetTransactionReceiptForProduct(product),
            product.TransactionId!
        )
            ?? PurchaseProcessingResult.Pending;
    }

    public void OnPurchaseFailed(StoreProduct product, PurchaseFailureReasonType reason) =>
        EventHandler?.OnBillPurchaseFailed(product.Id, reason);

    public void OnPurchaseDeferred(StoreProduct product) => EventHandler?.OnBillPurchaseDeferred(product.Id);

    public void Purchase(string productId)
    {
        // Products is null until the store is ready; OnInitialized empties the queue.
        if (service.Products is null)
            queuedPurchases.Enqueue(productId);
        else
            service.Purchase(productId);
    }

    public void RestorePurchases()
    {
        // Either remembers the request for OnInitialized or, once the store is ready, clears an
        // earlier one. A restore already under way swallows further calls.
        restorePurchasesQueued = service.Products is null;
        if (restorePurchasesQueued || isRestoringPurchases)
            return;

        isRestoringPurchases = true;
        module.RestorePurchases(succeeded =>
        {
            // Cleared before the events, so a listener may start another restore from inside its
            // callback.
            isRestoringPurchases = false;
            if (succeeded)
                EventHandler?.OnRestorePurchaseSuccess();
            else
                EventHandler?.OnRestorePurchaseFailed();
        });
    }

    public void RefreshReceipt()
    {
        if (isRefreshingReceipt)
            return;

        // Set before the call because a module may answer at once, as the Google Play one does;
        // setting it afterwards would leave it true and block later refreshes.
        isRefreshingReceipt = true;
        module.RefreshReceipt(
            receipt =>
            {
                EventHandler?.OnRefreshReceiptSuccessful(receipt);
                isRefreshingReceipt = false;
            },
            () =>
            {
                EventHandler?.OnRefreshReceiptFailed();
                isRefreshingReceipt = false;
            }
        );
    }

    public void ConfirmPendingPurchase(string productId) => service.Confirm(productId);

    public Dictionary<string, ProductInfo> GetAllProductInfos() =>
        service.Products?.ToDictionary(product => product.Key, product => product.Value.Info) ?? [];

    public ProductInfo? GetProductInfo(string productId) => GetProduct(productId)?.Info;

    public StoreProduct? GetProduct(string productId) => service.Products?.GetValueOrDefault(productId);

    public string? TryGetCachedPayloadData() => module.TryGetCachedPayloadData();

    /// <summary>
    /// A product without a complete offer yields null here, which ParseIntroJson returns as null.
    /// </summary>
    public IntroductoryPriceInfo? TryGetIntroductoryPriceInfo(string productId) =>
        module.ParseIntroJson(introductoryInfoDict.GetValueOrDefault(productId));

    public IStorePayload ParseStorePayload(string payloadData) => module.ParseStorePayload(payloadData);

    public IStoreReceipt ParseStoreReceipt(string receiptData, string? transactionReceiptData) =>
        module.ParseStoreReceipt(receiptData, transactionReceiptData);

    public SubscriptionInfo? TryGetSubscriptionInfo(string productId, IStorePayload payload) =>
        payload.TryGetSubscriptionInfoForProduct(productId, introductoryInfoDict.GetValueOrDefault(productId)!);

    /// <summary>
    /// No transaction data are passed, so on Apple this gives the whole receipt and not a
    /// transaction receipt.
    /// </summary>
    public IStoreReceipt? TryGetReceiptForProduct(string productId) =>
        GetProduct(productId)?.Receipt is { } receipt ? module.ParseStoreReceipt(receipt, null) : null;

    /// <summary>
    /// Both numbers must be non-empty, as ParseIntroJson parses them without a check. An offer with
    /// one unit but no number of periods is left out, and the product then has no introductory
    /// price.
    /// </summary>
    static bool IsComplete(string json) =>
        Json.Deserialize<IntroductoryPriceInfoJson>(json)
            is { introductoryPriceNumberOfPeriods.Length: > 0, numberOfUnits.Length: > 0 };
}
