/*
 * Handles in-app purchases and the switch between subscriptions, in two features. For purchases,
 * one action asks for a restore and another ties a product to a purchase entity that must exist
 * already. For a switch, an action stores the active subscription in the UI context and opens the
 * offer; accepting or declining sends a command with the answer and flags the offer's UI entity
 * for destruction.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;

namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(RestorePurchasesSystem), typeof(CreatePurchaseEntityOnStartInAppPurchaseActionSystem))]
public sealed partial class VirtualGoodFeature : Feature;

sealed class RestorePurchasesSystem(ActionContext actions, IAPContext iap)
    : ActionSystem(actions, ActionMatcher.RestorePurchasesAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The entity is only a message: it is flagged for destruction in the same step, so no
        // other system has to flag it later.
        var message = iap.CreateEntity();
        message.IsRestorePurchasesMessage = message.IsDestroy = true;
    }
}

sealed class CreatePurchaseEntityOnStartInAppPurchaseActionSystem(ActionContext actions, IAPContext iap)
    : ActionSystem(actions, ActionMatcher.StartInAppPurchaseAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var start = action.StartInAppPurchaseAction;
        var product = iap.GetEntityWithIAPProduct(start.ProductId);
        Log.Info($"Add purchase: {product.id}");
        // StartPurchase has made or reused this entity and left it without a purchase. From here
        // HasPurchase is true, so CancelPurchase no longer touches it and a further try gets an
        // entity of its own.
        iap.GetEntityWithId(start.PurchaseEntityId).AddPurchase(product.id);
    }
}

[Children(
    typeof(CreateSwitchSubscriptionInfoOnSwitchSubscriptionActionSystem),
    typeof(CreateSwitchSubscriptionCommandOnAcceptSubscriptionSwitchActionSystem),
    typeof(CreateSwitchSubscriptionCommandOnDeclineAcceptSubscriptionSwitchActionSystem),
    typeof(FlagSwitchSubscriptionUIDestroyOnAcceptOrDeclineSubscriptionSwitchActionSystem)
)]
public sealed partial class SwitchSubscriptionFeature : Feature;

sealed class CreateSwitchSubscriptionInfoOnSwitchSubscriptionActionSystem(
    ActionContext actions,
    UIContext ui,
    IAPContext iap,
    IIAPSubscriptionService subscriptions,
    IMenuService menus
) : ActionSystem(actions, ActionMatcher.SwitchSubscriptionAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Info that is set already is kept, and without an active subscription none is set. The
        // menu call below runs in either case.
        if (!ui.HasSwitchSubscriptionInfo && subscriptions.GetFirstActiveSubscriptionIAPProductOrNull(iap) is { } good)
            ui.SetSwitchSubscriptionInfo(good.id, good.IAPGoodProductId.Value);

        // The player has asked for the offer, so it doesn't wait until all other menus are closed.
        menus.OpenWaitingSwitch(ui);
    }
}

sealed class CreateSwitchSubscriptionCommandOnAcceptSubscriptionSwitchActionSystem(
    ActionContext actions,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.AcceptSubscriptionSwitchAction)
{
    /// <summary>
    /// True is the player's yes; declining sends the same command with false.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) =>
        commands.CreateEntity().AddSwitchSubscriptionCommand(true);
}

sealed class CreateSwitchSubscriptionCommandOnDeclineAcceptSubscriptionSwitchActionSystem(
    ActionContext actions,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.DeclineSubscriptionSwitchAction)
{
    protected override void ExecuteOnEach(ActionEntity action) =>
        commands.CreateEntity().AddSwitchSubscriptionCommand(false);
}

sealed class FlagSwitchSubscriptionUIDestroyOnAcceptOrDeclineSubscriptionSwitchActionSystem(
    ActionContext actions,
    UIContext ui
) : ActionSystem(actions, ActionMatcher.AcceptSubscriptionSwitchAction, ActionMatcher.DeclineSubscriptionSwitchAction)
{
    /// <summary>
    /// Serves both answers; with no UI entity there is nothing to flag.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) => ui.SwitchSubscriptionUIEntity?.IsDestroy = true;
}
