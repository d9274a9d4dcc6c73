/*
 * Shows a time skip's length and price, and sends an action for payment by gold, by film or for
 * cancelling. The owner passes the values in through TimeSkipInfoChanged. For a film, WatchAd
 * first asks about the ad-free mode, and the answer goes through RewardedFilm.Play to WatchedAd or
 * Cancel.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Shows the length and price of a time skip, which its owner sets, and takes the payment by gold or film.
/// </summary>
public sealed class SkipTimePopupBehaviour : UIListenerBaseBehaviour, IRewardAdReadyContextStateListener
{
    public BoolViews adsAreReadyViews = new();
    public BoolViews CanAffordCostsViews = new();
    public GameTimeViews SkipTimeAmountViews = new();
    public CostsViews SkipTimeCostsViews = new();
    public TriggerViews cancelViews = new();
    public EnergySkipTimeBehaviourView? energySkipTimeBehaviourView;
    public AdSkipTimeBehaviourView? adSkipTimeBehaviourView;
    public AdFreeModeUnlockedButton requestNoAdsPurchasedButton = new();

    /// <summary>
    /// Lets one price through to the view even if it equals the one already there. BeforeInitialize
    /// sets it, and the first equal price uses it up; later equal prices are not written again.
    /// </summary>
    bool setSkipTimeViewAlsoWithSameCosts;

    public void TimeSkipInfoChanged(int seconds, Costs costs)
    {
        // A time already past gives a negative number, which is shown as 0: -5 becomes 0.
        SkipTimeAmountViews.Value = new(Math.Max(0, seconds));
        if (costs != SkipTimeCostsViews.Value)
            SkipTimeCostsViews.Value = costs;
        else if (setSkipTimeViewAlsoWithSameCosts)
            (SkipTimeCostsViews.Value, setSkipTimeViewAlsoWithSameCosts) = (costs, false);
        CanAffordCostsViews.Value = Singletons.CurrenciesAndResourcesService.CanAfford(costs);
    }

    /// <summary>
    /// The last length and price stay in the views until BeforeInitialize clears them.
    /// </summary>
    public void TimeSkipInfoRemoved() { }

    public void Skip() => NewAction().IsSkipTimeByCurrencyAction = true;

    public void WatchAd()
    {
        Log.Info("[Ads] WatchAd");
        RewardedFilm.RecordOffer(nameof(AdRewardType.SkipTime));
        requestNoAdsPurchasedButton.AdFreeModeUnlocked();
    }

    public void WatchedAd()
    {
        Log.Info("[Ads] Ad finished -> skip time");
        NewAction().IsSkipTimeByAdAction = true;
    }

    public void Cancel()
    {
        NewAction().IsCancelSkipTimeAction = true;
        cancelViews.Trigger();
    }

    /// <summary>
    /// A ready film counts only if an advertisement service is set up as well.
    /// </summary>
    public void IsRewardAdReadyChanged(bool newValue) => adsAreReadyViews.Value = newValue && RewardedFilm.IsOffered;

    public override void CleanUp()
    {
        requestNoAdsPurchasedButton.SuccessResponsesReceived -= UpdateRequestNoAdsPurchased;
        requestNoAdsPurchasedButton.Clear();
    }

    protected override void BeforeInitialize()
    {
        Views.Clear(SkipTimeAmountViews, SkipTimeCostsViews, CanAffordCostsViews, adsAreReadyViews);
        setSkipTimeViewAlsoWithSameCosts = true;
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddRewardAdReadyContextStateListener(this);
        // CleanUp takes this handler off again, so that repeated initializing doesn't handle one
        // answer several times.
        requestNoAdsPurchasedButton.SuccessResponsesReceived += UpdateRequestNoAdsPurchased;
    }

    /// <summary>
    /// No action for a missing film is passed, so Play calls WatchedAd and the skip is granted even
    /// if none is ready.
    /// </summary>
    void UpdateRequestNoAdsPurchased(IServerResponse[] responses) =>
        RewardedFilm.Play(responses, Singletons.Advertisement.ShowSpeedupMissionAd, WatchedAd, Cancel);
}
