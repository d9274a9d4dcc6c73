/*
 * Records the answers of the store as components of the IAP context. Billing, initialization,
 * purchase processing, receipt refresh and restore each have one component for success and one for
 * failure, and billing has a third for a deferred purchase. Purchase answers name the product by
 * its id string, not by entity, and the primary index of IAPProductComponent leads from that id to
 * the product.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[IAP] public sealed class BillPurchaseDeferredStoreCallbackComponent : IComponent { public string ProductId; }
[IAP] public sealed class BillPurchaseFailedStoreCallbackComponent : IComponent { public string ProductId; public PurchaseFailureReasonType Reason; }

[IAP]
public sealed class BillPurchaseSuccessStoreCallbackComponent : IComponent
{
    public string ProductId;
    public string Receipt;
    public string TransactionReceipt;
    public string TransactionId;
}

/// <summary>
/// Error has the same type as the reason in StoreInitializationFailedComponent, so the value can be
/// carried over without conversion.
/// </summary>
[IAP] public sealed class InitializeFailedStoreCallbackComponent : IComponent { public InitializationFailureReasonType Error; }
[IAP] public sealed class InitializeSuccessStoreCallbackComponent : IComponent;
[IAP] public sealed class ProcessPurchaseFailedStoreCallbackComponent : IComponent { public string ProductId; public PurchaseFailureReasonType Reason; }

[IAP]
public sealed class ProcessPurchaseSuccessStoreCallbackComponent : IComponent
{
    public string ProductId;
    /// <summary>
    /// The template id and the granted currency are the same two fields that
    /// PurchaseGrantedRewardComponent holds.
    /// </summary>
    public TemplateId VirtualGoodTemplateId;
    public CurrencyConfig CurrencyGranted;
}

[IAP] public sealed class RefreshReceiptFailedStoreCallbackComponent : IComponent;
[IAP] public sealed class RefreshReceiptSuccessStoreCallbackComponent : IComponent { public string Receipt; }
[IAP] public sealed class RestorePurchasesFailedStoreCallbackComponent : IComponent;
[IAP] public sealed class RestorePurchasesSuccessStoreCallbackComponent : IComponent;
[IAP] public sealed class StoreCallbackComponent : IComponent;
