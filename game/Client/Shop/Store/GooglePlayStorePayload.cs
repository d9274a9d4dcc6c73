/*
 * Holds a Google Play payload as text and takes the purchase JSON and its signature out of it on
 * request. Nothing is parsed on construction, so malformed text only shows when one of the getters
 * is called.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class GooglePlayReceiptPayload
{
    public string json = "";
    public string signature = "";
}

public interface IGooglePlayStorePayload : IStorePayload
{
    string GetSignature();
    string GetJson();
    GooglePlayReceiptPayload GetFullPayload();
}

public sealed class GooglePlayStorePayload(string payloadData) : IGooglePlayStorePayload
{
    public StoreType Type => StoreType.GooglePlay;

    public string GetSerializedPayload() => payloadData;

    /// <summary>
    /// Parsed anew on each call, and GetJson and GetSignature both come through here. A caller that
    /// needs both values parses once by taking the full payload.
    /// </summary>
    public GooglePlayReceiptPayload GetFullPayload() => Json.DeserializeFast<GooglePlayReceiptPayload>(payloadData);

    public string GetJson() => GetFullPayload().json;

    public string GetSignature() => GetFullPayload().signature;

    public T? GetNativePayload<T>()
        where T : class => this as T;

    /// <summary>
    /// Returns an object and not null, with an end date that lies before any real one; the
    /// payload's text isn't consulted.
    /// </summary>
    public SubscriptionInfo TryGetSubscriptionInfoForProduct(string productId, string introductoryPricingJson) =>
        new() { endingDateTime = DateTime.MinValue };
}
