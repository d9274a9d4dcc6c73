using System.Runtime.CompilerServices;

namespace Wrenfield.Dunmarrow.Diorama.Planner;

public enum MissionInfo
{
    None = 0,
    Available = 1,
    Started = 2,
    Completed = 3,
}

public enum BuildingState
{
    Construction = 0,
    Completed = 1,
    Upgrading = 2,
}

public readonly record struct MissionState(MissionInfo MissionInfo, int SpeedUpsUsedForMission);

public readonly record struct BuildingInfo(BuildingClass BuildingClass, float Level, BuildingState BuildingState)
{
    public bool CanUpgrade => BuildingState == BuildingState.Completed;
    public bool IsBeingUpgraded => BuildingState == BuildingState.Upgrading;
}

/// <summary>
/// The levels of buildings, as numbers that grow with each step of work: 0.5 is a new site, 1 a building of level 0,
/// 1.5 the same while it is raised.
/// </summary>
public interface IBuildingsGameState
{
    /// <summary>Returns the levels of all buildings of a class, the highest first.</summary>
    List<float> GetLevels(BuildingClass buildingClass);
    IReadOnlyDictionary<BuildingClass, List<float>> AllLevels { get; }
    bool HasLevels(BuildingClass buildingClass);
    BuildingInfo GetBuildingInfo(BuildingId buildingId);
}

/// <summary>The progress of quests, as a share of each one's goal.</summary>
public interface IQuestsGameState
{
    IReadOnlyDictionary<QuestId, float> AllProgressions { get; }
    QuestBalanceValues GetBalanceValuesForQuest(QuestId questId);
    bool HasQuest(QuestId questId);
    float GetProgression(QuestId questId);
    float GetProgressionOrDefault(QuestId questId, float defaultValue);
}

/// <summary>The game as it is.</summary>
public sealed class GameState(DioramaContexts contexts) : IGameState
{
    static readonly ConditionalWeakTable<DioramaContexts, GameState> present = [];

    readonly CoreContext core = contexts.Contexts.core;
    readonly MetaContext meta = contexts.Contexts.meta;

    public IBuildingsGameState Buildings { get; } = new BuildingsGameState(contexts.Contexts.core);
    public IQuestsGameState Quests { get; } = new QuestsGameState(contexts.Contexts);

    // Several entities can stand for one mission: an offer stays beside what it has become, and two slots can offer the
    // same mission. The furthest of them counts.
    public Dictionary<TemplateId, MissionState> Missions
    {
        get
        {
            var missions = new Dictionary<TemplateId, MissionState>();
            foreach (var mission in core.GetGroup(CoreMatcher.Mission))
            {
                var info =
                    mission.IsMissionFinished ? MissionInfo.Completed
                    : mission.HasActiveMission ? MissionInfo.Started
                    : MissionInfo.Available;
                var template = mission.Mission.MissionTemplateId;
                if (info > missions.GetValueOrDefault(template).MissionInfo)
                    missions[template] = new(info, 0);
            }
            return missions;
        }
    }

    public TemplateId ActiveNightTemplateId => core.HasNight ? new(core.Night.ID.value) : TemplateId.Empty;
    public int MaxVillageWorkerCount => core.HasMaxVillageWorkers ? core.MaxVillageWorkers.Value : 0;
    public int WeaponsCount => meta.GetGroup(MetaMatcher.WeaponTemplate).count;

    public Dictionary<TemplateId, bool> SurvivorBetterWeaponAvailable =>
        core.GetGroup(CoreMatcher.ActiveSurvivor)
            .Where(survivor => !survivor.IsStrangerSurvivor)
            .Select(meta.AccountOf)
            .OfType<MetaEntity>()
            .ToDictionary(account => account.SurvivorTemplate.TemplateId, account => account.IsBetterWeaponAvailable);

    public Dictionary<TemplateId, int> SurvivorUnlockedAndLevels =>
        meta.GetGroup(MetaMatcher.SurvivorTemplate)
            .ToDictionary(
                account => account.SurvivorTemplate.TemplateId,
                account => account is { IsSurvivorUnlocked: true, HasLevel: true } ? account.Level.Value : -1
            );

    /// <summary>
    /// Returns the game state of these contexts, which is always the same one. What has been worked out for it is kept
    /// with it.
    /// </summary>
    public static IGameState SharedInstance(IECS ecs) =>
        present.GetValue(ecs.DioramaContexts, contexts => new(contexts));

    /// <summary>
    /// Forgets the state of these contexts. A game that starts anew must not read what was worked out for the one
    /// before.
    /// </summary>
    public static void Renew(DioramaContexts contexts) => present.Remove(contexts);

    public (BuildingClass BuildingClass, float Level) GetBuildingInfo(BuildingId buildingId) =>
        core.TryGetEntityWithBuildingTemplate(buildingId) is { IsBuilding: true } building
            ? (building.BuildingTemplate.BuildingClass, BuildingsGameState.LevelOf(building))
            : default;
}

/// <summary>Works out its values at most once in a tick, however many steps are weighed.</summary>
public abstract class TickCache(CoreContext core)
{
    long lastUpdateTick = -1;

    protected abstract void Update();

    protected void Refresh()
    {
        if (!core.HasTick || core.Tick.CurrentTick == lastUpdateTick)
            return;

        lastUpdateTick = core.Tick.CurrentTick;
        Update();
    }
}

