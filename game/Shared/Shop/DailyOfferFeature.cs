namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(PayAheadSystem), typeof(BuyResourcesSystem))]
public sealed partial class BuyResourcesFeature : Feature;

/// <summary>Takes the price of what only the server can hand out, such as an offer, as soon as it is ordered.</summary>
sealed class PayAheadSystem(CommandContext commands, ICurrenciesAndResourcesService wallet)
    : CommandSystem(commands, CommandMatcher.PayAheadCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) => wallet.PayAhead(command.PayAheadCommand.Value);
}

/// <summary>
/// Settles the price of resources that the player bought to pay for something. They aren't added to his stores, because
/// that payment has used them already.
/// </summary>
sealed class BuyResourcesSystem(CommandContext commands, ICurrenciesAndResourcesService wallet)
    : CommandSystem(commands, CommandMatcher.BuyResourcesCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        wallet.SettleMissing(command.BuyResourcesCommand.CurrencyCost, command.BuyResourcesCommand.Income.resource);
}

[Children(typeof(BuyDailyOfferSystem))]
public sealed partial class DailyOfferFeature : Feature;

sealed class BuyDailyOfferSystem(CommandContext commands, CoreContext core, ILastClaimedDailyOfferFactory offers)
    : CommandSystem(commands, CommandMatcher.BuyDailyOfferCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        offers.SetLastClaimedDailyOfferForSlot(
            core,
            command.BuyDailyOfferCommand.SlotIndex,
            command.BuyDailyOfferCommand.Day
        );
}

[Children(typeof(BuyShopLootCaseSystem))]
public sealed partial class ShopLootCasesFeature : Feature;

sealed class BuyShopLootCaseSystem(CommandContext commands, ICurrenciesAndResourcesService wallet, ILog log)
    : CommandSystem(commands, CommandMatcher.BuyShopLootCaseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        wallet.TryPay(command.BuyShopLootCaseCommand.RewardTier.costs, command, log);
}
