using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        LightFieldFeature
        CostFieldFeature
        InvalidateIntegrationFieldForTargetablesSystem
        InvalidateIntegrationFieldForUpdatedCostFieldSystem
        FlagFlowFieldDirtyForIntegrationFieldInitializeSystem
        PathfindingTypesFeature
        """
)]
public sealed partial class PathfindingFeature : Feature;

[Children(
    """
        InitializeLightFieldSystem
        UpdateLightFieldSystem
        CalculateLightAreasSystem
        DecreaseLightAreaSystem
        CreateSpawnNodesForLightFieldSystem
        FindSpawnAreasForLightFieldSystem
        """
)]
public sealed partial class LightFieldFeature : Feature;

[Children(
    """
        CreateCostFieldSystem
        """
)]
public sealed partial class CostFieldFeature : Feature;

[Children(
    """
        AggressivePathfindingFeature
        InstinctPathfindingFeature
        ReactionaryPathfindingFeature
        MainBuildingPathfindingFeature
        """
)]
public sealed partial class PathfindingTypesFeature : Feature;

[Children(
    """
        AggressivePathfindingTargetsPossibleTargetInRangeSystem
        """
)]
public sealed partial class AggressivePathfindingFeature : Feature;

[Children(
    """
        InstinctPathfindingTargetsPossibleTargetInRangeSystem
        """
)]
public sealed partial class InstinctPathfindingFeature : Feature;

[Children(
    """
        ReactionaryPathfindingTargetsPossibleTargetInRangeSystem
        """
)]
public sealed partial class ReactionaryPathfindingFeature : Feature;

[Children(
    """
        EntitiesWithPathfindingMainBuildingAreUnitBaitImmuneSystem
        RemovedPathfindingMainBuildingAlsoRemovesUnitBaitImmuneSystem
        """
)]
public sealed partial class MainBuildingPathfindingFeature : Feature;
