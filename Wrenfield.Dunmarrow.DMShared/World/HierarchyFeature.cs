using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        HierarchyTransformFeature
        HierarchyHeightFeature
        """
)]
public sealed partial class HierarchyFeature : Feature;

[Children(
    """
        ChangeTransformOfEntityOnLocalTransformIsChangedSystem
        ChangeTransformOfChildrenWhenTransformOfEntityIsChangedSystem
        ChangeTransformOfEntityWhenChildOfIsChangedSystem
        TransformAttackRangeShapeFeature
        TransformColliderShapeFeature
        TransformHitboxShapeFeature
        TransformInputColliderShapeFeature
        TransformLightAreaShapeFeature
        TransformShapeEffectTriggerShapeFeature
        TransformDetectionRangeShapeFeature
        """
)]
public sealed partial class HierarchyTransformFeature : Feature;

[Children(
    """
        ChangeAttackRangeShapeOfDynamicRigidBodyTickSystem
        ChangeAttackRangeShapeOnLocalAttackRangeChangedSystem
        RemoveAttackRangeShapeOnLocalAttackRangeRemovedSystem
        """
)]
public sealed partial class TransformAttackRangeShapeFeature : Feature;

[Children(
    """
        ChangeColliderShapeOfDynamicRigidBodyTickSystem
        ChangeColliderShapeOnLocalColliderChangedSystem
        RemoveColliderShapeOnLocalColliderRemovedSystem
        """
)]
public sealed partial class TransformColliderShapeFeature : Feature;

[Children(
    """
        ChangeHitboxShapeOfDynamicRigidBodyTickSystem
        ChangeHitboxShapeOnLocalHitboxChangedSystem
        RemoveHitboxShapeOnLocalHitboxRemovedSystem
        """
)]
public sealed partial class TransformHitboxShapeFeature : Feature;

[Children(
    """
        ChangeInputColliderShapeOfDynamicRigidBodyTickSystem
        ChangeInputColliderShapeOnLocalInputColliderChangedSystem
        RemoveInputColliderShapeOnLocalInputColliderRemovedSystem
        """
)]
public sealed partial class TransformInputColliderShapeFeature : Feature;

[Children(
    """
        ChangeLightAreaShapeOfDynamicRigidBodyTickSystem
        ChangeLightAreaShapeOnLocalLightAreaChangedSystem
        RemoveLightAreaShapeOnLocalLightAreaRemovedSystem
        """
)]
public sealed partial class TransformLightAreaShapeFeature : Feature;

[Children(
    """
        ChangeShapeEffectTriggerShapeOnLocalShapeEffectTriggerChangedSystem
        ChangeShapeEffectTriggerShapeOnDynamicRigidBodyTickSystem
        RemoveShapeEffectTriggerShapeOnLocalShapeEffectTriggerRemovedSystem
        """
)]
public sealed partial class TransformShapeEffectTriggerShapeFeature : Feature;

[Children(
    """
        ChangeDetectionRangeShapeForDynamicRigidBodyTickSystem
        ChangeDetectionRangeShapeOnLocalDetectionRangeChangedSystem
        RemoveDetectionRangeShapeOnLocalDetectionRangeRemovedSystem
        """
)]
public sealed partial class TransformDetectionRangeShapeFeature : Feature;

[Children(
    """
        ChangeHeightOfEntityOnLocalHeightIsChangedSystem
        ChangeHeightOfChildrenWhenHeightOfEntityIsChangedSystem
        ChangeHeightOfEntityWhenChildOfIsChangedSystem
        """
)]
public sealed partial class HierarchyHeightFeature : Feature;
