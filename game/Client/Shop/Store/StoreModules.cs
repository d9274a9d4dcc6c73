/*
 * Hides the differences between the Apple and Google Play stores behind one interface. Each module
 * turns raw store text into payload and receipt objects, and either passes the remaining questions
 * to the purchasing service or answers them with a fixed result. The modules keep no state beyond
 * their constructor arguments, so their methods need no order of calls.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What differs between the stores.</summary>
public interface IDioramaNativeStoreModule
{
    bool SimulateAskToBuy { get; }
    IStorePayload ParseStorePayload(string payloadData);
    /// <summary>
    /// The Apple module uses transactionReceiptData only if it is non-empty and the payload inside
    /// receiptData is null or empty; otherwise it reads receiptData. The Google Play module ignores
    /// it.
    /// </summary>
    IStoreReceipt ParseStoreReceipt(string receiptData, string? transactionReceiptData);
    string? TryGetCachedPayloadData(IPurchasingService service);
    /// <summary>
    /// A callback can run before this returns: the Google Play module does nothing but call onFail.
    /// </summary>
    void RefreshReceipt(IPurchasingService service, Action<string> onSuccess, Action onFail);
    bool CanMakePayments(IPurchasingService service);
    IntroductoryPriceInfo? ParseIntroJson(string? json);
    string? GetTransactionReceiptForProduct(IPurchasingService service, StoreProduct product);
    bool IsProductDeferred(IPurchasingService service, StoreProduct product);
}

/// <summary>The store's description of a first price.</summary>
public sealed class IntroductoryPriceInfoJson
{
    public string introductoryPrice = "";
    public string introductoryPriceLocale = "";
    public string? introductoryPriceNumberOfPeriods;
    public string? numberOfUnits;
    public string? unit;
}

public sealed class DioramaIAPAppleAppStoreModule(bool simulateAskToBuy, IAppleReceiptParser parser)
    : IDioramaNativeStoreModule
{
    public bool SimulateAskToBuy => simulateAskToBuy;

    public IStorePayload ParseStorePayload(string payloadData) =>
        new AppleAppStorePayload(payloadData, isTransactionPayload: false, parser);

    /// <summary>A purchase that somebody had to approve comes without the whole receipt.</summary>
    public IStoreReceipt ParseStoreReceipt(string receiptData, string? transactionReceiptData) =>
        transactionReceiptData is { Length: > 0 }
        && string.IsNullOrEmpty(GooglePlayReceiptString.PayloadOf(receiptData))
            ? new AppleAppStoreTransactionReceipt(transactionReceiptData)
            : new AppleAppStoreReceipt(receiptData, parser);

    public string? TryGetCachedPayloadData(IPurchasingService service) => service.AppReceipt;

    public void RefreshReceipt(IPurchasingService service, Action<string> onSuccess, Action onFail) =>
        service.RefreshAppReceipt(onSuccess, onFail);

    public bool CanMakePayments(IPurchasingService service) => service.CanMakePayments;

    /// <summary>
    /// Any text but null must carry both counts as whole numbers and, if it names a unit, one that
    /// PeriodUnit knows, or the parsing throws. For example, 2 periods and 3 units with an empty
    /// unit give two periods of three days each.
    /// </summary>
    public IntroductoryPriceInfo? ParseIntroJson(string? json)
    {
        if (json is null)
            return null;

        var offer = Json.Deserialize<IntroductoryPriceInfoJson>(json);
        return new()
        {
            price = offer.introductoryPrice,
            locale = offer.introductoryPriceLocale,
            numberOfPeriods = int.Parse(offer.introductoryPriceNumberOfPeriods!, CultureInfo.InvariantCulture),
            subscriptionPeriod = new()
            {
                numberOfUnits = int.Parse(offer.numberOfUnits!, CultureInfo.InvariantCulture),
                // The store leaves out minutes, and writes days as nothing.
                unit = offer.unit switch
                {
                    null => PeriodUnit.Minute,
                    "" => PeriodUnit.Day,
                    var unit => Enum.Parse<PeriodUnit>(unit),
                },
            },
        };
    }

    public string? GetTransactionReceiptForProduct(IPurchasingService service, StoreProduct product) =>
        service.GetTransactionReceipt(product.Id);

    public bool IsProductDeferred(IPurchasingService service, StoreProduct product) => false;
}

public sealed class DioramaIAPGooglePlayStoreModule(bool simulateAskToBuy) : IDioramaNativeStoreModule
{
    public bool SimulateAskToBuy => simulateAskToBuy;

    public IStorePayload ParseStorePayload(string payloadData) => new GooglePlayStorePayload(payloadData);

    /// <summary>
    /// Malformed receiptData isn't noticed here but only in GetPayload, whereas the Apple module
    /// parses it at once.
    /// </summary>
    public IStoreReceipt ParseStoreReceipt(string receiptData, string? transactionReceiptData) =>
        new GooglePlayStoreReceipt(receiptData);

    /// <summary>
    /// Callers must be ready for null, since this module never has a cached payload to offer.
    /// </summary>
    public string? TryGetCachedPayloadData(IPurchasingService service) => null;

    public void RefreshReceipt(IPurchasingService service, Action<string> onSuccess, Action onFail) => onFail();

    public bool CanMakePayments(IPurchasingService service) => true;

    public IntroductoryPriceInfo? ParseIntroJson(string? json) => null;

    /// <summary>
    /// Uses the receipt held by the product itself, where the Apple module asks the service by
    /// product id.
    /// </summary>
    public string? GetTransactionReceiptForProduct(IPurchasingService service, StoreProduct product) => product.Receipt;

    public bool IsProductDeferred(IPurchasingService service, StoreProduct product) => service.IsDeferred(product.Id);
}
