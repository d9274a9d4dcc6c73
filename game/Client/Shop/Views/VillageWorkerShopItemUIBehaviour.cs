/*
 * Shows one worker offer with its price next to the remaining and maximum worker counts, and sends
 * a purchase action on a click. The offer callback stores the template id that the click later
 * sends, so it has to run first. The counts arrive through separate context callbacks, and
 * WorkerPrices looks up the price.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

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

    /// <summary>
    /// Holds TemplateId.Empty again once the offer has been removed.
    /// </summary>
    TemplateId villageWorkerShopItemTemplateId;

    public void OnBuyWorkerClicked() => NewAction().AddPurchaseVillageWorkerAction(villageWorkerShopItemTemplateId);

    public void VillageWorkerShopItemChanged(TemplateId newTemplateId, int newOrder)
    {
        villageWorkerShopItemTemplateId = newTemplateId;
        nameViews.Value = newTemplateId.value;
        costs.Value = WorkerPrices.Of(newTemplateId);
        // Reads the price back from costs, so it must follow the assignment above.
        canAfford.Value = Singletons.CurrenciesAndResourcesService.CanAfford(costs.Value);
    }

    public void VillageWorkerShopItemRemoved()
    {
        Views.Clear(costs, nameViews);
        villageWorkerShopItemTemplateId = TemplateId.Empty;
    }

    public void MaxVillageWorkersChanged(int newValue) => maxVillageWorkers.Value = newValue;

    public void MaxVillageWorkersRemoved() => maxVillageWorkers.Clear();

    /// <summary>
    /// Despite the name of the views, they receive the remaining count.
    /// </summary>
    public void RemainingVillageWorkersChanged(int newValue) => currentVillageWorkers.Value = newValue;

    public void RemainingVillageWorkersRemoved() => currentVillageWorkers.Clear();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.ReplaceVillageWorkerShopItemStateListener(identifier, this);
        listener.ReplaceMaxVillageWorkersContextStateListener(this);
        listener.ReplaceRemainingVillageWorkersContextStateListener(this);
    }

    protected override void CleanUp() =>
        Views.Clear(costs, currentVillageWorkers, maxVillageWorkers, canAfford, nameViews);
}

static class WorkerPrices
{
    /// <summary>
    /// The offer leads to its unlock values, those to a reward bag, and the bag holds the costs.
    /// </summary>
    public static Costs Of(TemplateId offer) =>
        Meta.Balance.GetRewardBag(Meta.Balance.GetVillageWorkerUnlockBalanceValues(offer).rewardBagTemplateId).costs;
}
