/*
 * Sells gold packages in two stages. The first two systems describe the package on the
 * confirmation and turn a yes into a BuyGoldPackageAction. BuyGoldPackageActionSystem, which
 * belongs to a feature of its own, then checks the price and either cancels the question or sends
 * the purchase message.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

sealed class CreateConfirmPurchaseGoldPackageInfosOnPurchaseItemActionSystem(
    ActionContext actions,
    UIContext ui,
    MetaContext meta
) : AskAboutItemSystem(actions, ui, ConfirmPurchaseItemType.GoldPackage)
{
    protected override void Describe(UIEntity item, UIEntity confirmation)
    {
        // The card made this entity only for the question, so both end together.
        item.ReplaceDependency(confirmation.id);
        // The tapped item holds just a reference; amount, costs and texts come from the meta
        // entity behind it.
        var good = meta.GetEntityWithId(item.GoldPackageItem.MetaEntityId);
        confirmation.AddConfirmPurchaseGoldPackageInfos(
            good.VirtualGoodShopData.TemplateId,
            good.GoldPurchaseProduct.Amount,
            good.GoldPurchaseProduct.Costs,
            good.VirtualGoodShopData.VisualizationId,
            good.VirtualGoodShopData.TitleId
        );
    }
}

sealed class PurchaseGoldPackageOnConfirmPurchaseItemActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ConfirmPurchaseItemAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (ui.ConfirmPurchaseUIInfoEntity is { HasConfirmPurchaseGoldPackageInfos: true } confirmation)
            Actions.CreateEntity().AddBuyGoldPackageAction(confirmation.ConfirmPurchaseGoldPackageInfos.TemplateId);
    }
}

[Children(typeof(BuyGoldPackageActionSystem))]
public sealed partial class GoldPackageFeature : Feature;

sealed class BuyGoldPackageActionSystem(
    ActionContext actions,
    MetaContext meta,
    UIContext ui,
    ICurrenciesAndResourcesService wallet
) : ActionSystem(actions, ActionMatcher.BuyGoldPackageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var package = action.BuyGoldPackageAction.TemplateId;
        // The action carries a template id and no price, so the costs are looked up in the balance
        // data.
        if (!wallet.CanAfford(meta.Balance.GetGoldPackage(package).meta.costs))
        {
            Actions.CreateEntity().IsCancelPurchaseItemAction = true;
            return;
        }

        var message = ui.CreateEntity();
        message.AddBuyGoldPackageMessage(package);
        // The entity exists just to carry this message, so it is marked for destruction as soon as
        // the message is on it.
        message.IsDestroy = true;
    }
}
