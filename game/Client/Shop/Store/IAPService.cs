/*
 * Turns raw store data into parsed receipts and payloads, and keeps track of which entity holds
 * the latest payload. Both parsing methods store the raw text, let the context's store parse it,
 * and end in SetLatestPayload. A payload cached on the device takes the same path on an entity of
 * its own, without a purchase. The subscription lookup stands apart and only reads the context.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Parses what the store hands back onto a purchase, which then holds the latest payload.</summary>
public interface IIAPService
{
    void AddReceiptAndPayloadToEntityForReceiptData(
        IAPContext iAPContext,
        IAPEntity entity,
        string receiptData,
        string transactionReceiptData
    );
    void AddPayloadToEntityForPayloadData(IAPContext iAPContext, IAPEntity entity, string payloadData);
}

static class CachedPayload
{
    /// <summary>Reads the player's receipt from the device, where some stores keep it.</summary>
    public static void TakeCachedPayload(this IIAPService payloads, IAPContext iap)
    {
        // Null or empty data create no entity, so the payload that was latest before stays so.
        if (iap.Store.Value.TryGetCachedPayloadData() is { Length: > 0 } data)
            payloads.AddPayloadToEntityForPayloadData(iap, iap.CreateEntity(), data);
    }
}

public sealed class IAPService : IIAPService
{
    public void AddReceiptAndPayloadToEntityForReceiptData(
        IAPContext iAPContext,
        IAPEntity entity,
        string receiptData,
        string transactionReceiptData
    )
    {
        entity.ReplaceReceiptData(receiptData);
        entity.ReplaceStoreReceipt(iAPContext.Store.Value.ParseStoreReceipt(receiptData, transactionReceiptData));
        SetLatestPayload(iAPContext, entity, entity.StoreReceipt.Value.GetPayload());
    }

    public void AddPayloadToEntityForPayloadData(IAPContext iAPContext, IAPEntity entity, string payloadData)
    {
        entity.ReplacePayloadData(payloadData);
        SetLatestPayload(iAPContext, entity, iAPContext.Store.Value.ParseStorePayload(payloadData));
    }

    static void SetLatestPayload(IAPContext context, IAPEntity entity, IStorePayload payload)
    {
        // The payload goes on before the flag, so that whoever reacts to the flag finds the new
        // payload and not an older one.
        entity.ReplaceStorePayload(payload);
        // The old holder, if there is one, loses the flag first. In the reverse order an entity
        // that already held it would end up without it.
        context.LatestStorePayloadEntity?.IsLatestStorePayload = false;
        entity.IsLatestStorePayload = true;
    }
}

public interface IIAPSubscriptionService
{
    IAPEntity? GetFirstActiveSubscriptionIAPProductOrNull(IAPContext iapContext);
}

public sealed class IAPSubscriptionService : IIAPSubscriptionService
{
    /// <summary>
    /// Returns the good on sale that belongs to the first subscription product, or null. Other products don't count.
    /// </summary>
    public IAPEntity? GetFirstActiveSubscriptionIAPProductOrNull(IAPContext iapContext) =>
        iapContext.GetGroup(IAPMatcher.AllOf(IAPMatcher.Subscription, IAPMatcher.IAPProduct)).FirstOrDefault()
            is { } product
            ? iapContext.GetEntitiesWithIAPGoodProduct(product.id).FirstOrDefault(good => good.IsIAPGoodActive)
            : null;
}
