using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        ChangeBuildingStateBeforeRotationOnRotateBuildingCommandSystem
        ChangeGridPositionAndSizeOnRotateBuildingOfNonSquaredBuildingSystem
        RotateBuildingSystem
        """
)]
public sealed partial class BuildingRotationFeature : Feature;

[Children(
    """
        TryDropEntitySystem
        DropEntitySystem
        LiftEntitySystem
        MoveEntitySystem
        DropEntitiesThatAreNoLongerGridMovableSystem
        """
)]
public sealed partial class BuildingPlacementFeature : Feature;

[Children(
    """
        CollectAllBuildingsSystem
        CollectBuildingsClassSystem
        CollectBuildingSystem
        ResetBuildingsPositionSystem
        """
)]
public sealed partial class BaseEditorFeature : Feature;
