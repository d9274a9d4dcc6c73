/*
 * Wraps the raw receipt and payload text of both stores in objects that are read through
 * IStoreReceipt and IStorePayload. A receipt object takes the payload out of the store's JSON with
 * GooglePlayReceiptString.PayloadOf, which serves Apple receipts too, and wraps it in a payload
 * object. The Apple transaction types skip that step and carry their text as it is.
 * AppleAppStorePayload decodes its text on construction, while GooglePlayStorePayload deserializes
 * it when asked.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class InvalidReceiptDataException : Exception;

public sealed class InvalidPayloadDataException : Exception;

/// <summary>The text that a store hands over for a charge. Only its payload is read.</summary>
public sealed class GooglePlayReceiptString
{
    public string Store = "";
    public string TransactionID = "";
    public string? Payload;

    public static string? PayloadOf(string receipt)
    {
        try
        {
            // If Deserialize returns null, reading Payload fails and ends in the catch below too.
            // A receipt that merely lacks a payload returns null.
            return Json.Deserialize<GooglePlayReceiptString>(receipt).Payload;
        }
        catch (Exception failure) when (failure is not OutOfMemoryException)
        {
            throw new InvalidReceiptDataException();
        }
    }
}

public sealed class GooglePlayReceiptPayload
{
    public string json = "";
    public string signature = "";
}

public sealed class AppleAppStorePayload : IAppleAppStorePayload
{
    /// <summary>
    /// Null when the receipt couldn't be parsed. The raw payloadData is kept even then, so it can
    /// still be passed on.
    /// </summary>
    readonly IReadOnlyList<AppleInAppReceipt>? payloadReceipt;
    readonly string? payloadData;

    public AppleAppStorePayload(string? payloadData, bool isTransactionPayload, IAppleReceiptParser parser)
    {
        (this.payloadData, IsTransactionPayload) = (payloadData, isTransactionPayload);
        try
        {
            // A null payloadData throws ArgumentNullException, which is an ArgumentException, so
            // it is only logged and the object stays usable. Text that isn't Base64 throws
            // FormatException and stops the construction.
            payloadReceipt = parser.Parse(Convert.FromBase64String(payloadData!));
        }
        catch (FormatException)
        {
            throw new InvalidPayloadDataException();
        }
        catch (ArgumentException failure)
        {
            // The server may still read what the game can't.
            Log.Warning($"Unable to parse Apple receipt {failure.Message}");
        }
    }

    public StoreType Type => StoreType.Apple;
    public bool IsTransactionPayload { get; }

    public string? GetSerializedPayload() => payloadData;

    public T? GetNativePayload<T>()
        where T : class => this as T;

    public SubscriptionInfo? TryGetSubscriptionInfoForProduct(string productId, string introductoryPricingJson)
    {
        // The status comes from the latest purchase alone, but the introductory offer counts as
        // used if any receipt of the product had it: a free trial followed by a paid renewal gives
        // the renewal's ending date and true.
        var receipts = payloadReceipt?.Where(receipt => receipt.ProductId == productId).ToArray();
        return receipts?.MaxBy(receipt => receipt.PurchaseDate) is not { } latest
            ? null
            : new()
            {
                isCancelled = latest.IsCancelled,
                isAutoRenewing = latest.IsAutoRenewing,
                endingDateTime = latest.ExpiryDate,
                hasIntroductoryPricingBeenUsed = receipts.Any(receipt =>
                    receipt.IsIntroductoryPeriod || receipt.IsFreeTrial
                ),
            };
    }
}

/// <summary>The payload of one transaction, which tells nothing of subscriptions.</summary>
public sealed class AppleAppStoreTransactionPayload(string payloadData, bool isTransactionPayload)
    : IAppleAppStorePayload
{
    public StoreType Type => StoreType.Apple;
    public bool IsTransactionPayload => isTransactionPayload;

    public string GetSerializedPayload() => payloadData;

    public T? GetNativePayload<T>()
        where T : class => this as T;

    public SubscriptionInfo? TryGetSubscriptionInfoForProduct(string productId, string introductoryPricingJson) => null;
}

public sealed class AppleAppStoreReceipt(string receiptData, IAppleReceiptParser parser) : IStoreReceipt
{
    /// <summary>
    /// Built together with the receipt, so malformed text throws from the constructor and not from
    /// GetPayload.
    /// </summary>
    readonly AppleAppStorePayload payload = new(GooglePlayReceiptString.PayloadOf(receiptData), false, parser);

    public bool IsTransactionReceipt => false;
    public StoreType Type => StoreType.Apple;

    public IStorePayload GetPayload() => payload;
}

public sealed class AppleAppStoreTransactionReceipt(string receiptData) : IStoreReceipt
{
    public bool IsTransactionReceipt => true;
    public StoreType Type => StoreType.Apple;

    public IStorePayload GetPayload() => new AppleAppStoreTransactionPayload(receiptData, isTransactionPayload: true);
}

public sealed class GooglePlayStorePayload(string payloadData) : IGooglePlayStorePayload
{
    public StoreType Type => StoreType.GooglePlay;

    public string GetSerializedPayload() => payloadData;

    /// <summary>
    /// Parses anew on every call, so take json and signature from one result when both are needed.
    /// </summary>
    public GooglePlayReceiptPayload GetFullPayload() => Json.DeserializeFast<GooglePlayReceiptPayload>(payloadData);

    public string GetJson() => GetFullPayload().json;

    public string GetSignature() => GetFullPayload().signature;

    public T? GetNativePayload<T>()
        where T : class => this as T;

    /// <summary>
    /// Ignores its arguments. The answer is never null, and its ending date is the earliest that
    /// DateTime can hold.
    /// </summary>
    public SubscriptionInfo TryGetSubscriptionInfoForProduct(string productId, string introductoryPricingJson) =>
        new() { endingDateTime = DateTime.MinValue };
}

public sealed class GooglePlayStoreReceipt(string receiptData) : IStoreReceipt
{
    public bool IsTransactionReceipt => false;
    public StoreType Type => StoreType.GooglePlay;

    /// <summary>
    /// A missing payload becomes an empty string, while malformed receiptData throws
    /// InvalidReceiptDataException on each call.
    /// </summary>
    public IStorePayload GetPayload() =>
        new GooglePlayStorePayload(GooglePlayReceiptString.PayloadOf(receiptData) ?? "");
}
