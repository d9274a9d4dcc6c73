/*
 * Turns a loot case in the shop into a buy command by way of a confirmation. The item's id,
 * rarity, costs and picks go into the confirmation; on the player's yes only the template id is
 * passed on, in a BuyShopLootCaseAction. The last system answers that action, looks up the
 * reward's matching tier and sends the command or cancels.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

sealed class CreateConfirmPurchaseLootCaseInfosOnPurchaseItemActionSystem(ActionContext actions, UIContext ui)
    : AskAboutItemSystem(actions, ui, ConfirmPurchaseItemType.LootCase)
{
    protected override void Describe(UIEntity item, UIEntity confirmation) =>
        confirmation.AddConfirmPurchaseLootCaseInfos(
            item.ShopLootCase.TemplateId,
            item.ShopLootCaseRarity.Value,
            item.ShopLootCaseCosts.Value,
            item.ShopLootCasePicks.Value
        );
}

sealed class PurchaseLootCaseOnConfirmPurchaseItemActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ConfirmPurchaseItemAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Does nothing when the confirmation is missing or belongs to another kind of item.
        if (ui.ConfirmPurchaseUIInfoEntity is { HasConfirmPurchaseLootCaseInfos: true } confirmation)
            Actions.CreateEntity().AddBuyShopLootCaseAction(confirmation.ConfirmPurchaseLootCaseInfos.TemplateId);
    }
}

[Children(typeof(BuyShopLootCaseActionSystem))]
public sealed partial class ShopLootCasesFeature : Feature;

sealed class BuyShopLootCaseActionSystem(
    ActionContext actions,
    MetaContext meta,
    CommandContext commands,
    IRewardService rewards,
    ICurrenciesAndResourcesService wallet
) : ActionSystem(actions, ActionMatcher.BuyShopLootCaseAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var crateId = action.BuyShopLootCaseAction.ShopLootCrateTemplateId;
        var reward = meta.Balance.GetReward(meta.Balance.GetShopLootCrate(crateId).rewardTemplateId);
        // The tier is looked up and priced now, not taken from the confirmation. No matching tier
        // and too little in the wallet both end in a cancel; without a tier, CanAfford isn't
        // called.
        if (rewards.FindRewardTierMatchingRequirement(reward).rewardTier is { } tier && wallet.CanAfford(tier.costs))
            commands.CreateEntity().AddBuyShopLootCaseCommand(crateId, tier);
        else
            Actions.CreateEntity().IsCancelPurchaseItemAction = true;
    }
}
