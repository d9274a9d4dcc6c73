namespace Wrenfield.Dunmarrow.Diorama;

public interface IAppleAppStorePayload : IStorePayload
{
    /// <summary>Whether the payload is one transaction, and not the whole receipt.</summary>
    bool IsTransactionPayload { get; }
}

public interface IGooglePlayStorePayload : IStorePayload
{
    string GetSignature();
    string GetJson();
    GooglePlayReceiptPayload GetFullPayload();
}

/// <summary>Hears the server's verdict on a purchase.</summary>
public interface IIAPCallbackHandler
{
    void OnProcessPurchaseFailed(string productId, PurchaseFailureReasonType reason);
    void OnProcessPurchaseSuccess(string productId, TemplateId virtualGoodTemplateId, CurrencyConfig currencyGranted);
}
