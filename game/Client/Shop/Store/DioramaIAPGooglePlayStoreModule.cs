/*
 * Adapts Google Play to the module interface that DioramaIAPHandler drives. Receipts and payloads
 * are wrapped without being parsed here, and requests that have no counterpart in this module get
 * a fixed answer. Only restoring purchases and the deferral check reach the service, so those need
 * Initialize first.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class DioramaIAPGooglePlayStoreModule(bool simulateAskToBuy)
    : DioramaNativeStoreModule(simulateAskToBuy),
        IDioramaNativeStoreModule
{
    public IStorePayload ParseStorePayload(string payloadData) => new GooglePlayStorePayload(payloadData);

    public IStoreReceipt ParseStoreReceipt(string receiptData, string? transactionReceiptData) =>
        new GooglePlayStoreReceipt(receiptData);

    public string? TryGetCachedPayloadData() => null;

    /// <summary>
    /// Reports failure at once, before the call returns, so the caller must have set its own state
    /// beforehand.
    /// </summary>
    public void RefreshReceipt(Action<string> onSuccess, Action onFail) => onFail();

    public bool CanMakePayments() => true;

    public IntroductoryPriceInfo? ParseIntroJson(string? json) => null;

    public string? GetTransactionReceiptForProduct(StoreProduct product) => product.Receipt;

    public bool IsProductDeferred(StoreProduct product) => Service.IsDeferred(product.Id);
}
