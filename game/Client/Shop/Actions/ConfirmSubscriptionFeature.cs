/*
 * Asks before anything is bought through the store, in two parallel flows: one for in-app goods
 * and one for subscriptions. In both, a purchase action carries the ids of a purchase entity, a
 * good and a product, and these are kept on a UI entity while the question is open. A yes starts
 * the purchase from those ids and writes the resulting purchase id back. A cancel uses the stored
 * id to cancel the purchase, then marks the UI entity for destruction, so the cancelling system
 * stands ahead of the flagging one.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>Acts as soon as the action is there, ahead of the queue.</summary>
sealed class CreatePurchaseActionForIAPGoodActionSystem(ActionContext actions, IAPContext iap)
    : EntityReactiveSystem<ActionEntity, ActionContext>(actions)
{
    readonly IGroup<IAPEntity> goods = iap.GetGroup(IAPMatcher.IAPGoodActive);

    protected override IMatcher<ActionEntity> Matcher => ActionMatcher.StartBuyIAPGoodAction;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // A product id that matches no active good yields no action. The IAP entity created per
        // match stands for the purchase; it gets no IAPGoodActive here, so it does not join the
        // group being walked.
        var productId = action.StartBuyIAPGoodAction.IAPGoodProductToBuy;
        foreach (var good in goods.Where(good => good.IAPGoodProductId.Value == productId))
            context.CreateEntity().AddPurchaseIAPGoodAction(iap.CreateEntity().id, good.id, productId);
    }
}

sealed class CreateConfirmIAPGoodUIInfoOnPurchaseIAPGoodActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.PurchaseIAPGoodAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var wish = action.PurchaseIAPGoodAction;
        // An open question keeps the ids it was opened with; a later action does not overwrite
        // them.
        if (!ui.HasConfirmPurchaseIAPGoodUIInfo)
            ui.SetConfirmPurchaseIAPGoodUIInfo(wish.PurchaseEntityId, wish.IAPGoodEntityId, wish.ProductId);
    }
}

sealed class CreateStartInAppPurchaseActionOnConfirmPurchaseIAPGoodActionSystem(
    ActionContext actions,
    UIContext ui,
    IAPContext iap
) : ActionSystem(actions, ActionMatcher.ConfirmPurchaseIAPGoodAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Without an open question there are no ids to buy with, so a stray yes does nothing.
        if (ui.ConfirmPurchaseIAPGoodUIInfoEntity is not { ConfirmPurchaseIAPGoodUIInfo: var asked })
            return;

        var (good, productId) = (asked.IAPGoodEntityId, asked.ProductId);
        var purchase = Actions.StartPurchase(iap, asked.PurchaseEntityId, productId);
        // StartPurchase hands back the id of the purchase it started. Storing it in place of the
        // old one lets a later cancel reach that purchase; good and product stay as they were.
        ui.ReplaceConfirmPurchaseIAPGoodUIInfo(purchase, good, productId);
    }
}

sealed class FlagPurchaseEntityWithDestroyOnCancelPurchaseIAPGoodActionSystem(
    ActionContext actions,
    UIContext ui,
    IAPContext iap
) : ActionSystem(actions, ActionMatcher.CancelPurchaseIAPGoodAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The purchase id is known only from the question, so this has to run while the question
        // still holds it.
        if (ui.HasConfirmPurchaseIAPGoodUIInfo)
            iap.CancelPurchase(ui.ConfirmPurchaseIAPGoodUIInfo.PurchaseEntityId);
    }
}

sealed class FlagConfirmIAPGoodUIInfoWithDestroyOnCancelPurchaseIAPGoodActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CancelPurchaseIAPGoodAction)
{
    /// <summary>
    /// With no question open, the null-conditional assignment does nothing.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) =>
        ui.ConfirmPurchaseIAPGoodUIInfoEntity?.IsDestroy = true;
}

[Children(
    typeof(CreateConfirmSubscriptionUIInfoOnPurchaseSubscriptionActionSystem),
    typeof(CreateStartInAppPurchaseActionOnConfirmPurchaseSubscriptionActionSystem),
    typeof(FlagPurchaseEntityWithDestroyOnCancelPurchaseSubscriptionActionSystem),
    typeof(FlagConfirmSubscriptionUIInfoWithDestroyOnCancelOrConfirmPurchaseSubscriptionActionSystem)
)]
public sealed partial class ConfirmSubscriptionFeature : Feature;

sealed class CreateConfirmSubscriptionUIInfoOnPurchaseSubscriptionActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.PurchaseSubscriptionAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var wish = action.PurchaseSubscriptionAction;
        // As with in-app goods, the first question stands until its entity is gone.
        if (!ui.HasConfirmSubscriptionUIInfo)
            ui.SetConfirmSubscriptionUIInfo(wish.PurchaseEntityId, wish.IAPGoodEntityId, wish.ProductId);
    }
}

/// <summary>
/// Starts the purchase of a subscription. The question stays until the store has answered, because the price may have
/// changed meanwhile.
/// </summary>
sealed class CreateStartInAppPurchaseActionOnConfirmPurchaseSubscriptionActionSystem(
    ActionContext actions,
    UIContext ui,
    IAPContext iap
) : ActionSystem(actions, ActionMatcher.ConfirmPurchaseSubscriptionAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (ui.ConfirmSubscriptionUIInfoEntity is not { ConfirmSubscriptionUIInfo: var asked })
            return;

        Log.Info("CreateStartInAppPurchaseActionOnConfirmPurchaseSubscriptionActionSystem");
        var (good, productId) = (asked.IAPGoodEntityId, asked.ProductId);
        var purchase = Actions.StartPurchase(iap, asked.PurchaseEntityId, productId);
        // The question keeps its good and product but now points at the started purchase, which is
        // the one FlagPurchaseEntityWithDestroyOnCancelPurchaseSubscriptionActionSystem would
        // cancel.
        ui.ReplaceConfirmSubscriptionUIInfo(purchase, good, productId);
    }
}

sealed class FlagPurchaseEntityWithDestroyOnCancelPurchaseSubscriptionActionSystem(
    ActionContext actions,
    UIContext ui,
    IAPContext iap
) : ActionSystem(actions, ActionMatcher.CancelPurchaseSubscriptionAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Guards the read on the next line, since a cancel can arrive with no question open.
        if (ui.HasConfirmSubscriptionUIInfo)
            iap.CancelPurchase(ui.ConfirmSubscriptionUIInfo.PurchaseEntityId);
    }
}

/// <summary>
/// Reacts to the cancel action alone; a yes leaves the question in place.
/// </summary>
sealed class FlagConfirmSubscriptionUIInfoWithDestroyOnCancelOrConfirmPurchaseSubscriptionActionSystem(
    ActionContext actions,
    UIContext ui
) : ActionSystem(actions, ActionMatcher.CancelPurchaseSubscriptionAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.ConfirmSubscriptionUIInfoEntity?.IsDestroy = true;
}
