/*
 * Takes a promotion from being opened in the shop to being bought. PurchasePromotionAction opens
 * the shop menu on that promotion and asks for the promotions category.
 * ConfirmPurchasePromotionAction is then answered by two systems: one closes the bundle pop-up,
 * the other checks the wallet and creates the commands. Both treat promotions whose reward is a
 * shop item differently from the rest.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(StartPurchaseSystem), typeof(CleanUpPurchaseSystem), typeof(ConfirmPurchaseSystem))]
public sealed partial class PromotionActionFeature : Feature;

/// <summary>Opens the promotion over the shop's page of offers.</summary>
sealed class StartPurchaseSystem(ActionContext actions, IMenuService menus)
    : ActionSystem(actions, ActionMatcher.PurchasePromotionAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // A request made while a bundle pop-up is open is dropped whole, so no category is
        // selected either.
        if (menus.IsBundle_PopUpOpen)
            return;

        menus.OpenShopMenu(action.PurchasePromotionAction.PromotionId, asGlobalPopup: true);
        Actions.CreateEntity().AddSelectShopMenuCategoryAction(ShopMenuCategoryItemType.Promotions);
    }
}

sealed class CleanUpPurchaseSystem(ActionContext actions, CoreContext core, IMenuService menus)
    : ActionSystem(actions, ActionMatcher.ConfirmPurchasePromotionAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // A promotion that isn't found fails the pattern as well, and the pop-up then stays open.
        if (
            menus.IsBundle_PopUpOpen
            && core.TryGetEntityWithActivePromotion(action.ConfirmPurchasePromotionAction.PromotionTemplateId)
                is { ActivePromotion.Config.rewardType: PromotionRewardType.ShopItem }
        )
            menus.CloseBundle_PopUp(force: true);
    }
}

sealed class ConfirmPurchaseSystem(
    ActionContext actions,
    MetaContext meta,
    CommandContext commands,
    IShopService shop,
    IActionService service,
    ICurrenciesAndResourcesService wallet
) : ActionSystem(actions, ActionMatcher.ConfirmPurchasePromotionAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var purchase = action.ConfirmPurchasePromotionAction;
        var promotion = meta.Balance.GetPromotion(purchase.PromotionTemplateId);
        // Only these are paid from the wallet here; another reward type skips the check and gets a
        // buy command alone.
        if (promotion.rewardType == PromotionRewardType.ShopItem)
        {
            if (!wallet.CanAfford(promotion.shopItemRewardCosts))
            {
                shop.Redirect(Actions, action, service, wallet, promotion.shopItemRewardCosts);
                return;
            }
            commands.CreateEntity().AddPayAheadCommand(promotion.shopItemRewardCosts);
        }
        commands.CreateEntity().AddBuyPromotionCommand(purchase.PromotionTemplateId, purchase.PromotionId);
    }
}
