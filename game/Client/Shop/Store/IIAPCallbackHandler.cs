namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Hears the server's verdict on a purchase.</summary>
public interface IIAPCallbackHandler
{
    void OnProcessPurchaseFailed(string productId, PurchaseFailureReasonType reason);
    void OnProcessPurchaseSuccess(string productId, TemplateId virtualGoodTemplateId, CurrencyConfig currencyGranted);
}
