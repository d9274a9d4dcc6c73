using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

public interface IRaidService
{
    int DetermineStarsEarned(CoreContext coreContext, float destructionRatio);
    bool AllUnitsDeployed();
    bool AllUnitsDead();
    bool AllUnitsDeployedAndDead();
}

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

public interface IUnitUpgradeService
{
    /// <summary>Starts the upgrade of a kind of unit; null when the queue is full.</summary>
    CoreEntity? CreateUnitUpgrade(
        MetaContext metaContext,
        CoreContext coreContext,
        TemplateId unitTemplateId,
        GameTime startTrainingGameTime,
        SubUnitTypes subUnitType
    );

    void FinishUnitUpgrade(
        MetaContext metaContext,
        CoreContext coreContext,
        TemplateId unitUpgradeCurrentUnitTemplateId,
        SubUnitTypes unitUpgradeSubUnitType
    );

    void ReorderUnitUpgradeEntitiesIndices(IGroup<CoreEntity> unitUpgradesGroup);
}

public interface ITrainedUnitSpawnService
{
    /// <summary>
    /// Whether a unit that appears in a camp has just been trained. Off while a loaded village fills its camps.
    /// </summary>
    bool InitialUnitSpawn { get; set; }
}
