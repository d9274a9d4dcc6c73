/*
 * Turns server replies about rewards and costs into changes of the player's state. A claimed level
 * reward and a bought loot case only wrap their loots in a new RewardResponseCommand, and
 * GrantRewardsFromResponseSystem hands these to the reward factory one by one. An ad reward
 * carries bags instead of loots, so it calls the factory directly. Costs go straight to the
 * wallet.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(CreateRewardResponseOnClaimPlayerLevelRewardResponseCommandSystem))]
public sealed partial class ClaimPlayerLevelRewardResponseFeature : Feature;

sealed class CreateRewardResponseOnClaimPlayerLevelRewardResponseCommandSystem(
    CommandContext commands,
    CoreContext core
) : CommandSystem(commands, CommandMatcher.ClaimPlayerLevelRewardResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Without a player id the whole reply is dropped: no pending entry is flagged and no loots
        // are passed on.
        if (!core.HasPlayerId)
            return;

        var reply = command.ClaimPlayerLevelRewardResponseCommand.value;
        // Flags this player's pending entries of the claimed level only. A reply for level 5
        // leaves a pending level 6 alone. The loots below are passed on even when no entry
        // matches.
        foreach (var pending in core.GetEntitiesWithPendingPlayerLevelReward(core.PlayerId.Value))
            if (pending.PendingPlayerLevelReward.Value == reply.level)
                pending.IsDestroy = true;
        Commands.CreateEntity().AddRewardResponseCommand(new() { loots = reply.loots });
    }
}

[Children(typeof(DebitCostsFromResponseSystem))]
public sealed partial class CostsResponseFeature : Feature;

sealed class DebitCostsFromResponseSystem(CommandContext commands, ICurrenciesAndResourcesService wallet)
    : CommandSystem(commands, CommandMatcher.CostsResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // The amount subtracted is what SettleAhead returns, not the raw entry. The purchase of a
        // mercenary debits its price through the same pair of calls.
        foreach (var costs in command.CostsResponseCommand.value.costs)
            wallet.Subtract(wallet.SettleAhead(costs));
    }
}

[Children(typeof(BuyShopLootCaseResponseSystem))]
public sealed partial class BuyShopLootCaseResponseFeature : Feature;

sealed class BuyShopLootCaseResponseSystem(CommandContext commands)
    : CommandSystem(commands, CommandMatcher.BuyShopLootCaseResponseCommand)
{
    /// <summary>
    /// Passes on the loots only. This system has no wallet and debits nothing for the case.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        Commands
            .CreateEntity()
            .AddRewardResponseCommand(new() { loots = command.BuyShopLootCaseResponseCommand.value.loots });
}

[Children(typeof(GrantRewardsFromResponseSystem))]
public sealed partial class RewardResponseFeature : Feature;

sealed class GrantRewardsFromResponseSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    IRewardFactory rewards,
    ICurrenciesAndResourcesService wallet
) : CommandSystem(commands, CommandMatcher.RewardResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        foreach (var reward in command.RewardResponseCommand.value.loots)
            rewards.Grant(core, Commands, meta, stats, reward, wallet);
    }
}

[Children(typeof(GrantRewardsOnClaimAdRewardResponseCommandSystem))]
public sealed partial class ClaimAdRewardResponseFeature : Feature;

sealed class GrantRewardsOnClaimAdRewardResponseCommandSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    IRewardFactory rewards,
    ICurrenciesAndResourcesService wallet
) : CommandSystem(commands, CommandMatcher.ClaimAdRewardResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        foreach (var bag in command.ClaimAdRewardResponseCommand.value.bags)
            rewards.GrantBag(core, Commands, meta, stats, bag, wallet);
    }
}
