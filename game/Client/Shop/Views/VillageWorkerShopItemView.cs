/*
 * Sends the purchase of one worker offer and follows it until its result arrives.
 * InitializeListener loads the offer, subscribes to the results and picks up a purchase that is
 * still running; OnPurchaseClicked starts a new one. Both leave the action's id in actionEntityId
 * and set the waiting flag, and End uses the two to recognise the answer and finish the wait.
 */
using Wrenfield.Dunmarrow.Diorama.Actions;
using Wrenfield.Dunmarrow.Diorama.Listener.Action;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Buys one toolbox, and tells how that went.</summary>
public sealed class VillageWorkerShopItemView
    : MetaEntityStateView,
        IMessageSuccessfulGroupEventListener,
        IMessageFailGroupEventListener
{
    public CostsViews costs = new();
    public BoolViews canAfford = new();
    public TriggerViews Success = new();
    public TriggerViews Fail = new();
    public StringViews nameViews = new();

    /// <summary>Whether the request for the toolbox is under way.</summary>
    public BoolViews isWaitingViews = new();

    ActionEntityId actionEntityId;
    TemplateId villageWorkerShopItemTemplateId;

    public void OnPurchaseClicked()
    {
        // One purchase at a time: a click during the wait is dropped.
        if (isWaitingViews.Value)
            return;

        var action = NewAction();
        actionEntityId = action.id;
        isWaitingViews.Value = true;
        action.AddPurchaseVillageWorkerAction(villageWorkerShopItemTemplateId);
    }

    void IMessageSuccessfulGroupEventListener.MessageSuccessfulAdded(
        ActionEntityId entityId,
        MessageSuccessfulComponent component
    ) => End(entityId, Success);

    void IMessageSuccessfulGroupEventListener.MessageSuccessfulRemoved(
        ActionEntityId entityId,
        MessageSuccessfulComponent component
    ) { }

    public void MessageFailAdded(ActionEntityId entityId) => End(entityId, Fail);

    public void MessageFailRemoved(ActionEntityId entityId) { }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        villageWorkerShopItemTemplateId = Meta.GetEntityWithId(identifier).VillageWorkerShopItem.TemplateId;
        nameViews.Value = villageWorkerShopItemTemplateId.value;
        costs.Value = WorkerPrices.Of(villageWorkerShopItemTemplateId);
        // Affordability is worked out in a callback handed to PurseWatch, not just once here. The
        // callback reads costs.Value, so the price has to be set before this.
        new PurseWatch(() =>
            canAfford.Value = Singletons.CurrenciesAndResourcesService.CanAfford(costs.Value)
        ).ListenOn(listener);
        listener.AddMessageSuccessfulGroupEventListener(this);
        listener.AddMessageFailGroupEventListener(this);

        // Whoever closed the window during his purchase and opens it again goes on waiting for the same toolbox.
        if (DioramaContexts.SharedInstance.Action.FindRunningWorkerPurchase() is { } purchase)
            (actionEntityId, isWaitingViews.Value) = (purchase.id, true);
    }

    protected override void CleanUp()
    {
        Views.Clear(costs, canAfford, nameViews, isWaitingViews);
        villageWorkerShopItemTemplateId = TemplateId.Empty;
        // With the id reset, the answer to a purchase sent earlier no longer matches in End.
        actionEntityId = ActionEntityId.Empty;
    }

    void End(ActionEntityId entityId, TriggerViews outcome)
    {
        // Results of other actions reach this listener as well and must neither end the wait nor
        // trigger an outcome.
        if (entityId != actionEntityId)
            return;

        isWaitingViews.Value = false;
        outcome.Trigger();
    }
}
