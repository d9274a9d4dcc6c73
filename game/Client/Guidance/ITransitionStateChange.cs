using Wrenfield.Dunmarrow.Diorama.Planner;

namespace Wrenfield.Dunmarrow.Diorama;

public interface ITransitionCondition
{
    bool IsFulfilled();
}

/// <summary>What taking a step of the guidance would do to the game.</summary>
public interface ITransitionStateChange
{
    IGameState Transform(IECS ecs, IGameState state);
}

/// <summary>The game as quests measure it: as it is, or as it would be after some steps.</summary>
public interface IGameState
{
    IBuildingsGameState Buildings { get; }

    /// <summary>
    /// The state of each mission by its template. Each call gives a new dictionary, which the caller may change.
    /// </summary>
    Dictionary<TemplateId, MissionState> Missions { get; }
    IQuestsGameState Quests { get; }

    /// <summary>The template of the night that runs; empty when none does.</summary>
    TemplateId ActiveNightTemplateId { get; }
    int MaxVillageWorkerCount { get; }
    int WeaponsCount { get; }
    Dictionary<TemplateId, bool> SurvivorBetterWeaponAvailable { get; }

    /// <summary>The levels of the survivors by their template. That of a locked one is -1.</summary>
    Dictionary<TemplateId, int> SurvivorUnlockedAndLevels { get; }

    (BuildingClass BuildingClass, float Level) GetBuildingInfo(BuildingId buildingId);
}
