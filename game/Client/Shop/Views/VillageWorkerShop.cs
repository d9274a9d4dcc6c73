/*
 * Lists the worker offers of the shop and lets the player buy one. The list behaviour forwards
 * each changed or removed offer to its base class by entity id, while the two item classes show a
 * single offer with its name, price and affordability. Both item classes send a purchase action
 * with the template id they hold, so that id has to be filled in before a click.
 * VillageWorkerShopItemView also remembers the id of its action and waits for the success or
 * failure message that carries it. Prices for both come from WorkerPrices.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Action;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The toolboxes on sale: each lets one more survivor work at the same time.</summary>
public sealed class VillageWorkerShopUIBehaviour
    : AnyEntityStateViewBase<MetaEntityId>,
        IVillageWorkerShopItemAnyStateListener
{
    public Transform? menuItemsParent;

    /// <summary>
    /// While menuItemsParent is null, the base class decides where the items go.
    /// </summary>
    protected override Transform UseAsParent => menuItemsParent ?? base.UseAsParent;

    public void VillageWorkerShopItemChanged(MetaEntityId entityId, TemplateId newTemplateId, int newOrder) =>
        ComponentChanged(entityId);

    public void VillageWorkerShopItemRemoved(MetaEntityId entityId) => ComponentRemoved(entityId);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceVillageWorkerShopItemAnyStateListener(this);
}

/// <summary>
/// Shows one offer beside the worker counts. The offer comes from its own entity and the counts
/// from the context, so each part is filled and cleared by its own pair of callbacks.
/// </summary>
public sealed class VillageWorkerShopItemUIBehaviour
    : MetaEntityStateView,
        IVillageWorkerShopItemStateListener,
        IMaxVillageWorkersContextStateListener,
        IRemainingVillageWorkersContextStateListener
{
    public CostsViews costs = new();
    public IntViews currentVillageWorkers = new();
    public IntViews maxVillageWorkers = new();
    public BoolViews canAfford = new();
    public StringViews nameViews = new();

    TemplateId villageWorkerShopItemTemplateId;

    public void OnBuyWorkerClicked() => NewAction().AddPurchaseVillageWorkerAction(villageWorkerShopItemTemplateId);

    /// <summary>
    /// The price has to be written before canAfford, because the check reads it back from
    /// costs.Value. The order of the offer is not used here.
    /// </summary>
    public void VillageWorkerShopItemChanged(TemplateId newTemplateId, int newOrder)
    {
        villageWorkerShopItemTemplateId = newTemplateId;
        nameViews.Value = newTemplateId.value;
        costs.Value = WorkerPrices.Of(newTemplateId);
        canAfford.Value = Singletons.CurrenciesAndResourcesService.CanAfford(costs.Value);
    }

    /// <summary>
    /// The worker counts stay on show, since they do not depend on the offer and have their own
    /// removal callbacks.
    /// </summary>
    public void VillageWorkerShopItemRemoved()
    {
        Views.Clear(costs, nameViews);
        villageWorkerShopItemTemplateId = TemplateId.Empty;
    }

    public void MaxVillageWorkersChanged(int newValue) => maxVillageWorkers.Value = newValue;

    public void MaxVillageWorkersRemoved() => maxVillageWorkers.Clear();

    /// <summary>
    /// The views named current show the remaining count as it arrives; nothing is subtracted from
    /// the maximum here.
    /// </summary>
    public void RemainingVillageWorkersChanged(int newValue) => currentVillageWorkers.Value = newValue;

    public void RemainingVillageWorkersRemoved() => currentVillageWorkers.Clear();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        // Only the offer is tied to the identifier. The two counts are shared by the whole context
        // and need none.
        listener.ReplaceVillageWorkerShopItemStateListener(identifier, this);
        listener.ReplaceMaxVillageWorkersContextStateListener(this);
        listener.ReplaceRemainingVillageWorkersContextStateListener(this);
    }

    protected override void CleanUp() =>
        Views.Clear(costs, currentVillageWorkers, maxVillageWorkers, canAfford, nameViews);
}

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

    /// <summary>
    /// Id of the purchase sent last, against which End compares every result that comes in.
    /// </summary>
    ActionEntityId actionEntityId;
    TemplateId villageWorkerShopItemTemplateId;

    public void OnPurchaseClicked()
    {
        // The waiting flag doubles as a lock: from the click until End clears it, further clicks
        // send nothing.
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
        // The offer is read once from the entity, which must carry a VillageWorkerShopItem at this
        // point.
        villageWorkerShopItemTemplateId = Meta.GetEntityWithId(identifier).VillageWorkerShopItem.TemplateId;
        nameViews.Value = villageWorkerShopItemTemplateId.value;
        costs.Value = WorkerPrices.Of(villageWorkerShopItemTemplateId);
        canAfford.Value = Singletons.CurrenciesAndResourcesService.CanAfford(costs.Value);
        listener.AddMessageSuccessfulGroupEventListener(this);
        listener.AddMessageFailGroupEventListener(this);
    }

    protected override void CleanUp()
    {
        Views.Clear(costs, canAfford, nameViews, isWaitingViews);
        villageWorkerShopItemTemplateId = TemplateId.Empty;
        actionEntityId = ActionEntityId.Empty;
    }

    /// <summary>
    /// The message listeners are not bound to one action, so results of other actions arrive here
    /// too. If purchase A is pending and action B fails, nothing changes; once A succeeds, the
    /// waiting flag drops first and Success is triggered after it.
    /// </summary>
    void End(ActionEntityId entityId, TriggerViews outcome)
    {
        if (entityId != actionEntityId)
            return;

        isWaitingViews.Value = false;
        outcome.Trigger();
    }
}

static class WorkerPrices
{
    /// <summary>
    /// Finds the price in two steps: the unlock values of the offer name a reward bag, and the
    /// costs of that bag are the price.
    /// </summary>
    public static Costs Of(TemplateId offer) =>
        Meta.Balance.GetRewardBag(Meta.Balance.GetVillageWorkerUnlockBalanceValues(offer).rewardBagTemplateId).costs;
}
