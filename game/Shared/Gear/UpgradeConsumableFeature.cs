/*
 * Upgrades a consumable in two steps: the first system checks and debits the price, the second
 * applies the upgrade. A refused command loses its component in the first step, so the second has
 * nothing left to check.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(DebitCostsForConsumableUpgradeSystem), typeof(UpgradeConsumableSystem))]
public sealed partial class UpgradeConsumableFeature : Feature;

sealed class DebitCostsForConsumableUpgradeSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.UpgradeConsumableCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // A second upgrade in one tick would be paid at the price of the first.
        var type = command.UpgradeConsumableCommand.ConsumableClass;
        // Compares the command with the first one of its type still in the group. Of two for the
        // same type, the first finds itself and may pay, while the second finds the first and is
        // refused.
        var isRepeat =
            Commands.GetGroup(Matcher).First(other => other.UpgradeConsumableCommand.ConsumableClass == type)
            != command;
        // Without stock of this type there is no template to price the upgrade, and the null leads
        // to a refusal.
        var template = core.TryGetEntityWithConsumable(type) is { } stock
            ? meta.Balance.GetConsumable(stock.ConsumableTemplate.TemplateId)
            : null;
        if (isRepeat || template is null || !ConsumableRules.HasUpgrade(template))
            log.Refused(command, "the consumable can't be upgraded");
        else if (wallet.TryPay(ConsumableRules.GetUpgradePrice(template), command, log))
            return;
        command.RemoveUpgradeConsumableCommand();
    }
}

sealed class UpgradeConsumableSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IConsumableFactory factory
) : CommandSystem(commands, CommandMatcher.UpgradeConsumableCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        factory.UpgradeConsumable(core, meta, command.UpgradeConsumableCommand.ConsumableClass);
}
