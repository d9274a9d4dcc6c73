namespace Wrenfield.Dunmarrow.DMShared;

public interface ISurvivorSpotMovementService
{
    /// <summary>
    /// Whether a survivor needs time to change his spot. He needs none while the base editor is open.
    /// </summary>
    bool HasMoveDelay();
}

public enum ControllerState
{
    Default = 0,
    SurvivorDetailsWindow = 1,
    PreparationUI = 2,
    StartMissionUI = 3,
    BaseEditorUI = 4,
}
