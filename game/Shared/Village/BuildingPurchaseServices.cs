/*
 * Works out prices and durations from a template and a builder, and hands out building ids. The
 * classes hold no state: template values come from the MetaContext, the builder's figures from
 * Builders, and the arithmetic is left to BuildRules and RuinRules. The one thing written is the
 * building index in the core context. BuildingPurchaseServices takes the survivor as an entity,
 * while StatCalculationService takes an id and looks the survivor up.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Prices, durations and ids of buildings, as they come out with a given builder.</summary>
public sealed class BuildingPurchaseServices : IBuildCostService, IBuildTimeService, IBuildingIndexService
{
    public Costs GetCostsForBuildingAndSurvivor(
        MetaContext metaContext,
        TemplateId buildingTemplateId,
        CoreEntity survivorEntity
    ) =>
        BuildRules.GetPrice(
            metaContext.GetBuilding(buildingTemplateId),
            Builders.GetResourceEfficiency(survivorEntity)
        );

    public Costs GetCostsForRuinAndSurvivor(
        MetaContext metaContext,
        TemplateId buildingTemplateId,
        CoreEntity survivorEntity
    ) =>
        BuildRules.GetRepairPrice(
            metaContext.GetBuilding(buildingTemplateId),
            Builders.GetResourceEfficiency(survivorEntity)
        );

    /// <summary>
    /// Passes no efficiency to the rule, so no builder enters the price.
    /// </summary>
    public Costs GetCostsForRuinWithoutSurvivor(MetaContext metaContext, TemplateId buildingTemplateId) =>
        BuildRules.GetRepairPrice(metaContext.GetBuilding(buildingTemplateId));

    public Costs GetCostsForBuildingWithoutSurvivor(MetaContext metaContext, TemplateId buildingTemplateId) =>
        BuildRules.GetPrice(metaContext.GetBuilding(buildingTemplateId));

    /// <summary>
    /// Reports the first job found, in the order construction, upgrade, gathering. A repair shows
    /// up as a construction because it uses the same component. A building without any of these
    /// jobs gives the default value, which callers have to expect.
    /// </summary>
    public BuildingProcessInfo GetProcessInfo(CoreEntity entity)
    {
        if (entity.HasConstruction)
            return Info(
                entity.Construction.BuildStartTime,
                entity.Construction.BuildEndTime,
                entity.IsConstructionFinished
            );
        if (entity.HasUpgrade)
            return Info(entity.Upgrade.StartUpgrade, entity.Upgrade.EndUpgrade, entity.IsUpgradeFinished);
        if (entity.HasBeingGathered)
            return Info(entity.BeingGathered.StartTime, entity.BeingGathered.EndTime, entity.IsGatherResourceFinished);
        return default;

        // Reads the id and template from the entity, so a building with a job must also have a
        // BuildingTemplate.
        BuildingProcessInfo Info(GameTime start, GameTime end, bool isFinished) =>
            new(entity.BuildingTemplate.BuildingId, entity.BuildingTemplate.TemplateId, start, end, isFinished);
    }

    public BuildDurationResult GetBuildTimeForBuildingAndSurvivor(
        CoreContext coreContext,
        MetaContext metaContext,
        TemplateId buildingTemplateId,
        CoreEntity survivorEntity
    )
    {
        var template = metaContext.GetBuilding(buildingTemplateId).meta;
        // A template that finishes at the end of the day has its own buildDurationSeconds ignored.
        // The builder's speed is applied in both cases.
        return template.endOfDayFinish
            ? CalculateDurationUntilEndOfDay(coreContext, survivorEntity)
            : CalculateDuration(survivorEntity, template.buildDurationSeconds);
    }

    /// <summary>
    /// Has no case for the end of the day: the template and the builder's speed alone go into the
    /// rule.
    /// </summary>
    public BuildDurationResult GetRepairTimeForBuildingAndSurvivor(
        MetaContext metaContext,
        TemplateId buildingTemplateId,
        CoreEntity survivorEntity
    ) => RuinRules.GetRepairDuration(metaContext.GetBuilding(buildingTemplateId), Builders.GetSpeed(survivorEntity));

    /// <summary>
    /// The seconds left in the day are only the base. They pass through the builder's speed like
    /// any other duration.
    /// </summary>
    public BuildDurationResult CalculateDurationUntilEndOfDay(CoreContext coreContext, CoreEntity survivorEntity) =>
        CalculateDuration(
            survivorEntity,
            BuildRules.GetSecondsUntilEndOfDay(coreContext.GameTime.Value, coreContext.MaxGameTime.Value)
        );

    public BuildDurationResult CalculateDuration(CoreEntity survivorEntity, int duration) =>
        BuildRules.GetConstructionDuration(duration, Builders.GetSpeed(survivorEntity));

    public GameTime GetRemainingGameTime(GameTime currentGameTime, GameTime endGameTime) =>
        new(GetRemainingTimeSeconds(currentGameTime, endGameTime));

    public int GetRemainingTimeSeconds(GameTime currentGameTime, GameTime endGameTime) =>
        BuildRules.GetRemainingSeconds(currentGameTime, endGameTime);

    /// <summary>
    /// With the index at 7 this returns id 7 and leaves the index at 8. Call it once for each
    /// building and keep the result.
    /// </summary>
    public BuildingId RequestUniqueBuildingId(CoreContext coreContext)
    {
        var id = GetNextUniqueBuildingId(coreContext);
        coreContext.ReplaceBuildingIndex(id.value + 1);
        return id;
    }

    /// <summary>
    /// Only looks at the index, so two calls without a request between them give the same id.
    /// </summary>
    public BuildingId GetNextUniqueBuildingId(CoreContext coreContext) => new(coreContext.BuildingIndex.Value);
}

/// <summary>Costs and time of a job with a certain survivor. An empty id means nobody.</summary>
public interface IStatCalculationService
{
    Costs CalculateBuildCosts(CoreContext coreContext, Costs buildCosts, SurvivorId assignedSurvivorId);
    int CalculateBuildDuration(CoreContext coreContext, int buildDurationSeconds, SurvivorId survivorId);
}

/// <summary>Price and duration of an upgrade. Without a builder they stay as they are.</summary>
public sealed class StatCalculationService : IStatCalculationService
{
    /// <summary>
    /// The result of the lookup goes straight on, so the case of nobody is settled in Builders and
    /// BuildRules.
    /// </summary>
    public Costs CalculateBuildCosts(CoreContext coreContext, Costs buildCosts, SurvivorId assignedSurvivorId) =>
        BuildRules.WithBuilder(
            buildCosts,
            Builders.GetResourceEfficiency(Builders.Find(coreContext, assignedSurvivorId))
        );

    /// <summary>
    /// Upgrades have a duration rule of their own, apart from the one that CalculateDuration uses
    /// for construction, so look at both when changing how speed counts.
    /// </summary>
    public int CalculateBuildDuration(CoreContext coreContext, int buildDurationSeconds, SurvivorId survivorId) =>
        BuildRules.GetUpgradeDuration(buildDurationSeconds, Builders.GetSpeed(Builders.Find(coreContext, survivorId)));
}
