/*
 * Runs the menu after a lost night, where the player pays for a retry, gets one for a film, or
 * accepts the defeat. Each choice is a button with its own server request, and HasChosen lets a
 * new one start only while none is under way or accepted. The free retry takes a longer path: a
 * request about ad-free mode, then a film if one is to be shown, and only then the retry itself.
 * Listeners keep the costs and the film offer up to date between Init and CleanUp.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>After a lost night: try it again, or accept the defeat. It stays until the server has agreed to either.</summary>
public sealed class GameOverMenu
    : UIMenu<GameOverMenuArgs>,
        INightRetryCountContextStateListener,
        IRetryNightAdWatchAvailableContextStateListener
{
    public AcceptDefeatButton acceptDefeat = new();
    public RetryNightButton retryNight = new();
    /// <summary>
    /// The same kind of button as retryNight, but Init refreshes it with adWatched set, so the two
    /// send different requests.
    /// </summary>
    public RetryNightButton freeRetry = new();
    public CostsViews retryNightCosts = new();
    public BoolViews adWatchAvailable = new();
    public AdFreeModeUnlockedButton requestNoAdsPurchasedButton = new();

    IListenerHandle? listener;
    bool isAccepted;

    /// <summary>
    /// While a film runs or a request is under way, the other buttons can still be pressed, and the menu can be gone before
    /// the film ends. The server would refuse the second choice, and the game would load anew.
    /// </summary>
    bool HasChosen => isAccepted || acceptDefeat.IsWaiting || retryNight.IsWaiting || freeRetry.IsWaiting;

    public override void Init(GameOverMenuArgs args)
    {
        // Left over from an earlier defeat, this would block all three choices.
        isAccepted = false;
        acceptDefeat.Refresh();
        retryNight.Refresh(adWatched: false);
        freeRetry.Refresh(adWatched: true);
        var handle = ListenerHandles.Take(ref listener);
        handle.AddNightRetryCountContextStateListener(this);
        handle.AddRetryNightAdWatchAvailableContextStateListener(this);
        // Both handlers are taken off again in CleanUp. Otherwise they would run twice after the
        // menu is opened a second time.
        requestNoAdsPurchasedButton.SuccessResponsesReceived += UpdateRequestNoAdsPurchased;
        acceptDefeat.SuccessResponsesReceived += ShowResult;
    }

    public void AcceptDefeatClicked()
    {
        if (!HasChosen)
            acceptDefeat.AcceptDefeat();
    }

    public void RetryNightClicked()
    {
        if (!HasChosen)
            retryNight.RetryNight();
    }

    /// <summary>
    /// Starts only the request, whose success leads to the film. HasChosen isn't tested here but in
    /// WatchedAd, when the retry is really due.
    /// </summary>
    public void WatchAdToRetryNightClicked() => requestNoAdsPurchasedButton.AdFreeModeUnlocked();

    public void UpdateRequestNoAdsPurchased(IServerResponse[] responses) =>
        RewardedFilm.Play(
            responses,
            (watched, cancelled) =>
            {
                Log.Info("[Ads] Show speed up mission ad");
                Singletons.Advertisement.ShowRetryNightAd(watched, cancelled);
            },
            WatchedAd,
            OnCanceled,
            noFilm: () =>
            {
                // Without a film to show, the player gets the free retry all the same.
                Log.Info("[Ads] Speed up mission no reward ad available");
                WatchedAd();
            }
        );

    public void WatchedAd()
    {
        Log.Info("[Ads] watched Ad for retry night");
        // Tested when the film ends, as much can have happened since the click. If either test
        // fails, the film brings no retry.
        if (UI.IsGameOverMenu && !HasChosen)
            freeRetry.RetryNight();
    }

    public void OnCanceled() => Log.Info("[Ads] Ad Watch for retry night canceled");

    public void NightRetryCountChanged(int newValue) =>
        retryNightCosts.Value = Singletons.DefeatService.GetNightRetryCosts(
            newValue,
            Meta.Balance.GetMisc().nightRestart
        );

    public void NightRetryCountRemoved() => retryNightCosts.Clear();

    /// <summary>
    /// The offer needs all three: it hasn't been used since the last accepted defeat, the balance
    /// allows it, and the ads are set up.
    /// </summary>
    public void IsRetryNightAdWatchAvailableChanged(bool newValue) =>
        adWatchAvailable.Value =
            newValue && Meta.Balance.GetMisc().retryNightAdWatchEnabled && Singletons.Advertisement.IsSetUp;

    protected override void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        requestNoAdsPurchasedButton.SuccessResponsesReceived -= UpdateRequestNoAdsPurchased;
        acceptDefeat.SuccessResponsesReceived -= ShowResult;
    }

    void ShowResult(IServerResponse[] responses)
    {
        // The accepting button may no longer be waiting once the reply is here, so this keeps
        // HasChosen true for as long as the menu stays.
        isAccepted = true;
        Singletons.MenuService.OpenNightResultMenu(true);
    }
}
