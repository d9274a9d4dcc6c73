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
    /// <summary>Returns the entry of the queue.</summary>
    CoreEntity CreateTrainingUnitOrUpdateTrainingUnitAmount(
        MetaContext metaContext,
        CoreContext coreContext,
        TemplateId unitTemplateId,
        SubUnitTypes subUnitType,
        GameTime startTrainingGameTime,
        int amount,
        int supplyRating
    );

    /// <summary>Returns the item of the unit shop.</summary>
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
    /// <summary>Nothing when the queue is full.</summary>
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
    /// <summary>Off while a loaded village fills its camps, on for the units that are trained after that.</summary>
    bool InitialUnitSpawn { get; set; }
}
