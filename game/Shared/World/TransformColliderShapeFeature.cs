/*
 * Binds three shared shape systems to two shape kinds, attack ranges and colliders. Both kinds
 * have a feature whose Children attribute names a system for moving bodies, one for changed local
 * shapes and one for removed ones. The systems add no logic: they hand the core context, the
 * physics service and a ShapeKind to a base class that does the work. The three systems of a
 * feature must pass the same ShapeKind, or shapes of one kind would be followed and those of
 * another removed.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(ChangeAttackRangeShapeOfDynamicRigidBodyTickSystem),
    typeof(ChangeAttackRangeShapeOnLocalAttackRangeChangedSystem),
    typeof(RemoveAttackRangeShapeOnLocalAttackRangeRemovedSystem)
)]
public sealed partial class TransformAttackRangeShapeFeature : Feature;

public sealed class ChangeAttackRangeShapeOfDynamicRigidBodyTickSystem(CoreContext core, IPhysicsService physics)
    : FollowMovingBodySystem(core, physics, ShapeKind.AttackRange);

public sealed class ChangeAttackRangeShapeOnLocalAttackRangeChangedSystem(CoreContext core, IPhysicsService physics)
    : FollowLocalShapeSystem(core, physics, ShapeKind.AttackRange);

public sealed class RemoveAttackRangeShapeOnLocalAttackRangeRemovedSystem(CoreContext core, IPhysicsService physics)
    : RemoveWorldShapeSystem(core, physics, ShapeKind.AttackRange);

[Children(
    typeof(ChangeColliderShapeOfDynamicRigidBodyTickSystem),
    typeof(ChangeColliderShapeOnLocalColliderChangedSystem),
    typeof(RemoveColliderShapeOnLocalColliderRemovedSystem)
)]
public sealed partial class TransformColliderShapeFeature : Feature;

public sealed class ChangeColliderShapeOfDynamicRigidBodyTickSystem(CoreContext core, IPhysicsService physics)
    : FollowMovingBodySystem(core, physics, ShapeKind.Collider);

public sealed class ChangeColliderShapeOnLocalColliderChangedSystem(CoreContext core, IPhysicsService physics)
    : FollowLocalShapeSystem(core, physics, ShapeKind.Collider);

public sealed class RemoveColliderShapeOnLocalColliderRemovedSystem(CoreContext core, IPhysicsService physics)
    : RemoveWorldShapeSystem(core, physics, ShapeKind.Collider);
