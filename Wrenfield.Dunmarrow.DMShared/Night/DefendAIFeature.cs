using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        InitializeAutoDefendAISystem
        CheckMainBuildingFocusOnMainBuildingHpChangesSystem
        ReduceAutoDefendAITickSystem
        RunAutoDefendAIOnAutoDefendAITickSystem
        ReduceMoveOutOfBadlyDamageBuildingDelayGroupSystem
        ReduceSurvivorDefendAIPositionSwitchDelaySystem
        DetectEnemiesInRangeOfSurvivorSpotSystem
        FlagSurvivorToMoveOutOfBadlyDamagedBuildingSystem
        TryMoveSurvivorOutOfBadlyDamagedBuildingSystem
        TryMoveSurvivorToMainBuildingOnMainBuildingFocusSystem
        TryMoveSurvivorToAttackedSpotSystem
        TryMoveSurvivorToAlarmedSpotOnSurvivorAlarmedSystem
        ResetAutoDefendAISystem
        DeactivateAutoDefendSystem
        """
)]
public sealed partial class DefendAIFeature : Feature;
