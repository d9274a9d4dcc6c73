using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        SetInitialRemainingConstructionTimeSystem
        PauseConstructionOnSurvivorRemovedSystem
        PauseConstructionOnConstructionAddedWithoutAssignedSurvivorSystem
        FlagSurvivorAsConstructingOnBuildingConstructionSystem
        UnpauseConstructionOnSurvivorIsConstructingSystem
        UpdateRemainingConstructionTimeSystem
        CheckConstructionsForTimeFinishedSystem
        RemoveConstructionFinishOnRemoveConstructionSystem
        """
)]
public sealed partial class ConstructionFeature : Feature;
