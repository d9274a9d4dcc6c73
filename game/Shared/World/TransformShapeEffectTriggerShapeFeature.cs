namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        ChangeLightAreaShapeOfDynamicRigidBodyTickSystem
        ChangeLightAreaShapeOnLocalLightAreaChangedSystem
        RemoveLightAreaShapeOnLocalLightAreaRemovedSystem
        """
)]
public sealed partial class TransformLightAreaShapeFeature : Feature;

public sealed class ChangeLightAreaShapeOfDynamicRigidBodyTickSystem(CoreContext core, IPhysicsService physics)
    : FollowMovingBodySystem(core, physics, ShapeKind.LightArea);

public sealed class ChangeLightAreaShapeOnLocalLightAreaChangedSystem(CoreContext core, IPhysicsService physics)
    : FollowLocalShapeSystem(core, physics, ShapeKind.LightArea);

public sealed class RemoveLightAreaShapeOnLocalLightAreaRemovedSystem(CoreContext core, IPhysicsService physics)
    : RemoveWorldShapeSystem(core, physics, ShapeKind.LightArea);

[Children(
    """
        ChangeShapeEffectTriggerShapeOnLocalShapeEffectTriggerChangedSystem
        ChangeShapeEffectTriggerShapeOnDynamicRigidBodyTickSystem
        RemoveShapeEffectTriggerShapeOnLocalShapeEffectTriggerRemovedSystem
        """
)]
public sealed partial class TransformShapeEffectTriggerShapeFeature : Feature;

public sealed class ChangeShapeEffectTriggerShapeOnLocalShapeEffectTriggerChangedSystem(
    CoreContext core,
    IPhysicsService physics
) : FollowLocalShapeSystem(core, physics, ShapeKind.ShapeEffectTrigger);

public sealed class ChangeShapeEffectTriggerShapeOnDynamicRigidBodyTickSystem(CoreContext core, IPhysicsService physics)
    : FollowMovingBodySystem(core, physics, ShapeKind.ShapeEffectTrigger);

public sealed class RemoveShapeEffectTriggerShapeOnLocalShapeEffectTriggerRemovedSystem(
    CoreContext core,
    IPhysicsService physics
) : RemoveWorldShapeSystem(core, physics, ShapeKind.ShapeEffectTrigger);

[Children(
    """
        ChangeDetectionRangeShapeForDynamicRigidBodyTickSystem
        ChangeDetectionRangeShapeOnLocalDetectionRangeChangedSystem
        RemoveDetectionRangeShapeOnLocalDetectionRangeRemovedSystem
        """
)]
public sealed partial class TransformDetectionRangeShapeFeature : Feature;

public sealed class ChangeDetectionRangeShapeForDynamicRigidBodyTickSystem(CoreContext core, IPhysicsService physics)
    : FollowMovingBodySystem(core, physics, ShapeKind.DetectionRange);

public sealed class ChangeDetectionRangeShapeOnLocalDetectionRangeChangedSystem(
    CoreContext core,
    IPhysicsService physics
) : FollowLocalShapeSystem(core, physics, ShapeKind.DetectionRange);

public sealed class RemoveDetectionRangeShapeOnLocalDetectionRangeRemovedSystem(
    CoreContext core,
    IPhysicsService physics
) : RemoveWorldShapeSystem(core, physics, ShapeKind.DetectionRange);
