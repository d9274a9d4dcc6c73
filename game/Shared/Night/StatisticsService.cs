using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

public sealed class StatisticsService(
    StatisticsContext statistics,
    CoreContext core,
    MetaContext meta,
    ISurvivorService survivors
) : IStatisticsService
{
    public void RecordSurvivorDied(MetaContext metaContext, MetaEntityId playerTemplate, SurvivorId survivorId) =>
        CreateRecord().AddSurvivorDied(survivorId, GetTemplate(playerTemplate));

    public void RecordSurvivorKnockedOut(MetaContext metaContext, MetaEntityId playerTemplate, SurvivorId survivorId) =>
        CreateRecord().AddSurvivorKnockedout(survivorId, GetTemplate(playerTemplate));

    public void RecordBuildingDestroyed(BuildingId buildingId, TemplateId templateId) =>
        CreateRecord().AddBuildingDestroyed(buildingId, templateId);

    public void RecordMainBuildingDestroyed(BuildingId buildingId, TemplateId templateId) =>
        CreateRecord().AddMainBuildingDestroyed(buildingId, templateId);

    public void RecordDiscoveredUnit(TemplateId templateId) => CreateRecord().AddDiscoveredUnit(templateId);

    public void RecordUsedConsumable(ConsumableClass consumableType) =>
        CreateRecord().AddUsedConsumableDuringNight(consumableType);

    public void RecordBoughtConsumableDuringNight(ConsumableClass consumableType, Costs costs) =>
        CreateRecord().AddBoughtConsumableDuringNight(consumableType, costs);

    public void RecordStartNightTick(long tick) =>
        (statistics.NightStartTicksEntity ?? CreateRecord()).ReplaceNightStartTicks(tick);

    public void RecordSwapSurvivor() => CreateRecord().IsUserSurvivorSwap = true;

    public void CreateNightResult(bool won, NightId nightId, bool isChallengeNight)
    {
        // The main building takes everybody in it along.
        var fallenMain = won ? null : core.FindMainBuilding();
        var lostSurvivors = GetLostSurvivors(fallenMain);
        var lostBuildings = GetLostBuildings(fallenMain);
        var killed = statistics.KilledUnitCountEntity?.KilledUnitCount.Value ?? 0;
        CreateRecord()
            .AddNightResult(
                won,
                [.. lostSurvivors.Keys],
                [.. lostSurvivors.Values],
                [.. lostBuildings.Keys],
                [.. lostBuildings.Values],
                [.. Records(StatisticsMatcher.DiscoveredUnit).Select(record => record.DiscoveredUnit.Value)],
                [.. Records(StatisticsMatcher.SpawnedUnitTemplate).Select(record => record.SpawnedUnitTemplate.Value)],
                GetSurvivorExperience(),
                GetPositions(lostSurvivors),
                Records(StatisticsMatcher.UsedConsumableDuringNight)
                    .CountBy(record => record.UsedConsumableDuringNight.Type)
                    .ToDictionary(),
                statistics.SumNightExperience(),
                killed,
                Share(killed, statistics.MaxEnemiesInNight.Value),
                core.IsAutoDefending(),
                statistics is { HasAutoPlayActiveTicks: true, HasNightStartTicks: true }
                    ? Share(
                        statistics.AutoPlayActiveTicks.Value,
                        core.Tick.CurrentTick - statistics.NightStartTicks.Value
                    )
                    : 0,
                Records(StatisticsMatcher.UserSurvivorSwap).count,
                statistics.PowerRatingStatistics.PowerRating,
                nightId,
                isChallengeNight
            );
    }

    public void CreateRaidResult(bool successful, long raidDurationTicks)
    {
        var killed = GetLostSurvivors(fallenMain: null);
        statistics.ReplaceRaidResult(
            new()
            {
                successful = successful,
                killedSurvivorIds = [.. killed.Keys],
                killedSurvivors = [.. killed.Values],
                lostUnits = [],
                spawnedUnits = GetSpawnedUnits(),
                damagedOrDestroyedBuildings = GetDamagedBuildings(),
                raidDurationTicks = raidDurationTicks,
            }
        );
        statistics.RaidResultEntity!.IsDestroyOnStartDay = true;
        statistics.RaidResultEntity.IsDestroyOnStartCombat = true;
    }

    StatisticsEntity CreateRecord()
    {
        var record = statistics.CreateEntity();
        record.IsDestroyOnStartDay = true;
        record.IsDestroyOnStartNight = true;
        return record;
    }

    IGroup<StatisticsEntity> Records(IMatcher<StatisticsEntity> kind) => statistics.GetGroup(kind);

    TemplateId GetTemplate(MetaEntityId account) =>
        meta.TryGetEntityWithId(account) is { } survivor
            ? survivors.GetSurvivorTemplateId(survivor, meta)
            : TemplateId.Empty;

    static float Share(long part, long whole) => whole > 0 ? Maths.Clamp01((float)part / whole) : 0;

    OrderedDictionary<SurvivorId, TemplateId> GetLostSurvivors(CoreEntity? fallenMain)
    {
        var lost = new OrderedDictionary<SurvivorId, TemplateId>();
        foreach (var record in Records(StatisticsMatcher.SurvivorKnockedout))
            lost.TryAdd(record.SurvivorKnockedout.SurvivorId, record.SurvivorKnockedout.TemplateId);
        if (fallenMain is null)
            return lost;

        foreach (var spot in core.SpotsOf(fallenMain))
        {
            if (core.OccupantOf(spot) is { } survivor)
                lost.TryAdd(survivor.Survivor.SurvivorId, survivors.GetSurvivorTemplateId(survivor, meta));
        }

        return lost;
    }

    OrderedDictionary<BuildingId, TemplateId> GetLostBuildings(CoreEntity? fallenMain)
    {
        var lost = new OrderedDictionary<BuildingId, TemplateId>();
        foreach (var record in Records(StatisticsMatcher.BuildingDestroyed))
            lost.TryAdd(record.BuildingDestroyed.Value, record.BuildingDestroyed.TemplateId);
        if (fallenMain is not null)
            lost.TryAdd(fallenMain.BuildingTemplate.BuildingId, fallenMain.BuildingTemplate.TemplateId);
        return lost;
    }

    Dictionary<SurvivorId, float> GetSurvivorExperience()
    {
        var experience = new Dictionary<SurvivorId, float>();
        foreach (var record in Records(StatisticsMatcher.NightExperience))
        {
            if (core.TryGetEntityWithId(record.NightExperience.TargetId) is { HasSurvivor: true } survivor)
                experience[survivor.Survivor.SurvivorId] = record.NightExperience.Value;
        }

        return experience;
    }

    Dictionary<SurvivorId, SurvivorSpotId> GetPositions(OrderedDictionary<SurvivorId, TemplateId> lost)
    {
        var positions = new Dictionary<SurvivorId, SurvivorSpotId>();
        foreach (var survivor in core.GetGroup(CoreMatcher.Survivor))
        {
            var id = survivor.Survivor.SurvivorId;
            if (!survivor.IsKnockedout && !lost.ContainsKey(id) && core.SpotOf(survivor) is { } spot)
                positions[id] = spot.SurvivorSpot.SpotId;
        }

        return positions;
    }

    Dictionary<SubUnitTypes, SpawnedUnit> GetSpawnedUnits()
    {
        var spawned = new Dictionary<SubUnitTypes, SpawnedUnit>();
        foreach (var kind in core.GetGroup(CoreMatcher.SpawnableUnit))
        {
            if (kind.AvailableCount.Value - kind.CurrentAvailableCount.Value is not 0 and var amount)
                spawned[kind.SpawnableUnit.SubUnitType] = new()
                {
                    templateId = kind.SpawnableUnit.UnitToSpawn,
                    spawnedAmount = amount,
                };
        }

        return spawned;
    }

    /// <summary>The health that is left of each building that holds loot and was hit.</summary>
    Dictionary<BuildingId, float> GetDamagedBuildings()
    {
        var damaged = new Dictionary<BuildingId, float>();
        foreach (var building in core.GetGroup(CoreMatcher.BuildingTemplate))
        {
            var template = building.BuildingTemplate;
            if (!meta.Balance.GetBuilding(template.TemplateId).meta.isPartOfRaidReward)
                continue;

            if (building is { IsRuin: true } or { IsBuilding: true, IsDead: true })
                damaged[template.BuildingId] = 0;
            else if (
                building is { IsBuilding: true, IsPlayerBuildingGroup: true, HasMaxHealth: true, IsDestroy: false }
                && building.Health.Value < building.MaxHealth.Value
            )
                damaged[template.BuildingId] = building.Health.Value;
        }

        return damaged;
    }
}

public static class NightLookups
{
    /// <summary>What all kills of this night are worth, whoever made them.</summary>
    public static float SumNightExperience(this StatisticsContext statistics)
    {
        var sum = 0f;
        foreach (var record in statistics.GetGroup(StatisticsMatcher.NightExperience))
            sum += record.NightExperience.Value;
        return sum;
    }

    /// <summary>The main building, standing or dead, but not its ruin.</summary>
    public static CoreEntity? FindMainBuilding(this CoreContext core) =>
        core.GetEntitiesWithBuildingAndBuildingClass(BuildingClass.MainBuilding).FirstOrDefault();
}
