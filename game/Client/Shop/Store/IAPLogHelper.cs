/*
 * Writes one log line per purchase step, finding the store's product id through the purchase's
 * product entity; if that entity is missing or has no IAPProduct, the line says so.
 */
namespace Wrenfield.Dunmarrow.Diorama.Store;

static class IAPLogHelper
{
    public static void Log(
        this IAPContext iap,
        string stage,
        IAPEntity purchase,
        IAPEventType type,
        string? comment = null
    )
    {
        var productId = iap.TryGetEntityWithId(purchase.Purchase.ProductEntityId) is { HasIAPProduct: true } product
            ? product.IAPProduct.ProductId
            : "<unknown product>";
        DioramaEngine.Log.Info(
            $"[IAP] {stage} of purchase #{purchase.id} of {productId} {type}{(comment is null ? "" : $": {comment}")}."
        );
    }
}
