using System.Runtime.CompilerServices;

namespace Wrenfield.Dunmarrow.Diorama.Planner;

public enum MissionInfo
{
    None = 0,
    Available = 1,
    Started = 2,
    Completed = 3,
}

public readonly record struct MissionState(MissionInfo MissionInfo, int SpeedUpsUsedForMission);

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
