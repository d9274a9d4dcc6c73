using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        ChangeTransformWhenRotatedChangesSystem
        CreateRotateBuildingInPositionCommandOnLiftedRemovedForSquareGridSizeBuildingsSystem
        RemoveBuildingStateBeforeRotationOnLiftedRemovedSystem
        """
)]
public sealed partial class RotationFeature : Feature;

[Children(
    """
        MoveBuildingsDropPositionGroupSystem
        RemoveInvalidDropPositionForUnliftedEntitiesSystem
        AddBuildingHighlightOnLiftedBuilding
        MakeDayGridMovableComponentsGridMovableOnDayStartSystem
        MakeDayGridMovableComponentsUnmovableOnDayEndSystem
        ChangeGridMovableToDayGridMovableOnDayGridMovableChangedSystem
        """
)]
public sealed partial class BuildingPlacementFeature : Feature;
