/*
 * Holds the state of purchases, from billing and validation to the reward granted.
 * PurchaseComponent links a purchase to its product entity, and the stages are separate components
 * on entities, so several can be present together. Refreshing a receipt and restoring purchases
 * each have a component for the context as a whole and a message component on an entity.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Gathers the good, the product, the receipt and the transaction in one place, as plain strings
/// apart from the subscription flag.
/// </summary>
[IAP]
public sealed class BuyGoodsMessageComponent : IComponent
{
    public string virtualGoodTemplateId;
    public string virtualGoodId;
    public string productId;
    public string receipt;
    public string transactionId;
    public bool subscription;
    public string signature;
    public string googlePlayPayload;
}

/// <summary>
/// Carries no payload itself; payloads are held by StorePayloadComponent.
/// </summary>
[IAP, ContextComponent] public sealed class LatestStorePayloadComponent : IComponent;
[IAP] public sealed class NativePurchasesRestoreFinishedComponent : IComponent { public bool Value; }
[IAP] public sealed class PayloadDataComponent : IComponent { public string Value; }
[IAP] public sealed class PurchaseBeingBilledComponent : IComponent;
[IAP] public sealed class PurchaseBeingProcessedComponent : IComponent;

[IAP]
public sealed class PurchaseBilledComponent : IComponent
{
    /// <summary>
    /// The primary index allows one billed purchase for each transaction id, so a transaction that
    /// is already recorded can be found by its id.
    /// </summary>
    [PrimaryEntityIndex] public string TransactionId;
    public string IsoCurrencyCode;
    /// <summary>
    /// A decimal holds a price such as 0.99 exactly, which a float cannot.
    /// </summary>
    public decimal LocalizedPrice;
}

/// <summary>
/// The index is not primary, so one product can have several purchases.
/// </summary>
[IAP, GenerateStateListener] public sealed class PurchaseComponent : IComponent { [EntityIndex] public IAPEntityId ProductEntityId; }
[IAP, GenerateStateListener] public sealed class PurchaseDeferredComponent : IComponent;
[IAP, GenerateStateListener] public sealed class PurchaseFailedComponent : IComponent { public PurchaseFailureReasonType Reason; }
[IAP] public sealed class PurchaseGrantedRewardComponent : IComponent { public TemplateId VirtualGoodTemplateId; public CurrencyConfig CurrencyGranted; }
[IAP] public sealed class PurchaseRestoredComponent : IComponent;
[IAP, GenerateStateListener] public sealed class PurchaseSuccessfulComponent : IComponent;
[IAP] public sealed class ReceiptDataComponent : IComponent { public string Value; }
[IAP, ContextComponent] public sealed class RefreshingReceiptComponent : IComponent;
[IAP] public sealed class RefreshReceiptMessageComponent : IComponent { public string Receipt; }
[IAP, ContextComponent] public sealed class RestorePurchasesComponent : IComponent;
[IAP] public sealed class RestorePurchasesMessageComponent : IComponent;
[IAP] public sealed class StorePayloadComponent : IComponent { public IStorePayload Value; }
[IAP] public sealed class StoreReceiptComponent : IComponent { public IStoreReceipt Value; }
/// <summary>
/// Uses its own reason type, so a failed validation stays distinct from the failure recorded by
/// PurchaseFailedComponent.
/// </summary>
[IAP] public sealed class ValidationFailedComponent : IComponent { public PurchaseValidationFailureReasonType Reason; }
[IAP] public sealed class ValidationPendingComponent : IComponent;
/// <summary>
/// Holds the state as a value, beside the flags for pending, failed and successful validation, so a
/// change to the validation states has to consider both forms.
/// </summary>
[IAP] public sealed class ValidationStateComponent : IComponent { public ValidationState Value; }
[IAP] public sealed class ValidationSuccessfulComponent : IComponent;
[IAP] public sealed class WaitingForRestoreComponent : IComponent;
