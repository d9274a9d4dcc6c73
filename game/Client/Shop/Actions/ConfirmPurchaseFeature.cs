/*
 * Turns a tap on a shop item into a question, and the answer into a purchase. PurchaseItemAction
 * creates the ConfirmPurchaseUIInfo entity, then the system for that item type adds its details,
 * so the creating system has to stand ahead of the describing ones. ConfirmPurchaseItemAction
 * hides the entity, and the purchase system that finds its own details on it acts.
 * CancelPurchaseItemAction marks it for destruction. In-app goods follow a similar path through
 * their own actions and their own UI entity.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>What the shop sells for gold or gems is confirmed first. All of a confirmation lies on one UI entity.</summary>
[Children(
    typeof(CreateConfirmPurchaseUIInfoOnPurchaseItemActionSystem),
    typeof(FlagConfirmPurchaseUIInfoWithHiddenOnCancelOrConfirmPurchaseItemActionSystem),
    typeof(DailyOfferFeature),
    typeof(CreateConfirmPurchaseLootCaseInfosOnPurchaseItemActionSystem),
    typeof(PurchaseLootCaseOnConfirmPurchaseItemActionSystem),
    typeof(PurchaseMercenaryFeature),
    typeof(CreateConfirmPurchaseGoldPackageInfosOnPurchaseItemActionSystem),
    typeof(PurchaseGoldPackageOnConfirmPurchaseItemActionSystem),
    typeof(FlagConfirmPurchaseUIInfoWithDestroyOnCancelOrConfirmPurchaseItemActionSystem),
    typeof(CreateConfirmPurchaseShieldInfoSystem),
    typeof(PurchaseShieldSystem),
    typeof(CreateConfirmIAPGoodUIInfoOnPurchaseIAPGoodActionSystem),
    typeof(CreateStartInAppPurchaseActionOnConfirmPurchaseIAPGoodActionSystem),
    typeof(FlagPurchaseEntityWithDestroyOnCancelPurchaseIAPGoodActionSystem),
    typeof(FlagConfirmIAPGoodUIInfoWithDestroyOnCancelPurchaseIAPGoodActionSystem)
)]
public sealed partial class ConfirmPurchaseFeature : Feature;

sealed class CreateConfirmPurchaseUIInfoOnPurchaseItemActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.PurchaseItemAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // While a question exists, even one hidden after a yes, a further tap neither replaces it
        // nor opens another.
        if (!ui.HasConfirmPurchaseUIInfo)
            ui.SetConfirmPurchaseUIInfo(action.PurchaseItemAction.ItemType, action.PurchaseItemAction.PurchaseUI);
    }
}

/// <summary>
/// Reacts to the yes alone. The entity is hidden rather than destroyed because the purchase systems
/// listed further down still read from it what to buy.
/// </summary>
sealed class FlagConfirmPurchaseUIInfoWithHiddenOnCancelOrConfirmPurchaseItemActionSystem(
    ActionContext actions,
    UIContext ui
) : ActionSystem(actions, ActionMatcher.ConfirmPurchaseItemAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.ConfirmPurchaseUIInfoEntity?.IsHiddenUI = true;
}

/// <summary>
/// Reacts to the cancel action alone, which may come from the player's answer or from a purchase
/// system that found the wallet too small.
/// </summary>
sealed class FlagConfirmPurchaseUIInfoWithDestroyOnCancelOrConfirmPurchaseItemActionSystem(
    ActionContext actions,
    UIContext ui
) : ActionSystem(actions, ActionMatcher.CancelPurchaseItemAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.ConfirmPurchaseUIInfoEntity?.IsDestroy = true;
}

sealed class CreateConfirmPurchaseShieldInfoSystem(ActionContext actions, UIContext ui)
    : AskAboutItemSystem(actions, ui, ConfirmPurchaseItemType.Shield)
{
    protected override void Describe(UIEntity item, UIEntity confirmation) =>
        confirmation.AddConfirmPurchaseShieldInfos(
            item.ShopShield.TemplateId,
            item.ShopShield.CooldownSeconds,
            item.ShopShield.DurationSeconds,
            item.ShopShield.Costs
        );
}

sealed class PurchaseShieldSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ConfirmPurchaseItemAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The details on the entity decide who acts: with no question open, or one about another
        // kind of item, the pattern fails and nothing is sent.
        if (ui.ConfirmPurchaseUIInfoEntity is { HasConfirmPurchaseShieldInfos: true } confirmation)
            Actions
                .CreateEntity()
                .AddPurchaseVillageShieldMessageAction(confirmation.ConfirmPurchaseShieldInfos.TemplateId);
    }
}
