/*
 * Holds what the purchase confirmation screens share. A subclass names its Panel and calls Follow
 * when its question appears, Confirm when the player agrees and StopFollowing when the question
 * goes. The store's answer arrives through the three purchase listeners, and each of them finishes
 * in End. The flag in isWaitingViews links both halves: Confirm raises it, End and CleanUp lower
 * it.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.IAP;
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

    protected abstract ProductPanel? Panel { get; }

    public void IsPurchaseSuccessfulChanged(bool newValue)
    {
        // A flag that falls back to false is no answer, so it must not end the wait.
        if (newValue)
            End("Confirm Purchase", PurchaseSuccessfulTriggerViews);
    }

    public void PurchaseFailedChanged(PurchaseFailureReasonType newReason)
    {
        // The reason is written before End fires the trigger, so that whatever the trigger shows
        // finds the text in place.
        purchaseFailureViews.Value = newReason.TextKey;
        End($"Purchase Failed for reason {newReason}", PurchaseFailedTriggerViews);
    }

    public void PurchaseFailedRemoved() { }

    public void IsPurchaseDeferredChanged(bool newValue)
    {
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
    /// Starts each initialization from cleared views, with no wait left over from earlier use.
    /// </summary>
    protected override void BeforeInitialize() => CleanUp();

    protected void Confirm(Action<ActionEntity> action)
    {
        // A second press would have the store charge twice.
        if (isWaitingViews.Value)
            return;

        // Raised before the action is created, so a press that comes in meanwhile is already
        // turned away.
        isWaitingViews.Value = true;
        action(NewAction());
    }

    protected void Follow(IAPEntityId purchaseEntityId, IAPEntityId goodEntityId, string productId)
    {
        // The product is found by its id text, but the views want its entity id. Both view and
        // panel must be assigned by now.
        var product = DioramaContexts.SharedInstance.IAP.GetEntityWithIAPProduct(productId);
        purchaseProductView!.RawValue = product.id;
        Panel!.RawValue = product.id;
        Panel.SetUp(purchaseProductView, goodEntityId);

        Log.Info($"[{GetType().Name}] Add Purchase Listener for Entity ID: {purchaseEntityId}");
        // Replace fits a second try, which brings a new purchase id for the same three listeners
        // to follow.
        listener?.ReplacePurchaseSuccessfulStateListener(purchaseEntityId, this);
        listener?.ReplacePurchaseFailedStateListener(purchaseEntityId, this);
        listener?.ReplacePurchaseDeferredStateListener(purchaseEntityId, this);
    }

    protected void StopFollowing()
    {
        listener?.TryRemovePurchaseSuccessfulStateListener();
        listener?.TryRemovePurchaseFailedStateListener();
        listener?.TryRemovePurchaseDeferredStateListener();
        Panel.TryClear();
        Views.Clear(PurchaseSuccessfulTriggerViews, PurchaseFailedTriggerViews, PurchaseDeferredTriggerViews);
    }

    void End(string outcome, TriggerViews triggers)
    {
        Log.Info($"[{GetType().Name}] {outcome}");
        isWaitingViews.Value = false;
        triggers.Trigger();
    }
}
