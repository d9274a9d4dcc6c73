/*
 * Lays the changes of one step over another state. What isn't set falls through to the original,
 * so steps can be stacked, each reading the one below. Buildings and Quests are taken over at
 * construction, while the other values are worked out at each read.
 */
namespace Wrenfield.Dunmarrow.Diorama.Planner;

/// <summary>A state of the game that differs from another only in what a step changes.</summary>
public class TransitionedGameState(IGameState original) : IGameState
{
    public IBuildingsGameState Buildings { get; init; } = original.Buildings;
    public IQuestsGameState Quests { get; init; } = original.Quests;
    public Action<Dictionary<TemplateId, MissionState>>? ChangeMissions { get; init; }
    /// <summary>
    /// Null keeps the original's night, whereas TemplateId.Empty says that no night is on.
    /// </summary>
    public TemplateId? Night { get; init; }
    public int MoreVillageWorkers { get; init; }
    public int MoreWeapons { get; init; }
    public TemplateId? RaisedSurvivor { get; init; }

    public Dictionary<TemplateId, MissionState> Missions
    {
        get
        {
            // The change is made in the very dictionary that the original hands out, and again at
            // each read, so the original has to return a new one every time.
            var missions = original.Missions;
            ChangeMissions?.Invoke(missions);
            return missions;
        }
    }

    public virtual TemplateId ActiveNightTemplateId => Night ?? original.ActiveNightTemplateId;
    public virtual int MaxVillageWorkerCount => original.MaxVillageWorkerCount + MoreVillageWorkers;
    public int WeaponsCount => original.WeaponsCount + MoreWeapons;
    public virtual Dictionary<TemplateId, bool> SurvivorBetterWeaponAvailable => original.SurvivorBetterWeaponAvailable;

    public Dictionary<TemplateId, int> SurvivorUnlockedAndLevels
    {
        get
        {
            var levels = original.SurvivorUnlockedAndLevels;
            // A survivor who is missing from the levels isn't added.
            if (RaisedSurvivor is { } survivor && levels.ContainsKey(survivor))
                levels[survivor]++;
            return levels;
        }
    }

    public (BuildingClass BuildingClass, float Level) GetBuildingInfo(BuildingId buildingId) =>
        original.GetBuildingInfo(buildingId);
}
