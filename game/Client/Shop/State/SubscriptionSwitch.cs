/*
 * Prepares and opens the offer to switch subscriptions: OfferSwitch stores it as
 * SwitchSubscriptionInfo, and OpenWaitingSwitch later marks it and opens the menu.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

static class SubscriptionSwitch
{
    public static void OfferSwitch(
        this IIAPSubscriptionService subscriptions,
        IAPContext iap,
        UIContext ui,
        MetaContext meta
    )
    {
        // An offer already stored is kept, so repeated calls don't replace it.
        if (
            !ui.HasSwitchSubscriptionInfo
            && meta.LoadedPlayerEntity
                is { HasOldSubscription: true, OldSubscription.DeclinedSubscriptionSwitch: false }
            && subscriptions.GetFirstActiveSubscriptionIAPProductOrNull(iap) is { } good
        )
            ui.SetSwitchSubscriptionInfo(good.id, good.IAPGoodProductId.Value);
    }

    /// <summary>Shows the offer that waits, if there is one.</summary>
    public static void OpenWaitingSwitch(this IMenuService menus, UIContext ui)
    {
        if (ui.SwitchSubscriptionInfoEntity is not { IsSwitchSubscriptionUI: false } offer)
            return;

        // This mark is what makes a second call return early instead of opening the menu again.
        offer.IsSwitchSubscriptionUI = true;
        menus.OpenSubscription_Switch(asGlobalPopup: true);
        ui.Subscription_SwitchEntity?.ReplaceDependency(offer.id);
    }
}
