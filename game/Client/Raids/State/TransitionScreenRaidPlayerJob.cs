/*
 * Holds the two jobs that fetch a village to raid behind the transition screen. Revenge empties
 * the visited village and sends its message itself, while the search creates an action and watches
 * whether that action is cancelled.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Action;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class TransitionScreenRaidRevengeJob(IClient client, RaidId raidId) : TransitionScreenLoadingJob
{
    protected override void Request()
    {
        Contexts.UI.ReplaceVisitVillage(PlayerId.Empty, VillageId.Empty, VillageType.Current);
        Contexts.Message.CreateEntity().AddMessage(new RevengeAttackMessage(client, raidId));
    }
}

/// <summary>
/// Searches for a village to raid behind the transition screen. If none is found, the player stays at home or is sent
/// there.
/// </summary>
public sealed class TransitionScreenRaidPlayerJob(bool reroll, bool isConfirmedBuyResourcesAction)
    : TransitionScreenLoadingJob,
        ICancelledGroupEventListener
{
    ActionEntityId actionEntityId;

    public void CancelledAdded(ActionEntityId id)
    {
        // Cancellations of other actions arrive here as well.
        if (id != actionEntityId)
            return;
        if (HUDDayUIBehaviour.IsAtHome)
            OnSuccess();
        else
            Contexts.Action.CreateEntity().IsVisitHomeVillageAction = true;
    }

    public void CancelledRemoved(ActionEntityId id) { }

    protected override void Start(IListenerHandle listener)
    {
        // Registered before the base starts, so that an early cancellation is not missed.
        listener.AddCancelledGroupEventListener(this);
        base.Start(listener);
    }

    protected override void Request()
    {
        var action = Contexts.Action.CreateEntity();
        // Kept before the message is added, so that CancelledAdded can recognise this search.
        actionEntityId = action.id;
        action.AddFindMatchMessageAction(reroll, isConfirmedBuyResourcesAction);
    }
}
