/*
 * Manages the training queue and the count of trained units. The queue is the group of training
 * entries, whose index gives their place, while one Meta timer runs for the front entry. Finished
 * units are added to their shop item and sent on as a command that creates their instances. The
 * service also answers questions about storage and queue limits, but it doesn't enforce them when
 * units are added; that is up to the caller.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IUnitTrainingService
{
    /// <summary>Adds a unit to the training queue and returns its entry there.</summary>
    CoreEntity CreateTrainingUnitOrUpdateTrainingUnitAmount(
        MetaContext metaContext,
        CoreContext coreContext,
        TemplateId unitTemplateId,
        SubUnitTypes subUnitType,
        GameTime startTrainingGameTime,
        int amount,
        int supplyRating
    );

    /// <summary>Adds a trained unit and returns its item in the unit shop.</summary>
    MetaEntity CreateOrUpdateTrainedUnit(
        MetaContext metaContext,
        CommandContext commandContext,
        TemplateId unitTemplateId,
        SubUnitTypes subUnitType,
        int amount,
        int supplyRating
    );

    bool DoesUnitFitInStorage(CoreContext coreContext, MetaContext metaContext, TemplateId unitTemplateId);
    void ReorderTrainingEntitiesIndices(IGroup<CoreEntity> trainingUnitsGroup);
    CoreEntity? TryGetNextTrainingEntityInQueue(CoreContext coreContext);
    int GetUnitSupplyRatingOfArmyCamp(MetaContext metaContext, CoreContext coreContext, CoreEntity armyCampEntity);
    bool IsUnitTrainingQueueFull(CoreContext coreContext, MetaContext metaContext);
}

public sealed class UnitTrainingService(CoreContext core) : IUnitTrainingService
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Trainings);

    public CoreEntity CreateTrainingUnitOrUpdateTrainingUnitAmount(
        MetaContext metaContext,
        CoreContext coreContext,
        TemplateId unitTemplateId,
        SubUnitTypes subUnitType,
        GameTime startTrainingGameTime,
        int amount,
        int supplyRating
    )
    {
        // Only the last entry can grow, which keeps the order of the queue. With A, B queued,
        // another B enlarges the second entry, but another A becomes a third.
        if (queue.LastOrDefault() is { } last && last.TrainingUnit.UnitTemplateId == unitTemplateId)
        {
            // A running timer isn't touched, and the start time passed in goes unused.
            last.ChangeTraining(amount: last.TrainingUnit.Amount + amount);
            return last;
        }

        var unit = metaContext.Balance.GetUnit(unitTemplateId);
        var seconds = unit.trainingConfig.trainingTimeSeconds;
        var entry = coreContext.CreateEntity();
        // The count is read before the entry joins the group, so it equals the new zero-based
        // index: 0 in an empty queue, 2 behind two others.
        entry.AddTrainingUnit(unitTemplateId, amount, seconds, subUnitType, supplyRating, queue.count);
        entry.AddLevel(unit.upgradeConfig.level);
        // The village must exist here; EnqueueUnitTrainingSystem checks that before it calls.
        entry.AddDependency(coreContext.VillageEntity!.id);
        // An entry further back gets its timer when it reaches the front.
        if (entry.TrainingUnit.Index == 0)
            metaContext.StartTraining(entry, startTrainingGameTime);
        return entry;
    }

    public MetaEntity CreateOrUpdateTrainedUnit(
        MetaContext metaContext,
        CommandContext commandContext,
        TemplateId unitTemplateId,
        SubUnitTypes subUnitType,
        int amount,
        int supplyRating
    )
    {
        var item = metaContext.GetEntityWithUnitShopItem(subUnitType);
        // An item has no TrainedUnit until its first unit is done, so counting starts at 0. With 4
        // units before and 3 new ones, the item then holds 7.
        var before = item.HasTrainedUnit ? item.TrainedUnit.Amount : 0;
        item.ReplaceTrainedUnit(unitTemplateId, before + amount, subUnitType, supplyRating);
        // The instances aren't created here: CreateTrainedUnitInstanceSystem does it when it
        // handles this command.
        commandContext.CreateEntity().AddCreateTrainedUnitInstanceCommand(unitTemplateId, amount);
        return item;
    }

    /// <summary>
    /// Missing totals count as 0, so until MaxUnitStorage is set the unit is measured against no
    /// room at all.
    /// </summary>
    public bool DoesUnitFitInStorage(CoreContext coreContext, MetaContext metaContext, TemplateId unitTemplateId) =>
        UnitRules.FitsStorage(
            metaContext.Balance.GetUnit(unitTemplateId),
            amount: 1,
            metaContext.HasCurrentUnitStorage ? metaContext.CurrentUnitStorage.Value : 0,
            coreContext.HasMaxUnitStorage ? coreContext.MaxUnitStorage.Value : 0
        );

    /// <summary>
    /// Numbers the entries from 0 in the group's order. Call it after the leaving entry is marked
    /// with IsDestroy, which takes it out of the group: indices 1 and 2 then become 0 and 1.
    /// </summary>
    public void ReorderTrainingEntitiesIndices(IGroup<CoreEntity> trainingUnitsGroup)
    {
        var index = 0;
        foreach (var entry in trainingUnitsGroup)
            entry.ChangeTraining(index: index++);
    }

    /// <summary>
    /// The front entry is the one in training, so the next is at position 1; null with fewer than
    /// two entries.
    /// </summary>
    public CoreEntity? TryGetNextTrainingEntityInQueue(CoreContext coreContext) => queue.ElementAtOrDefault(1);

    public int GetUnitSupplyRatingOfArmyCamp(
        MetaContext metaContext,
        CoreContext coreContext,
        CoreEntity armyCampEntity
    ) => coreContext.GetEntitiesWithStationedInArmyCamp(armyCampEntity.id).Sum(unit => unit.UnitSupplyRating.Value);

    /// <summary>
    /// The limit counts entries, not units: 20 units of one kind in one entry take one place.
    /// </summary>
    public bool IsUnitTrainingQueueFull(CoreContext coreContext, MetaContext metaContext) =>
        queue.count >= metaContext.Balance.GetRaid().maxUnitTrainingQueue;
}

public interface ITrainedUnitSpawnService
{
    /// <summary>
    /// Whether a unit that appears in a camp has just been trained. Off while a loaded village fills its camps.
    /// </summary>
    bool InitialUnitSpawn { get; set; }
}

public sealed class TrainedUnitSpawnService : ITrainedUnitSpawnService
{
    /// <summary>
    /// False until it is set. CreateTrainedUnitInstanceSystem reads it for the units it creates, so
    /// code that loads a village and code that trains units must share the same instance.
    /// </summary>
    public bool InitialUnitSpawn { get; set; }
}
