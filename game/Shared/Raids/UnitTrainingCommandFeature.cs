/*
 * Carries out the player's commands on the training queue and puts trained units into camps. The
 * queue commands check or charge first and change entries afterwards, so a refused command leaves
 * the queue as it was. A rush passes the units to the training service, which counts them in the
 * shop and issues a command for their instances. CreateTrainedUnitInstanceSystem handles that
 * command and picks the camp.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(CancelUnitTrainingSystem),
    typeof(EnqueueUnitTrainingSystem),
    typeof(RushTrainingQueueSystem),
    typeof(CreateTrainedUnitInstanceSystem)
)]
public sealed partial class UnitTrainingCommandFeature : Feature;

sealed class CancelUnitTrainingSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IUnitTrainingService training,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.CancelUnitTrainingCommand)
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Trainings);

    protected override void ExecuteOnEach(CommandEntity command)
    {
        var cancel = command.CancelUnitTrainingCommand;
        // An index outside the queue gives null. The template is compared too, because the queue
        // may have moved on since the player chose the place, and another unit would be cancelled.
        if (
            queue.ElementAtOrDefault(cancel.Index) is not { } entry
            || entry.TrainingUnit.UnitTemplateId != cancel.UnitTemplateId
        )
        {
            log.Refused(command, "that place of the queue holds no such unit");
            return;
        }

        // One unit's training price is returned, even when its training has already begun.
        wallet.Add(UnitRules.GetTrainingCosts(meta.Balance.GetUnit(cancel.UnitTemplateId), amount: 1));
        training.TakeOutOne(entry, queue);
        // Only the front entry is timed, so a cancel further back leaves the timer alone. At the
        // front the timer restarts at the command's time, also when the same entry stays: with 3
        // units, 2 remain and the next one starts from its full duration. TakeOutOne must come
        // first, since a destroyed entry leaves the group and First then gives its successor.
        if (cancel.Index == 0 && queue.count > 0)
            meta.StartTraining(queue.First(), cancel.CurrentGameTime);
    }
}

sealed class EnqueueUnitTrainingSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IUnitTrainingService training,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.StartUnitTrainingCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var order = command.StartUnitTrainingCommand;
        // The village is required because a new entry is tied to its entity. The amount is checked
        // before it enters the price.
        if (order.Amount < 1 || !core.HasVillage || !meta.Offers(order.SubUnitType, order.UnitTemplateId))
        {
            log.Refused(command, "the shop doesn't offer that");
            return;
        }

        var unit = meta.Balance.GetUnit(order.UnitTemplateId);
        // The entry is created or enlarged only after the payment has succeeded.
        if (wallet.TryPay(UnitRules.GetTrainingCosts(unit, order.Amount), command, log))
            training.CreateTrainingUnitOrUpdateTrainingUnitAmount(
                meta,
                core,
                order.UnitTemplateId,
                order.SubUnitType,
                core.GameTime.Value,
                order.Amount,
                unit.trainingConfig.supplyRating
            );
    }
}

sealed class RushTrainingQueueSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IUnitTrainingService training,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.RushFinishUnitTrainingCommand)
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Trainings);

    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (!wallet.TryPay(meta.GetTrainingRushCosts(queue), command, log))
            return;

        // An entry is handed over with its whole amount at once, so one entry of 5 units leads to
        // one instance command for 5.
        foreach (var entry in queue)
        {
            var order = entry.TrainingUnit;
            training.CreateOrUpdateTrainedUnit(
                meta,
                Commands,
                order.UnitTemplateId,
                order.SubUnitType,
                order.Amount,
                order.SupplyRating
            );
            // Indices need no reordering here, because the whole queue leaves together.
            entry.IsDestroy = true;
        }
    }
}

/// <summary>Trained units stand in the first camp that has room, or else in the first.</summary>
sealed class CreateTrainedUnitInstanceSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IUnitTrainingService training,
    IUnitFactory units,
    ITrainedUnitSpawnService spawns
) : CommandSystem(commands, CommandMatcher.CreateTrainedUnitInstanceCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var trained = command.CreateTrainedUnitInstanceCommand;
        // Without a camp no instance appears, but the units are already counted in the shop item.
        if (FindCamp(meta.Balance.GetUnit(trained.UnitTemplateId)) is not { } camp)
            return;

        var place = new SpawnInfo
        {
            Position = camp.LocalTransform.Value.Position,
            UnitToSpawn = trained.UnitTemplateId,
        };
        // The camp is chosen once per command, so the units of one command stand together.
        for (var i = 0; i < trained.Amount; i++)
            units.CreateTrainedUnitInstance(place, camp.id, spawns.InitialUnitSpawn);
    }

    /// <summary>
    /// Null only when the village has no camp at all; full camps still give the first one.
    /// </summary>
    CoreEntity? FindCamp(UnitBalanceValues unit)
    {
        var camps = core.GetEntitiesWithBuildingAndBuildingClass(BuildingClass.ArmyCamp);
        foreach (var camp in camps)
        {
            var room = meta.Balance.GetBuilding(camp.BuildingTemplate.TemplateId).meta.unitStorage;
            // Room is judged per camp, by the supply ratings of the units stationed there against
            // the storage of that camp's own template.
            if (UnitRules.FitsStorage(unit, amount: 1, training.GetUnitSupplyRatingOfArmyCamp(meta, core, camp), room))
                return camp;
        }

        return camps.FirstOrDefault();
    }
}
