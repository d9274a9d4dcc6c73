/*
 * Confirmation screen for a subscription. Its question entity names the purchase to follow, and
 * the base class shows how that purchase ends. Beside this it watches the question for a failure
 * caused by updated introductory price info, so two sets of listeners must come and go with the
 * question.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ConfirmSubscriptionUIBehaviour
    : ConfirmProductUIBehaviour,
        IConfirmSubscriptionUIInfoContextStateListener,
        IConfirmSubscriptionFailedForIntroductoryPriceInfoUpdateStateListener
{
    public SubscriptionView? subscriptionView;

    protected override ProductPanel? Panel => subscriptionView;

    public void OnConfirmPurchaseSubscription()
    {
        Log.Info("OnConfirmPurchaseSubscription");
        // The delegate marks the action as a subscription's, and runs only if no answer is being
        // awaited.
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
        // Looked up after Follow because the event's parameters don't include the question's own
        // id, which this listener needs.
        if (UI.ConfirmSubscriptionUIInfoEntity is { } question)
            listener?.ReplaceConfirmSubscriptionFailedForIntroductoryPriceInfoUpdateStateListener(question.id, this);
    }

    public void ConfirmSubscriptionUIInfoRemoved()
    {
        // The listener on the question is this class's own, so it is removed here; StopFollowing
        // knows just the three on the purchase.
        listener?.TryRemoveConfirmSubscriptionFailedForIntroductoryPriceInfoUpdateStateListener();
        StopFollowing();
    }

    public void IsConfirmSubscriptionFailedForIntroductoryPriceInfoUpdateChanged(bool newValue) =>
        IntroductoryPriceInfoChangedViews.Value = newValue;

    protected override void Initialize(IListenerHandle listener) =>
        listener.ReplaceConfirmSubscriptionUIInfoContextStateListener(this);
}
