/*
 * Defines what a store module must offer to DioramaIAPHandler, the base class that the modules
 * share, and the Apple module. The base class holds the purchasing service, which Initialize must
 * set before any member that reaches it is used. The Apple module turns store text into receipts,
 * payloads and introductory prices, and passes the remaining requests to the service.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What differs between the stores.</summary>
public interface IDioramaNativeStoreModule
{
    bool SimulateAskToBuy { get; }

    /// <summary>Is called before anything that needs the service.</summary>
    void Initialize(IPurchasingService service);
    IStorePayload ParseStorePayload(string payloadData);
    IStoreReceipt ParseStoreReceipt(string receiptData, string? transactionReceiptData);
    string? TryGetCachedPayloadData();
    void RestorePurchases(Action<bool> callback);
    void RefreshReceipt(Action<string> onSuccess, Action onFail);
    bool CanMakePayments();
    IntroductoryPriceInfo? ParseIntroJson(string? json);
    string? GetTransactionReceiptForProduct(StoreProduct product);
    bool IsProductDeferred(StoreProduct product);
}

public abstract class DioramaNativeStoreModule(bool simulateAskToBuy)
{
    public bool SimulateAskToBuy => simulateAskToBuy;

    protected IPurchasingService Service
    {
        // Fails with the module's name when Initialize hasn't run, instead of a bare null
        // reference later on.
        get => field ?? throw new InvalidOperationException($"{GetType().Name} has not been initialized.");
        private set;
    }

    public void Initialize(IPurchasingService service) => Service = service;

    public void RestorePurchases(Action<bool> callback) => Service.Restore(callback);
}

/// <summary>The store's description of a first price.</summary>
public sealed class IntroductoryPriceInfoJson
{
    public string introductoryPrice = "";
    public string introductoryPriceLocale = "";
    /// <summary>
    /// The numbers arrive as text and may be missing, so they stay nullable until ParseIntroJson
    /// turns them into integers.
    /// </summary>
    public string? introductoryPriceNumberOfPeriods;
    public string? numberOfUnits;
    public string? unit;
}

/// <summary>
/// ParseStoreReceipt picks the transaction receipt only if transaction data exist and the whole
/// receipt's payload is null or empty. With both present, the whole receipt wins, because only that
/// one can answer subscription questions. The payload is read only when transaction data exist, and
/// text that can't be read raises InvalidReceiptDataException.
/// </summary>
public sealed class DioramaIAPAppleAppStoreModule(bool simulateAskToBuy, IAppleReceiptParser parser)
    : DioramaNativeStoreModule(simulateAskToBuy),
        IDioramaNativeStoreModule
{
    public IStorePayload ParseStorePayload(string payloadData) =>
        new AppleAppStorePayload(payloadData, isTransactionPayload: false, parser);

    /// <summary>A purchase that somebody had to approve comes without the whole receipt.</summary>
    public IStoreReceipt ParseStoreReceipt(string receiptData, string? transactionReceiptData) =>
        transactionReceiptData is { Length: > 0 }
        && string.IsNullOrEmpty(GooglePlayReceiptString.PayloadOf(receiptData))
            ? new AppleAppStoreTransactionReceipt(transactionReceiptData)
            : new AppleAppStoreReceipt(receiptData, parser);

    public string? TryGetCachedPayloadData() => Service.AppReceipt;

    public void RefreshReceipt(Action<string> onSuccess, Action onFail) => Service.RefreshAppReceipt(onSuccess, onFail);

    public bool CanMakePayments() => Service.CanMakePayments;

    public IntroductoryPriceInfo? ParseIntroJson(string? json)
    {
        // A product without an offer comes in as null, which is an ordinary case and not an error.
        if (json is null)
            return null;

        // int.Parse throws on missing or empty numbers, so callers must pass complete offers only;
        // DioramaIAPHandler filters them with IsComplete when the store gets ready. Invariant
        // culture keeps the result independent of the device's language.
        var offer = Json.Deserialize<IntroductoryPriceInfoJson>(json);
        return new()
        {
            price = offer.introductoryPrice,
            locale = offer.introductoryPriceLocale,
            numberOfPeriods = int.Parse(offer.introductoryPriceNumberOfPeriods!, CultureInfo.InvariantCulture),
            subscriptionPeriod = new()
            {
                numberOfUnits = int.Parse(offer.numberOfUnits!, CultureInfo.InvariantCulture),
                // The store's offer names no unit for minutes, and an empty one for days.
                unit = offer.unit switch
                {
                    null => PeriodUnit.Minute,
                    "" => PeriodUnit.Day,
                    var unit => Enum.Parse<PeriodUnit>(unit),
                },
            },
        };
    }

    public string? GetTransactionReceiptForProduct(StoreProduct product) => Service.GetTransactionReceipt(product.Id);

    /// <summary>
    /// With false here, DioramaIAPHandler.ProcessPurchase hands each Apple purchase straight to its
    /// event handler.
    /// </summary>
    public bool IsProductDeferred(StoreProduct product) => false;
}
