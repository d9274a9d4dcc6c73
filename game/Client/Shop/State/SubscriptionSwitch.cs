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
        if (
            !ui.HasSwitchSubscriptionInfo
            && meta.LoadedPlayerEntity
                is { HasOldSubscription: true, OldSubscription.DeclinedSubscriptionSwitch: false }
            && subscriptions.GetFirstActiveSubscriptionIAPProductOrNull(iap) is { } good
        )
            ui.SetSwitchSubscriptionInfo(good.id, good.IAPGoodProductId.Value);
    }
}
