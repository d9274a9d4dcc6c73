/*
 * Reads the JSON envelope around a store's receipt and builds the Apple and Google Play receipts
 * from its payload. PayloadOf serves both stores. Apple's receipt parses everything when it is
 * constructed, while Google Play's waits until GetPayload is called, so bad text shows up at
 * different moments.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class InvalidReceiptDataException : Exception;

/// <summary>The text that a store hands over for a charge. Only its payload is read.</summary>
public sealed class GooglePlayReceiptString
{
    public string Store = "";
    public string TransactionID = "";
    /// <summary>
    /// May be null, unlike the other fields; each receipt class decides what a missing payload
    /// means.
    /// </summary>
    public string? Payload;

    public static string? PayloadOf(string receipt)
    {
        try
        {
            return Json.Deserialize<GooglePlayReceiptString>(receipt).Payload;
        }
        catch (Exception failure) when (failure is not OutOfMemoryException)
        {
            // Callers have a single exception type to handle, whatever went wrong in reading.
            // Running out of memory says nothing about the receipt and passes through.
            throw new InvalidReceiptDataException();
        }
    }
}

public sealed class AppleAppStoreReceipt(string receiptData, IAppleReceiptParser parser) : IStoreReceipt
{
    /// <summary>
    /// Construction can therefore throw InvalidReceiptDataException for the envelope or
    /// InvalidPayloadDataException for the payload.
    /// </summary>
    readonly AppleAppStorePayload payload = new(GooglePlayReceiptString.PayloadOf(receiptData), false, parser);

    public bool IsTransactionReceipt => false;
    public StoreType Type => StoreType.Apple;

    public IStorePayload GetPayload() => payload;
}

public sealed class GooglePlayStoreReceipt(string receiptData) : IStoreReceipt
{
    public bool IsTransactionReceipt => false;
    public StoreType Type => StoreType.GooglePlay;

    /// <summary>
    /// Each call reads the envelope again and builds a new payload; a missing payload becomes empty
    /// text.
    /// </summary>
    public IStorePayload GetPayload() =>
        new GooglePlayStorePayload(GooglePlayReceiptString.PayloadOf(receiptData) ?? "");
}
