/*
 * Collects events of a night or raid as record entities in the statistics context and folds them
 * into one result. Most Record methods add a fresh entity through CreateRecord; the Create methods
 * later find the records by matcher and combine them with the present state of the core context.
 * They must therefore run while both still exist, since records are marked to go when the next day
 * or night starts. A lost night adds the main building and its occupants to the losses.
 */
namespace Wrenfield.Dunmarrow.DMShared;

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

    /// <summary>
    /// Kept as a record type of its own. GetBuildingsDestroyed does not read it, but takes the main
    /// building from the core context when the night is lost.
    /// </summary>
    public void RecordMainBuildingDestroyed(BuildingId buildingId, TemplateId templateId) =>
        CreateRecord().AddMainBuildingDestroyed(buildingId, templateId);

    public void RecordDiscoveredUnit(TemplateId templateId) => CreateRecord().AddDiscoveredUnit(templateId);

    public void RecordUsedConsumable(ConsumableClass consumableType) =>
        CreateRecord().AddUsedConsumableDuringNight(consumableType);

    public void RecordBoughtConsumableDuringNight(ConsumableClass consumableType, Costs costs) =>
        CreateRecord().AddBoughtConsumableDuringNight(consumableType, costs);

    /// <summary>
    /// There is one start tick at a time: an existing entity is reused and its value replaced, so a
    /// second call moves the start instead of adding a record.
    /// </summary>
    public void RecordStartNightTick(long tick) =>
        (statistics.NightStartTicksEntity ?? CreateRecord()).ReplaceNightStartTicks(tick);

    public void RecordSwapSurvivor() => CreateRecord().IsUserSurvivorSwap = true;

    public void CreateNightResult(bool won, NightId nightId, bool isChallengeNight)
    {
        // Ids and templates go into the result as separate arrays. Both come from one ordered
        // dictionary, so the entries at the same index belong together.
        var lostSurvivors = GetLostSurvivors(won);
        var lostBuildings = GetBuildingsDestroyed(won);
        // No count entity means that nothing was killed, which gives 0.
        var killed = statistics.KilledUnitCountEntity?.KilledUnitCount.Value ?? 0;
        // The order of the arguments matters: FetchExperience fills playerExperience through its
        // out parameter, and C# evaluates arguments from left to right, so it has to stand before
        // the argument that passes playerExperience on.
        CreateRecord()
            .AddNightResult(
                won,
                [.. lostSurvivors.Keys],
                [.. lostSurvivors.Values],
                [.. lostBuildings.Keys],
                [.. lostBuildings.Values],
                FetchDiscoveredUnitIds(),
                [.. Records(StatisticsMatcher.SpawnedUnitTemplate).Select(record => record.SpawnedUnitTemplate.Value)],
                FetchExperience(out var playerExperience),
                FetchSurvivors(lostSurvivors),
                FetchUsedConsumables(),
                playerExperience,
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

    /// <summary>
    /// Uses the killed survivors only, without the occupants of the main building that a lost night
    /// adds. An earlier raid result is replaced.
    /// </summary>
    public void CreateRaidResult(bool successful, long raidDurationTicks)
    {
        var killed = GetKilledSurvivors();
        statistics.ReplaceRaidResult(
            new()
            {
                successful = successful,
                killedSurvivorIds = [.. killed.Keys],
                killedSurvivors = [.. killed.Values],
                lostUnits = [],
                spawnedUnits = FetchSpawnedUnits(),
                damagedOrDestroyedBuildings = FetchDamagedOrDestroyedBuildings(),
                raidDurationTicks = raidDurationTicks,
            }
        );
        // The raid result is not made by CreateRecord, so its marks are set by hand: it goes at
        // the start of a day or of combat.
        statistics.RaidResultEntity!.IsDestroyOnStartDay = true;
        statistics.RaidResultEntity.IsDestroyOnStartCombat = true;
    }

    /// <summary>
    /// The survivors who were killed. When the night is lost, those in the main building are lost with it.
    /// </summary>
    public OrderedDictionary<SurvivorId, TemplateId> GetLostSurvivors(bool won)
    {
        var lost = GetKilledSurvivors();
        // After a win, or when no main building is found, the knocked-out survivors are the whole
        // answer.
        if (won || core.FindMainBuilding() is not { } fallen)
            return lost;

        foreach (var spot in core.SpotsOf(fallen))
        {
            // Empty spots are skipped. TryAdd leaves a survivor who was already knocked out with
            // the template that was recorded then.
            if (core.OccupantOf(spot) is { } survivor)
                lost.TryAdd(survivor.Survivor.SurvivorId, survivors.GetSurvivorTemplateId(survivor, meta));
        }

        return lost;
    }

    /// <summary>
    /// Killed means knocked out here: the SurvivorKnockedout records are read, not those of
    /// SurvivorDied. If a survivor has several records, the first one read counts.
    /// </summary>
    public OrderedDictionary<SurvivorId, TemplateId> GetKilledSurvivors()
    {
        var killed = new OrderedDictionary<SurvivorId, TemplateId>();
        foreach (var record in Records(StatisticsMatcher.SurvivorKnockedout))
            killed.TryAdd(record.SurvivorKnockedout.SurvivorId, record.SurvivorKnockedout.TemplateId);
        return killed;
    }

    /// <summary>
    /// Gives each building once, in the order its records are read. After a defeat the main
    /// building comes last, as RecordBuildingDestroyedSystem leaves it out of these records.
    /// </summary>
    public OrderedDictionary<BuildingId, TemplateId> GetBuildingsDestroyed(bool won)
    {
        var destroyed = new OrderedDictionary<BuildingId, TemplateId>();
        foreach (var record in Records(StatisticsMatcher.BuildingDestroyed))
            destroyed.TryAdd(record.BuildingDestroyed.Value, record.BuildingDestroyed.TemplateId);
        if (!won && core.FindMainBuilding() is { } fallen)
            destroyed.TryAdd(fallen.BuildingTemplate.BuildingId, fallen.BuildingTemplate.TemplateId);
        return destroyed;
    }

    /// <summary>
    /// One entry per record, so a unit recorded twice appears twice.
    /// </summary>
    public TemplateId[] FetchDiscoveredUnitIds() =>
        [.. Records(StatisticsMatcher.DiscoveredUnit).Select(record => record.DiscoveredUnit.Value)];

    /// <summary>
    /// Each use is one record, and equal types are counted. Records of types A, A and B give A = 2
    /// and B = 1; a type that was not used is missing rather than 0.
    /// </summary>
    public Dictionary<ConsumableClass, int> FetchUsedConsumables() =>
        Records(StatisticsMatcher.UsedConsumableDuringNight)
            .CountBy(record => record.UsedConsumableDuringNight.Type)
            .ToDictionary();

    /// <summary>What each survivor has earned. The player earns for every kill, whoever made it.</summary>
    public Dictionary<SurvivorId, float> FetchExperience(out float playerExperience)
    {
        // The player's sum is taken separately from the loop below, which skips targets that are
        // gone or are not survivors. Summing the dictionary would lose their share.
        playerExperience = statistics.SumNightExperience();
        var experience = new Dictionary<SurvivorId, float>();
        foreach (var record in Records(StatisticsMatcher.NightExperience))
        {
            // The value is assigned, not added: with several records for one survivor, the last
            // one read stays.
            if (core.TryGetEntityWithId(record.NightExperience.TargetId) is { HasSurvivor: true } survivor)
                experience[survivor.Survivor.SurvivorId] = record.NightExperience.Value;
        }

        return experience;
    }

    /// <summary>Where those who are left stand at the end.</summary>
    public Dictionary<SurvivorId, SurvivorSpotId> FetchSurvivors(OrderedDictionary<SurvivorId, TemplateId> lost)
    {
        var positions = new Dictionary<SurvivorId, SurvivorSpotId>();
        foreach (var survivor in core.GetGroup(CoreMatcher.Survivor))
        {
            var id = survivor.Survivor.SurvivorId;
            // A survivor is left out when knocked out, when in the given losses, or when standing
            // in no spot. The second test matters after a defeat, when occupants of the main
            // building count as lost without being knocked out.
            if (!survivor.IsKnockedout && !lost.ContainsKey(id) && core.SpotOf(survivor) is { } spot)
                positions[id] = spot.SurvivorSpot.SpotId;
        }

        return positions;
    }

    public Dictionary<SubUnitTypes, SpawnedUnit> FetchSpawnedUnits()
    {
        var spawned = new Dictionary<SubUnitTypes, SpawnedUnit>();
        foreach (var kind in core.GetGroup(CoreMatcher.SpawnableUnit))
        {
            // What was spawned is the difference between the count at the start and the count now:
            // 10 available and 7 left gives 3. Kinds with no difference are left out.
            // CreateSpawnableUnit sets both counts to the same number, so a fresh kind starts at
            // 0.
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
    public Dictionary<BuildingId, float> FetchDamagedOrDestroyedBuildings()
    {
        var damaged = new Dictionary<BuildingId, float>();
        foreach (var building in core.GetGroup(CoreMatcher.BuildingTemplate))
        {
            var template = building.BuildingTemplate;
            // Buildings that do not count towards the raid reward are skipped, whatever their
            // state.
            if (!meta.Balance.GetBuilding(template.TemplateId).meta.isPartOfRaidReward)
                continue;

            // Ruins and dead buildings are entered as 0 without reading their health. Others are
            // entered only when below their maximum: 40 of 100 is stored as 40, not as a share,
            // and 100 of 100 is left out.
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

    /// <summary>
    /// Both marks are set, so whichever starts first, a day or a night, clears the record and keeps
    /// it out of the next result.
    /// </summary>
    StatisticsEntity CreateRecord()
    {
        var record = statistics.CreateEntity();
        record.IsDestroyOnStartDay = true;
        record.IsDestroyOnStartNight = true;
        return record;
    }

    IGroup<StatisticsEntity> Records(IMatcher<StatisticsEntity> kind) => statistics.GetGroup(kind);

    /// <summary>
    /// An account that is not found gives an empty template, so the event is still recorded with
    /// its survivor id.
    /// </summary>
    TemplateId GetTemplate(MetaEntityId account) =>
        meta.TryGetEntityWithId(account) is { } survivor
            ? survivors.GetSurvivorTemplateId(survivor, meta)
            : TemplateId.Empty;

    /// <summary>
    /// The cast comes before the division, or whole numbers would give 0 for anything below the
    /// full amount. 300 of 600 gives 0.5, and 700 of 600 is held at 1. A whole of 0 or less gives
    /// 0, which covers a night that ends in the tick it started.
    /// </summary>
    static float Share(long part, long whole) => whole > 0 ? Maths.Clamp01((float)part / whole) : 0;
}
