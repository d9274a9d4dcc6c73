/*
 * Declares a subscription switch menu that adds nothing to EmptyMenu.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SubscriptionSwitchPopup : EmptyMenu<Subscription_SwitchArgs>;
