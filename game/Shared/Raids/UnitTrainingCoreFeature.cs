/*
 * Gives the training entries the time at which their last unit will be done. A change to an entry
 * recalculates the whole queue, since it shifts the entries behind it.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(UpdateTrainingUnitTotalTrainingFinishedGameTimeSystem))]
public sealed partial class UnitTrainingCoreFeature : Feature;

sealed class UpdateTrainingUnitTotalTrainingFinishedGameTimeSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(core.CreateCollector(CoreMatcher.TrainingUnit))
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Trainings);

    protected override void ExecuteOnce()
    {
        if (!meta.HasUnitTrainingQueue)
            return;

        var end = meta.UnitTrainingQueue.ProductionStartGameTime;
        foreach (var entry in queue)
        {
            // The end carries over to the next entry: from second 100, 2 units of 30 seconds end
            // at 160, and 1 unit of 60 behind them at 220.
            end = end.AddSeconds(entry.TrainingUnit.TrainingDurationPerUnit * entry.TrainingUnit.Amount);
            entry.ReplaceTrainingUnitTotalTrainingFinishedGameTime(end);
        }
    }
}
