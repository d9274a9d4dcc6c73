namespace Wrenfield.Dunmarrow.DMShared;

public interface IBuildCostService
{
    Costs GetCostsForBuildingAndSurvivor(
        MetaContext metaContext,
        TemplateId buildingTemplateId,
        CoreEntity survivorEntity
    );

    Costs GetCostsForRuinAndSurvivor(MetaContext metaContext, TemplateId buildingTemplateId, CoreEntity survivorEntity);
    Costs GetCostsForRuinWithoutSurvivor(MetaContext metaContext, TemplateId buildingTemplateId);
    Costs GetCostsForBuildingWithoutSurvivor(MetaContext metaContext, TemplateId buildingTemplateId);
}

public interface IBuildTimeService
{
    /// <summary>
    /// The job on a building: its construction, else its upgrade, else its gathering; all zero when nothing runs.
    /// </summary>
    BuildingProcessInfo GetProcessInfo(CoreEntity entity);

    BuildDurationResult GetBuildTimeForBuildingAndSurvivor(
        CoreContext coreContext,
        MetaContext metaContext,
        TemplateId buildingTemplateId,
        CoreEntity survivorEntity
    );

    BuildDurationResult GetRepairTimeForBuildingAndSurvivor(
        MetaContext metaContext,
        TemplateId buildingTemplateId,
        CoreEntity survivorEntity
    );

    GameTime GetRemainingGameTime(GameTime currentGameTime, GameTime endGameTime);
    int GetRemainingTimeSeconds(GameTime currentGameTime, GameTime endGameTime);
}

public interface IBuildingIndexService
{
    /// <summary>Takes the next free building id.</summary>
    BuildingId RequestUniqueBuildingId(CoreContext coreContext);

    /// <summary>Shows the next free building id without taking it.</summary>
    BuildingId GetNextUniqueBuildingId(CoreContext coreContext);
}

public readonly record struct BuildingProcessInfo(
    BuildingId buildingId,
    TemplateId buildingTemplateId,
    GameTime startTime,
    GameTime endTime,
    bool isFinished
);
