using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        HiddenUnitsAreNotAimTargetableBySurvivors
        HiddenUnitsThatHaveAnAimTargetAreRevealedSystem
        HiddenUnitsThatTakeDamageAreRevealedSystem
        UnitsThatAreNotHiddenAnymoreBecomeAimTargetableBySurvivors
        """
)]
public sealed partial class HiddenFeature : Feature;

[Children(
    """
        ClearInRangeFlagTickSystem
        FlagEntitiesInRangeOfDraggedConsumableTickSystem
        """
)]
public sealed partial class InRangeFeature : Feature;

[Children(
    """
        RemoveEmptyPathfindingTargetsSystem
        EntityWithoutPathfindingTargetRemovesAlsoItsTargetSystem
        """
)]
public sealed partial class TargetingFeature : Feature;
