/*
 * Turns a store's report of a purchase into the message that fits the store, the kind of goods and
 * the payload, and sends it through the client. Each purchase message carries OnGranted and
 * OnRefused, which pass the outcome on to CallbackHandler. The handler must be set before an
 * outcome arrives, or nobody hears of it. Receipts take a shorter path whose outcome is just
 * logged, and ended subscriptions go out by id with no callback.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Sends what a store reports to the game server, which verifies it and grants the goods.</summary>
public interface IStoreMessenger
{
    void ProcessReceipt(IStorePayload payload);
    void ProcessPurchase(string transactionId, string productId, bool isSubscription, IStorePayload storePayload);
    void EndSubscriptions(string[] ids);
}

public sealed class StoreMessenger(IClient client) : IStoreMessenger
{
    /// <summary>The purchase flow. It is made after this messenger, and sets itself here.</summary>
    public IIAPCallbackHandler? CallbackHandler { get; set; }

    /// <summary>
    /// Picks the message by store and by whether the goods are a subscription: Google Play with
    /// false gives a GooglePlayBuyGoodsMessage, with true a NotSupportedException. The switch is
    /// evaluated before SendMessage is called, so an unsupported purchase sends nothing and runs
    /// neither callback.
    /// </summary>
    public void ProcessPurchase(string transactionId, string productId, bool isSubscription, IStorePayload storePayload)
    {
        Log.Info($"BuyGoodsMessageAdded: {productId}:{transactionId} ");
        // Fetched whatever the store is, but read only in the Apple arms. Those that test
        // IsTransactionPayload must stand before the plain ones, which take the Apple payloads
        // that are left.
        var apple = storePayload.GetNativePayload<IAppleAppStorePayload>()!;
        client.SendMessage(
            (storePayload.Type, isSubscription) switch
            {
                (StoreType.GooglePlay, true) => throw Unsupported(storePayload, "subscriptions"),
                (StoreType.GooglePlay, false) => new GooglePlayBuyGoodsMessage(
                    client,
                    OnGranted,
                    OnRefused,
                    productId,
                    storePayload.GetNativePayload<IGooglePlayStorePayload>()!
                ),
                (StoreType.Apple, true) when apple.IsTransactionPayload => new IOSBuyDeferredSubscriptionMessage(
                    client,
                    OnGranted,
                    OnRefused,
                    productId,
                    apple
                ),
                (StoreType.Apple, false) when apple.IsTransactionPayload => new IOSBuyDeferredGoodsMessage(
                    client,
                    OnGranted,
                    OnRefused,
                    productId,
                    apple
                ),
                (StoreType.Apple, true) => new IOSBuySubscriptionMessage(
                    client,
                    OnGranted,
                    OnRefused,
                    productId,
                    apple
                ),
                (StoreType.Apple, false) => new IOSBuyGoodsMessage(client, OnGranted, OnRefused, productId, apple),
                (StoreType.Dummy, true) => new FakeBuySubscriptionMessage(client, OnGranted, OnRefused, productId),
                (StoreType.Dummy, false) => new FakeBuyGoodsMessage(client, OnGranted, OnRefused, productId),
                _ => throw Unsupported(storePayload, "process purchase"),
            }
        );
    }

    /// <summary>
    /// Dummy and Apple have a message for this. A Google Play payload ends in a
    /// NotSupportedException, with nothing sent.
    /// </summary>
    public void ProcessReceipt(IStorePayload payload)
    {
        client.SendMessage(
            payload.Type switch
            {
                StoreType.Dummy => new FakeUpdateSubscriptionsMessage(client, Success, Failure, payload),
                StoreType.Apple => new IOSUpdateSubscriptionsMessage(client, Success, Failure, payload),
                _ => throw Unsupported(payload, "refresh receipt"),
            }
        );

        static void Success() => Log.Info("Process Receipt Success.");
        static void Failure(BuyVirtualGoodsFailureType _) => Log.Info("Process Receipt Failure.");
    }

    public void EndSubscriptions(string[] ids) => client.SendMessage(new EndSubscriptionsMessage(client, ids));

    static NotSupportedException Unsupported(IStorePayload payload, string what) =>
        new($"{payload.Type} doesn't support {what}.");

    /// <summary>
    /// The handler is looked up when the answer comes, not when the message is made, so one set in
    /// between still gets the result.
    /// </summary>
    void OnGranted(VirtualGoodResponse goods) =>
        CallbackHandler?.OnProcessPurchaseSuccess(goods.productId, goods.virtualGoodTemplateId, goods.CurrencyGranted);

    /// <summary>
    /// A failure without an arm of its own becomes PurchaseValidationBadRequest, so a new
    /// BuyVirtualGoodsFailureType reaches the handler as that until it is given an arm here.
    /// </summary>
    void OnRefused(string productId, BuyVirtualGoodsFailureType failure) =>
        CallbackHandler?.OnProcessPurchaseFailed(
            productId,
            failure switch
            {
                BuyVirtualGoodsFailureType.TimeOut => PurchaseFailureReasonType.PurchaseValidationTimedOut,
                BuyVirtualGoodsFailureType.Invalid => PurchaseFailureReasonType.PurchaseInvalid,
                BuyVirtualGoodsFailureType.AlreadyProcessed => PurchaseFailureReasonType.PurchaseAlreadyProcessed,
                _ => PurchaseFailureReasonType.PurchaseValidationBadRequest,
            }
        );
}
