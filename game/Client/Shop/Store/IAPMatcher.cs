/*
 * Selects entities that carry both Subscription and IAPProduct.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public static partial class IAPMatcher
{
    public static IMatcher<IAPEntity> SubscriptionProduct => AllOf(Subscription, IAPProduct);
}
