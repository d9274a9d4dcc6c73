/*
 * Binds the shared shape systems to light areas, shape effect triggers and detection ranges. For
 * each kind a feature names three systems: one that follows moving bodies, one that follows
 * changes of the local shape and one that removes the world shape. The system classes consist of a
 * constructor that passes its ShapeKind on, so behaviour is changed in the base classes and the
 * choice of kind here. A system has to be named in its feature's Children attribute to belong to
 * it.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(ChangeLightAreaShapeOfDynamicRigidBodyTickSystem),
    typeof(ChangeLightAreaShapeOnLocalLightAreaChangedSystem),
    typeof(RemoveLightAreaShapeOnLocalLightAreaRemovedSystem)
)]
public sealed partial class TransformLightAreaShapeFeature : Feature;

public sealed class ChangeLightAreaShapeOfDynamicRigidBodyTickSystem(CoreContext core, IPhysicsService physics)
    : FollowMovingBodySystem(core, physics, ShapeKind.LightArea);

public sealed class ChangeLightAreaShapeOnLocalLightAreaChangedSystem(CoreContext core, IPhysicsService physics)
    : FollowLocalShapeSystem(core, physics, ShapeKind.LightArea);

public sealed class RemoveLightAreaShapeOnLocalLightAreaRemovedSystem(CoreContext core, IPhysicsService physics)
    : RemoveWorldShapeSystem(core, physics, ShapeKind.LightArea);

[Children(
    typeof(ChangeShapeEffectTriggerShapeOnLocalShapeEffectTriggerChangedSystem),
    typeof(ChangeShapeEffectTriggerShapeOnDynamicRigidBodyTickSystem),
    typeof(RemoveShapeEffectTriggerShapeOnLocalShapeEffectTriggerRemovedSystem)
)]
public sealed partial class TransformShapeEffectTriggerShapeFeature : Feature;

/// <summary>
/// The trigger's feature names this system before the one for moving bodies, while the features for
/// light areas and detection ranges name the moving-body system first. Keep that in mind when
/// copying one set to make another.
/// </summary>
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
    typeof(ChangeDetectionRangeShapeForDynamicRigidBodyTickSystem),
    typeof(ChangeDetectionRangeShapeOnLocalDetectionRangeChangedSystem),
    typeof(RemoveDetectionRangeShapeOnLocalDetectionRangeRemovedSystem)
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
