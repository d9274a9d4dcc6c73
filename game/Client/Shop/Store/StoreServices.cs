/*
 * Defines the lookup of an active subscription product, null if none.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IIAPSubscriptionService
{
    IAPEntity? GetFirstActiveSubscriptionIAPProductOrNull(IAPContext iapContext);
}
