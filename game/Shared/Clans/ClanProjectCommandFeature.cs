/*
 * Carries out the clan commands in two groups: founding a clan, and working with its projects.
 * Commands that bring server data are passed to the projects factory or service, and commands that
 * cost something are charged to the player's wallet. Each system handles one kind of command and
 * keeps no state of its own.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(DebitClanCreationCostsSystem))]
public sealed partial class ClanCommandFeature : Feature;

/// <summary>
/// Takes the price of a new clan. The server has founded it by then, so the command can't be refused any more.
/// </summary>
sealed class DebitClanCreationCostsSystem(
    CommandContext commands,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet
) : CommandSystem(commands, CommandMatcher.CreateClanCommand)
{
    /// <summary>
    /// The price is read from the balance, not from the command.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        wallet.Subtract(meta.Balance.GetClansDefaultBalanceValues().creationCosts);
}

[Children(
    typeof(LoadClanProjectsSystem),
    typeof(UpdateClanProjectSystem),
    typeof(DebitClanProjectCostsSystem),
    typeof(DebitRushClanProjectBuildingPhaseSystem)
)]
public sealed partial class ClanProjectCommandFeature : Feature;

sealed class LoadClanProjectsSystem(
    CommandContext commands,
    MetaContext meta,
    IClanProjectsFactory factory,
    IClanProjectsService projects,
    ILog log
) : CommandSystem(commands, CommandMatcher.ClanProjectsCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.ClanProjectsCommand;
        // The factory needs the id of the clan's entity, so the clan must be known before its
        // projects arrive. Otherwise the reply is logged as an exception and nothing is loaded.
        if (meta.TryGetEntityWithClanId(reply.clanId) is { } clan)
            factory.CreateClanProjectsAndSlots(clan.id, meta, reply.clanProjectsConfig, projects);
        else
            log.Exception(new DebugException($"Can't find clanEntity with clanId {reply.clanId}"));
    }
}

sealed class UpdateClanProjectSystem(
    CommandContext commands,
    MetaContext meta,
    IClanProjectsService projects,
    IClanProjectsFactory factory
) : CommandSystem(commands, CommandMatcher.ClanProjectSlotCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.ClanProjectSlotCommand;
        // One slot and its assigned project are updated together. The factory is handed over so
        // that the service can create entities through it.
        projects.FullUpdate(
            meta,
            factory,
            reply.clanId,
            reply.clanProjectSlotTemplateId,
            reply.clanProjectSlotConfig,
            reply.assignedClanProjectConfig
        );
    }
}

sealed class DebitClanProjectCostsSystem(CommandContext commands, ICurrenciesAndResourcesService wallet, ILog log)
    : CommandSystem(commands, CommandMatcher.DepositClanProjectCostsCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var deposit = command.DepositClanProjectCostsCommand;
        // The command holds only the kind of cost and an amount, which the wallet first turns into
        // a price. The command and the log go along with the payment, unlike in the founding of a
        // clan.
        wallet.TryPay(wallet.GetCostsFromClanProjectCostType(deposit.CostTypes, deposit.Value), command, log);
    }
}

sealed class DebitRushClanProjectBuildingPhaseSystem(
    CommandContext commands,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.RushClanProjectBuildPhaseCommand)
{
    /// <summary>
    /// Here the command itself brings the price, namely what is left to pay, so nothing is looked
    /// up in the balance.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        wallet.TryPay(command.RushClanProjectBuildPhaseCommand.RemainingCosts, command, log);
}
