/*
 * Shows how far time would jump and what that costs, and turns the player's choice into an action
 * entity with one flag set. Init fills the views and registers the listeners, whose callbacks then
 * keep the film, unlimited-skip and purse views current until CleanUp. OnUpdate shortens the
 * amount as the clock runs and cancels when it reaches zero.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Offers to let time pass: for a charge, for gold or for a film.</summary>
public sealed class TimeSkipPopup
    : UIMenu<TimeSkipPopupArgs>,
        IRewardAdReadyContextStateListener,
        IUnlimitedTimeSkipsContextStateListener
{
    public BoolViews adsAreReadyViews = new();
    public GameTimeViews SkipTimeAmountViews = new();
    public CostsViews SkipTimeCostsViews = new();
    public BoolViews CanAffordCostsViews = new();
    public TriggerViews cancelViews = new();
    public StringViews SkipToViews = new();
    public BoolViews UnlimitedTimeSkips = new();
    public EnergySkipTimeBehaviourView? energySkipTimeBehaviourView;
    public AdSkipTimeBehaviourView? adSkipTimeBehaviourView;
    public AdFreeModeUnlockedButton requestNoAdsPurchasedButton = new();

    IListenerHandle? listener;

    public override void Init(TimeSkipPopupArgs args)
    {
        // Init may follow an earlier Init, so the old handle and event subscription go first.
        // Otherwise one server response would be handled twice.
        CleanUp();

        SkipTimeAmountViews.Value = AmountUntil(args.targetGameTime);
        SkipTimeCostsViews.Value = args.costs;
        SkipToViews.Value = args.skipToType.ToString();
        requestNoAdsPurchasedButton.SuccessResponsesReceived += UpdateRequestNoAdsPurchased;
        ListenerHandles.Take(ref listener).AddRewardAdReadyContextStateListener(this);
        listener.AddUnlimitedTimeSkipsContextStateListener(this);
        // Affordability is worked out anew on each purse change, against the costs of these args.
        new PurseWatch(() =>
            CanAffordCostsViews.Value = Singletons.CurrenciesAndResourcesService.CanAfford(args.costs)
        ).ListenOn(listener);
    }

    public override void GoBack() => Cancel();

    public void Skip() => NewAction().IsSkipTimeByCurrencyAction = true;

    /// <summary>
    /// No film starts here. The button's success response leads to UpdateRequestNoAdsPurchased,
    /// which plays it and ends in WatchedAd or Cancel.
    /// </summary>
    public void WatchAd() => requestNoAdsPurchasedButton.AdFreeModeUnlocked();

    public void WatchedAd() => NewAction().IsSkipTimeByAdAction = true;

    public void Cancel()
    {
        NewAction().IsCancelSkipTimeAction = true;
        cancelViews.Trigger();
    }

    public void LogDebug(string message) => Log.Info(message);

    [SceneIgnore]
    public void UpdateRequestNoAdsPurchased(IServerResponse[] responses) =>
        RewardedFilm.Play(responses, Singletons.Advertisement.ShowSkipTimeAd, WatchedAd, Cancel);

    public void IsRewardAdReadyChanged(bool newValue) => adsAreReadyViews.Value = newValue && RewardedFilm.IsOffered;

    public void IsUnlimitedTimeSkipsChanged(bool newValue) => UnlimitedTimeSkips.Value = newValue;

    // The server's day goes on behind the pop-up. Once it gets there by itself, there is nothing left to sell.
    protected override void OnUpdate()
    {
        // An amount of zero means the pop-up was already cancelled or opened too late, so Cancel
        // isn't repeated every frame.
        if (!UI.HasTimeSkipPopup || SkipTimeAmountViews.Value == GameTime.Zero)
            return;

        // With a target of 20:00, 18:30 gives 1:30, while 20:05 gives a negative span that is
        // raised to zero and cancels.
        SkipTimeAmountViews.Value = AmountUntil(UI.TimeSkipPopup.targetGameTime);
        if (SkipTimeAmountViews.Value == GameTime.Zero)
            Cancel();
    }

    protected override void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        requestNoAdsPurchasedButton.SuccessResponsesReceived -= UpdateRequestNoAdsPurchased;
        requestNoAdsPurchasedButton.Clear();
        Views.Clear(adsAreReadyViews, SkipTimeAmountViews, SkipTimeCostsViews, CanAffordCostsViews);
        Views.Clear(SkipToViews, UnlimitedTimeSkips);
    }

    // The village may show a preview of the target by now, so the real hour counts.
    static GameTime AmountUntil(GameTime target) => GameTime.Max(target - TimeBarController.Now, GameTime.Zero);
}
