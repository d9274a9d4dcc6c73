/*
 * Shows the charges that pay for time skips, and offers three actions: spend one, buy more, or
 * earn a refill with a film. Initialize sets the limits and the offer from the balance values
 * before it adds the listeners, whose callbacks then follow the charges, the kind of time skip and
 * the countdown. The film takes a detour: RefillTimeSkipByAd asks about the ad-free mode, and the
 * answer reaches UpdateRequestNoAdsPurchased, which ends in WatchedAd or Cancel.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The charges that pay for time skips, and come back by the real clock.</summary>
public sealed class EnergySkipTimeBehaviourView
    : UIListenerBaseBehaviour,
        IEnergyTimeSkipContextStateListener,
        IRemainingRealTimeSecondsStateListener,
        ITimeSkipBehaviourContextStateListener,
        IUnlimitedTimeSkipsContextStateListener
{
    public BoolViews energySkipTimeBehaviourViews = new();
    public BoolViews isSkipAvailableViews = new();

    /// <summary>Whether a skip uses up no charge, as in the first days.</summary>
    public BoolViews isFreeViews = new();
    public BoolViews isRegenrationLimitReachedViews = new();
    public BoolViews isRefillTimeSkipWithAdAvailableViews = new();
    public BoolViews canAffordViews = new();
    public IntViews chargeAmountViews = new();
    public IntViews maxChargeAmountViews = new();
    /// <summary>
    /// The amount at which recharging counts as finished. It is a separate balance value from the
    /// maximum above.
    /// </summary>
    public IntViews maxReChargeAmountViews = new();
    public IntViews remainingRealtimeSecondsViews = new();
    public IntViews energyTimeSkipChargesAmountOnPurchaseViews = new();
    public TriggerViews refillTimeSkipByAdCancelViews = new();
    public TriggerViews refillTimeSkipByAdSuccessViews = new();
    public CostsViews energyTimeSkipChargesCostsViews = new();
    public AdFreeModeUnlockedButton requestNoAdsPurchasedButton = new();

    public void SkipTimeByEnergy()
    {
        // Needs a charge and an open time skip popup, since the target time and the paused action
        // are read from that popup at the moment of the click.
        if (isSkipAvailableViews.Value && UI.HasTimeSkipPopup)
            NewAction()
                .AddSkipTimeByEnergyAction(UI.TimeSkipPopup.targetGameTime, UI.TimeSkipPopup.pauseActionEntityId);
    }

    public void BuyEnergyTimeSkipCharges() => NewAction().IsBuyTimeSkipEnergyAction = true;

    public void RefillTimeSkipByAd()
    {
        Log.Info("[Ads] ShowRewardedAd to refill time skip");
        if (!isRefillTimeSkipWithAdAvailableViews.Value)
            return;

        RewardedFilm.RecordOffer(nameof(AdRewardType.RefillTimeSkipEnergy));
        // Gives no reward yet. It only asks for the ad-free mode, and the refill waits for the
        // answer.
        requestNoAdsPurchasedButton.AdFreeModeUnlocked();
    }

    /// <summary>
    /// Gives the refill. It also runs without a film when the player has the ad-free mode or no
    /// film is ready, as RewardedFilm.Play then calls it directly.
    /// </summary>
    public void WatchedAd()
    {
        Log.Info("[Ads] watched Ad for Refill TimeSkip");
        refillTimeSkipByAdSuccessViews.Trigger();
        NewAction().IsRechargeTimeSkipEnergyByAdAction = true;
    }

    public void Cancel()
    {
        Log.Info("[Ads] Canceled Ad for Refill TimeSkip");
        refillTimeSkipByAdCancelViews.Trigger();
    }

    public void EnergyTimeSkipChanged(int newAmount, long newRechargeStartTime)
    {
        chargeAmountViews.Value = newAmount;
        isSkipAvailableViews.Value = newAmount > 0;
        ShowPrice();
        // Reads the limit that Initialize has set. With a limit of 5, an amount of 5 or more
        // counts as reached, and 4 does not.
        isRegenrationLimitReachedViews.Value = newAmount >= maxReChargeAmountViews.Value;
        // A film is offered only when the last charge is gone, an advertisement service is set up
        // and the balance values allow it.
        isRefillTimeSkipWithAdAvailableViews.Value =
            newAmount < 1 && RewardedFilm.IsOffered && Meta.Balance.GetEnergyTimeSkipChargesByAd().enabled;
        // The countdown belongs to the entity that holds the charges, so it can only be listened
        // to once that entity exists.
        listener?.ReplaceRemainingRealTimeSecondsStateListener(Core.EnergyTimeSkipEntity!.id, this);
    }

    public void EnergyTimeSkipRemoved()
    {
        Views.Clear(chargeAmountViews, isSkipAvailableViews);
        // ShowPrice reads isSkipAvailableViews, so it has to come after the change to that view,
        // here and in the callback above.
        ShowPrice();
        listener?.TryRemoveRemainingRealTimeSecondsStateListener();
    }

    public void RemainingRealTimeSecondsChanged(long newValue) => remainingRealtimeSecondsViews.Value = (int)newValue;

    public void RemainingRealTimeSecondsRemoved() => remainingRealtimeSecondsViews.Clear();

    public void TimeSkipBehaviourChanged(TimeSkipBehaviours newValue)
    {
        energySkipTimeBehaviourViews.Value = newValue == TimeSkipBehaviours.Energy;
        ShowPrice();
    }

    public void TimeSkipBehaviourRemoved()
    {
        energySkipTimeBehaviourViews.Clear();
        ShowPrice();
    }

    /// <summary>
    /// The new value isn't used, because ShowPrice reads the same state from Meta.
    /// </summary>
    public void IsUnlimitedTimeSkipsChanged(bool newValue) => ShowPrice();

    public override void CleanUp()
    {
        requestNoAdsPurchasedButton.SuccessResponsesReceived -= UpdateRequestNoAdsPurchased;
        requestNoAdsPurchasedButton.Clear();
    }

    /// <summary>
    /// Clears what the callbacks fill. The limits and the offer aren't in the list, as Initialize
    /// overwrites them.
    /// </summary>
    protected override void BeforeInitialize() =>
        Views.Clear(
            energySkipTimeBehaviourViews,
            isSkipAvailableViews,
            isRegenrationLimitReachedViews,
            isRefillTimeSkipWithAdAvailableViews,
            chargeAmountViews,
            remainingRealtimeSecondsViews
        );

    protected override void Initialize(IListenerHandle listener)
    {
        var energy = Meta.Balance.GetTime().energyBalanceValues;
        var offer = energy.energyTimeSkipChargesToBuy;
        maxChargeAmountViews.Value = energy.maxAmount;
        maxReChargeAmountViews.Value = energy.rechargeLimit;
        energyTimeSkipChargesCostsViews.Value = offer.costs;
        energyTimeSkipChargesAmountOnPurchaseViews.Value = offer.amount;
        // Tests the purse against the costs of the offer read above, and keeps them for later
        // checks.
        new PurseWatch(() =>
            canAffordViews.Value = Singletons.CurrenciesAndResourcesService.CanAfford(offer.costs)
        ).ListenOn(listener);
        // Paired with the removal in CleanUp. Without that, a second Initialize would add the
        // handler twice, and one answer would then be handled twice.
        requestNoAdsPurchasedButton.SuccessResponsesReceived += UpdateRequestNoAdsPurchased;
        listener.AddEnergyTimeSkipContextStateListener(this);
        listener.AddTimeSkipBehaviourContextStateListener(this);
        listener.AddUnlimitedTimeSkipsContextStateListener(this);
    }

    /// <summary>
    /// Free needs all three: unlimited skips, charges as the way to pay, and at least one charge in
    /// hand. With unlimited skips but 0 charges it is false.
    /// </summary>
    void ShowPrice() =>
        isFreeViews.Value =
            Meta.IsUnlimitedTimeSkips && energySkipTimeBehaviourViews.Value && isSkipAvailableViews.Value;

    void UpdateRequestNoAdsPurchased(IServerResponse[] responses) =>
        RewardedFilm.Play(responses, Singletons.Advertisement.ShowSpeedupMissionAd, WatchedAd, Cancel);
}
