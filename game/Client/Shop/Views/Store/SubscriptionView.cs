/*
 * Extends the product card with a subscription's gems, daily bonus, free trial and remaining time.
 * Product listeners bring the trial data, while listeners on the good, added in SetUp, bring the
 * rewards. The running subscription is a separate entity, found by the handler's product id, and
 * is looked for at SetUp, when a subscription comes or goes, and after a successful purchase. Its
 * end is kept in utcSecondsEnd, from which OnUpdate works out the countdown.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.IAP;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What a subscription's membership brings, its free trial, and how long one that runs will last.</summary>
public sealed class SubscriptionView
    : ProductPanel,
        IIAPGoodRewardStateListener,
        IIAPGoodGemRewardStateListener,
        IIntroductoryPricingStateListener,
        IIntroductoryPricingAvailableStateListener,
        IHasIntroductoryPricingBeenUsedStateListener,
        ISubscriptionEventListener,
        ISubscriptionStateListener
{
    public StringViews VisualitationIdViews = new();
    public IntViews GemAmountViews = new();

    /// <summary>In seconds.</summary>
    public IntViews RemainingSubscriptionTimeViews = new();
    public BoolViews IsFreeTrialAvailableViews = new();
    public IntViews FreeTrialNumberOfUnitsViews = new();

    /// <summary>A <see cref="PeriodUnit"/>.</summary>
    public IntViews FreeTrialUnitViews = new();
    public StringViews rewardTemplateIdViews = new();
    public BoolViews hasSubscriptionGemsViews = new();
    public BoolViews hasDailyGemsViews = new();
    public IntViews DailyGemAmountViews = new();
    public MembershipView? MembershipView;

    /// <summary>
    /// Null while no running subscription is known; OnUpdate then leaves the remaining time alone.
    /// </summary>
    long? utcSecondsEnd;

    protected override StringViews Visualisation => VisualitationIdViews;

    public override void SetUp(IProductPurchaseHandler handler, IAPEntityId good)
    {
        // The base goes first, because TryAddSubscriptionStateListener reads the handler that it
        // stores.
        base.SetUp(handler, good);
        listener?.ReplaceIAPGoodRewardStateListener(good, this);
        listener?.ReplaceIAPGoodGemRewardStateListener(good, this);
        TryAddSubscriptionStateListener();
    }

    public override void StartPurchase()
    {
        // Removing before adding keeps a single subscription to the event however often the player
        // starts a purchase. It has to happen before the base call, since a start that throws ends
        // the purchase, and raises the event, before that call returns.
        productPurchaseHandler?.OnPurchaseConfirmed -= OnPurchaseConfirmed;
        productPurchaseHandler?.OnPurchaseConfirmed += OnPurchaseConfirmed;
        base.StartPurchase();
    }

    public void IAPGoodGemRewardChanged(int newValue) =>
        (GemAmountViews.Value, hasSubscriptionGemsViews.Value) = (newValue, newValue > 0);

    public void IAPGoodGemRewardRemoved() { }

    /// <summary>
    /// Looks through the memberships of the reward's template for daily login bonuses. If there are
    /// several, the last one with a readable amount is shown. The nested membership view is bound
    /// only if an entity with that membership exists.
    /// </summary>
    public void IAPGoodRewardChanged(TemplateId newValue)
    {
        rewardTemplateIdViews.Value = newValue.value;
        foreach (var benefit in Singletons.BalanceValuesProvider.GetMembership(newValue).meta.memberships)
        {
            if (benefit.type != MembershipValueType.DailyLoginBonus)
                continue;
            hasDailyGemsViews.Value = true;
            // A bonus whose reward type gives no amount keeps the number shown before.
            DailyGemAmountViews.Value = DailyGemsOf(benefit.templateId) ?? DailyGemAmountViews.Value;
        }
        if (Meta.TryGetEntityWithMembership(newValue) is { } membership)
            MembershipView?.Setup(membership.id);
    }

    public void IAPGoodRewardRemoved() => MembershipView.TryClear();

    public void IntroductoryPricingChanged(IntroductoryPriceInfo newValue)
    {
        FreeTrialNumberOfUnitsViews.Value = newValue.subscriptionPeriod.numberOfUnits;
        FreeTrialUnitViews.Value = (int)newValue.subscriptionPeriod.unit;
    }

    public void IntroductoryPricingRemoved() { }

    public void IsIntroductoryPricingAvailableChanged(bool newValue) => ShowFreeTrial();

    public void IsHasIntroductoryPricingBeenUsedChanged(bool newValue) => ShowFreeTrial();

    /// <summary>
    /// The ids aren't needed, as the lookup goes by product id.
    /// </summary>
    public void SubscriptionAddedOrRemoved(ICollection<MetaEntityId> entityIds) => TryAddSubscriptionStateListener();

    public void SubscriptionChanged(string newID, SubscriptionConfig newConfig) =>
        utcSecondsEnd = newConfig.subscriptionEndUtcSeconds;

    public void SubscriptionRemoved() => utcSecondsEnd = null;

    /// <summary>
    /// Replaces the base's action with the one for subscriptions; the handler calls it in the same
    /// way.
    /// </summary>
    protected override void OnStartPurchase(IAPEntityId purchaseEntityId, string productId) =>
        NewAction().AddPurchaseSubscriptionAction(purchaseEntityId, iapGoodEntityId, productId);

    protected override void InitializeListener(IAPEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddSubscriptionEventListener(this);
        listener.AddIntroductoryPricingStateListener(identifier, this);
        listener.AddIntroductoryPricingAvailableStateListener(identifier, this);
        listener.AddHasIntroductoryPricingBeenUsedStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        // Must come before the base call, which sets the handler to null; after it the event could
        // no longer be reached and would keep calling this view.
        productPurchaseHandler?.OnPurchaseConfirmed -= OnPurchaseConfirmed;
        base.CleanUp();
        utcSecondsEnd = null;
        Views.Clear(GemAmountViews, hasSubscriptionGemsViews, hasDailyGemsViews, DailyGemAmountViews);
        Views.Clear(IsFreeTrialAvailableViews, FreeTrialNumberOfUnitsViews, FreeTrialUnitViews);
        Views.Clear(RemainingSubscriptionTimeViews, rewardTemplateIdViews);
        MembershipView.TryClear();
    }

    protected override void OnUpdate()
    {
        if (utcSecondsEnd is { } end)
            RemainingSubscriptionTimeViews.Value = Countdown.SecondsUntil(end);
    }

    /// <summary>
    /// Follows the bonus to its reward and reads a single amount: for loot picks the minimum of the
    /// bag behind the first reward of the first loot, for gems the amount of the first entry. Other
    /// reward types give null. The first entries must exist, or indexing throws.
    /// </summary>
    static int? DailyGemsOf(TemplateId bonus)
    {
        var balance = Singletons.BalanceValuesProvider;
        var reward = balance.GetReward(balance.GetDailyLoginBonus(bonus).meta.rewardTemplateId);
        return reward.type switch
        {
            RewardBalanceValues.Type.NRewardLootPicks => balance
                .GetRewardBag(balance.GetRewardLoot(reward.rewardLootTemplateIds[0]).balanceValues.rewards[0].id)
                .minAmount,
            RewardBalanceValues.Type.GemOnly => balance.GetGemOnlyReward(reward.rewardLootTemplateIds[0]).amount,
            _ => null,
        };
    }

    /// <summary>
    /// Reads both flags from the product's entity rather than taking the changed value, as either
    /// change can alter the answer. Available and not yet used gives true; available but used, or
    /// no entity, gives false.
    /// </summary>
    void ShowFreeTrial() =>
        IsFreeTrialAvailableViews.Value =
            DioramaContexts.SharedInstance.IAP.TryGetEntityWithId(RawValue)
                is { IsIntroductoryPricingAvailable: true, IsHasIntroductoryPricingBeenUsed: false };

    /// <summary>
    /// Does nothing without a handler or a running subscription, so it can be called at any time.
    /// Replacing the listener allows repeated calls.
    /// </summary>
    void TryAddSubscriptionStateListener()
    {
        if (
            productPurchaseHandler is { } handler
            && Meta.TryGetEntityWithSubscription(handler.ProductId) is { } running
        )
            listener?.ReplaceSubscriptionStateListener(running.id, this);
    }

    /// <summary>
    /// Hears one purchase only and then unsubscribes; StartPurchase subscribes again for the next.
    /// A failed or deferred purchase arrives as false, and the lookup is left to
    /// SubscriptionAddedOrRemoved.
    /// </summary>
    void OnPurchaseConfirmed(bool successful)
    {
        productPurchaseHandler?.OnPurchaseConfirmed -= OnPurchaseConfirmed;
        if (successful)
            TryAddSubscriptionStateListener();
    }
}
