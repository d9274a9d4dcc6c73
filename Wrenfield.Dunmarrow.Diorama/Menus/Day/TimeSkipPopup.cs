/*
 * Presents the offer to let game time pass, along with two small views of related state.
 * TimeSkipPopup holds no payment logic: Init hands length and price to a SkipTimePopupBehaviour on
 * its scene object, and its buttons forward there. That behaviour answers by creating actions
 * flagged as paid by currency, paid by film or cancelled. The film path is longer: WatchAd asks
 * the ad-free button, whose success event leads to RewardedFilm.Play with WatchedAd and Cancel as
 * callbacks.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Offers to let time pass: for a charge, for gold or for a film.</summary>
public sealed class TimeSkipPopup : UIMenu<TimeSkipPopupArgs>, IUnlimitedTimeSkipsContextStateListener
{
    public StringViews SkipToViews = new();
    public BoolViews UnlimitedTimeSkips = new();

    IListenerHandle? listener;

    /// <summary>
    /// Fetched or added on first use and then kept, so the buttons reach the same behaviour that
    /// Init filled.
    /// </summary>
    SkipTimePopupBehaviour Offer => field ??= SceneObject.GetOrAdd<SkipTimePopupBehaviour>();

    public override void Init(TimeSkipPopupArgs args)
    {
        // The game time may be a preview of the target by now.
        Offer.TimeSkipInfoChanged((args.targetGameTime - TimeBarController.Now).seconds, args.costs);
        SkipToViews.Value = args.skipToType.ToString();
        // The handle lands in the field through the ref, which lets CleanUp return the very one
        // that was registered here.
        ListenerHandles.Take(ref listener).AddUnlimitedTimeSkipsContextStateListener(this);
    }

    /// <summary>
    /// Going back counts as a refusal: it takes the path of the cancel button, and the base version
    /// is not called.
    /// </summary>
    public override void GoBack() => Cancel();

    public void Skip() => Offer.Skip();

    public void WatchAd() => Offer.WatchAd();

    public void WatchedAd() => Offer.WatchedAd();

    public void Cancel() => Offer.Cancel();

    public void LogDebug(string message) => Log.Info(message);

    public void IsUnlimitedTimeSkipsChanged(bool newValue) => UnlimitedTimeSkips.Value = newValue;

    protected override void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        Views.Clear(SkipToViews, UnlimitedTimeSkips);
    }
}

/// <summary>The skip's length and price, and the payment by gold or film.</summary>
public sealed class SkipTimePopupBehaviour : UIListenerBaseBehaviour, IRewardAdReadyContextStateListener
{
    public BoolViews adsAreReadyViews = new();
    public BoolViews CanAffordCostsViews = new();
    public GameTimeViews SkipTimeAmountViews = new();
    public CostsViews SkipTimeCostsViews = new();
    public TriggerViews cancelViews = new();
    public AdFreeModeUnlockedButton requestNoAdsPurchasedButton = new();

    public void TimeSkipInfoChanged(int seconds, Costs costs)
    {
        // With a target of 500 s and a clock already at 530 s the difference is -30, which is
        // shown as 0.
        SkipTimeAmountViews.Value = new(Math.Max(0, seconds));
        SkipTimeCostsViews.Value = costs;
        // Worked out at this call only; a later change in the player's goods needs another call to
        // reach the view.
        CanAffordCostsViews.Value = Singletons.CurrenciesAndResourcesService.CanAfford(costs);
    }

    public void Skip() => NewAction().IsSkipTimeByCurrencyAction = true;

    public void WatchAd()
    {
        Log.Info("[Ads] WatchAd");
        // No film starts here. It follows in UpdateRequestNoAdsPurchased, once the button raises
        // SuccessResponsesReceived.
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
    /// Both must hold: a ready ad still gives false while films are not offered. IsOffered is read
    /// only when readiness changes.
    /// </summary>
    public void IsRewardAdReadyChanged(bool newValue) => adsAreReadyViews.Value = newValue && RewardedFilm.IsOffered;

    public override void CleanUp()
    {
        // Mirrors Initialize. The button lives as long as this object, so a handler left behind
        // would make the next use play the film twice.
        requestNoAdsPurchasedButton.SuccessResponsesReceived -= UpdateRequestNoAdsPurchased;
        requestNoAdsPurchasedButton.Clear();
        Views.Clear(SkipTimeAmountViews, SkipTimeCostsViews, CanAffordCostsViews, adsAreReadyViews);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddRewardAdReadyContextStateListener(this);
        requestNoAdsPurchasedButton.SuccessResponsesReceived += UpdateRequestNoAdsPurchased;
    }

    void UpdateRequestNoAdsPurchased(IServerResponse[] responses) =>
        RewardedFilm.Play(responses, Singletons.Advertisement.ShowSkipTimeAd, WatchedAd, Cancel);
}

public sealed class AdSkipTimeBehaviourView : UIListenerBaseBehaviour, ITimeSkipBehaviourContextStateListener
{
    public BoolViews adSkipTimeBehaviourViews = new();

    /// <summary>
    /// Ad gives true only while films are offered; another behaviour gives false, and removal
    /// clears the view instead.
    /// </summary>
    public void TimeSkipBehaviourChanged(TimeSkipBehaviours newValue) =>
        adSkipTimeBehaviourViews.Value = newValue == TimeSkipBehaviours.Ad && RewardedFilm.IsOffered;

    public void TimeSkipBehaviourRemoved() => adSkipTimeBehaviourViews.Clear();

    protected override void BeforeInitialize() => adSkipTimeBehaviourViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddTimeSkipBehaviourContextStateListener(this);
}

public sealed class AdFreeModeInfoUI : UIListenerBaseBehaviour, IAdFreeModeUnlockedAnyStateListener
{
    public BoolViews hasAdFreeModeUnlocked = new();

    /// <summary>
    /// The entity id is ignored, so with several entities the view shows whichever value was
    /// reported last.
    /// </summary>
    public void IsAdFreeModeUnlockedChanged(MetaEntityId entityId, bool newValue) =>
        hasAdFreeModeUnlocked.Value = newValue;

    protected override void BeforeInitialize() => hasAdFreeModeUnlocked.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddAdFreeModeUnlockedAnyStateListener(this);
}
