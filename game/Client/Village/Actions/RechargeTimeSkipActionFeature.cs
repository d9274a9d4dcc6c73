/*
 * Turns the two ways to refill time-skip energy, by an ad and by payment, into commands. Each
 * request is checked against the balance first, and a payment that the wallet can't cover leads to
 * the shop instead.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(CreateRechargeTimeSkipEnergyByAdCommandOnRechargeTimeSkipEnergyByAdActionSystem),
    typeof(CreateBuyTimeSkipEnergyCommandOnBuyTimeSkipActionSystem)
)]
public sealed partial class RechargeTimeSkipActionFeature : Feature;

sealed class CreateRechargeTimeSkipEnergyByAdCommandOnRechargeTimeSkipEnergyByAdActionSystem(
    ActionContext actions,
    CommandContext commands,
    MetaContext meta
) : ActionSystem(actions, ActionMatcher.RechargeTimeSkipEnergyByAdAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // A request that arrives while the balance has this switched off is dropped without any
        // answer.
        if (meta.Balance.GetEnergyTimeSkipChargesByAd().enabled)
            commands.CreateEntity().IsRechargeTimeSkipEnergyByAdCommand = true;
    }
}

sealed class CreateBuyTimeSkipEnergyCommandOnBuyTimeSkipActionSystem(
    ActionContext actions,
    MetaContext meta,
    CommandContext commands,
    ICurrenciesAndResourcesService wallet,
    IActionService queue,
    IShopService shop
) : ActionSystem(actions, ActionMatcher.BuyTimeSkipEnergyAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Read anew for each action, so the check and the redirect to the shop work with the same
        // current price.
        var price = meta.Balance.GetTime().energyBalanceValues.energyTimeSkipChargesToBuy.costs;
        if (wallet.CanAfford(price))
            commands.CreateEntity().IsBuyTimeSkipEnergyCommand = true;
        else
            shop.Redirect(Actions, action, queue, wallet, price);
    }
}
