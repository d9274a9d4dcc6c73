/*
 * Handles a shield purchase in two steps. The order takes the price ahead and starts the cooldown
 * at once; the purchase settles that advance, charges what remains and extends shield and guard.
 * Both steps work out the price with ShieldRules.GetCosts, so the advance and the settlement start
 * from the same amount.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(OrderVillageShieldSystem), typeof(PurchaseVillageShieldSystem))]
public sealed partial class VillageShieldCommandFeature : Feature;

/// <summary>
/// Takes a shield's price and starts its cooldown with the order. The player could order it again while the answer is
/// under way, and the server would refuse that.
/// </summary>
sealed class OrderVillageShieldSystem(
    CommandContext commands,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    IUtcTimeService clock
) : CommandSystem(commands, CommandMatcher.OrderVillageShieldCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var templateId = command.OrderVillageShieldCommand.Value;
        wallet.PayAhead(ShieldRules.GetCosts(meta.Balance.GetShield(templateId), meta.Balance));
        // A shield without an item in the shop has no cooldown to record.
        meta.TryGetEntityWithShieldShopItem(templateId)?.ReplaceLastTimePurchasedUtcSeconds(clock.NowInSeconds);
    }
}

sealed class PurchaseVillageShieldSystem(
    CommandContext commands,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    IUtcTimeService clock,
    ILog log
) : CommandSystem(commands, CommandMatcher.PurchaseVillageShieldCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var templateId = command.PurchaseVillageShieldCommand.Value;
        var bought = meta.Balance.GetShield(templateId);
        // TryPay gets the result of SettleAhead instead of the full price, because an order may
        // already have taken it through PayAhead.
        if (!wallet.TryPay(wallet.SettleAhead(ShieldRules.GetCosts(bought, meta.Balance)), command, log))
            return;

        var now = clock.NowInSeconds;
        // With no shield so far, Extend gets an end of 0.
        var running = meta.HasVillageShield ? meta.VillageShield.ShieldEndUtcSeconds : 0;
        var (shield, guard) = ShieldRules.Extend(running, bought, meta.Balance.GetRaid(), now);
        meta.TryGetEntityWithShieldShopItem(templateId)?.ReplaceLastTimePurchasedUtcSeconds(now);
        // A purchase that brings only a guard leaves the shield component alone, while the guard
        // is replaced in both cases.
        if (!bought.onlyGuard)
            meta.ReplaceVillageShield(shield);
        meta.ReplaceVillageGuard(guard);
    }
}
