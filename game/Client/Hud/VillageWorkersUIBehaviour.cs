/*
 * Shows how many workers the village has at most and how many remain, and derives two flags from
 * that: whether a worker is left and whether the shop still has something to offer. Each handler
 * stores its count and then recomputes both flags from the views. A click on the add button only
 * raises an action for the worker shop.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How many jobs the village's tools allow at once, and the way to more of them.</summary>
public sealed class VillageWorkersUIBehaviour
    : UIListenerBaseBehaviour,
        IRemainingVillageWorkersContextStateListener,
        IMaxVillageWorkersContextStateListener
{
    public IntViews maxVillageWorkers = new();
    public IntViews remainingVillageWorkers = new();
    public BoolViews workToolAvailable = new();
    public BoolViews workerShopItemsAvailable = new();

    public void OnAddWorkerClicked() => NewAction().IsOpenWorkerShopMenuAction = true;

    public void RemainingVillageWorkersChanged(int newValue)
    {
        // Written before the update, which reads the view and not the argument.
        remainingVillageWorkers.Value = newValue;
        UpdateWorkerToolAvailable();
    }

    public void RemainingVillageWorkersRemoved() => remainingVillageWorkers.Clear();

    public void MaxVillageWorkersChanged(int newValue)
    {
        maxVillageWorkers.Value = newValue;
        UpdateWorkerToolAvailable();
    }

    public void MaxVillageWorkersRemoved() => maxVillageWorkers.Clear();

    public override void CleanUp() =>
        Views.Clear(maxVillageWorkers, remainingVillageWorkers, workToolAvailable, workerShopItemsAvailable);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.ReplaceRemainingVillageWorkersContextStateListener(this);
        listener.ReplaceMaxVillageWorkersContextStateListener(this);
    }

    void UpdateWorkerToolAvailable()
    {
        // With 0 remaining the flag is off, with 1 it is on.
        workToolAvailable.Value = remainingVillageWorkers.Value > 0;
        // Only the last shop item decides. If it requires 4 workers, the flag is on up to a
        // maximum of 4 and off from 5. An empty shop has no last item, so the pattern fails and
        // the flag is off.
        workerShopItemsAvailable.Value =
            Meta.Balance.GetVillageWorkersShop().shopItems is [.., var last]
            && Meta.Balance.GetVillageWorkerUnlockBalanceValues(last).requiredWorkers >= maxVillageWorkers.Value;
    }
}
