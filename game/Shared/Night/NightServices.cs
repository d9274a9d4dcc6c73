using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Sets date and time of the village.</summary>
public interface IDayFactory
{
    void CreateDay(
        CoreContext coreContext,
        MetaContext metaContext,
        DayConfig dayConfig,
        IGameTimeService gameTimeService,
        IUtcTimeService utcTimeService
    );

    void StartDay(
        CoreContext coreContext,
        MetaContext metaContext,
        TemplateId dayWeatherTemplateId,
        TemplateId forecastWeatherTemplateId,
        int dayStartUtcSeconds,
        int gameTimeOffset,
        IGameTimeService gameTimeService,
        IUtcTimeService utcTimeService
    );

    void CreateDateWithoutDay(
        CoreContext coreContext,
        MetaContext metaContext,
        DayConfig dayConfig,
        IGameTimeService gameTimeService,
        IUtcTimeService utcTimeService
    );
}

public interface INightWavesFactory
{
    CoreEntity[] CreateNightWaves(
        CoreContext coreContext,
        MetaContext metaContext,
        NightId id,
        int difficultyIndex,
        bool isFirstNight,
        ILootDropService lootDropService
    );
}

/// <summary>Extra systems for special nights, such as the first ones.</summary>
public interface INightSystemsProvider
{
    Systems? CreateFor(NightComponent nightComponent);
    void TearDown(Systems? systems);
}

public interface INightModifierService
{
    void CreateOrUpdateUnitModifierEntity(
        CoreContext coreContext,
        CoreEntityId nightEntityId,
        float healthMultiplier,
        float damageMultiplier,
        float attackSpeedMultiplier,
        float experienceMultiplier
    );

    void CreateOrUpdateSurvivorModifierEntity(
        CoreContext coreContext,
        CoreEntityId nightEntityId,
        float damageMultiplier,
        float attackSpeedMultiplier
    );

    void CreateOrUpdateSpawnModifierEntity(
        CoreContext coreContext,
        CoreEntityId nightEntityId,
        float unitCountMultiplier
    );
}

public interface IUnitFactory
{
    /// <summary>Makes an enemy with its weapon.</summary>
    CoreEntity Create(SpawnInfo spawnInfo);

    /// <summary>Makes a unit that the player can send into a raid.</summary>
    CoreEntity CreateSpawnableUnit(
        MetaContext metaContext,
        SpawnableUnitInfo spawnableUnitInfo,
        CoreEntityId parentEntityId
    );

    /// <summary>
    /// Makes a trained unit that stands in an army camp; null when it has no picture for that.
    /// </summary>
    CoreEntity? CreateTrainedUnitInstance(
        SpawnInfo spawnInfo,
        CoreEntityId correspondingArmyCampEntityId,
        bool initialUnitSpawn
    );

    CoreEntity? CreateSubVillageUnitInstance(SpawnInfo spawnInfo);
}

public interface IUnitSpawnService
{
    int GetUnitsToSpawnCount(CoreContext coreContext, UnitGroupData unitGroupData);
}

public interface IWeatherFactory
{
    CoreEntity Create(TemplateId weatherTemplateId, CoreContext coreContext, MetaContext metaContext);
}

public interface IWeatherService
{
    void UpdateDayWeather(
        IWeatherFactory weatherFactory,
        CoreContext coreContext,
        MetaContext metaContext,
        DayConfig dayConfig
    );
}

public interface IDefeatService
{
    Costs GetNightRetryCosts(int nightRetryCount, NightRestartBalanceValues nightRestartBalanceValues);
}

/// <summary>Enemies carry the night's rewards; the dead drop them.</summary>
public interface ILootDropService
{
    void DropLoot(CoreEntity lootDropEntity, CoreEntity unitEntity, IBalanceValuesProvider balanceValuesProvider);
    void Collect(CoreContext coreContext, CoreEntity lootDropEntity, IBalanceValuesProvider balanceValuesProvider);

    /// <summary>How many pieces of loot each carrier gets.</summary>
    int[] GetLootDistribution(int totalLootCount, int distributeToCount);
}

/// <summary>Moves a free survivor to a spot that is attacked.</summary>
public interface IAutoDefendAIService
{
    /// <summary>
    /// Moves a free survivor to a spot that is attacked. Returns false when whoever stands there already shoots.
    /// </summary>
    bool TryMoveSurvivorToAttackedSpot(CoreEntity attackedSurvivorSpot);

    /// <summary>Returns true when there was a free survivor, even if the move was refused.</summary>
    bool FindClosestFreeSurvivorAndTryMove(CoreEntity spotEntity, CoreEntityId closestPossibleUnit);
}

/// <summary>Notes what happens in a night or raid and sums it up at the end.</summary>
public interface IStatisticsService
{
    void RecordSurvivorDied(MetaContext metaContext, MetaEntityId playerTemplate, SurvivorId survivorId);
    void RecordSurvivorKnockedOut(MetaContext metaContext, MetaEntityId playerTemplate, SurvivorId survivorId);
    void RecordBuildingDestroyed(BuildingId buildingId, TemplateId templateId);
    void RecordMainBuildingDestroyed(BuildingId buildingId, TemplateId templateId);
    void RecordDiscoveredUnit(TemplateId templateId);
    void RecordUsedConsumable(ConsumableClass consumableType);
    void RecordBoughtConsumableDuringNight(ConsumableClass consumableType, Costs costs);
    void RecordStartNightTick(long tick);
    void RecordSwapSurvivor();
    void CreateNightResult(bool won, NightId nightId, bool isChallengeNight);
    void CreateRaidResult(bool successful, long raidDurationTicks);
}

public partial record struct SpawnableUnitInfo
{
    public TemplateId UnitToSpawn;
    public SubUnitTypes SubUnitType;
    public int AvailableCount;
}
