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
    /// <summary>Empty when no night runs.</summary>
    TemplateId ActiveNightTemplateId { get; }
    int MaxVillageWorkerCount { get; }
    int WeaponsCount { get; }
    Dictionary<TemplateId, bool> SurvivorBetterWeaponAvailable { get; }

    /// <summary>The level of a locked survivor is -1.</summary>
    Dictionary<TemplateId, int> SurvivorUnlockedAndLevels { get; }

    (BuildingClass BuildingClass, int Level) GetBuildingInfo(BuildingId buildingId);
}
