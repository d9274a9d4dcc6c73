/*
 * Starts a restore of purchases and shows its result. RestorePurchases only flags a new action;
 * the answer comes later as a command, which the listener registered in Initialize receives. Views
 * are cleared before that registration, so no earlier result is left showing.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Asks the store again for all that was bought, and tells what came of it.</summary>
public sealed class RestorePurchasesUIBehaviour
    : UIListenerBaseBehaviour,
        IRestorePurchasesFinishedCommandGroupEventListener
{
    public IntViews RestoredPurchaseCountViews = new();
    public BoolViews RestoreSuccessfulViews = new();
    public BoolViews MoreThanZeroRestoredPurchasesViews = new();
    public TriggerViews RestorePurchasesFinishedViews = new();

    public void RestorePurchases() => NewAction().IsRestorePurchasesAction = true;

    /// <summary>
    /// The trigger fires last, so that whatever reacts to it reads the new count and flags. A
    /// restore can succeed and find nothing: a count of 0 with Successful true leaves
    /// MoreThanZeroRestoredPurchasesViews false.
    /// </summary>
    public void RestorePurchasesFinishedCommandAdded(
        CommandEntityId entityId,
        RestorePurchasesFinishedCommandComponent component
    )
    {
        RestoredPurchaseCountViews.Value = component.PurchaseCount;
        RestoreSuccessfulViews.Value = component.Successful;
        MoreThanZeroRestoredPurchasesViews.Value = component.PurchaseCount > 0;
        RestorePurchasesFinishedViews.Trigger();
    }

    public void RestorePurchasesFinishedCommandRemoved(
        CommandEntityId entityId,
        RestorePurchasesFinishedCommandComponent component
    ) { }

    protected override void BeforeInitialize() =>
        Views.Clear(
            RestoredPurchaseCountViews,
            RestoreSuccessfulViews,
            MoreThanZeroRestoredPurchasesViews,
            RestorePurchasesFinishedViews
        );

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddRestorePurchasesFinishedCommandGroupEventListener(this);
}
