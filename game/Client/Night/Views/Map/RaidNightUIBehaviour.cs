/*
 * Starts a search for a raid and reports how it went, while keeping the shown price and the
 * presence of units up to date. A click either creates a search action and remembers its id, or,
 * with nobody to send, reports that and may lead the player to training. The confirmed and
 * cancelled listeners hear of actions in general, so they compare ids before firing success or
 * fail. The price is pushed from two sides, the village's income and the matchmaking costs, and
 * the latest one stands.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Action;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The night menu's page for raids: the price of a search, and its start.</summary>
public sealed class RaidNightUIBehaviour
    : UIListenerBaseBehaviour,
        ICancelledGroupEventListener,
        IConfirmedGroupEventListener,
        ICurrentVillageStorageIncomeUniqueAnyStateListener,
        IMatchmakingCostsContextStateListener,
        ICurrentUnitStorageContextStateListener
{
    public CostsViews matchmakingCosts = new();

    /// <summary>Whether there is anybody to send on a raid.</summary>
    public BoolViews hasUnits = new();
    public TriggerViews success = new();
    public TriggerViews fail = new();
    public TriggerViews failedBecauseNoUnits = new();

    /// <summary>
    /// Id of the search begun by the latest click. A new click overwrites it, so only the newest
    /// search can fire success or fail.
    /// </summary>
    ActionEntityId actionEntityId;

    public void OnFindMatchClicked()
    {
        if (Raiders.AreThere)
        {
            var search = NewAction();
            search.AddTryFindMatchAction(false);
            // The id has to be kept here, since the outcome arrives later through the listeners
            // and is recognised by it alone.
            actionEntityId = search.id;
            return;
        }

        // Fires before the attempt to lead to training, so the player hears the reason even when
        // that attempt returns false and no screen opens.
        failedBecauseNoUnits.Trigger();
        if (!Raiders.TryLeadToTraining())
            return;

        Singletons.MenuService.OpenTransitionScreen(
            HUDDayUIBehaviour.IsAtHome
                ? new TransitionScreenInstantCompletedJob(LeaveMaps)
                : new TransitionScreenReturnHomeJob(),
            true
        );
    }

    public void ConfirmedAdded(ActionEntityId entityId)
    {
        if (entityId == actionEntityId)
            success.Trigger();
    }

    public void ConfirmedRemoved(ActionEntityId entityId) { }

    public void CancelledAdded(ActionEntityId entityId)
    {
        if (entityId == actionEntityId)
            fail.Trigger();
    }

    public void CancelledRemoved(ActionEntityId entityId) { }

    /// <summary>
    /// The income passed in is not used. It only signals that the price must be worked out again
    /// from Meta and Core, as for a reroll without bought resources.
    /// </summary>
    public void CurrentVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue) =>
        matchmakingCosts.Value = Singletons.CurrenciesAndResourcesService.GetCorrespondingRaidMatchCosts(
            Meta,
            Core,
            reroll: true,
            buyResources: false
        );

    public void CurrentVillageStorageIncomeRemoved(CoreEntityId entityId) { }

    public void MatchmakingCostsChanged(Costs newValue) => matchmakingCosts.Value = newValue;

    public void MatchmakingCostsRemoved() => matchmakingCosts.Clear();

    public void CurrentUnitStorageChanged(int newValue) => hasUnits.Value = newValue != 0;

    public void CurrentUnitStorageRemoved() => hasUnits.Value = false;

    public override void CleanUp()
    {
        Views.Clear(matchmakingCosts, hasUnits, success, fail, failedBecauseNoUnits);
        // Forgetting the id keeps a late answer to an earlier search from firing the triggers
        // after clean-up.
        actionEntityId = ActionEntityId.Empty;
    }

    protected override void Initialize(IListenerHandle listener)
    {
        // Starts from no units, so that the flag has a definite value until the unit storage
        // reports its count.
        hasUnits.Value = false;
        listener.AddCancelledGroupEventListener(this);
        listener.AddConfirmedGroupEventListener(this);
        listener.AddCurrentVillageStorageIncomeUniqueAnyStateListener(this);
        listener.AddMatchmakingCostsContextStateListener(this);
        listener.AddCurrentUnitStorageContextStateListener(this);
    }

    // "Raid" on the map of the nights opens this map above that one, and the unit shop is in the village below both.
    static void LeaveMaps()
    {
        Singletons.MenuService.CloseGalaxy_UI(force: true);
        Singletons.MenuService.CloseNightMenu(force: true);
    }
}
