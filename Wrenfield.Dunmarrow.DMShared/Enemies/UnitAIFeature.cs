using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        HitUnitsWithoutAggroTargetAddTheHitInstigatorAsAnAggroTargetSystem
        DeadUnitsLoseTheirTargetSystem
        DeadUnitsLoseTheirColliderSystem
        DeadBuildingsLoseTheirStaticColliderSystem
        DeadBuildingsLoseTheirColliderSystem
        UnitAITargetingFeature
        UnitAIAimingFeature
        BruteAIFeature
        SpitterAIFeature
        ZombieAIFeature
        ExploderAIFeature
        FanaticAIFeature
        ChargerAIFeature
        DivaAIFeature
        """
)]
public sealed partial class UnitAIFeature : Feature;

[Children(
    """
        MainTargetGroupSystem
        NoMainTargetGroupSystem
        UnitTargetingSystem
        UnitPathfindingTargetingSystem
        SetNewPathfindingTargetSystem
        ReplaceTargetSystem
        UnitWithRemovedTargetRemovesHisAimTarget
        RemoveTargetSystem
        """
)]
public sealed partial class UnitAITargetingFeature : Feature;

[Children(
    """
        UnitWithRemovedTargetRemovesHisAimTarget
        UnitStopsAimingAtBuildingOutOfRange
        UnitAimsAtBuildingOfTargetedSpotInRange
        UnitStopsAimingAtBuildingOutOfRange
        """
)]
public sealed partial class UnitAIAimingFeature : Feature;
