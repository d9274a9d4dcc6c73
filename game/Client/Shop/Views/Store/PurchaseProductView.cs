using Wrenfield.Dunmarrow.Diorama.Listener.IAP;

namespace Wrenfield.Dunmarrow.Diorama;

public interface IProductPurchaseHandler
{
    /// <summary>Is raised at the end of each purchase, with whether it succeeded.</summary>
    event Action<bool>? OnPurchaseConfirmed;

    string ProductId { get; }

    /// <param name="start">Asks for the purchase; it gets the purchase's entity and the product's id.</param>
    void StartPurchase(Action<IAPEntityId, string> start);
}

public sealed class InvalidlyAttemptedPurchaseException(
    string? productId,
    object view,
    string? message = null,
    Exception? innerException = null
)
    : Exception(
        $"View {view} tried to start invalid purchase of {productId}{(message is null ? "" : $" Message: {message}")}",
        innerException
    );

/// <summary>Shows the store's price of a product, and follows the last purchase of it to its end.</summary>
public sealed class PurchaseProductView
    : IAPEntityStateView,
        IProductPurchaseHandler,
        IIAPProductStateListener,
        IProductInfoStateListener,
        IPurchaseStateListener,
        IPurchaseSuccessfulStateListener,
        IPurchaseFailedStateListener,
        IPurchaseDeferredStateListener
{
    public StringViews PriceViews = new();
    public TriggerViews PurchaseSuccessfulTriggerViews = new();
    public TriggerViews PurchaseFailedTriggerViews = new();
    public TriggerViews PurchaseEndedTriggerViews = new();

    /// <summary>Fire when a purchase has failed, and not because the player thought better of it.</summary>
    public TriggerViews PurchaseRefusedTriggerViews = new();

    /// <summary>Fire when the store waits for somebody's approval.</summary>
    public TriggerViews PurchaseDeferredTriggerViews = new();

    /// <summary>Why the last purchase failed: the key of a text.</summary>
    public StringViews purchaseFailureViews = new();

    /// <summary>Whether a purchase has begun that hasn't ended yet.</summary>
    public BoolViews isPurchasingViews = new();

    /// <summary>Whether the store is being asked. Some goods ask the player first.</summary>
    public BoolViews isStoreAskedViews = new();

    public event Action<bool>? OnPurchaseConfirmed;

    public string ProductId { get; private set; } = "";

    public bool IsPurchasing
    {
        get => isPurchasingViews.Value;
        private set => isPurchasingViews.Value = value;
    }

    [SceneIgnore]
    public void StartPurchase(Action<IAPEntityId, string> start)
    {
        IsPurchasing = true;
        var purchase = DioramaContexts.SharedInstance.IAP.CreateEntity().id;
        listener?.ReplacePurchaseStateListener(purchase, this);
        listener?.ReplacePurchaseSuccessfulStateListener(purchase, this);
        listener?.ReplacePurchaseFailedStateListener(purchase, this);
        listener?.ReplacePurchaseDeferredStateListener(purchase, this);
        Log.Info($"[PurchaseProductView] Start Purchase with Entity Id: {purchase} for productId {ProductId}");
        try
        {
            start(purchase, ProductId);
        }
        catch (Exception failure)
        {
            Log.Error(failure.ToString());
            FinishPurchase(PurchaseFailedTriggerViews, successful: false);
        }
    }

    public void IAPProductChanged(string newProductId) => ProductId = newProductId;

    public void IAPProductRemoved() => ProductId = "";

    public void ProductInfoChanged(ProductInfo newValue) => PriceViews.Value = newValue.localizedPriceString;

    public void ProductInfoRemoved() { }

    public void PurchaseChanged(IAPEntityId newProductEntityId) => isStoreAskedViews.Value = true;

    public void PurchaseRemoved() { }

    public void IsPurchaseSuccessfulChanged(bool newValue)
    {
        if (newValue)
            FinishPurchase(PurchaseSuccessfulTriggerViews, successful: true);
    }

    public void PurchaseFailedChanged(PurchaseFailureReasonType newReason)
    {
        purchaseFailureViews.Value = newReason.TextKey;
        if (newReason != PurchaseFailureReasonType.UserCancelled)
            PurchaseRefusedTriggerViews.Trigger();
        FinishPurchase(PurchaseFailedTriggerViews, successful: false);
    }

    public void PurchaseFailedRemoved() { }

    public void IsPurchaseDeferredChanged(bool newValue)
    {
        if (newValue)
            FinishPurchase(PurchaseDeferredTriggerViews, successful: false);
    }

    protected override void InitializeListener(IAPEntityId identifier, IListenerHandle listener)
    {
        listener.ReplaceIAPProductStateListener(identifier, this);
        listener.ReplaceProductInfoStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        PriceViews.Clear();
        ProductId = "";

        // The purchase itself goes on, but this card may show another product next.
        if (IsPurchasing)
            PurchaseEndedTriggerViews.Trigger();
        IsPurchasing = isStoreAskedViews.Value = false;
    }

    void FinishPurchase(TriggerViews outcome, bool successful)
    {
        IsPurchasing = isStoreAskedViews.Value = false;
        outcome.Trigger();
        PurchaseEndedTriggerViews.Trigger();
        listener?.TryRemovePurchaseStateListener();
        listener?.TryRemovePurchaseSuccessfulStateListener();
        listener?.TryRemovePurchaseFailedStateListener();
        listener?.TryRemovePurchaseDeferredStateListener();
        OnPurchaseConfirmed?.Invoke(successful);
    }
}
