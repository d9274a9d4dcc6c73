using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        DetermineMatchmakingCostsSystem
        UpdateRemainingRaidPreparationTimeSystem
        StartRaidSystem
        ReduceRemainingRaidTimeSystem
        UpdateRemainingRaidResourcesForBuildingSystem
        UpdateRemainingTotalRaidResourcesSystem
        UpdateAttackingPlayerCurrentResourcesSystem
        EndRaidConditionalSystem
        EndRaidTimeSystem
        EndRaidSystem
        """
)]
public sealed partial class RaidCoreFeature : Feature;

[Children(
    """
        UpdateTrainingUnitTotalTrainingFinishedGameTimeSystem
        """
)]
public sealed partial class UnitTrainingCoreFeature : Feature;
