namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The village's own time and the price of skipping it.</summary>
public interface IGameTimeService
{
    Costs GetCostsForTimeSkipTo(GameTime currentGameTime, GameTime targetGameTime, MetaContext metaContext);
    Costs GetCostsForTimeSkipAmount(long seconds, MetaContext metaContext);
    int GetAdTimeSkipAmount(MetaContext metaContext);
    TimeSkipBehaviours GetTimeSkipBehaviour(MetaContext metaContext);
    int CalculateGameTimeSeconds(CoreContext coreContext, MetaContext metaContext, IUtcTimeService utcTimeService);
    GameTime GetMaxGameTime(CoreContext coreContext, MetaContext metaContext);

    /// <summary>The time that is left of the day, as 01:25.</summary>
    string CalculateDisplayTimeString(long currentSeconds, long maxGameTime);
}

public interface ISeasonService
{
    void ChangeSeason(
        CoreContext coreContext,
        MetaContext metaContext,
        TemplateId seasonTemplateId,
        CoreEntityId villageEntityId
    );

    void RemoveSeason(CoreContext coreContext);
}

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

/// <summary>Changes a building in place; each method returns that building.</summary>
public interface IBuildingModificationService
{
    CoreEntity AddUpgrade(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntity buildingEntity,
        SurvivorId assignedSurvivorId,
        float experienceGain,
        long buildDurationSeconds,
        IAssignSurvivorService assignSurvivorService
    );

    CoreEntity RemoveUpgrade(CoreContext coreContext, MetaContext metaContext, CoreEntity buildingEntity);

    /// <summary>Swaps the template, such as for the next level, and heals the building.</summary>
    CoreEntity ChangeBuilding(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntity buildingEntity,
        TemplateId newBuildingTemplateId,
        IPhysicsService physicsService,
        ICostFieldCostsService costFieldCostsService,
        IBonusesService bonusesService
    );
}

/// <summary>Makes a building from its saved record, in whatever state that is.</summary>
public interface IBuildingFactory
{
    CoreEntity Create(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        BuildingId buildingId,
        BuildingConfig buildingConfig,
        IBonusesService bonusesService
    );

    /// <summary>For a lost village: a ruin, or nothing when it can't be repaired.</summary>
    CoreEntity? CreatePerished(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        BuildingId buildingId,
        BuildingConfig buildingConfig,
        IBonusesService bonusesService
    );
}

/// <summary>One aspect of a building, such as its spots, construction or ruin. The factory asks each in turn.</summary>
public interface IBuildingFactoryModule
{
    bool Condition(BuildingConfig buildingConfig);

    void Build(in BuildingOrder order);
}

/// <summary>A building and its ruin are two entities with one building id. Nothing paid or grown is lost between them.</summary>
public interface IRuinService
{
    /// <summary>Leaves the ruin of a building that is about to be destroyed, and returns it.</summary>
    CoreEntity Collapse(CoreEntity building);

    /// <summary>Puts a whole building in the place of every ruin.</summary>
    void RebuildAll();
}

/// <summary>Makes the building that the player carries around before it is bought.</summary>
public interface IBuildingPrototypeFactory<TEntity, TContext>
{
    TEntity Create(TContext context, TemplateId buildingTemplateId, Vector2 position);
}

/// <summary>Shares free storage between harvested buildings; only the client asks.</summary>
public interface IHarvestService
{
    /// <summary>Drains the fullest first. The list then holds what is left.</summary>
    Dictionary<BuildingId, Income> HarvestEqually(
        List<(BuildingId Id, Income Income)> storedIncomes,
        Income availableStorage
    );

    Dictionary<BuildingId, Income> HarvestFull(List<(BuildingId Id, Income Income)> storedIncomes);
}

public interface IRequirementService
{
    bool ValidateRequirement(MetaContext metaContext, CoreContext coreContext, Requirement requirement);
}

public readonly record struct BuildingProcessInfo(
    BuildingId buildingId,
    TemplateId buildingTemplateId,
    GameTime startTime,
    GameTime endTime,
    bool isFinished
);
