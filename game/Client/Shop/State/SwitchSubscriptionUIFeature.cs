namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children("CreateSwitchSubscriptionInfoOnDaySystem")]
public sealed partial class SwitchSubscriptionUIFeature : Feature;

/// <summary>Each morning, offers the holder of an old subscription the current one, until he declines.</summary>
public sealed class CreateSwitchSubscriptionInfoOnDaySystem(
    CoreContext core,
    MetaContext meta,
    UIContext ui,
    IAPContext iap,
    IIAPSubscriptionService subscriptions
) : AddedSystem(core, CoreMatcher.Day)
{
    protected override void ExecuteOnEach(CoreEntity day)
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
