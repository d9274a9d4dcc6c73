/*
 * Holds back queued actions until the player agrees, then sends them round again or drops them. An
 * asking system hands the action to RequestConfirmation, and the answer comes as a separate action
 * that names the waiting one by entity id. Missing resources are asked about first, then
 * currencies, then a plain yes. Flags on the waiting action record which question is open, so that
 * an answer is taken up by the right system. While an offer to buy is open, the UpdateOffersSystem
 * classes follow changes in what the player owns.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

// A system that asks the player parks the action, so later ones don't see it: one pop-up for each activation.
[Children(
    typeof(ConfirmAdWatchFeature),
    typeof(ConfirmBuyResourcesFeature),
    typeof(ConfirmBuyCurrenciesFeature),
    typeof(RequireConfirmationSystem),
    typeof(ConfirmActionSystem),
    typeof(CancelActionSystem)
)]
public sealed partial class ConfirmationFeature : Feature;

[Children(typeof(ConfirmAdWatchSystem))]
public sealed partial class ConfirmAdWatchFeature : Feature;

sealed class ConfirmAdWatchSystem(ActionContext actions, IActionService queue)
    : ActionSystem(actions, ActionMatcher.ConfirmAdWatchAction)
{
    protected override void ExecuteOnEach(ActionEntity answer)
    {
        var target = Actions.TryGetEntityWithId(answer.ConfirmAdWatchAction.ActionEntityId);
        // The lookup can find nothing, so CanConfirm has to be asked before the flag on the target
        // is read. The same order holds in the other answering systems.
        if (!queue.CanConfirm(target) || !target.IsRequiresConfirmAdWatchAction)
            return;

        target.IsConfirmedAdWatch = true;
        // Agreeing to the ad also counts as a general yes: the new ConfirmAction names the same
        // target and goes to the systems that handle that answer.
        Actions.CreateEntity().AddConfirmAction(target.id);
    }
}

[Children(
    typeof(RequiresBuyResourcesConfirmationSystem),
    typeof(ConfirmBuyResourcesSystem),
    typeof(CancelBuyResourcesFeature),
    typeof(UpdateEnoughResourcesSystem)
)]
public sealed partial class ConfirmBuyResourcesFeature : Feature;

sealed class RequiresBuyResourcesConfirmationSystem(
    ActionContext actions,
    UIContext ui,
    IActionService queue,
    ICurrenciesAndResourcesService wallet,
    IMenuService menus
) : ActionSystem(actions, ActionMatcher.ResourcesCostsAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // IsConfirmedBuyResourcesAction keeps a requeued action from being asked the same thing
        // again, as the wallet may still be short on its next turn.
        if (
            action.IsConfirmed
            || action.IsConfirmedBuyResourcesAction
            || wallet.CanAfford(action.ResourcesCostsAction.Value)
        )
            return;

        // This flag ties the answer to this question: the confirm, cancel and update systems for
        // resources pass over actions without it.
        action.IsRequireResourcesConfirmationAction = true;
        queue.RequestConfirmation(Actions, ui, action, menus);
    }
}

/// <summary>
/// Lets an action go on once the player has agreed to buy the missing resources. That doesn't confirm the action
/// itself: on its next turn it may still have to ask for the gold.
/// </summary>
sealed class ConfirmBuyResourcesSystem(ActionContext actions, IActionService queue)
    : ActionSystem(actions, ActionMatcher.ConfirmAction)
{
    protected override void ExecuteOnEach(ActionEntity answer)
    {
        var target = Actions.TryGetEntityWithId(answer.ConfirmAction.ActionEntityId);
        if (!queue.CanConfirm(target) || !target.IsRequireResourcesConfirmationAction)
            return;

        target.IsConfirmedBuyResourcesAction = true;
        target.IsRequireResourcesConfirmationAction = false;
        // The answer is used up here. If it reached ConfirmActionSystem, that would set
        // IsConfirmed, and the action would then skip the question about currencies. Say an action
        // lacks both wood and gold: the first yes covers the wood, and on its next turn the action
        // asks about the gold.
        queue.DisableAndDestroy(answer);
        queue.EnableAndRequeue(target);
    }
}

sealed class CancelBuyResourcesFeature(ActionContext actions, IActionService queue)
    : ActionSystem(actions, ActionMatcher.CancelBuyResourcesAction)
{
    protected override void ExecuteOnEach(ActionEntity answer)
    {
        var target = Actions.TryGetEntityWithId(answer.CancelBuyResourcesAction.ActionEntityId);
        if (queue.CanCancel(target) && target.IsRequireResourcesConfirmationAction)
            queue.Cancel(target);
    }
}

sealed class UpdateEnoughResourcesSystem(
    CoreContext core,
    ActionContext actions,
    ICurrenciesAndResourcesService wallet,
    IActionService queue
)
    : UpdateOffersSystem(
        core,
        queue,
        actions.GetGroup(
            ActionMatcher.AllOf(ActionMatcher.ResourcesCostsAction, ActionMatcher.RequireResourcesConfirmationAction)
        )
    )
{
    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.CurrentVillageStorageIncome;
    protected override bool UseMatcherFilter => true;

    protected override bool CanAfford(ActionEntity action) => wallet.CanAfford(action.ResourcesCostsAction.Value);

    /// <summary>
    /// Writes the same value back; the replacement itself is the signal that the missing amount has
    /// to be worked out anew.
    /// </summary>
    protected override void CountAgain(ActionEntity action) =>
        action.ReplaceResourcesCostsAction(action.ResourcesCostsAction.Value);
}

[Children(
    typeof(RequiresBuyCurrenciesConfirmationSystem),
    typeof(ConfirmBuyCurrenciesSystem),
    typeof(CancelBuyCurrenciesFeature),
    typeof(UpdateEnoughCurrenciesSystem)
)]
public sealed partial class ConfirmBuyCurrenciesFeature : Feature;

/// <summary>The pop-up with the price also serves an action that needs a yes anyway.</summary>
sealed class RequiresBuyCurrenciesConfirmationSystem(
    ActionContext actions,
    UIContext ui,
    IActionService queue,
    ICurrenciesAndResourcesService wallet,
    IMenuService menus
) : ActionSystem(actions, ActionMatcher.CurrenciesCostsAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Three cases, for an action not yet confirmed: a price the wallet can't cover asks; a
        // covered price with RequiresConfirmation asks too; a covered price without it passes.
        // When this system asks, RequireConfirmationSystem need not open a second pop-up.
        if (
            action.IsConfirmed
            || (wallet.CanAfford(action.CurrenciesCostsAction.Value) && !action.HasRequiresConfirmation)
        )
            return;

        action.IsRequireCurrenciesConfirmationAction = true;
        queue.RequestConfirmation(Actions, ui, action, menus);
    }
}

sealed class ConfirmBuyCurrenciesSystem(
    ActionContext actions,
    IActionService queue,
    IShopService shop,
    ICurrenciesAndResourcesService wallet
) : ActionSystem(actions, ActionMatcher.ConfirmAction)
{
    protected override void ExecuteOnEach(ActionEntity answer)
    {
        var target = Actions.TryGetEntityWithId(answer.ConfirmAction.ActionEntityId);
        if (!queue.CanConfirm(target) || !target.IsRequireCurrenciesConfirmationAction)
            return;

        var price = target.CurrenciesCostsAction.Value;
        // Without RequiresConfirmation, the action was stopped because the price could not be
        // paid, so the yes leads to the shop. With it, the wallet decides: at a price of 80 gold,
        // a player with 100 is not redirected, one with 50 is.
        if (!target.HasRequiresConfirmation || !wallet.CanAfford(price))
            shop.Redirect(Actions, target, queue, wallet, new Costs(price));
        // This method itself neither sets IsConfirmed nor destroys the answer;
        // ConfirmActionSystem, listed later, handles the same ConfirmAction.
        target.IsRequireCurrenciesConfirmationAction = false;
    }
}

sealed class CancelBuyCurrenciesFeature(ActionContext actions, IActionService queue)
    : ActionSystem(actions, ActionMatcher.CancelBuyCurrenciesAction)
{
    protected override void ExecuteOnEach(ActionEntity answer)
    {
        var target = Actions.TryGetEntityWithId(answer.CancelBuyCurrenciesAction.ActionEntityId);
        if (queue.CanCancel(target) && target.IsRequireCurrenciesConfirmationAction)
            queue.Cancel(target);
    }
}

/// <summary>
/// Leaves out actions with RequiresConfirmation: their question needs an answer even when the price
/// can be paid, so enough gold must not withdraw it.
/// </summary>
sealed class UpdateEnoughCurrenciesSystem(
    CoreContext core,
    ActionContext actions,
    ICurrenciesAndResourcesService wallet,
    IActionService queue
)
    : UpdateOffersSystem(
        core,
        queue,
        actions.GetGroup(
            ActionMatcher
                .AllOf(ActionMatcher.CurrenciesCostsAction, ActionMatcher.RequireCurrenciesConfirmationAction)
                .NoneOf(ActionMatcher.RequiresConfirmation)
        )
    )
{
    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.AnyOf(CoreMatcher.Gold, CoreMatcher.Gem);

    protected override bool CanAfford(ActionEntity action) => wallet.CanAfford(action.CurrenciesCostsAction.Value);

    protected override void CountAgain(ActionEntity action) =>
        action.ReplaceCurrenciesCostsAction(action.CurrenciesCostsAction.Value);
}

sealed class RequireConfirmationSystem(ActionContext actions, IActionService queue, UIContext ui, IMenuService menus)
    : ActionSystem(actions, ActionMatcher.RequiresConfirmation)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // IsConfirmed is set by ConfirmActionSystem. Without this check, a requeued action would
        // ask again on every turn.
        if (!action.IsConfirmed)
            queue.RequestConfirmation(Actions, ui, action, menus);
    }
}

sealed class ConfirmActionSystem(ActionContext actions, IActionService queue)
    : ActionSystem(actions, ActionMatcher.ConfirmAction)
{
    protected override void ExecuteOnEach(ActionEntity answer)
    {
        // A second click on the pop-up must not run again an action that waits for the server by now.
        var target = Actions.TryGetEntityWithId(answer.ConfirmAction.ActionEntityId);
        if (!queue.CanConfirm(target) || target.HasWaitForMessage)
            return;

        queue.EnableAndRequeue(target);
        // Lets the action past the resources, currencies and plain questions on its next turn,
        // since all three asking systems skip a confirmed action.
        target.IsConfirmed = true;
    }
}

sealed class CancelActionSystem(ActionContext actions, IActionService queue)
    : ActionSystem(actions, ActionMatcher.CancelAction)
{
    protected override void ExecuteOnEach(ActionEntity answer)
    {
        var target = Actions.TryGetEntityWithId(answer.CancelAction.ActionEntityId);
        // Takes up actions that needed a plain yes. Offers to buy something missing have their own
        // cancel actions and are recognised by their flags.
        if (queue.CanCancel(target) && target.HasRequiresConfirmation)
            queue.Cancel(target);
    }
}

/// <summary>Withdraws an offer that is no longer needed; else has the pop-up count again what is missing.</summary>
abstract class UpdateOffersSystem(CoreContext core, IActionService queue, IGroup<ActionEntity> waiting)
    : ContextReactiveSystem<CoreEntity, CoreContext>(core)
{
    protected abstract bool CanAfford(ActionEntity action);

    protected abstract void CountAgain(ActionEntity action);

    protected override void ExecuteOnce()
    {
        foreach (var action in waiting)
        {
            // Cancelling drops the waiting action along with its offer; it does not run it. With a
            // price of 500 and 300 in the wallet, a rise to 400 has the shortfall counted again,
            // and a rise to 600 cancels. An affordable action that the queue won't let go of is
            // also counted again.
            if (CanAfford(action) && queue.CanCancel(action))
                queue.Cancel(action);
            else
                CountAgain(action);
        }
    }
}
