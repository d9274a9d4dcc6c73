/*
 * Lets the player pay to shorten a survivor's recovery. Two systems handle the same command, and
 * their order matters: the first checks and takes the payment, the second moves the end of the
 * recovery. An unpaid command loses its component in the first, so it no longer matches for the
 * second.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(DebitCostsOnRushRecoverSurvivorCommandSystem),
    typeof(RemoveSurvivorRecoverComponentsOnConfirmRecoverSurvivorCommandSystem)
)]
public sealed partial class RecoverSurvivorCommandFeature : Feature;

sealed class DebitCostsOnRushRecoverSurvivorCommandSystem(
    CommandContext commands,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.RushRecoverSurvivorCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var rush = command.RushRecoverSurvivorCommand;
        if (
            meta.TryGetEntityWithSurvivorTemplate(rush.SurvivorTemplateId)
            is not { HasRecoveryGameTimes: true, IsRecoveryReady: false } account
        )
            log.Refused(command, "the survivor isn't recovering");
        else if (wallet.TryPay(rush.RemainingCosts, command, log))
        {
            // With this mark, a second command of the same tick finds nothing to pay for.
            account.IsRecoveryReady = true;
            return;
        }
        // Reached after a refusal or a failed payment; a paid command has returned above.
        command.RemoveRushRecoverSurvivorCommand();
    }
}

sealed class RemoveSurvivorRecoverComponentsOnConfirmRecoverSurvivorCommandSystem(
    CommandContext commands,
    MetaContext meta
) : CommandSystem(commands, CommandMatcher.RushRecoverSurvivorCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var rush = command.RushRecoverSurvivorCommand;
        var account = meta.GetEntityWithSurvivorTemplate(rush.SurvivorTemplateId);
        // Keeps the start and replaces the end only, which also sets off the systems that watch
        // RecoveryGameTimes.
        account.ReplaceRecoveryGameTimes(account.RecoveryGameTimes.StartRecoveryGameTime, rush.RecoverTime);
    }
}
