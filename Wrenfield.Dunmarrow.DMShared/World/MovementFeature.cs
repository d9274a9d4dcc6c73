using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        WalkSpeedFeature
        RemoveWalkDirectionForDeadUnitsSystem
        SetWalkDirectionOfLivingUnitWithTargetPerTickSystem
        RemoveWalkDirectionForUnitsWithAimTargetTickSystem
        SetRotationToWalkDirectionOfLivingUnitWithoutAimTarget
        SetRotationToDirectionToAimTargetOfLivingUnitWithAimTarget
        SetForceOfEntityWithWalkSpeedAndWalkDirectionPerTickSystem
        """
)]
public sealed partial class MovementFeature : Feature;

[Children(
    """
        SetStunnedForZeroWalkSpeedSystem
        """
)]
public sealed partial class WalkSpeedFeature : Feature;
