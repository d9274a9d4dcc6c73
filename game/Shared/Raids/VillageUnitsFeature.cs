/*
 * Trains the village's units one at a time and keeps the figures that depend on them current.
 * Orders wait as core entities, while trained units and the queue's timer live in the meta
 * context. When the timer runs out, FinishUnitTrainingSystem turns one ordered unit into a trained
 * one and restarts the timer for the next order. Changes to these groups wake the other systems,
 * which work out storage, rush costs and remaining time afresh from whole groups, and mark the
 * timer for destruction once no order is left.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    typeof(FinishUnitTrainingSystem),
    typeof(UpdateCurrentUnitStorageSystem),
    typeof(DestroyUnitQueueSystem),
    typeof(UpdateUnitsTotalRushCostsSystem),
    typeof(UpdateInitialUnitSpawnSystem),
    typeof(UpdateTotalRemainingUnitTrainingSecondsSystem)
)]
public sealed partial class VillageUnitsFeature : Feature;

/// <summary>The next unit starts when this one was due, so time away is made up for, one unit a tick.</summary>
sealed class FinishUnitTrainingSystem(
    CoreContext core,
    MetaContext meta,
    CommandContext commands,
    IUnitTrainingService training
) : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.UnitTrainingQueue, MetaMatcher.RemainingSeconds))
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Trainings);

    protected override void ExecuteOnEach(MetaEntity timer)
    {
        // Zero or less counts as due. With an empty queue there is nothing to hand out, and First
        // would have no entry to return.
        if (timer.RemainingSeconds.Value > 0 || queue.count == 0)
            return;

        var entry = queue.First();
        var order = entry.TrainingUnit;
        training.CreateOrUpdateTrainedUnit(
            Meta,
            commands,
            order.UnitTemplateId,
            order.SubUnitType,
            amount: 1,
            order.SupplyRating
        );
        training.TakeOutOne(entry, queue);
        // Counted again because TakeOutOne may have used up the last order. If a unit was due at
        // 100 but is handled at 170, the next one starts at 100, so with 30 seconds of training it
        // was due at 130.
        if (queue.count > 0)
            Meta.StartTraining(queue.First(), timer.StartEndGameTime.EndGameTime);
    }
}

sealed class UpdateCurrentUnitStorageSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(
        core.CreateCollector(UnitQueues.Trainings.AddedOrRemoved()),
        meta.CreateCollector(MetaMatcher.TrainedUnit.AddedOrRemoved())
    )
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Trainings);
    readonly IGroup<MetaEntity> trained = meta.GetGroup(MetaMatcher.TrainedUnit);

    /// <summary>
    /// Queued units take up storage too, so finishing one leaves the sum alone: 3 trained at supply
    /// 2 and 2 queued at 5 give 6 + 10 = 16, and later 6 + 5 + 5 = 16.
    /// </summary>
    protected override void ExecuteOnce() =>
        meta.ReplaceCurrentUnitStorage(
            trained.Sum(kind => kind.TrainedUnit.Amount * kind.TrainedUnit.SupplyRating)
                + queue.Sum(entry => entry.TrainingUnit.Amount * entry.TrainingUnit.SupplyRating)
        );
}

sealed class DestroyUnitQueueSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(core.CreateCollector(CoreMatcher.TrainingUnit.Removed()))
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Trainings);

    protected override void ExecuteOnce()
    {
        // One order leaving does not mean the queue is empty, so the timer is marked only at a
        // count of zero.
        if (queue.count == 0)
            meta.UnitTrainingQueueEntity?.IsDestroy = true;
    }
}

sealed class UpdateUnitsTotalRushCostsSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(core.CreateCollector(UnitQueues.Trainings.AddedOrRemoved()))
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Trainings);

    protected override void ExecuteOnce() =>
        meta.UnitTrainingQueueEntity?.ReplaceUnitsTotalRushCosts(meta.GetTrainingRushCosts(queue));
}

sealed class UpdateInitialUnitSpawnSystem(MetaContext meta, ITrainedUnitSpawnService spawns)
    : MetaAddedSystem(meta, MetaMatcher.TrainedUnit)
{
    protected override void ExecuteOnEach(MetaEntity item) => spawns.InitialUnitSpawn = true;
}

sealed class UpdateTotalRemainingUnitTrainingSecondsSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.GameTime.Added(), UnitQueues.Trainings.AddedOrRemoved()),
        meta.CreateCollector(MetaMatcher.UnitTrainingQueue)
    )
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Trainings);

    protected override void ExecuteOnce()
    {
        if (meta.UnitTrainingQueueEntity is not { } timer || !core.HasGameTime || queue.count == 0)
            return;

        // A start of 1000 with 3 units of 30 seconds and 2 of 60 ends at 1210, which leaves 110 at
        // time 1100. A time past the end gives 0, not a negative number.
        var end = timer.UnitTrainingQueue.ProductionStartGameTime.seconds;
        foreach (var entry in queue)
            end += entry.TrainingUnit.TrainingDurationPerUnit * entry.TrainingUnit.Amount;
        timer.ReplaceTotalRemainingUnitTrainingSeconds(Math.Max(end - core.GameTime.Value.seconds, 0));
    }
}
