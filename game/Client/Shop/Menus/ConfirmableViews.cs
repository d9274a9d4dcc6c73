/*
 * Puts a waiting action before the player and sends back a yes or a no. A pop-up takes the
 * action's id from its arguments and sets it as RawValue on its view; going back in the pop-up
 * counts as a no. The view listens to that action's state and shows its texts, missing goods and
 * prices. An answer is a new action that carries the waiting action's id. Views with costs have a
 * second way to say yes, by an ad, which confirms only after the film has been watched.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Action;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>An action that waits for the player's yes or no.</summary>
public abstract class ConfirmableViewBase : ActionEntityStateView
{
    public void Confirm() => NewAction().AddConfirmAction(RawValue);

    /// <summary>
    /// Each kind of wait has its own cancel component, so a subclass must add the one that matches
    /// the state it listens to.
    /// </summary>
    public abstract void Cancel();
}

public sealed class ConfirmableActionView : ConfirmableViewBase, IRequiresConfirmationStateListener
{
    public StringViews DialogueTemplateIdViews = new();

    public override void Cancel() => NewAction().AddCancelAction(RawValue);

    public void RequiresConfirmationChanged(string newConfirmationTemplateId) =>
        DialogueTemplateIdViews.Value = newConfirmationTemplateId;

    public void RequiresConfirmationRemoved() => DialogueTemplateIdViews.Clear();

    protected override void InitializeListener(ActionEntityId identifier, IListenerHandle listener) =>
        listener.AddRequiresConfirmationStateListener(identifier, this);

    protected override void CleanUp() => DialogueTemplateIdViews.Clear();
}

public abstract class ConfirmableCostsViewBase
    : ConfirmableViewBase,
        IDialogueIdStateListener,
        IRequiresConfirmAdWatchActionStateListener
{
    public string defaultDialogueTemplateId = "";
    public StringViews dialogueTemplateId = new();
    public BoolViews canWatchAd = new();
    public CostsViews costs = new();
    public AdFreeModeUnlockedButton requestNoAdsPurchasedButton = new();

    /// <summary>
    /// Confirms nothing by itself: the button's success responses reach
    /// UpdateRequestNoAdsPurchased, which starts the film.
    /// </summary>
    public void ConfirmAd() => requestNoAdsPurchasedButton.AdFreeModeUnlocked();

    public void DialogueIdChanged(string newValue) => dialogueTemplateId.Value = newValue;

    public void DialogueIdRemoved() => dialogueTemplateId.Clear();

    /// <summary>
    /// Both must hold: if the action allows an ad but no rewarded film is offered, the view gets
    /// false.
    /// </summary>
    public void IsRequiresConfirmAdWatchActionChanged(bool newValue) =>
        canWatchAd.Value = newValue && RewardedFilm.IsOffered;

    protected override void InitializeListener(ActionEntityId identifier, IListenerHandle listener)
    {
        // Written before the listeners are added, so that an id they report replaces the default
        // and is not overwritten by it.
        dialogueTemplateId.Value = defaultDialogueTemplateId;
        requestNoAdsPurchasedButton.SuccessResponsesReceived += UpdateRequestNoAdsPurchased;
        listener.AddDialogueIdStateListener(identifier, this);
        listener.AddRequiresConfirmAdWatchActionStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        // Pairs with the subscription in InitializeListener; if it stayed, a view initialised
        // again would handle one response twice.
        requestNoAdsPurchasedButton.SuccessResponsesReceived -= UpdateRequestNoAdsPurchased;
        requestNoAdsPurchasedButton.Clear();
        Views.Clear(dialogueTemplateId, canWatchAd, costs);
    }

    void UpdateRequestNoAdsPurchased(IServerResponse[] responses)
    {
        // The callbacks may run later, when RawValue already names another action, so the id is
        // kept from the start of the film.
        var waiting = RawValue;
        // Only a watched film confirms the action. Cancelling it just writes a log line, and
        // having no film opens a pop-up, so in both cases the action goes on waiting.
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

public sealed class ConfirmableCurrenciesCostsActionView
    : ConfirmableCostsViewBase,
        ICurrenciesCostsActionStateListener,
        IRequiresConfirmationStateListener
{
    public StringViews currencyType = new();

    public override void Cancel() => NewAction().AddCancelBuyCurrenciesAction(RawValue);

    public void CurrenciesCostsActionChanged(CurrencyConfig newValue)
    {
        costs.Value = new(newValue);
        // Mixed prices count as gold: 5 gems with 10 gold give "Gold", and only gems alone give
        // "Gem".
        currencyType.Value = newValue is { gem: > 0, gold: 0 } ? "Gem" : "Gold";
    }

    public void CurrenciesCostsActionRemoved() => Views.Clear(costs, currencyType);

    public void RequiresConfirmationChanged(string newConfirmationTemplateId) =>
        DialogueIdChanged(newConfirmationTemplateId);

    public void RequiresConfirmationRemoved() => DialogueIdRemoved();

    protected override void InitializeListener(ActionEntityId identifier, IListenerHandle listener)
    {
        // The base comes first because it writes the default dialogue id, which
        // RequiresConfirmationChanged may then replace.
        base.InitializeListener(identifier, listener);
        listener.AddCurrenciesCostsActionStateListener(identifier, this);
        listener.AddRequiresConfirmationStateListener(identifier, this);
    }
}

/// <summary>An action for which the player lacks goods. Its costs are the gold that buys them.</summary>
public sealed class ConfirmableResourcesCostsActionView : ConfirmableCostsViewBase, IResourcesCostsActionStateListener
{
    public IncomeViews missing = new();

    public override void Cancel() => NewAction().AddCancelBuyResourcesAction(RawValue);

    public void ResourcesCostsActionChanged(ResourceConfig newValue)
    {
        var wallet = Singletons.CurrenciesAndResourcesService;
        // Both views start from this amount and not from the full newValue, so the price shown is
        // for the same goods that are shown as missing.
        var lacking = wallet.GetRequired(newValue);
        missing.Value = new() { resource = lacking };
        costs.Value = new(wallet.CalculateRequiredCurrencyForResources(Meta, lacking));
    }

    public void ResourcesCostsActionRemoved() => Views.Clear(missing, costs);

    protected override void InitializeListener(ActionEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddResourcesCostsActionStateListener(identifier, this);
    }
}

/// <summary>A pop-up that lives while its action waits.</summary>
public abstract class ConfirmationPopUp<TArgs> : UIMenu<TArgs>
{
    public ConfirmableViewBase? ConfirmableActionView;

    public override void Init(TArgs args) => ConfirmableActionView?.RawValue = TargetOf(args);

    /// <summary>
    /// Only asks the view to cancel; this method does not close the pop-up itself.
    /// </summary>
    public override void GoBack() => ConfirmableActionView?.Cancel();

    protected abstract ActionEntityId TargetOf(TArgs args);

    protected override void CleanUp() => ConfirmableActionView.TryClear();
}

public sealed class ConfirmBuyCurrenciesPopUp : ConfirmationPopUp<BuyCurrency_PopUpArgs>
{
    protected override ActionEntityId TargetOf(BuyCurrency_PopUpArgs args) => args.TargetActionId;
}

public sealed class ConfirmBuyResourcesPopUp : ConfirmationPopUp<BuyResources_PopUpArgs>
{
    protected override ActionEntityId TargetOf(BuyResources_PopUpArgs args) => args.TargetActionId;
}

public sealed class ConfirmResetBuildings_PopUp : ConfirmationPopUp<ConfirmResetBuildings_PopUpArgs>
{
    protected override ActionEntityId TargetOf(ConfirmResetBuildings_PopUpArgs args) => args.targetActionEntityId;
}
