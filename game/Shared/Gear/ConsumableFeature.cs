/*
 * Carries out commands to select, buy and spawn consumables. A purchase or a spawn passes through
 * several small systems, and one that refuses it removes the command's component, so that the
 * systems after it don't act on it. The order of the children therefore matters: payment comes
 * before the amount rises, and the checks on stock and cooldown come before the statistics and the
 * new instance. Later systems look up the stock without a test for null, because the first has
 * refused an unknown type. What they share is the consumable's core entity, with its amount, costs
 * and cooldown.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(DragDropCommandFeature),
    typeof(DeselectAllConsumablesOnSelectConsumableCommandSystem),
    typeof(SelectConsumableOnSelectConsumableCommandSystem),
    typeof(DecreaseCurrenciesAndResourcesOnNightBuyConsumableSystem),
    typeof(IncreaseAmountOnNightBuyConsumableSystem),
    typeof(UpdateCooldownOnSpawnConsumableSystem),
    typeof(DecreaseAmountOnSpawnConsumableSystem),
    typeof(AddUsedConsumableDuringNightOnSpawnConsumableSystem),
    typeof(AddBoughtConsumableDuringNightOnNightBuyConsumableSystem),
    typeof(SpawnConsumableCreateInstanceSystem)
)]
public sealed partial class ConsumableFeature : Feature;

/// <summary>
/// Listens for the same command as the system that selects, and has to run before it, or the new
/// selection would be wiped at once. Together they leave at most the newly chosen consumable
/// selected.
/// </summary>
sealed class DeselectAllConsumablesOnSelectConsumableCommandSystem(CommandContext commands, CoreContext core)
    : ChangeSystem(commands.CreateCollector(CommandMatcher.SelectConsumableCommand))
{
    readonly IGroup<CoreEntity> selected = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Selected, CoreMatcher.Consumable)
    );

    protected override void ExecuteOnce()
    {
        foreach (var consumable in selected)
            consumable.IsSelected = false;
    }
}

sealed class SelectConsumableOnSelectConsumableCommandSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.SelectConsumableCommand)
{
    /// <summary>
    /// When several selections arrive in one batch, the last one wins and the rest are dropped, so
    /// that two consumables don't end up selected together.
    /// </summary>
    protected override void Execute(List<CommandEntity> batch) => ExecuteOnEach(batch[^1]);

    /// <summary>
    /// An id that matches no entity goes through the log and selects nothing, since the conditional
    /// assignment is skipped on null. The earlier selection is gone by then all the same.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // The empty id only deselects.
        if (command.SelectConsumableCommand.ConsumableId is var id && !id.IsEmpty())
            log.Require(command, core.TryGetEntityWithId(id))?.IsSelected = true;
    }
}

sealed class DecreaseCurrenciesAndResourcesOnNightBuyConsumableSystem(
    CommandContext commands,
    CoreContext core,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.NightBuyConsumableCommand)
{
    /// <summary>
    /// Acts as the gate for a purchase. The early return after a successful payment is the one path
    /// that keeps the command, while an unknown type and a failed payment both fall through to the
    /// removal.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (core.TryGetEntityWithConsumable(command.NightBuyConsumableCommand.Type) is not { } consumable)
            log.Refused(command, "no such consumable");
        else if (wallet.TryPay(consumable.Costs.Value, command, log))
            return;
        // Without this, the systems that raise the amount and record the purchase would still run
        // for something that wasn't paid for.
        command.RemoveNightBuyConsumableCommand();
    }
}

sealed class IncreaseAmountOnNightBuyConsumableSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.NightBuyConsumableCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var consumable = core.GetEntityWithConsumable(command.NightBuyConsumableCommand.Type);
        // A consumable without an amount component starts at 1, as if it had held 0. One that
        // holds 2 goes to 3.
        consumable.ReplaceConsumableAmount(consumable.HasConsumableAmount ? consumable.ConsumableAmount.Value + 1 : 1);
    }
}

/// <summary>
/// Acts as the gate for a spawn, and starts the cooldown in the same step. Of two commands for one
/// type in a batch, the second already meets the cooldown that the first has set, and is refused.
/// </summary>
sealed class UpdateCooldownOnSpawnConsumableSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.SpawnConsumable)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var consumable = core.TryGetEntityWithConsumable(command.SpawnConsumable.Type);
        // The "not" binds to the first pattern alone. The test is thus true for a null consumable,
        // for a missing amount or one of 0, and also for a cooldown that is still running.
        if (
            consumable
            is not { HasConsumableAmount: true, ConsumableAmount.Value: > 0 }
                or { HasCurrentCooldown: true, CurrentCooldown.Value: > 0 }
        )
        {
            log.Refused(command, "none is ready");
            command.RemoveSpawnConsumable();
        }
        else if (consumable.Consumable.Cooldown is > 0 and var ticks)
        {
            // Current and total start out equal. A consumable whose configured cooldown is 0
            // doesn't get here, and its cooldown components stay as they were.
            consumable.ReplaceCurrentCooldown(ticks);
            consumable.ReplaceTotalCooldown(ticks);
        }
    }
}

sealed class DecreaseAmountOnSpawnConsumableSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.SpawnConsumable)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var consumable = core.GetEntityWithConsumable(command.SpawnConsumable.Type);
        // The amount is tested again because the gate ran over the whole batch before anything was
        // taken. With 1 left and no cooldown, two commands both pass the gate; the first brings
        // the amount to 0 and the second is refused here.
        if (consumable.ConsumableAmount.Value > 0)
            consumable.ReplaceConsumableAmount(consumable.ConsumableAmount.Value - 1);
        else
        {
            log.Refused(command, "the last one has just been used");
            command.RemoveSpawnConsumable();
        }
    }
}

/// <summary>
/// Has to follow both systems that can refuse a spawn, so that a refused one isn't counted as used.
/// </summary>
sealed class AddUsedConsumableDuringNightOnSpawnConsumableSystem(CommandContext commands, IStatisticsService statistics)
    : CommandSystem(commands, CommandMatcher.SpawnConsumable)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        statistics.RecordUsedConsumable(command.SpawnConsumable.Type);
}

sealed class AddBoughtConsumableDuringNightOnNightBuyConsumableSystem(
    CommandContext commands,
    CoreContext core,
    IStatisticsService statistics
) : CommandSystem(commands, CommandMatcher.NightBuyConsumableCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var type = command.NightBuyConsumableCommand.Type;
        // The costs come from the stock's entity, the same value that the payment was made with,
        // and are recorded along with the type.
        statistics.RecordBoughtConsumableDuringNight(type, core.GetEntityWithConsumable(type).Costs.Value);
    }
}

sealed class SpawnConsumableCreateInstanceSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IConsumableFactory factory
) : CommandSystem(commands, CommandMatcher.SpawnConsumable)
{
    /// <summary>
    /// Runs last, when the amount has been taken and the use recorded. Position comes from the
    /// command, the effect template from the stock's entity, and the other values from its
    /// consumable component.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var stock = core.GetEntityWithConsumable(command.SpawnConsumable.Type);
        var values = stock.Consumable;
        factory.CreateConsumableInstance(
            core,
            meta,
            command.SpawnConsumable.Position,
            values.BaitPriorityType,
            values.Duration,
            values.InitialDamage,
            values.InitialDamageTargetType,
            values.Radius,
            values.TickDamage,
            values.TickDamageTargetType,
            values.TickInterval,
            values.ProjectileTemplateId,
            values.ResourcePath,
            values.CanDamageFlying,
            stock.EffectTemplate.Value
        );
    }
}
