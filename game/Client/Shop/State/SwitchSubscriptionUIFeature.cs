/*
 * Decides when the subscription switch is offered and when its menu opens. Three systems, for an
 * old subscription, a new day and an active store good, call OfferSwitch, which checks the
 * conditions itself and stores one offer. The last system waits for that offer and opens the menu
 * when its turn comes.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Offers the holder of an old subscription the current one, until he declines.</summary>
[Children(
    typeof(CreateSwitchSubscriptionInfoOnOldSubscriptionSystem),
    typeof(CreateSwitchSubscriptionInfoOnDaySystem),
    typeof(CreateSwitchSubscriptionInfoOnIAPGoodActiveSystem),
    typeof(CreateSwitchSubscriptionUIOnSwitchSubscriptionInfoSystem)
)]
public sealed partial class SwitchSubscriptionUIFeature : Feature;

public sealed class CreateSwitchSubscriptionInfoOnOldSubscriptionSystem(
    MetaContext meta,
    CoreContext core,
    UIContext ui,
    IAPContext iap,
    IIAPSubscriptionService subscriptions
) : MetaAddedSystem(meta, MetaMatcher.OldSubscription)
{
    protected override void ExecuteOnEach(MetaEntity player)
    {
        // An old subscription that turns up outside the day is not lost, as the system for Day
        // asks again.
        if (core.IsDay)
            subscriptions.OfferSwitch(iap, ui, Meta);
    }
}

public sealed class CreateSwitchSubscriptionInfoOnDaySystem(
    CoreContext core,
    MetaContext meta,
    UIContext ui,
    IAPContext iap,
    IIAPSubscriptionService subscriptions
) : AddedSystem(core, CoreMatcher.Day)
{
    protected override void ExecuteOnEach(CoreEntity day) => subscriptions.OfferSwitch(iap, ui, meta);
}

public sealed class CreateSwitchSubscriptionInfoOnIAPGoodActiveSystem(
    IAPContext iap,
    MetaContext meta,
    UIContext ui,
    IIAPSubscriptionService subscriptions
) : Store.IAPOnceSystem(iap, IAPMatcher.IAPGoodActive)
{
    /// <summary>
    /// The offer needs an active subscription product, which may become known only after the day
    /// has begun.
    /// </summary>
    protected override void ExecuteOnce() => subscriptions.OfferSwitch(IAP, ui, meta);
}

public sealed class CreateSwitchSubscriptionUIOnSwitchSubscriptionInfoSystem(
    UIContext ui,
    IMenuService menus,
    MenuTurns turns
) : UnaskedMenuSystem(turns, MenuTurn.SubscriptionSwitch)
{
    /// <summary>
    /// Opening sets IsSwitchSubscriptionUI, which ends the wait although the offer is still stored.
    /// </summary>
    public override bool IsWaiting => ui.HasSwitchSubscriptionInfo && !ui.IsSwitchSubscriptionUI && Turns.IsVillageFree;

    protected override void Open() => menus.OpenWaitingSwitch(ui);
}
