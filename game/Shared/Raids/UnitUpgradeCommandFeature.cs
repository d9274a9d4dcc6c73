/*
 * Carries out the commands that start and rush unit upgrades. An order passes the checks on shop,
 * unit and queue before it is paid and handed to the upgrade service. A rush pays for the front
 * entry and advances the queue, which also starts the next upgrade.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(EnqueueUnitUpgradeSystem), typeof(RushUnitUpgradeQueueSystem))]
public sealed partial class UnitUpgradeCommandFeature : Feature;

sealed class EnqueueUnitUpgradeSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IUnitUpgradeService upgrades,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.StartUnitUpgradeCommand)
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Upgrades);

    protected override void ExecuteOnEach(CommandEntity command)
    {
        var order = command.StartUnitUpgradeCommand;
        if (!core.HasVillage || !meta.Offers(order.SubUnitType, order.UnitTemplateId))
        {
            log.Refused(command, "the shop doesn't offer that");
            return;
        }

        var unit = meta.Balance.GetUnit(order.UnitTemplateId);
        // An upgrade is looked up by template, so the same template can't be queued twice. The
        // queue limit is tested before payment, because CreateUnitUpgrade returns null for a full
        // queue and the player would have paid for nothing.
        if (!UnitRules.HasUpgrade(unit) || core.TryGetEntityWithUnitUpgrade(order.UnitTemplateId) is not null)
            log.Refused(command, "the unit has no upgrade to start");
        else if (queue.count >= meta.Balance.GetRaid().maxUnitUpgradeQueue)
            log.Refused(command, "the queue is full");
        else if (wallet.TryPay(unit.upgradeConfig.upgradeCosts, command, log))
            upgrades.CreateUnitUpgrade(meta, core, order.UnitTemplateId, order.StartUpgradeGameTime, order.SubUnitType);
    }
}

/// <summary>Only the upgrade in progress is finished.</summary>
sealed class RushUnitUpgradeQueueSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IUnitUpgradeService upgrades,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.RushUnitUpgradeCommand)
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Upgrades);

    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Both are needed: Advance finishes the front entry, and the timer supplies the price or
        // the end time from which it is calculated.
        if (queue.count == 0 || meta.UnitUpgradeQueueEntity is not { } timer)
        {
            log.Refused(command, "no upgrade is in progress");
            return;
        }

        // The upgrade screen keeps the price that it shows on the timer.
        var now = command.RushUnitUpgradeCommand.CurrentGameTime;
        // A price stored on the timer wins, so the player pays what was shown even if time has
        // passed since.
        var price = timer.HasUnitUpgradeQueueTotalRushCosts
            ? timer.UnitUpgradeQueueTotalRushCosts.Value
            : wallet.GetRequiredCostsForRushUnitUpgrade(timer.StartEndGameTime.EndGameTime, now, meta);
        // The next upgrade starts at the time of the rush. If this one was due at 500 and is
        // rushed at 300, its successor runs from 300.
        if (wallet.TryPay(price, command, log))
            upgrades.Advance(core, meta, now);
    }
}
