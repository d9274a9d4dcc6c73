/*
 * Shared part of the views that confirm an action with costs and may offer an ad as another way to
 * confirm. Listeners supply the dialogue id and whether the ad may be offered. ConfirmAd goes
 * through the ad-free button; its success responses lead to the film, and a watched film confirms
 * the waiting action.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Action;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public abstract class ConfirmableCostsViewBase
    : ConfirmableViewBase,
        IDialogueIdStateListener,
        IRequiresConfirmAdWatchActionStateListener
{
    public string defaultDialogueTemplateId = "";
    public StringViews dialogueTemplateId = new();
    public BoolViews canWatchAd = new();
    /// <summary>
    /// This class only clears the costs; filling them is left to others.
    /// </summary>
    public CostsViews costs = new();
    public AdFreeModeUnlockedButton requestNoAdsPurchasedButton = new();

    public void ConfirmAd() => requestNoAdsPurchasedButton.AdFreeModeUnlocked();

    public void DialogueIdChanged(string newValue) => dialogueTemplateId.Value = newValue;

    public void DialogueIdRemoved() => dialogueTemplateId.Clear();

    /// <summary>
    /// Two conditions must hold: the action allows an ad, and a film is on offer at the moment the
    /// flag changes.
    /// </summary>
    public void IsRequiresConfirmAdWatchActionChanged(bool newValue) =>
        canWatchAd.Value = newValue && RewardedFilm.IsOffered;

    protected override void InitializeListener(ActionEntityId identifier, IListenerHandle listener)
    {
        // Set before the listeners are added, so that an id they report replaces the default and
        // isn't overwritten by it.
        dialogueTemplateId.Value = defaultDialogueTemplateId;
        requestNoAdsPurchasedButton.SuccessResponsesReceived += UpdateRequestNoAdsPurchased;
        listener.AddDialogueIdStateListener(identifier, this);
        listener.AddRequiresConfirmAdWatchActionStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        // Undoes the subscription made in InitializeListener; left in place, a view bound again
        // would answer each response twice.
        requestNoAdsPurchasedButton.SuccessResponsesReceived -= UpdateRequestNoAdsPurchased;
        requestNoAdsPurchasedButton.Clear();
        Views.Clear(dialogueTemplateId, canWatchAd, costs);
    }

    void UpdateRequestNoAdsPurchased(IServerResponse[] responses)
    {
        // The id is read now, since the film ends later and the view may show another action by
        // then.
        var waiting = RawValue;
        RewardedFilm.Play(
            responses,
            (watched, cancelled) =>
                Singletons.Advertisement.ShowBuyResourcesAd(watched, cancelled, dialogueTemplateId.Value ?? ""),
            watched: () =>
            {
                Log.Info("[Ads] Watched Ad for Buy Resources");
                NewAction().AddConfirmAdWatchAction(waiting);
            },
            cancelled: () => Log.Info("[Ads] Canceled Ad for Buy Resources"),
            noFilm: () => Singletons.MenuService.OpenNoAdAvailablePopup(asGlobalPopup: true)
        );
    }
}
