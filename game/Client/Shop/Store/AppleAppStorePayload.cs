/*
 * Wraps the payload of an Apple purchase, which is either a whole receipt or a single transaction.
 * AppleAppStorePayload decodes and parses its text once, in the constructor, and answers
 * subscription questions from the parsed list, while the raw text stays available for sending on.
 * AppleAppStoreTransactionReceipt hands out an AppleAppStoreTransactionPayload, which keeps the
 * text and parses nothing.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class InvalidPayloadDataException : Exception;

public interface IAppleAppStorePayload : IStorePayload
{
    /// <summary>Whether the payload is one transaction, and not the whole receipt.</summary>
    bool IsTransactionPayload { get; }
}

public sealed class AppleAppStorePayload : IAppleAppStorePayload
{
    /// <summary>
    /// Stays null when parsing ended in an ArgumentException; subscription lookups then return
    /// null.
    /// </summary>
    readonly IReadOnlyList<AppleInAppReceipt>? payloadReceipt;
    readonly string? payloadData;

    public AppleAppStorePayload(string? payloadData, bool isTransactionPayload, IAppleReceiptParser parser)
    {
        (this.payloadData, IsTransactionPayload) = (payloadData, isTransactionPayload);
        try
        {
            // Text that isn't base64 raises FormatException and stops construction. A null payload
            // raises ArgumentNullException, which is an ArgumentException, so it is only logged
            // and the object is still built.
            payloadReceipt = parser.Parse(Convert.FromBase64String(payloadData!));
        }
        catch (FormatException)
        {
            throw new InvalidPayloadDataException();
        }
        catch (ArgumentException failure)
        {
            // The purchase goes on with a receipt that the game can't read, since the server may still be able to.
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
        var receipts = payloadReceipt?.Where(receipt => receipt.ProductId == productId).ToArray();
        // The receipt with the latest purchase date decides the state and the end date, since
        // renewals leave several receipts for one product.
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

public sealed class AppleAppStoreTransactionReceipt(string receiptData) : IStoreReceipt
{
    public bool IsTransactionReceipt => true;
    public StoreType Type => StoreType.Apple;

    public IStorePayload GetPayload() => new AppleAppStoreTransactionPayload(receiptData, isTransactionPayload: true);
}
