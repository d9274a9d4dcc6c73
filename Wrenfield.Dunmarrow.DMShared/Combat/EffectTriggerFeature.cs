using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        ShapeEffectTriggerFeature
        PassiveEffectTriggerFeature
        TriggerableBuildingFeature
        TriggerableUnitFeature
        DelayedEffectReadyTickSystem
        CreateEffectTypeInstanceOnEffectReadySystem
        FlagEffectDestroyOnEffectReadySystem
        RemoveEffectTriggeredByFromEffectOnDestroySystem
        CreateEffectInstanceOnEffectTriggerReleasedSystem
        AddEffectTriggerEndTickOnEffectTriggerReleasedSystem
        FlagEffectTriggerReadyOnEffectTriggerEndTickReachedTickSystem
        """
)]
public sealed partial class EffectTriggerFeature : Feature;

[Children(
    """
        CheckIntersectionForReadyShapeEffectTriggerTickSystem
        """
)]
public sealed partial class ShapeEffectTriggerFeature : Feature;

[Children(
    """
        ReleaseEffectTriggerOnPassiveEffectTriggerReadySystem
        """
)]
public sealed partial class PassiveEffectTriggerFeature : Feature;

[Children(
    """
        SetTriggerableAmountOnEffectTriggerActiveSystem
        AddEffectTriggerComponentsToBuildingForEffectTriggerSystem
        ReduceTriggerableAmountOnTriggerableEffectIsReleasedSystem
        DeactivateEffectTriggerOnTriggerableAmountZeroSystem
        ReactivateInactiveEffectTriggersSystem
        SetTriggerableBuildingToBeVisibleSystem
        EnableEffectTriggerSystem
        """
)]
public sealed partial class TriggerableBuildingFeature : Feature;

[Children(
    """
        AddEffectTriggerComponentsToUnitForEffectTriggerSystem
        """
)]
public sealed partial class TriggerableUnitFeature : Feature;
