namespace Wrenfield.Dunmarrow.Diorama;

// Through these services the simulation asks what the interface is doing.

public sealed class UITrainedUnitSpawnService(UIContext ui) : ITrainedUnitSpawnService
{
    public bool InitialUnitSpawn
    {
        get => ui.IsInitialUnitSpawn;
        set => ui.IsInitialUnitSpawn = value;
    }
}

/// <summary>Lets survivors change their spots at once while the player is in the base editor.</summary>
public sealed class SurvivorSpotMovementService(UIContext ui) : ISurvivorSpotMovementService
{
    public bool HasMoveDelay() => !ui.IsBaseEditorMenu;
}
