/*
 * Runs the confirmation screens for subscriptions, the goldpass and the ad-free mode. The base
 * class follows one purchase and shows its outcome, a middle class serves goods that last, and the
 * sealed classes add their panel and buttons. A question entity starts it: its listener calls
 * Follow, which fills the panel and listens to the purchase. A confirm button then goes through
 * Confirm, the store's answer ends in End, and the question's removal leads to StopFollowing. The
 * waiting flag is shared by Confirm and End, and decides whether a press counts.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.IAP;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Asks before the store does, and follows the purchase to its end. A second try is a purchase of its own.</summary>
public abstract class ConfirmProductUIBehaviour
    : UIListenerBaseBehaviour,
        IPurchaseSuccessfulStateListener,
        IPurchaseFailedStateListener,
        IPurchaseDeferredStateListener
{
    public PurchaseProductView? purchaseProductView;
    public TriggerViews PurchaseSuccessfulTriggerViews = new();
    public TriggerViews PurchaseFailedTriggerViews = new();
    public TriggerViews PurchaseDeferredTriggerViews = new();
    public BoolViews IntroductoryPriceInfoChangedViews = new();

    /// <inheritdoc cref="PurchaseProductView.purchaseFailureViews"/>
    public StringViews purchaseFailureViews = new();

    /// <summary>Whether the store has been asked and hasn't answered yet.</summary>
    public BoolViews isWaitingViews = new();

    /// <summary>
    /// Each subclass returns its own typed panel field here, which lets Follow and the clean-up
    /// work without knowing the product kind.
    /// </summary>
    protected abstract ProductPanel? Panel { get; }

    public void IsPurchaseSuccessfulChanged(bool newValue)
    {
        // Success and deferral are flags, so their listeners act on true and pass over the reset
        // to false. A failure carries a reason instead and counts whenever it changes.
        if (newValue)
            End("Confirm Purchase", PurchaseSuccessfulTriggerViews);
    }

    public void PurchaseFailedChanged(PurchaseFailureReasonType newReason)
    {
        purchaseFailureViews.Value = newReason.TextKey;
        End($"Purchase Failed for reason {newReason}", PurchaseFailedTriggerViews);
    }

    /// <summary>
    /// Nothing to do here: End already ran when the failure arrived.
    /// </summary>
    public void PurchaseFailedRemoved() { }

    public void IsPurchaseDeferredChanged(bool newValue)
    {
        // A deferred purchase also ends the wait, though it has neither succeeded nor failed, so
        // the button works again.
        if (newValue)
            End("Purchase Deferred", PurchaseDeferredTriggerViews);
    }

    public override void CleanUp()
    {
        purchaseProductView.TryClear();
        Panel.TryClear();
        Views.Clear(PurchaseSuccessfulTriggerViews, PurchaseFailedTriggerViews, PurchaseDeferredTriggerViews);
        Views.Clear(IntroductoryPriceInfoChangedViews, isWaitingViews);
    }

    /// <summary>
    /// CleanUp doubles as preparation, so a screen opened again shows no old panel or outcome.
    /// </summary>
    protected override void BeforeInitialize() => CleanUp();

    protected void Confirm(Action<ActionEntity> action)
    {
        // A second press would have the store charge twice.
        if (isWaitingViews.Value)
            return;

        // Take two quick presses: the first finds false, sets true and creates an action; the
        // second finds true and returns. After a failure End sets false, and the next press
        // creates a new action.
        isWaitingViews.Value = true;
        // The caller's delegate only marks the fresh action with its kind, which is how
        // subscriptions and lasting goods share this method.
        action(NewAction());
    }

    protected void Follow(IAPEntityId purchaseEntityId, IAPEntityId goodEntityId, string productId)
    {
        var product = DioramaContexts.SharedInstance.IAP.GetEntityWithIAPProduct(productId);
        purchaseProductView!.RawValue = product.id;
        // The panel gets its product before SetUp hands it the purchase view and the good it
        // belongs to.
        Panel!.RawValue = product.id;
        Panel.SetUp(purchaseProductView, goodEntityId);

        Log.Info($"[{GetType().Name}] Add Purchase Listener for Entity ID: {purchaseEntityId}");
        // A question may change to another purchase while the screen is open. Replacing moves the
        // listeners to the new id, so this screen follows the latest one.
        listener?.ReplacePurchaseSuccessfulStateListener(purchaseEntityId, this);
        listener?.ReplacePurchaseFailedStateListener(purchaseEntityId, this);
        listener?.ReplacePurchaseDeferredStateListener(purchaseEntityId, this);
    }

    protected void StopFollowing()
    {
        // The listeners go before the views are cleared, so no late answer fires a trigger on an
        // emptied screen.
        listener?.TryRemovePurchaseSuccessfulStateListener();
        listener?.TryRemovePurchaseFailedStateListener();
        listener?.TryRemovePurchaseDeferredStateListener();
        Panel.TryClear();
        Views.Clear(PurchaseSuccessfulTriggerViews, PurchaseFailedTriggerViews, PurchaseDeferredTriggerViews);
    }

    void End(string outcome, TriggerViews triggers)
    {
        Log.Info($"[{GetType().Name}] {outcome}");
        // Lowered before the trigger fires, so that anything the trigger sets off may confirm
        // again.
        isWaitingViews.Value = false;
        triggers.Trigger();
    }
}

public sealed class ConfirmSubscriptionUIBehaviour
    : ConfirmProductUIBehaviour,
        IConfirmSubscriptionUIInfoContextStateListener,
        IConfirmSubscriptionFailedForIntroductoryPriceInfoUpdateStateListener
{
    public SubscriptionView? subscriptionView;

    protected override ProductPanel? Panel => subscriptionView;

    public void OnConfirmPurchaseSubscription()
    {
        // Both subscription buttons only create actions; the screen itself changes when the
        // question entity does.
        Log.Info("OnConfirmPurchaseSubscription");
        Confirm(action => action.IsConfirmPurchaseSubscriptionAction = true);
    }

    public void OnCancelPurchaseSubscription()
    {
        Log.Info("OnCancelPurchaseSubscription");
        NewAction().IsCancelPurchaseSubscriptionAction = true;
    }

    public void ConfirmSubscriptionUIInfoChanged(
        IAPEntityId newPurchaseEntityId,
        IAPEntityId newIAPGoodEntityId,
        string newProductId
    )
    {
        Follow(newPurchaseEntityId, newIAPGoodEntityId, newProductId);
        // The price notice hangs on the question entity, not on the purchase, so its listener
        // needs the question's own id. Without a question there is nothing to listen to.
        if (UI.ConfirmSubscriptionUIInfoEntity is { } question)
            listener?.ReplaceConfirmSubscriptionFailedForIntroductoryPriceInfoUpdateStateListener(question.id, this);
    }

    public void ConfirmSubscriptionUIInfoRemoved()
    {
        listener?.TryRemoveConfirmSubscriptionFailedForIntroductoryPriceInfoUpdateStateListener();
        StopFollowing();
    }

    /// <summary>
    /// The view follows the flag both ways, so the notice goes out again when the flag falls.
    /// </summary>
    public void IsConfirmSubscriptionFailedForIntroductoryPriceInfoUpdateChanged(bool newValue) =>
        IntroductoryPriceInfoChangedViews.Value = newValue;

    protected override void Initialize(IListenerHandle listener) =>
        listener.ReplaceConfirmSubscriptionUIInfoContextStateListener(this);
}

/// <summary>What is bought once and lasts. Its question stays open until it is closed here.</summary>
public abstract class ConfirmLastingGoodUIBehaviour
    : ConfirmProductUIBehaviour,
        IConfirmPurchaseIAPGoodUIInfoContextStateListener
{
    /// <summary>
    /// Lasting goods need this call because their question isn't closed by the purchase's outcome
    /// in this class.
    /// </summary>
    public void Close() => UI.ConfirmPurchaseIAPGoodUIInfoEntity?.IsDestroy = true;

    public void ConfirmPurchaseIAPGoodUIInfoChanged(
        IAPEntityId newPurchaseEntityId,
        IAPEntityId newIAPGoodEntityId,
        string newProductId
    ) => Follow(newPurchaseEntityId, newIAPGoodEntityId, newProductId);

    public void ConfirmPurchaseIAPGoodUIInfoRemoved() => StopFollowing();

    protected override void Initialize(IListenerHandle listener) =>
        listener.ReplaceConfirmPurchaseIAPGoodUIInfoContextStateListener(this);
}

/// <summary>
/// Goldpass and ad-free mode share the same pair of actions; what sets them apart is the panel and,
/// for the goldpass, the log lines.
/// </summary>
public sealed class ConfirmGoldpassUIBehaviour : ConfirmLastingGoodUIBehaviour
{
    public GoldpassView? goldpassView;

    protected override ProductPanel? Panel => goldpassView;

    public void OnConfirmPurchaseGoldpass()
    {
        Log.Info("OnConfirmPurchaseGoldpass");
        Confirm(action => action.IsConfirmPurchaseIAPGoodAction = true);
    }

    public void OnCancelPurchaseGoldpass()
    {
        Log.Info("OnCancelPurchaseGoldpass");
        NewAction().IsCancelPurchaseIAPGoodAction = true;
    }
}

public sealed class ConfirmAdFreeModeUIBehaviour : ConfirmLastingGoodUIBehaviour
{
    public AdFreeModeView? adFreeModeView;

    protected override ProductPanel? Panel => adFreeModeView;

    public void OnConfirmPurchaseAdFreeMode() => Confirm(action => action.IsConfirmPurchaseIAPGoodAction = true);

    public void OnCancelPurchaseAdFreeMode() => NewAction().IsCancelPurchaseIAPGoodAction = true;
}
