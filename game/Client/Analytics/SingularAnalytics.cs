/*
 * Sends purchases, milestones and ad revenue to an attribution kit as named events with key-value
 * attributes. The purchase methods look up the store product and hand it to RecordPurchase, while
 * the milestone methods pass a fixed event name to RecordMilestone. Both helpers write a log line
 * before they record. Starting the kit and the opt-in event go through Try, which logs a failure
 * instead of throwing. The kit is started in the constructor, so it comes before the other calls,
 * and Dispose uploads what was recorded.
 */
using System.Runtime.CompilerServices;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells the attribution service where the money and the lasting players come from.</summary>
public sealed class SingularAnalytics : IAnalytics
{
    readonly IAnalyticsKit kit;

    public SingularAnalytics(IAnalyticsKit kit, string key, string secret)
    {
        this.kit = kit;
        // A failed start is logged and swallowed, so the constructor still completes and the game
        // goes on loading.
        Try(() => kit.Start(key, secret, userId: ""), "An error occured during Singular initialization");
    }

    public void StartTracking() =>
        Try(() => kit.Record(new("trackingOptIn")), "An error occured during Singular start");

    public void RecordPurchaseSubscriptionTransactionIOS(
        string transactionId,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice,
        string productId
    ) => RecordPurchase(transactionId, isoCurrencyCode, localizedPrice, FindProduct(productId));

    public void RecordPurchaseGemTransactionIOS(
        string transactionId,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice,
        string productId
    ) => RecordPurchase(transactionId, isoCurrencyCode, localizedPrice, Store.GetProduct(productId));

    public void RecordPurchaseGemTransactionAndroid(
        string transactionId,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice,
        string productId
    ) => RecordPurchase(transactionId, isoCurrencyCode, localizedPrice, FindProduct(productId));

    public void RecordReachDayFiveForTheFirstTime() => RecordMilestone("start_day_5");

    public void RecordFinishNightTen() => RecordMilestone("finish_night_10");

    public void RecordFinishFirstActualNightInTutorial() => RecordMilestone("finish_actual_first_night_tutorial");

    public void RecordUnlockedFourSurvivor() => RecordMilestone("unlocked_four_survivor");

    public void RecordShopVisitForFistTime() => RecordMilestone("shop_visit_first_time");

    public void RecordFirstTimeClanProjectContribution() => RecordMilestone("clan_milestone");

    /// <summary>
    /// An impression without a known revenue is sent with 0 instead of being dropped, so it still
    /// counts as an impression.
    /// </summary>
    public void OnMediationImpressionDataEvent(MediationImpressionData data) =>
        kit.Record(
            new("adRevenue")
            {
                { "adPlatform", "Mediation" },
                { "currency", "USD" },
                { "revenue", data.Revenue ?? 0 },
                { "adUnitId", data.InstanceId },
                { "adUnitName", data.InstanceName },
                { "impressionId", data.AuctionId },
                { "networkName", data.AdNetwork },
                { "placementName", data.Placement },
                { "adType", data.AdUnit },
            }
        );

    public void Dispose() => kit.Upload();

    /// <summary>
    /// Wraps the caught exception so that the log shows which step failed and keeps the cause as
    /// the inner exception.
    /// </summary>
    static void Try(Action action, string failure)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Exception(new SingularException($"{failure}. Singular will be disabled for this user", exception));
        }
    }

    /// <summary>
    /// Throws when the current handler is missing or of another type, since the product lookup
    /// needs DioramaIAPHandler.
    /// </summary>
    static DioramaIAPHandler Store =>
        Singletons.NativeIAPHandler as DioramaIAPHandler
        ?? throw new NotSupportedException(
            $"[Singular] IAPHandler of type '{Singletons.NativeIAPHandler?.GetType().FullName}' not supported with SingularSDK."
        );

    /// <summary>
    /// An unknown id is logged as an error and comes back as null, which RecordPurchase takes as a
    /// sign to send nothing.
    /// </summary>
    static StoreProduct? FindProduct(string productId)
    {
        var (store, product) = (Store, Store.GetProduct(productId));
        if (product is null)
            Log.Error(
                $"[Singular] Product could not be found! ProductId: {productId} iapHandler: {store.GetType().Name}"
            );
        return product;
    }

    /// <summary>
    /// The compiler fills in operation with the calling method's name, so RecordFinishNightTen logs
    /// its own name and sends "finish_night_10". Renaming a caller changes the log but not the
    /// event.
    /// </summary>
    void RecordMilestone(string name, [CallerMemberName] string operation = "")
    {
        Log.Info($"[Singular] {operation}");
        kit.Record(new(name));
    }

    void RecordPurchase(
        string transactionId,
        string isoCurrencyCode,
        decimal localizedPrice,
        StoreProduct? product,
        [CallerMemberName] string operation = ""
    )
    {
        Log.Info($"[Singular] {operation}");
        // Without a product the purchase leaves its log line but no event.
        if (product is not null)
            kit.Record(
                new("purchase")
                {
                    { "productId", product.Id },
                    { "transactionId", transactionId },
                    { "currency", isoCurrencyCode },
                    { "localizedPrice", (double)localizedPrice },
                    { "isRestored", false },
                }
            );
    }

    public sealed class SingularException(string message, Exception innerException)
        : Exception(message, innerException);
}