/// <param name="change">What a step would change in the levels.</param>
public sealed class BuildingsGameState(CoreContext core, Action<BuildingsGameState>? change = null)
    : TickCache(core),
        IBuildingsGameState
{
    readonly IGroup<CoreEntity> buildings = core.GetGroup(
        CoreMatcher.AnyOf(CoreMatcher.Building, CoreMatcher.Construction)
    );
    readonly Dictionary<BuildingClass, List<float>> levels = [];

    public IReadOnlyDictionary<BuildingClass, List<float>> AllLevels
    {
        get
        {
            Refresh();
            return levels;
        }
    }

    public static float LevelOf(CoreEntity building) =>
        (building.HasLevel ? building.Level.Value + 1 : 0)
        - (building.HasConstruction ? 0.5f : 0)
        + (building.HasUpgrade ? 0.5f : 0);

    public List<float> GetLevels(BuildingClass buildingClass)
    {
        Refresh();
        return ListOf(buildingClass);
    }

    public bool HasLevels(BuildingClass buildingClass) => GetLevels(buildingClass).Count > 0;

    public BuildingInfo GetBuildingInfo(BuildingId buildingId)
    {
        var building = core.GetEntityWithBuildingTemplate(buildingId);
        var state =
            !building.IsBuilding ? BuildingState.Construction
            : building.HasUpgrade ? BuildingState.Upgrading
            : BuildingState.Completed;
        return new(building.BuildingTemplate.BuildingClass, LevelOf(building), state);
    }

    public void Add(BuildingClass buildingClass, float level)
    {
        var list = ListOf(buildingClass);
        var place = list.FindIndex(other => other < level);
        list.Insert(place < 0 ? list.Count : place, level);
    }

    /// <summary>
    /// Changes the level of one building. Nothing happens if no building of the class has the old level.
    /// </summary>
    public void Replace(BuildingClass buildingClass, float old, float level)
    {
        if (ListOf(buildingClass).Remove(old))
            Add(buildingClass, level);
    }

    protected override void Update()
    {
        foreach (var list in levels.Values)
            list.Clear();
        foreach (var building in buildings)
        {
            if (building.HasBuildingTemplate)
                Add(building.BuildingTemplate.BuildingClass, LevelOf(building));
        }
        change?.Invoke(this);
    }

    List<float> ListOf(BuildingClass buildingClass) =>
        levels.TryGetValue(buildingClass, out var list) ? list : levels[buildingClass] = [];
}

/// <param name="gain">How much of one unit of a quest's goal a step would bring.</param>
/// <param name="finished">The quest that a step would remove.</param>
public sealed class QuestsGameState(
    Contexts contexts,
    Func<QuestBalanceValues, float>? gain = null,
    QuestId? finished = null
) : TickCache(contexts.core), IQuestsGameState
{
    readonly MetaContext meta = contexts.meta;
    readonly IGroup<MetaEntity> quests = contexts.meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.Quest, MetaMatcher.QuestProgress)
    );
    readonly Dictionary<QuestId, float> progressions = [];

    public IReadOnlyDictionary<QuestId, float> AllProgressions
    {
        get
        {
            Refresh();
            return progressions;
        }
    }

    public QuestBalanceValues GetBalanceValuesForQuest(QuestId questId) =>
        QuestHelper.ValuesOf(meta.GetEntityWithQuest(questId), meta);

    public bool HasQuest(QuestId questId) => AllProgressions.ContainsKey(questId);

    public float GetProgression(QuestId questId) => GetProgressionOrDefault(questId, 0);

    public float GetProgressionOrDefault(QuestId questId, float defaultValue) =>
        AllProgressions.GetValueOrDefault(questId, defaultValue);

    protected override void Update()
    {
        progressions.Clear();
        foreach (var quest in quests)
        {
            var id = quest.Quest.QuestId;
            if (id == finished)
                continue;

            var progress = (float)quest.QuestProgress.CurrentAmount / Math.Max(1, quest.QuestProgress.GoalAmount);
            if (progress < 1 && gain is not null && QuestHelper.ValuesOf(quest, meta) is var values)
                progress = Math.Min(1, progress + gain(values) / Math.Max(1, values.amount));
            progressions[id] = progress;
        }
    }
}

public static class QuestHelper
{
    public static bool HasCurrentNight(MetaContext meta) => meta.GetGroup(MetaMatcher.CurrentDay).count > 0;

    public static TemplateId CurrentNightTemplateId(MetaContext meta) =>
        meta.GetGroup(MetaMatcher.CurrentDay).First().DayTemplateId.Value;

    public static TemplateId CurrentNightTemplateIdOrDefault(MetaContext meta) =>
        HasCurrentNight(meta) ? CurrentNightTemplateId(meta) : TemplateId.Empty;

    /// <summary>
    /// Returns the values of a quest, with the objective that it has in place of its template's.
    /// </summary>
    public static QuestBalanceValues ValuesOf(MetaEntity quest, MetaContext meta)
    {
        var values =
            quest.HasQuestBalanceValues ? quest.QuestBalanceValues.Value
            : quest.HasQuestTemplateId ? meta.Balance.GetQuest(quest.QuestTemplateId.Value)
            : throw new InvalidOperationException($"Invalid quest: {quest.Quest.QuestId}");
        return quest.HasOverrideQuestObjective
            ? new()
            {
                tutorial = values.tutorial,
                type = values.type,
                objectiveId = quest.OverrideQuestObjective.OverriddenQuestObjective,
                day = values.day,
                buildingClass = values.buildingClass,
                missionType = values.missionType,
                level = values.level,
                amount = values.amount,
            }
            : values;
    }
}
