/*
 * Declares a subscription popup that adds nothing to EmptyMenu.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Subscription_PopUp : EmptyMenu<Subscription_PopUpArgs>;
