namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The purchasing service of a platform, which runs the store's own windows. Its answers come on the main thread.</summary>
public interface IPurchasingService
{
    /// <summary>The store's products by their ids; null until the service has been initialised.</summary>
    IReadOnlyDictionary<string, StoreProduct>? Products { get; }

    bool CanMakePayments { get; }

    /// <summary>The whole receipt as it lies on the device, for stores that keep one.</summary>
    string? AppReceipt { get; }

    /// <summary>The store's descriptions of first prices, as JSON, by the ids of their products.</summary>
    IReadOnlyDictionary<string, string> IntroductoryPrices { get; }

    void Initialize(IReadOnlyDictionary<string, ProductType> products, IStoreListener listener, bool simulateAskToBuy);
    void Purchase(string productId);
    void Confirm(string productId);
    void Restore(Action<bool> answer);
    void RefreshAppReceipt(Action<string> succeeded, Action failed);
    string? GetTransactionReceipt(string productId);
    bool IsDeferred(string productId);
}

/// <summary>Hears what a purchasing service tells.</summary>
public interface IStoreListener
{
    void OnInitialized();
    void OnInitializeFailed(InitializationFailureReasonType reason);
    PurchaseProcessingResult ProcessPurchase(StoreProduct product);
    void OnPurchaseFailed(StoreProduct product, PurchaseFailureReasonType reason);
    void OnPurchaseDeferred(StoreProduct product);
}

/// <param name="Receipt">Of the latest purchase; null without one.</param>
public sealed record StoreProduct(string Id, ProductInfo Info, string? Receipt, string? TransactionId);

/// <summary>What Apple's receipt holds once its signature has been taken off.</summary>
public interface IAppleReceiptParser
{
    /// <exception cref="ArgumentException">The data are no such receipt.</exception>
    IReadOnlyList<AppleInAppReceipt> Parse(byte[] receipt);
}

public sealed record AppleInAppReceipt(
    string ProductId,
    DateTime PurchaseDate,
    DateTime ExpiryDate,
    bool IsCancelled,
    bool IsAutoRenewing,
    bool IsIntroductoryPeriod,
    bool IsFreeTrial
);
