/*
 * Stands in for a real store during tests. Initialize keeps the goods and reports success at once;
 * a purchase is billed after a delay, directly for consumables and by way of the game server for
 * subscriptions. The state of subscriptions lives in dummySubscriptions, which billing and
 * restoring write and TryGetSubscriptionInfo reads. Results go to EventHandler, so it must be set
 * before Initialize for the success event to be heard. The payload and receipt classes below carry
 * fixed or minimal content.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The test store: it sells every good for nothing. The game server plays its part for subscriptions.</summary>
public sealed class DummyIAPHandler(IClient client, IExecutor executor, IUtcTimeService time) : INativeIAPHandler
{
    /// <summary>
    /// The wait before Bill runs, so that a purchase doesn't finish within the call that started
    /// it, much as with a real store.
    /// </summary>
    const float BillingSeconds = 5;
    const string Receipt = "This is a dummy receipt for testing purposes.";

    /// <summary>
    /// State by product id. A product without an entry is reported as cancelled by
    /// TryGetSubscriptionInfo.
    /// </summary>
    readonly Dictionary<string, SubscriptionInfo> dummySubscriptions = [];
    /// <summary>
    /// This instance and the cancelled one are shared by all products in that state, so changing a
    /// field on one would show up for each of them.
    /// </summary>
    readonly SubscriptionInfo running = InfoOf(DateTime.Now, isCancelled: false);
    readonly SubscriptionInfo cancelled = InfoOf(DateTime.Now, isCancelled: true);
    Dictionary<TemplateId, VirtualGoodBalanceValues> virtualGoods = [];

    public INativeIAPCallbackHandler? EventHandler { get; set; }

    public bool CanMakePayments => true;

    public void Initialize(Dictionary<TemplateId, VirtualGoodBalanceValues> virtualGoods)
    {
        this.virtualGoods = virtualGoods;
        EventHandler?.OnInitializeSuccess();
    }

    public Dictionary<string, ProductInfo> GetAllProductInfos() =>
        virtualGoods.Values.ToDictionary(good => good.productId, Describe);

    /// <summary>
    /// An id that belongs to no good gives null, whereas Purchase accepts any id.
    /// </summary>
    public ProductInfo? GetProductInfo(string productId) => Find(productId) is { } good ? Describe(good) : null;

    public void Purchase(string productId) => executor.CallDelayed(() => Bill(productId), BillingSeconds);

    public void RefreshReceipt() => EventHandler?.OnRefreshReceiptSuccessful(Receipt);

    /// <summary>
    /// The server knows which subscriptions were started, so its reply drives Restore; a failed
    /// request ends in the restore-failed event.
    /// </summary>
    public void RestorePurchases() =>
        client.SendMessage(
            new FakeStoreGetSubscriptionsMessage(client, Restore, () => EventHandler?.OnRestorePurchaseFailed())
        );

    /// <summary>
    /// Nothing to do: this store keeps no list of open purchases.
    /// </summary>
    public void ConfirmPendingPurchase(string productId) { }

    public string? TryGetCachedPayloadData() => null;

    public IntroductoryPriceInfo? TryGetIntroductoryPriceInfo(string productId) => null;

    public IStorePayload ParseStorePayload(string payloadData) => new DummyPayload();

    public IStoreReceipt ParseStoreReceipt(string receiptData, string? transactionReceiptData) => new DummyReceipt();

    /// <summary>
    /// Gives a receipt for any id, bought or not, so its presence proves no purchase.
    /// </summary>
    public IStoreReceipt TryGetReceiptForProduct(string productId) => new DummyReceipt();

    /// <summary>
    /// The payload is ignored; only what billing or restoring has recorded counts. The fallback is
    /// a cancelled subscription that ends at the moment of asking.
    /// </summary>
    public SubscriptionInfo TryGetSubscriptionInfo(string productId, IStorePayload payload) =>
        dummySubscriptions.GetValueOrDefault(productId) ?? InfoOf(DateTime.UtcNow, isCancelled: true);

    /// <summary>
    /// Auto-renewal and used introductory pricing are always reported as true, even for a cancelled
    /// subscription, so callers must go by isCancelled to tell the two states apart.
    /// </summary>
    internal static SubscriptionInfo InfoOf(DateTime end, bool isCancelled) =>
        new()
        {
            isAutoRenewing = true,
            isCancelled = isCancelled,
            endingDateTime = end,
            hasIntroductoryPricingBeenUsed = true,
        };

    static ProductInfo Describe(VirtualGoodBalanceValues good) =>
        new()
        {
            enabled = true,
            availableToPurchase = true,
            localizedPriceString = "$0.00",
            localizedPrice = 0,
            isoCurrencyCode = "USD",
            productType = good.IsSubscriptionGood ? ProductType.Subscription : ProductType.Consumable,
        };

    /// <summary>
    /// A fresh id for each billing, so that two purchases of the same good remain distinct.
    /// </summary>
    static string NewTransaction() => Guid.NewGuid().ToString();

    VirtualGoodBalanceValues? Find(string productId) =>
        virtualGoods.Values.FirstOrDefault(good => good.productId == productId);

    void Bill(string productId)
    {
        // The pattern also matches when no good is found, so an unknown id is billed like a
        // consumable and succeeds.
        if (Find(productId) is not { IsSubscriptionGood: true })
        {
            EventHandler?.OnBillPurchaseSuccess(
                productId,
                Receipt,
                "This is a dummy transaction receipt for testing purposes.",
                NewTransaction()
            );
            return;
        }

        // The server has to record the subscription before it is billed here; otherwise a later
        // restore wouldn't get it back. If the server refuses, the purchase fails with reason
        // Unknown.
        client.SendMessage(
            new FakeStoreStartSubscriptionMessage(
                client,
                productId,
                () => BillSubscription(productId),
                () => EventHandler?.OnBillPurchaseFailed(productId, PurchaseFailureReasonType.Unknown)
            )
        );
    }

    void BillSubscription(string productId)
    {
        // Recorded before the event, so a listener that asks for the subscription's state at once
        // sees it running.
        dummySubscriptions[productId] = running;
        var transaction = NewTransaction();
        // The same transaction id goes into the receipt and into the last argument, so the two can
        // be matched. There is no separate transaction receipt, hence the null.
        EventHandler?.OnBillPurchaseSuccess(
            productId,
            Json.SerializeCompact(new DummyReceipt2 { TransactionID = transaction, Type = StoreType.Dummy }),
            null,
            transaction
        );
    }

    /// <summary>A subscription whose time is up is renewed if the player hasn't cancelled it.</summary>
    void Restore(FakeStoreSubscriptionsResponse reply)
    {
        foreach (var (key, subscription) in reply.Subscriptions)
        {
            var productId = SubscriptionFactory.IdOf(key);
            // The expiry comes in milliseconds and the clock in seconds. An expiry of 20,000 ms is
            // over as soon as the clock shows 20, since equality counts as over.
            var isOver = subscription.expires_date_ms / 1000 <= time.NowInSeconds;
            if (isOver && subscription.autoRenewal)
            {
                Log.Info("[DummyIAPHandler] Updates subscription still running");
                // Renewal goes through normal billing, so the listener gets a purchase event for
                // it before the restore-success event. That call also records the state, which is
                // why the rest of the loop body is skipped.
                BillSubscription(productId);
                continue;
            }

            if (isOver)
                Log.Info("[DummyIAPHandler] Updates subscription cancelled");
            // Reached by subscriptions that are still in time, whether or not they renew, and by
            // expired ones that don't renew.
            dummySubscriptions[productId] = isOver ? cancelled : running;
        }
        // Sent once after the whole reply, and also when the reply lists no subscriptions.
        EventHandler?.OnRestorePurchaseSuccess();
    }

    public sealed class DummyPayload : IStorePayload
    {
        public StoreType Type => StoreType.Dummy;

        public string GetSerializedPayload() => "This is a dummy payload for testing.";

        public SubscriptionInfo TryGetSubscriptionInfoForProduct(string productId, string introductoryPricingJson) =>
            InfoOf(DateTime.UtcNow, isCancelled: true);

        /// <summary>
        /// Gives null when the caller asks for a payload type that this one isn't.
        /// </summary>
        public T? GetNativePayload<T>()
            where T : class => this as T;
    }

    public sealed class DummyReceipt : IStoreReceipt
    {
        public bool IsTransactionReceipt => false;
        public StoreType Type => StoreType.Dummy;

        public IStorePayload GetPayload() => new DummyPayload();
    }
}

/// <summary>What the test store writes down for a subscription.</summary>
public sealed class DummyReceipt2 : IStoreReceipt
{
    /// <summary>
    /// A public field so that it is written into the JSON that BillSubscription hands over as the
    /// receipt.
    /// </summary>
    public string TransactionID = "";

    public StoreType Type { get; set; }
    public bool IsTransactionReceipt => false;

    public IStorePayload GetPayload() => new DummyPayload2();
}

/// <summary>Proves nothing to any server.</summary>
public sealed class DummyPayload2 : IStorePayload
{
    public StoreType Type { get; set; } = StoreType.GooglePlay;

    public string? GetSerializedPayload() => null;

    public SubscriptionInfo TryGetSubscriptionInfoForProduct(string productId, string introductoryPricingJson) =>
        DummyIAPHandler.InfoOf(DateTime.UtcNow, isCancelled: true);

    public T? GetNativePayload<T>()
        where T : class => this as T;
}
